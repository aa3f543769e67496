#pragma once
#include "game/match/bots/BaseBotManager.h"

namespace Kwex::Valdor {

class JkpGameManager;
class PawnManager;

/// Bots stroll while the symbols are dealt, and then go for the nearest pawn that they beat, caged or not.
class JkpBotManager final : public BaseBotManager {
public:
    static void Describe(TypeBuilder<JkpBotManager>& type);

    void SetTarget(RunnerBotController& bot) override;

private:
    void OnEnabled() override;
    void OnDisabled() override;
    Routine StartBots() override;
    void GameTakeControl(RunnerBotController& bot) override;
    void OnTurnUpdate();
    void Hunt(RunnerBotController& bot) const;

    ObjectRef<Valdor::JkpGameManager> JkpGameManager;
    ObjectRef<PawnManager> PlayerManager;
    std::vector<ObjectRef<SceneObject>> RandomTargets; // none in the cage: strolling is what takes the caught out of it
};

} // namespace Kwex::Valdor
