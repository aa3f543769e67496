#include "game/services/rewards/RewardService.h"

#include "framework/http/HttpData.h"
#include "game/domain/rewards/CloudDrop.h"
#include "game/domain/rewards/GameContent.h"
#include "game/services/Answers.h"
#include "game/services/ads/IAdService.h"
#include "game/services/ads/RewardedServices.h"
#include "game/services/config/IConfigService.h"
#include "game/wire/rewards/CloudDrops.h"

namespace Kwex::Valdor {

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
