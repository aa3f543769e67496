#pragma once
#include "engine/base/TimeSpan.h"
#include "engine/tasks/TaskSource.h"

#include <map>
#include <mutex>

namespace Orbis {

/// Sources that are set when real time reaches theirs: the earliest first, equal times in the order added.
class Timers {
public:
    using Key = std::pair<TimeSpan, std::uint64_t>;

    Key Add(TimeSpan due, const TaskSource<>& source);
    void Remove(const Key& key);

    /// Those that are added meanwhile wait for the next call, so a loop around a delay of nothing cannot stall the frame.
    void Fire(TimeSpan now);

    std::size_t Count();
    void Clear();

private:
    std::mutex Mutex;
    std::map<Key, TaskSource<>> Waiting;
    std::uint64_t Added = 0;
};

} // namespace Orbis
