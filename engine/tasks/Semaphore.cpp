/*
 * Grants each place as a task, ended at once if one is free, else by a later Leave.
 */
#include "engine/tasks/Semaphore.h"

namespace Orbis {

Task<> Semaphore::Enter()
{
    const TaskSource<> turn;
    const std::lock_guard lock(Mutex);
    if (Free > 0) {
        Free--;
        turn.TrySet();
    } else {
        Waiting.push_back(turn);
    }
    return turn.Task();
}

void Semaphore::Leave()
{
    std::unique_lock lock(Mutex);
    if (Waiting.empty()) {
        Free++;
        return;
    }
    // Free stays as it is: the place passes straight to the longest waiter.
    const TaskSource<> next = Waiting.front();
    Waiting.pop_front();
    // TrySet may resume a waiter that locks Mutex again.
    lock.unlock();
    next.TrySet();
}

} // namespace Orbis
