/*
 * Each system here reads the registry in its Update and writes what it derives back as components,
 * on the entity that the source data sits on. GetOrAddComponent lets the first tick create the
 * component and later ticks refresh the same one. Where the source component isn't there yet, the
 * tick does nothing.
 */
#include "game/session/systems/DerivingSystems.h"

#include "engine/base/Checked.h"
#include "game/session/components/AbilityComponents.h"
#include "game/session/components/Command.h"
#include "game/session/components/PlayerComponents.h"
#include "game/session/components/ResultComponents.h"
#include "game/session/components/RoundComponents.h"

namespace Kwex::Valdor {

namespace {

/// Without those who have left.
template <class Verdict>
int CountPlayersWith(const EcsRegistry& registry)
{
    // Entities marked for destruction can still be in the registry, so they have to be left out by
    // hand.
    return static_cast<int>(std::ranges::count_if(registry.ComponentsOfType<Ecs::Player>(), [](const Ecs::Player& player) {
        return player.HasComponent<Verdict>() && !Ecs::IsMarkedForDestruction(player.Entity());
    }));
}

} // namespace

void AbilitiesSystem::Update(TimeSpan)
{
    // Goes through the kinds one class at a time. The list is a copy, so destroying an ability
    // doesn't disturb the loop.
    for (const Ecs::AbilityKind& kind : Ecs::AbilityKinds)
        for (const auto& ability : Registry().ListComponentsOfType<Ecs::BaseAbility>(*kind.Component.Class))
            if (Ecs::IsMarkedForDestruction(ability->Entity()))
                ability->Destroy();
}

void QualificationProgressSystem::Update(TimeSpan)
{
    if (const auto* const rules = Registry().FirstOrDefaultComponentOfType<Ecs::RoundRules>()) {
        // The progress sits beside the rules it is measured against.
        auto& progress = rules->Entity().GetOrAddComponent<Ecs::QualificationProgress>();
        progress.TotalToQualify = rules->NumberOfPlayersToQualify;
        progress.Qualified = CountPlayersWith<Ecs::Qualified>(Registry());
    }
}

void EliminationProgressSystem::Update(TimeSpan)
{
    if (const auto* const rules = Registry().FirstOrDefaultComponentOfType<Ecs::RoundRules>()) {
        auto& progress = rules->Entity().GetOrAddComponent<Ecs::EliminationProgress>();
        // Whoever can't qualify must go out: with 20 players in the game and 12 places, the goal
        // is 8.
        progress.TotalToEliminated = rules->TotalInGamePlayers - rules->NumberOfPlayersToQualify;
        progress.Eliminated = CountPlayersWith<Ecs::Eliminated>(Registry());
    }
}

void GameScoreSystem::Update(TimeSpan)
{
    const auto* const table = Registry().FirstOrDefaultComponentOfType<Ecs::GamePlayerScore>();
    if (!table)
        return;
    for (const Ecs::Player& player : Registry().ComponentsOfType<Ecs::Player>()) {
        // Spectators get no line, so their absence from the table does no harm.
        if (player.HasComponent<Ecs::Spectator>())
            continue;
        auto& line = player.Entity().GetOrAddComponent<Ecs::PlayerScore>();
        const std::uint8_t index = player.GetComponent<Ecs::Index>().Value;
        const auto place = std::ranges::find(table->PlayerIndex, index);
        // The position counts from zero: an index found third in the table gives 2, one that isn't
        // found gives -1.
        line.Position = place == table->PlayerIndex.end() ? -1 : static_cast<int>(place - table->PlayerIndex.begin());
        // PlayerIndex and Score run in parallel, so the place in one is the subscript into the
        // other. The checked access is what fails the step at -1.
        line.Score = At(table->Score, line.Position);
        line.Index = index;
    }
}

void RunEndGameCountdownSystem::Update(TimeSpan)
{
    const auto* const player = Registry().FirstOrDefaultComponentOfType<Ecs::LocalPlayerTag>();
    const auto* const countdown = Registry().FirstOrDefaultComponentOfType<Ecs::EndgameCountdown>();
    if (!player || !countdown)
        return;
    // Multiplies instead of dividing, so no ticks are lost to rounding. Of 30 seconds, 10 left
    // gives 30 <= 30 and shows it; 11 left gives 33 and doesn't.
    const bool isInLastThird = countdown->Countdown.Ticks * 3 <= countdown->TotalTime.Ticks;
    if (isInLastThird || player->HasComponent<Ecs::Qualified>())
        countdown->Entity().GetOrAddComponent<Ecs::VisibleTag>();
}

void ScoreEndGameCountdownSystem::Update(TimeSpan)
{
    if (const auto* const countdown = Registry().FirstOrDefaultComponentOfType<Ecs::EndgameCountdown>())
        countdown->Entity().GetOrAddComponent<Ecs::VisibleTag>();
}

} // namespace Kwex::Valdor
