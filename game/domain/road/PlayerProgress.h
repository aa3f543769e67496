#pragma once
#include "game/domain/Record.h"

namespace Kwex::Valdor {

enum class LevelState { Locked, InProgress, Completed };
void Describe(TypeBuilder<LevelState>& type);

/// Where a player stands on the progression road.
class PlayerProgress : public Shared {
public:
    PlayerProgress(int currentLevel, int currentXp, int totalXpToLevelUp, std::vector<int> unlockedRewards = {});

    Ref<PlayerProgress> Clone() const;

    LevelState GetLevelState(int level) const;

    /// From 0 to 1.
    float GetLevelProgress(int level) const;

    bool HasUnlockedRewards() const { return !UnlockedRewards.empty(); }
    bool HasRewardForLevel(int level) const;

    /// The points gained since this state. A jump over several levels counts as one.
    int CalculateReceivedLumoPoints(const PlayerProgress& newer) const;

    int CurrentLevel = 0;
    int CurrentXp = 0; // within the level
    int TotalXpToLevelUp = 0;
    std::vector<int> UnlockedRewards; // the passed levels whose rewards still wait
};
using IPlayerProgress = PlayerProgress;

} // namespace Kwex::Valdor
