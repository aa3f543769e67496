/*
 * Lays out one text: Shape parses and shapes it, Arrange chooses a size and places the glyphs, and
 * the queries for links and carets read those places. Glyph and line measures are shares of the
 * font size, so trying another size means breaking lines again but not shaping. Drawn holds the
 * lines that are shown, Tried those of a mere measurement. The font and the shaper are kept as
 * pointers and must outlive their use here.
 */
#include "engine/text/TextBlock.h"

#include "engine/text/Font.h"
#include "engine/text/Shaper.h"
#include "engine/text/Typeface.h"

#include <algorithm>
#include <cmath>

namespace Orbis {

namespace {

using PlacedGlyph = TextBlock::PlacedGlyph;

/// From reading order to the order on the line: from the deepest level down, each stretch of that level or deeper is turned.
void OrderForDisplay(std::span<PlacedGlyph> line)
{
    // The maximum below needs at least one glyph.
    if (line.empty())
        return;
    // With levels 0 1 1 2 2 and glyphs a B C 1 2, level 2 gives a B C 2 1, and level 1 then gives
    // a 1 2 C B: the number reads forwards inside the reversed stretch.
    for (int level = std::ranges::max(line, {}, &PlacedGlyph::Level).Level; level > 0; level--) {
        const auto isDeep = [&](const PlacedGlyph& glyph) { return glyph.Level >= level; };
        for (auto end = line.begin(); end != line.end();) {
            const auto begin = std::find_if(end, line.end(), isDeep);
            end = std::find_if_not(begin, line.end(), isDeep);
            std::reverse(begin, end);
        }
    }
}

template <class Glyphs>
float WidthOf(const Glyphs& glyphs)
{
    float width = 0;
    for (const ShapedGlyph& glyph : glyphs)
        width += glyph.Advance;
    return width;
}

} // namespace

void TextBlock::Shape(std::string_view marked, const TextStyle& style, const Font& font, Shaper& shaper)
{
    Look = style;
    Faces = &font;
    Shaping = &shaper;
    // The dots depend on font and style, and the placed glyphs point into the spans about to be
    // replaced.
    Ellipsis.clear();
    PlacedGlyphs.clear();
    Rich.Parse(marked, style);
    shaper.Shape(Rich, font, style, Glyphs);
    KnowsBreaks = false;
    // One pass without a limit gives the natural width, against which Break later decides whether
    // wrapping is needed at all.
    Tried.Break(Glyphs, TextLines::Unlimited, Look);
    UnbrokenWidth = Tried.Width;
}

float TextBlock::PreferredWidth() const
{
    return UnbrokenWidth * Look.Size;
}

float TextBlock::PreferredHeight(float width)
{
    // Measured in Tried, so that asking for a height leaves the drawn lines alone. It counts with
    // the full size, not with a fitted one.
    Break(Tried, width, Look.Size);
    return Tried.Height * Look.Size;
}

void TextBlock::Break(TextLines& lines, float width, float size)
{
    // An unbroken width of 8 at size 20 takes 160 units; in a width of 100 the lines are broken at
    // 100 / 20 = 5. Break places are looked up once per shaping, when a text first has to wrap.
    const bool wraps = Look.Wraps && width > 0 && UnbrokenWidth * size > width;
    if (wraps && !KnowsBreaks) {
        Shaping->FindBreaks(Rich.Plain, Glyphs);
        KnowsBreaks = true;
    }
    lines.Break(Glyphs, wraps ? width / size : TextLines::Unlimited, Look);
}

/// A word torn in two counts as not fitting: smaller letters read better.
bool TextBlock::TrySize(float size, Vector2 room)
{
    // Size and Drawn keep the outcome even when it does not fit, so the last call decides what is
    // drawn.
    Size = size;
    Break(Drawn, room.x, size);
    return Drawn.Fits(room / size) && !Drawn.SplitsWord;
}

void TextBlock::Fit(Vector2 room)
{
    if (TrySize(Look.Size, room))
        return;
    if (Look.SmallestSize > 0 && Look.SmallestSize < Look.Size) {
        constexpr int halvings = 7;
        float fitting = Look.SmallestSize;
        float tooLarge = Look.Size;
        // Keeps `fitting` at the largest size known to fit, or at the smallest allowed if none
        // did. Seven halvings narrow a range of 10 to 40 down to about 0.23.
        for (int i = 0; i < halvings; i++) {
            const float middle = (fitting + tooLarge) / 2;
            (TrySize(middle, room) ? fitting : tooLarge) = middle;
        }
        // The last size tried may have been too large, so the chosen one is broken again.
        TrySize(fitting, room);
    }
    if (Look.Overflow == TextOverflow::Overflow || Drawn.Fits(room / Size))
        return;
    // Shaped when first needed and kept until the next Shape. For other kinds of overflow it stays
    // empty and takes no width from the cut.
    if (Look.Overflow == TextOverflow::Ellipsis && Ellipsis.empty()) {
        RichText dots;
        dots.Parse("…", Look);
        Shaping->Shape(dots, *Faces, Look, Ellipsis);
    }
    Drawn.Cut(Glyphs, room / Size, WidthOf(Ellipsis), Look);
}

float TextBlock::MiddleAboveBaseline() const
{
    // Measured on the font's first face, so glyphs from other faces do not shift a line.
    return (Faces->First().Ascent() - Faces->First().Descent()) / 2 * Size;
}

void TextBlock::Arrange(const Rect& area)
{
    PlacedGlyphs.clear();
    // Written as a negation so that a size that is not a number is turned away too.
    if (!Faces || !(Look.Size > 0))
        return;
    const Vector2 room = area.Size();
    Fit(room);
    const float across = float(HorizontalOf(Look.Alignment)) / 2;
    const float down = float(VerticalOf(Look.Alignment)) / 2;
    // Counted downwards from the area's top: the spare height above the text, half a line to the
    // middle of the first line, then down to its baseline. In a room of 100 with a text 40 high,
    // centred, at size 20, line height 1.2 and a middle of 6, this is 30 + 12 + 6 = 48.
    const float firstBaseline = (room.y - Drawn.Height * Size) * down + Look.LineHeight / 2 * Size + MiddleAboveBaseline();
    for (const TextLines::Line& line : Drawn.Lines) {
        // Letters that stand on whole units have crisp feet. Where a unit is no pixel but a metre, they stay as they are.
        const float depth = firstBaseline + line.Top * Size;
        const float baseline = area.Top - (Size >= 10 ? std::round(depth) : depth);
        LastLineBegin = {area.Left + (room.x - line.Width * Size) * across, baseline};
        PlaceLine(line, LastLineBegin);
    }
}

void TextBlock::PlaceLine(const TextLines::Line& line, Vector2 pen)
{
    const std::size_t first = PlacedGlyphs.size();
    // The lowest level on the line stands for the direction of its paragraph.
    std::uint8_t paragraphLevel = line.End > line.Begin ? Glyphs[line.Begin].Level : 0;
    for (std::uint32_t at = line.Begin; at < line.End; at++) {
        PlacedGlyphs.push_back({Glyphs[at]});
        paragraphLevel = std::min(paragraphLevel, Glyphs[at].Level);
    }
    if (line.IsCut && line.End > line.Begin) {
        for (ShapedGlyph dots : Ellipsis) {
            // The dots were shaped as a text of their own. They take over the last kept glyph's
            // cluster and span, so that colour, link and caret indices refer to this text.
            dots.Cluster = Glyphs[line.End - 1].Cluster;
            dots.Span = Glyphs[line.End - 1].Span;
            dots.Level = paragraphLevel;
            PlacedGlyphs.push_back({dots});
        }
    }
    const std::span placed = std::span(PlacedGlyphs).subspan(first);
    // Spaces at the line's end hang out of it, on the side towards which it is read.
    for (auto space = placed.rbegin(); space != placed.rend() && space->IsSpace; ++space) {
        // Must happen before the reordering. In a right-to-left line these spaces then land at the
        // left end, and moving the pen back by their width lets the letters begin where the line
        // was aligned.
        space->Level = paragraphLevel;
        space->HangsOut = true;
        if (space->RunsLeftwards())
            pen.x -= space->Advance * Size;
    }
    OrderForDisplay(placed);
    for (PlacedGlyph& glyph : placed) {
        glyph.Pen = pen;
        pen.x += glyph.Advance * Size;
    }
}

std::optional<std::string> TextBlock::LinkAt(Vector2 point) const
{
    for (const PlacedGlyph& glyph : PlacedGlyphs) {
        const int link = Rich.Spans[glyph.Span].Link;
        const Vector2 from = point - glyph.Pen;
        // The touched band is one line height around the middle of the letters, and spaces within
        // a link count too.
        if (link >= 0 && from.x >= 0 && from.x <= glyph.Advance * Size
            && std::abs(from.y - MiddleAboveBaseline()) <= Look.LineHeight * Size / 2)
            return Rich.Links[std::size_t(link)];
    }
    return std::nullopt;
}

Vector2 TextBlock::EdgeOf(const PlacedGlyph& glyph, bool isTrailing) const
{
    // A glyph's trailing edge is its right one, or its left one if it runs leftwards.
    return glyph.Pen + Vector2{isTrailing != glyph.RunsLeftwards() ? glyph.Advance * Size : 0, MiddleAboveBaseline()};
}

Vector2 TextBlock::CaretAt(std::size_t index) const
{
    // Behind the character before it, which is where the next one typed appears. Of a cluster's glyphs the last in reading
    // order ends it.
    const PlacedGlyph* before = nullptr;
    for (const PlacedGlyph& glyph : PlacedGlyphs) {
        // Glyphs lie in display order. Within one cluster the last one met wins when running
        // rightwards, and the first one met when running leftwards.
        const bool isLater
            = !before || glyph.Cluster > before->Cluster || (glyph.Cluster == before->Cluster && !glyph.RunsLeftwards());
        if (glyph.Cluster < index && isLater)
            before = &glyph;
    }
    if (before)
        return EdgeOf(*before, true);
    // Nothing stands before the index, so the caret goes in front of the first character.
    if (!PlacedGlyphs.empty())
        return EdgeOf(*std::ranges::min_element(PlacedGlyphs, {}, &PlacedGlyph::Cluster), false);
    return Faces ? LastLineBegin + Vector2{0, MiddleAboveBaseline()} : LastLineBegin;
}

std::size_t TextBlock::IndexAt(Vector2 point) const
{
    const auto distanceOf = [&](std::size_t index) {
        const Vector2 away = CaretAt(index) - point;
        // Pairs compare height first, so the nearest line wins and the sideways distance decides
        // within it.
        return std::pair{std::abs(away.y), std::abs(away.x)};
    };
    // Starts with the text's end, which is also the answer when nothing is placed. Other
    // candidates are the beginnings of clusters, so the result never falls inside one. It counts
    // in Plain, not in the marked text.
    std::size_t nearest = Rich.Plain.size();
    for (const PlacedGlyph& glyph : PlacedGlyphs)
        if (distanceOf(glyph.Cluster) < distanceOf(nearest))
            nearest = glyph.Cluster;
    return nearest;
}

} // namespace Orbis
