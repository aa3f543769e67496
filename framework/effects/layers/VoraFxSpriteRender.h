#pragma once
#include "engine/assets/Templates.h"
#include "framework/design/KeltoViewBase.h"

namespace Orbis {
class Sprite;
}

namespace Kwex::Tamber {

class OverlayRenderScene;

/// The area around an object that is not on a canvas.
struct CapturedArea {
    static void Describe(TypeBuilder<CapturedArea>& type);

    // Its middle from the object, in metres.
    float X = 0;
    float Y = 0;
    // In pixels, 100 to a metre.
    float Width = 0;
    float Height = 0;
};

/// Takes pictures of its own object, from a copy on a stage of its own. Each one is read back from the device, so they
/// are for now and then.
class VoraFxSpriteRender : public KeltoViewBase {
public:
    static void Describe(TypeBuilder<VoraFxSpriteRender>& type);

    /// Whether its object has a rectangle.
    bool IsUiElement() const;
    void UpdateRenderSize();
    /// On a canvas, of the element from the picture's middle, or `inverted` the other way. Else the captured area's middle.
    Vector3 GetOffset(bool inverted) const;

    /// Takes `RenderedSprite` at the size that UpdateRenderSize found. `complete` is dropped where this component is
    /// destroyed first, or another picture is asked for.
    void UpdateSprite(std::function<void()> complete);

    Template OverlayRenderSceneTemplate{std::string("templates/effects/OverlayRenderScene.json")};
    CapturedArea RenderSize;
    /// Pixels around an element on a canvas: left, top, right, bottom.
    Vector4 Margins{0};
    /// Leaves the copy on the stage until the next picture.
    bool KeepRenderedObject = false;
    /// Waits a frame, until all parts of the copy have started.
    bool WaitInstanceStartMethod = false;

    /// The three below count only with it; OverlayRenderScene tells what they do.
    bool BlurRender = false;
    int ResolutionDiv = 5;
    int BlurAmount = 1;
    int BlurIteration = 4;

    // None of these is described, so that a copy has none: destroying it would take the original's stage along.
    ObjectRef<Tamber::OverlayRenderScene> OverlayRenderScene;
    int Width = 0;
    int Height = 0;
    int RenderWidth = 0;
    int RenderHeight = 0;
    Ref<Sprite> RenderedSprite;

protected:
    void OnRemoved() override;

private:
    void CreateRenderScene();
    Ref<SceneObject> GetObjectInstance() const;
    void SetGraphicsHandler(SceneObject& copy, std::function<void()> finished) const;
};

} // namespace Kwex::Tamber
