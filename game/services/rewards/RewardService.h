#pragma once

namespace Kwex::Valdor {

class GameContent;

class RewardService final : public GameService, public IRewardService {
public:
    using GameService::GameService;

    Task<ServiceResponseOf<Ref<GameContent>>> RedeemBonusProgress() override;
    bool ShouldShowFreeLabel() override;
};

} // namespace Kwex::Valdor
