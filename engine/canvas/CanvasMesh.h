#pragma once
#include "engine/canvas/Affine.h"
#include "engine/canvas/CanvasRuns.h"

namespace Orbis {

/// The vertices of all graphics that a canvas sorts. Every graphic keeps its place in them; order, masks and visibility
/// are matters of the indices alone.
class CanvasMesh : public Shared {
public:
    ~CanvasMesh() override;

    /// Takes a graphic's quads, which are in its rectangle's space. `Place` must follow.
    void Write(Graphic& graphic, std::span<const LayerVertex> written);
    /// Moves and fades what a graphic has written.
    void Place(Graphic& graphic, const Affine& toCanvas, float opacity);
    void Evict(Graphic& graphic);

    /// The order, the masks or what is shown has changed.
    void MarkOrder() { IsOrderMarked = true; }
    /// Only carriers have moved.
    void MarkRuns() { AreRunsMarked = true; }
    /// Brings the runs up to date for the tree below `top`. True if they were made anew.
    bool Finish(const Rectangle& top, const CanvasRuns::Materials& materials);

    const std::vector<Graphic*>& Tenants() const { return Housed; }
    DrawnLayer Layer;

private:
    void MakeRoom(Graphic& graphic, std::uint32_t quads);
    void Compact();

    std::vector<Graphic*> Housed;
    std::vector<Vector2> OwnPlaces; // of each vertex, in its rectangle's space
    std::size_t UnusedQuads = 0;
    CanvasRuns Runs;
    bool IsOrderMarked = true;
    bool AreRunsMarked = false;
};

} // namespace Orbis
