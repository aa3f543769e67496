#pragma once

namespace Orbis {

template <class T>
class TypeBuilder;

enum class HorizontalAlignment { Left, Centre, Right };
enum class VerticalAlignment { Top, Middle, Bottom };

/// Both alignments in one, row by row.
enum class TextAlignment { TopLeft, Top, TopRight, Left, Centre, Right, BottomLeft, Bottom, BottomRight };

enum class LetterCase { AsWritten, Lower, Upper, SmallCaps };

/// What becomes of a text that doesn't fit even in its smallest size.
enum class TextOverflow { Overflow, Ellipsis, Clip };

constexpr TextAlignment Combine(VerticalAlignment vertical, HorizontalAlignment horizontal)
{
    return TextAlignment(int(vertical) * 3 + int(horizontal));
}

constexpr HorizontalAlignment HorizontalOf(TextAlignment alignment)
{
    return HorizontalAlignment(int(alignment) % 3);
}

constexpr VerticalAlignment VerticalOf(TextAlignment alignment)
{
    return VerticalAlignment(int(alignment) / 3);
}

void Describe(TypeBuilder<HorizontalAlignment>& type);
void Describe(TypeBuilder<VerticalAlignment>& type);
void Describe(TypeBuilder<TextAlignment>& type);
void Describe(TypeBuilder<LetterCase>& type);
void Describe(TypeBuilder<TextOverflow>& type);

} // namespace Orbis
