/*
 * Runs a phase step by step: Run repeats Attempt until the step succeeds, and Attempt tells the
 * listener before and after and waits out a failure. Stop may come during any wait, so the
 * coroutines check for it after their awaits and end as cancelled.
 */
#include "framework/application/BootEngine.h"

#include "engine/base/Console.h"
#include "engine/base/Lists.h"
#include "framework/logging/Log.h"

#include <fmt/format.h>

namespace Kwex::Tamber {

// Unknown is 0 and has no list, so Launch (1) maps to index 0 and PosConsent (3) to index 2.
std::size_t BootEngine::IndexOf(BootState phase)
{
    if (phase < BootState::Launch || phase > BootState::PosConsent)
        throw ArgumentError("The boot has only the phases Launch, PreConsent and PosConsent.");
    return static_cast<std::size_t>(phase) - 1;
}

Task<> BootEngine::Run(BootState phase, Ref<IBootListener> listener)
{
    ThrowIfStopped();
    TotalTime.Start();
    // Collected before PosConsent takes in the joined steps, which would otherwise be listed twice
    // in the time report.
    if (phase == BootState::Launch)
        for (const Steps& steps : Phases)
            AllBootObjects.insert(AllBootObjects.end(), steps.begin(), steps.end());
    if (phase == BootState::PosConsent)
        for (Ref<BootObject>& step : std::exchange(Parallelized, {}))
            Add(phase, std::move(step));

    // Walks a copy, because Stop or Add may change the phase's list while a step is awaited.
    for (const Ref<BootObject>& step : Steps(StepsOf(phase))) {
        bool hasSucceeded = false;
        while (!hasSucceeded) {
            hasSucceeded = co_await Attempt(step, phase, listener);
            ThrowIfStopped();
        }
    }

    // The clock runs on from Launch into PreConsent.
    if (phase != BootState::Launch)
        TotalTime.Stop();
    if (phase == BootState::PosConsent)
        LogTimes();
}

Task<bool> BootEngine::Attempt(Ref<BootObject> step, BootState phase, Ref<IBootListener> listener)
{
    Log::I(this, fmt::format("Booting '{}' method '{}'...", step->Name(), step->Method()));
    co_await listener->OnBootableStarted(step, phase);
    ThrowIfStopped();
    const CallbackResponse response = co_await step->Boot();
    ThrowIfStopped();
    co_await listener->OnBootableCompleted(step, phase, response.Ok);
    ThrowIfStopped();
    if (response.Ok)
        co_return true;

    Log::I(this, step->Name() + " couldn't boot, response not ok");
    if (const std::string cause = response.SupportCode ? response.SupportCode->Cause() : ""; !cause.empty())
        Console::Warning(fmt::format("The start has stopped: {}", cause)); // shown without --verbose, too
    // Such a failure isn't retried: the wait ends when Stop is called, and Run then throws.
    if (response.IsHandledCentrally)
        co_await Stopped.Task();
    else
        co_await OnError(response, phase);
    co_return false;
}

// The lists are emptied before Stopped is set, so whatever wakes up from it finds no steps left.
void BootEngine::Stop()
{
    Phases = {};
    Parallelized.clear();
    AllBootObjects.clear();
    Stopped.TrySet();
}

void BootEngine::ThrowIfStopped() const
{
    if (Stopped.IsDone())
        throw CancelledError();
}

void BootEngine::LogTimes() const
{
    const auto milliseconds = [](TimeSpan span) { return span.Ticks / TimeSpan::TicksPerMillisecond; };
    // With 5 s in total and steps of 2 s and 1.5 s, 1500 ms remain. Earlier failed attempts count
    // as idle, since a step keeps the time of its latest Boot.
    TimeSpan idle = TotalBootTime();
    for (const Ref<BootObject>& step : AllBootObjects)
        idle = idle - step->TimeToComplete();
    Log::I(this,
        fmt::format("[QA] Total boot time: {:.2f}s. Time not executing any boot object: {}ms", TotalBootTime().TotalSeconds(),
            milliseconds(idle)));

    Steps longestFirst = AllBootObjects;
    SortBy(longestFirst, [](const Ref<BootObject>& step) { return -step->TimeToComplete(); });
    for (const Ref<BootObject>& step : longestFirst)
        Log::I(this,
            fmt::format(
                "[QA] Boot object \"{}.{}\" took: {}ms", step->Name(), step->Method(), milliseconds(step->TimeToComplete())));
}

} // namespace Kwex::Tamber
