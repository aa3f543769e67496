#include "engine/tasks/TaskState.h"

#include "engine/base/Console.h"
#include "engine/tasks/Scheduler.h"

namespace Orbis {

bool TaskState::Wait(TaskWaiter& waiter)
{
    waiter.OnMain = Scheduler::IsMainThread();
    std::lock_guard lock(Lock);
    if (IsDone())
        return false;
    waiter.Linked = true;
    waiter.Previous = Last;
    (Last ? Last->Next : First) = &waiter;
    Last = &waiter;
    if (Producers.load(std::memory_order_acquire) == 0 && Scheduler::Exists()) // too late for the last one to free this waiter
        SettleByPost();
    return true;
}

void TaskState::StopWaiting(TaskWaiter& waiter)
{
    std::lock_guard lock(Lock);
    if (waiter.Linked)
        Unlink(waiter);
}

void TaskState::RemoveProducer()
{
    if (Producers.fetch_sub(1, std::memory_order_acq_rel) == 1 && !IsDone() && HasWaiters())
        Settle();
}

void TaskState::SetError(std::exception_ptr error)
{
    try {
        std::rethrow_exception(error);
    } catch (const CancelledError&) {
        Cancelled = true;
    } catch (...) {
    }
    Error = std::move(error);
}

void TaskState::Publish()
{
    bool report;
    bool isAwaited;
    {
        std::lock_guard lock(Lock);
        Done.store(true, std::memory_order_release);
        report = Reporting;
        isAwaited = First;
    }
    if (report && Error)
        Console::Report(Error);
    if (isAwaited)
        Settle();
}

bool TaskState::TryFail(std::exception_ptr error)
{
    if (!Claim())
        return false;
    const Ref<TaskState> keep(this); // a resumed waiter may destroy the source
    SetError(std::move(error));
    Publish();
    return true;
}

void TaskState::ReportErrors()
{
    {
        std::lock_guard lock(Lock);
        Reporting = true;
        if (!IsDone())
            return;
    }
    if (Error)
        Console::Report(Error);
}

/// Resuming is a nested call, and a long chain of waiting tasks would overflow the stack. Beyond this
/// depth the rest waits until the calls have returned.
static constexpr int DeepestNesting = 100;
static thread_local int Nesting = 0;
static thread_local std::vector<Ref<TaskState>> Postponed;

/// Resumes the waiters, or frees them if there will never be a result. Those that began to wait on
/// the main thread are left for it.
void TaskState::Settle()
{
    const Ref<TaskState> keep(this); // a resumed frame may hold the last handle
    if (Nesting == DeepestNesting) {
        Postponed.push_back(keep);
        return;
    }
    Nesting++;
    const bool onMain = Scheduler::IsMainThread();
    while (TaskWaiter* waiter = Take(onMain)) {
        if (IsDone())
            waiter->Frame.resume();
        else
            waiter->Frame.destroy();
    }
    if (!onMain && HasWaiters())
        SettleByPost();
    Nesting--;
    while (Nesting == 0 && !Postponed.empty()) {
        const auto next = std::move(Postponed.back());
        Postponed.pop_back();
        next->Settle();
    }
}

bool TaskState::HasWaiters()
{
    std::lock_guard lock(Lock);
    return First;
}

void TaskState::SettleByPost()
{
    Scheduler::Current().Queue.Post([keep = Ref<TaskState>(this)] { keep->Settle(); });
}

TaskWaiter* TaskState::Take(bool onMain)
{
    std::lock_guard lock(Lock);
    for (TaskWaiter* waiter = First; waiter; waiter = waiter->Next)
        if (onMain || !waiter->OnMain) {
            Unlink(*waiter);
            return waiter;
        }
    return nullptr;
}

void TaskState::Unlink(TaskWaiter& waiter)
{
    (waiter.Previous ? waiter.Previous->Next : First) = waiter.Next;
    (waiter.Next ? waiter.Next->Previous : Last) = waiter.Previous;
    waiter.Linked = false;
    waiter.Previous = waiter.Next = nullptr;
}

} // namespace Orbis
