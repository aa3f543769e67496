#include "engine/host/Headless.h"

#include "engine/host/Engine.h"

#include <chrono>
#include <thread>

namespace Orbis {

static constexpr TimeSpan Frame = TimeSpan::FromSeconds(HeadlessFrameSeconds);

/// How long the next frame is. While the outside works, that is the time that really passes.
static TimeSpan AwaitFrame(Pace pace)
{
    if (pace == Pace::Stepped && !OutsideWork::IsUnderWay())
        return Frame;
    const auto begin = std::chrono::steady_clock::now();
    std::this_thread::sleep_for(std::chrono::milliseconds(1));
    const std::chrono::duration<double> slept = std::chrono::steady_clock::now() - begin;
    return std::min(TimeSpan::FromSeconds(slept.count()), Frame);
}

bool StepUntil(const std::function<bool()>& condition, TimeSpan limit, Pace pace)
{
    Engine& engine = Engine::Current();
    const TimeSpan end = engine.Clock.RealTime() + limit;
    while (!condition()) {
        if (engine.Clock.RealTime() >= end)
            return false;
        engine.Step(std::min(AwaitFrame(pace), end - engine.Clock.RealTime()));
    }
    return true;
}

void StepFor(TimeSpan span)
{
    StepUntil([] { return false; }, span);
}

} // namespace Orbis
