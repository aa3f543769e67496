/*
 * Keeps the one running session. Creating builds a connection and the session around it, then
 * stores that as the current one; the connection's end callback clears it again, and shutdown
 * aborts whatever still runs. Current is touched only under the mutex, as the callback can come
 * from another thread.
 */
#include "game/session/GameSessionService.h"

#include "engine/base/Type.h"
#include "framework/logging/Log.h"
#include "game/domain/player/AuthData.h"
#include "game/domain/player/Player.h"
#include "game/services/account/IAccountService.h"
#include "game/session/GameSession.h"
#include "game/session/connection/SessionConnection.h"
#include "game/session/replay/IReplayService.h"

#include <fmt/format.h>

namespace Kwex::Valdor {

namespace Log = Tamber::Log;

Ref<IGameSession> GameSessionService::FindCurrentSession() const
{
    const std::lock_guard lock(Mutex);
    // Copied under the lock, so the caller's own reference keeps the session alive even if Current
    // is cleared right after.
    return Current;
}

Ref<IGameSession> GameSessionService::GetCurrentSession() const
{
    Ref<IGameSession> session = FindCurrentSession();
    if (!session)
        throw InvalidOperationError("Não existe sessão em andamento.");
    return session;
}

Ref<IGameSession> GameSessionService::CreateSession(Ref<SessionConnectionInfo> info)
{
    if (FindCurrentSession())
        throw InvalidOperationError(R"(Já existe uma sessão em andamento: "GameSession".)");
    Log::I(this, fmt::format(R"("{}".)", NameOf(info->SessionType)));

    const Ref<GameSessionService> self(this);
    SessionConnection::Surroundings surroundings{
        .Token = [self] { return self->GetService<IAccountService>()->PlayerLocal()->AuthData->Token; },
        .OnEnd = [self](const ISessionConnection& ended) { self->DestroyGameSession(ended); },
        .Replay = GetService<IReplayService>(),
    };
    const auto session = MakeRef<GameSession>(MakeRef<SessionConnection>(std::move(info), std::move(surroundings)));
    // Reached only once construction has succeeded: a session type that throws leaves both count
    // and Current as they were.
    CreatedSessions++;
    const std::lock_guard lock(Mutex);
    Current = session;
    return session;
}

/// Never the session's last owner, so no reading thread frees its own connection: that still lists it as a listener.
void GameSessionService::DestroyGameSession(const ISessionConnection& ended)
{
    Log::I(this);
    const std::lock_guard lock(Mutex);
    // Compared by address, so a late notice from an earlier connection can't clear a newer
    // session.
    if (Current && Current->Connection().Get() == &ended)
        Current = nullptr;
}

void GameSessionService::Shutdown()
{
    if (const Ref<IGameSession> session = FindCurrentSession()) {
        // The lock is free again here. It has to be, because ending the connection may lead into
        // DestroyGameSession, and a std::mutex must not be locked twice by one thread.
        session->Connection()->SetAborted();
        session->Ecs()->ForgetListeners(); // the notice that would do it may never run
        Log::I(this, "Abortando sessão no Shutdown.");
    }
}

} // namespace Kwex::Valdor
