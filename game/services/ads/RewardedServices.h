#pragma once
#include "framework/phone/ads/IBaseAdService.h"
#include "game/services/Service.h"

// The places where the game offers a reward for an advert. Each is made on request, from the configuration of that moment.
namespace Kwex::Valdor {

class MatchResult;

class IValdorPlacementService : public virtual Tamber::IPlacementService {
public:
    /// True where the reward is earned, which it also is when the advert fails to display. False where the player closed it
    /// early, or it didn't start.
    virtual Task<bool> ShowAsync() = 0;

    /// Reports the offer, so ask when it is about to be shown.
    virtual bool CanShowOffer() = 0;
};

class IRewardedService : public virtual Tamber::IBaseRewardedService, public virtual IValdorPlacementService {};

class IRewardedDailySpinService : public virtual IRewardedService {};
class IRewardedDailySpinMultiplyService : public virtual IRewardedService {};
class IRewardedLumoRoadMultiplyService : public virtual IRewardedService {};
class IRewardedCloudDropService : public virtual IRewardedService {};

class IRewardedMatchRewardMultiplyService : public virtual IRewardedService {
public:
    using IRewardedService::CanShowOffer;
    virtual bool CanShowOffer(const MatchResult& matchResult) = 0;
};

} // namespace Kwex::Valdor
