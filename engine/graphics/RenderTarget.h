#pragma once
#include "engine/graphics/InterimSurface.h"
#include "engine/graphics/Texture.h"

namespace Orbis {

class Material;

/// A texture that cameras and materials draw into. Its pixels live on the device only: it is clear when new, after
/// Release and Resize, after the display was lost, and always where there is none.
class RenderTarget final : public Texture {
public:
    /// `depthBits` is the least wanted: 0, 16 or 24.
    RenderTarget(int width, int height, int depthBits = 24);

    /// Gives the memory back until the target is next used.
    void Release();
    void Resize(int width, int height) override;
    Picture Read() override;

    /// Stretches the source over the whole target.
    void Copy(Texture& source);
    /// Draws a quad over the whole target once for each pass of the material, with the source as `_MainTex`.
    void Draw(Texture& source, Material& material);

    void Bind() override;
    /// For the renderer: what to draw into between Begin and Finish.
    Surface Begin(int samples);
    void Finish();

private:
    Surface Own();

    Framebuffer Frame;
    InterimSurface Interim;
    bool HasDepth;
};

} // namespace Orbis
