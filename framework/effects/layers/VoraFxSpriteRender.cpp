#include "framework/effects/layers/VoraFxSpriteRender.h"

#include "engine/base/TypeBuilder.h"
#include "engine/canvas/Rectangle.h"
#include "engine/graphics/Sprite.h"
#include "framework/effects/layers/OverlayRenderScene.h"
#include "framework/effects/layers/VoraFxGraphicsHandler.h"

namespace Kwex::Tamber {

namespace {

/// Children before their parent.
void CollectActive(SceneObject& object, std::vector<ObjectRef<SceneObject>>& found)
{
    if (!object.IsActive())
        return;
    for (const Ref<SceneObject>& child : object.ChildrenInPlace())
        CollectActive(*child, found);
    found.emplace_back(object);
}

} // namespace

void CapturedArea::Describe(TypeBuilder<CapturedArea>& type)
{
    type.Name("Kwex.Tamber.Kelto.VoraFx.Controller.CapturedArea");
    type.Member("X", &CapturedArea::X);
    type.Member("Y", &CapturedArea::Y);
    type.Member("Width", &CapturedArea::Width);
    type.Member("Height", &CapturedArea::Height);
}

void VoraFxSpriteRender::Describe(TypeBuilder<VoraFxSpriteRender>& type)
{
    type.Name("Kwex.Tamber.Kelto.VoraFx.Controller.VoraFxSpriteRender");
    type.Base<KeltoViewBase>();
    type.Member("OverlayRenderSceneTemplate", &VoraFxSpriteRender::OverlayRenderSceneTemplate);
    type.Member("RenderSize", &VoraFxSpriteRender::RenderSize);
    type.Member("Margins", &VoraFxSpriteRender::Margins);
    type.Member("KeepRenderedObject", &VoraFxSpriteRender::KeepRenderedObject);
    type.Member("WaitInstanceStartMethod", &VoraFxSpriteRender::WaitInstanceStartMethod);
    type.Member("BlurRender", &VoraFxSpriteRender::BlurRender);
    type.Member("ResolutionDiv", &VoraFxSpriteRender::ResolutionDiv);
    type.Member("BlurAmount", &VoraFxSpriteRender::BlurAmount);
    type.Member("BlurIteration", &VoraFxSpriteRender::BlurIteration);
}

bool VoraFxSpriteRender::IsUiElement() const
{
    return Rectangle::Of(Owner());
}

void VoraFxSpriteRender::UpdateRenderSize()
{
    const Rectangle* const place = Rectangle::Of(Owner());
    if (!place) {
        Width = RenderWidth = int(RenderSize.Width);
        Height = RenderHeight = int(RenderSize.Height);
        return;
    }
    place->LayOutNow(); // in its first frame a group has not sized it yet
    Width = int(std::floor(place->Size().x));
    Height = int(std::floor(place->Size().y));
    RenderWidth = Width + int(Margins.x + Margins.z);
    RenderHeight = Height + int(Margins.y + Margins.w);
}

Vector3 VoraFxSpriteRender::GetOffset(bool inverted) const
{
    if (!IsUiElement())
        return {RenderSize.X, RenderSize.Y, 0};
    const Vector3 offset = glm::trunc(Vector3{Margins.x - Margins.z, Margins.w - Margins.y, 0} / 2.f);
    return inverted ? -offset : offset;
}

void VoraFxSpriteRender::UpdateSprite(std::function<void()> complete)
{
    CreateRenderScene();
    OverlayRenderScene->Owner().SetActive(true);
    if (BlurRender) {
        OverlayRenderScene->SetPerformance(ResolutionDiv, BlurIteration);
        OverlayRenderScene->SetBlur(BlurAmount);
    }
    const Ref<SceneObject> copy = GetObjectInstance();
    OverlayRenderScene->PrepareScene(*copy,
        {.Is3dSpace = !IsUiElement(),
            .Size = {Width, Height},
            .RenderSize = {RenderWidth, RenderHeight},
            .Offset = GetOffset(false),
            .AlwaysDestroy = !KeepRenderedObject});

    SetGraphicsHandler(*copy, [self = ObjectRef(*this), staged = ObjectRef(*copy), complete = std::move(complete)] {
        if (!self || !staged)
            return;
        Tamber::OverlayRenderScene& stage = *self->OverlayRenderScene;
        stage.RenderScene();
        stage.Owner().SetActive(false);
        self->RenderedSprite = stage.Sprite;
        complete();
    });
}

void VoraFxSpriteRender::CreateRenderScene()
{
    if (OverlayRenderScene)
        return;
    const Ref<SceneObject> stage = CloneAsleep(*OverlayRenderSceneTemplate);
    stage->Name = "OverlayRenderScene from: " + OwnerName();
    stage->SetActive(false);
    // At the top of this object's own scene, which need not be the active one.
    stage->SetParent(&Owner());
    stage->SetParent(nullptr);
    OverlayRenderScene = stage->Find<Tamber::OverlayRenderScene>();
}

Ref<SceneObject> VoraFxSpriteRender::GetObjectInstance() const
{
    const Ref<SceneObject> copy = CloneAsleep(Owner());
    for (const ObjectRef<VoraFxSpriteRender>& render : copy->FindAll<VoraFxSpriteRender>())
        render->SetEnabled(false);
    return copy;
}

void VoraFxSpriteRender::SetGraphicsHandler(SceneObject& copy, std::function<void()> finished) const
{
    std::vector<ObjectRef<SceneObject>> parts;
    if (WaitInstanceStartMethod)
        CollectActive(copy, parts);
    if (parts.empty())
        return finished();

    // The top object's handler starts last, so the picture is never taken in the midst of a part switching itself off.
    const auto waiting = std::make_shared<std::size_t>(parts.size());
    for (const ObjectRef<SceneObject>& part : parts)
        part->Add<VoraFxGraphicsHandler>().SetCallback([waiting, finished] {
            if (--*waiting == 0)
                finished();
        });
}

void VoraFxSpriteRender::OnRemoved()
{
    if (OverlayRenderScene)
        OverlayRenderScene->Owner().Destroy();
}

} // namespace Kwex::Tamber
