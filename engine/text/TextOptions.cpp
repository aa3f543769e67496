#include "engine/text/TextOptions.h"

#include "engine/base/TypeBuilder.h"

namespace Orbis {

void Describe(TypeBuilder<HorizontalAlignment>& type)
{
    type.Name("Orbis.HorizontalAlignment");
    type.Value("Left", HorizontalAlignment::Left);
    type.Value("Centre", HorizontalAlignment::Centre);
    type.Value("Right", HorizontalAlignment::Right);
}

void Describe(TypeBuilder<VerticalAlignment>& type)
{
    type.Name("Orbis.VerticalAlignment");
    type.Value("Top", VerticalAlignment::Top);
    type.Value("Middle", VerticalAlignment::Middle);
    type.Value("Bottom", VerticalAlignment::Bottom);
}

void Describe(TypeBuilder<TextAlignment>& type)
{
    type.Name("Orbis.TextAlignment");
    type.Value("TopLeft", TextAlignment::TopLeft);
    type.Value("Top", TextAlignment::Top);
    type.Value("TopRight", TextAlignment::TopRight);
    type.Value("Left", TextAlignment::Left);
    type.Value("Centre", TextAlignment::Centre);
    type.Value("Right", TextAlignment::Right);
    type.Value("BottomLeft", TextAlignment::BottomLeft);
    type.Value("Bottom", TextAlignment::Bottom);
    type.Value("BottomRight", TextAlignment::BottomRight);
}

void Describe(TypeBuilder<LetterCase>& type)
{
    type.Name("Orbis.LetterCase");
    type.Value("AsWritten", LetterCase::AsWritten);
    type.Value("Lower", LetterCase::Lower);
    type.Value("Upper", LetterCase::Upper);
    type.Value("SmallCaps", LetterCase::SmallCaps);
}

void Describe(TypeBuilder<TextOverflow>& type)
{
    type.Name("Orbis.TextOverflow");
    type.Value("Overflow", TextOverflow::Overflow);
    type.Value("Ellipsis", TextOverflow::Ellipsis);
    type.Value("Clip", TextOverflow::Clip);
}

} // namespace Orbis
