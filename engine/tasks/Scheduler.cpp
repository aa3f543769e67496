#include "engine/tasks/Scheduler.h"

#include "engine/tasks/LiveFrame.h"

namespace Orbis {

static thread_local bool IsMain = false;

Scheduler::Scheduler() : Workers(std::clamp(std::thread::hardware_concurrency(), 2U, 4U))
{
    if (Running)
        throw InvalidOperationError("An engine is already running: end it before making another.");
    Running = this;
    IsMain = true;
}

Scheduler::~Scheduler()
{
    EndTasks();
    Running = nullptr;
    IsMain = false;
}

bool Scheduler::IsMainThread()
{
    return IsMain;
}

void Scheduler::EndTasks()
{
    Workers.Finish();
    do { // what a freed frame held may start, post or wait once more as it goes
        Timers.Clear();
        Queue.Clear();
        LiveFrame::DestroyAll();
    } while (!Queue.IsEmpty());
}

void Scheduler::ThrowNotRunning()
{
    throw InvalidOperationError("No engine is running: make an Engine first; a test derives from EngineTest.");
}

} // namespace Orbis
