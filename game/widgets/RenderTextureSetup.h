#pragma once
#include "engine/animation/Tween.h"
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

    /// Puts a hidden picture back, at the size that its place has now.
    void Activate();
    void Show(); // fades in
    void Hide(); // fades out; then the picture's object is off, and the texture's memory given back

private:
    void OnCreated() override;
    void OnEnabled() override;
    void OnDisabled() override;
    void OnLateUpdate() override { SetResolutionFromCanvas(); }
    void SetResolutionFromCanvas();
    void FadeTo(float alpha);

    ObjectRef<Orbis::RawImage> RawImage;
    ObjectRef<Camera> CameraRenderer;
    float CanvasResOverride = 0; // above 0, the side of a square texture, in the canvas's units
    Ref<RenderTarget> RenderTexture;
    Vector2Int Resolution{0};
    Tween Fade;
};

} // namespace Kwex::Valdor
