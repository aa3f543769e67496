/*
 * Two ways to bring the scene up to date in a tick: one call for each server entity, followed by
 * the removal of the marked ones, or a single call for the whole tick. Both use the listener
 * unchecked, so it must be registered before the system is enabled.
 */
#include "game/session/systems/SyncSystems.h"

#include "game/session/components/Command.h"
#include "game/session/components/PlayerComponents.h"
#include "game/session/input/ServerInputSystem.h"

namespace Kwex::Valdor {

void OrbisSyncSystem::Update(TimeSpan)
{
    const Ref<IEcsListener> listener = Listener; // it may leave during its own call
    // Only the ids are collected during the loop. Destruction waits until the scene has seen each
    // entity, so it can still read the marked ones and those they refer to.
    std::vector<std::uint32_t> marked;
    for (const Ref<Ecs::ServerId>& id : ListComponents<Ecs::ServerId>()) {
        const bool destroy = Ecs::IsMarkedForDestruction(id->Entity());
        if (destroy)
            marked.push_back(id->Value);
        listener->Sync(id->Entity(), destroy);
    }
    for (const std::uint32_t serverId : marked)
        InputSystem->DestroyEntity(serverId);
}

void SingleOrbisSyncSystem::Update(TimeSpan)
{
    const Ref<IEcsListener> listener = Listener; // it may leave during its own call
    listener->Sync();
}

} // namespace Kwex::Valdor
