#pragma once
#include "engine/base/Rect.h"
#include "engine/canvas/BoxStyle.h"
#include "engine/canvas/QuadKind.h"
#include "engine/graphics/DrawnLayer.h"

#include <span>

namespace Orbis {

/// How the edge of a letter or icon is read from its distance field, whose values run from 0 to 1.
struct GlyphEdge {
    float Wider = 0;  // moves the edge outwards: outlines, bold
    float Softer = 0; // blurs it: shadows
    float Slope = 1;  // how much the field would change over the whole width of its texture
};

/// Collects the quads of one graphic in its rectangle's own space, whose origin is the pivot. The canvas moves, turns and
/// fades them later without asking the graphic again.
class MeshWriter {
public:
    using Kind = QuadKind;

    /// Counter-clockwise from the lower left. Valid until the next quad is added.
    using Quad = std::span<LayerVertex, 4>;

    explicit MeshWriter(const Rect& area = {}) : Room(area) {}

    /// Forgets all quads, keeps their memory.
    void Begin(const Rect& area);

    /// The rectangle to fill.
    const Rect& Area() const { return Room; }
    std::span<LayerVertex> Vertices() { return Written; }
    std::span<const LayerVertex> Vertices() const { return Written; }

    Quad AddFlat(const Rect& place, Colour colour);
    /// A part of the graphic's texture.
    Quad AddPicture(const Rect& place, const Rect& uv, Colour colour);
    /// A picture of which only a slice shows: `share` of a full turn, clockwise (negative: the other way) from `start`,
    /// which counts turns clockwise from the top.
    Quad AddSector(const Rect& place, const Rect& uv, Colour colour, float start, float share);
    /// A part of the global texture `_Glyphs`. `slant` moves the upper edge to the right.
    Quad AddGlyph(const Rect& place, const Rect& uv, Colour colour, const GlyphEdge& edge, float slant = 0);

    /// One quad over `ReachOf(box, style)`; nothing for a box without area.
    void AddBox(const Rect& box, const BoxStyle& style);
    /// Only what lies in `part`. The vertices' colours are the fill and may be changed one by one, so a few parts give any
    /// gradient.
    Quad AddBoxPart(const Rect& box, const BoxStyle& style, const Rect& part);
    /// The same for the outline, whose alpha stays.
    static void SetOutlineColour(LayerVertex& vertex, Colour colour);
    /// How far a box draws with its outline, shadow and soft edge.
    static Rect ReachOf(const Rect& box, const BoxStyle& style);

    /// Vertices of your own, in order around the quad: triangles (0, 1, 2) and (2, 3, 0). All their channels reach the
    /// graphic's material unchanged; the common shader reads them as a picture, from the colour and `Uv[0].xy`.
    void AddQuad(std::span<const LayerVertex, 4> corners);
    void AddTriangle(const LayerVertex& first, const LayerVertex& second, const LayerVertex& third);

    /// Multiplies all colours of a vertex, a box's packed ones too.
    static void Tint(LayerVertex& vertex, Colour tint);

private:
    Quad Add(const Rect& place, const Rect& uv, const LayerVertex& shared);

    Rect Room;
    std::vector<LayerVertex> Written;
};

} // namespace Orbis
