#pragma once
#include "game/session/IGameSession.h"

namespace Kwex::Valdor {

class SessionConnection;

/// As the first listener of its connection it lives at least until that has ended.
class GameSession final : public Shared, public IGameSession, public ISessionConnectionListener {
public:
    /// Throws where the connection's session type is no mini-game.
    explicit GameSession(const Ref<SessionConnection>& connection);

    Ref<ISessionConnection> Connection() const override { return Link; }
    Ref<SessionEcs> Ecs() const override { return Entities; }
    bool OnOrbisUpdate(TimeSpan frameTime) override;

    void OnConnectionChanged(SessionConnectionState connectionState) override;

private:
    const Ref<ISessionConnection> Link;
    const Ref<SessionEcs> Entities;
    TimeSpan TimeElapsedSinceLastUpdate;
};

} // namespace Kwex::Valdor
