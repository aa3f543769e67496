#pragma once
#include "engine/base/Colour.h"
#include "engine/text/TextOptions.h"

namespace Orbis {

/// How a text is set, but for its font and colour. Sizes are in the label's units, all other lengths are shares of the
/// size, so that a text that shrinks keeps its looks.
struct TextStyle {
    float Size = 24;
    /// Above zero, the size shrinks down to this until the text fits.
    float SmallestSize = 0;
    TextAlignment Alignment = TextAlignment::Left;
    bool Wraps = true;
    TextOverflow Overflow = TextOverflow::Overflow;

    float LineHeight = 1.2f;
    float CharacterSpacing = 0;
    float WordSpacing = 0;
    float LineSpacing = 0;
    float ParagraphSpacing = 0;

    bool Bold = false;
    bool Italic = false;
    bool Underline = false;
    bool StrikeThrough = false;
    LetterCase Case = LetterCase::AsWritten;
    /// All digits take the same room, so that a number that counts doesn't tremble.
    bool EvenDigits = false;
    /// Off for what other players wrote.
    bool ReadsMarkup = true;

    /// Outline and the shadow's softness together reach up to 0.18.
    Colour OutlineColour{0, 0, 0, 1};
    float OutlineWidth = 0;
    Colour ShadowColour{0, 0, 0, 0};
    float ShadowDown = 0;
    float ShadowSoftness = 0;

    bool operator==(const TextStyle&) const = default;
};

} // namespace Orbis
