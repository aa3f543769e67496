#pragma once
#include <atomic>

namespace Orbis {

/// Held while something is under way that no step of the clock hurries: a worker, a request, a file. A headless host
/// then lets its clock run no faster than real time, so that time-outs keep their meaning. Let it go only after the
/// result was handed over.
class OutsideWork {
public:
    OutsideWork() { Count++; }
    OutsideWork(const OutsideWork&) : OutsideWork() {}
    OutsideWork& operator=(const OutsideWork&) = default;
    ~OutsideWork() { Count--; }

    static bool IsUnderWay() { return Count > 0; }

private:
    inline static std::atomic<int> Count{0};
};

} // namespace Orbis
