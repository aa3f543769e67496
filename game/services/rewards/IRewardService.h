#pragma once
#include "framework/services/IService.h"
#include "framework/services/ServiceResponse.h"
#include "game/services/Service.h"

namespace Kwex::Valdor {

class GameContent;

/// What the backend grants outside a purchase.
class IRewardService : public virtual Tamber::IService {
public:
    /// The milestone for an advert on the match result. The grant holds the cloud drop that it paid, or nothing.
    virtual Task<ServiceResponseOf<Ref<GameContent>>> RedeemBonusProgress() = 0;

    /// Whether the daily spin can be had for nothing, or for an advert. The latter counts as an offer shown.
    virtual bool ShouldShowFreeLabel() = 0;
};

} // namespace Kwex::Valdor
