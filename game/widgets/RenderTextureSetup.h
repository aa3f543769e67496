#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Orbis {
class Camera;
class RawImage;
class RenderTarget;
} // namespace Orbis

namespace Kwex::Valdor {

/// Shows on a canvas what a camera sees, so that a figure can stand between the layers of an overlay, and move as they do.
/// Put the camera's world far from all others. It draws only while this component runs.
class RenderTextureSetup final : public Component {
public:
    static void Describe(TypeBuilder<RenderTextureSetup>& type);

private:
    void OnCreated() override;
    void OnEnabled() override;
    void OnDisabled() override;
    void OnLateUpdate() override { SetResolutionFromCanvas(); }
    void SetResolutionFromCanvas();

    ObjectRef<Orbis::RawImage> RawImage;
    ObjectRef<Camera> CameraRenderer;
    Ref<RenderTarget> RenderTexture;
    Vector2Int Resolution{0};
};

} // namespace Kwex::Valdor
