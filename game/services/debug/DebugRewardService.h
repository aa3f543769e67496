/*
 * Redeems a cloud drop from two things that the caller supplies beforehand: a callback that
 * applies a bonus, and the bonus it is to get. RedeemCloudBonus brings the two together and
 * ignores its own arguments. Once a callback is registered, the bonus must be set before the
 * redeem, which dereferences it.
 */
#pragma once
#include "game/domain/rewards/CloudDrop.h"
#include "game/services/GameService.h"
#include "game/services/rewards/IRewardService.h"

#include <functional>

namespace Kwex::Valdor {

/// Grants a cloud drop's bonus without a backend, and nothing else: all other calls throw.
class DebugRewardService final : public GameService, public IRewardService {
public:
    using GameService::GameService;

    // There is one callback at a time: a later one replaces the earlier.
    void RegisterCloudDrop(std::function<void(const CloudDropBonus&)> applyBonus) { ApplyBonus = std::move(applyBonus); }
    void SetCloudDropBonus(Ref<CloudDropBonus> bonus) { CurrentCloudDropContent = std::move(bonus); }
    Task<ServiceResponseOf<Ref<CloudDropBonusResult>>> RedeemCloudBonus(bool, Ref<CloudDropContent>) override;

    // Refuse never returns, so these bodies need no result. They hold no co_await or co_return and
    // thus are no coroutines: they throw at the call itself, not when a task is awaited.
    Task<ServiceResponseOf<Ref<GameContent>>> RedeemTimed(RewardedPlacementConfig) override { Refuse(); }
    Task<ServiceResponseOf<Ref<GameContent>>> RedeemMultipliedReward(MultiplyRewardPlacementConfig) override { Refuse(); }
    Task<ServiceResponseOf<Ref<GameContent>>> RedeemBonusProgress() override { Refuse(); }
    bool ShouldShowFreeLabel() override { Refuse(); }

private:
    [[noreturn]] static void Refuse();

    std::function<void(const CloudDropBonus&)> ApplyBonus;
    Ref<CloudDropBonus> CurrentCloudDropContent;
};
using IDebugRewardService = DebugRewardService;

} // namespace Kwex::Valdor
