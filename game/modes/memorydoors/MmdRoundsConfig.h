#pragma once
#include "engine/assets/Templates.h"
#include "game/Valdor.h"

namespace Kwex::Valdor {

/// One hint with its obstacles, and then its walls. Times are seconds.
struct MmdRoundConfig {
    static void Describe(TypeBuilder<MmdRoundConfig>& type);

    /// Of the walls' phase too, though it goes by the obstacles' values.
    TimeSpan PhaseLength() const;

    float StartDelay = 0;
    float DynamicElementsSpeed = 1;
    int ObstacleCount = 0;
    int WallCount = 0;
    int DoorCount = 2;
    float ObstacleCooldown = 0;
    float WallCooldown = 0;
    float ShowingWallDelay = 0; ///< from a phase's last obstacle to its end
    std::vector<Template> ObstaclePool;
};

/// It must be the same on all clients.
class MmdRoundsConfig final : public Shared {
public:
    static void Describe(TypeBuilder<MmdRoundsConfig>& type);

    /// From 0. Beyond the list it is the last, ever faster.
    MmdRoundConfig GetConfig(int index) const;
    /// The first with that many doors. Throws where there is none.
    const Template& WallWith(int doorCount) const;

    std::vector<MmdRoundConfig> Rounds;
    std::vector<Template> WallPool;
};

} // namespace Kwex::Valdor
