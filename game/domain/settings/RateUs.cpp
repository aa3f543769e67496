/*
 * Decides when to ask for a rating and records each time it was asked. Whoever shows the question
 * must call OnShow, or TimesShowed and the match count that ShouldShow relies on stay as they
 * were.
 */
#include "game/domain/settings/RateUs.h"

#include "engine/base/Type.h"
#include "framework/utilities/GuidExtensions.h"
#include "game/domain/config/Config.h"
#include "game/domain/match/PlayerMatchResult.h"
#include "game/domain/player/PlayerStats.h"

namespace Kwex::Valdor {

void RateUs::Describe(TypeBuilder<RateUs>& type)
{
    type.Name("Kwex.Valdor.Domain.RateUs.RateUs");
    type.Base<Tamber::IRoot>();
    type.Member("Id", &RateUs::Id);
    type.Member("AcceptedOrDeniedToRate", &RateUs::AcceptedOrDeniedToRate);
    type.Member("TimesShowed", &RateUs::TimesShowed);
    type.Member("MatchesCompletedOnLastShow", &RateUs::MatchesCompletedOnLastShow);
}
LIST_TYPE(RateUs);

// The id is fixed, so each RateUs has the same one.
RateUs::RateUs() : BaseRoot(Tamber::GuidExtensions::One) {}

bool RateUs::ShouldShow(const RateUsConfig& config, const PlayerStats& stats, const PlayerMatchResult& match) const
{
    if (AcceptedOrDeniedToRate || !config.Enabled || TimesShowed > 1 || match.RoundResults.size() < 2)
        return false;
    if (TimesShowed == 0)
        return stats.TotalDaysPlayed >= config.RatingDaysPlayed && stats.TotalMatches >= config.RatingMatchesCompleted;
    // The second request counts from the first: shown at 20 matches with an interval of 30, it is
    // due again from match 50.
    return stats.TotalMatches - MatchesCompletedOnLastShow >= config.RatingMatchesInterval;
}

void RateUs::OnShow(const PlayerStats& stats)
{
    TimesShowed++;
    MatchesCompletedOnLastShow = stats.TotalMatches;
}

} // namespace Kwex::Valdor
