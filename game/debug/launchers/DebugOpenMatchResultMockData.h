#pragma once
#include "engine/base/Type.h"
#include "game/Valdor.h"
#include "game/domain/config/DailyMedalBarConfig.h"
#include "game/domain/match/MatchModeConfig.h"
#include "game/domain/match/PlayerMatchResult.h"
#include "game/domain/ranking/RankingTheme.h"

namespace Kwex::Valdor {

/// A match that was never played, in a handful of values.
struct DebugOpenMatchResultMockData {
    static void Describe(TypeBuilder<DebugOpenMatchResultMockData>& type);

    /// The player stands at `milestone` of the day's bar, this match's medals included. Throws where the list of medals is
    /// neither empty nor long enough.
    Ref<PlayerMatchResult> CreateMatchResult(const DailyMedalBarConfig& medalBar, int milestone) const;
    Ref<MatchModeConfig> CreateMatchMode() const;

    int TotalRounds = 0;
    std::vector<MedalType> MedalList; ///< by round; the first None is where the player went out
    int RewardCoins = 0;
    int RewardLumoPoints = 0;
    bool IsDefault = false;
    bool UseRanking = false;
    RankingTheme Theme = RankingTheme::Unknown;
    bool IsTutorial = false;
    bool UseMedal = false;
};

} // namespace Kwex::Valdor
