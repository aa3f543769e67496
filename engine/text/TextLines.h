#pragma once
#include "engine/text/ShapedGlyph.h"

#include <limits>
#include <span>
#include <vector>

namespace Orbis {

struct TextStyle;

/// Breaks shaped glyphs into lines. Works in shares of the font size and never touches a font.
class TextLines {
public:
    static constexpr float Unlimited = std::numeric_limits<float>::infinity();

    struct Line {
        std::uint32_t Begin; // glyphs; spaces at a break belong to the line but not to its width
        std::uint32_t End;
        float Width;
        float Top;          // from the top of the text, downwards
        bool IsCut = false; // what marks the cut follows, and is counted in Width
    };

    void Break(std::span<const ShapedGlyph> glyphs, float limit, const TextStyle& style);
    /// Keeps what fits into `room`, at least one line, and leaves `markWidth` free where something is missing.
    void Cut(std::span<const ShapedGlyph> glyphs, Vector2 room, float markWidth, const TextStyle& style);

    bool Fits(Vector2 room) const;

    std::vector<Line> Lines; // never empty after Break
    float Width = 0;
    float Height = 0;
    bool SplitsWord = false;

private:
    Line NextLine(std::span<const ShapedGlyph> glyphs, std::uint32_t begin, float limit);
    void Measure(const TextStyle& style);
};

} // namespace Orbis
