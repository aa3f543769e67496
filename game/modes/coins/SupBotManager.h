#pragma once
#include "game/match/bots/BaseBotManager.h"
#include "game/session/modes/SupComponents.h"

namespace Kwex::Valdor {

class SupGameManager;

/// Bots pick a tile or a teleporter by chance, so a person who thinks beats them; then they go from coin to coin.
class SupBotManager final : public BaseBotManager {
public:
    static void Describe(TypeBuilder<SupBotManager>& type);

    void SetPhase(SupTurnStep phase);
    void SetTarget(RunnerBotController& bot) override;

private:
    Routine StartBots() override;
    void GameTakeControl(RunnerBotController& bot) override;
    void RandomizeTargets();
    void OnTargetFound(RunnerBotController& bot, ObjectRef<SceneObject> target);
    Routine GoForTiles();
    Routine GoForCoins();

    /// The looks of the coins that can still be asked for.
    std::vector<ObjectRef<SceneObject>> GetCollectiblesList() const;

    ObjectRef<SupGameManager> GameManager;
    SupTurnStep Phase = SupTurnStep::Unknown;
    RoutineHandle SettingOut;
};

} // namespace Kwex::Valdor
