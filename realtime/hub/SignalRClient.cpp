/*
 * Wraps a single hub connection and turns its exceptions into responses that carry the request's
 * code. BuildHub makes the connection, methods are then registered on it, and Start connects; a
 * failed start drops the connection so that it can be built again. Incoming JSON goes to the
 * registered callbacks, and changes of the connection's state go on to the listener.
 */
#include "realtime/hub/SignalRClient.h"

#include "engine/base/Require.h"
#include "framework/logging/Log.h"
#include "realtime/hub/HubConnection.h"

#include <fmt/format.h>

namespace Kwex::Realtime {

using namespace Tamber;

SignalRClient::SignalRClient(HubOptions options, ISignalRClientListener& listener)
    : Options(std::move(options)), Listener(listener)
{
    // Tests the member because the parameter has already been moved from.
    Require::NotEmpty(Options.Url, "url");
}

SignalRClient::~SignalRClient()
{
    if (Connection)
        Connection->Abandon();
}

SignalRConnectionState SignalRClient::ConnectionState() const
{
    return Connection ? Connection->State() : SignalRConnectionState::Disconnected;
}

void SignalRClient::BuildHub(SignalRLogLevel logLevel, Guid token, std::string languageCode, std::string versionNumber,
    SignalRReconnectionConfig reconnectionConfig)
{
    if (Connection)
        throw InvalidOperationError("Tentando construir Hub com instância já existente");
    Log::I(this, fmt::format("[SignalR] Building with url \"{}\".", Options.Url));

    // Works on a copy, so that building again after a failed start does not pile up a second set
    // of these headers.
    HubOptions options = Options;
    options.Headers.emplace_back("Token", token.ToString());
    options.Headers.emplace_back("Lang", std::move(languageCode));
    options.Headers.emplace_back("appVersion", std::move(versionNumber));
    // The base is private, so the conversion has to happen here, inside the class, and not within
    // MakeRef.
    ISignalRClientListener& self = *this;
    Connection = MakeRef<HubConnection>(std::move(options), std::move(reconnectionConfig), SignalRLogger(logLevel), self);
}

// Needs a built hub, which RegisterHubListener checks first. The callback keeps only a view of the
// target, so those characters must live as long as the connection.
void SignalRClient::RegisterHubMethod(std::string_view name, std::string_view target, std::function<void(std::string_view)> call)
{
    Connection->On(target, [target, call = std::move(call)](std::string_view json) {
        try {
            call(json);
        } catch (...) {
            Log::I(fmt::format("[SignalR] Erro ao invocar listener do método {}", target));
            Log::I(fmt::format("[SignalR] {}", MessageOf(std::current_exception())));
            Log::E(std::current_exception());
        }
    });
    Log::I(this, fmt::format("Registered method \"{}\".", name));
}

Task<SignalRResponse> SignalRClient::Start(ServiceCode startCode)
{
    Log::I(this, "[SignalR] Starting connection.");
    try {
        // Inside the try, so a missing hub becomes a failed response here, while Stop, Send and
        // Invoke throw it through their tasks.
        CheckHubInstance();
        co_await Connection->Start();
        co_return SignalRResponse{startCode};
    } catch (...) {
        // Clears the member before stopping, so that BuildHub is allowed again, while the local
        // reference keeps the connection alive through Stop. It is null where no hub was built.
        if (const Ref<HubConnection> failed = std::exchange(Connection, nullptr))
            failed->Stop();
        co_return SignalRResponse{startCode, std::current_exception()};
    }
}

Task<SignalRResponse> SignalRClient::Stop(ServiceCode stopCode)
{
    CheckHubInstance();
    Log::I(this, "[SignalR] Stop requested.");
    // The member stays set, so BuildHub goes on refusing after a stop.
    Connection->Stop();
    co_return SignalRResponse{stopCode};
}

Task<SignalRResponse> SignalRClient::Send(HubMessage message)
{
    CheckHubInstance();
    try {
        // Only the two strings are moved out; the request code is still needed for the response,
        // whether this succeeds or throws.
        co_await Connection->Send(std::move(message.Target), std::move(message.Argument));
        co_return SignalRResponse{message.RequestCode};
    } catch (...) {
        co_return SignalRResponse{message.RequestCode, std::current_exception()};
    }
}

Task<SignalRResponseOf<std::string>> SignalRClient::Invoke(HubMessage message)
{
    CheckHubInstance();
    // Starts with the code alone. On failure the data stays empty and the exception says why.
    SignalRResponseOf<std::string> response{{message.RequestCode}};
    try {
        response.Data = co_await Connection->Invoke(std::move(message.Target), std::move(message.Argument));
    } catch (...) {
        response.Exception = std::current_exception();
    }
    co_return response;
}

void SignalRClient::OnClientClosed(const std::exception_ptr& error)
{
    Listener.OnClientClosed(error);
}

void SignalRClient::OnClientReconnecting(const std::exception_ptr& error)
{
    // What the listener throws ends here in the log, so that it does not reach the connection that
    // is about to retry. The two other callbacks let it through.
    try {
        Listener.OnClientReconnecting(error);
    } catch (...) {
        Log::I("Error invoking Reconneting event: " + MessageOf(std::current_exception()));
    }
}

void SignalRClient::OnClientReconnected(const std::string& connectionId)
{
    Listener.OnClientReconnected(connectionId);
}

void SignalRClient::CheckHubInstance() const
{
    if (!Connection)
        throw InvalidOperationError("Hub ainda não construído");
}

} // namespace Kwex::Realtime
