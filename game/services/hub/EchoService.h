/*
 * Sends a text over the hub and takes the reply as a separate message. EchoRequest thus returns
 * nothing, and the reply arrives at OnEchoResponse by way of the table in IEchoHub. RegisterHub
 * has to come first, or no handler is known for the reply.
 */
#pragma once
#include "game/services/GameService.h"
#include "game/services/hub/ISignalRService.h"
#include "game/wire/hub/Echo.h"

namespace Kwex::Valdor {

class IEchoService : public virtual Tamber::IService {
public:
    virtual void RegisterHub() = 0;
    virtual void EchoRequest(std::string message) = 0;
};

class IEchoHub : public virtual IHubListener {
public:
    // The outer braces are the table, the inner ones its single entry of message name and handler.
    static HubMethods<IEchoHub> Methods() { return {{"OnEchoResponse", &IEchoHub::OnEchoResponse}}; }

    virtual void OnEchoResponse(const Wire::EchoResponse& echoResponse) = 0;
};

/// The smallest user of the hub, and the pattern for a new one.
class EchoService final : public GameService, public IEchoService, public IEchoHub {
public:
    using GameService::GameService;

    void RegisterHub() override;
    void EchoRequest(std::string message) override;
    // The method is pure virtual in IEchoHub, so it needs a body even though the reply is dropped.
    void OnEchoResponse(const Wire::EchoResponse&) override {}
};

} // namespace Kwex::Valdor
