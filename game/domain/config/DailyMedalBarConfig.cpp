/*
 * Keeps the daily milestones and guards access to them by index.
 */
#include "game/domain/config/DailyMedalBarConfig.h"

#include <fmt/format.h>

namespace Kwex::Valdor {

DailyMedalBarConfig::DailyMedalBarConfig(std::vector<DailyMedalItem> milestones, DateTime resetTime)
    : Milestones(std::move(milestones)), ResetTime(resetTime)
{
}

const DailyMedalItem& DailyMedalBarConfig::GetDailyMedalItem(int milestone) const
{
    // With 5 milestones, 0 to 4 pass and 5 throws. With none, any index throws.
    if (milestone < 0 || milestone >= TotalMilestones())
        throw ArgumentError(fmt::format("{} is out of range, milestone list count: {}", milestone, TotalMilestones()));
    return Milestones[milestone];
}

} // namespace Kwex::Valdor
