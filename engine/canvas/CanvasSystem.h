#pragma once
#include "engine/canvas/CanvasPainter.h"
#include "engine/canvas/CanvasRuns.h"
#include "engine/canvas/Layouter.h"
#include "engine/host/System.h"
#include "engine/objects/Event.h"

namespace Orbis {

class Canvas;

/// Keeps all canvases up to date, once a frame. Writes only leave marks, so the cost follows what has changed, and a screen
/// at rest costs no layout, no vertex and no allocation.
class CanvasSystem final : public System {
public:
    /// Counted up since the start.
    struct Counts {
        int Measured = 0;
        int Arranged = 0;
        int Settled = 0; // rectangles whose place on the canvas was looked at
        int Written = 0; // graphics asked for their quads
        int Ordered = 0; // canvases whose runs were made anew

        bool operator==(const Counts&) const = default;
    };

    CanvasSystem();
    ~CanvasSystem() override;

    static CanvasSystem& Current();

    void Run(FramePhase phase) override;
    void Stop() override;

    /// Layout, then meshes. The frame calls it; so may whoever draws in between.
    void Update();
    /// Has every graphic written again, as when the letters' atlas has changed. May be called from `WriteMesh`.
    void MarkAllVertices() { AreAllStale = true; }

    /// Draws boxes, letters and pictures.
    const Ref<Material>& CommonMaterial() const { return Materials.Common; }
    Counts Work() const;

    /// In every update, when sizes and places are final and before meshes are made. What listeners change is laid out too.
    Event<> LaidOut;
    /// A canvas group now allows or forbids something else.
    Event<> GroupsChanged;

private:
    friend class Canvas;
    friend class CanvasPart;
    friend class Graphic;
    friend class Raycaster;
    friend class Rectangle;

    void Rank();
    void Paint();

    Layouter Layout;
    CanvasPainter Vertices;
    CanvasRuns::Materials Materials;
    std::vector<Canvas*> Canvases; // from their creation to their end
    Subscription BeforeDrawing;
    int Ordered = 0;
    bool AreAllStale = false;
    bool IsUpdating = false;
};

} // namespace Orbis
