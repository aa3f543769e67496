/*
 * Turns the mediation's report on a rewarded advert into a call to the listener, handing over the
 * player's counters. The daily spin also asks its own state before it is offered.
 */
#include "game/domain/ads/RewardedPlacements.h"

#include "game/domain/ads/PlayerAds.h"
#include "game/domain/shop/DailySpin.h"

namespace Kwex::Valdor {

// Only Enabled is copied from the config. The placement's name comes from the separate argument,
// not from config.Name.
ValdorRewardedPlacement::ValdorRewardedPlacement(
    std::string name, IAdListener& adListener, const RewardedPlacementConfig& config, Ref<PlayerAds> playerAds)
    : Enabled(config.Enabled), PlacementName(std::move(name)), AdListener(adListener), Counters(std::move(playerAds))
{
}

void ValdorRewardedPlacement::OnMediationShowCallback(bool, bool watched)
{
    // An advert that was not watched is dropped silently. The counters are passed on untouched.
    if (watched)
        AdListener.OnWatchRewardedAd(Counters);
}

RewardedCloudDropPlacement::RewardedCloudDropPlacement(
    IAdListener& adListener, const RewardedPlacementConfig& config, Ref<PlayerAds> playerAds)
    : ValdorRewardedPlacement("cloud_drop", adListener, config, std::move(playerAds))
{
}

RewardedDailySpinPlacement::RewardedDailySpinPlacement(
    IAdListener& adListener, const RewardedPlacementConfig& config, Ref<DailySpin> state, Ref<PlayerAds> playerAds)
    : ValdorRewardedPlacement("daily_spin", adListener, config, std::move(playerAds)), State(std::move(state))
{
}

bool RewardedDailySpinPlacement::ShouldShow() const
{
    // Enabled is tested first, so a disabled placement never reads State.
    return Enabled && State->HasAdReward();
}

} // namespace Kwex::Valdor
