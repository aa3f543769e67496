#pragma once
#include "engine/base/DateTime.h"
#include "framework/Tamber.h"

#include <string>

namespace Kwex::Tamber {

/// "2026-03-01T12:30:00.2500000": always seven decimals. The zone is left to the caller.
std::string FullTimeText(DateTime time);

} // namespace Kwex::Tamber
