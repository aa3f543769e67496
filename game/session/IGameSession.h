#pragma once
#include "game/session/SessionEcs.h"
#include "game/session/connection/ISessionConnection.h"

namespace Kwex::Valdor {

/// One round as the client plays it. It stays readable for whoever holds it after its connection has ended.
class IGameSession {
public:
    virtual ~IGameSession() = default;

    virtual Ref<ISessionConnection> Connection() const = 0;
    virtual Ref<SessionEcs> Ecs() const = 0;

    /// Once a frame. True where a tick ran: at most one does, and only while connected. The tick that sees the end of the
    /// game closes the connection.
    virtual bool OnOrbisUpdate(TimeSpan frameTime) = 0;
};

} // namespace Kwex::Valdor
