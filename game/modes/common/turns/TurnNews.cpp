/*
 * Reads turn and score data from the session and passes it to the canvas, the camera controller
 * and the pawns. The functions keep no state of their own, so the caller decides when to refresh.
 * Missing session data leaves the display as it was.
 */
#include "game/modes/common/turns/TurnNews.h"

#include "framework/application/Lookups.h"
#include "framework/logging/Log.h"
#include "game/match/GameCanvasEssentials.h"
#include "game/match/GameWorldEssentials.h"
#include "game/match/camera/TimelineCinematicController.h"
#include "game/match/display/GamePlayerScoreController.h"
#include "game/match/display/TurnWindowController.h"
#include "game/pawns/PawnController.h"
#include "game/services/texts/ITextService.h"
#include "game/session/components/PlayerComponents.h"
#include "game/session/components/ResultComponents.h"
#include "game/session/components/RoundComponents.h"
#include "game/session/systems/IOrbisSyncSystem.h"

namespace Kwex::Valdor::TurnNews {

std::optional<GameStateValue> StateOf(const IOrbisSyncSystem& round)
{
    if (const Ref<Ecs::GameState> state = round.FirstOrDefault<Ecs::GameState>())
        return state->Value;
    Log::I("Game State not Found!");
    return std::nullopt;
}

void ShowTurn(int turnNumber, int totalTurns)
{
    // The counter is updated on the first turn too; just the popup is left out there.
    GameCanvasEssentials::Essentials->TurnWindowController->UpdateTurn(turnNumber, totalTurns);
    if (turnNumber > 1)
        GameWorldEssentials::Essentials->TimelineCinematicController->ShowRoundStartPopup(
            GetService<ITextService>()->GetFormat(TextKey::minigames_start_turn_popup, turnNumber));
}

void ShowScore(const Entity& player, PawnController& pawn, const IOrbisSyncSystem& round, SessionType sessionType)
{
    const Ecs::PlayerScore* const line = player.TryGetComponent<Ecs::PlayerScore>();
    if (!line)
        return;
    const Ref<Ecs::GamePlayerScore> table = round.FirstOrDefault<Ecs::GamePlayerScore>();
    const Ref<Ecs::RoundRules> rules = round.FirstOrDefault<Ecs::RoundRules>();
    // The log names the table first, so if both are missing just the score is mentioned.
    if (!table || !rules)
        return Log::I(table ? "Round Rules not Found" : "Game Player Score not Found");

    // Position counts from 0: with 3 to qualify, positions 0 to 2 are in, and the ranking shows
    // them as 1 to 3.
    const bool qualifies = line->Position < rules->NumberOfPlayersToQualify;
    const bool hasAnyoneScored = table->AtLeastOnePlayerScored();
    // Before anyone has scored, a position says little, so the pawn isn't marked as qualifying
    // yet. The ranking below gets both facts separately.
    pawn.ShowDisplayCounter(line->Score, qualifies && hasAnyoneScored, sessionType);
    if (player.HasComponent<Ecs::LocalPlayerTag>())
        GameCanvasEssentials::Essentials->GamePlayerScoreController->UpdateRanking(
            line->Position + 1, rules->TotalInGamePlayers, qualifies, hasAnyoneScored);
}

} // namespace Kwex::Valdor::TurnNews
