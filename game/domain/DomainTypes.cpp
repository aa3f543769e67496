/*
 * Lists the record types of the domain for the type registry it is given, the tutorials' own
 * records among them.
 */
#include "game/domain/DomainTypes.h"

#include "engine/base/TypeRegistry.h"
#include "game/domain/ads/PlayerAds.h"
#include "game/domain/match/MatchModes.h"
#include "game/domain/news/News.h"
#include "game/domain/onboarding/OnboardingData.h"
#include "game/domain/player/AuthData.h"
#include "game/domain/player/GameRecords.h"
#include "game/domain/player/PlayerStatistics.h"
#include "game/domain/ranking/RankingEventData.h"
#include "game/domain/settings/RateUs.h"
#include "game/domain/settings/Settings.h"

namespace Kwex::Valdor {

void AddDomainTypes(TypeRegistry& types)
{
    types.Add<AllNews, AuthData, GameRecords, MatchModes, News, OnboardingData, PlayerAds, PlayerStatistics>();
    types.Add<RankingEventData, RateUs, Settings>();

    // Each tutorial's record is a type of its own beside OnboardingData. Nothing here finds them
    // by itself, so a new one has to be added to the list by hand.
    types.Add<FirstMiniGameOnboarding, SecondMiniGameOnboarding, ThirdMiniGameOnboarding, FirstMatchOnboarding>();
    types.Add<NicknameOnboarding, LumoRoadOnboarding, LumoRoadFirstRedeemOnboarding>();
    types.Add<LumoRoadSecondOpenOnboarding, LumoRoadThirdOpenOnboarding>();
}

} // namespace Kwex::Valdor
