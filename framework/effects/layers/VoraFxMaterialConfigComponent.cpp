/*
 * Carries effect values from authored data into typed properties, and from there into a material.
 * Each property has a type tag that says which of its fields counts. `Read` and `Write` both
 * switch on that tag, so a new type needs a case in each. `ReadValues` touches just the properties
 * that are named, while `UpdateMaterial` writes the whole list, defaults included.
 */
#include "framework/effects/layers/VoraFxMaterialConfigComponent.h"

#include "engine/base/DataReader.h"
#include "engine/base/Lists.h"
#include "engine/base/Require.h"
#include "engine/base/TypeBuilder.h"
#include "engine/graphics/Material.h"
#include "engine/graphics/Sprite.h"

namespace Kwex::Tamber {

namespace {

// The tag, not the authored value, decides how the value is read: 8 for a Float property goes to
// `Float`, for an Int property to `Int`.
void Read(MaterialProperty& property, const Authored& value)
{
    switch (property.MaterialPropertyType) {
    case MaterialPropertyType::Float:
        property.Float = value.Number();
        break;
    case MaterialPropertyType::Bool:
        property.Bool = value.Flag();
        break;
    case MaterialPropertyType::Int:
        property.Int = value.Integer();
        break;
    case MaterialPropertyType::Color:
        property.Color = ReadAs<Colour>(value);
        break;
    case MaterialPropertyType::Vector4:
        property.Vector4 = value.Vector<4>();
        break;
    case MaterialPropertyType::Sprite:
        property.Sprite = AssetRef<Sprite>(value.Text());
        break;
    }
}

void Write(Material& material, const MaterialProperty& property)
{
    const ShaderWord name(property.PropertyName);
    switch (property.MaterialPropertyType) {
    case MaterialPropertyType::Float:
        return material.SetFloat(name, property.Float);
    case MaterialPropertyType::Bool:
        // A flag travels to the shader as a number, 1 or 0.
        return material.SetFloat(name, property.Bool ? 1 : 0);
    case MaterialPropertyType::Int:
        return material.SetInt(name, property.Int);
    case MaterialPropertyType::Color:
        return material.SetColour(name, property.Color);
    case MaterialPropertyType::Vector4:
        return material.SetVector(name, property.Vector4);
    case MaterialPropertyType::Sprite:
        // Without a sprite the texture is set to null, so none is left over from the material that
        // was copied.
        return material.SetTexture(name, property.Sprite.Peek() ? property.Sprite->Texture() : nullptr);
    }
    // Each case returns, so this is reached only with a tag that matches none of them.
    Require::ThrowOutOfRange("MaterialPropertyType");
}

} // namespace

void VoraFxMaterialConfigComponent::Describe(TypeBuilder<VoraFxMaterialConfigComponent>& type)
{
    type.Name("Tamber.Kelto.VoraFx.Scripts.Core.VoraFxMaterialConfigComponent");
    type.Member("MaterialType", &VoraFxMaterialConfigComponent::MaterialType);
    type.Member("MaterialPropertiesSetup", &VoraFxMaterialConfigComponent::MaterialPropertiesSetup);
}

void VoraFxMaterialConfigComponent::ReadValues(const Authored& values)
{
    std::vector<MaterialProperty>& properties = MaterialPropertiesSetup.MaterialProperties;
    for (const auto& [name, value] : values.Members()) {
        // The properties are changed in place, one after another, so those before an unknown name
        // have already changed when it fails.
        MaterialProperty* const property = FindBy(properties, &MaterialProperty::PropertyName, name);
        if (!property)
            value.Fail("one of " + Join(Select(properties, &MaterialProperty::PropertyName), ", "), name);
        Read(*property, value);
    }
}

void VoraFxMaterialConfigSetter::UpdateMaterial(Material& material, const VoraFxMaterialConfigComponent& component)
{
    for (const MaterialProperty& property : component.MaterialPropertiesSetup.MaterialProperties)
        Write(material, property);
}

} // namespace Kwex::Tamber
