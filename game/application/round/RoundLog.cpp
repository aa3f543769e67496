/*
 * Keeps an account of a round, read from its registry of components, and writes it out as text.
 * Note overwrites what it knows of a player frame by frame until there is a verdict, and from then
 * on leaves that entry alone. Phases are added when the state changes, while the team scores are
 * replaced each time. ToString only formats what has been gathered, so it can be called at any
 * point of the round.
 */
#include "game/application/round/RoundLog.h"

#include "engine/base/Lists.h"
#include "game/match/GameWorldEssentials.h"
#include "game/match/PawnManager.h"
#include "game/pawns/PawnController.h"
#include "game/session/components/PlayerComponents.h"
#include "game/session/components/ResultComponents.h"
#include "game/session/components/RoundComponents.h"

#include <fmt/format.h>

namespace Kwex::Valdor {

void RoundLog::Note(const EcsRegistry& round)
{
    const auto* const time = round.FirstOrDefaultComponentOfType<Ecs::ServerTime>();
    const auto* const state = round.FirstOrDefaultComponentOfType<Ecs::GameState>();
    if (!time || !state || !GameWorldEssentials::Essentials)
        return;
    Now = time->TimeSinceStart;
    // Only a change of state adds a phase, so each one keeps the time at which it was first seen.
    if (Phases.empty() || Phases.back().State != state->Value)
        Phases.push_back({state->Value, Now});

    if (const auto* const teams = round.FirstOrDefaultComponentOfType<Ecs::GameTeamScore>()) {
        TeamScores.clear();
        for (const auto& [team, score] : teams->Scores)
            TeamScores.push_back(score);
    }

    const PawnManager::Pawns& pawns = GameWorldEssentials::Essentials->PawnManager->GetPawns();
    for (const Ecs::Player& entity : round.ComponentsOfType<Ecs::Player>()) {
        // The first sight of an index creates its entry, with no verdict yet. Players who vanish
        // from the registry keep their last one.
        Player& player = Players[entity.GetComponent<Ecs::Index>().Value];
        if (player.Outcome != Verdict::None)
            continue;
        player.Name = entity.Nickname;
        player.IsLocal = entity.HasComponent<Ecs::LocalPlayerTag>();
        // Moves on with each frame until the verdict comes; for a player still undecided it is the
        // time of the last note.
        player.DecidedAt = Now;
        player.WasDecidedInPlay = state->Value != GameStateValue::EndGame;
        // Where the pawn is already gone, the position from an earlier frame stays.
        if (const auto* const pawn = pawns.Find(entity.GetComponent<Ecs::ServerId>().Value))
            player.LastPosition = (*pawn)->Owner().Position();
        if (entity.HasComponent<Ecs::Qualified>())
            player.Outcome = Verdict::Qualified;
        else if (entity.HasComponent<Ecs::Eliminated>())
            player.Outcome = Verdict::Eliminated;
    }
}

std::string RoundLog::ToString() const
{
    // In the order of Verdict's values, which serve as the index below.
    constexpr std::string_view Verdicts[] = {"undecided", "qualified", "eliminated"};

    std::string text;
    for (const Phase& phase : Phases)
        text += fmt::format("{:8.2f} s  {}\n", phase.Began.TotalSeconds(), NameOf(phase.State));

    std::vector<Player> players;
    for (const auto& [index, player] : Players)
        players.push_back(player);
    // At equal times the qualified come first, because their second value is false, which sorts
    // before true.
    SortBy(players, [](const Player& player) { return std::pair(player.DecidedAt, player.Outcome != Verdict::Qualified); });
    for (const Player& player : players) {
        const Vector3 place = player.LastPosition;
        text += fmt::format("{:8.2f} s  {:<10}  {:<24}  at {:.0f}, {:.0f}, {:.0f}\n", player.DecidedAt.TotalSeconds(),
            Verdicts[static_cast<int>(player.Outcome)], player.Name + (player.IsLocal ? " (you)" : ""), place.x, place.y,
            place.z);
    }
    if (TeamScores.size() == 2)
        text += fmt::format("blue {}, red {}\n", TeamScores[0], TeamScores[1]);
    return text;
}

} // namespace Kwex::Valdor
