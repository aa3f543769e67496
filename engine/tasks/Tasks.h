#pragma once
#include "engine/tasks/Scheduler.h"
#include "engine/tasks/Task.h"

#include <stop_token>
#include <vector>

namespace Orbis {

Task<> CompletedTask();

template <class T>
Task<T> CompletedTask(T result)
{
    co_return std::move(result);
}

/// Ends after so much real time of the engine's clock, on the main thread, or as cancelled.
Task<> Delay(TimeSpan span, std::stop_token cancel = {});

/// `co_await NextPost()` goes on with the next snapshot of the main queue, from whichever thread.
struct NextPost {
    bool await_ready() const { return false; }
    void await_suspend(std::coroutine_handle<> frame);
    void await_resume() const {}

    Ref<Shared> StillWaiting; // goes with the frame
};

/// Ends when all have ended; then throws the first error in the order given.
Task<> WhenAll(std::vector<Task<>> tasks);

/// The task without its result, to wait for tasks of different kinds together.
template <class T>
Task<> WithoutResult(Task<T> task)
{
    (void)co_await task;
}

template <class T>
Task<std::vector<T>> WhenAll(std::vector<Task<T>> tasks)
{
    std::vector<Task<>> ends;
    for (const Task<T>& task : tasks)
        ends.push_back(WithoutResult(task));
    co_await WhenAll(std::move(ends));
    std::vector<T> results;
    for (const Task<T>& task : tasks)
        results.push_back(task.Result());
    co_return std::move(results);
}

/// The index of the task that ends first, however it ends; of several that have ended, the lowest. The others run on.
Task<std::size_t> WhenAny(std::vector<Task<>> tasks);

template <class... T>
Task<std::size_t> WhenAny(Task<T>... tasks)
{
    return WhenAny(std::vector<Task<>>{WithoutResult(tasks)...});
}

/// Runs the function on one of the given threads. It must not touch objects.
template <class Function, class T = std::invoke_result_t<Function>>
Task<T> RunOn(Workers& workers, Function function)
{
    const TaskSource<T> source;
    workers.Run([source, function = std::move(function)]() mutable {
        try {
            if constexpr (std::is_void_v<T>) {
                function();
                source.TrySet();
            } else {
                source.TrySet(function());
            }
        } catch (...) {
            source.TryFail(std::current_exception());
        }
    });
    return source.Task();
}

template <class Function>
auto RunOnWorker(Function function)
{
    return RunOn(Scheduler::Current().Workers, std::move(function));
}

} // namespace Orbis
