#include "engine/objects/Routine.h"

#include "engine/host/Engine.h"
#include "engine/objects/Routines.h"

namespace Orbis {

bool RoutineWait::IsOver() const
{
    const Clock& clock = Scheduler::Current().Clock;
    return clock.Frame() >= Frame && clock.GameTime() >= GameTime && clock.RealTime() >= RealTime && (!Condition || Condition());
}

static Routine WaitFor(RoutineWait wait)
{
    co_await wait;
}

Task<> RoutineWait::AsTask() const
{
    return Engine::Get<Routines>().Start(WaitFor(*this)).AsTask();
}

RoutineWait NextFrame()
{
    return {.Frame = Clock::Current().Frame() + 1};
}

RoutineWait Seconds(double game)
{
    RoutineWait wait = NextFrame();
    wait.GameTime = Clock::Current().GameTime() + TimeSpan::FromSeconds(game);
    return wait;
}

RoutineWait RealSeconds(double real)
{
    RoutineWait wait = NextFrame();
    wait.RealTime = Clock::Current().RealTime() + TimeSpan::FromSeconds(real);
    return wait;
}

RoutineWait NextPhysicsStep()
{
    return {.Phase = RoutinePhase::PhysicsStep};
}

RoutineWait EndOfFrame()
{
    return {.Phase = RoutinePhase::EndOfFrame};
}

RoutineWait Until(std::function<bool()> condition)
{
    return {.Condition = std::move(condition)};
}

Task<> RoutineHandle::AsTask() const
{
    if (IsRunning())
        return (Run->End ? *Run->End : Run->End.emplace()).Task();
    const TaskSource<> ended;
    if (Run && Run->HasFinished)
        ended.TrySet();
    else
        ended.TryCancel();
    return ended.Task();
}

} // namespace Orbis
