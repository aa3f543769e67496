/*
 * Drives one round from the frame loop. Each frame updates the connection first, then saves up
 * frame time until a tick is due and runs the systems once with all of it. Changes of the
 * connection arrive through the listener call, which switches the entity side on or off.
 */
#include "game/session/GameSession.h"

#include "engine/base/Require.h"
#include "game/session/connection/SessionConnection.h"
#include "game/session/systems/GameStateSystem.h"

namespace Kwex::Valdor {

GameSession::GameSession(const Ref<SessionConnection>& connection)
    : Link(connection),
      Entities(MakeRef<SessionEcs>(connection->Info()->SessionType, connection->GetPackets(), connection->GetOutputProvider()))
{
    Link->RegisterListener(Ref(this));
}

bool GameSession::OnOrbisUpdate(TimeSpan frameTime)
{
    Link->Update();
    if (Link->State() != SessionConnectionState::Connected)
        return false;
    TimeElapsedSinceLastUpdate = TimeElapsedSinceLastUpdate + frameTime;
    // With a tick of 50 ms and frames of 16 ms, 16, 32 and 48 are too little. The fourth frame
    // makes 64, and the systems get all 64 with nothing carried over.
    if (TimeElapsedSinceLastUpdate < Link->SessionState().TickTime)
        return false;

    Entities->SetConnected(true); // the notice may still be on its way, and the scene must not miss what could be the last tick
    Entities->Registry().UpdateSystems(std::exchange(TimeElapsedSinceLastUpdate, {}));
    if (Entities->GetSystem<GameStateSystem>()->GameState() == GameStateValue::EndGame)
        Link->SetClosed();
    return true;
}

void GameSession::OnConnectionChanged(SessionConnectionState connectionState)
{
    if (connectionState == SessionConnectionState::NotStarted)
        Require::ThrowOutOfRange("connectionState");
    Entities->SetConnected(connectionState == SessionConnectionState::Connected);
    if (IsFinal(connectionState))
        Entities->ForgetListeners();
}

} // namespace Kwex::Valdor
