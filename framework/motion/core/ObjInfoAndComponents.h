#pragma once
#include "framework/motion/data/ObjectAnimationData.h"

namespace Orbis {
class CanvasGroup;
class Graphic;
class LayoutElement;
class Lettering;
class Material;
class Rectangle;
class SpriteRenderer;
} // namespace Orbis

namespace Kwex::Tamber {

class DsImage;
class DsImageSolid;
class DsSpriteRenderer;
class DsText;

/// An object that an animator may move: its components, looked up once, and its rest pose, the values that they had then.
/// It owns none of them, and passes over those that are missing or gone.
class ObjInfoAndComponents {
public:
    ObjInfoAndComponents(SceneObject& object, Tamber::ObjectType type);

    /// Puts the rest pose back, but for size, pivot and material.
    void ResetTransform() const;

    /// Has the image, or else the sprite renderer, draw with `MaterialInstance`, which is copied on the first call.
    void InstantiateMaterial();
    void ResetMaterial();

    Tamber::ObjectType ObjectType;
    std::string ObjName;

    ObjectRef<SceneObject> Transform;
    ObjectRef<Rectangle> RectTransform;
    ObjectRef<Orbis::CanvasGroup> CanvasGroup;
    ObjectRef<Lettering> TextLabel; ///< on a canvas or in the world
    ObjectRef<Graphic> Image;       ///< the first graphic that shows anything but text: a box and an icon count
    ObjectRef<Orbis::SpriteRenderer> SpriteRenderer;
    ObjectRef<Orbis::LayoutElement> LayoutElement;
    ObjectRef<Tamber::DsImage> DsImage;
    ObjectRef<Tamber::DsImageSolid> DsImageSolid;
    ObjectRef<Tamber::DsSpriteRenderer> DsSpriteRenderer;
    ObjectRef<Tamber::DsText> DsText;

    Vector3 OriginalPosition;
    Vector3 OriginalRotation;
    Vector3 OriginalScale;
    Vector3 OriginalAnchoredPosition{0};
    Vector2 OriginalAnchorMin{0};
    Vector2 OriginalAnchorMax{0};

    float OriginalCanvasGroupAlpha = 0;
    bool OriginalCanvasGroupInteractable = false;
    bool OriginalCanvasGroupBlockRaycast = false;

    bool OriginalLayoutElementIgnoreLayout = false;
    Vector2 OriginalLayoutElementMinSize{0};
    Vector2 OriginalLayoutElementPreferredSize{0};
    Vector2 OriginalLayoutElementFlexibleSize{0};
    int OriginalLayoutElementLayoutPriority = 0;

    Colour OriginalTextColor;
    Colour OriginalImageColor; ///< of the sprite renderer where there is no image

    std::shared_ptr<const DsColorComponent> OriginalDsImageColor; ///< only with the scheme Presets
    std::shared_ptr<const DsSolidComponent> OriginalDsSolidComponent;
    std::shared_ptr<const DsColorComponent> OriginalFillColor;
    std::shared_ptr<const DsColorComponent> OriginalOutlineColor;
    std::shared_ptr<const DsColorComponent> OriginalSpriteColor;
    std::shared_ptr<const DsTextComponent> OriginalDsTextComponent;
    std::shared_ptr<const DsColorComponent> OriginalDsTextColor;

    Ref<Material> MaterialInstance;

private:
    void FindComponents(const SceneObject& object);
    void RecordCanvasValues();
    void RecordDesign();
    void ResetCanvasValues() const;
    void ResetDesign() const;
    void DrawWith(const Ref<Material>& material) const;

    Ref<Material> OriginalMaterial;
    bool MaterialInstantiated = false;
};

} // namespace Kwex::Tamber
