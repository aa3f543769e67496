/*
 * Keeps the quads of many graphics in one layer, each graphic having a slot that says where its
 * quads lie. Write stores vertices in the graphic's own space, Place then carries them into the
 * canvas, and Finish remakes the runs if the order was marked. Place has to follow each Write that
 * stores quads, since Write puts the untransformed positions back. Quads given up stay as gaps
 * until Compact.
 */
#include "engine/canvas/CanvasMesh.h"

#include "engine/canvas/Graphic.h"
#include "engine/canvas/MeshWriter.h"

namespace Orbis {

/// A quad that reads no texture may stand in the run of any.
static float WithoutPicture(float kind)
{
    using enum MeshWriter::Kind;
    return kind == float(Picture) ? float(Flat) : kind == float(Sector) ? float(FlatSector) : kind;
}

/// The kind that all the quads share.
static QuadKind KindOf(std::span<const LayerVertex> written, bool hasPicture)
{
    using enum QuadKind;
    if (written.empty())
        return Mixed;
    const float kind = hasPicture ? written[0].Kind : WithoutPicture(written[0].Kind);
    const bool isOther = std::ranges::any_of(written, [&](const LayerVertex& vertex) { return vertex.Kind != written[0].Kind; });
    // Below Sector the numbers of both enumerations have to agree for this cast; from Sector on
    // everything is Mixed.
    return isOther || kind >= float(Sector) ? Mixed : QuadKind(kind);
}

CanvasMesh::~CanvasMesh()
{
    // The slots point back here, and a later Write would otherwise evict the graphic from a mesh
    // that is gone.
    for (Graphic* const graphic : Housed)
        graphic->Slot = {};
}

void CanvasMesh::Evict(Graphic& graphic)
{
    UnusedQuads += graphic.Slot.QuadRoom;
    // The last tenant takes over the free place, which spares moving the rest. This also holds
    // when the graphic is itself the last.
    Housed.back()->Slot.Tenant = graphic.Slot.Tenant;
    Housed[graphic.Slot.Tenant] = Housed.back();
    Housed.pop_back();
    graphic.Slot = {};
    MarkOrder();
}

void CanvasMesh::MakeRoom(Graphic& graphic, std::uint32_t quads)
{
    Graphic::MeshSlot& slot = graphic.Slot;
    // The old quads become waste and new ones are taken at the end. From 3 quads on, the room is a
    // quarter larger, rounded up to a multiple of 4: 5 get 8, 10 get 12.
    UnusedQuads += slot.QuadRoom;
    // Texts get room to grow, so that a longer number keeps its place.
    slot.QuadRoom = quads < 3 ? quads : (quads + quads / 4 + 3) & ~3u;
    slot.QuadCount = 0;
    slot.FirstQuad = std::uint32_t(OwnPlaces.size() / 4);
    OwnPlaces.resize(OwnPlaces.size() + slot.QuadRoom * 4);
    Layer.ResizeVertices(OwnPlaces.size());
    MarkOrder();
}

void CanvasMesh::Write(Graphic& graphic, std::span<const LayerVertex> written)
{
    Graphic::MeshSlot& slot = graphic.Slot;
    if (slot.Mesh != this) {
        if (slot.Mesh)
            slot.Mesh->Evict(graphic);
        slot.Mesh = this;
        slot.Tenant = std::uint32_t(Housed.size());
        Housed.push_back(&graphic);
    }
    Ref<Material> look = graphic.GetMaterial();
    Ref<Texture> picture = graphic.MainTexture();
    const QuadKind kind = look ? QuadKind::Mixed : KindOf(written, picture != nullptr);
    if (look != slot.Look || picture != slot.Picture || kind != slot.Kind) {
        slot.Look = std::move(look);
        slot.Picture = std::move(picture);
        slot.Kind = kind;
        MarkOrder();
    }
    const auto quads = std::uint32_t(written.size() / 4);
    if (quads > slot.QuadRoom)
        MakeRoom(graphic, quads);
    // Covers the old count too, so that after shrinking from 5 quads to 3 the last two are
    // overwritten with empty vertices.
    const std::uint32_t touched = std::max(quads, std::exchange(slot.QuadCount, quads));
    if (touched == 0)
        return;

    const std::span<LayerVertex> vertices = Layer.EditVertices(slot.FirstQuad * 4, touched * 4);
    std::fill(std::ranges::copy(written, vertices.begin()).out, vertices.end(), LayerVertex{});
    for (std::size_t i = 0; i < written.size(); i++) {
        // Kept apart from the layer, so that Place can start from the untransformed position at
        // every move.
        OwnPlaces[slot.FirstQuad * 4 + i] = written[i].Position;
        if (!slot.Picture)
            vertices[i].Kind = WithoutPicture(written[i].Kind);
    }
}

void CanvasMesh::Place(Graphic& graphic, const Affine& toCanvas, float opacity)
{
    Graphic::MeshSlot& slot = graphic.Slot;
    if (slot.QuadCount == 0)
        return;
    const Vector2* own = &OwnPlaces[slot.FirstQuad * 4];
    Vector2 low = toCanvas.Apply(*own);
    Vector2 high = low;
    for (LayerVertex& vertex : Layer.EditVertices(slot.FirstQuad * 4, slot.QuadCount * 4)) {
        const Vector2 place = toCanvas.Apply(*own++);
        vertex.Position = {place, vertex.Position.z};
        vertex.Opacity = opacity;
        low = glm::min(low, place);
        high = glm::max(high, place);
    }
    slot.Bounds = {low.x, low.y, high.x, high.y};
    // Needless once the order is marked, as Finish then makes all runs anew.
    if (!IsOrderMarked && Runs.IsOutOfPlace(graphic))
        MarkOrder();
}

/// Slides all quads down over the gaps.
void CanvasMesh::Compact()
{
    // In this order each block only moves down, so copying never overwrites one that is still to
    // come. Rooms of 2 at 0 and 4 at 6 end up at 0 and 2.
    std::ranges::sort(Housed, {}, [](const Graphic* graphic) { return graphic->Slot.FirstQuad; });
    const std::span<LayerVertex> vertices = Layer.EditVertices(0, OwnPlaces.size());
    std::uint32_t quads = 0;
    for (std::uint32_t tenant = 0; Graphic* const graphic : Housed) {
        Graphic::MeshSlot& slot = graphic->Slot;
        if (slot.FirstQuad != quads) {
            std::copy_n(vertices.begin() + slot.FirstQuad * 4, slot.QuadRoom * 4, vertices.begin() + quads * 4);
            std::copy_n(OwnPlaces.begin() + slot.FirstQuad * 4, slot.QuadRoom * 4, OwnPlaces.begin() + quads * 4);
        }
        // Sorting has changed the places in Housed, and Evict relies on the tenant number
        // matching.
        slot.Tenant = tenant++;
        slot.FirstQuad = quads;
        quads += slot.QuadRoom;
    }
    OwnPlaces.resize(quads * 4);
    Layer.ResizeVertices(OwnPlaces.size());
    UnusedQuads = 0;
}

bool CanvasMesh::Finish(const Rectangle& top, const CanvasRuns::Materials& materials)
{
    const bool reorders = std::exchange(IsOrderMarked, false);
    if (reorders) {
        // With 100 quads, 26 unused ones are enough. Compacting comes before Make because it
        // changes where the quads lie.
        if (UnusedQuads * 4 > OwnPlaces.size() / 4) // a quarter is waste
            Compact();
        Runs.Make(top, materials, Layer);
    }
    // New runs have to be placed even if nobody marked them. The exchange stands first so that the
    // mark is cleared in either case.
    if (std::exchange(AreRunsMarked, false) || reorders)
        Runs.Place(Layer);
    return reorders;
}

} // namespace Orbis
