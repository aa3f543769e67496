#include "game/widgets/RenderTextureSetup.h"

#include "engine/canvas/Canvas.h"
#include "engine/canvas/RawImage.h"
#include "engine/canvas/Rectangle.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/RenderTarget.h"
#include "engine/objects/SceneObject.h"

namespace Kwex::Valdor {

static constexpr int FirstTextureSize = 32;
static constexpr int TextureDepthBits = 16;

void RenderTextureSetup::Describe(TypeBuilder<RenderTextureSetup>& type)
{
    type.Name("Kwex.Valdor.Controller.RenderTextureSetup");
    type.Base<Component>();
    type.Required("RawImage", &RenderTextureSetup::RawImage);
    type.Required("CameraRenderer", &RenderTextureSetup::CameraRenderer);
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
    if (CameraRenderer)
        CameraRenderer->SetEnabled(false);
    RenderTexture->Release();
}

void RenderTextureSetup::SetResolutionFromCanvas()
{
    const Rectangle& place = Rectangle::Require(RawImage->Owner());
    const Canvas* const canvas = place.RootCanvas();
    const Vector2Int wanted = glm::max(place.Size() * (canvas ? canvas->ScaleFactor() : 1), Vector2(1));
    if (std::exchange(Resolution, wanted) != wanted)
        RenderTexture->Resize(wanted.x, wanted.y);
}

} // namespace Kwex::Valdor
