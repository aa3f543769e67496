#pragma once
#include "framework/utilities/Disposable.h"

#include <algorithm>
#include <functional>

namespace Kwex::Tamber {

template <class T>
class FirstEventObservable;
template <class T, class Result>
class SelectEventObservable;

/// Values that come over time; none is kept for those who subscribe later. For the main thread; make them with MakeRef.
template <class T>
class EventObservable : public Shared {
public:
    using ValueCallback = std::function<void(const T&)>;
    using EndCallback = std::function<void()>;

    /// Lasts until the result is disposed, or the stream completes or goes.
    virtual Ref<IDisposable> Subscribe(ValueCallback onNext, EndCallback onCompleted = {}) = 0;

    template <class Mapping, class Result = std::remove_cvref_t<std::invoke_result_t<Mapping, const T&>>>
    Ref<EventObservable<Result>> Select(Mapping mapping)
    {
        return MakeRef<SelectEventObservable<T, Result>>(Ref(this), std::move(mapping));
    }

    /// Only the first value, for one subscriber.
    Ref<EventObservable> First() { return MakeRef<FirstEventObservable<T>>(Ref(this)); }
};

/// Publishes over a copy of its subscriptions: who comes meanwhile waits for the next value, who leaves is skipped. Unlike
/// the engine's Event it catches nothing: a subscriber's error ends the round and reaches the publisher.
template <class T>
class EventStream final : public EventObservable<T>, public IDisposable {
public:
    using typename EventObservable<T>::ValueCallback;
    using typename EventObservable<T>::EndCallback;

    ~EventStream() override { Dispose(); }

    Ref<IDisposable> Subscribe(ValueCallback onNext, EndCallback onCompleted = {}) override
    {
        const auto observer = MakeRef<EventObserver>();
        if (!IsDisposed) {
            observer->Stream = this;
            observer->OnNext = std::move(onNext);
            observer->OnCompleted = std::move(onCompleted);
            EventObservers.push_back(observer);
        }
        return observer;
    }

    void OnNext(const T& value)
    {
        for (const Ref<EventObserver>& observer : std::vector(EventObservers))
            if (const ValueCallback callback = observer->OnNext) // a copy, as it may dispose its own subscription
                callback(value);
    }

    /// Ends all subscriptions, each after its completion callback. The stream stays usable.
    void OnCompleted()
    {
        for (const Ref<EventObserver>& observer : std::vector(EventObservers)) {
            if (const EndCallback callback = observer->OnCompleted)
                callback();
            observer->Dispose();
        }
    }

    /// Ends all subscriptions without a word, and the stream with them.
    void Dispose() override
    {
        IsDisposed = true;
        for (const Ref<EventObserver>& observer : std::exchange(EventObservers, {}))
            observer->Dispose();
    }

private:
    struct EventObserver final : Shared, IDisposable {
        void Dispose() override
        {
            const Ref<EventObserver> self(this);
            if (EventStream* const stream = std::exchange(Stream, nullptr))
                std::erase(stream->EventObservers, self);
            OnNext = nullptr;
            OnCompleted = nullptr;
        }

        EventStream* Stream = nullptr;
        ValueCallback OnNext;
        EndCallback OnCompleted;
    };

    std::vector<Ref<EventObserver>> EventObservers;
    bool IsDisposed = false;
};

template <class T, class Result>
class SelectEventObservable final : public EventObservable<Result> {
public:
    using Mapping = std::function<Result(const T&)>;

    SelectEventObservable(Ref<EventObservable<T>> parent, Mapping mapping)
        : Parent(std::move(parent)), SelectFunc(std::move(mapping))
    {
    }

    Ref<IDisposable> Subscribe(std::function<void(const Result&)> onNext, std::function<void()> onCompleted = {}) override
    {
        return Parent->Subscribe(
            [onNext, mapping = SelectFunc](const T& value) { onNext(mapping(value)); }, std::move(onCompleted));
    }

private:
    Ref<EventObservable<T>> Parent;
    Mapping SelectFunc;
};

template <class T>
class FirstEventObservable final : public EventObservable<T> {
public:
    explicit FirstEventObservable(Ref<EventObservable<T>> parent) : Parent(std::move(parent)) {}

    Ref<IDisposable> Subscribe(std::function<void(const T&)> onNext, std::function<void()> onCompleted = {}) override
    {
        const auto once = [state = State, onNext](const T& value) {
            if (std::exchange(state->GotFirstEvent, true))
                return;
            onNext(value);
            state->EventDisposable->Dispose();
        };
        return State->EventDisposable = Parent->Subscribe(once, std::move(onCompleted));
    }

private:
    /// Apart from the observable, so that a waiting subscription does not keep its own stream alive.
    struct Progress : Shared {
        Ref<IDisposable> EventDisposable;
        bool GotFirstEvent = false;
    };

    Ref<EventObservable<T>> Parent;
    Ref<Progress> State = MakeRef<Progress>();
};

} // namespace Kwex::Tamber
