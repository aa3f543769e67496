#include "game/domain/config/Config.h"
#include "game/domain/rewards/GameContent.h"
#include "game/services/config/IConfigService.h"
#include "game/services/rewards/IRewardService.h"
#include "tests/game/services/BootedGame.h"

namespace Kwex::Valdor {
namespace {

using RewardRedeeming = BootedGame;

TEST_F(RewardRedeeming, TheDailySpinIsUsedUpOnlyByAnAnswerThatCame)
{
    const Ref<IRewardService> rewards = Service<IRewardService>();
    const Ref<DailySpin> spin = Service<IConfigService>()->Config()->TimedReward.ShopDailySpin;
    const RewardedPlacementConfig placement{.Name = "daily_spin"};
    ASSERT_TRUE(spin->HasFreeReward());

    Backend.Control("fault timedreward/redeem http 400 times 1");
    EXPECT_TRUE(Await(rewards->RedeemTimed(placement), Pace::Real).Fail());
    TakeErrors();
    EXPECT_TRUE(rewards->ShouldShowFreeLabel());

    const auto prize = Await(rewards->RedeemTimed(placement), Pace::Real);
    ASSERT_TRUE(prize.Ok);
    EXPECT_FALSE(prize.Data->GetProductTypeList().empty());
    EXPECT_FALSE(spin->HasFreeReward());
}

} // namespace
} // namespace Kwex::Valdor
