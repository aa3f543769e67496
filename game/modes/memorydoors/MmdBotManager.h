#pragma once
#include "engine/base/Maths.h"
#include "game/modes/common/bots/ErrandBotManager.h"

namespace Kwex::Valdor {

class MmdObstacleController;
class MmdWallController;

/// Sends a bot to where the nearest open door or gap before it is just then; it asks again when it is there, and when more is
/// spat. Its targets are offsets from this object, which must stand at the origin and face the monster.
class MmdBotManager final : public ErrandBotManager {
public:
    static void Describe(TypeBuilder<MmdBotManager>& type);

    void OnObstacleSpawned(MmdObstacleController& obstacle);
    void OnDoorSpawned(MmdWallController& wall);
    void SetTarget(RunnerBotController& bot) override;

private:
    void InitBot(RunnerBotController& bot) override;

    void AlertBots();
    std::vector<Vector3> WaysThrough(const RunnerBotController& bot) const;
    Vector3 RandomTarget() const;
    bool IsInFront(const Component& object, const RunnerBotController& bot) const;

    // Where bots stroll while nothing comes.
    Vector3 BoundsCentre{0};
    Vector3 BoundsExtents{0};

    std::vector<ObjectRef<MmdObstacleController>> Obstacles;
    std::vector<ObjectRef<MmdWallController>> Walls;
};

} // namespace Kwex::Valdor
