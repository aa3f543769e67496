#pragma once
#include "engine/base/Ref.h"
#include "engine/tasks/SpinLock.h"

#include <coroutine>
#include <exception>
#include <mutex>
#include <optional>

namespace Orbis {

/// A coroutine that waits for a task. It lies inside the waiting frame, so waiting allocates
/// nothing, and a frame that is dropped takes itself off the list.
struct TaskWaiter {
    std::coroutine_handle<> Frame;
    bool OnMain = false;
    bool Linked = false;
    TaskWaiter* Previous = nullptr;
    TaskWaiter* Next = nullptr;
};

/// What a task's handles and its producers share.
///
/// Handles only read. Producers (a TaskSource or the running coroutine) are counted apart: once the
/// last is gone without a result, nothing can ever resume the waiters, so their frames are freed.
/// Counting handles too would keep them for ever, as a waiting frame usually holds the handle.
class TaskState : public Shared {
public:
    bool IsDone() const { return Done.load(std::memory_order_acquire); }
    bool IsCancelled() const { return IsDone() && Cancelled; }
    std::exception_ptr Failure() const { return IsDone() ? Error : nullptr; }
    void ThrowIfFailed() const
    {
        if (Error)
            std::rethrow_exception(Error);
    }

    /// False if a result came first; the caller then continues without suspending.
    bool Wait(TaskWaiter& waiter);
    void StopWaiting(TaskWaiter& waiter);

    void AddProducer() { Producers.fetch_add(1, std::memory_order_relaxed); }
    void RemoveProducer();

    /// The first claim wins and must be followed by Publish.
    bool Claim() { return !Claimed.exchange(true); }
    void SetError(std::exception_ptr error);
    void Publish();
    bool TryFail(std::exception_ptr error);

    /// Sends an error nobody waits for to the console.
    void ReportErrors();

private:
    void Settle();
    bool HasWaiters();
    void SettleByPost();
    TaskWaiter* Take(bool onMain);
    void Unlink(TaskWaiter& waiter);

    TaskWaiter* First = nullptr;
    TaskWaiter* Last = nullptr;
    std::exception_ptr Error;
    std::atomic<int> Producers{0};
    SpinLock Lock; // guards the list and the step to Done
    std::atomic<bool> Claimed{false};
    std::atomic<bool> Done{false};
    bool Cancelled = false;
    bool Reporting = false;
};

template <class T>
class TaskResult : public TaskState {
public:
    std::optional<T> Value;
};

template <>
class TaskResult<void> : public TaskState {};

} // namespace Orbis
