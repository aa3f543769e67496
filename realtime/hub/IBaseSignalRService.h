#pragma once
#include "engine/tasks/Task.h"
#include "framework/services/IService.h"
#include "framework/services/ServiceResponse.h"
#include "realtime/hub/SignalRClient.h"

namespace Kwex::Realtime {

/// The hub as the other services see it. Main thread only.
class IBaseSignalRService : public virtual Tamber::IService {
public:
    virtual SignalRConnectionState ConnectionState() const = 0;

    /// Builds a new connection, has every hub register on it, and connects. May be called again after a failure.
    virtual Orbis::Task<Tamber::ServiceResponse> Start() = 0;
    virtual Orbis::Task<Tamber::ServiceResponse> Stop() = 0;

    /// `RegisterHub<IEchoHub>(Ref(this))`, during a start. The listener also hears of the connection, once however many
    /// interfaces it registers.
    template <std::derived_from<IHubListener> T>
    void RegisterHub(const Orbis::Ref<T>& listener)
    {
        AddHubListener(listener).RegisterHubListener(listener);
    }

    /// `Send(Wire::PartyPlayerReady{})`. Without a connection the response is a failure, and the message is lost.
    virtual Orbis::Task<Tamber::ServiceResponse> Send(HubMessage message) = 0;

protected:
    /// Gives the client on which its methods are to be bound.
    virtual SignalRClient& AddHubListener(Orbis::Ref<IHubListener> listener) = 0;
};

} // namespace Kwex::Realtime
