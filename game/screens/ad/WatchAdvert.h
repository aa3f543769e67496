#pragma once
#include "engine/tasks/Task.h"
#include "game/Valdor.h"

namespace Kwex::Valdor {

class IValdorPlacementService;

/// Plays the placement's advert over the topmost screen. True where the reward is earned.
Task<bool> WatchAdvert(Ref<IValdorPlacementService> placement);

} // namespace Kwex::Valdor
