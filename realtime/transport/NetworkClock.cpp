#include "realtime/transport/NetworkClock.h"

#include "engine/base/DateTime.h"

#include <chrono>

namespace Kwex::Realtime {

Orbis::TimeSpan SteadyUnixTime()
{
    static const Orbis::TimeSpan first = Orbis::DateTime::SystemNow() - Orbis::DateTime::UnixEpoch();
    static const auto start = std::chrono::steady_clock::now();
    const std::chrono::duration<double> passed = std::chrono::steady_clock::now() - start;
    return first + Orbis::TimeSpan::FromSeconds(passed.count());
}

} // namespace Kwex::Realtime
