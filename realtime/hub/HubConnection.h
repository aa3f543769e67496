#pragma once
#include "engine/tasks/OutsideWork.h"
#include "engine/tasks/Task.h"
#include "realtime/hub/HubSocket.h"
#include "realtime/hub/ISignalRClientListener.h"
#include "realtime/hub/SignalRConnectionState.h"
#include "realtime/hub/SignalRLogger.h"
#include "realtime/hub/SignalRReconnectionConfig.h"

#include <map>
#include <stop_token>
#include <unordered_map>

namespace Kwex::Realtime {

/// A connection to the hub that outlasts its sockets: states, calls and their answers, reconnection. Main thread only; it
/// speaks JSON text and reports failures as errors of its tasks. Its owner must end it with Stop or Abandon.
class HubConnection final : public Orbis::Shared, private HubSocket::IListener {
public:
    using Handler = std::function<void(std::string_view argument)>;

    HubConnection(
        HubOptions options, SignalRReconnectionConfig reconnection, SignalRLogger logger, ISignalRClientListener& listener);

    SignalRConnectionState State() const { return Current; }

    /// Names are matched without regard to case. Several handlers of one name run in the order added.
    void On(std::string_view target, Handler handler);

    /// Ends when the handshake is answered. A start that fails is not tried again.
    Orbis::Task<> Start();

    /// For good, and at once: what waits fails, and the listener hears of the close if there was a connection.
    void Stop();

    /// Stop, for an owner that is going: the listener hears nothing.
    void Abandon();

    /// Ends when the call is written.
    Orbis::Task<> Send(std::string target, std::string argument);

    /// Ends with the server's result, "null" where it has none.
    Orbis::Task<std::string> Invoke(std::string target, std::string argument);

private:
    /// A connect, a write or a call that the server has yet to finish.
    struct Pending {
        Orbis::TaskSource<std::string> Source;
        Orbis::OutsideWork UnderWay;
    };

    void OnOpened(const std::string& connectionId) override;
    void OnFrame(const HubFrame& frame) override;
    void OnEnded(const std::string& reason) override;

    Orbis::Task<std::string> Connect();
    Orbis::Task<> LimitAttempt(std::stop_token ended);
    Orbis::Task<> Reconnect(std::exception_ptr error);
    void Dispatch(const HubFrame& invocation);
    void Lose(const std::exception_ptr& error, bool mayReconnect);
    void Close(const std::exception_ptr& error);

    void RequireConnected() const;
    std::string AddPending();
    void Settle(const std::string& id, const std::string& result, const std::exception_ptr& error = nullptr);
    void DropSocket(const std::exception_ptr& error);

    const HubOptions Options;
    const SignalRReconnectionConfig Reconnection;
    const SignalRLogger Logger;
    ISignalRClientListener* Listener;

    SignalRConnectionState Current = SignalRConnectionState::Disconnected;
    std::unique_ptr<HubSocket> Socket;
    std::unordered_map<std::string, std::vector<Handler>> Handlers; // by the name in lower case
    std::map<std::string, Pending> Waiting;                         // by invocation id
    std::uint64_t LastId = 0;
    std::string AttemptId;
    std::stop_source AttemptEnded;
    std::stop_source Stopped;
};

} // namespace Kwex::Realtime
