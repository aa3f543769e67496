/*
 * Splits shaped glyphs greedily into lines and measures the result. `Break` asks `NextLine` for
 * one line after another, each starting where the last one ended. `Cut` then drops or shortens the
 * lines that `Break` left, so it needs them to exist. Both finish with `Measure`, which keeps
 * `Width` and `Height` in step with `Lines`.
 */
#include "engine/text/TextLines.h"

#include "engine/text/TextStyle.h"

#include <algorithm>
#include <utility>

namespace Orbis {

namespace {

/// With a hair of tolerance, or a text would wrap in the very width it asked for.
bool Exceeds(float length, float room)
{
    return length > room * 1.0001f + 1e-4f;
}

// The end of the glyphs counts too, so that a line may stop after the last one.
bool BeginsCluster(std::span<const ShapedGlyph> glyphs, std::uint32_t at)
{
    return at == 0 || at == glyphs.size() || glyphs[at].Cluster != glyphs[at - 1].Cluster;
}

// Keeps as many whole clusters as leave space for the mark, and never ends on a space. With
// advances of 0.5, a mark of 0.5 and room for 1.6, two glyphs stay and the width is 1.5. If none
// fits, the line is empty and as wide as the mark.
void Shorten(TextLines::Line& line, std::span<const ShapedGlyph> glyphs, float room, float markWidth)
{
    float pen = 0;
    const std::uint32_t end = std::exchange(line.End, line.Begin);
    line.Width = markWidth;
    line.IsCut = true;
    for (std::uint32_t at = line.Begin; at < end; at++) {
        pen += glyphs[at].Advance;
        if (Exceeds(pen + markWidth, room))
            return;
        if (!glyphs[at].IsSpace && BeginsCluster(glyphs, at + 1)) {
            line.End = at + 1;
            line.Width = pen + markWidth;
        }
    }
}

} // namespace

void TextLines::Break(std::span<const ShapedGlyph> glyphs, float limit, const TextStyle& style)
{
    Lines.clear();
    SplitsWord = false;
    float top = 0;
    for (std::uint32_t begin = 0;;) {
        Line& line = Lines.emplace_back(NextLine(glyphs, begin, limit));
        line.Top = top;
        // A newline as the last glyph still opens one more line, an empty one: "a" and a newline
        // make two.
        const bool endsParagraph = line.End > line.Begin && glyphs[line.End - 1].IsNewline;
        if (line.End == glyphs.size() && !endsParagraph)
            break;
        top += style.LineHeight + style.LineSpacing + (endsParagraph ? style.ParagraphSpacing : 0);
        begin = line.End;
    }
    Measure(style);
}

TextLines::Line TextLines::NextLine(std::span<const ShapedGlyph> glyphs, std::uint32_t begin, float limit)
{
    // The last places where the line could end: before a word, and before any cluster.
    Line byWord{begin, begin, 0, 0};
    Line byLetter = byWord;
    float pen = 0;
    float inked = 0;
    for (std::uint32_t at = begin; at < glyphs.size(); at++) {
        const ShapedGlyph& glyph = glyphs[at];
        if (glyph.IsNewline)
            return {begin, at + 1, inked, 0};
        if (BeginsCluster(glyphs, at))
            byLetter = {begin, at, inked, 0};
        if (glyph.MayBeginLine)
            byWord = byLetter;
        pen += glyph.Advance;
        if (glyph.IsSpace)
            continue;
        // The first cluster stays even if it is wider than the limit, or `Break` would never get
        // past it.
        if (Exceeds(pen, limit) && byLetter.End > begin) {
            SplitsWord |= byWord.End == begin;
            return byWord.End > begin ? byWord : byLetter;
        }
        inked = pen;
    }
    return {begin, std::uint32_t(glyphs.size()), inked, 0};
}

void TextLines::Cut(std::span<const ShapedGlyph> glyphs, Vector2 room, float markWidth, const TextStyle& style)
{
    const auto firstHidden = std::find_if(
        Lines.begin() + 1, Lines.end(), [&](const Line& line) { return Exceeds(line.Top + style.LineHeight, room.y); });
    // The last line left is shortened even if it fits, so that the mark shows that text is
    // missing.
    const bool losesLines = firstHidden != Lines.end();
    Lines.erase(firstHidden, Lines.end());
    for (Line& line : Lines)
        if (Exceeds(line.Width, room.x) || (losesLines && &line == &Lines.back()))
            Shorten(line, glyphs, room.x, markWidth);
    Measure(style);
}

bool TextLines::Fits(Vector2 room) const
{
    return !Exceeds(Width, room.x) && !Exceeds(Height, room.y);
}

void TextLines::Measure(const TextStyle& style)
{
    Width = std::ranges::max(Lines, {}, &Line::Width).Width;
    // No spacing counts below the last line. An empty `Lines` isn't allowed here.
    Height = Lines.back().Top + style.LineHeight;
}

} // namespace Orbis
