#pragma once
#include "engine/base/CodeName.h"
#include "framework/events/EventStream.h"

namespace Kwex::Tamber {

class IDomainEvent {
public:
    virtual ~IDomainEvent() = default;
};

/// The process's hub of domain events: one stream for each event interface. For the main thread.
class DomainEventsStream {
public:
    template <std::derived_from<IDomainEvent> Interface>
    static void Raise(std::type_identity_t<Ref<Interface>> event)
    {
        if constexpr (std::is_base_of_v<Shared, Interface>) // only what can be made is Shared
            throw InvalidOperationError(
                "Domain Event raised without event interface. Got: " + ShortCodeNameOf(typeid(Interface)));
        else
            GetOrCreateStream<Interface>()->OnNext(event);
    }

    template <std::derived_from<IDomainEvent> Interface>
    static Ref<EventObservable<Ref<Interface>>> GetStream()
    {
        return GetOrCreateStream<Interface>();
    }

private:
    template <class Interface>
    static const Ref<EventStream<Ref<Interface>>>& GetOrCreateStream()
    {
        static const auto stream = MakeRef<EventStream<Ref<Interface>>>();
        return stream;
    }
};

} // namespace Kwex::Tamber
