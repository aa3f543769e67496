#pragma once
#include "engine/graphics/GpuName.h"

namespace Orbis {

class Picture;

/// Somewhere to draw: a framebuffer, or with name 0 the window.
struct Surface {
    unsigned Name = 0;
    int Width = 0;
    int Height = 0;

    void Bind() const;
    /// As drawn: colours are multiplied by alpha.
    Picture Read() const;
};

/// Colour, depth and stencil on the device.
class Framebuffer {
public:
    struct Shape {
        int Width = 0;
        int Height = 0;
        int Samples = 1;
        bool HasDepth = true;
        unsigned ColourTexture = 0; // 0: it has its own colour

        bool operator==(const Shape&) const = default;
    };

    /// Makes it anew unless it has that shape already.
    Surface Prepare(const Shape& shape);
    void Release();

private:
    void Attach(GpuName& buffer, unsigned format, unsigned place) const;

    Shape Present;
    GpuName Frame{GpuName::Kind::Framebuffer};
    GpuName ColourBuffer{GpuName::Kind::Renderbuffer};
    GpuName DepthBuffer{GpuName::Kind::Renderbuffer};
};

} // namespace Orbis
