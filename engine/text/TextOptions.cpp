/*
 * Describes the enums of the text options to the type system, one overload for each, with a
 * registered name and a list of values. The names are strings of their own, so renaming an enum in
 * C++ leaves them as they are. The lists are written by hand: a new enumerator needs its line here
 * as well.
 */
#include "engine/text/TextOptions.h"

#include "engine/base/TypeBuilder.h"

namespace Orbis {

void Describe(TypeBuilder<HorizontalAlignment>& type)
{
    type.Name("Orbis.HorizontalAlignment");
    type.Value<HorizontalAlignment::Left>();
    type.Value<HorizontalAlignment::Centre>();
    type.Value<HorizontalAlignment::Right>();
}

void Describe(TypeBuilder<VerticalAlignment>& type)
{
    type.Name("Orbis.VerticalAlignment");
    type.Value<VerticalAlignment::Top>();
    type.Value<VerticalAlignment::Middle>();
    type.Value<VerticalAlignment::Bottom>();
}

// `Combine`, `HorizontalOf` and `VerticalOf` count on the enum's order of three in a row: `Bottom`
// is 7, and 7 / 3 = 2 is the bottom row, 7 % 3 = 1 the centre.
void Describe(TypeBuilder<TextAlignment>& type)
{
    type.Name("Orbis.TextAlignment");
    type.Value<TextAlignment::TopLeft>();
    type.Value<TextAlignment::Top>();
    type.Value<TextAlignment::TopRight>();
    type.Value<TextAlignment::Left>();
    type.Value<TextAlignment::Centre>();
    type.Value<TextAlignment::Right>();
    type.Value<TextAlignment::BottomLeft>();
    type.Value<TextAlignment::Bottom>();
    type.Value<TextAlignment::BottomRight>();
}

void Describe(TypeBuilder<LetterCase>& type)
{
    type.Name("Orbis.LetterCase");
    type.Value<LetterCase::AsWritten>();
    type.Value<LetterCase::Lower>();
    type.Value<LetterCase::Upper>();
    type.Value<LetterCase::SmallCaps>();
}

void Describe(TypeBuilder<TextOverflow>& type)
{
    type.Name("Orbis.TextOverflow");
    type.Value<TextOverflow::Overflow>();
    type.Value<TextOverflow::Ellipsis>();
    type.Value<TextOverflow::Clip>();
}

} // namespace Orbis
