#pragma once
#include "engine/tasks/Clock.h"
#include "framework/Tamber.h"

#include <optional>

namespace Kwex::Tamber {

/// Adds up the engine's real time between each Start and Stop.
class Stopwatch {
public:
    void Start()
    {
        if (!Since)
            Since = Clock::Current().RealTime();
    }
    void Stop()
    {
        Before = Elapsed();
        Since.reset();
    }
    void Restart()
    {
        *this = {};
        Start();
    }
    TimeSpan Elapsed() const { return Since ? Before + (Clock::Current().RealTime() - *Since) : Before; }

private:
    TimeSpan Before;
    std::optional<TimeSpan> Since;
};

} // namespace Kwex::Tamber
