#pragma once
#include "game/session/connection/ConnectionListeners.h"
#include "game/session/connection/ISessionConnection.h"
#include "game/session/connection/SessionClient.h"
#include "game/session/connection/Triggers.h"
#include "realtime/transport/PacketQueue.h"

namespace Kwex::Valdor {

/// Two threads meet here: the main one and the client's reader. One lock guards what they share, and the client is never
/// called under it, as killing the client waits for the reader.
///
/// Time-outs run on the engine's clock, which moves with the frames; pings on the network's.
class SessionConnection final : public Shared, public ISessionConnection, public ISessionClientListener {
public:
    struct Surroundings {
        std::function<Guid()> Token;                          // asked on the main thread only
        std::function<void(const ISessionConnection&)> OnEnd; // on either thread, before the end is announced
        Ref<IReplayService> Replay;                           // may be null
        Realtime::NetworkClock NetworkTime = Realtime::SteadyUnixTime;
    };

    SessionConnection(Ref<SessionConnectionInfo> info, Surroundings surroundings);
    ~SessionConnection() override { Client->Kill(); }

    Ref<PacketQueue> GetPackets() const { return GamePackets; }
    Ref<IOutputProvider> GetOutputProvider() const { return Client; }

    /// How many have been queued so far.
    int SnapshotCount() const { return Snapshots; }

    Ref<SessionConnectionInfo> Info() const override { return Address; }
    Valdor::SessionState SessionState() const override;
    SessionConnectionState State() const override { return Present; }
    void StartConnection() override;
    void Update() override;
    void DebugStopReadingPackets() override { Client->StopReadingPackets(); }
    void SetAborted() override { End(SessionConnectionState::Aborted, IfEnded::Stay); }
    void SetClosed() override { End(SessionConnectionState::Closed, IfEnded::EndAgain); }
    void RegisterListener(Ref<ISessionConnectionListener> listener) override;
    void UnregisterListener(const Ref<ISessionConnectionListener>& listener) override { Listeners->Remove(listener); }

    void OnSessionPacketReceived(PacketReader packet) override;
    void OnGamePacketReceived(PacketReader packet) override;
    void OnSocketError() override;

private:
    static constexpr TimeSpan Patience = TimeSpan::FromSeconds(5);
    static constexpr int MostJoins = 5;
    static constexpr int MostGamePacketsWhileConnecting = 100;

    enum class IfEnded { Stay, EndAgain };

    void ConnectWithFreshToken();
    void SetConnecting();
    void OnJoinResponse(FieldReader& packet);
    void OnPingReading(FieldReader& packet);
    std::int64_t LocalTime() const;
    void End(SessionConnectionState last, IfEnded ifEnded);

    /// Under the lock, so that notices are posted in the order of the changes.
    void ChangeConnectionState(SessionConnectionState next);

    const Ref<SessionConnectionInfo> Address;
    const Surroundings Around;
    const Ref<ConnectionListeners> Listeners = MakeRef<ConnectionListeners>();
    const Ref<PacketQueue> GamePackets = MakeRef<PacketQueue>();
    const Ref<SessionClient> Client;

    CooldownTrigger PacketTimeout{Patience}; // the main thread's
    std::atomic<bool> HasHeard = false;      // since the last frame

    std::atomic<int> Snapshots = 0;

    mutable std::mutex Mutex;
    std::atomic<SessionConnectionState> Present = SessionConnectionState::NotStarted; // read without the lock too
    Valdor::SessionState Timing;
    Guid Token;
    CooldownTrigger ConnectCooldown{Patience};
    CounterTrigger ConnectionRetry{MostJoins};
    CounterTrigger GamePacketWhileConnecting{MostGamePacketsWhileConnecting};
};

} // namespace Kwex::Valdor
