/*
 * Gives the marks of a tile their names for the type system, and decides which tiles a hint lets
 * stay.
 */
#include "game/modes/patterntiles/PtrSection.h"

#include "engine/base/TypeBuilder.h"

#include <fmt/format.h>

namespace Kwex::Valdor {

void Describe(TypeBuilder<PtrShape>& type)
{
    type.Name("Kwex.Valdor.PtrShape");
    type.Value<PtrShape::Unknown>();
    type.Value<PtrShape::Triangle>();
    type.Value<PtrShape::Square>();
}

void Describe(TypeBuilder<PtrColor>& type)
{
    type.Name("Kwex.Valdor.PtrColor");
    type.Value<PtrColor::Unknown>();
    type.Value<PtrColor::Orange>();
    type.Value<PtrColor::Yellow>();
}

void Describe(TypeBuilder<PtrNumber>& type)
{
    type.Name("Kwex.Valdor.PtrNumber");
    type.Value<PtrNumber::Unknown>();
    type.Value<PtrNumber::One>();
    type.Value<PtrNumber::Two>();
    type.Value<PtrNumber::Three>();
    type.Value<PtrNumber::Four>();
}

bool PtrSection::Admits(const PtrSection& tile) const
{
    // Unknown in the hint asks for nothing: Unknown, Orange, Two admits an orange triangle with
    // Two, but not one with Three. It works one way only, as an Unknown on the tile matches no
    // mark that is asked for.
    const auto agrees = []<class Mark>(Mark asked, Mark shown) { return asked == Mark::Unknown || asked == shown; };
    return agrees(Shape, tile.Shape) && agrees(Color, tile.Color) && agrees(Number, tile.Number);
}

std::string PtrSection::ToString() const
{
    return fmt::format("{} | {} | {}", NameOf(Shape), NameOf(Color), NameOf(Number));
}

} // namespace Kwex::Valdor
