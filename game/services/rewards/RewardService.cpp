#include "game/services/rewards/RewardService.h"

#include "framework/http/HttpData.h"
#include "game/domain/rewards/CloudDrop.h"
#include "game/domain/rewards/GameContent.h"
#include "game/services/Answers.h"
#include "game/services/ads/IAdService.h"
#include "game/services/ads/RewardedServices.h"
#include "game/services/analytics/IValdorAnalyticsService.h"
#include "game/services/config/IConfigService.h"
#include "game/wire/rewards/CloudDrops.h"
#include "game/wire/rewards/RewardRedeem.h"

namespace Kwex::Valdor {

Task<ServiceResponseOf<Ref<GameContent>>> RewardService::RedeemTimed(RewardedPlacementConfig rewarded)
{
    const auto response = co_await ApiCaller->Call<Wire::TimedRewardRedeem>(
        EndPoints::Timed_Reward_Redeem, Tamber::HttpData().AddField("name", rewarded.Name));
    if (response.Fail())
        co_return ServiceResponseOf(Ref<GameContent>(), response);
    const TimedRewardRedeem redeem = response.Record->ToDomain();
    GetService<IConfigService>()->Config()->TimedReward.ShopDailySpin->Update(*redeem.ShopDailySpin);
    co_return ServiceResponseOf(redeem.Prize.GameContent, response);
}

Task<ServiceResponseOf<Ref<GameContent>>> RewardService::RedeemMultipliedReward(MultiplyRewardPlacementConfig rewarded)
{
    const auto response = co_await ApiCaller->Call<Wire::RewardRedeem>(
        EndPoints::Reward_Redeem, Tamber::HttpData().AddField("name", rewarded.Name));
    co_return ServiceResponseOf(response.Fail() ? Ref<GameContent>() : response.Record->ToDomain().GameContent, response);
}

Task<ServiceResponseOf<Ref<CloudDropBonusResult>>> RewardService::RedeemCloudBonus(
    bool spendCurrency, Ref<CloudDropContent> cloudDrop)
{
    const auto response = co_await ApiCaller->Call<Wire::CloudDropBonusResult>(EndPoints::Reward_Redeem_CloudDropBonus,
        Tamber::HttpData().AddField("signature", cloudDrop->Bonus->Signature).AddField("spendGems", spendCurrency));
    if (response.Fail())
        co_return ServiceResponseOf(Ref<CloudDropBonusResult>(), response);
    const Ref<CloudDropBonusResult> result = response.Record->ToDomain();
    if (spendCurrency && result->Status == CloudDropBonusStatus::Success) // a refusal has cost nothing
        GetService<IValdorAnalyticsService>()->CurrencySpent(*cloudDrop);
    co_return ServiceResponseOf(result, response);
}

Task<ServiceResponseOf<Ref<GameContent>>> RewardService::RedeemBonusProgress()
{
    const auto response
        = co_await ApiCaller->Call<Wire::BonusProgressResult>(EndPoints::Reward_Redeem_BonusProgress, Tamber::HttpData());
    if (response.Fail())
        co_return ServiceResponseOf(Ref<GameContent>(), response);
    GrantedProducts products;
    if (const Ref<CloudDropContent> drop = response.Record->ToDomain())
        products.CloudDropContents.push_back(drop);
    co_return ServiceResponseOf(MakeRef<GameContent>(std::move(products)), response);
}

bool RewardService::ShouldShowFreeLabel()
{
    return GetService<IConfigService>()->Config()->TimedReward.ShopDailySpin->HasFreeReward()
        || GetService<IAdService>()->GetPlacementService<IRewardedDailySpinService>()->CanShowOffer();
}

} // namespace Kwex::Valdor
