#pragma once
#include <string>
#include <string_view>

namespace Orbis {

/// The name of a shader's property or keyword as a small number, which is the same for the whole process.
/// Any text converts to one; keep it in a constant where it is used every frame.
class ShaderWord {
public:
    ShaderWord(std::string_view name);
    ShaderWord(const char* name) : ShaderWord(std::string_view(name)) {}
    ShaderWord(const std::string& name) : ShaderWord(std::string_view(name)) {}

    int Number() const { return Value; }
    bool operator==(const ShaderWord&) const = default;

private:
    int Value;
};

} // namespace Orbis
