#pragma once
#include "engine/base/TimeSpan.h"

#include <functional>

namespace Kwex::Realtime {

/// The time since 1970 began, for resends and pings. Unlike the engine's clock it runs on while the main thread loads. It
/// is asked from any thread.
using NetworkClock = std::function<Orbis::TimeSpan()>;

/// The machine's. Setting the date doesn't move it.
Orbis::TimeSpan SteadyUnixTime();

} // namespace Kwex::Realtime
