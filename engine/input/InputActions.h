#pragma once
#include "engine/input/InputAction.h"

#include <map>

namespace Orbis {

/// An asset: actions in maps, such as `input/Interface.json`. All who load it share its actions and their switches.
class InputActions final : public Shared {
public:
    static void Describe(TypeBuilder<InputActions>& type);

    /// By "Map/Action". Null if there is none.
    Ref<InputAction> Find(std::string_view path) const;
    /// Throws NotFoundError if there is none.
    InputAction& Get(std::string_view path) const;

    /// All actions of all maps.
    void Enable() { SetEnabled(true); }
    void Disable() { SetEnabled(false); }

private:
    using Map = std::map<std::string, Ref<InputAction>, std::less<>>;

    void SetEnabled(bool isEnabled);

    std::map<std::string, Map, std::less<>> Maps;
};

} // namespace Orbis
