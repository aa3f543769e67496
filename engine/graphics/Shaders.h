#pragma once
#include "engine/graphics/Shader.h"
#include "engine/host/System.h"

#include <optional>

namespace Orbis {

/// The shaders that have been read, and the values that hold for all of them.
class Shaders final : public System {
public:
    Shaders();

    /// "shaders/Toy.glsl" names the shader "Toy".
    static std::optional<std::string> NameOfKey(std::string_view key);

    /// Never null: a shader that can't be read is a broken one.
    Ref<Shader> Find(std::string_view name);

    void Count(Census& census) override;

    MaterialValues Globals;

private:
    std::map<std::string, Ref<Shader>, std::less<>> Known;
};

/// For whoever looks for leaks, or for needless copies.
int LiveMaterialCount();

} // namespace Orbis
