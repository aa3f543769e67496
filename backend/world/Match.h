#pragma once

#include "backend/world/World.h"

namespace Kwex::Backend {

struct SettledMatch {
    json::object LastRound; ///< The hub's RoundResult.
    json::object Result;    ///< The hub's PlayerMatchResult.
};

/// Books a match in which the player took the same place in every round: coins, experience, medals, cloud drops, ranking
/// points, statistics and records. The companions are the rivals.
SettledMatch SettleMatch(World& world, Player& player, const Mode& mode, int place);

} // namespace Kwex::Backend
