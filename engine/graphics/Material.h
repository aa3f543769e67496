#pragma once
#include "engine/graphics/MaterialValues.h"

namespace Orbis {

class Shader;

/// A shader with values and keywords. What a material doesn't set comes from the global values, then from the shader's
/// defaults; a texture that nobody set is white. ShaderText tells how a shader file is written.
/// As an asset it is a shader with its defaults ("shaders/Toy.glsl"), or a file such as
/// {"Shader": "Toy", "Keywords": ["_TILES"], "_TileSize": 2, "_Color": "#FF8080", "_MainTex": "pictures/grass.png"}.
class Material : public Shared, public MaterialValues {
public:
    static void Describe(TypeBuilder<Material>& type);

    /// With `content/shaders/<name>.glsl`. A missing or broken shader is reported once, and nothing is drawn with it.
    explicit Material(std::string_view shaderName);
    Material(const Material& other);
    ~Material() override;

    Ref<Material> Copy() const { return MakeRef<Material>(*this); }

    /// The values and keywords that hold for all materials of the running engine.
    static MaterialValues& Globals();

    Orbis::Shader& Shader() const;

    /// Below 1 where a solid shader has `_Alpha` and `_CanBeTransparent`, and both say so. Such a material is blended.
    float Opacity() const;

    /// Whether the shader declares the property.
    bool Has(ShaderWord name) const;

    float GetFloat(ShaderWord name) const { return GetVector(name).x; }
    int GetInt(ShaderWord name) const { return int(GetFloat(name)); }
    Colour GetColour(ShaderWord name) const;
    Vector4 GetVector(ShaderWord name) const;
    Ref<Texture> GetTexture(ShaderWord name) const;
    Vector2 GetTextureOffset(ShaderWord name) const;

    /// The property `_Color`.
    Colour MainColour() const;
    void SetMainColour(Colour colour);

    /// The value that the shader gets, wherever it comes from. Null for what nobody knows.
    const Value* Resolve(ShaderWord name) const;

private:
    Ref<Orbis::Shader> Program;
};

} // namespace Orbis
