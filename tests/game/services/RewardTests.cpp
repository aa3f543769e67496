#include "engine/base/Checked.h"
#include "game/domain/abilities/PlayerAbilities.h"
#include "game/domain/config/Config.h"
#include "game/domain/match/MatchResult.h"
#include "game/domain/news/News.h"
#include "game/domain/rewards/GameContent.h"
#include "game/domain/shop/Products.h"
#include "game/services/abilities/IAbilityService.h"
#include "game/services/config/IConfigService.h"
#include "game/services/match/IMatchService.h"
#include "game/services/news/INewsService.h"
#include "game/services/profile/IProfileService.h"
#include "game/services/ranking/IRankingService.h"
#include "game/services/rewards/IRewardService.h"
#include "game/services/road/ILumoRoadService.h"
#include "game/services/shop/IValdorShopService.h"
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

class Payments : public BootedGame {
protected:
    Payments() { GoToMidweek(); }
};

TEST_F(Payments, WhatAnAnswerThatGotLostHasCostIsPaidOnceAndGivenOnTheNextTry)
{
    Backend.Control("match last 1");
    AwaitPush([] { return bool(Service<IMatchService>()->GetMatchResult()->PlayerMatchResult); });
    Set(R"({"Coins": 50000, "Gems": 50000, "FirstRename": false, "Features": ["Ranking"], "PendingRewards": [1],
        "Abilities": {"Banana": {"Level": 1, "Cards": 500}}})");

    const auto payOnce = [this](const std::string& path, const auto& call) {
        SCOPED_TRACE(path);
        const std::string before = Backend.Control("player last");
        Backend.Control("fault " + path + " cut times 1");
        EXPECT_FALSE(Await(call(), Pace::Real).Ok);
        const std::string paid = Backend.Control("player last");
        EXPECT_NE(paid, before);
        EXPECT_TRUE(Await(call(), Pace::Real).Ok);
        EXPECT_EQ(Backend.Control("player last"), paid);
    };

    const auto shop = Service<IValdorShopService>();
    const Ref<ProductList> products = Await(shop->GetProducts(), Pace::Real).Data;
    for (const Ref<GameCurrencyProduct>& product : products->GameCurrencyProductList) {
        Set(R"({"Skins": [0]})"); // a spin may have given the outfit on offer
        payOnce("gamecurrencyshop/purchase", [&] { return shop->Purchase(product); });
    }
    const Ref<ChestItem> chest = First(Await(shop->GetChestList(), Pace::Real).Data->Chests);
    payOnce("gamecurrencyshop/purchasechest", [&] { return shop->PurchaseChest(chest); });
    const Ref<CardOffer> cards = Await(shop->GetDailyCardOffer(), Pace::Real).Data;
    payOnce("gamecurrencyshop/purchasecardoffer", [&] { return shop->PurchaseCardOffer(cards); });

    const auto rewards = Service<IRewardService>();
    payOnce("timedreward/redeem", [&] { return rewards->RedeemTimed({.Name = "daily_spin"}); });
    payOnce("reward/redeem", [&] { return rewards->RedeemMultipliedReward({{.Name = "match_multiplied"}}); });
    payOnce("reward/redeembonusprogress", [&] { return rewards->RedeemBonusProgress(); });
    const Ref<CloudDropContent> cloud = First(Service<IMatchService>()->GetMatchResult()->GetDailyMedalPrize());
    payOnce("reward/redeemclouddropbonus", [&] { return rewards->RedeemCloudBonus(/*spendCurrency=*/true, cloud); });
    payOnce("level/redeem", [] { return Service<ILumoRoadService>()->RedeemReward(1); });
    const Ref<News> gift = First(Service<INewsService>()->AllNews()->News);
    payOnce("news/collect", [&] { return Service<INewsService>()->CollectReward(gift); });

    payOnce("profile/update", [] { return Service<IProfileService>()->UpdateNickname("Paid for"); });
    const auto abilities = Service<IAbilityService>();
    const Ref<PlayerAbility> banana = Player()->Abilities->GetAbility(*abilities->Config()->GetAbility(AbilityName::Banana));
    payOnce("ability/levelup", [&] { return abilities->AbilityLevelUp(banana); });
    const auto ranking = Service<IRankingService>();
    payOnce("ranking/join", [&] { return ranking->RankingJoin(); });
    Backend.Control("time 7.00:00:00");
    payOnce("ranking/result", [&] { return ranking->RankingResult(); });
}

} // namespace
} // namespace Kwex::Valdor
