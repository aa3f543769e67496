#pragma once
#include "engine/text/ShapedGlyph.h"

#include <span>
#include <string_view>
#include <vector>

struct hb_buffer_t;
struct UBiDi;
struct UBreakIterator;

namespace Orbis {

class Font;
class RichText;
struct TextStyle;

/// Turns characters of any script and direction into glyphs. Keeps its memory from one text to the next.
class Shaper {
public:
    Shaper();
    Shaper(const Shaper&) = delete;
    ~Shaper();

    /// Replaces `glyphs`.
    void Shape(const RichText& text, const Font& font, const TextStyle& style, std::vector<ShapedGlyph>& glyphs);

    /// Sets `MayBeginLine`. A step of its own, as most texts fit their line and never need it.
    void FindBreaks(std::u16string_view text, std::span<ShapedGlyph> glyphs);

private:
    /// What the shaping library takes at once: one face, script, direction and size.
    struct Run {
        std::size_t Begin;
        std::size_t End;
        std::uint32_t Script;
    };

    void FindLevels(std::u16string_view text);
    void FindSpans(const RichText& text);
    Run NextRun(const RichText& text, std::size_t begin) const;
    void ShapeRun(const RichText& text, const Run& run, const TextStyle& style, std::vector<ShapedGlyph>& glyphs);

    hb_buffer_t* Buffer;
    UBiDi* Directions;
    UBreakIterator* Breaks = nullptr;
    // For each UTF-16 unit:
    std::vector<const Typeface*> Faces;
    std::vector<std::uint8_t> Levels;
    std::vector<std::uint32_t> Spans;
};

} // namespace Orbis
