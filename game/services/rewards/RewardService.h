#pragma once
#include "framework/services/ServiceResponse.h"
#include "game/services/GameService.h"
#include "game/services/rewards/IRewardService.h"

namespace Kwex::Valdor {

class GameContent;

class RewardService final : public GameService, public IRewardService {
public:
    using GameService::GameService;

    Task<ServiceResponseOf<Ref<GameContent>>> RedeemTimed(RewardedPlacementConfig rewarded) override;
    Task<ServiceResponseOf<Ref<GameContent>>> RedeemMultipliedReward(MultiplyRewardPlacementConfig rewarded) override;
    Task<ServiceResponseOf<Ref<CloudDropBonusResult>>> RedeemCloudBonus(
        bool spendCurrency, Ref<CloudDropContent> cloudDrop) override;
    Task<ServiceResponseOf<Ref<GameContent>>> RedeemBonusProgress() override;
    bool ShouldShowFreeLabel() override;
};

} // namespace Kwex::Valdor
