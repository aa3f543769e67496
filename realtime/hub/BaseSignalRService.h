#pragma once
#include "framework/services/BaseService.h"
#include "framework/services/ListenerSet.h"
#include "framework/threads/WorkScope.h"
#include "realtime/hub/IBaseSignalRService.h"

namespace Kwex::Realtime {

/// What a game's hub service derives from. It owns a client for each start, relays what becomes of the connection to the
/// registered hubs, and answers in the framework's responses.
class BaseSignalRService : public Tamber::BaseService,
                           public virtual IBaseSignalRService,
                           public virtual Tamber::IShutdownListener,
                           private ISignalRClientListener {
public:
    using IBaseSignalRService::Start;
    using IBaseSignalRService::Stop;

    SignalRConnectionState ConnectionState() const final;
    Orbis::Task<Tamber::ServiceResponse> Send(HubMessage message) final;

    /// Ends with the server's completion.
    Orbis::Task<Tamber::ServiceResponse> Invoke(HubMessage message);

    template <class Result>
    Orbis::Task<Tamber::ServiceResponseOf<Result>> Invoke(HubMessage message)
    {
        if (!Client)
            co_return Tamber::ServiceResponseOf<Result>({}, NoClient(message.RequestCode));
        co_return co_await Answer(Client->Invoke<Result>(std::move(message)));
    }

    /// The hubs hear nothing more, and whoever waits for a response is freed without going on.
    void Shutdown() final;

protected:
    explicit BaseSignalRService(const Tamber::ServiceUtils& utils) : BaseService(utils) {}

    /// The connection of a former client ends with it, unheard.
    void CreateAndBuild(std::string url, Orbis::Guid token, std::string languageCode, std::string versionNumber,
        SignalRReconnectionConfig reconnectionConfig, SignalRLogLevel logLevel);

    Orbis::Task<Tamber::ServiceResponse> Start(Tamber::ServiceCode startCode);
    Orbis::Task<Tamber::ServiceResponse> Stop(Tamber::ServiceCode stopCode);

    // These run before the hubs hear of it. What a hook or a hub throws ends the relay, and is logged.
    virtual void OnClosed(const std::exception_ptr& /*error*/) {}
    virtual void OnReconnecting(const std::exception_ptr& /*error*/) {}
    virtual void OnReconnected(const std::string& /*connectionId*/) {}

private:
    SignalRClient& AddHubListener(Orbis::Ref<IHubListener> listener) final;
    void OnClientClosed(const std::exception_ptr& error) final;
    void OnClientReconnecting(const std::exception_ptr& error) final;
    void OnClientReconnected(const std::string& connectionId) final;

    static Tamber::ServiceResponse NoClient(Tamber::ServiceCode code);

    template <class Response>
    auto Answer(Orbis::Task<Response> operation) -> Orbis::Task<decltype(operation.Result().ToServiceResponse())>
    {
        const bool wasShutDown = IsShutDown;
        const Response response = co_await operation;
        if (IsShutDown && !wasShutDown)
            co_await Tamber::WorkScope::Abandon();
        co_return response.ToServiceResponse();
    }

    Orbis::Ref<SignalRClient> Client;
    Tamber::ListenerSet<IHubListener> HubListeners;
    bool IsShutDown = false;
};

} // namespace Kwex::Realtime
