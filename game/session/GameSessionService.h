/*
 * Declares the service that holds the running session behind a mutex, so that a connection's end
 * can clear it while other threads ask for it.
 */
#pragma once
#include "game/services/GameService.h"
#include "game/session/IGameSessionService.h"

#include <mutex>

namespace Kwex::Valdor {

class GameSessionService final : public GameService, public IGameSessionService, public virtual Tamber::IShutdownListener {
public:
    explicit GameSessionService(const Tamber::ServiceUtils& utils) : GameService(utils) {}

    Ref<IGameSession> GetCurrentSession() const override;
    Ref<IGameSession> FindCurrentSession() const override;
    Ref<IGameSession> CreateSession(Ref<SessionConnectionInfo> info) override;
    int CreatedSessionCount() const override { return CreatedSessions; }
    void DestroyGameSession(const ISessionConnection& ended) override;

    void Shutdown() override;

private:
    // Not lowered when a session ends.
    int CreatedSessions = 0;
    // Mutable because the const getters lock it too.
    mutable std::mutex Mutex;
    Ref<IGameSession> Current;
};

} // namespace Kwex::Valdor
