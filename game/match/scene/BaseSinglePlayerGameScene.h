#pragma once
#include "engine/assets/AssetRef.h"
#include "game/domain/match/SessionType.h"
#include "game/match/scene/BaseGameScene.h"

namespace Kwex::Tamber {
class Kinomator;
}

namespace Kwex::Valdor {

class GameModesConfigManager;
class PawnController;
class QualifyTrigger;

class BaseSinglePlayerGameSceneData : public ISceneData {
public:
    explicit BaseSinglePlayerGameSceneData(bool finalGame) : FinalGame(finalGame) {}

    virtual Valdor::SessionType SessionType() const = 0;

    /// The last of the tutorial: its goal makes a winner.
    const bool FinalGame;
};

/// A round for one player, without a server: the intro, a run to the goal, the outro.
class BaseSinglePlayerGameScene : public BaseGameScene {
public:
    static void Describe(TypeBuilder<BaseSinglePlayerGameScene>& type);

    ObjectRef<PawnController> LocalPawn;

protected:
    /// Ends when the player has the controls.
    Task<> DidAppear() override;

    virtual PawnController& GameCreateLocalPlayer();

    /// After the outro.
    virtual void OnPlayerReachQualificationTrigger() {}

    Ref<Valdor::GameModeConfig> GameModeConfig; ///< from the moment the scene will appear
    ObjectRef<SceneObject> Managers;            ///< carries the analytics managers

private:
    Task<> ValdorWillAppear() final;

    const BaseSinglePlayerGameSceneData& Round() const;
    Task<> SetupEssentials();
    void OnQualifyTriggerReached(PawnController& pawn);
    Routine EndGame(bool isLocalPlayer);

    AssetRef<GameModesConfigManager> GameConfigManager;
    std::vector<ObjectRef<QualifyTrigger>> QualificationTriggers;
    ObjectRef<Kinomator> CanvasWhiteOut;
    bool HasEnded = false;
};

} // namespace Kwex::Valdor
