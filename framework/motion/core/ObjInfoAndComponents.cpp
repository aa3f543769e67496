/*
 * Looks up the components of one scene object in a single pass and records their values as they
 * are at construction, so that they can be put back after an animation. Recording and resetting
 * run in matching pairs, one for canvas values and one for design presets, and both go by which
 * references are filled. The references are tested again on a reset, because a component may have
 * gone in the meantime. The material has its own pair of calls and a flag that tells which of the
 * two materials is in use.
 */
#include "framework/motion/core/ObjInfoAndComponents.h"

#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/LayoutElement.h"
#include "engine/canvas/Rectangle.h"
#include "engine/canvas/TouchArea.h"
#include "engine/graphics/Material.h"
#include "engine/text/Lettering.h"
#include "framework/design/elements/DsImage.h"
#include "framework/design/elements/DsImageSolid.h"
#include "framework/design/elements/DsSpriteRenderer.h"
#include "framework/design/elements/DsText.h"
#include "framework/motion/core/KinomLogger.h"

namespace Kwex::Tamber {

/// Whether the component is a T, which goes into the place if that is still free.
template <class T>
static bool Take(ObjectRef<T>& place, Component& component)
{
    // The result does not depend on whether the place was free. A second label still counts as a
    // label, so `FindComponents` does not go on to try it as an image.
    T* const found = static_cast<T*>(component.As(TypeOf<T>()));
    if (found && !place)
        place = {found, component.Life()};
    return found;
}

// The members are initialised from the object itself; what its components hold follows in the
// body.
ObjInfoAndComponents::ObjInfoAndComponents(SceneObject& object, Tamber::ObjectType type)
    : ObjectType(type), ObjName(object.Name), Transform(object), RectTransform(Rectangle::Of(object)),
      OriginalPosition(object.LocalPosition()), OriginalRotation(object.LocalAnglesAsSet()), OriginalScale(object.LocalScale())
{
    // Has to come first, as the recording below goes by the references that this fills.
    FindComponents(object);
    RecordCanvasValues();
    RecordDesign();
    if (TextLabel)
        OriginalTextColor = TextLabel->GetColour();
    if (Image)
        OriginalImageColor = Image->GetColour();
    else if (SpriteRenderer)
        OriginalImageColor = SpriteRenderer->Colour;
}

void ObjInfoAndComponents::FindComponents(const SceneObject& object)
{
    for (const Ref<Component>& held : object.Components()) {
        Component& component = *held;
        // A touch area is passed over before the tests below, so it cannot take the place of the
        // image.
        if (!component.IsAlive() || &component == RectTransform.Get() || component.As(TypeOf<TouchArea>()))
            continue;
        // The first match ends the search for this component, so the order of the tests decides
        // what it counts as.
        if (Take(TextLabel, component) || Take(DsText, component) || Take(CanvasGroup, component)
            || Take(LayoutElement, component))
            continue;
        // The two design kinds are looked for on graphics only. As each place is filled on its
        // own, they may come from another component than `Image`: with a plain box first and a
        // `DsImage` second, `Image` is the box and `DsImage` the second.
        if (Take(Image, component)) {
            Take(DsImage, component);
            Take(DsImageSolid, component);
        } else if (!Take(SpriteRenderer, component)) {
            Take(DsSpriteRenderer, component);
        }
    }
}

void ObjInfoAndComponents::RecordCanvasValues()
{
    if (RectTransform) {
        OriginalAnchoredPosition = {RectTransform->AnchoredPosition(), 0};
        OriginalAnchorMin = RectTransform->AnchorMin();
        OriginalAnchorMax = RectTransform->AnchorMax();
    }
    if (CanvasGroup) {
        OriginalCanvasGroupAlpha = CanvasGroup->Alpha();
        OriginalCanvasGroupInteractable = CanvasGroup->IsInteractable();
        OriginalCanvasGroupBlockRaycast = CanvasGroup->BlocksRaycasts();
    }
    if (LayoutElement) {
        OriginalLayoutElementIgnoreLayout = LayoutElement->IgnoresLayout();
        OriginalLayoutElementMinSize = {LayoutElement->MinWidth(), LayoutElement->MinHeight()};
        OriginalLayoutElementPreferredSize = {LayoutElement->PreferredWidth(), LayoutElement->PreferredHeight()};
        OriginalLayoutElementFlexibleSize = {LayoutElement->FlexibleWidth(), LayoutElement->FlexibleHeight()};
        OriginalLayoutElementLayoutPriority = LayoutElement->LayoutPriority();
    }
}

void ObjInfoAndComponents::RecordDesign()
{
    // An image with another scheme has no preset colour to record, and the solid one gets its turn
    // instead.
    if (DsImage && DsImage->GetColorScheme() == ColorScheme::Presets) {
        OriginalDsImageColor = Held(DsImage->GetColor1ColorComponent());
    } else if (DsImageSolid) {
        OriginalDsSolidComponent = Held(DsImageSolid->GetSolidComponent());
        OriginalFillColor = Held(DsImageSolid->GetFillColorComponent());
        OriginalOutlineColor = Held(DsImageSolid->GetOutlineColorComponent());
    }
    if (DsSpriteRenderer)
        OriginalSpriteColor = Held(DsSpriteRenderer->GetDsColorComponent());
    if (DsText) {
        OriginalDsTextComponent = Held(DsText->GetDsTextComponent());
        OriginalDsTextColor = Held(DsText->GetDsColorComponent());
    }
}

// Can be called repeatedly, as it changes none of the recorded values.
void ObjInfoAndComponents::ResetTransform() const
{
    KinomLogger::ProgressLog("Reseting transform on {}", ObjName);
    if (Transform) {
        Transform->SetLocalPosition(OriginalPosition);
        Transform->SetLocalScale(OriginalScale);
        Transform->SetLocalAngles(OriginalRotation);
    }
    ResetCanvasValues();
    if (TextLabel)
        TextLabel->SetColour(OriginalTextColor);
    if (SpriteRenderer)
        SpriteRenderer->Colour = OriginalImageColor;
    ResetDesign();
    // Comes after the design, so that the recorded colour stands whatever the design has put on
    // the image.
    if (Image)
        Image->SetColour(OriginalImageColor);
}

void ObjInfoAndComponents::ResetCanvasValues() const
{
    if (RectTransform) {
        RectTransform->SetAnchoredPosition3D(OriginalAnchoredPosition);
        RectTransform->SetAnchors(OriginalAnchorMin, OriginalAnchorMax);
    }
    if (CanvasGroup) {
        CanvasGroup->SetAlpha(OriginalCanvasGroupAlpha);
        CanvasGroup->SetInteractable(OriginalCanvasGroupInteractable);
        CanvasGroup->SetBlocksRaycasts(OriginalCanvasGroupBlockRaycast);
    }
    if (LayoutElement) {
        LayoutElement->SetIgnoreLayout(OriginalLayoutElementIgnoreLayout);
        LayoutElement->SetMinWidth(OriginalLayoutElementMinSize.x);
        LayoutElement->SetMinHeight(OriginalLayoutElementMinSize.y);
        LayoutElement->SetPreferredWidth(OriginalLayoutElementPreferredSize.x);
        LayoutElement->SetPreferredHeight(OriginalLayoutElementPreferredSize.y);
        LayoutElement->SetFlexibleWidth(OriginalLayoutElementFlexibleSize.x);
        LayoutElement->SetFlexibleHeight(OriginalLayoutElementFlexibleSize.y);
        LayoutElement->SetLayoutPriority(OriginalLayoutElementLayoutPriority);
    }
}

void ObjInfoAndComponents::ResetDesign() const
{
    // The scheme may have changed since the recording, so both the recorded colour and the present
    // scheme are tested.
    if (DsImage && OriginalDsImageColor && DsImage->GetColorScheme() == ColorScheme::Presets) {
        DsImage->SetColor(*OriginalDsImageColor);
    } else if (DsImageSolid && OriginalDsSolidComponent) {
        // The three solid records are filled together, so the test of one covers them all.
        DsImageSolid->SetColor(*OriginalFillColor, *OriginalOutlineColor);
        DsImageSolid->SetSolidPreset(*OriginalDsSolidComponent);
        DsImageSolid->UpdateDesign();
    }
    if (DsSpriteRenderer) {
        // Needs no test of the record: the constructor fills it whenever it finds this renderer.
        // The same goes for the text below.
        DsSpriteRenderer->SetColor(*OriginalSpriteColor);
        DsSpriteRenderer->UpdateDesign();
    }
    if (DsText) {
        DsText->SetColor(*OriginalDsTextColor);
        DsText->SetTextPreset(*OriginalDsTextComponent);
    }
}

void ObjInfoAndComponents::InstantiateMaterial()
{
    // Until `ResetMaterial` clears the flag, further calls do nothing. Without this, a second call
    // would record the instance as the original.
    if (std::exchange(MaterialInstantiated, true))
        return;
    if (Image)
        OriginalMaterial = Image->GetMaterial();
    else if (SpriteRenderer)
        OriginalMaterial = SpriteRenderer->SharedMaterial();
    // The instance outlives a reset. A later call draws with the same copy again, including what
    // was changed in it.
    if (OriginalMaterial && !MaterialInstance)
        MaterialInstance = OriginalMaterial->Copy();
    DrawWith(MaterialInstance);
}

void ObjInfoAndComponents::ResetMaterial()
{
    // Acts only after `InstantiateMaterial`; before that `OriginalMaterial` is still empty and
    // would replace the real one.
    if (std::exchange(MaterialInstantiated, false))
        DrawWith(OriginalMaterial);
}

// Follows the same order, image before sprite renderer, in which the original was read, so the
// material returns to the place it came from.
void ObjInfoAndComponents::DrawWith(const Ref<Material>& material) const
{
    if (Image)
        Image->SetMaterial(material);
    else if (SpriteRenderer)
        SpriteRenderer->SetSharedMaterial(material);
}

} // namespace Kwex::Tamber
