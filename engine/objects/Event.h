#pragma once
#include "engine/base/Console.h"
#include "engine/objects/ObjectRef.h"

#include <functional>
#include <memory>
#include <vector>

namespace Orbis {

/// Ends a subscription when it goes out of scope or is overwritten. May outlive the event.
class Subscription {
public:
    Subscription() = default;
    explicit Subscription(std::shared_ptr<bool> active) : Active(std::move(active)) {}
    Subscription(Subscription&& other) noexcept = default;
    Subscription& operator=(Subscription&& other) noexcept
    {
        End();
        Active = std::move(other.Active);
        return *this;
    }
    ~Subscription() { End(); }

    void End()
    {
        if (Active)
            *Active = false;
        Active = nullptr;
    }
    explicit operator bool() const { return Active != nullptr; }

private:
    std::shared_ptr<bool> Active;
};

/// Calls its subscribers in the order they came; an error in one is logged and the others run. During a call they may
/// subscribe, leave, be destroyed, or destroy the event: who left is not called any more, who came waits for the next call.
/// Main thread only.
template <class... Args>
class Event {
public:
    using Handler = std::function<void(Args...)>;

    Event() = default;
    Event(const Event&) = delete;
    Event& operator=(const Event&) = delete;

    /// Lasts as long as what it returns.
    [[nodiscard]] Subscription Subscribe(Handler handler)
    {
        auto active = std::make_shared<bool>(true);
        Add({active, {}, std::move(handler)});
        return Subscription(std::move(active));
    }

    /// Lasts until the owner is destroyed, so the handler may capture the owner's `this`.
    void Subscribe(const Object& owner, Handler handler) { Add({nullptr, owner.Life(), std::move(handler)}); }

    template <class Owner, class Declaring, class... Parameters>
    void Subscribe(Owner& owner, void (Declaring::*method)(Parameters...))
    {
        Subscribe(owner, [&owner, method](Args... args) { (owner.*method)(args...); });
    }

    /// Ends what this owner subscribed.
    void Unsubscribe(const Object& owner)
    {
        EndWhere([&](const Entry& entry) { return entry.Owner == owner.Life(); });
    }

    void Clear()
    {
        EndWhere([](const Entry&) { return true; });
    }

    void operator()(Args... args) const
    {
        const auto called = Entries; // Add leaves a list alone that is being called
        if (!called)
            return;
        for (const auto& entry : *called)
            if (entry->IsActive())
                Guard([&] { entry->Call(args...); });
    }

private:
    struct Entry {
        std::shared_ptr<bool> Active; // null where there is an owner
        LifeKey Owner;
        Handler Call;

        bool IsActive() const { return Active ? *Active : Owner.IsAlive(); }
    };
    using List = std::vector<std::shared_ptr<Entry>>;

    void Add(Entry entry)
    {
        if (Entries.use_count() != 1)
            Entries = Entries ? std::make_shared<List>(*Entries) : std::make_shared<List>();
        if (Entries->size() == Entries->capacity()) // rarely enough to cost nothing
            std::erase_if(*Entries, [](const auto& old) { return !old->IsActive(); });
        Entries->push_back(std::make_shared<Entry>(std::move(entry)));
    }

    template <class Test>
    void EndWhere(Test test)
    {
        if (!Entries)
            return;
        auto kept = std::make_shared<List>();
        for (const auto& entry : *Entries) {
            if (test(*entry)) { // a call under way still has it in its list
                entry->Active = nullptr;
                entry->Owner = {};
            } else {
                kept->push_back(entry);
            }
        }
        Entries = std::move(kept);
    }

    std::shared_ptr<List> Entries;
};

} // namespace Orbis
