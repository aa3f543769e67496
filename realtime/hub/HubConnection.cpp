/*
 * Keeps one logical connection over a succession of sockets, with Current as its state and Waiting
 * as the table of unfinished operations. Connect, Send and Invoke each add an entry there and wait
 * for its task; Settle ends a single entry, and DropSocket fails all that remain. A lost
 * connection goes through Lose, which either closes it or starts Reconnect, whose attempts use
 * Connect again. Ending a task or telling the listener may lead back into this class, so the state
 * is set before that happens.
 */
#include "realtime/hub/HubConnection.h"

#include "engine/base/Console.h"
#include "engine/base/Text.h"
#include "engine/tasks/Tasks.h"
#include "realtime/hub/HubError.h"

#include <fmt/format.h>

namespace Kwex::Realtime {

using namespace Orbis;
using enum SignalRConnectionState;

static std::exception_ptr Failure(const std::string& reason)
{
    return std::make_exception_ptr(HubError(reason));
}

HubConnection::HubConnection(
    HubOptions options, SignalRReconnectionConfig reconnection, SignalRLogger logger, ISignalRClientListener& listener)
    : Options(std::move(options)), Reconnection(std::move(reconnection)), Logger(logger), Listener(&listener)
{
}

void HubConnection::On(std::string_view target, Handler handler)
{
    Handlers[ToLowerAscii(target)].push_back(std::move(handler));
}

Task<> HubConnection::Start()
{
    if (Current != Disconnected || Stopped.stop_requested())
        throw InvalidOperationError("The connection has been started before: build a new one.");
    Current = Connecting;
    try {
        co_await Connect();
    } catch (...) {
        Current = Disconnected;
        Logger.Error("Failed to start the connection. " + MessageOf(std::current_exception()));
        throw;
    }
    Current = Connected;
    Logger.Information("Connected.");
}

void HubConnection::Stop()
{
    // Keeps the object alive to the end, as a failed call or the listener may let go of the last
    // other Ref.
    const Ref pinned(this);
    // Read before the state is overwritten. A Stop during the first connect isn't reported as a
    // close; Start fails instead.
    const bool wasEstablished = Current == Connected || Current == Reconnecting;
    Current = Disconnected;
    Stopped.request_stop();
    Handlers.clear();
    DropSocket(Failure("The connection was stopped."));
    if (wasEstablished)
        Close(nullptr);
}

void HubConnection::Abandon()
{
    // Cleared before Stop, because Close tells whatever listener it finds.
    Listener = nullptr;
    Stop();
}

Task<> HubConnection::Send(std::string target, std::string argument)
{
    RequireConnected();
    const std::string id = AddPending();
    // The frame carries no id, so the server won't answer it. The id only finds the entry again
    // once the socket reports the write.
    Socket->Send(HubFrame::Invocation(std::move(target), std::move(argument)), [this, id] { Settle(id, ""); });
    co_await Waiting.at(id).Source.Task();
}

Task<std::string> HubConnection::Invoke(std::string target, std::string argument)
{
    RequireConnected();
    const std::string id = AddPending();
    // Here the id travels with the frame, and the server's completion brings it back to OnFrame.
    Socket->Send(HubFrame::Invocation(std::move(target), std::move(argument), id));
    co_return co_await Waiting.at(id).Source.Task();
}

/// Ends with the connection's id.
Task<std::string> HubConnection::Connect()
{
    Socket = std::make_unique<HubSocket>(Options, static_cast<IListener&>(*this));
    AttemptId = AddPending();
    // A stop that was requested can't be taken back, so each attempt needs a new source.
    AttemptEnded = {};
    LimitAttempt(AttemptEnded.get_token()).Forget();
    return Waiting.at(AttemptId).Source.Task();
}

Task<> HubConnection::LimitAttempt(std::stop_token ended)
{
    // OnOpened and DropSocket request this stop when the attempt ends sooner. If the time runs
    // out, the drop fails the attempt's entry, and Start or Reconnect gets that as an exception.
    co_await Delay(Options.ConnectTimeout, ended);
    DropSocket(Failure("The server did not answer in time."));
}

Task<> HubConnection::Reconnect(std::exception_ptr error)
{
    // The schedule decides when to give up. With delays of 0 s and 2 s, the first attempt starts
    // at once, the second 2 s after the first has failed, and the missing third delay ends the
    // loop.
    for (std::size_t attempts = 0; const auto delay = Reconnection.NextRetryDelay(attempts); attempts++) {
        if (Stopped.stop_requested())
            co_return;
        Logger.Information(fmt::format("Reconnect attempt {} starts in {} s.", attempts + 1, delay->TotalSeconds()));
        if (*delay > TimeSpan()) // even an empty wait would cost a frame
            co_await Delay(*delay, Stopped.get_token());
        try {
            const std::string connectionId = co_await Connect();
            Current = Connected;
            Logger.Information("Reconnected.");
            Guard([&] { Listener->OnClientReconnected(connectionId); });
            co_return;
        } catch (const std::exception& failure) { // also where the system has no thread or descriptor to spare
            Logger.Information(fmt::format("Reconnect attempt {} failed. {}", attempts + 1, failure.what()));
            // The latest failure replaces the original loss, so it is what the listener hears if
            // all attempts fail.
            error = std::current_exception();
        }
    }
    // After a Stop the state is Disconnected and the close has already been reported; only a
    // used-up schedule closes here.
    if (Current == Reconnecting)
        Close(error);
}

void HubConnection::OnOpened(const std::string& connectionId)
{
    // Ends the time limit before the waiting Start or Reconnect can go on.
    AttemptEnded.request_stop();
    Settle(AttemptId, connectionId);
}

void HubConnection::OnFrame(const HubFrame& frame)
{
    // A handler or a finished call may release the last other Ref while this still runs.
    const Ref pinned(this);
    switch (frame.Type) {
    case HubFrameType::Invocation:
        return Dispatch(frame);
    case HubFrameType::Completion:
        return Settle(*frame.InvocationId, frame.Result.value_or("null"), frame.Error ? Failure(*frame.Error) : nullptr);
    case HubFrameType::Close:
        return Lose(frame.Error ? Failure("The server closed the connection: " + *frame.Error) : nullptr, frame.AllowReconnect);
    default:
        return;
    }
}

void HubConnection::OnEnded(const std::string& reason)
{
    const Ref pinned(this);
    // In other states an attempt may be under way: failing its entry is enough, since Start or
    // Reconnect handles the exception.
    if (Current == Connected)
        Lose(Failure(reason), /*mayReconnect*/ true);
    else
        DropSocket(Failure(reason));
}

void HubConnection::Dispatch(const HubFrame& invocation)
{
    const auto found = Handlers.find(ToLowerAscii(invocation.Target));
    if (found == Handlers.end())
        return Logger.Warning(fmt::format("Nobody listens to the hub method '{}'.", invocation.Target));
    // A handler takes exactly one argument, so a call with none or several can't be passed on.
    if (invocation.Arguments.size() != 1)
        return Logger.Error(
            fmt::format("The hub method '{}' came with {} arguments.", invocation.Target, invocation.Arguments.size()));
    for (const Handler& handler : std::vector(found->second)) // a handler may add others, or stop the connection
        if (Current == Connected)
            handler(invocation.Arguments.front());
}

void HubConnection::Lose(const std::exception_ptr& error, bool mayReconnect)
{
    // Set before the calls are failed, so that code which resumes then can't send on the lost
    // connection. Without a first delay there is no reconnection at all.
    Current = mayReconnect && Reconnection.NextRetryDelay(0) ? Reconnecting : Disconnected;
    // Remembered because a call failed by DropSocket may stop the connection. Stop then reports
    // the close itself, and testing Current instead would report it twice.
    const bool reconnects = Current == Reconnecting;
    if (error)
        Logger.Error("The connection was lost. " + MessageOf(error));
    DropSocket(error ? error : Failure("The server closed the connection."));
    if (!reconnects)
        return Close(error);
    if (Current != Reconnecting) // stopped by one whose call has just failed
        return;
    Guard([&] { Listener->OnClientReconnecting(error); });
    Reconnect(error).Forget();
}

void HubConnection::Close(const std::exception_ptr& error)
{
    Current = Disconnected;
    Logger.Information("The connection is closed.");
    if (Listener)
        Guard([&] { Listener->OnClientClosed(error); });
}

void HubConnection::RequireConnected() const
{
    if (Current != Connected)
        throw HubError("The connection is not active.");
}

std::string HubConnection::AddPending()
{
    // Numbers go on across sockets and are shared by connects, sends and calls: "1", "2", "3". A
    // late completion therefore finds no entry, never that of a newer call.
    return Waiting.try_emplace(std::to_string(++LastId)).first->first;
}

void HubConnection::Settle(const std::string& id, const std::string& result, const std::exception_ptr& error)
{
    // Taken out before its task ends, so that an entry is settled once and the table is consistent
    // for whoever goes on.
    const auto pending = Waiting.extract(id);
    if (!pending)
        Logger.Warning("The server completed a call that nobody waits for.");
    else if (error)
        pending.mapped().Source.TryFail(error);
    else
        pending.mapped().Source.TrySet(result);
}

void HubConnection::DropSocket(const std::exception_ptr& error)
{
    Socket.reset();
    AttemptEnded.request_stop();
    // The table is emptied before the first failure. Calls that resumed code adds go into the new
    // one and neither disturb this walk nor fail with it.
    for (const auto& [id, pending] : std::exchange(Waiting, {}))
        pending.Source.TryFail(error);
}

} // namespace Kwex::Realtime
