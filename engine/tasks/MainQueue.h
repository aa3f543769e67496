#pragma once
#include <functional>
#include <mutex>
#include <vector>

namespace Orbis {

/// Work handed to the main thread. Posting never runs anything inline, also not on the main thread.
class MainQueue {
public:
    void Post(std::function<void()> work);

    /// Runs what was posted before the call. What that posts waits for the next call, so work that posts itself again
    /// cannot stall the frame.
    void RunSnapshot();

    bool IsEmpty();
    void Clear();

private:
    using Batch = std::vector<std::function<void()>>;

    std::mutex Mutex;
    Batch Waiting;
    Batch Spare; // keeps its room from frame to frame
};

} // namespace Orbis
