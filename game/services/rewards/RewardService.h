#pragma once
#include "framework/services/ServiceResponse.h"
#include "game/services/GameService.h"
#include "game/services/rewards/IRewardService.h"

namespace Kwex::Valdor {

class GameContent;

class RewardService final : public GameService, public IRewardService {
public:
    using GameService::GameService;

    Task<ServiceResponseOf<Ref<GameContent>>> RedeemBonusProgress() override;
    bool ShouldShowFreeLabel() override;
};

} // namespace Kwex::Valdor
