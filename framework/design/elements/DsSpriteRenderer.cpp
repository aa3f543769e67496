/*
 * Copies a preset's sprite, and on request its colour, into a sprite renderer when the design is
 * updated. Setters that take a preset only store it until then, while those that take a plain
 * value write straight to the renderer.
 */
#include "framework/design/elements/DsSpriteRenderer.h"

#include "engine/objects/SceneObject.h"

namespace Kwex::Tamber {

void DsSpriteRenderer::Describe(TypeBuilder<DsSpriteRenderer>& type)
{
    type.Name("Kwex.Tamber.Kelto.DesignSystem.View.DsSpriteRenderer");
    type.Base<DsBase>();
    type.Member("SpriteRenderer", &DsSpriteRenderer::SpriteRenderer);
    type.Member("DsImageComponent", &DsSpriteRenderer::DsImageComponent);
    type.Member("OverrideColor", &DsSpriteRenderer::OverrideColor);
    type.Member("DsColorComponent", &DsSpriteRenderer::DsColorComponent);
}
LIST_TYPE(DsSpriteRenderer);

SpriteRenderer& DsSpriteRenderer::Renderer() const
{
    // Without a named renderer there must be one on the object, since callers get a reference.
    return SpriteRenderer ? *SpriteRenderer : *Owner().Find<Orbis::SpriteRenderer>();
}

void DsSpriteRenderer::CheckAndUpdate()
{
    // An empty preset leaves the renderer's sprite alone.
    if (!DsImageComponent.IsEmpty())
        SetSprite(DsImageComponent.GetSprite());
    if (OverrideColor)
        Renderer().Colour = DsColorComponent.GetColor();
}

} // namespace Kwex::Tamber
