#pragma once
#include "game/domain/Record.h"

namespace Kwex::Valdor {

struct DailyMedalItem {
    int MedalMilestone = 0;
    bool HasCloudDrop = false;
};

/// The milestones that a day's medals fill.
class DailyMedalBarConfig : public Shared {
public:
    DailyMedalBarConfig(std::vector<DailyMedalItem> milestones, DateTime resetTime);

    int TotalMilestones() const { return static_cast<int>(Milestones.size()); }

    /// Counts from 0.
    const DailyMedalItem& GetDailyMedalItem(int milestone) const;

    std::vector<DailyMedalItem> Milestones;
    DateTime ResetTime; // the bar empties each day at this time of day
};

} // namespace Kwex::Valdor
