#pragma once
#include "engine/tasks/LiveFrame.h"
#include "engine/tasks/TaskSource.h"

#include <string_view>
#include <type_traits>

namespace Orbis {

/// Work that ends later, with a result that any number of waiters share.
///
/// As a coroutine it starts at once. If it is a member function it keeps its owner's memory until it
/// ends: after the owner is destroyed it runs on, its members stay readable, and every ObjectRef to
/// the owner is false. Test `IsAlive()` after a wait where that matters.
///
/// A wait begun on the main thread goes on there: at once if the task ends there, else with the next main queue.
template <class T>
class [[nodiscard]] Task {
public:
    class Awaiter {
    public:
        /// The task's handle must last until the wait begins; one that has ended is read without counting an owner.
        explicit Awaiter(const Task& task) : State(task.State.Get()) {}
        explicit Awaiter(Task&& task) : State(task.State.Get()), Kept(std::move(task.State)) {}
        Awaiter(const Awaiter&) = delete;
        ~Awaiter()
        {
            if (Waiter.Linked)
                State->StopWaiting(Waiter);
        }

        bool await_ready() const { return State->IsDone(); }
        bool await_suspend(std::coroutine_handle<> frame)
        {
            Kept = Ref<TaskResult<T>>(State);
            Waiter.Frame = frame;
            return State->Wait(Waiter);
        }
        T await_resume() const
        {
            State->ThrowIfFailed();
            if constexpr (!std::is_void_v<T>)
                return *State->Value;
        }

    private:
        TaskResult<T>* State;
        Ref<TaskResult<T>> Kept;
        TaskWaiter Waiter;
    };

    explicit Task(Ref<TaskResult<T>> state) : State(std::move(state)) {}

    bool IsDone() const { return State->IsDone(); }
    bool IsCancelled() const { return State->IsCancelled(); }
    std::exception_ptr Failure() const { return State->Failure(); } // null unless it has ended with an error
    Awaiter operator co_await() const { return Awaiter(*this); }

    /// The result of a finished task; throws what the task threw.
    T Result() const
    {
        if (!IsDone())
            throw InvalidOperationError("The task has not ended yet: wait for it with co_await.");
        return Awaiter(*this).await_resume();
    }

    /// Nobody will wait: errors go to the console.
    void Forget() const { State->ReportErrors(); }

private:
    Ref<TaskResult<T>> State;
};

/// Publishes the result after the frame is gone, so that waiters find its locals destroyed and its
/// owner released.
template <class T>
struct TaskEnd {
    bool await_ready() const noexcept { return false; }
    template <class Promise>
    void await_suspend(std::coroutine_handle<Promise> frame) const noexcept
    {
        const auto state = std::move(frame.promise().State);
        frame.destroy();
        state->Publish();
    }
    void await_resume() const noexcept {}
};

template <class T>
class TaskPromiseBase {
public:
    TaskPromiseBase(std::coroutine_handle<> frame, const Shared* owner) : Frame(frame), Owner(owner)
    {
        State->AddProducer();
        if (Owner)
            Owner->AddOwner();
    }
    TaskPromiseBase(const TaskPromiseBase&) = delete;
    ~TaskPromiseBase()
    {
        if (!Ended)
            State->RemoveProducer();
        if (Owner)
            Owner->RemoveOwner();
    }

    Task<T> get_return_object() { return Task<T>(State); }
    std::suspend_never initial_suspend() const noexcept { return {}; }
    TaskEnd<T> final_suspend() noexcept
    {
        Ended = true;
        return {};
    }
    void unhandled_exception() { State->SetError(std::current_exception()); }

    Ref<TaskResult<T>> State = MakeRef<TaskResult<T>>();

private:
    LiveFrame Frame;
    const Shared* Owner;
    bool Ended = false;
};

/// The object whose member function a coroutine is; null for a free function.
inline const Shared* OwnerOf()
{
    return nullptr;
}

template <class First, class... Rest>
const Shared* OwnerOf(const First& first, const Rest&...)
{
    if constexpr (std::is_base_of_v<Shared, First>)
        return &first;
    return nullptr;
}

/// A lambda's captures lie in the lambda, which is mostly gone when its coroutine goes on. Its type is
/// complete only after its body, so the promise's constructor, compiled later, has to look.
template <class T>
constexpr bool HasNoCaptures = std::is_empty_v<T>;
template <>
inline constexpr bool HasNoCaptures<void> = true;

template <class T, class Lambda>
class TaskPromise : public TaskPromiseBase<T> {
public:
    template <class... Args>
    explicit TaskPromise(Args&... args)
        : TaskPromiseBase<T>(std::coroutine_handle<TaskPromise>::from_promise(*this), OwnerOf(args...))
    {
        static_assert(HasNoCaptures<Lambda>, "a coroutine lambda takes parameters instead of captures");
    }

    template <class Value = T>
    void return_value(Value&& value)
    {
        this->State->Value.emplace(std::forward<Value>(value));
    }
};

template <class Lambda>
class TaskPromise<void, Lambda> : public TaskPromiseBase<void> {
public:
    template <class... Args>
    explicit TaskPromise(Args&... args)
        : TaskPromiseBase<void>(std::coroutine_handle<TaskPromise>::from_promise(*this), OwnerOf(args...))
    {
        static_assert(HasNoCaptures<Lambda>, "a coroutine lambda takes parameters instead of captures");
    }

    void return_void() const {}
};

/// A class that is incomplete where its own coroutine is compiled is a lambda.
template <class T>
concept IsLambda = !requires { sizeof(T); } || requires { &T::operator(); };

/// What the parameters of a coroutine allow: the first may be its owner or lambda, all others are
/// values, as what they refer to may be gone when the coroutine goes on.
template <class... Args>
struct CoroutineArguments {
    using Lambda = void;
    static constexpr bool Outlive = (... && (!std::is_reference_v<Args> && !std::is_same_v<Args, std::string_view>));
};
template <class Owner, class... Rest>
struct CoroutineArguments<Owner&, Rest...> {
    using Lambda = void;
    static constexpr bool Outlive = std::is_base_of_v<Shared, Owner> && CoroutineArguments<Rest...>::Outlive;
};
template <IsLambda First, class... Rest>
struct CoroutineArguments<First&, Rest...> {
    using Lambda = First;
    static constexpr bool Outlive = CoroutineArguments<Rest...>::Outlive;
};

} // namespace Orbis

template <class T, class... Args>
struct std::coroutine_traits<Orbis::Task<T>, Args...> {
    static_assert(Orbis::CoroutineArguments<Args...>::Outlive,
        "a task coroutine takes its parameters by value; as a member it belongs to a class derived from Shared");
    using promise_type = Orbis::TaskPromise<T, typename Orbis::CoroutineArguments<Args...>::Lambda>;
};
