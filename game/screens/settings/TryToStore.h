#pragma once
#include "engine/tasks/Task.h"
#include "game/Valdor.h"

#include <functional>

namespace Kwex::Valdor {

/// For a choice that must be on the disk before it counts. Where the disk is full it tells the player, who may make room and try
/// again; false once they give up.
Task<bool> TryToStore(std::function<void()> store);

} // namespace Kwex::Valdor
