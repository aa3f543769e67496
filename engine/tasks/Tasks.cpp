/*
 * Builds waits out of task sources, the scheduler's timers and its main queue. The combining
 * functions only watch tasks that already run, so they neither start nor stop them.
 */
#include "engine/tasks/Tasks.h"

namespace Orbis {

Task<> CompletedTask()
{
    co_return;
}

Task<> Delay(TimeSpan span, std::stop_token cancel)
{
    Scheduler& scheduler = Scheduler::Current();
    const TaskSource<> end;
    const Timers::Key timer = scheduler.Timers.Add(scheduler.Clock.RealTime() + span, end);
    // If a stop was requested before, this runs right here, so the timer must already be added.
    // Declared after end, it is also unregistered before end goes.
    const std::stop_callback onCancel(cancel, [&scheduler, &end, timer] {
        scheduler.Timers.Remove(timer);
        end.TryCancel();
    });
    co_await end.Task();
}

void NextPost::await_suspend(std::coroutine_handle<> frame)
{
    // The awaiter in the frame and the posted work each hold this. If the frame is destroyed
    // first, one owner is left and the dead handle is not resumed.
    StillWaiting = MakeRef<Shared>();
    Scheduler::Current().Queue.Post([frame, waiting = StillWaiting] {
        if (!waiting->HasOneOwner())
            frame.resume();
    });
}

Task<> WhenAll(std::vector<Task<>> tasks)
{
    std::exception_ptr error;
    // Waiting one after another costs no time, as the tasks run meanwhile; a failure doesn't end
    // the loop.
    for (const Task<>& task : tasks) {
        try {
            co_await task;
        } catch (...) {
            if (!error)
                error = std::current_exception();
        }
    }
    if (error)
        std::rethrow_exception(error);
}

static Task<> SetWhenDone(Task<> task, TaskSource<std::size_t> first, std::size_t index)
{
    try {
        co_await task;
    } catch (...) { // the caller reads the error from the task itself
    }
    first.TrySet(index);
}

Task<std::size_t> WhenAny(std::vector<Task<>> tasks)
{
    if (tasks.empty())
        throw ArgumentError("WhenAny needs at least one task.");
    const TaskSource<std::size_t> first;
    // A task that has already ended sets first within this call, so the loop stops there and the
    // lowest such index wins.
    for (std::size_t i = 0; i < tasks.size() && !first.IsDone(); i++)
        SetWhenDone(tasks[i], first, i).Forget();
    return first.Task();
}

} // namespace Orbis
