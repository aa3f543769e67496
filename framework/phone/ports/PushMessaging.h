#pragma once
#include "engine/tasks/Task.h"
#include "framework/phone/ports/Inbox.h"
#include "framework/phone/ports/Ports.h"

namespace Kwex::Tamber {

struct PushMessage {
    std::string Id;
    std::map<std::string, std::string> Data;
    bool NotificationOpened = false; // the player opened the game through it
};

/// Messages from the backend to this device.
class IPushMessaging {
public:
    using Simulated = class SimulatedPushMessaging;

    virtual ~IPushMessaging() = default;

    /// The name under which the device is reached. The task fails where the service does.
    virtual Task<std::string> GetToken() = 0;

    /// Messages wait while nobody receives them.
    [[nodiscard]] virtual Subscription Receive(std::function<void(const PushMessage&)> receiver) = 0;

    Event<const std::string&> TokenRefreshed;
};

class SimulatedPushMessaging final : public SimulatedPort, public IPushMessaging {
public:
    Task<std::string> GetToken() override;
    Subscription Receive(std::function<void(const PushMessage&)> receiver) override;

    void Push(std::map<std::string, std::string> data, bool isOpened);

    std::string MessagingToken = "simulated-device";
    bool RefusesToken = false;

private:
    const Ref<Inbox<PushMessage>> Messages = MakeRef<Inbox<PushMessage>>();
    int Pushed = 0;
};

} // namespace Kwex::Tamber
