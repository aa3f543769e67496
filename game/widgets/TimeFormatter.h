#pragma once
#include "engine/base/TimeSpan.h"
#include "game/Valdor.h"

namespace Kwex::Valdor::TimeFormatter {

/// The two largest places, in the player's language: "1d 2h", "1:01", "59s". Milliseconds show only below an hour.
std::string FormatTime(TimeSpan timer, bool useMilliseconds = false);

} // namespace Kwex::Valdor::TimeFormatter
