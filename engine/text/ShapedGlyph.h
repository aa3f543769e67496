#pragma once
#include "engine/base/Maths.h"

#include <cstdint>

namespace Orbis {

class Typeface;

/// A glyph in reading order. Lengths are shares of the font size, so another size needs no new shaping.
struct ShapedGlyph {
    /// What bold adds to each side of a stroke: a font has one weight, and the field can draw it thicker.
    static constexpr float Fattening = 0.022f;

    const Typeface* Face;
    std::uint32_t Index;
    std::uint32_t Cluster; // the first UTF-16 unit of its characters
    std::uint32_t Span;
    float Advance; // with all spacing
    Vector2 Offset;
    float Scale;        // below 1 for small capitals
    std::uint8_t Level; // of embedding; odd ones run from right to left
    bool IsSpace;
    bool IsNewline;
    bool MayBeginLine;

    bool RunsLeftwards() const { return Level % 2 == 1; }
};

} // namespace Orbis
