#pragma once
#include "engine/base/Maths.h"
#include "game/match/bots/BaseBotManager.h"

namespace Kwex::Valdor {

class AStarCheckpoint;
class BaseBotMiniManager;

/// The bots of a race: from checkpoint to checkpoint, and at last into an object tagged "Finish", which needs a collider.
class WlfBotManager : public BaseBotManager {
public:
    static void Describe(TypeBuilder<WlfBotManager>& type);

    /// Does nothing before the goal is known.
    void SetTarget(RunnerBotController& bot) override;

protected:
    Routine StartBots() override;
    void GameTakeControl(RunnerBotController& bot) override;

private:
    void SetUp(RunnerBotController& bot);
    ObjectRef<AStarCheckpoint> NextCheckpoint(const RunnerBotController& bot, Vector3 goal) const;

    std::vector<ObjectRef<AStarCheckpoint>> Checkpoints;
    std::vector<ObjectRef<SceneObject>> Goals;
    std::vector<ObjectRef<BaseBotMiniManager>> MiniManagers;
};

} // namespace Kwex::Valdor
