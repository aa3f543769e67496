#pragma once
#include "engine/base/Maths.h"
#include "game/match/bots/BaseBotManager.h"

#include <map>

namespace Kwex::Valdor {

class AStarCheckpoint;
class AStarZone;
class BasePtrStep;
class PtrTileController;

/// At each hint its bots hesitate, and then run for the goal, an island, or a tile that will stay, whichever is within reach.
/// Leave ContinuosSearch off: near its tile a bot's search is refused, and the answer to that is another tile.
class PtrBotManager final : public BaseBotManager {
public:
    static void Describe(TypeBuilder<PtrBotManager>& type);

    void UpdateStep(const Ref<BasePtrStep>& step);

    /// Does nothing before the first step.
    void SetTarget(RunnerBotController& bot) override;

private:
    struct Racer {
        Vector3 StartPosition{0};
        std::size_t Zone = 0;
        bool IsBeingSent = false; // inside SetTarget
        RoutineHandle Retry;
    };

    Routine StartBots() override;
    void GameTakeControl(RunnerBotController& bot) override;
    void GameReleaseControl(RunnerBotController& bot) override;

    void OnDeath(RunnerBotController& bot);
    void OnSearchFailed(RunnerBotController& bot);
    Routine SetTargetNextFrame(ObjectRef<RunnerBotController> bot);

    bool IsAhead(const RunnerBotController& bot, Vector3 point) const;
    bool SendToCheckpoint(RunnerBotController& bot) const;
    bool SendToTile(RunnerBotController& bot) const;
    void SendToGoal(RunnerBotController& bot) const;

    ObjectRef<SceneObject> Qualify;          // with a collider
    std::vector<ObjectRef<AStarZone>> Zones; // one for each section

    std::map<std::int32_t, Racer> Racers; // by the bot's id
    std::vector<ObjectRef<AStarCheckpoint>> Checkpoints;
    std::vector<std::vector<ObjectRef<PtrTileController>>> Candidates; // for each hint, the tiles of all fields that match it
    bool IsSetUp = false;
    bool IsTooLate = false; // to set out in this turn
};

} // namespace Kwex::Valdor
