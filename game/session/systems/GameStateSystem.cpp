/*
 * Compares the round's phase with the last one seen on each tick, and raises the event only when
 * it differs.
 */
#include "game/session/systems/GameStateSystem.h"

#include "game/session/components/RoundComponents.h"

namespace Kwex::Valdor {

void GameStateSystem::Update(TimeSpan)
{
    const auto* const state = Registry().FirstOrDefaultComponentOfType<Ecs::GameState>();
    // The exchange stores the new phase before the event is raised, so a handler that asks
    // GameState() gets the new one. A first phase of Connecting equals the initial value and isn't
    // announced.
    if (state && std::exchange(LastSeen, state->Value) != state->Value)
        OnGameStateChanged(LastSeen);
}

} // namespace Kwex::Valdor
