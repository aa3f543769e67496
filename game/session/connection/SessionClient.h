#pragma once
#include "game/session/output/IOutputProvider.h"
#include "realtime/transport/Connection.h"

namespace Kwex::Valdor {

class IReplayService;
enum class AppPacketType : std::uint8_t;

/// Called on the client's own thread, one call at a time. It may start or kill the client from there.
class ISessionClientListener {
public:
    virtual ~ISessionClientListener() = default;

    virtual void OnSessionPacketReceived(PacketReader packet) = 0;
    virtual void OnGamePacketReceived(PacketReader packet) = 0;

    /// Receiving or handling has failed. The socket is a new one, and nothing is read until the client is started again.
    virtual void OnSocketError() = 0;
};

/// The socket of a session and the thread that reads it. That is one thread for the client's whole life, which rests between
/// an error and the next start: so there are never two loops, and a start from inside the loop waits for nothing.
class SessionClient final : public Shared, public IOutputProvider {
public:
    /// The listener must kill the client before it goes. `replay` may be null; while it plays, nothing is read or sent.
    SessionClient(const std::string& serverIp, int serverPort, ISessionClientListener& listener, Ref<IReplayService> replay,
        Realtime::NetworkClock clock);
    ~SessionClient() override { Kill(); }

    void StartReadingPackets();

    /// The packet that the loop waits for is still handled. Started again, it goes on.
    void StopReadingPackets();

    /// For good. It returns when the loop has ended, unless the loop itself calls it.
    void Kill();

    void SendSessionPacket(const IOutputPacket& message);
    void SendGamePacket(const IOutputPacket& output, std::uint32_t entityId) override;
    void SendGamePacketReliably(const IOutputPacket& output, std::uint32_t entityId) override;

private:
    static constexpr int PacketBufferSize = 10240;

    enum class Loop { Resting, Reading, Killed };

    bool IsReplaying() const;
    void Send(PacketType type, AppPacketType kind, std::optional<std::uint32_t> entityId, const IOutputPacket& output);
    void ReadPackets();
    bool AwaitWork();
    void Handle(PacketReader packet);
    void OnReadFailed(const std::exception_ptr& error);

    Realtime::Connection Client;
    ISessionClientListener& Listener;
    const Ref<IReplayService> ReplayService;

    std::mutex Mutex;
    std::condition_variable Changed;
    Loop State = Loop::Resting;
    std::thread Reader;
};

} // namespace Kwex::Valdor
