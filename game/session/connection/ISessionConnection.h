#pragma once
#include "game/domain/match/SessionConnectionInfo.h"
#include "game/session/Words.h"
#include "game/session/connection/ISessionConnectionListener.h"
#include "game/session/connection/SessionState.h"

namespace Kwex::Valdor {

/// One round's link to its game server. It joins, answers pings, rejoins after trouble, and gives up after five joins in vain.
class ISessionConnection {
public:
    virtual ~ISessionConnection() = default;

    virtual Ref<SessionConnectionInfo> Info() const = 0;
    virtual Valdor::SessionState SessionState() const = 0;
    virtual SessionConnectionState State() const = 0;

    virtual void StartConnection() = 0;

    /// Once a frame: notices that the server has fallen silent.
    virtual void Update() = 0;

    /// For developers: turns a deaf ear to the server, until the silence makes the link join again.
    virtual void DebugStopReadingPackets() = 0;

    /// Does nothing where the link has ended.
    virtual void SetAborted() = 0;
    virtual void SetClosed() = 0;

    /// A listener is held until it leaves or has been told the end. One that is registered twice is told twice.
    virtual void RegisterListener(Ref<ISessionConnectionListener> listener) = 0;
    virtual void UnregisterListener(const Ref<ISessionConnectionListener>& listener) = 0;

    // Live or replayed. The packet stands after its application byte.
    virtual void OnSessionPacketReceived(PacketReader packet) = 0;
    virtual void OnGamePacketReceived(PacketReader packet) = 0;
};

} // namespace Kwex::Valdor
