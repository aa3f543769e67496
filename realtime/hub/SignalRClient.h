#pragma once
#include "engine/base/CodeName.h"
#include "engine/base/Guid.h"
#include "engine/tasks/Task.h"
#include "realtime/hub/HubMessage.h"
#include "realtime/hub/HubOptions.h"
#include "realtime/hub/IHubListener.h"
#include "realtime/hub/ISignalRClientListener.h"
#include "realtime/hub/SignalRConnectionState.h"
#include "realtime/hub/SignalRLogger.h"
#include "realtime/hub/SignalRReconnectionConfig.h"
#include "realtime/hub/SignalRResponse.h"

namespace Kwex::Realtime {

class HubConnection;

/// One connection to the hub, in typed messages. It knows no game. Main thread only: BuildHub, RegisterHubListener, Start,
/// Send and Invoke, Stop. What the network or the server does wrong is a failed response; only misuse is an error.
class SignalRClient final : public Orbis::Shared, private ISignalRClientListener {
public:
    /// The listener must outlive the client, or stop it.
    SignalRClient(HubOptions options, ISignalRClientListener& listener);
    ~SignalRClient() override;

    SignalRConnectionState ConnectionState() const;

    /// Once, and again after a failed start. After Stop the client is spent.
    void BuildHub(SignalRLogLevel logLevel, Orbis::Guid token, std::string languageCode, std::string versionNumber,
        SignalRReconnectionConfig reconnectionConfig = {});

    /// Binds the methods that the interface T lists, and holds the listener until the connection is stopped. What a method
    /// throws is logged, as is a message that cannot be read; later messages come as usual.
    template <std::derived_from<IHubListener> T>
    void RegisterHubListener(const Orbis::Ref<T>& listener)
    {
        CheckHubInstance();
        for (const HubMethod<T>& method : T::Methods()) {
            const std::string name = Orbis::ShortCodeNameOf(typeid(T)) + '.' + std::string(method.Name);
            RegisterHubMethod(
                name, method.Target, [listener, call = method.Call](std::string_view json) { call(*listener, json); });
        }
    }

    Orbis::Task<SignalRResponse> Start(Tamber::ServiceCode startCode);

    /// Has ended when it returns: it waits neither for the server nor for a frame.
    Orbis::Task<SignalRResponse> Stop(Tamber::ServiceCode stopCode);

    /// Ends when the message is written; the server doesn't answer.
    Orbis::Task<SignalRResponse> Send(HubMessage message);

    /// Ends with the server's completion, whose result is JSON text.
    Orbis::Task<SignalRResponseOf<std::string>> Invoke(HubMessage message);

    template <class Result>
    Orbis::Task<SignalRResponseOf<Result>> Invoke(HubMessage message)
    {
        const SignalRResponseOf<std::string> answer = co_await Invoke(std::move(message));
        SignalRResponseOf<Result> response{{answer}};
        try {
            if (answer.Ok())
                response.Data = Orbis::ReadRecord<Result>(answer.Data, Orbis::RecordRules::Hub());
        } catch (const Orbis::Error&) {
            response.Exception = std::current_exception();
        }
        co_return response;
    }

private:
    void OnClientClosed(const std::exception_ptr& error) override;
    void OnClientReconnecting(const std::exception_ptr& error) override;
    void OnClientReconnected(const std::string& connectionId) override;

    void RegisterHubMethod(std::string_view name, std::string_view target, std::function<void(std::string_view)> call);
    void CheckHubInstance() const;

    const HubOptions Options;
    ISignalRClientListener& Listener;
    Orbis::Ref<HubConnection> Connection;
};

} // namespace Kwex::Realtime
