#pragma once
#include <ctime>

namespace Orbis {

/// By default the processor time of the calling thread.
inline double SecondsOn(clockid_t clock = CLOCK_THREAD_CPUTIME_ID)
{
    timespec time{};
    clock_gettime(clock, &time);
    return static_cast<double>(time.tv_sec) + static_cast<double>(time.tv_nsec) / 1e9;
}

} // namespace Orbis
