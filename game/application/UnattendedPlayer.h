#pragma once
#include "engine/tasks/Task.h"
#include "game/Valdor.h"

#include <stop_token>

/// Stands in for a person in tests and in runs without a window. It taps the real buttons, so the screens know nothing of it.
namespace Kwex::Valdor::UnattendedPlayer {

/// Answers each screen that waits for a player, until the engine ends or the token stops. The screen that is its goal it leaves
/// alone.
Task<> Play(std::string goal = {}, std::stop_token end = {});

} // namespace Kwex::Valdor::UnattendedPlayer
