/*
 * Writes quads as four vertices each into one growing list. The public methods fill a vertex with
 * what all four corners share, and Add copies it and sets position and texture coordinates for
 * each corner. A box needs more values than a vertex has channels, so its colours, offsets and
 * slopes are packed several to a float. Tint has to unpack the colours again, so it depends on the
 * layout that AddBoxPart chooses.
 */
#include "engine/canvas/MeshWriter.h"

namespace Orbis {

namespace {

// What is packed here, content/shaders/Canvas.glsl unpacks. A float holds 24 bits exactly; 32 would make numbers that
// some phones flush to zero.
float PackBytes(float high, float middle, float low)
{
    // Rounding and clamping come first, as a value over 255 would spill into its neighbour. The
    // largest result is 16777215, the last that fits in 24 bits.
    const Vector3 bytes = glm::clamp(glm::round(Vector3{high, middle, low}), 0.f, 255.f);
    return bytes.x * 65536 + bytes.y * 256 + bytes.z;
}

float PackColour(const Colour& colour)
{
    return PackBytes(colour.R * 255, colour.G * 255, colour.B * 255);
}

/// Two lengths of up to 256 units either way, in eighths.
float PackLengths(float first, float second)
{
    // Twelve bits each, with zero at 2048: 1.5 becomes 12 + 2048 = 2060. The upper end is 4095,
    // which stands for 255.875.
    const Vector2 eighths = glm::clamp(glm::round(Vector2{first, second} * 8.f) + 2048.f, 0.f, 4095.f);
    return eighths.x * 4096 + eighths.y;
}

float SlopeOf(float reach)
{
    // A reach of 2 gives 32. Zero means no slope and avoids the division; since the result goes
    // into a byte, reaches below about a quarter all end at 255.
    return reach > 0 ? 64 / reach : 0;
}

LayerVertex Painted(MeshWriter::Kind kind, const Colour& colour)
{
    LayerVertex vertex;
    vertex.Colour = colour.ToBytes();
    vertex.Kind = float(kind);
    return vertex;
}

} // namespace

void MeshWriter::Begin(const Rect& area)
{
    Room = area;
    Written.clear();
}

MeshWriter::Quad MeshWriter::Add(const Rect& place, const Rect& uv, const LayerVertex& shared)
{
    const auto add = [&](float x, float y, float u, float v) {
        LayerVertex& vertex = Written.emplace_back(shared);
        vertex.Position = {x, y, 0};
        // Overwrites the first two numbers of Uv[0], so callers leave them at zero and put their
        // own values into the other two.
        vertex.Uv[0].x = u;
        vertex.Uv[0].y = v;
    };
    add(place.Left, place.Bottom, uv.Left, uv.Bottom);
    add(place.Right, place.Bottom, uv.Right, uv.Bottom);
    add(place.Right, place.Top, uv.Right, uv.Top);
    add(place.Left, place.Top, uv.Left, uv.Top);
    return Vertices().last<4>();
}

MeshWriter::Quad MeshWriter::AddFlat(const Rect& place, Colour colour)
{
    return Add(place, {0, 0, 1, 1}, Painted(Kind::Flat, colour));
}

MeshWriter::Quad MeshWriter::AddPicture(const Rect& place, const Rect& uv, Colour colour)
{
    return Add(place, uv, Painted(Kind::Picture, colour));
}

MeshWriter::Quad MeshWriter::AddSector(const Rect& place, const Rect& uv, Colour colour, float start, float share)
{
    LayerVertex vertex = Painted(Kind::Sector, colour);
    // Half the size here and the middle below describe the whole picture, which a corner's own
    // coordinates don't tell.
    vertex.Uv[0] = {0, 0, uv.Size() / 2.f};
    vertex.Uv[1] = {uv.Middle(), start, share};
    return Add(place, uv, vertex);
}

MeshWriter::Quad MeshWriter::AddGlyph(const Rect& place, const Rect& uv, Colour colour, const GlyphEdge& edge, float slant)
{
    LayerVertex vertex = Painted(Kind::Glyph, colour);
    vertex.Uv[0] = {0, 0, edge.Wider, edge.Softer};
    vertex.Uv[1].x = edge.Slope;
    const Quad quad = Add(place, uv, vertex);
    // Corners 2 and 3 are the upper ones. The span points into the list, so this changes what was
    // written.
    quad[2].Position.x += slant;
    quad[3].Position.x += slant;
    return quad;
}

Rect MeshWriter::ReachOf(const Rect& box, const BoxStyle& style)
{
    constexpr float SoftEdge = 1;
    // A width of 4 with 0.5 of it outside grows the box by 2, and by 1 more for the soft edge.
    const Rect outlined = box.Grown(style.OutlineWidth * style.OutlineOutside + SoftEdge);
    const Rect drawn = box.Grown(SoftEdge).Joined(Rect::At(outlined.Corner() + style.OutlineOffset, outlined.Size()));
    if (style.Shadow.A <= 0)
        return drawn;
    // The shadow starts from the outlined box before OutlineOffset moves it, so the two offsets
    // don't add up.
    const Rect shadow = outlined.Grown(style.ShadowSoftness);
    return drawn.Joined(Rect::At(shadow.Corner() + style.ShadowOffset, shadow.Size()));
}

void MeshWriter::AddBox(const Rect& box, const BoxStyle& style)
{
    if (box.Size().x > 0 && box.Size().y > 0)
        AddBoxPart(box, style, ReachOf(box, style));
}

MeshWriter::Quad MeshWriter::AddBoxPart(const Rect& box, const BoxStyle& style, const Rect& part)
{
    const Vector2 half = box.Size() / 2.f;
    // Maps -1 to 0, 0 to 127 and 1 to 254, which keeps the middle a whole number.
    const Vector2 from = glm::clamp(style.GradientFrom, -1.f, 1.f) * 127.f + 127.f;
    const float slopes = PackBytes(SlopeOf(style.GradientReach.x), SlopeOf(style.GradientReach.y), 0);
    const bool hasInner = style.InnerOffset != Vector2(0) || style.InnerSoftness > 0;
    const bool isPlain = style.OutlineWidth <= 0 && style.Shadow.A <= 0 && style.Shine <= 0 && !hasInner;

    LayerVertex vertex = Painted(isPlain ? Kind::PlainBox : Kind::Box, style.Fill);
    vertex.Uv[0] = {0, 0, half};
    // No corner may be rounder than half the shorter side: a box of 40 by 10 allows 5. The outer
    // maximum keeps the upper bound from falling below the lower one if a caller passes a box of
    // negative size.
    vertex.Uv[1] = glm::clamp(style.Radii, 0.f, std::max(std::min(half.x, half.y), 0.f));
    vertex.Uv[2]
        = {style.OutlineWidth, style.OutlineWidth * style.OutlineOutside, PackColour(style.Outline), PackColour(style.Shadow)};
    vertex.Uv[3]
        = {slopes, PackLengths(style.ShadowOffset.x, style.ShadowOffset.y), style.ShadowSoftness, PackColour(style.Inner)};
    vertex.Tangent = {PackBytes(from.x, from.y, style.ShineWidth * 8), PackLengths(style.InnerOffset.x, style.InnerOffset.y),
        style.InnerSoftness, PackColour(style.FillEnd)};
    // PackColour drops alpha, so the alphas travel separately in the normal.
    vertex.Normal.x = PackBytes(style.FillEnd.A * 255, style.Outline.A * 255, style.Shadow.A * 255);
    vertex.Normal.y = PackBytes(style.OutlineBehind ? 255 : 0, hasInner ? style.Inner.A * 255 : 0, style.Shine * 255);
    vertex.Normal.z = PackLengths(style.OutlineOffset.x, style.OutlineOffset.y);
    // Coordinates count from the middle of the box, not of the part, so neighbouring parts
    // continue the same shape.
    return Add(part, Rect::At(part.Corner() - box.Middle(), part.Size()), vertex);
}

void MeshWriter::SetOutlineColour(LayerVertex& vertex, Colour colour)
{
    // The outline's alpha lies in Normal.x and isn't touched. The vertex has to be a box's, as
    // other kinds don't keep an outline here.
    vertex.Uv[2].z = PackColour(colour);
}

void MeshWriter::Tint(LayerVertex& vertex, Colour tint)
{
    vertex.Colour = (Colour::FromVector(Vector4(vertex.Colour) / 255.f) * tint).ToBytes();
    // In other kinds these channels aren't packed colours, and repacking would garble them.
    if (vertex.Kind != float(Kind::Box) && vertex.Kind != float(Kind::PlainBox))
        return;
    const auto multiply = [](float& packed, Vector3 by) {
        const auto bits = std::uint32_t(packed);
        // A byte of 200 tinted by 0.5 becomes 100. Each call rounds again, so repeated tints may
        // drift a little.
        packed = PackBytes(float(bits >> 16) * by.x, float(bits >> 8 & 255) * by.y, float(bits & 255) * by.z);
    };
    for (float* const colour : {&vertex.Uv[2].z, &vertex.Uv[2].w, &vertex.Uv[3].w, &vertex.Tangent.w})
        multiply(*colour, tint.ToVector());
    // These three bytes are the alphas of the fill's end, the outline and the shadow, hence the
    // same factor for each.
    multiply(vertex.Normal.x, Vector3(tint.A));
}

void MeshWriter::AddQuad(std::span<const LayerVertex, 4> corners)
{
    Written.insert(Written.end(), corners.begin(), corners.end());
}

void MeshWriter::AddTriangle(const LayerVertex& first, const LayerVertex& second, const LayerVertex& third)
{
    // The third corner stands twice, so the quad's second triangle has no area and the list stays
    // in steps of four.
    Written.insert(Written.end(), {first, second, third, third});
}

} // namespace Orbis
