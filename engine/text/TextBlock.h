#pragma once
#include "engine/base/Rect.h"
#include "engine/text/RichText.h"
#include "engine/text/TextLines.h"

namespace Orbis {

class Font;
class Shaper;

/// A text from its characters to the place of each glyph: shaped once a text, broken once a width.
/// Font and shaper must outlive its use. Indices count UTF-16 units of the text without its tags.
class TextBlock {
public:
    struct PlacedGlyph : ShapedGlyph {
        Vector2 Pen{0};        // its left end, on the baseline
        bool HangsOut = false; // a space at the end of a line
    };

    void Shape(std::string_view marked, const TextStyle& style, const Font& font, Shaper& shaper);

    /// Without wrapping and in the full size.
    float PreferredWidth() const;
    float PreferredHeight(float width);

    /// Chooses the size, breaks the lines and places the glyphs, each line from left to right.
    void Arrange(const Rect& area);

    // As last arranged:
    std::span<const PlacedGlyph> Placed() const { return PlacedGlyphs; }
    float DrawnSize() const { return Size; }
    std::size_t LineCount() const { return Drawn.Lines.size(); }
    /// The id of the link under the point.
    std::optional<std::string> LinkAt(Vector2 point) const;
    /// The middle of a caret that stands before the index.
    Vector2 CaretAt(std::size_t index) const;
    /// The index whose caret is nearest to the point.
    std::size_t IndexAt(Vector2 point) const;

    const TextStyle& Style() const { return Look; }
    const RichText& Text() const { return Rich; }

private:
    void Break(TextLines& lines, float width, float size);
    bool TrySize(float size, Vector2 room);
    void Fit(Vector2 room);
    void PlaceLine(const TextLines::Line& line, Vector2 pen);
    float MiddleAboveBaseline() const;
    Vector2 EdgeOf(const PlacedGlyph& glyph, bool isTrailing) const;

    TextStyle Look;
    const Font* Faces = nullptr;
    Shaper* Shaping = nullptr;
    RichText Rich;
    std::vector<ShapedGlyph> Glyphs;
    std::vector<ShapedGlyph> Ellipsis;
    float UnbrokenWidth = 0;
    bool KnowsBreaks = false;

    TextLines Tried; // for sizes only: measuring must leave alone what is drawn
    TextLines Drawn;
    std::vector<PlacedGlyph> PlacedGlyphs;
    Vector2 LastLineBegin{0};
    float Size = 0;
};

} // namespace Orbis
