#pragma once
#include "game/domain/rewards/GameContent.h"
#include "game/domain/shop/DailySpin.h"

namespace Kwex::Valdor {

/// What a watched advert earned.
struct RewardRedeem {
    Ref<Valdor::GameContent> GameContent;
};

struct TimedRewardPrize {
    Ref<Valdor::GameContent> GameContent;
};

/// What the daily spin gave, and its state after that.
struct TimedRewardRedeem {
    TimedRewardPrize Prize;
    Ref<DailySpin> ShopDailySpin;
};

} // namespace Kwex::Valdor
