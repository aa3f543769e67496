/*
 * Turns an arranged text into quads, in up to three passes laid over each other: shadow, outline,
 * then the letters. Each pass walks the placed glyphs again with its own paint and widening, and
 * adds a letter's quad from the atlas and flat strokes for lines under or through it. Glyph
 * lengths are shares of the font size and become units when multiplied by the block's drawn size.
 */
#include "engine/text/LabelMesh.h"

#include "engine/canvas/MeshWriter.h"
#include "engine/text/GlyphAtlas.h"
#include "engine/text/TextBlock.h"
#include "engine/text/Typeface.h"

#include <algorithm>

namespace Orbis {

namespace {

// In shares of the font size.
constexpr float Slant = 0.2f;
constexpr float StrokeWidth = 0.07f;
constexpr float UnderlineHeight = -0.13f;
constexpr float StrikeHeight = 0.27f;
constexpr float FarthestEdge = 0.19f; // beyond the field's reach a letter's square would show

struct Pass {
    Colour Paint;
    bool TakesTints = false;
    float Wider = 0;
    float Softer = 0;
    float Down = 0;
};

// The stroke spans the glyph's whole advance, so the strokes of neighbours meet in one line.
void WriteStroke(const TextBlock::PlacedGlyph& glyph, float height, float size, const Pass& pass, Colour paint, MeshWriter& mesh)
{
    const Vector2 begin = glyph.Pen + Vector2{0, height - pass.Down - StrokeWidth / 2} * size;
    mesh.AddFlat(Rect::At(begin, Vector2{glyph.Advance, StrokeWidth} * size).Grown(pass.Wider * size), paint);
}

void WriteLetter(const TextBlock::PlacedGlyph& glyph, const RichText::Span& span, float size, const Pass& pass, Colour paint,
    GlyphAtlas& atlas, MeshWriter& mesh)
{
    const GlyphAtlas::Glyph field = atlas.Find(*glyph.Face, glyph.Index);
    if (field.IsEmpty)
        return;
    const float scale = size * glyph.Scale;
    const float slant = span.Italic ? Slant : 0;
    const Vector2 origin = glyph.Pen + (glyph.Offset - Vector2{0, pass.Down}) * size;
    // Leans about the baseline: a box that begins below it has a negative Bottom, and its foot
    // moves left.
    const Rect place
        = Rect::At(origin + (field.Box.Corner() + Vector2{field.Box.Bottom * slant, 0}) * scale, field.Box.Size() * scale);
    // Division by the scale keeps edges equally thick on small capitals: an outline of 0.08 with
    // bold's 0.022 at scale 0.8 gives 0.1275 of the glyph's own size. Softness then gets at most
    // the remaining 0.0625 of the reach.
    const float wider = std::min((pass.Wider + (span.Bold ? ShapedGlyph::Fattening : 0)) / glyph.Scale, FarthestEdge);
    const float softer = std::min(pass.Softer, FarthestEdge - wider);
    const float toField = glyph.Face->FieldPixels() / (2 * GlyphAtlas::Spread);
    mesh.AddGlyph(place, field.Uv, paint, {wider * toField, softer * toField, atlas.Slope()}, place.Size().y * slant);
}

void WritePass(const TextBlock& block, const Pass& pass, float opacity, GlyphAtlas& atlas, MeshWriter& mesh)
{
    const float size = block.DrawnSize();
    for (const TextBlock::PlacedGlyph& glyph : block.Placed()) {
        const RichText::Span& span = block.Text().Spans[glyph.Span];
        Colour paint = pass.TakesTints ? span.Tint.value_or(pass.Paint) : pass.Paint;
        paint.A *= opacity;
        // Spaces have no letter but still take strokes, so an underline runs on between words;
        // those hanging out of the line take none.
        if (!glyph.IsSpace)
            WriteLetter(glyph, span, size, pass, paint, atlas, mesh);
        if (span.Underline && !glyph.HangsOut)
            WriteStroke(glyph, UnderlineHeight, size, pass, paint, mesh);
        if (span.StrikeThrough && !glyph.HangsOut)
            WriteStroke(glyph, StrikeHeight, size, pass, paint, mesh);
    }
}

} // namespace

void WriteLabelMesh(const TextBlock& block, Colour colour, GlyphAtlas& atlas, MeshWriter& mesh)
{
    // Whole passes, or a letter's outline would cover the letter before it.
    const TextStyle& style = block.Style();
    if (style.ShadowColour.A > 0) {
        const Pass shadow{
            .Paint = style.ShadowColour, .Wider = style.OutlineWidth, .Softer = style.ShadowSoftness, .Down = style.ShadowDown};
        WritePass(block, shadow, colour.A, atlas, mesh);
    }
    if (style.OutlineWidth > 0)
        WritePass(block, {.Paint = style.OutlineColour, .Wider = style.OutlineWidth}, colour.A, atlas, mesh);
    // The opacity is passed apart from the paint. With the colour's own alpha left in, 0.5 would
    // count twice and give 0.25.
    WritePass(block, {.Paint = colour.WithAlpha(1), .TakesTints = true}, colour.A, atlas, mesh);
}

} // namespace Orbis
