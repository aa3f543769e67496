#pragma once
#include "framework/phone/ads/IBaseAdService.h"
#include "game/services/Service.h"
#include "game/services/ads/RewardedServices.h"

namespace Kwex::Valdor {

/// A screen asks for the service of its placement, and that whether to offer an advert:
///
///     const auto offer = GetService<IAdService>()->GetPlacementService<IRewardedDailySpinService>();
class IAdService : public virtual Tamber::IBaseAdService {
public:
    /// The boot's step: PrepareAndStart, but a game whose adverts can't start goes on without them.
    virtual Task<ServiceResponse> StartAtBoot() = 0;

    virtual void ShowDebugScene() = 0;
    virtual void SetAdsMuted(bool muted) = 0;
};

} // namespace Kwex::Valdor
