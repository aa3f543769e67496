#pragma once
#include "engine/graphics/Framebuffer.h"

namespace Orbis {

/// Lets a picture be drawn with more samples or another number of pixels than its destination has.
class InterimSurface {
public:
    /// What to draw into: the destination itself where nothing else is needed.
    Surface Begin(Surface destination, int samples, float scale);
    /// Brings the picture to the destination.
    void Finish();
    void Release();

private:
    Framebuffer Drawn;
    Framebuffer Merged;
    Surface From;
    Surface To;
    int Samples = 1;
};

} // namespace Orbis
