#pragma once
#include "engine/objects/Event.h"
#include "engine/tasks/Scheduler.h"
#include "framework/Tamber.h"

#include <deque>

namespace Kwex::Tamber {

/// What the phone holds for the game. Each item is handed over once, in order and never inside a call; it waits while nobody
/// receives, as during the boot or a reset.
template <class Item>
class Inbox final : public Shared {
public:
    void Add(Item item)
    {
        Waiting.push_back(std::move(item));
        DeliverSoon();
    }

    /// In place of any former receiver.
    [[nodiscard]] Subscription Receive(std::function<void(const Item&)> receiver)
    {
        Receiver = std::move(receiver);
        IsReceiving = std::make_shared<bool>(true);
        DeliverSoon();
        return Subscription(IsReceiving);
    }

private:
    void DeliverSoon()
    {
        Scheduler::Current().Queue.Post([self = Ref(this)] { self->Deliver(); });
    }

    void Deliver()
    {
        while (IsReceiving && *IsReceiving && !Waiting.empty()) {
            const Item item = std::move(Waiting.front());
            Waiting.pop_front();
            Guard([&, receiver = Receiver] { receiver(item); });
        }
    }

    std::deque<Item> Waiting;
    std::function<void(const Item&)> Receiver;
    std::shared_ptr<bool> IsReceiving;
};

} // namespace Kwex::Tamber
