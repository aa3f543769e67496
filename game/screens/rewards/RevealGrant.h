#pragma once
#include "engine/tasks/Task.h"
#include "game/screens/rewards/ProductReceivedSceneData.h"

namespace Kwex::Valdor {

/// Shows the player what they were granted: chests and cloud drops are opened, all else is revealed piece by piece. Begins
/// once no transition runs, and ends when the reveal has closed. It uses the grant's queues up.
Task<> RevealGrant(Ref<GameContent> grant, ProductReceivedOrigin origin);

} // namespace Kwex::Valdor
