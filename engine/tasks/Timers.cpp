/*
 * Keeps sources in a map sorted by due time, from which Fire takes the front part that is due.
 */
#include "engine/tasks/Timers.h"

#include <vector>

namespace Orbis {

// Sources are set and dropped outside the lock: whoever waits for one may add the next.

Timers::Key Timers::Add(TimeSpan due, const TaskSource<>& source)
{
    const std::lock_guard lock(Mutex);
    // Added breaks ties: two timers due at 500 get the keys (500, 0) and (500, 1), so both fit and
    // fire in that order.
    return Waiting.emplace(Key(due, Added++), source).first->first;
}

void Timers::Remove(const Key& key)
{
    // Declared before the lock and so destroyed after it: dropping the last source may free a
    // waiting frame, whose destructors may come back here.
    decltype(Waiting)::node_type removed;
    const std::lock_guard lock(Mutex);
    removed = Waiting.extract(key);
}

void Timers::Fire(TimeSpan now)
{
    std::vector<TaskSource<>> due;
    {
        const std::lock_guard lock(Mutex);
        for (auto timer = Waiting.begin(); timer != Waiting.end() && timer->first.first <= now; timer = Waiting.erase(timer))
            due.push_back(timer->second);
    }
    for (const TaskSource<>& source : due)
        source.TrySet();
}

std::size_t Timers::Count()
{
    const std::lock_guard lock(Mutex);
    return Waiting.size();
}

void Timers::Clear()
{
    decltype(Waiting) dropped;
    const std::lock_guard lock(Mutex);
    dropped.swap(Waiting);
}

} // namespace Orbis
