/*
 * Reads materials from asset files and finds the value a shader gets for a name. The getters go
 * through Resolve, which asks the material, the global values and the shader's defaults in turn.
 * Constructors and destructor also keep the count of live materials.
 */
#include "engine/graphics/Material.h"

#include "engine/assets/Assets.h"
#include "engine/graphics/Shaders.h"
#include "engine/host/Engine.h"

namespace Orbis {

static std::atomic<int> Alive{0};

static void ReadProperty(Material& material, const std::string& name, const Authored& value)
{
    // Skipped for a broken shader, where an unknown name says nothing about the material file.
    if (!material.Has(name) && !material.Shader().IsBroken())
        value.Fail("a property of the shader " + material.Shader().Name(), name);
    if (!value.IsText()) {
        const std::vector<float> given = value.Numbers();
        // Numbers not given keep these values: two numbers 0.5 and 0.2 give (0.5, 0.2, 0, 1), and
        // a fifth would be ignored.
        Vector4 numbers(0, 0, 0, 1);
        std::copy_n(given.begin(), std::min<std::size_t>(given.size(), 4), &numbers.x);
        material.SetVector(name, numbers);
    } else if (const auto colour = Colour::Parse(value.Text())) {
        // Text that reads as a colour is one; other text is the key of a texture.
        material.SetColour(name, *colour);
    } else {
        material.SetTexture(name, Assets::Current().Load<Texture>(value.Text()));
    }
}

static Ref<Material> LoadMaterial(const AssetFile& file)
{
    // The key of a shader file gives a material with nothing set of its own.
    if (const auto shader = Shaders::NameOfKey(file.Key()); shader && file.Exists())
        return MakeRef<Material>(*shader);
    const Authored text = file.NamedText();
    // Made before the loop, since ReadProperty asks the shader for its properties, wherever
    // "Shader" stands in the file.
    const auto material = MakeRef<Material>(text["Shader"].Text());
    for (const auto& [name, value] : text.Members()) {
        if (name == "Keywords") {
            for (const Authored& keyword : value.Items())
                material->SetKeyword(keyword.Text(), true);
        } else if (name != "Shader") {
            ReadProperty(*material, name, value);
        }
    }
    return material;
}

void Material::Describe(TypeBuilder<Material>& type)
{
    type.Name("Orbis.Material");
    type.Loader(&LoadMaterial);
}

Material::Material(std::string_view shaderName) : Program(Engine::Get<Shaders>().Find(shaderName))
{
    Alive++;
}

Material::Material(const Material& other) : Shared(other), MaterialValues(other), Program(other.Program)
{
    // The copy's destructor counts down too, so it must be counted here.
    Alive++;
}

Material::~Material()
{
    Alive--;
}

int LiveMaterialCount()
{
    return Alive;
}

MaterialValues& Material::Globals()
{
    return Engine::Get<Shaders>().Globals;
}

Shader& Material::Shader() const
{
    return *Program;
}

float Material::Opacity() const
{
    static const ShaderWord alpha("_Alpha");
    static const ShaderWord canBeTransparent("_CanBeTransparent");
    // Only a value set on the material itself counts, not a global or default one. An own 0.4
    // gives 0.4 while _CanBeTransparent is 1, and 1 while it is 0.
    const Value* const own = Find(alpha);
    return own && Has(canBeTransparent) && GetInt(canBeTransparent) ? own->Numbers.x : 1;
}

bool Material::Has(ShaderWord name) const
{
    return Program->Defaults().Find(name) != nullptr;
}

const MaterialValues::Value* Material::Resolve(ShaderWord name) const
{
    // The first entry found is used whole, numbers and texture together, and hides those in the
    // later places.
    if (const Value* own = Find(name))
        return own;
    if (const Value* global = Globals().Find(name))
        return global;
    return Program->Defaults().Find(name);
}

Vector4 Material::GetVector(ShaderWord name) const
{
    const Value* value = Resolve(name);
    return value ? value->Numbers : Vector4(0);
}

Colour Material::GetColour(ShaderWord name) const
{
    return Colour::FromVector(GetVector(name));
}

Ref<Texture> Material::GetTexture(ShaderWord name) const
{
    const Value* value = Resolve(name);
    return value ? value->Texture : nullptr;
}

Vector2 Material::GetTextureOffset(ShaderWord name) const
{
    const Vector4 numbers = GetVector(name);
    return {numbers.z, numbers.w};
}

static ShaderWord MainColourName()
{
    static const ShaderWord name("_Color");
    return name;
}

Colour Material::MainColour() const
{
    return GetColour(MainColourName());
}

void Material::SetMainColour(Colour colour)
{
    SetColour(MainColourName(), colour);
}

} // namespace Orbis
