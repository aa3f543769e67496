/*
 * Runs the thread that reads a session's socket, passes each packet to the listener by its first
 * byte, and sends what the game writes. State, guarded by Mutex, steers the loop: AwaitWork sleeps
 * while it is Resting, a failure puts it back there, and StartReadingPackets wakes it. Killed is
 * final, as a start only acts on a resting loop.
 */
#include "game/session/connection/SessionClient.h"

#include "engine/base/Console.h"
#include "engine/base/SignalStack.h"
#include "framework/logging/Log.h"
#include "game/session/connection/SessionMessages.h"
#include "game/session/replay/IReplayService.h"

#include <fmt/format.h>

namespace Kwex::Valdor {

namespace Log = Tamber::Log;

SessionClient::SessionClient(const std::string& serverIp, int serverPort, ISessionClientListener& listener,
    Ref<IReplayService> replay, Realtime::NetworkClock clock)
    : Client(serverIp, serverPort, PacketBufferSize, std::move(clock)), Listener(listener), ReplayService(std::move(replay))
{
}

bool SessionClient::IsReplaying() const
{
    return ReplayService && ReplayService->Playing();
}

void SessionClient::StartReadingPackets()
{
    Log::I(this);
    const std::lock_guard lock(Mutex);
    if (State != Loop::Resting || IsReplaying())
        return;
    State = Loop::Reading;
    // The first start makes the thread and later ones just wake it. A new thread blocks in
    // AwaitWork until this lock is released, and then finds Reading.
    if (!Reader.joinable())
        Reader = std::thread([this] { ReadPackets(); });
    Changed.notify_one();
}

void SessionClient::StopReadingPackets()
{
    Log::I(this);
    const std::lock_guard lock(Mutex);
    // Leaves Killed alone, or a late stop would make a dead client startable again.
    if (State == Loop::Reading)
        State = Loop::Resting;
}

void SessionClient::Kill()
{
    std::thread ending;
    {
        const std::lock_guard lock(Mutex);
        State = Loop::Killed;
        Changed.notify_one();
        // Moving the thread out under the lock lets just one caller join it. The reader can't join
        // itself, so its handle stays in Reader for a later Kill from another thread.
        if (Reader.get_id() != std::this_thread::get_id())
            ending = std::move(Reader);
    }
    // Comes before the join, since the reader may be sitting in ReceivePacket and looks at State
    // only after that returns.
    Client.Close();
    if (ending.joinable())
        ending.join();
}

void SessionClient::ReadPackets()
{
    const SignalStack forCrashReports;
    while (AwaitWork()) {
        try {
            Handle(Client.ReceivePacket());
        } catch (...) {
            Guard([this] { OnReadFailed(std::current_exception()); });
        }
    }
}

/// False once killed.
bool SessionClient::AwaitWork()
{
    std::unique_lock lock(Mutex);
    Changed.wait(lock, [this] { return State != Loop::Resting; });
    return State == Loop::Reading;
}

void SessionClient::Handle(PacketReader packet)
{
    switch (static_cast<AppPacketType>(packet.ReadByte())) {
    case AppPacketType::Session:
        return Listener.OnSessionPacketReceived(std::move(packet));
    case AppPacketType::Game:
        return Listener.OnGamePacketReceived(std::move(packet));
    }
    // A first byte of 2 or 3 has returned above; a 4, say, ends here, and ReadPackets treats it
    // like a failed receive, with a new socket and OnSocketError.
    throw InvalidOperationError("Não sabe lidar com pacote que não seja game ou session");
}

void SessionClient::OnReadFailed(const std::exception_ptr& error)
{
    {
        // One step, or a start that came in between would send its join from the old socket.
        const std::lock_guard lock(Mutex);
        const bool isKilled = State == Loop::Killed;
        Log::I(this, fmt::format("Exceção na leitura de um pacote IsCancellationRequested: {}.", isKilled ? "True" : "False"));
        // Closing the socket in Kill can itself make the receive fail, so this error calls for
        // neither a new socket nor a notice.
        if (isKilled)
            return;
        Log::E(this, error);
        State = Loop::Resting;
        Client.ResetSocket();
    }
    // Called without the lock, because the listener may start the client from here and
    // StartReadingPackets takes the same mutex.
    Listener.OnSocketError();
}

void SessionClient::SendSessionPacket(const IOutputPacket& message)
{
    Send(PacketType::Unreliable, AppPacketType::Session, std::nullopt, message);
}

void SessionClient::SendGamePacket(const IOutputPacket& output, std::uint32_t entityId)
{
    Send(PacketType::Unreliable, AppPacketType::Game, entityId, output);
}

void SessionClient::SendGamePacketReliably(const IOutputPacket& output, std::uint32_t entityId)
{
    Send(PacketType::Reliable, AppPacketType::Game, entityId, output);
}

void SessionClient::Send(PacketType type, AppPacketType kind, std::optional<std::uint32_t> entityId, const IOutputPacket& output)
{
    PacketWriter packet = Client.NewPacket(type);
    try {
        packet.WriteByte(static_cast<std::uint8_t>(kind));
        // The id stands between the kind byte and the body; session messages have none.
        if (entityId)
            packet.WriteUInt(*entityId);
        output.ToPacket(packet);
    } catch (...) {
        Log::E(this, std::current_exception());
        return;
    }
    // The message is built during a replay too, and only the sending is left out.
    if (!IsReplaying())
        Client.Send(std::move(packet));
}

} // namespace Kwex::Valdor
