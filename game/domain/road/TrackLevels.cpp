/*
 * Builds the road from its levels and marks the last one's reward as the loop item.
 */
#include "game/domain/road/TrackLevels.h"

#include "engine/base/Checked.h"

namespace Kwex::Valdor {

Level::Level(int number, int xpToLevelUp, Ref<LevelReward> reward)
    : Number(number), XpToLevelUp(xpToLevelUp), Reward(std::move(reward))
{
    if (number < 1)
        throw ArgumentError("Cannot be less or igual zero (number)");
}

TrackLevels::TrackLevels(std::vector<Ref<Level>> levels) : Levels(std::move(levels))
{
    // Changes the reward object itself, so its other holders see the mark too. The last level must
    // have a reward.
    Last(Levels)->Reward->SetLoopItem();
}

} // namespace Kwex::Valdor
