#pragma once
#include "engine/graphics/SpriteRenderer.h"
#include "framework/design/elements/DsBase.h"
#include "framework/design/presets/DsComponents.h"

namespace Kwex::Tamber {

/// Gives a sprite renderer its sprite, and with `OverrideColor` its colour, from presets.
class DsSpriteRenderer final : public DsBase {
public:
    static void Describe(TypeBuilder<DsSpriteRenderer>& type);

    /// The one that the file names, or else the one on its object.
    Orbis::SpriteRenderer& Renderer() const;

    Vector2 Size() const { return Renderer().Size; }
    void SetSize(Vector2 size) { Renderer().Size = size; }
    SpriteDrawMode DrawMode() const { return Renderer().DrawMode; }
    void SetDrawMode(SpriteDrawMode mode) { Renderer().DrawMode = mode; }
    void SetSprite(const Ref<Sprite>& newSprite) { Renderer().Sprite = newSprite; }

    Tamber::DsColorComponent GetDsColorComponent() const { return DsColorComponent.Instance(); }
    Tamber::DsImageComponent GetDsImageComponent() const { return DsImageComponent.Instance(); }

    /// Neither shows before UpdateDesign.
    void SetColor(const Tamber::DsColorComponent& dsColorComponent) { DsColorComponent = dsColorComponent.Instance(); }
    void SetSprite(const Tamber::DsImageComponent& dsImageComponent) { DsImageComponent = dsImageComponent; }

    void CheckAndUpdate() override;

    bool OverrideColor = false;

private:
    ObjectRef<Orbis::SpriteRenderer> SpriteRenderer;
    Tamber::DsImageComponent DsImageComponent;
    Tamber::DsColorComponent DsColorComponent;
};

} // namespace Kwex::Tamber
