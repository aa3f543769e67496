/*
 * Draws the daily spin from the shop service, either for an advert watched to the end or for free.
 * Both ways meet in DrawDailySpin, which differs only by the spin type and makes the call through
 * AsyncResponseCaller.
 */
#include "game/screens/rewards/DailySpinDraw.h"

#include "framework/application/Lookups.h"
#include "game/domain/config/Config.h"
#include "game/domain/rewards/GameContent.h"
#include "game/domain/shop/DailySpin.h"
#include "game/domain/shop/Spin.h"
#include "game/screens/ad/WatchAdvert.h"
#include "game/screens/shell/asyncresponse/AsyncResponseCaller.h"
#include "game/services/ads/IAdService.h"
#include "game/services/ads/RewardedServices.h"
#include "game/services/config/IConfigService.h"
#include "game/services/shop/IValdorShopService.h"

namespace Kwex::Valdor {

static Ref<IRewardedDailySpinService> DailySpinPlacement()
{
    return GetService<IAdService>()->GetPlacementService<IRewardedDailySpinService>();
}

static Task<Ref<GameContent>> DrawDailySpin(SpinType spinType)
{
    // The config is read when the call is made, not when the function is built.
    const auto draw = [spinType] {
        return GetService<IValdorShopService>()->DrawDailySpin(
            spinType, GetService<IConfigService>()->Config()->AdsConfig.Rewarded.DailySpin);
    };
    co_return (co_await AsyncResponseCaller::Call(draw, {.HasContactUs = true})).Data;
}

bool CanOfferAdvertSpin()
{
    return DailySpinPlacement()->CanShowOffer();
}

Task<Ref<GameContent>> SpinForAdvert()
{
    // The draw comes after the advert, so one that is closed early costs no call.
    if (!co_await WatchAdvert(DailySpinPlacement()))
        co_return nullptr;
    co_return co_await DrawDailySpin(SpinType::RewardedAdDailySpin);
}

Task<Ref<GameContent>> TakeDailySpin()
{
    // The advert has precedence: if it is offered but not watched to the end, the result is null,
    // and the free spin isn't tried in its place.
    if (CanOfferAdvertSpin())
        co_return co_await SpinForAdvert();
    if (GetService<IConfigService>()->Config()->TimedReward.ShopDailySpin->HasFreeReward())
        co_return co_await DrawDailySpin(SpinType::FreeDailySpin);
    co_return nullptr;
}

} // namespace Kwex::Valdor
