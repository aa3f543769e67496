/*
 * Keeps values in one list and keywords in another, both searched from the front. The setters go
 * through FindOrAdd, so a name has one entry, which a texture shares with its scale and offset.
 * What Find returns points into the list and holds only until a new name is added.
 */
#include "engine/graphics/MaterialValues.h"

#include <algorithm>

namespace Orbis {

MaterialValues::Value& MaterialValues::FindOrAdd(ShaderWord name, Vector4 numbers)
{
    const auto known = std::ranges::find(Values, name, &Value::Name);
    // The given numbers serve a new entry only; a known one keeps its own.
    return known != Values.end() ? *known : Values.emplace_back(Value{name, numbers, nullptr});
}

const MaterialValues::Value* MaterialValues::Find(ShaderWord name) const
{
    const auto known = std::ranges::find(Values, name, &Value::Name);
    return known != Values.end() ? &*known : nullptr;
}

void MaterialValues::SetColour(ShaderWord name, Colour value)
{
    SetVector(name, value.ToVector());
}

void MaterialValues::SetVector(ShaderWord name, Vector4 value)
{
    FindOrAdd(name, value).Numbers = value;
}

void MaterialValues::SetTexture(ShaderWord name, Ref<Texture> texture)
{
    FindOrAdd(name, WholeTexture).Texture = std::move(texture);
}

void MaterialValues::SetTextureOffset(ShaderWord name, Vector2 offset)
{
    Vector4& numbers = FindOrAdd(name, WholeTexture).Numbers;
    // The scale stays: (2, 2, 0, 0) with offset (0.5, 0) becomes (2, 2, 0.5, 0).
    numbers = {Vector2(numbers), offset};
}

void MaterialValues::SetKeyword(ShaderWord keyword, bool isOn)
{
    // Erased first, so that a keyword switched on twice is listed once.
    std::erase(Keywords, keyword);
    if (isOn)
        Keywords.push_back(keyword);
}

bool MaterialValues::HasKeyword(ShaderWord keyword) const
{
    return std::ranges::find(Keywords, keyword) != Keywords.end();
}

} // namespace Orbis
