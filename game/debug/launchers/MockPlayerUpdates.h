#pragma once
#include "game/Valdor.h"
#include "game/domain/player/Player.h"
#include "game/domain/rewards/CardsReward.h"

namespace Kwex::Valdor {

// The screens count up to what the player has, so a mock grant must reach the player first. On this client only: the backend's
// next push puts it right.

void PushMockParts(PlayerParts parts);
void PushMockGains(int coins, const CardTotals& cards);

} // namespace Kwex::Valdor
