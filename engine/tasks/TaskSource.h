#pragma once
#include "engine/tasks/TaskState.h"

namespace Orbis {

template <class T = void>
class Task;

/// The writing end of a task. Copies write to the same task; the first result wins. When all copies
/// are gone without a result, whoever waits is freed silently: only destructors run.
template <class T = void>
class TaskSource {
public:
    TaskSource() { State->AddProducer(); }
    TaskSource(const TaskSource& other) : State(other.State) { State->AddProducer(); }
    TaskSource& operator=(const TaskSource& other)
    {
        TaskSource copy(other);
        std::swap(State, copy.State);
        return *this;
    }
    ~TaskSource() { State->RemoveProducer(); }

    Orbis::Task<T> Task() const { return Orbis::Task<T>(State); }
    bool IsDone() const { return State->IsDone(); }

    template <class... Result>
    bool TrySet(Result&&... result) const
    {
        const auto state = State; // a resumed waiter may destroy this source
        if (!state->Claim())
            return false;
        if constexpr (!std::is_void_v<T>)
            state->Value.emplace(std::forward<Result>(result)...);
        state->Publish();
        return true;
    }

    bool TryFail(std::exception_ptr error) const { return State->TryFail(std::move(error)); }
    bool TryCancel() const { return TryFail(std::make_exception_ptr(CancelledError())); }

private:
    friend class Component; // cancels the sources that it gave out

    Ref<TaskResult<T>> State = MakeRef<TaskResult<T>>();
};

} // namespace Orbis
