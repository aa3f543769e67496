#pragma once
#include "engine/tasks/OutsideWork.h"

#include <condition_variable>
#include <deque>
#include <functional>
#include <mutex>
#include <thread>
#include <vector>

namespace Orbis {

/// Threads for work that must not hold up a frame. They start with the first piece of work. A single one does its work
/// in the order given.
class Workers {
public:
    explicit Workers(unsigned count) : Count(count) {}
    ~Workers() { Finish(); }

    void Run(std::function<void()> work);

    /// Returns when all is done that was asked for: what a player saved just before leaving must reach the disk.
    /// Work that comes after that is dropped.
    void Finish();

private:
    struct Job {
        OutsideWork UnderWay;
        std::function<void()> Work;
    };

    void Loop();

    unsigned Count;
    std::mutex Mutex;
    std::condition_variable Changed;
    std::deque<Job> Waiting;
    std::vector<std::thread> Threads;
    unsigned Working = 0; // threads that will still look at the list
    bool IsFinishing = false;
};

} // namespace Orbis
