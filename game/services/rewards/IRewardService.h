#pragma once
#include "framework/services/IService.h"
#include "framework/services/ServiceResponse.h"
#include "game/domain/ads/AdsConfig.h"
#include "game/domain/rewards/CloudDrop.h"
#include "game/services/Service.h"

namespace Kwex::Valdor {

class GameContent;

/// What the backend grants outside a purchase.
class IRewardService : public virtual Tamber::IService {
public:
    /// The daily spin's prize. The configuration's daily spin follows the answer.
    virtual Task<ServiceResponseOf<Ref<GameContent>>> RedeemTimed(RewardedPlacementConfig rewarded) = 0;
    /// The backend knows the multiplier.
    virtual Task<ServiceResponseOf<Ref<GameContent>>> RedeemMultipliedReward(MultiplyRewardPlacementConfig rewarded) = 0;
    /// For gems, or else for an advert. A refusal is an answer too: read its status.
    virtual Task<ServiceResponseOf<Ref<CloudDropBonusResult>>> RedeemCloudBonus(
        bool spendCurrency, Ref<CloudDropContent> cloudDrop)
        = 0;
    /// The milestone for an advert on the match result. The grant holds the cloud drop that it paid, or nothing.
    virtual Task<ServiceResponseOf<Ref<GameContent>>> RedeemBonusProgress() = 0;

    /// Whether the daily spin can be had for nothing, or for an advert. The latter counts as an offer shown.
    virtual bool ShouldShowFreeLabel() = 0;
};

} // namespace Kwex::Valdor
