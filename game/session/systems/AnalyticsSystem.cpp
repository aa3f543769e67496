/*
 * Answers questions about the round from the registry, counting afresh on each call, so the counts
 * can't go stale. Apart from that, Update notes how the local player began and tells the listener
 * once that the round is open, then switches the system off.
 */
#include "game/session/systems/AnalyticsSystem.h"

#include "game/session/components/PlayerComponents.h"
#include "game/session/components/ResultComponents.h"
#include "game/session/components/RoundComponents.h"

namespace Kwex::Valdor {

namespace {

// A player with neither component is still undecided.
bool HasVerdict(const BaseComponent& player)
{
    return player.HasComponent<Ecs::Eliminated>() || player.HasComponent<Ecs::Qualified>();
}

// The reference points at the registry's own component, so callers copy the field they need at
// once.
const Ecs::GameState& GameStateIn(const EcsRegistry& registry)
{
    const auto* const state = registry.FirstOrDefaultComponentOfType<Ecs::GameState>();
    if (!state)
        throw NotFoundError("The round has no GameState yet.");
    return *state;
}

} // namespace

int AnalyticsSystem::GetCurrentActivePlayersAmount() const
{
    const auto plays = [](const BaseComponent& player) { return !player.HasComponent<Ecs::Spectator>(); };
    return static_cast<int>(std::ranges::count_if(Registry().ComponentsOfType<Ecs::Player>(), plays));
}

int AnalyticsSystem::GetPlayersStartedPlaying() const
{
    return static_cast<int>(std::ranges::count_if(Registry().ComponentsOfType<Ecs::Player>(), HasVerdict));
}

int AnalyticsSystem::GetSpectatorsAmount() const
{
    // Walks the Spectator components, not the players: of three spectators, one of them
    // eliminated, it counts two.
    return static_cast<int>(std::ranges::count_if(Registry().ComponentsOfType<Ecs::Spectator>(), std::not_fn(HasVerdict)));
}

GameStateValue AnalyticsSystem::GetGameStateValue() const
{
    return GameStateIn(Registry()).Value;
}

TimeSpan AnalyticsSystem::GetGameStateTime() const
{
    return GameStateIn(Registry()).ElapsedTimeAfterLastStateChange;
}

/// The flow may still be on its way into the round when the first ticks come: the opening waits for it.
void AnalyticsSystem::Update(TimeSpan)
{
    const auto* const player = Registry().FirstOrDefaultComponentOfType<Ecs::LocalPlayerTag>();
    if (!player)
        return;
    // Tests whether a value is stored, not what it is: a stored false also stays, so a player who
    // turns spectator later doesn't change the answer.
    if (!StartedAsSpectator)
        StartedAsSpectator = player->HasComponent<Ecs::Spectator>();
    // Without a listener or a GameState the system stays enabled, so a listener registered late
    // still hears of the opening. The local copy holds the listener even if it removes itself
    // during the call.
    const auto listener = Listener;
    if (!listener || !Registry().FirstOrDefaultComponentOfType<Ecs::GameState>())
        return;
    // Switched off before the call, so the opening isn't announced again even if the listener
    // throws.
    Enabled = false;
    listener->OnRoundOpen();
}

} // namespace Kwex::Valdor
