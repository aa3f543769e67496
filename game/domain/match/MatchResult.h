#pragma once
#include "game/domain/match/PlayerMatchResult.h"
#include "game/domain/rewards/CloudDrop.h"

namespace Kwex::Valdor {

class MatchModeConfig;
class PlayerRanking;

enum class MatchResultLayout { Unknown, Rounds, Winner, Eliminated };
void Describe(TypeBuilder<MatchResultLayout>& type);

/// All that the result screen asks about a finished match.
class MatchResult : public Shared {
public:
    MatchResult(Ref<Valdor::PlayerRanking> playerRanking, Ref<Valdor::PlayerMatchResult> playerMatchResult,
        Ref<Valdor::MatchModeConfig> matchModeConfig);

    MatchResultLayout GetLayout() const;
    bool IsWinner() const { return PlayerMatchResult->Winner; }
    bool IsRankingJoined() const;

    int GetCoins() const { return PlayerMatchResult->Reward.Coins; }
    int GetLumoPoints() const { return PlayerMatchResult->LevelResult.XpEarned; }
    int GetRankingPoints() const { return PlayerMatchResult->Reward.RankingPoints; }
    bool ShowCoinCurrency() const { return GetCoins() > 0; }
    bool ShowLumoPointCurrency() const { return GetLumoPoints() > 0; }
    bool ShowRankingPointCurrency() const;

    int TotalRounds() const { return PlayerMatchResult->TotalRounds; }
    bool IsFinalRound(int roundIndex) const { return TotalRounds() == roundIndex + 1; }

    /// Null for a round that the player didn't reach.
    Ref<EndRoundResult> GetRoundResult(int roundIndex) const;

    /// -1 for the winner; 1 where the last round wasn't reported.
    int RoundNumberEliminated() const;

    /// The offer to multiply the coins by watching an advert.
    bool CanShowOffer() const { return !WatchedAds && GetCoins() > 0; }
    void SetWatchedAds() { WatchedAds = true; }

    /// How many medals went to the daily bar.
    int ShowDailyMedalReceived() const { return PlayerMatchResult->PlayerProgressResult.MedalReceived; }
    const std::vector<Ref<CloudDropContent>>& GetDailyMedalPrize() const
    {
        return PlayerMatchResult->PlayerProgressResult.CloudDrops;
    }

    Ref<Valdor::MatchModeConfig> MatchModeConfig;
    Ref<Valdor::PlayerMatchResult> PlayerMatchResult;
    Ref<Valdor::PlayerRanking> PlayerRanking; // absent before the first standing came
    bool WatchedAds = false;
};

} // namespace Kwex::Valdor
