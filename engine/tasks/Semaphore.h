#pragma once
#include "engine/tasks/Task.h"

#include <deque>
#include <mutex>

namespace Orbis {

/// Lets so many tasks in at a time, the others in the order they came. A free place is taken on the spot.
class Semaphore {
public:
    explicit Semaphore(int places = 1) : Free(places) {}

    Task<> Enter();
    void Leave();

    /// Leaves when it goes out of scope: `co_await gate.Enter(); const Semaphore::Inside inside(gate);`
    class Inside {
    public:
        explicit Inside(Semaphore& entered) : Entered(entered) {}
        Inside(const Inside&) = delete;
        ~Inside() { Entered.Leave(); }

    private:
        Semaphore& Entered;
    };

private:
    std::mutex Mutex;
    int Free;
    std::deque<TaskSource<>> Waiting;
};

} // namespace Orbis
