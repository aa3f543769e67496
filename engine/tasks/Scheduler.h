#pragma once
#include "engine/tasks/Clock.h"
#include "engine/tasks/MainQueue.h"
#include "engine/tasks/Timers.h"
#include "engine/tasks/Workers.h"

namespace Orbis {

/// What tasks need of the engine: time, the main thread, workers. There is one at a time, and the thread that made it is
/// the main thread. Threads of one's own must have ended before it does.
class Scheduler {
public:
    static Scheduler& Current()
    {
        if (!Running)
            ThrowNotRunning();
        return *Running;
    }
    static bool Exists() { return Running; }
    static bool IsMainThread();

    Orbis::Clock Clock;
    MainQueue Queue;
    Orbis::Timers Timers;
    Orbis::Workers Workers;

protected:
    Scheduler();
    ~Scheduler();

    /// Lets the workers finish, and frees every task that still waits.
    void EndTasks();

private:
    [[noreturn]] static void ThrowNotRunning();

    inline static Scheduler* Running = nullptr;
};

} // namespace Orbis
