/*
 * Describes and updates the stored counts of watched adverts.
 */
#include "game/domain/ads/PlayerAds.h"

#include "engine/base/Type.h"
#include "framework/utilities/GuidExtensions.h"

namespace Kwex::Valdor {

void PlayerAds::Describe(TypeBuilder<PlayerAds>& type)
{
    type.Name("Kwex.Valdor.Domain.Ads.PlayerAds");
    type.Base<Tamber::IRoot>();
    type.Member("Id", &PlayerAds::Id);
    type.Member("AdsWatched", &PlayerAds::AdsWatched);
    type.Member("RewardedAdsWatched", &PlayerAds::RewardedAdsWatched);
}
LIST_TYPE(PlayerAds);

// The id is a constant, so every instance starts out as the same record.
PlayerAds::PlayerAds() : BaseRoot(Tamber::GuidExtensions::One) {}

// A rewarded advert is an advert too, so both counts rise together. This changes only the fields
// in memory.
void PlayerAds::IncrementRewardedAdsWatched()
{
    AdsWatched++;
    RewardedAdsWatched++;
}

} // namespace Kwex::Valdor
