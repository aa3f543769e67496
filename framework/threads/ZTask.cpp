/*
 * Turns the engine's frame waits into tasks. Each wait becomes a routine and runs on the
 * CoroutineAwaiter that Init put on the host, so destroying the host ends it. Before Init, or once
 * the host is gone, the engine's own Routines carry it.
 */
#include "framework/threads/ZTask.h"

#include "engine/base/Console.h"
#include "engine/host/Engine.h"
#include "engine/objects/Routines.h"
#include "engine/objects/SceneObject.h"
#include "framework/threads/CoroutineAwaiter.h"

namespace Kwex::Tamber {

namespace {

struct WaitHost final : System {
    ObjectRef<CoroutineAwaiter> Awaiter;
};

// Makes a routine of a single wait, so that both kinds take the same path. The wait is a parameter
// by value and so lives as long as the routine.
Routine Carry(RoutineWait wait)
{
    co_await std::move(wait);
}

} // namespace

void CoroutineAwaiter::Describe(TypeBuilder<CoroutineAwaiter>& type)
{
    type.Name("Kwex.Tamber.Threading.Tasks.CoroutineAwaiter");
    type.Base<Component>();
}
LIST_TYPE(CoroutineAwaiter);

void ZTask::Init(SceneObject& host)
{
    ObjectRef<CoroutineAwaiter>& awaiter = Engine::Get<WaitHost>().Awaiter;
    // False once the awaiter is gone, so only a living host is destroyed, and its waits with it.
    if (awaiter) {
        Console::Information("[ZTask.Init] Resetting ZTask");
        awaiter->Owner().Destroy();
    }
    awaiter = host.Add<CoroutineAwaiter>();
}

Task<> ZTask::WaitCoroutine(Routine routine)
{
    if (const ObjectRef<CoroutineAwaiter> awaiter = Engine::Get<WaitHost>().Awaiter)
        return awaiter->StartRoutine(std::move(routine)).AsTask();
    return Engine::Get<Routines>().Start(std::move(routine)).AsTask();
}

Task<> ZTask::WaitCoroutine(RoutineWait wait)
{
    return WaitCoroutine(Carry(std::move(wait)));
}

Task<> ZTask::Wait(TimeSpan gameTime)
{
    return WaitCoroutine(Seconds(gameTime.TotalSeconds()));
}

Task<> ZTask::WaitRealtime(TimeSpan realTime)
{
    return WaitCoroutine(RealSeconds(realTime.TotalSeconds()));
}

Task<> ZTask::NextFrameAsync()
{
    return WaitCoroutine(NextFrame());
}

Task<> ZTask::FixedUpdateAsync()
{
    return WaitCoroutine(NextPhysicsStep());
}

Task<> ZTask::EndOfFrameAsync()
{
    return WaitCoroutine(EndOfFrame());
}

} // namespace Kwex::Tamber
