#pragma once
#include "framework/storage/BaseRoot.h"
#include "game/domain/Record.h"

namespace Kwex::Valdor {

/// How many adverts were watched on this device.
class PlayerAds : public Tamber::BaseRoot {
public:
    static void Describe(TypeBuilder<PlayerAds>& type);

    PlayerAds();

    void IncrementRewardedAdsWatched();

    int AdsWatched = 0;
    int RewardedAdsWatched = 0;
};

} // namespace Kwex::Valdor
