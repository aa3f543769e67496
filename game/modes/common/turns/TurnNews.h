#pragma once
#include "game/domain/match/SessionType.h"
#include "game/session/Words.h"
#include "game/session/components/GameStateValue.h"

#include <optional>

namespace Kwex::Valdor {
class IOrbisSyncSystem;
class PawnController;
} // namespace Kwex::Valdor

// What the rounds of turns show alike.
namespace Kwex::Valdor::TurnNews {

/// Nothing, and a line in the log, while the server hasn't said.
std::optional<GameStateValue> StateOf(const IOrbisSyncSystem& round);

/// The counter, and from the second turn on a popup.
void ShowTurn(int turnNumber, int totalTurns);

/// The points of a player who has some, above the pawn; for the local player also the place.
void ShowScore(const Entity& player, PawnController& pawn, const IOrbisSyncSystem& round, SessionType sessionType);

} // namespace Kwex::Valdor::TurnNews
