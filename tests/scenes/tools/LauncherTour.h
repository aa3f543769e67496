#pragma once
#include "engine/tasks/Task.h"
#include "game/Valdor.h"

#include <string>
#include <vector>

namespace Kwex::Valdor {

/// For the steps of tools/Launchers and for tests. The tools' screen shows.
namespace LauncherTour {

/// Of the screens that the launchers open, in their order.
std::vector<std::string> Names();

/// Taps the launcher, and ends when its screen has come.
Task<> Open(std::string name);

/// By the screens' own buttons, until the tools' screen is back.
Task<> Leave();

} // namespace LauncherTour

} // namespace Kwex::Valdor
