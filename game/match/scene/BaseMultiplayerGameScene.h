#pragma once
#include "engine/objects/Event.h"
#include "framework/scenes/loading/LoadingManager.h"
#include "game/match/pools/PoolingObject.h"
#include "game/match/scene/BaseGameScene.h"
#include "game/match/scene/BaseMultiplayerGameSceneData.h"
#include "game/match/scene/UnstableConnectionOverlayController.h"
#include "game/session/components/GameStateValue.h"
#include "game/session/connection/ISessionConnectionListener.h"
#include "game/session/systems/IEcsListener.h"
#include "game/widgets/debug/DebugListeners.h"

#include <string>
#include <utility>
#include <vector>

namespace Kwex::Valdor {

class BaseBotManager;
class BaseMultiplayerGameManager;
class IOrbisSyncSystem;
class PawnController;
class TextController;
struct PawnData;

/// The spine of a round against others. It sets world and display up, starts the connection, gives the session its frames, and
/// follows the server from the intro to the outro. README.md in the folder above tells how a mode builds on it.
class BaseMultiplayerGameScene : public BaseGameScene,
                                 public ISessionConnectionListener,
                                 public IEcsListener,
                                 public IScreenDebugListener {
public:
    static void Describe(TypeBuilder<BaseMultiplayerGameScene>& type);

    /// What the scene was opened with.
    const RoundSetup& Round() const;

    /// From the end of the outro on.
    bool HasEnded() const { return IsOver; }

    void OnBackClick() final;
    void OnConnectionChanged(SessionConnectionState connectionState) final;
    void Sync() final { GameSync(); }

    /// Only BaseEntityViewGameScene takes entities one by one.
    void Sync(Entity& entity, bool destroy) override;

    // For the developers' tools.
    void OnScreenDebugUpdated(bool isEnabled) final { EnableDebugs(isEnabled); }
    void DebugAddPanelListener();
    void DebugRemovePanelListener();
    std::vector<std::pair<std::string, std::string>> DebugExtraInfo() const;

protected:
    /// The last step of loading. Unless overridden, or first thing where it is, it initialises the game manager.
    virtual Task<> GameDidLoad();

    /// Inside each tick. Unless overridden, it is the game manager's.
    virtual void GameSync();

    /// After each frame that had a tick.
    virtual void EcsDidUpdate() {}
    virtual void OnIntroCinematicPlayed() {}
    virtual void OnOutroCinematicPlayed() {}

    /// The local player is in the goal; the server has yet to confirm it.
    virtual void OnQualificationTriggerReached() {}

    Task<> ValdorWillDisappear() override;
    void OnDestroyed() override;

    ObjectRef<BaseMultiplayerGameManager> GameManager;
    ObjectRef<BaseBotManager> BotManager;
    ObjectRef<SceneObject> EnvironmentLoaded;
    ObjectRef<TextController> DebugStep; ///< for developers: where the mode's steps stand. Not every mode has it
    Ref<IGameSession> GameSession;
    Ref<IOrbisSyncSystem> OrbisSyncSystem;

private:
    Task<> Load() final;
    Task<> DidLoad() final;
    Task<> ValdorWillAppear() final;
    Task<> DidAppear() final;
    void OnUpdate() final;

    void InitDisplay() const;
    void EnableDebugs(bool enable) const;
    void StopListening();
    void OnReach(const PawnData& player, const PawnController& pawn);
    void OnGameStateChanged(GameStateValue state);
    void EndPlay() const;
    RoutineHandle EndLoadingOverlay();
    Routine FinishLoadingBar();
    Routine PlayIntroCinematic();
    Routine BeginPlay();
    Routine EndGameplay();

    std::vector<PoolingObject> Pools;

    LoadingKeyWithObj<UnstableConnectionOverlayController> UnstableConnectionOverlayKey;
    std::optional<RoutineHandle> OverlayEnding;
    Ref<ISessionConnectionListener> ListeningAbilities; // while this listens too
    Subscription GameStateChanges;
    bool GameInitialized = false;
    bool Finishing = false;
    bool IsOver = false;
};

} // namespace Kwex::Valdor
