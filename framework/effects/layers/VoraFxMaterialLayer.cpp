/*
 * Shows a picture of its children through one image per effect, in front of them or behind.
 * `OnCreated` lists the children and builds two holders with the images, and `OnStarted` gives the
 * images their materials. From then on, the update mode decides when `PreRenderUpdate` runs. It
 * shows the content without the effects, has the base class take the picture, and `ShowPicture`
 * hands that to all images. The content then stays, is hidden, or is destroyed for good.
 */
#include "framework/effects/layers/VoraFxMaterialLayer.h"

#include "engine/base/Require.h"
#include "engine/base/TypeBuilder.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/LayoutElement.h"
#include "engine/canvas/Rectangle.h"
#include "engine/graphics/Material.h"
#include "engine/graphics/SpriteRenderer.h"
#include "framework/design/elements/DsImage.h"
#include "framework/effects/layers/OverlayRenderScene.h"
#include "framework/motion/KinomatorChildConfig.h"

namespace Kwex::Tamber {

void Describe(TypeBuilder<LayerUpdateMode>& type)
{
    type.Name("Kwex.Tamber.Kelto.VoraFx.Controller.updateMode");
    type.Value<LayerUpdateMode::OnMethodCall>();
    type.Value<LayerUpdateMode::OnStart>();
    type.Value<LayerUpdateMode::FixedFramerate>();
    type.Value<LayerUpdateMode::UpdateSkipFrame>();
    type.Value<LayerUpdateMode::OnLateUpdate>();
}

void GoStatus::Describe(TypeBuilder<GoStatus>& type)
{
    type.Name("Kwex.Tamber.Kelto.VoraFx.Controller.GoStatus");
    type.Member("ChildObject", &GoStatus::ChildObject);
    type.Member("OriginallyActive", &GoStatus::OriginallyActive);
}

void VoraFxMaterialLayer::Describe(TypeBuilder<VoraFxMaterialLayer>& type)
{
    type.Name("Kwex.Tamber.Kelto.VoraFx.Controller.VoraFxMaterialLayer");
    type.Base<VoraFxSpriteRender>();
    type.Member("UpdateMode", &VoraFxMaterialLayer::UpdateMode);
    type.Member("FrameSkip", &VoraFxMaterialLayer::FrameSkip);
    type.Member("Fps", &VoraFxMaterialLayer::Fps);
    type.Member("DeleteContent", &VoraFxMaterialLayer::DeleteContent);
    type.Member("HideContent", &VoraFxMaterialLayer::HideContent);
    type.Member("MoveLayersToFirstObject", &VoraFxMaterialLayer::MoveLayersToFirstObject);
    type.Member("AvoidUpdate", &VoraFxMaterialLayer::AvoidUpdate);
    type.Member("ImageMaterialSetupList", &VoraFxMaterialLayer::ImageMaterialSetupList);
    type.Member("HighestOrder", &VoraFxMaterialLayer::HighestOrder);
    type.Member("LowestOrder", &VoraFxMaterialLayer::LowestOrder);
    type.Member("PreviewImage", &VoraFxMaterialLayer::PreviewImage);
    type.Member("PreviewSpriteRenderer", &VoraFxMaterialLayer::PreviewSpriteRenderer);
    type.Member("Awoken", &VoraFxMaterialLayer::Awoken);
    type.Member("ImagesHolderFront", &VoraFxMaterialLayer::ImagesHolderFront);
    type.Member("ImagesHolderBack", &VoraFxMaterialLayer::ImagesHolderBack);
    type.Member("ChildrenList", &VoraFxMaterialLayer::ChildrenList);
    type.Member("ContentDeleted", &VoraFxMaterialLayer::ContentDeleted);
    // With `OnMethodCall` nothing here starts a picture, so it takes a call of this method, by
    // name or directly.
    type.Method("PreRenderUpdate", &VoraFxMaterialLayer::PreRenderUpdate);
}
LIST_TYPE(VoraFxMaterialLayer);

void VoraFxMaterialLayer::OnCreated()
{
    // The flag is a registered member, like the child list and the holders. An object that comes
    // with them filled in is therefore not built a second time.
    if (std::exchange(Awoken, true))
        return;
    if (PreviewImage)
        PreviewImage->Owner().Destroy();
    if (PreviewSpriteRenderer)
        PreviewSpriteRenderer->Owner().Destroy();
    // Listed before the holders are added, so that these don't count as content. Children that
    // join later are not in the list, and are neither hidden nor destroyed with the rest.
    for (const ObjectRef<SceneObject>& child : Owner().Children())
        ChildrenList.push_back({child, child->IsActiveSelf()});

    ImagesHolderFront = CreateHolder("OverlayImagesHolder-Front");
    ImagesHolderBack = CreateHolder("OverlayImagesHolder-Back");
    // The first sibling is drawn first on a canvas, so this holder lies behind the content.
    ImagesHolderBack->SetSiblingIndex(0);
    for (ImageMaterialSetup& entry : ImageMaterialSetupList)
        CreateImage(entry);
}

SceneObject& VoraFxMaterialLayer::CreateHolder(std::string name) const
{
    // The first child can carry the holders only if it stays visible. Hidden or destroyed content
    // would take the effects with it.
    const bool goesToFirstChild = MoveLayersToFirstObject && !HideContent && !DeleteContent && !ChildrenList.empty();
    SceneObject& holder = (goesToFirstChild ? *ChildrenList.front().ChildObject : Owner()).AddChild(std::move(name));
    // It stays off until `ShowPicture` has something to show.
    holder.SetActive(false);
    holder.Add<KinomatorChildConfig>();
    if (const Rectangle* const place = Rectangle::Of(Owner())) {
        Rectangle::Require(holder).Put(Vector2(0.5f), Vector2(0), place->SizeDelta());
        // Keeps a layout on the parent from arranging the holder like one more piece of content.
        holder.Add<LayoutElement>().SetIgnoreLayout(true);
        CanvasGroup& group = holder.Add<CanvasGroup>();
        group.SetInteractable(false);
        // Lets touches pass through the images to the content below.
        group.SetBlocksRaycasts(false);
    }
    return holder;
}

// Sets just one of the entry's two references, and `SetImagesMaterials` and `UpdateImageSprites`
// go by which one it is.
void VoraFxMaterialLayer::CreateImage(ImageMaterialSetup& entry) const
{
    const bool isBehind = entry.LayerOrder == LayerOrder::Back;
    const std::string effect(NameOf(entry.VoraFxMaterialConfigComponent.MaterialType));
    SceneObject& object = (isBehind ? ImagesHolderBack : ImagesHolderFront)->AddChild("VoraFxRenderedLayer-" + effect);
    if (IsUiElement()) {
        entry.DsImage = object.Add<DsImage>();
        entry.DsImage->FullSizedShape = true;
    } else {
        entry.SpriteRenderer = object.Add<SpriteRenderer>();
        // In the world the sorting order decides what lies in front, so all images of one side
        // share a number.
        entry.SpriteRenderer->SortingOrder = isBehind ? LowestOrder : HighestOrder;
    }
}

void VoraFxMaterialLayer::OnStarted()
{
    // Done at the start rather than at creation, so values that are set in between still reach the
    // copies.
    SetImagesMaterials();
    if (UpdateMode == LayerUpdateMode::OnStart) {
        // `PreRenderUpdate` switches the content on again for the picture. With `AvoidUpdate` it
        // leaves before that, and the content stays hidden.
        if (HideContent || DeleteContent)
            SetChildrenActive(false);
        PreRenderUpdate();
    } else if (UpdateMode == LayerUpdateMode::FixedFramerate) {
        StartFixedFramerate();
    }
}

// The first call comes before the start, when `HasFixedRenders` is still false, so it begins
// nothing. Later ones resume the timer.
void VoraFxMaterialLayer::OnEnabled()
{
    // Switching the object off has ended them.
    if (HasFixedRenders && !FixedRenders.IsRunning())
        StartFixedFramerate();
}

void VoraFxMaterialLayer::StartFixedFramerate()
{
    // An `Fps` of 20 gives 0.05 seconds. Zero has to be refused, as it would be a divisor.
    const double interval = 1.0 / Require::Positive(Fps, "Fps");
    FixedRenders = CallRepeatedly(interval, interval, [this] {
        if (IsRunning())
            PreRenderUpdate();
    });
    HasFixedRenders = true;
}

/// The window may turn, and give a card another shape.
bool VoraFxMaterialLayer::HasNewSize() const
{
    const Rectangle* const place = Rectangle::Of(Owner());
    // Sizes are compared in whole pixels: growing from 200.2 to 200.9 asks for no new picture. An
    // object without a rectangle doesn't count as resized.
    return place && glm::floor(place->Size()) != Vector2(Width, Height);
}

void VoraFxMaterialLayer::SetImagesMaterials()
{
    for (ImageMaterialSetup& entry : ImageMaterialSetupList) {
        // A material that was given is used as it is, without the entry's values. Otherwise a copy
        // takes them, because writing to the setup's own material would change it for its other
        // users.
        if (entry.Material.IsEmpty() && entry.MaterialSetup.Material.Peek()) {
            entry.Material = entry.MaterialSetup.Material->Copy();
            VoraFxMaterialConfigSetter::UpdateMaterial(*entry.Material, entry.VoraFxMaterialConfigComponent);
        }
        if (entry.DsImage)
            entry.DsImage->SetMaterial(entry.Material.Get());
        else if (entry.SpriteRenderer)
            entry.SpriteRenderer->SetSharedMaterial(entry.Material.Get());
    }
}

void VoraFxMaterialLayer::OnLateUpdate()
{
    // Brings the back holder in line with the front one, in case other code has switched only
    // that.
    PreRenderSetActive(PreRenderActive());
    switch (UpdateMode) {
    case LayerUpdateMode::OnMethodCall:
    case LayerUpdateMode::FixedFramerate:
        return;
    case LayerUpdateMode::OnStart:
        if (HasNewSize())
            PreRenderUpdate();
        return;
    case LayerUpdateMode::UpdateSkipFrame:
        // A `FrameSkip` of 3 lets two frames pass and renders on the third. With 0 or 1 each frame
        // renders.
        if (++CurrentFrame < FrameSkip)
            return;
        CurrentFrame = 0;
        return PreRenderUpdate();
    case LayerUpdateMode::OnLateUpdate:
        return PreRenderUpdate();
    }
    Require::ThrowOutOfRange("UpdateMode");
}

void VoraFxMaterialLayer::PreRenderUpdate()
{
    // Once the content is destroyed there is nothing left to photograph, and the last picture
    // stays. Requests during a picture are dropped, not queued.
    if (ContentDeleted || IsRendering)
        return;
    if (AvoidUpdate) {
        if (HideContent)
            SetChildrenActive(false);
        return;
    }
    // The copy is taken inside this call: it has the content, and none of the effects.
    IsRendering = true;
    // Undoes what `ShowPicture` did last time. With the holders still on, the effects would be
    // applied to their own result.
    SetChildrenActive(true);
    PreRenderSetActive(false);
    UpdateRenderSize();
    // `IsRendering` stays set until the callback runs, so `ShowPicture` is what allows the next
    // picture.
    UpdateSprite([this] { ShowPicture(); });
}

// Holds until the next picture: `OnLateUpdate` takes the front holder's state as the rule, and so
// leaves both off.
void VoraFxMaterialLayer::ShowPlain()
{
    SetChildrenActive(true);
    PreRenderSetActive(false);
}

void VoraFxMaterialLayer::ShowPicture()
{
    IsRendering = false;
    PreRenderSetActive(true);
    UpdateImageSprites();
    // Deleting wins if both flags are set.
    if (DeleteContent)
        DestroyChildren();
    else if (HideContent)
        SetChildrenActive(false);
}

void VoraFxMaterialLayer::UpdateImageSprites() const
{
    const Vector2 size{RenderWidth, RenderHeight};
    // All images share the one sprite, and differ by material.
    for (const ImageMaterialSetup& entry : ImageMaterialSetupList) {
        if (entry.DsImage) {
            entry.DsImage->SetSprite(RenderedSprite);
            Rectangle::Require(entry.DsImage->Owner()).Put(Vector2(0.5f), GetOffset(true), size);
        } else if (SpriteRenderer* const renderer = entry.SpriteRenderer.Get()) {
            renderer->Sprite = RenderedSprite;
            // In this mode the renderer's size counts, not the sprite's own.
            renderer->DrawMode = SpriteDrawMode::Sliced;
            renderer->Size = size;
            // The sprite's pivot is its lower left corner.
            const float pixel = 1 / Tamber::OverlayRenderScene::PixelsPerUnit;
            // A 200 by 100 picture is 200 by 100 units here, and 2 by 1 after scaling. Moving it 1
            // left and 0.5 down puts its middle on the offset.
            renderer->Owner().SetLocalScale(Vector3(pixel));
            renderer->Owner().SetLocalPosition(GetOffset(false) - Vector3(size / 2.f * pixel, 0));
        }
    }
}

// Children that were off at creation are left alone, so showing the content doesn't reveal them.
// Those destroyed meanwhile are passed over.
void VoraFxMaterialLayer::SetChildrenActive(bool isActive)
{
    for (const GoStatus& child : ChildrenList)
        if (child.ChildObject && child.OriginallyActive)
            child.ChildObject->SetActive(isActive);
}

void VoraFxMaterialLayer::DestroyChildren()
{
    for (const GoStatus& child : ChildrenList)
        if (child.ChildObject)
            child.ChildObject->Destroy();
    // From here on `PreRenderUpdate` returns at once.
    ContentDeleted = true;
}

// The front holder speaks for both, and the back one is asked only if the front one is gone.
bool VoraFxMaterialLayer::PreRenderActive() const
{
    const ObjectRef<SceneObject> holder = ImagesHolderFront ? ImagesHolderFront : ImagesHolderBack;
    return holder && holder->IsActive();
}

void VoraFxMaterialLayer::PreRenderSetActive(bool isActive) const
{
    for (const ObjectRef<SceneObject>& holder : {ImagesHolderFront, ImagesHolderBack})
        if (holder)
            holder->SetActive(isActive);
}

} // namespace Kwex::Tamber
