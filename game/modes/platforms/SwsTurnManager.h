#pragma once
#include "engine/base/Ref.h"
#include "engine/objects/Event.h"
#include "game/modes/platforms/SwsSteps.h"

namespace Kwex::Valdor {

/// Two chains of steps side by side: one lifts platforms, one drops monsters. It knows no object of the scene.
class SwsTurnManager {
public:
    SwsTurnManager(std::uint8_t serverSeed, SwsFlood flood, std::vector<float> platformHeights);

    /// Goes through every step that has begun by then, in the order of time, and tells of each.
    void Sync(TimeSpan timeSinceStart);
    std::string ToString() const;

    // With the present time, which may be long after the step.
    Event<const SwsRisingPlatformStep&, TimeSpan> OnRisePlatform;
    Event<const SwsSpawningMonsterStep&, TimeSpan> OnSpawnMonster;

    std::vector<float> TargetHeights; ///< where each platform stands, or is going

private:
    void AdvancePlatforms();
    void AdvanceMonsters();

    std::uint8_t ServerSeed;
    SwsFlood Flood;
    std::vector<std::size_t> ShuffledPlatformControllers; // monsters take them in turn
    Ref<BaseSwsStep> PlatformStep;
    Ref<BaseSwsStep> MonsterStep;
    int PlatformNumber = 1;
    int MonsterNumber = 1;
    TimeSpan Now;
};

} // namespace Kwex::Valdor
