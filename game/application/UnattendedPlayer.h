#pragma once
#include "engine/tasks/Task.h"
#include "game/Valdor.h"

#include <stop_token>

/// Stands in for a person in tests and in runs without a window. It taps the real buttons, so the screens know nothing of it.
namespace Kwex::Valdor::UnattendedPlayer {

/// Answers each screen that waits for a player, until the engine ends or the token stops. Without a goal it only gets through
/// the boot: tests, --round and --scene all have their player from here. With one it also closes home's prompts and plays
/// matches, with a bot at its pawn, and leaves the screen of that name alone.
Task<> Play(std::string goal = {}, std::stop_token end = {});

/// The same without PassTutorials. It plays none of them.
Task<> PlayAsNewcomer(std::string goal = {}, std::stop_token end = {});

/// Plays match after match. In between it taps whatever buttons it finds, on any screen, and so also buys and dresses up.
Task<> PlayAndExplore();

/// Makes this device's player one who has had every tutorial, at each boot until the token stops. Only the first match is still
/// to come, unless `withFirstMatch`, which also stores it all.
Task<> PassTutorials(bool withFirstMatch = false, std::stop_token end = {});

/// The screen or overlay of that name is on top, and its DidAppear has begun.
bool HasReached(const std::string& screen);

} // namespace Kwex::Valdor::UnattendedPlayer
