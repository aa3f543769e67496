/*
 * Passes a service's calls to its current hub client, and the client's news back to the service's
 * hooks and then to the registered hubs. CreateAndBuild has to come before Start: without a
 * client, calls answer with the failure made by NoClient, while AddHubListener throws. Calls to
 * the client go through Answer, which converts the response and holds back a caller whose wait was
 * overtaken by Shutdown.
 */
#include "realtime/hub/BaseSignalRService.h"

#include "framework/settings/Settings.h"
#include "realtime/hub/HubError.h"

namespace Kwex::Realtime {

using namespace Tamber;

SignalRConnectionState BaseSignalRService::ConnectionState() const
{
    return Client ? Client->ConnectionState() : SignalRConnectionState::Disconnected;
}

void BaseSignalRService::CreateAndBuild(std::string url, Guid token, std::string languageCode, std::string versionNumber,
    SignalRReconnectionConfig reconnectionConfig, SignalRLogLevel logLevel)
{
    // The listener is a private base, so the conversion has to be made here, inside the class.
    ISignalRClientListener& self = *this;
    Client
        = MakeRef<SignalRClient>(HubOptions{.Url = std::move(url), .TrustedAuthority = TamberSettings->TrustedAuthority}, self);
    Client->BuildHub(logLevel, token, std::move(languageCode), std::move(versionNumber), std::move(reconnectionConfig));
}

Task<ServiceResponse> BaseSignalRService::Start(ServiceCode startCode)
{
    // Held through the wait, during which Client may be cleared or replaced.
    const Ref<SignalRClient> starting = Client;
    if (!starting || IsShutDown)
        co_return NoClient(startCode);
    const ServiceResponse response = co_await Answer(starting->Start(startCode));
    // A failed start gives up its client, so later calls get NoClient until the next
    // CreateAndBuild. A client built during the wait is another one and stays.
    if (response.Fail() && Client == starting)
        Client = nullptr;
    co_return response;
}

Task<ServiceResponse> BaseSignalRService::Stop(ServiceCode stopCode)
{
    if (!Client)
        co_return NoClient(stopCode);
    co_return co_await Answer(Client->Stop(stopCode));
}

Task<ServiceResponse> BaseSignalRService::Send(HubMessage message)
{
    if (!Client)
        co_return NoClient(message.RequestCode);
    co_return co_await Answer(Client->Send(std::move(message)));
}

Task<ServiceResponse> BaseSignalRService::Invoke(HubMessage message)
{
    if (!Client)
        co_return NoClient(message.RequestCode);
    co_return co_await Answer(Client->Invoke(std::move(message)));
}

void BaseSignalRService::Shutdown()
{
    // Set before Stop, so that Answer finds it already true there and lets this last operation
    // finish. Operations begun earlier see it change and are abandoned.
    IsShutDown = true;
    // Emptied before the client stops, so that the hubs aren't told of this close.
    HubListeners.Clear();
    if (Client)
        Stop().Forget();
    Client = nullptr;
}

SignalRClient& BaseSignalRService::AddHubListener(Ref<IHubListener> listener)
{
    if (!Client)
        throw InvalidOperationError("Hub ainda não construído");
    HubListeners.Add(std::move(listener));
    return *Client;
}

void BaseSignalRService::OnClientClosed(const std::exception_ptr& error)
{
    OnClosed(error);
    HubListeners.Tell(&IHubListener::OnHubClosed, error);
}

void BaseSignalRService::OnClientReconnecting(const std::exception_ptr& error)
{
    OnReconnecting(error);
    HubListeners.Tell(&IHubListener::OnHubReconnecting, error);
}

void BaseSignalRService::OnClientReconnected(const std::string& connectionId)
{
    OnReconnected(connectionId);
    HubListeners.Tell(&IHubListener::OnHubReconnected, connectionId);
}

ServiceResponse BaseSignalRService::NoClient(ServiceCode code)
{
    return SignalRResponse{code, std::make_exception_ptr(HubError("The hub has not been started."))}.ToServiceResponse();
}

} // namespace Kwex::Realtime
