/*
 * Wraps GameContent in the wire types for redeemed rewards, with the timed kind also carrying the
 * daily spin state beside its prize.
 */
#pragma once
#include "game/domain/rewards/RewardRedeem.h"
#include "game/wire/rewards/GameContent.h"
#include "game/wire/shop/Spin.h"

#include <optional>

namespace Kwex::Valdor::Wire {

struct RewardRedeem {
    static void Describe(TypeBuilder<RewardRedeem>& type);

    Valdor::RewardRedeem ToDomain() const;

    std::optional<Wire::GameContent> GameContent;
};

struct TimedRewardPrize {
    static void Describe(TypeBuilder<TimedRewardPrize>& type);

    Valdor::TimedRewardPrize ToDomain() const;

    std::optional<Wire::GameContent> GameContent;
};

struct TimedRewardRedeem {
    static void Describe(TypeBuilder<TimedRewardRedeem>& type);

    Valdor::TimedRewardRedeem ToDomain() const;

    std::optional<TimedRewardPrize> Prize;
    std::optional<TimedReward> ShopDailySpin;
};

} // namespace Kwex::Valdor::Wire
