/*
 * Lets a camera draw into a texture that a raw image shows. The texture is made once in OnCreated
 * and then follows the size of the image's place, checked late in every frame. Activate brings the
 * picture back, Show and Hide fade it, and both fades share one tween, so the later call wins.
 */
#include "game/widgets/RenderTextureSetup.h"

#include "engine/animation/CanvasTweens.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/RawImage.h"
#include "engine/canvas/Rectangle.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/RenderTarget.h"
#include "engine/objects/SceneObject.h"

namespace Kwex::Valdor {

// Only a start; SetResolutionFromCanvas soon puts the real size in its place.
static constexpr int FirstTextureSize = 32;
static constexpr int TextureDepthBits = 16;
static constexpr float FadeSeconds = 0.3f;

void RenderTextureSetup::Describe(TypeBuilder<RenderTextureSetup>& type)
{
    type.Name("Kwex.Valdor.Controller.RenderTextureSetup");
    type.Base<Component>();
    type.Required("RawImage", &RenderTextureSetup::RawImage);
    type.Required("CameraRenderer", &RenderTextureSetup::CameraRenderer);
    type.Member("CanvasResOverride", &RenderTextureSetup::CanvasResOverride);
}
LIST_TYPE(RenderTextureSetup);

void RenderTextureSetup::OnCreated()
{
    RenderTexture = MakeRef<RenderTarget>(FirstTextureSize, FirstTextureSize, TextureDepthBits);
    RawImage->SetTexture(RenderTexture);
    CameraRenderer->Target = RenderTexture;
}

void RenderTextureSetup::OnEnabled()
{
    CameraRenderer->SetEnabled(true);
}

void RenderTextureSetup::OnDisabled()
{
    // The camera may be destroyed before this component is disabled.
    if (CameraRenderer)
        CameraRenderer->SetEnabled(false);
    RenderTexture->Release();
}

void RenderTextureSetup::SetResolutionFromCanvas()
{
    const Rectangle& place = Rectangle::Require(RawImage->Owner());
    const Canvas* const canvas = place.RootCanvas();
    const Vector2 size = CanvasResOverride > 0 ? Vector2(CanvasResOverride) : place.Size();
    // Canvas units become pixels: a place of 200 by 300 at scale 1.5 gives 300 by 450. At least 1
    // each way, so that an empty place does not ask for a texture without size.
    const Vector2Int wanted = glm::max(size * (canvas ? canvas->ScaleFactor() : 1), Vector2(1));
    // Resized only on a change, as this runs every frame.
    if (std::exchange(Resolution, wanted) != wanted)
        RenderTexture->Resize(wanted.x, wanted.y);
}

void RenderTextureSetup::Activate()
{
    if (RawImage->Owner().IsActive())
        return;
    // Sized before it is switched on, so that the picture does not first appear at an old size.
    SetResolutionFromCanvas();
    RawImage->Owner().SetActive(true);
}

void RenderTextureSetup::Show()
{
    RawImage->SetAlpha(0);
    FadeTo(1);
}

void RenderTextureSetup::Hide()
{
    FadeTo(0);
    // Attached to the new fade. A Show that comes meanwhile kills that fade, and the picture stays
    // on.
    Fade.OnComplete([this] {
        // Undoes the fade while nobody sees it, so that Activate without Show finds an opaque
        // picture.
        RawImage->SetColour(Colour::White());
        RawImage->Owner().SetActive(false);
        RenderTexture->Release();
    });
}

void RenderTextureSetup::FadeTo(float alpha)
{
    Fade.Kill();
    Fade = TweenAlpha(*RawImage, alpha, FadeSeconds);
}

} // namespace Kwex::Valdor
