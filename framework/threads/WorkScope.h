#pragma once
#include "engine/tasks/Tasks.h"
#include "framework/Tamber.h"

namespace Kwex::Tamber {

/// The background work of one life of the application. Once it has ended, work still finishes but its results are dropped:
/// whoever waits is freed without going on, so nothing of an application that was reset wakes up inside the next.
class WorkScope final : public Shared {
public:
    void End() { IsOver = true; }
    bool HasEnded() const { return IsOver; }

    /// `if (scope->HasEnded()) co_await WorkScope::Abandon();` frees the coroutine, and all that wait for it.
    static Task<> Abandon()
    {
        const TaskSource<> never;
        Scheduler::Current().Queue.Post([never] {});
        return never.Task();
    }

    /// For work that others share, such as an asset's load: ends as it does, unless the scope has ended by then.
    template <class T>
    Task<T> Follow(Task<T> work)
    {
        co_await WhenAny(work);
        if (HasEnded())
            co_await Abandon();
        co_return work.Result();
    }

    /// Runs the function on a worker, and ends on the main thread, never inside this call.
    template <class Function, class T = std::invoke_result_t<Function>>
    Task<T> Run(Function function)
    {
        const TaskSource<T> source;
        Scheduler::Current().Workers.Run([scope = Ref(this), source, function = std::move(function)]() mutable {
            try {
                if constexpr (std::is_void_v<T>) {
                    function();
                    scope->Deliver([source] { source.TrySet(); });
                } else {
                    scope->Deliver([source, result = function()]() mutable { source.TrySet(std::move(result)); });
                }
            } catch (...) {
                scope->Deliver([source, error = std::current_exception()] { source.TryFail(error); });
            }
        });
        return source.Task();
    }

private:
    void Deliver(std::function<void()> outcome)
    {
        Scheduler::Current().Queue.Post([scope = Ref(this), outcome = std::move(outcome)] {
            if (!scope->HasEnded())
                outcome();
        });
    }

    std::atomic<bool> IsOver = false;
};

} // namespace Kwex::Tamber
