#pragma once
#include "engine/base/Maths.h"
#include "engine/graphics/GpuName.h"

namespace Orbis {

/// The depth of the things before a camera, as the sun sees them.
class ShadowMap {
public:
    /// From the world into the map's clip space, for shadows up to about twice `reach` ahead of the camera.
    static Matrix Aim(const Matrix& cameraToWorld, Vector3 sunDirection, float reach, int size);
    /// In metres.
    static float TexelSize(float reach, int size) { return 2 * reach / float(size); }

    /// Empties the map and binds it for the shaders. What is drawn until Finish casts a shadow.
    void Begin(int size);
    void Finish();
    /// For pictures without shadows: binds it as it is, since a shader that reads a map needs one.
    void BindAny();

private:
    void Create(int size);

    GpuName Depth{GpuName::Kind::Texture};
    GpuName Frame{GpuName::Kind::Framebuffer};
    int Size = 0;
};

} // namespace Orbis
