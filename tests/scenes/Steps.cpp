/*
 * Plays a scene's steps once their component starts, and records the outcome in End, which
 * Finished hands out. Expect and WaitUntil report by throwing; unless Play catches that,
 * PlayToTheEnd turns it into a failure that names CurrentStep.
 */
#include "tests/scenes/Steps.h"

#include "engine/base/Console.h"
#include "engine/objects/Scene.h"
#include "engine/tasks/Tasks.h"

#include <fmt/format.h>

namespace Orbis {

static constexpr TimeSpan TimeToLook = TimeSpan::FromSeconds(1);

void Steps::Describe(TypeBuilder<Steps>& type)
{
    type.Name("Tests.Steps");
    type.Base<Component>();
    type.Member("ExpectedErrors", &Steps::ExpectedErrors);
}

void Steps::OnStarted()
{
    PlayToTheEnd().Forget();
}

Task<> Steps::StandStill()
{
    return CompletedTask();
}

Task<> Steps::PlayToTheEnd()
{
    try {
        co_await (ArePlayed ? Play() : StandStill());
        End.TrySet();
    } catch (const CancelledError&) {
        // A cancelled run is neither a success nor a failed step, so nothing is written to the
        // console.
        End.TryCancel();
    } catch (const std::exception& error) {
        const Error failure(fmt::format("The step \"{}\" failed: {}", CurrentStep, error.what()));
        Console::Error(failure.what());
        End.TryFail(std::make_exception_ptr(failure));
    }
}

// The name is taken by value because the coroutine outlives the call: in NoSteps::Play the
// temporary string is gone once the task is returned.
Task<> Steps::Step(std::string name)
{
    // The wait precedes the change of name, so what fails during it is still put down to the step
    // before.
    co_await Delay(TimeToLook, Lifetime());
    CurrentStep = std::move(name);
    Console::Information(fmt::format("{:8.2f} s  {}", Clock::Current().RealTime().TotalSeconds(), CurrentStep));
}

void Steps::Expect(bool holds, std::string_view what, std::source_location where) const
{
    if (!holds)
        throw Error(fmt::format("expected that {} (line {})", what, where.line()));
}

Task<> Steps::WaitUntil(std::function<bool()> condition, std::string what, double limitSeconds)
{
    const TimeSpan end = Clock::Current().RealTime() + TimeSpan::FromSeconds(limitSeconds);
    // The condition is checked before the limit, so one that already holds passes even with a
    // limit of 0.
    while (!condition()) {
        if (Clock::Current().RealTime() >= end)
            throw Error(fmt::format("waited in vain until {}", what));
        co_await Delay({}, Lifetime());
    }
}

SceneObject& Steps::At(std::string_view path) const
{
    return Owner().HomeScene()->Top().At(path);
}

void NoSteps::Describe(TypeBuilder<NoSteps>& type)
{
    type.Name("Tests.NoSteps");
    type.Base<Steps>();
}
LIST_TYPE(NoSteps);

Task<> NoSteps::Play()
{
    return Step("look");
}

} // namespace Orbis
