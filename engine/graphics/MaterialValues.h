#pragma once
#include "engine/base/Colour.h"
#include "engine/graphics/ShaderWord.h"
#include "engine/graphics/Texture.h"

namespace Orbis {

/// Values and keywords by name: those of a material, a shader's defaults, or the global ones.
class MaterialValues {
public:
    /// Numbers of every kind share the four floats; for a texture they are its scale and offset.
    struct Value {
        ShaderWord Name;
        Vector4 Numbers{0};
        Ref<Orbis::Texture> Texture;
    };

    /// The scale and offset of a texture for which none were set.
    static constexpr Vector4 WholeTexture{1, 1, 0, 0};

    void SetFloat(ShaderWord name, float value) { SetVector(name, Vector4(value, 0, 0, 0)); }
    void SetInt(ShaderWord name, int value) { SetFloat(name, float(value)); }
    void SetColour(ShaderWord name, Colour value);
    void SetVector(ShaderWord name, Vector4 value);
    void SetTexture(ShaderWord name, Ref<Texture> texture);
    /// The shader reads scale and offset of `_Name` from `uniform vec4 _Name_ST`.
    void SetTextureOffset(ShaderWord name, Vector2 offset);

    void SetKeyword(ShaderWord keyword, bool isOn);
    bool HasKeyword(ShaderWord keyword) const;

    /// Null if it was never set here.
    const Value* Find(ShaderWord name) const;

private:
    Value& FindOrAdd(ShaderWord name, Vector4 numbers);

    std::vector<Value> Values;
    std::vector<ShaderWord> Keywords;
};

} // namespace Orbis
