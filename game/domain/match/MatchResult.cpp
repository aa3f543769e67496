/*
 * Turns a finished match into the answers a result screen needs: which layout to use, which
 * currencies to show and how far the player got. The match result and the mode must be present, as
 * they are read without a check; the ranking may be null.
 */
#include "game/domain/match/MatchResult.h"

#include "engine/base/Type.h"
#include "game/domain/match/MatchModeConfig.h"
#include "game/domain/ranking/PlayerRanking.h"

namespace Kwex::Valdor {

void Describe(TypeBuilder<MatchResultLayout>& type)
{
    type.Name("Kwex.Valdor.MatchResultLayout");
    type.Value<MatchResultLayout::Unknown>();
    type.Value<MatchResultLayout::Rounds>();
    type.Value<MatchResultLayout::Winner>();
    type.Value<MatchResultLayout::Eliminated>();
}

MatchResult::MatchResult(Ref<Valdor::PlayerRanking> playerRanking, Ref<Valdor::PlayerMatchResult> playerMatchResult,
    Ref<Valdor::MatchModeConfig> matchModeConfig)
    : MatchModeConfig(std::move(matchModeConfig)), PlayerMatchResult(std::move(playerMatchResult)),
      PlayerRanking(std::move(playerRanking))
{
}

MatchResultLayout MatchResult::GetLayout() const
{
    // Tested before the winner, so in a medal mode the winner gets Rounds too.
    if (MatchModeConfig->UseMedal)
        return MatchResultLayout::Rounds;
    return IsWinner() ? MatchResultLayout::Winner : MatchResultLayout::Eliminated;
}

bool MatchResult::IsRankingJoined() const
{
    return PlayerRanking && PlayerRanking->IsJoined;
}

bool MatchResult::ShowRankingPointCurrency() const
{
    return MatchModeConfig->UseRanking && IsRankingJoined() && GetRankingPoints() > 0;
}

Ref<EndRoundResult> MatchResult::GetRoundResult(int roundIndex) const
{
    const auto& rounds = PlayerMatchResult->RoundResults;
    // The size is taken as signed to match the index: with two results, 0 and 1 are looked up,
    // while -1 and 2 give null.
    return roundIndex >= 0 && roundIndex < std::ssize(rounds) ? rounds[roundIndex] : nullptr;
}

int MatchResult::RoundNumberEliminated() const
{
    if (IsWinner())
        return -1;
    const auto& rounds = PlayerMatchResult->RoundResults;
    return !rounds.empty() && rounds.back() ? rounds.back()->RoundNumber : 1;
}

} // namespace Kwex::Valdor
