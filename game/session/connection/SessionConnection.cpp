/*
 * Keeps one session joined to its server, queues its game packets and announces changes of state.
 * The main thread drives it through StartConnection and Update, while the client's reader calls
 * the packet and error handlers. Both meet in SetConnecting, where the cooldown thins out their
 * attempts and the retry counter limits them. A join response makes the link Connected, trouble
 * sends it back to Connecting, and End closes it for good.
 */
#include "game/session/connection/SessionConnection.h"

#include "engine/base/Type.h"
#include "engine/tasks/Scheduler.h"
#include "framework/logging/Log.h"
#include "game/session/connection/SessionMessages.h"
#include "game/session/replay/IReplayService.h"

#include <fmt/format.h>

namespace Kwex::Valdor {

namespace Log = Tamber::Log;

namespace {

/// What is left to do on the main thread after a connection's last notice, even if the engine ends before that runs.
/// Listeners hold the session and so the connection: only letting them go frees them all.
class Farewell {
public:
    Farewell(Ref<SessionClient> client, Ref<ConnectionListeners> listeners)
        : Client(std::move(client)), Listeners(std::move(listeners))
    {
    }
    // A copy's destructor would kill the client and drop the listeners before their last notice.
    Farewell(const Farewell&) = delete;

    ~Farewell()
    {
        Client->Kill(); // waits for a reader that ended the link itself
        Listeners->Clear();
    }

private:
    Ref<SessionClient> Client;
    Ref<ConnectionListeners> Listeners;
};

} // namespace

// Client is built from Address and Around, so the header must keep declaring both before it.
SessionConnection::SessionConnection(Ref<SessionConnectionInfo> info, Surroundings surroundings)
    : Address(std::move(info)), Around(std::move(surroundings)),
      Client(MakeRef<SessionClient>(Address->ServerIp, Address->ServerPort, *this, Around.Replay, Around.NetworkTime))
{
}

SessionState SessionConnection::SessionState() const
{
    // The reader changes Timing under this lock, so the caller gets a consistent copy.
    const std::lock_guard lock(Mutex);
    return Timing;
}

void SessionConnection::RegisterListener(Ref<ISessionConnectionListener> listener)
{
    Listeners->Add(std::move(listener));
}

void SessionConnection::StartConnection()
{
    Log::I(this);
    PacketTimeout.Reset(Clock::Current().RealTime());
    ConnectWithFreshToken();
}

/// The reader only says that it has heard something, and the time is taken here: its own idea of it would be as old as
/// the last frame, and one long frame would look like silence.
void SessionConnection::Update()
{
    if (Present == SessionConnectionState::NotStarted || IsFinal(Present))
        return;
    const TimeSpan now = Clock::Current().RealTime();
    // Reads and clears in one step, so a packet that arrives in between isn't forgotten.
    if (HasHeard.exchange(false))
        PacketTimeout.Reset(now);
    if (PacketTimeout.Ready(now)) {
        Log::I(this, "Tentando conectar por timeout.");
        ConnectWithFreshToken();
    }
}

/// The account is the main thread's, so the reader's attempts use the token of the last one made here.
void SessionConnection::ConnectWithFreshToken()
{
    const Guid token = Around.Token();
    {
        const std::lock_guard lock(Mutex);
        Token = token;
    }
    SetConnecting();
}

void SessionConnection::SetConnecting()
{
    std::unique_lock lock(Mutex);
    // An attempt during the cooldown is dropped, not postponed: a socket error just after a
    // JoinRequired sends no second join. If silence follows, Update's time-out tries again.
    if (IsFinal(Present) || !ConnectCooldown.Ready(Clock::Current().RealTime()))
        return;
    ChangeConnectionState(SessionConnectionState::Connecting);
    // Counts the attempts since the last accepted join response, which resets it.
    const bool givesUp = ConnectionRetry.Trigger();
    const JoinSessionRequest join(Token);
    // Must come before SetAborted, as End locks the same mutex, which isn't recursive. The join
    // already holds its own token by then.
    lock.unlock();

    if (givesUp)
        return SetAborted();
    // Reading starts before the join goes out, so that the answer finds a reader; after a socket
    // error this is also what wakes the loop.
    Client->StartReadingPackets();
    Client->SendSessionPacket(join);
}

void SessionConnection::OnSessionPacketReceived(PacketReader packet)
{
    HasHeard = true;
    if (Around.Replay)
        Around.Replay->OnSessionPacketReceived(packet);
    if (Present == SessionConnectionState::NotStarted || IsFinal(Present))
        return;

    const bool isConnected = Present == SessionConnectionState::Connected;
    const std::uint8_t code = packet.ReadByte();
    switch (static_cast<PacketSessionType>(code)) {
    case PacketSessionType::JoinResponse:
        return OnJoinResponse(packet);
    case PacketSessionType::JoinRequired:
        return SetConnecting();
    case PacketSessionType::JoinDenied:
        // Usually runs on the reader's own thread, where Kill doesn't join and the Farewell does
        // the waiting later.
        return End(SessionConnectionState::Closed, IfEnded::Stay);
    case PacketSessionType::PingRequest:
        if (isConnected)
            Client->SendSessionPacket(PingResponse(packet.ReadLong(), LocalTime()));
        return;
    case PacketSessionType::PingResponse:
        if (isConnected)
            OnPingReading(packet);
        return;
    default:
        // Thrown on the reader's thread, this counts as a failed read: the socket is replaced and
        // OnSocketError tries to join again. Codes 1 and 7, which only a client sends, end here
        // like an unknown 9.
        throw ArgumentError(fmt::format("{} (sessionPacketType)", code));
    }
}

void SessionConnection::OnJoinResponse(FieldReader& packet)
{
    const std::lock_guard lock(Mutex);
    // Drops a duplicate or late response, so it can neither change the timing of a live link nor
    // revive an ended one.
    if (Present != SessionConnectionState::Connecting)
        return;
    const JoinResponse response = JoinResponse::Read(packet);
    Timing.UpdateTickRate(response.TickRate);
    Timing.CommDelayThreshold = TimeSpan::FromMilliseconds(response.CommDelayThresholdMs);
    ChangeConnectionState(SessionConnectionState::Connected);
    ConnectionRetry.Reset();
}

void SessionConnection::OnPingReading(FieldReader& packet)
{
    // An echoed local time of 1000000 read at 1000250 gives 250 ms.
    const std::int64_t roundTrip = PingReading::Read(packet).RoundTripTime(LocalTime());
    {
        const std::lock_guard lock(Mutex);
        Timing.UpdatePing({roundTrip * TimeSpan::TicksPerMillisecond});
    }
    // Told outside the lock, as a listener may ask for SessionState, which takes it.
    Listeners->TellPing(roundTrip);
}

std::int64_t SessionConnection::LocalTime() const
{
    return Around.NetworkTime().Ticks / TimeSpan::TicksPerMillisecond;
}

void SessionConnection::OnGamePacketReceived(PacketReader packet)
{
    HasHeard = true;
    if (Around.Replay)
        Around.Replay->OnGamePacketReceived(packet);

    std::unique_lock lock(Mutex);
    // Checked under the same lock as the queueing, so nothing enters the queue once End has set
    // the final state.
    if (Present == SessionConnectionState::NotStarted || IsFinal(Present))
        return;
    // Taken before the packet is moved into the queue. Reliable packets are queued as well but
    // don't count as snapshots.
    const bool isSnapshot = packet.Type() == PacketType::Unreliable;
    GamePackets->Enqueue(std::move(packet));
    Snapshots += isSnapshot;
    if (Present == SessionConnectionState::Connected) {
        GamePacketWhileConnecting.Reset();
    } else if (GamePacketWhileConnecting.Trigger()) { // the server plays on, so its join response was lost
        lock.unlock();
        SetConnecting();
    }
}

void SessionConnection::OnSocketError()
{
    Log::I(this);
    if (Around.Replay)
        Around.Replay->OnPacketError();
    SetConnecting();
}

void SessionConnection::End(SessionConnectionState last, IfEnded ifEnded)
{
    {
        const std::lock_guard lock(Mutex);
        // With EndAgain an ended link goes through it all once more: SetClosed after an abort
        // calls OnEnd again and turns Aborted into Closed.
        if (IsFinal(Present) && ifEnded == IfEnded::Stay)
            return;
        Log::I(this);
        // Runs under the lock and before the state changes, so the callback must not call
        // SessionState, which would lock the mutex again.
        Around.OnEnd(*this);
        ChangeConnectionState(last);
        // The task is empty on purpose: destroying it destroys the Farewell, which does the work.
        // It is posted after the state notice, so the listeners hear the end before they are
        // cleared.
        Scheduler::Current().Queue.Post([farewell = std::make_shared<Farewell>(Client, Listeners)] {});
    }
    Client->Kill();
    Log::I(this, "fim do kill");
}

void SessionConnection::ChangeConnectionState(SessionConnectionState next)
{
    Log::I(this, fmt::format(R"(Alterado estado de conexão de "{}" para "{}".)", NameOf(Present.load()), NameOf(next)));
    // Rejoining while already Connecting is no change and posts nothing. The task holds the
    // listeners rather than the connection, so it can outlive it.
    if (Present.exchange(next) != next)
        Scheduler::Current().Queue.Post([listeners = Listeners, next] { listeners->TellState(next); });
}

} // namespace Kwex::Valdor
