/*
 * Registers a layer's effect entry and its two drawing orders with the type system, and fills an
 * entry from the short form in which files write it. The short form names an effect, whose setup
 * in the shared materials config supplies the defaults. Values from the file are then laid over
 * them.
 */
#include "framework/effects/layers/ImageMaterialSetup.h"

#include "engine/base/DataReader.h"
#include "engine/base/TypeBuilder.h"
#include "engine/graphics/Material.h"
#include "engine/graphics/SpriteRenderer.h"
#include "framework/design/elements/DsImage.h"

namespace Kwex::Tamber {

void Describe(TypeBuilder<LayerOrder>& type)
{
    type.Name("Kwex.Tamber.Kelto.VoraFx.Controller.layerOrder");
    type.Value<LayerOrder::Front>();
    type.Value<LayerOrder::Back>();
}

void ImageMaterialSetup::Describe(TypeBuilder<ImageMaterialSetup>& type)
{
    type.Name("Kwex.Tamber.Kelto.VoraFx.Controller.ImageMaterialSetup");
    type.Member("LayerOrder", &ImageMaterialSetup::LayerOrder);
    type.Member("VoraFxMaterialConfigComponent", &ImageMaterialSetup::VoraFxMaterialConfigComponent);
    type.Member("Material", &ImageMaterialSetup::Material);
    type.Member("MaterialSetup", &ImageMaterialSetup::MaterialSetup);
    type.Member("DsImage", &ImageMaterialSetup::DsImage);
    type.Member("SpriteRenderer", &ImageMaterialSetup::SpriteRenderer);
    type.Shorthand({"Effect", "Values"}, &ImageMaterialSetup::ReadEffect);
}

void ImageMaterialSetup::ReadEffect(const Authored& whole)
{
    const auto effect = ReadAs<MaterialType>(whole["Effect"]);
    // An effect that has no setup in the config leaves a default-made one here instead of failing.
    MaterialSetup = VoraFxMaterialsConfig::Load()->GetMaterialSetup(effect).value_or(Tamber::MaterialSetup());
    // The defaults must be in place before `ReadValues`, which can change only properties that the
    // list already holds.
    VoraFxMaterialConfigComponent = {effect, MaterialSetup.MaterialPropertiesSetup};
    if (const std::optional<Authored> values = whole.Find("Values"))
        VoraFxMaterialConfigComponent.ReadValues(*values);
}

} // namespace Kwex::Tamber
