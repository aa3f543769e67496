#pragma once
#include "game/services/Service.h"

namespace Kwex::Valdor {

class IGameSession;
class ISessionConnection;
class SessionConnectionInfo;

/// Holds the one running session, from its creation until its connection ends.
class IGameSessionService : public virtual Tamber::IService {
public:
    /// Throws where there is none.
    virtual Ref<IGameSession> GetCurrentSession() const = 0;

    /// Null where there is none.
    virtual Ref<IGameSession> FindCurrentSession() const = 0;

    /// Nothing is sent until its connection is started. Throws while another one runs.
    virtual Ref<IGameSession> CreateSession(Ref<SessionConnectionInfo> info) = 0;

    /// How many there have been, by which one can tell a session that has ended from one still to come.
    virtual int CreatedSessionCount() const = 0;

    /// Forgets the session, if it is this connection's. From any thread.
    virtual void DestroyGameSession(const ISessionConnection& ended) = 0;
};

} // namespace Kwex::Valdor
