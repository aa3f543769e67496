#pragma once
#include "engine/base/DateTime.h"

namespace Orbis {

/// What a clock on the wall shows at that moment, in the machine's time zone.
DateTime ToLocalTime(DateTime utc);

/// The moment at which such a clock shows that time.
DateTime FromLocalTime(DateTime local);

} // namespace Orbis
