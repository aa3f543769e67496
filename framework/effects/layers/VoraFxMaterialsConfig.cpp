#include "framework/effects/layers/VoraFxMaterialsConfig.h"

#include "engine/assets/Assets.h"
#include "engine/base/Lists.h"
#include "engine/base/TypeBuilder.h"
#include "engine/graphics/Material.h"
#include "engine/graphics/Sprite.h"

namespace Kwex::Tamber {

namespace {

void TakeDefault(MaterialProperty& property, const Material& material)
{
    if (!material.Has(property.PropertyName))
        throw DataError("The shader of an effect has no property " + property.PropertyName + ".");
    property.Vector4 = material.GetVector(property.PropertyName);
    property.Color = Colour::FromVector(property.Vector4);
    property.Float = property.Vector4.x;
    property.Int = int(property.Float);
    property.Bool = property.Float != 0;
}

} // namespace

void Describe(TypeBuilder<MaterialType>& type)
{
    type.Name("Tamber.Kelto.VoraFx.Scripts.Core.materialType");
    type.Value<MaterialType::None>();
    type.Value<MaterialType::Outline>();
    type.Value<MaterialType::Displace>();
    type.Value<MaterialType::FishEye>();
    type.Value<MaterialType::HologramFx>();
    type.Value<MaterialType::HologramFade>();
    type.Value<MaterialType::Blur>();
    type.Value<MaterialType::Shine>();
    type.Value<MaterialType::ColorAdjustment>();
}

void Describe(TypeBuilder<MaterialPropertyType>& type)
{
    type.Name("Tamber.Kelto.VoraFx.Scripts.Core.materialPropertyType");
    type.Value<MaterialPropertyType::Float>();
    type.Value<MaterialPropertyType::Bool>();
    type.Value<MaterialPropertyType::Int>();
    type.Value<MaterialPropertyType::Color>();
    type.Value<MaterialPropertyType::Vector4>();
    type.Value<MaterialPropertyType::Sprite>();
}

void Describe(TypeBuilder<ValueRanges>& type)
{
    type.Name("Tamber.Kelto.VoraFx.Scripts.Core.valueRanges");
    type.Value<ValueRanges::Free>();
    type.Value<ValueRanges::MinMax>();
}

void MinMaxValues::Describe(TypeBuilder<MinMaxValues>& type)
{
    type.Name("Tamber.Kelto.VoraFx.Scripts.Core.MinMaxValues");
    type.Member("ValueRanges", &MinMaxValues::ValueRanges);
    type.Member("MinValue", &MinMaxValues::MinValue);
    type.Member("MaxValue", &MinMaxValues::MaxValue);
    type.ShortForm([](const Authored& text) {
        const Vector2 range = text.Vector<2>();
        return MinMaxValues{Tamber::ValueRanges::MinMax, range.x, range.y};
    });
}

void MaterialProperty::Describe(TypeBuilder<MaterialProperty>& type)
{
    type.Name("Tamber.Kelto.VoraFx.Scripts.Core.MaterialProperty");
    type.Member("DescriptionName", &MaterialProperty::DescriptionName);
    type.Required("PropertyName", &MaterialProperty::PropertyName);
    type.Member("MaterialPropertyType", &MaterialProperty::MaterialPropertyType);
    type.Member("Float", &MaterialProperty::Float);
    type.Member("Bool", &MaterialProperty::Bool);
    type.Member("Int", &MaterialProperty::Int);
    type.Member("Color", &MaterialProperty::Color);
    type.Member("Vector4", &MaterialProperty::Vector4);
    type.Member("Sprite", &MaterialProperty::Sprite);
    type.Member("MinMaxValues", &MaterialProperty::MinMaxValues);
}

void MaterialPropertiesSetup::Describe(TypeBuilder<MaterialPropertiesSetup>& type)
{
    type.Name("Tamber.Kelto.VoraFx.Scripts.Core.MaterialPropertiesSetup");
    type.Member("MaterialProperties", &MaterialPropertiesSetup::MaterialProperties);
}

void MaterialSetup::Describe(TypeBuilder<MaterialSetup>& type)
{
    type.Name("Tamber.Kelto.VoraFx.Scripts.Core.MaterialSetup");
    type.Member("MaterialType", &MaterialSetup::MaterialType);
    type.Member("Material", &MaterialSetup::Material);
    type.Member("MaterialPropertiesSetup", &MaterialSetup::MaterialPropertiesSetup);
}

void VoraFxMaterialsConfig::Describe(TypeBuilder<VoraFxMaterialsConfig>& type)
{
    type.Name("Tamber.Kelto.VoraFx.Scripts.Core.VoraFxMaterialsConfig");
    type.Member("MaterialSetupList", &VoraFxMaterialsConfig::MaterialSetupList);
}

Ref<VoraFxMaterialsConfig> VoraFxMaterialsConfig::Load()
{
    return Assets::Current().Load<VoraFxMaterialsConfig>("effects/materials.json");
}

std::optional<MaterialSetup> VoraFxMaterialsConfig::GetMaterialSetup(MaterialType materialType) const
{
    const MaterialSetup* const found = FindBy(MaterialSetupList, &MaterialSetup::MaterialType, materialType);
    if (!found)
        return std::nullopt;
    MaterialSetup setup = *found;
    if (const Ref<Material> material = setup.Material.Get())
        for (MaterialProperty& property : setup.MaterialPropertiesSetup.MaterialProperties)
            TakeDefault(property, *material);
    return setup;
}

} // namespace Kwex::Tamber
