#include "game/modes/patterntiles/PtrSection.h"

#include "engine/base/TypeBuilder.h"

#include <fmt/format.h>

namespace Kwex::Valdor {

void Describe(TypeBuilder<PtrShape>& type)
{
    type.Name("Kwex.Valdor.PtrShape");
    type.Value("Unknown", PtrShape::Unknown);
    type.Value("Triangle", PtrShape::Triangle);
    type.Value("Square", PtrShape::Square);
}

void Describe(TypeBuilder<PtrColor>& type)
{
    type.Name("Kwex.Valdor.PtrColor");
    type.Value("Unknown", PtrColor::Unknown);
    type.Value("Orange", PtrColor::Orange);
    type.Value("Yellow", PtrColor::Yellow);
}

void Describe(TypeBuilder<PtrNumber>& type)
{
    type.Name("Kwex.Valdor.PtrNumber");
    type.Value("Unknown", PtrNumber::Unknown);
    type.Value("One", PtrNumber::One);
    type.Value("Two", PtrNumber::Two);
    type.Value("Three", PtrNumber::Three);
    type.Value("Four", PtrNumber::Four);
}

bool PtrSection::Admits(const PtrSection& tile) const
{
    const auto agrees = []<class Mark>(Mark asked, Mark shown) { return asked == Mark::Unknown || asked == shown; };
    return agrees(Shape, tile.Shape) && agrees(Color, tile.Color) && agrees(Number, tile.Number);
}

std::string PtrSection::ToString() const
{
    return fmt::format("{} | {} | {}", NameOf(Shape), NameOf(Color), NameOf(Number));
}

} // namespace Kwex::Valdor
