#include "engine/input/InputActions.h"

#include "engine/base/TypeBuilder.h"

#include <fmt/format.h>

namespace Orbis {

void InputActions::Describe(TypeBuilder<InputActions>& type)
{
    type.Name("Orbis.InputActions");
    type.Required("Maps", &InputActions::Maps);
}
LIST_TYPE(InputActions);

Ref<InputAction> InputActions::Find(std::string_view path) const
{
    const std::size_t slash = path.find('/');
    const auto map = Maps.find(path.substr(0, slash));
    if (slash == path.npos || map == Maps.end())
        return nullptr;
    const auto action = map->second.find(path.substr(slash + 1));
    return action == map->second.end() ? nullptr : action->second;
}

InputAction& InputActions::Get(std::string_view path) const
{
    const Ref<InputAction> action = Find(path);
    if (!action)
        throw NotFoundError(fmt::format("There is no input action \"{}\".", path));
    return *action;
}

void InputActions::SetEnabled(bool isEnabled)
{
    for (const auto& [mapName, map] : Maps)
        for (const auto& [name, action] : map)
            action->SetEnabled(isEnabled);
}

} // namespace Orbis
