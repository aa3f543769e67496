#include "game/screens/rewards/steps/ProductCurrencyController.h"

#include "framework/application/Lookups.h"
#include "framework/effects/flying/VoraFxUfoGenerator.h"
#include "game/domain/config/Config.h"
#include "game/domain/rewards/GameContent.h"
#include "game/domain/skins/CharacterSkin.h"
#include "game/screens/ad/WatchAdvert.h"
#include "game/screens/rewards/ProductReceivedTheme.h"
#include "game/screens/rewards/ProductReceivedThemeController.h"
#include "game/screens/rewards/Purse.h"
#include "game/screens/rewards/steps/MultiplyRewardController.h"
#include "game/screens/rewards/steps/ProductStage.h"
#include "game/screens/shell/asyncresponse/AsyncResponseCaller.h"
#include "game/services/ads/IAdService.h"
#include "game/services/ads/RewardedServices.h"
#include "game/services/config/IConfigService.h"
#include "game/services/rewards/IRewardService.h"
#include "game/services/texts/TextKey.h"
#include "game/widgets/TextController.h"
#include "game/widgets/TextValueUpdateController.h"

namespace Kwex::Valdor {

void ProductCurrencyController::Describe(TypeBuilder<ProductCurrencyController>& type)
{
    type.Name("Kwex.Valdor.Controller.ProductCurrencyController");
    type.Base<ProductBaseController>();
    type.Required("MultiplyRewardController", &ProductCurrencyController::MultiplyRewardController);
    type.Required("QuantityLabel", &ProductCurrencyController::QuantityLabel);
    type.Required("CoinGenerator", &ProductCurrencyController::CoinGenerator);
    type.Required("GemGenerator", &ProductCurrencyController::GemGenerator);
}
LIST_TYPE(ProductCurrencyController);

void ProductCurrencyController::Init(
    const CurrencyContent& currencyContent, ProductType currencyType, ProductReceivedOrigin origin, bool isSpin)
{
    if (currencyType != ProductType::Coins && currencyType != ProductType::Gems)
        throw ArgumentError("The currencyType is neither coins nor gems.");
    CurrencyType = currencyType;
    Amount = IsCoins() ? currencyContent.Coins : currencyContent.Gems;
    TryInitMultiplyRewardButton(origin);

    Stage->Set(IsCoins() ? "Coins" : "Gems", IsCoins() ? CharacterSkinRarity::Common : CharacterSkinRarity::Rare);
    Stage->NameLabel->SetTextKey(IsCoins() ? TextKey::shop_drop_coins : TextKey::shop_drop_gems);
    Stage->Theme->Init(IsCoins() ? Stage->ThemeConfig->GetCoinTheme() : Stage->ThemeConfig->GetGemTheme(), !isSpin);
    QuantityLabel->SetupInitiaValue(Amount);
}

void ProductCurrencyController::TryInitMultiplyRewardButton(ProductReceivedOrigin origin)
{
    ShouldMultiplyReward = false;
    if (origin != ProductReceivedOrigin::LumoRoad || WasMultiplied)
        return;
    const auto placement = GetService<IAdService>()->GetPlacementService<IRewardedLumoRoadMultiplyService>();
    const MultiplyRewardPlacementConfig config
        = GetService<IConfigService>()->Config()->AdsConfig.Rewarded.LumoRoadMultiplyReward;
    ShouldMultiplyReward = placement->CanShowOffer();
    if (ShouldMultiplyReward)
        MultiplyRewardController->Init(config, CurrencyType, [this, placement, config] { Multiply(placement, config).Forget(); });
}

void ProductCurrencyController::OnIntroCompleted()
{
    ProductBaseController::OnIntroCompleted();
    Stage->FlyToPurse(IsCoins() ? *CoinGenerator : *GemGenerator, CurrencyType, Amount);
    if (ShouldMultiplyReward)
        MultiplyRewardController->Show();
}

Task<> ProductCurrencyController::Multiply(Ref<IRewardedLumoRoadMultiplyService> placement, MultiplyRewardPlacementConfig config)
{
    if (!co_await WatchAdvert(placement))
        co_return;
    const auto redeem = [config] { return GetService<IRewardService>()->RedeemMultipliedReward(config); };
    const auto response = co_await Purse::HoldPrizeOf(AsyncResponseCaller::Call(redeem));
    if (response.Fail() || !IsAlive())
        co_return;
    WasMultiplied = true;
    const int coins = response.Data->TotalCoinsReceived();
    const int gems = response.Data->TotalGemsReceived();
    Stage->AddToCome(coins, gems);
    Stage->FlyToPurse(*CoinGenerator, ProductType::Coins, coins);
    Stage->FlyToPurse(*GemGenerator, ProductType::Gems, gems);
    QuantityLabel->AddValue(IsCoins() ? coins : gems);
    MultiplyRewardController->PostCollectHide();
}

void ProductCurrencyController::Close()
{
    ProductBaseController::Close();
    CoinGenerator->CancelUfos();
    GemGenerator->CancelUfos();
}

void ProductCurrencyController::Reset()
{
    MultiplyRewardController->Hide();
}

} // namespace Kwex::Valdor
