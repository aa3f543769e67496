#pragma once

#include <string>
#include <string_view>

namespace Orbis {

/// The name of an animator's parameter or state as a small number, which is the same for the whole process.
/// Any text converts to one; keep it in a constant where it is used every frame.
class AnimatorId {
public:
    AnimatorId(std::string_view name);
    AnimatorId(const char* name) : AnimatorId(std::string_view(name)) {}
    AnimatorId(const std::string& name) : AnimatorId(std::string_view(name)) {}

    std::string Text() const;
    bool operator==(const AnimatorId&) const = default;

private:
    int Number;
};

} // namespace Orbis
