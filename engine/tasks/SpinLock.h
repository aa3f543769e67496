#pragma once
#include <atomic>
#include <thread>

namespace Orbis {

/// For a few pointer moves that threads hardly ever meet in. It takes a byte, and half the atomic steps of a mutex.
/// Its methods are spelt as std::lock_guard needs them.
class SpinLock {
public:
    void lock() noexcept
    {
        while (IsHeld.exchange(true, std::memory_order_acquire))
            std::this_thread::yield();
    }
    void unlock() noexcept { IsHeld.store(false, std::memory_order_release); }

private:
    std::atomic<bool> IsHeld{false};
};

} // namespace Orbis
