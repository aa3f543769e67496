/*
 * Holds the settings of the memory doors rounds. GetConfig gives a round its settings by index,
 * PhaseLength turns them into the time that the obstacles and then the walls last, and WallWith
 * finds the template for a number of doors.
 */
#include "game/modes/memorydoors/MmdRoundsConfig.h"

#include "engine/base/Checked.h"
#include "engine/base/Lists.h"
#include "game/modes/common/survival/NamedStep.h"
#include "game/modes/memorydoors/MmdObjectController.h"

#include <fmt/format.h>

namespace Kwex::Valdor {

void MmdRoundConfig::Describe(TypeBuilder<MmdRoundConfig>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Mmd.MmdRoundConfig");
    type.Required("StartDelay", &MmdRoundConfig::StartDelay);
    type.Required("DynamicElementsSpeed", &MmdRoundConfig::DynamicElementsSpeed);
    type.Required("ObstacleCount", &MmdRoundConfig::ObstacleCount);
    type.Required("WallCount", &MmdRoundConfig::WallCount);
    type.Required("DoorCount", &MmdRoundConfig::DoorCount);
    type.Required("ObstacleCooldown", &MmdRoundConfig::ObstacleCooldown);
    type.Required("WallCooldown", &MmdRoundConfig::WallCooldown);
    type.Required("ShowingWallDelay", &MmdRoundConfig::ShowingWallDelay);
    type.Member("ObstaclePool", &MmdRoundConfig::ObstaclePool);
}

// Counts the gaps between obstacles, one fewer than the obstacles: 4 of them with a cooldown of 2
// s and a delay of 3 s make 2 * 3 + 3 = 9 s.
TimeSpan MmdRoundConfig::PhaseLength() const
{
    const float seconds = ObstacleCooldown * float(std::max(0, ObstacleCount - 1)) + ShowingWallDelay;
    // Zero would give a phase that takes no time.
    return StepSpan(seconds > 0 ? seconds : 0.1);
}

void MmdRoundsConfig::Describe(TypeBuilder<MmdRoundsConfig>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Mmd.MmdRoundsConfig");
    type.Required("Rounds", &MmdRoundsConfig::Rounds);
    type.Required("WallPool", &MmdRoundsConfig::WallPool);
}
LIST_TYPE(MmdRoundsConfig);

MmdRoundConfig MmdRoundsConfig::GetConfig(int index) const
{
    constexpr float SpeedPerRound = 0.5f, TopSpeed = 5;
    const int count = static_cast<int>(Rounds.size());
    // A copy, so the raised speed never gets into Rounds. With 5 rounds, index 7 takes entry 4.
    MmdRoundConfig config = At(Rounds, std::min(index, count - 1));
    if (index >= count)
        config.DynamicElementsSpeed = std::min(config.DynamicElementsSpeed + SpeedPerRound * float(index - count), TopSpeed);
    return config;
}

const Template& MmdRoundsConfig::WallWith(int doorCount) const
{
    // Each template looked at needs an MmdWallController.
    const Template* const wall = FindFirst(
        WallPool, [&](const Template& each) { return std::ssize(each->Find<MmdWallController>()->Doors) == doorCount; });
    if (!wall)
        throw NotFoundError(fmt::format("No wall has {} doors.", doorCount));
    return *wall;
}

} // namespace Kwex::Valdor
