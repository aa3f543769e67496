#pragma once
#include "engine/tasks/Task.h"
#include "framework/phone/ports/Ports.h"

namespace Kwex::Tamber {

/// The names under which messages can be pushed to this device. Each is empty where the device has none.
class IPushMessaging {
public:
    using Simulated = class SimulatedPushMessaging;

    virtual ~IPushMessaging() = default;

    /// Asks the player's leave where the system wants that, and gives the system's own token.
    virtual Task<std::string> RequestAuthorization() = 0;

    /// That of the messaging service.
    virtual Task<std::string> GetToken() = 0;
};

class SimulatedPushMessaging final : public SimulatedPort, public IPushMessaging {
public:
    Task<std::string> RequestAuthorization() override;
    Task<std::string> GetToken() override { co_return MessagingToken; }

    std::string SystemToken;
    std::string MessagingToken = "simulated-device";
};

} // namespace Kwex::Tamber
