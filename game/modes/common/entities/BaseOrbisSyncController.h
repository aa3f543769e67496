#pragma once
#include "engine/objects/Component.h"
#include "engine/objects/Event.h"
#include "game/match/players/BasePlayer.h"
#include "game/match/players/PawnDrivers.h"

namespace Kwex::Valdor {

class ClassificationWindowController;
class GameModeConfig;
class IOrbisSyncSystem;
class MatchModeConfig;
class PartyUpdate;

/// Shows one of the server's entities, in the modes that get them one by one. For a player's it does what the other modes'
/// player manager does; but it repeats a verdict in every tick, so whoever hears of one must put up with that.
class BaseOrbisSyncController : public Component {
public:
    static void Describe(TypeBuilder<BaseOrbisSyncController>& type);

    /// A mode without a classification window passes none.
    void Init(Realtime::Entity& entity, ObjectRef<ClassificationWindowController> classificationWindowController,
        Ref<IOrbisSyncSystem> orbisSyncSystem, ObjectRef<BaseBotManager> botManager, const PartyUpdate& partyUpdate,
        Ref<Valdor::GameModeConfig> gameModeConfig);

    /// Once a tick. An override calls this one first.
    virtual void Sync();

    /// After the entity's last Sync. Takes its pawn away.
    virtual void EcsDestroy();

    // Each tells whether it is the local player.
    Event<bool> OnPlayerSpectating;
    Event<bool> OnPlayerQualified;
    Event<bool> OnPlayerEliminated;
    Event<std::uint32_t> UpdateSpectatorManager; ///< with the server id of one who watches

    /// So many seconds after its last key, another client's pawn is held where it is.
    float TimeoutSync = 1;

    Ref<Realtime::Entity> Entity;
    ObjectRef<PawnController> Pawn; ///< from a player's first Sync on
    PlayerInput Input = PlayerInput::Unknown;

protected:
    /// Right after the pawn is made: the place for AddColliderComponent.
    virtual void GameAddColliderComponent(PawnController& /*pawn*/) {}

    /// An override calls this one.
    void OnUpdate() override;

    Ref<IOrbisSyncSystem> OrbisSyncSystem;
    Ref<IServerOutputSystem> ServerOutputSystem;
    ObjectRef<BaseBotManager> BotManager;
    ObjectRef<ClassificationWindowController> ClassificationController;
    Ref<Valdor::GameModeConfig> GameModeConfig;
    Ref<Valdor::MatchModeConfig> MatchModeConfig;

private:
    void SyncPlayer();
    void CheckDriver();
    void UpdateRemotePosition();
    void ShowVerdicts();
    void ShowSpectating();
    void ShowRecord();
    bool HasVerdict() const;

    ObjectRef<Valdor::NetworkPawnMovement> NetworkPawnMovement;
    float TimeBeforeHold = -1;
    std::uint8_t LastVersion = 0;
    bool RecordShown = false;
};

} // namespace Kwex::Valdor
