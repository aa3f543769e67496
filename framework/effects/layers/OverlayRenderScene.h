#pragma once
#include "engine/graphics/Picture.h"
#include "engine/objects/SceneObject.h"
#include "framework/Tamber.h"

namespace Orbis {
class Camera;
class CanvasScaler;
class Rectangle;
class Sprite;
} // namespace Orbis

namespace Kwex::Tamber {

/// A stage far from everything, on which one object at a time is photographed into a sprite. Without a display the
/// sprite has its size, and is clear.
class OverlayRenderScene final : public Component {
public:
    /// For things that are not on a canvas.
    static constexpr float PixelsPerUnit = 100;
    static constexpr Vector3 FirstPlace{1000, 0, 0};

    /// What to take. Sizes are pixels.
    struct Shot {
        bool Is3dSpace = false;
        Vector2Int Size{0};       ///< of an object on a canvas
        Vector2Int RenderSize{0}; ///< of the picture
        Vector3 Offset{0};        ///< on a canvas, of the object from the picture's middle; else the other way round
        bool AlwaysDestroy = true;
    };

    static void Describe(TypeBuilder<OverlayRenderScene>& type);

    /// A pixel becomes the mean of `iterations`² others, from a square of `blur` pixels that begins `iterations` pixels
    /// to its lower left. So a small `blur` also shifts the picture; with 4 iterations, 11 leaves it in place.
    static PackedColour GetColorMergedArea(const Picture& reference, int x, int y, int blur, int iterations);

    /// The object becomes the stage's own, in place of the last.
    void PrepareScene(SceneObject& object, const Shot& shot);
    /// Does nothing while a picture is being taken.
    void RenderScene();
    void DestroyLastActiveObject();

    void SetPerformance(int resolutionDiv, int blurIteration);
    void SetBlur(int blur) { Blur = blur; }

    /// The last picture: its pivot is the lower left corner, and a pixel is one unit.
    Ref<Orbis::Sprite> Sprite;

private:
    void OnEnabled() override;

    void RenderSprite();
    void BlurTexture(Picture& picture) const;
    void ResizeTarget(Vector2Int size);

    ObjectRef<Rectangle> RenderAreaUI;
    ObjectRef<SceneObject> RenderArea3d;
    ObjectRef<Orbis::Camera> Camera;
    ObjectRef<Orbis::CanvasScaler> CanvasScaler;
    int ResolutionDiv = 1;
    int Blur = 0;
    int BlurIteration = 4;

    Vector2Int RenderSize{1};
    ObjectRef<SceneObject> LastActiveObject;
    bool AlwaysDestroyLastObject = true;
    bool Rendering = false;
};

} // namespace Kwex::Tamber
