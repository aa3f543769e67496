#pragma once
#include "backend/match/RoundPlayer.h"

#include <map>
#include <span>

namespace Kwex::Backend {

/// The side, 0 or 1, of each who plays. The sides are even; a party stays together where it fits, and is halved where it doesn't
/// and only bots fill up. The other people are shared out evenly, and the bots so that both sides are about as clever.
std::map<EntityId, int> FormTeams(std::span<const RoundPlayer> players);

} // namespace Kwex::Backend
