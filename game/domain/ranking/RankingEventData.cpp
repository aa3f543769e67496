/*
 * Notes which ranking prompts were shown and reopens the invitation when another event comes.
 */
#include "game/domain/ranking/RankingEventData.h"

#include "engine/base/Type.h"
#include "framework/utilities/GuidExtensions.h"

namespace Kwex::Valdor {

void RankingEventData::Describe(TypeBuilder<RankingEventData>& type)
{
    type.Name("Kwex.Valdor.Domain.Ranking.RankingEventData");
    type.Base<Tamber::IRoot>();
    type.Member("Id", &RankingEventData::Id);
    type.Member("FirstShowRankingList", &RankingEventData::FirstShowRankingList);
    type.Member("AlreadySeen", &RankingEventData::AlreadySeen);
    type.Member("LastSeenEventStart", &RankingEventData::LastSeenEventStart);
}
LIST_TYPE(RankingEventData);

// Each new instance gets the same fixed Id.
RankingEventData::RankingEventData() : BaseRoot(Tamber::GuidExtensions::One) {}

// The start isn't compared with the stored one: passing the same event again also clears
// AlreadySeen, so a caller that wants to keep the mark compares first. FirstShowRankingList is
// left alone.
void RankingEventData::UpdateRankingEvent(DateTime rankingEventStart)
{
    LastSeenEventStart = rankingEventStart;
    AlreadySeen = false;
}

} // namespace Kwex::Valdor
