#include "engine/base/LocalTime.h"

#include <ctime>

namespace Orbis {

namespace {

TimeSpan ZoneOffsetAt(DateTime utc)
{
    const std::time_t seconds = (utc - DateTime::UnixEpoch()).Ticks / TimeSpan::TicksPerSecond;
    std::tm local{};
    return {localtime_r(&seconds, &local) ? local.tm_gmtoff * TimeSpan::TicksPerSecond : 0};
}

} // namespace

DateTime ToLocalTime(DateTime utc)
{
    return utc + ZoneOffsetAt(utc);
}

DateTime FromLocalTime(DateTime local)
{
    // Asked twice, as the first guess may lie on the other side of a change to or from summer time.
    return local - ZoneOffsetAt(local - ZoneOffsetAt(local));
}

} // namespace Orbis
