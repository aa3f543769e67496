#include "engine/host/Headless.h"

#include "engine/host/Engine.h"

#include <chrono>
#include <thread>

namespace Orbis {

using RealTime = std::chrono::steady_clock;

static constexpr TimeSpan Frame = TimeSpan::FromSeconds(HeadlessFrameSeconds);

/// Of a slow machine, or one that stood still: more than this would throw things across the screen.
static constexpr TimeSpan LongestRealFrame = TimeSpan::FromSeconds(0.1);

static TimeSpan Since(RealTime::time_point begin)
{
    return TimeSpan::FromSeconds(std::chrono::duration<double>(RealTime::now() - begin).count());
}

/// How long the next frame is. While the outside works, that is the time that it is given, without what the last frame took to
/// compute: on a slow machine nothing times out sooner.
static TimeSpan AwaitFrame(Pace pace, RealTime::time_point& lastBegan)
{
    if (pace == Pace::Stepped && !OutsideWork::IsUnderWay())
        return Frame;
    const RealTime::time_point begin = RealTime::now();
    std::this_thread::sleep_for(std::chrono::milliseconds(1));
    if (pace == Pace::Stepped)
        return std::min(Since(begin), Frame);
    const TimeSpan passed = Since(lastBegan);
    lastBegan = RealTime::now();
    return std::min(passed, LongestRealFrame);
}

bool StepUntil(const std::function<bool()>& condition, TimeSpan limit, Pace pace)
{
    Engine& engine = Engine::Current();
    const TimeSpan end = engine.Clock.RealTime() + limit;
    RealTime::time_point lastBegan = RealTime::now();
    while (!condition()) {
        if (engine.Clock.RealTime() >= end)
            return false;
        engine.Step(std::min(AwaitFrame(pace, lastBegan), end - engine.Clock.RealTime()));
    }
    return true;
}

void StepFor(TimeSpan span)
{
    StepUntil([] { return false; }, span);
}

} // namespace Orbis
