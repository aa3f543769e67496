#pragma once
#include "game/domain/player/Player.h"

namespace Kwex::Valdor {

class IValdorAnalyticsService;

namespace Wire {
struct PlayerInfoNotification;
}

/// Reports the currencies and the level that a push brings, before the player takes it in. Only the message names their
/// sources. A player's first push brings nothing: there is no state before it.
void ReportGains(IValdorAnalyticsService& analytics, const PlayerParts& player, const PlayerInfoNotification& push,
    const Wire::PlayerInfoNotification& message);

} // namespace Kwex::Valdor
