#pragma once
#include "engine/tasks/Tasks.h"
#include "framework/Tamber.h"

#include <functional>

/// The way to the main thread, from any thread. Posted work never runs inside the call, also not on the main thread: it
/// waits for the frame's next turn of the main queue.
namespace Kwex::Tamber::ThreadContext {

inline bool OnMainThread()
{
    return Scheduler::IsMainThread();
}

/// What the action throws is logged and goes no further.
void RunOnMainThread(std::function<void()> action);

/// Ends when the action has run, or with what it threw.
template <std::invocable Action>
    requires std::is_void_v<std::invoke_result_t<Action>>
Task<> RunOnMainThreadAsync(Action action)
{
    co_await NextPost();
    action();
}

/// Ends as the task does that the function returns. The function lives until then.
template <std::invocable Function>
    requires(!std::is_void_v<std::invoke_result_t<Function>>)
std::invoke_result_t<Function> RunOnMainThreadAsync(Function function)
{
    co_await NextPost();
    co_return co_await function();
}

} // namespace Kwex::Tamber::ThreadContext
