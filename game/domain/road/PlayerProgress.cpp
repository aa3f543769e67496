/*
 * Works out how a player stands towards a given level of the road and how many points separate two
 * states. CurrentLevel splits the road: lower levels are completed, higher ones locked, and only
 * the current one uses the points.
 */
#include "game/domain/road/PlayerProgress.h"

#include "engine/base/Checked.h"
#include "engine/base/Type.h"
#include "game/domain/ShareOf.h"

namespace Kwex::Valdor {

void Describe(TypeBuilder<LevelState>& type)
{
    type.Name("Kwex.Valdor.LevelState");
    type.Value<LevelState::Locked>();
    type.Value<LevelState::InProgress>();
    type.Value<LevelState::Completed>();
}

PlayerProgress::PlayerProgress(int currentLevel, int currentXp, int totalXpToLevelUp, std::vector<int> unlockedRewards)
    : CurrentLevel(currentLevel), CurrentXp(currentXp), TotalXpToLevelUp(totalXpToLevelUp),
      UnlockedRewards(std::move(unlockedRewards))
{
    // Levels count from 1, while both point values may be 0.
    if (currentLevel < 1)
        throw ArgumentError("Cannot be less or equal zero (currentLevel)");
    if (currentXp < 0)
        throw ArgumentError("Cannot be less than zero (currentXp)");
    if (totalXpToLevelUp < 0)
        throw ArgumentError("Cannot be less than zero (totalXpToLevelUp)");
}

Ref<PlayerProgress> PlayerProgress::Clone() const
{
    return MakeRef<PlayerProgress>(*this);
}

LevelState PlayerProgress::GetLevelState(int level) const
{
    if (level == CurrentLevel)
        return LevelState::InProgress;
    return level < CurrentLevel ? LevelState::Completed : LevelState::Locked;
}

float PlayerProgress::GetLevelProgress(int level) const
{
    // The clamp keeps the result within 0 to 1 even when CurrentXp exceeds TotalXpToLevelUp.
    if (level == CurrentLevel)
        return std::clamp(ShareOf(CurrentXp, TotalXpToLevelUp), 0.f, 1.f);
    return level < CurrentLevel ? 1 : 0;
}

bool PlayerProgress::HasRewardForLevel(int level) const
{
    return Contains(UnlockedRewards, level);
}

// On the same level, going from 80 to 95 points gives 0 - 80 + 95 = 15. From 80 of 100 to 30 on
// the next level, it is the 20 still needed plus 30: 100 - 80 + 30 = 50.
int PlayerProgress::CalculateReceivedLumoPoints(const PlayerProgress& newer) const
{
    return (newer.CurrentLevel == CurrentLevel ? 0 : TotalXpToLevelUp) - CurrentXp + newer.CurrentXp;
}

} // namespace Kwex::Valdor
