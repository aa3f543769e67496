#pragma once
#include "engine/base/Maths.h"
#include "game/modes/common/bots/ErrandBotManager.h"

#include <optional>
#include <set>

namespace Kwex::Valdor {

class MmdObstacleController;
class MmdWallController;

/// Sends a bot to the nearest open door or gap before it, and keeps it on that way while the door comes nearer; it chooses anew
/// when it is there, and when more is spat. Its targets are offsets from this object, which must stand at the origin and face
/// the monster.
class MmdBotManager final : public ErrandBotManager {
public:
    static void Describe(TypeBuilder<MmdBotManager>& type);

    void OnObstacleSpawned(MmdObstacleController& obstacle);
    void OnDoorSpawned(MmdWallController& wall);
    void SetTarget(RunnerBotController& bot) override;

private:
    void InitBot(RunnerBotController& bot) override;
    void OnUpdate() override;

    void AlertBots();
    std::optional<Vector3> NearestWay(const RunnerBotController& bot) const;
    Vector3 AwaitedAt(Vector3 way, const RunnerBotController& bot) const;
    std::vector<Vector3> WaysThrough(const RunnerBotController& bot) const;
    Vector3 RandomTarget() const;
    bool IsInFront(const Component& object, const RunnerBotController& bot) const;

    // Where bots stroll while nothing comes, and await what does.
    Vector3 BoundsCentre{0};
    Vector3 BoundsExtents{0};

    std::vector<ObjectRef<MmdObstacleController>> Obstacles;
    std::vector<ObjectRef<MmdWallController>> Walls;
    std::set<std::int32_t> Heedful; // the bots that are on their way to a door or gap
    float SinceLook = 0;
};

} // namespace Kwex::Valdor
