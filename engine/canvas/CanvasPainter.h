#pragma once
#include "engine/canvas/MeshWriter.h"

namespace Orbis {

class Graphic;
class Rectangle;

/// Brings the canvases' vertices in line with what was marked: what has moved or faded is patched, and only what has a new
/// size or look is written again.
class CanvasPainter {
public:
    void MarkMoved(Rectangle& place);
    void MarkStale(Graphic& graphic);
    void Run();

    // Counted up, for tests and figures.
    int Settled = 0;
    int Written = 0;

private:
    void SettleFromAbove(Rectangle& place);
    void Settle(Rectangle& place, bool isWoken);
    void SettleGraphic(Graphic& graphic, const Rectangle& place);
    static void FindMesh(Rectangle& place, const Rectangle* above);
    void Write(Graphic& graphic);

    std::vector<ObjectRef<Rectangle>> Moved;
    std::vector<ObjectRef<Graphic>> Stale;
    MeshWriter Writer;
};

} // namespace Orbis
