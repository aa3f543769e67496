#pragma once
#include "game/domain/match/SessionType.h"
#include "game/session/Words.h"
#include "realtime/entities/EcsRegistry.h"

namespace Kwex::Valdor {

class IEcsListener;
class IOrbisSyncSystem;
class IOutputProvider;

/// The registry of one round, with the components and systems of its mode. Each tick reads what the server has sent, derives
/// state and progress, hands the entities to the scene, and sends the movement of this client's pawns.
class SessionEcs final : public Shared {
public:
    /// Throws for a type that is no mini-game.
    SessionEcs(SessionType sessionType, Ref<PacketQueue> packets, Ref<IOutputProvider> outputProvider);

    /// Of exactly this class; throws where the mode has none.
    template <class T>
    Ref<T> GetSystem() const
    {
        return Entities.GetSystem<T>();
    }

    /// Whichever of the two the mode has.
    Ref<IOrbisSyncSystem> SyncSystem() const { return Sync; }
    EcsRegistry& Registry() { return Entities; }

    void RegisterListener(Ref<IEcsListener> listener);
    void UnregisterListener();

    /// Sync and output run only while the connection is up.
    void SetConnected(bool isConnected);

    /// Lets go of scene and pawns, which hold the session in their turn. The entities can still be read.
    void ForgetListeners();

private:
    EcsRegistry Entities;
    Ref<IOrbisSyncSystem> Sync;
};
using ISessionEcs = SessionEcs;

} // namespace Kwex::Valdor
