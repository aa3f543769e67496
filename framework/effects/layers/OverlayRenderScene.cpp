/*
 * Photographs one object at a time with its own camera and turns the result into a sprite.
 * `PrepareScene` has to come first: it takes over the object, sizes target and canvas, and hangs
 * the object in front of the camera. `RenderScene` then draws, reads the pixels back, blurs them
 * if asked, and stores a new sprite. Unless the shot says otherwise, the object is destroyed right
 * after.
 */
#include "framework/effects/layers/OverlayRenderScene.h"

#include "engine/base/Finally.h"
#include "engine/base/Rounding.h"
#include "engine/base/TypeBuilder.h"
#include "engine/canvas/CanvasScaler.h"
#include "engine/canvas/Rectangle.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/Sprite.h"
#include "engine/host/Engine.h"

#include <algorithm>

namespace Kwex::Tamber {

namespace {

/// Stages that are awake together stand behind each other, each beyond the others' view.
struct StagePlaces final : System {
    // Gives the stage the first place that is free, its own, or held by a stage that is gone or
    // not running. If all are taken, the search ends at the list's size and the list grows by one.
    std::size_t Take(OverlayRenderScene& stage)
    {
        const auto isFree = [&](const auto& tenant) { return !tenant || !tenant->IsRunning() || tenant.Get() == &stage; };
        const auto place = std::size_t(std::ranges::find_if(Tenants, isFree) - Tenants.begin());
        Tenants.resize(std::max(Tenants.size(), place + 1));
        Tenants[place] = stage;
        return place;
    }

    std::vector<ObjectRef<OverlayRenderScene>> Tenants;
};

} // namespace

void OverlayRenderScene::Describe(TypeBuilder<OverlayRenderScene>& type)
{
    type.Name("Tamber.Kelto.VoraFx.Scripts.Core.OverlayRenderScene");
    type.Base<Component>();
    type.Required("RenderAreaUI", &OverlayRenderScene::RenderAreaUI);
    type.Required("RenderArea3d", &OverlayRenderScene::RenderArea3d);
    type.Required("Camera", &OverlayRenderScene::Camera);
    type.Required("CanvasScaler", &OverlayRenderScene::CanvasScaler);
    type.Member("ResolutionDiv", &OverlayRenderScene::ResolutionDiv);
    type.Member("Blur", &OverlayRenderScene::Blur);
    type.Member("BlurIteration", &OverlayRenderScene::BlurIteration);
}
LIST_TYPE(OverlayRenderScene);

void OverlayRenderScene::OnEnabled()
{
    const std::size_t place = Engine::Get<StagePlaces>().Take(*this);
    // The distance is twice the camera's far plane. With a far plane of 100, the places lie 0, 200
    // and 400 units along the forward axis.
    Owner().SetPosition(FirstPlace + Forward * (2 * Camera->Far * float(place)));
}

void OverlayRenderScene::SetPerformance(int resolutionDiv, int blurIteration)
{
    ResolutionDiv = resolutionDiv;
    BlurIteration = blurIteration;
}

void OverlayRenderScene::PrepareScene(SceneObject& object, const Shot& shot)
{
    DestroyLastActiveObject();
    LastActiveObject = object;
    AlwaysDestroyLastObject = shot.AlwaysDestroy;

    RenderSize = glm::max(shot.RenderSize, 1);
    CanvasScaler->ReferenceResolution = RenderSize;
    // The canvas follows the longer side: 0 goes with a wide picture, 1 with a tall or square one.
    CanvasScaler->Match = RenderSize.y < RenderSize.x ? 0 : 1;
    ResizeTarget(RenderSize);

    // Placed before it is hung up, so that its parts wake at their size.
    if (Rectangle* const place = Rectangle::Of(object)) {
        place->Put(Vector2(0.5f), shot.Offset, shot.Size);
    } else {
        // This is half the view's height in units: a picture 400 pixels high gives 400 / 100 / 2 =
        // 2.
        Camera->OrthographicSize = float(RenderSize.y) / PixelsPerUnit / 2;
        object.SetLocalPosition(-shot.Offset);
    }
    object.SetParent(shot.Is3dSpace ? &*RenderArea3d : &RenderAreaUI->Owner());
}

void OverlayRenderScene::ResizeTarget(Vector2Int size)
{
    // A side can arrive as 0 when a small picture is divided by `ResolutionDiv`, so it is raised
    // to 1.
    size = glm::clamp(size, 1, Picture::LongestSide);
    if (Camera->Target)
        Camera->Target->Resize(size.x, size.y);
    else
        Camera->Target = MakeRef<RenderTarget>(size.x, size.y);
    CanvasScaler->Apply();
}

void OverlayRenderScene::RenderScene()
{
    // Leaving here also skips the cleanup below, so a nested call can't destroy the object while
    // it is being drawn.
    if (Rendering)
        return;
    RenderSprite();
    if (AlwaysDestroyLastObject)
        DestroyLastActiveObject();
}

void OverlayRenderScene::DestroyLastActiveObject()
{
    if (LastActiveObject)
        LastActiveObject->Destroy();
}

void OverlayRenderScene::RenderSprite()
{
    Rendering = true;
    // Clears the flag on every way out, so an exception while drawing doesn't block later
    // pictures.
    const Finally done([this] { Rendering = false; });
    // `RenderSize` itself stays whole. A 300 by 200 picture with a divisor of 2 is drawn at 150 by
    // 100.
    if (ResolutionDiv > 1)
        ResizeTarget(RenderSize / ResolutionDiv);
    Camera->DrawNow();
    Picture picture = Camera->Target->Read();
    Camera->Target->Release();
    // With no iterations the mean would be divided by zero.
    if (Blur > 0 && BlurIteration > 0)
        BlurTexture(picture);

    Sprite = MakeRef<Orbis::Sprite>(MakeRef<Texture>(std::move(picture)));
    Sprite->Pivot = Vector2(0);
    Sprite->PixelsPerUnit = 1;
}

void OverlayRenderScene::BlurTexture(Picture& picture) const
{
    // Or else clear pixels would lend their black to the edges.
    picture.MultiplyByAlpha();
    // Samples come from this copy, or pixels that are already blurred would leak into their
    // neighbours.
    const Picture reference = picture;
    for (int y = 0; y < picture.Height(); y++)
        for (int x = 0; x < picture.Width(); x++)
            picture.At(x, y) = GetColorMergedArea(reference, x, y, Blur, BlurIteration);
    picture.DivideByAlpha();
}

PackedColour OverlayRenderScene::GetColorMergedArea(const Picture& reference, int x, int y, int blur, int iterations)
{
    const auto sampleAt = [&](int middle, int step, int length) {
        // With 4 iterations and a blur of 8 the offsets are 0, 2, 4 and 6, so pixel 10 samples 6,
        // 8, 10 and 12. Beyond the border the edge pixel is repeated.
        const int offset = NearestInteger(float(step) / float(iterations) * float(blur));
        return std::clamp(middle - iterations + offset, 0, length - 1);
    };
    Vector4 sum{0};
    for (int across = 0; across < iterations; across++) {
        const int column = sampleAt(x, across, reference.Width());
        for (int up = 0; up < iterations; up++)
            sum += Vector4(reference.At(column, sampleAt(y, up, reference.Height())));
    }
    return PackedColour(sum / float(iterations * iterations) + 0.5f);
}

} // namespace Kwex::Tamber
