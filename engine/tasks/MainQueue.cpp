#include "engine/tasks/MainQueue.h"

#include "engine/base/Console.h"

namespace Orbis {

void MainQueue::Post(std::function<void()> work)
{
    const std::lock_guard lock(Mutex);
    Waiting.push_back(std::move(work));
}

void MainQueue::RunSnapshot()
{
    Batch batch = std::move(Spare);
    {
        const std::lock_guard lock(Mutex);
        batch.swap(Waiting);
    }
    for (std::function<void()>& work : batch) {
        Guard(work);
        work = nullptr; // what it captured goes now, not at the end of the batch
    }
    batch.clear();
    Spare = std::move(batch);
}

bool MainQueue::IsEmpty()
{
    const std::lock_guard lock(Mutex);
    return Waiting.empty();
}

void MainQueue::Clear()
{
    Batch dropped; // outlives the lock: a destructor may post
    const std::lock_guard lock(Mutex);
    dropped.swap(Waiting);
}

} // namespace Orbis
