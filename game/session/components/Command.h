#pragma once
#include "game/session/components/CommandType.h"
#include "game/session/components/ServerComponent.h"

#include <set>

namespace Kwex::Valdor::Ecs {

/// The commands that have come for an entity. They add up until someone removes them.
struct Command final : BaseComponent {
    void UpdateProperties(FieldReader& packet);

    bool Contains(CommandType command) const { return Commands.contains(command); }

    /// Whether it was there.
    bool Remove(CommandType command) { return Commands.erase(command) > 0; }

    std::set<CommandType> Commands;

private:
    void OnDestroy() override { Commands.clear(); } // or the next owner would inherit a Destroy
};

inline bool IsMarkedForDestruction(const Entity& entity)
{
    const Command* const command = entity.TryGetComponent<Command>();
    return command && command->Contains(CommandType::Destroy);
}

} // namespace Kwex::Valdor::Ecs
