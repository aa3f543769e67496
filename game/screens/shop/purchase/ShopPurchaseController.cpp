#include "game/screens/shop/purchase/ShopPurchaseController.h"

#include "engine/objects/SceneObject.h"
#include "framework/application/Lookups.h"
#include "game/domain/player/Player.h"
#include "game/domain/player/PlayerParts.h"
#include "game/domain/rewards/GameContent.h"
#include "game/domain/shop/Cost.h"
#include "game/domain/shop/Products.h"
#include "game/screens/shell/asyncresponse/AsyncResponseCaller.h"
#include "game/screens/shop/ShopPurchaseModalSceneData.h"
#include "game/screens/shop/purchase/PurchaseModalView.h"
#include "game/services/account/IAccountService.h"
#include "game/services/analytics/IValdorAnalyticsService.h"
#include "game/services/shop/IValdorShopService.h"
#include "game/widgets/popups/PopupManager.h"

namespace Kwex::Valdor {

void ShopPurchaseController::Describe(TypeBuilder<ShopPurchaseController>& type)
{
    type.Name("Kwex.Valdor.Controller.ShopPurchaseController");
    type.Base<Component>();
    type.Required("View", &ShopPurchaseController::View);
}

void ShopPurchaseController::Present(std::string title, std::string description)
{
    Owner().SetActive(true);
    View->SetTexts(std::move(title), std::move(description));
}

void ShopPurchaseController::Finish(Ref<GameContent> grant, bool isFromSpin)
{
    OnPurchase(grant ? MakeRef<ShopPurchaseResult>(std::move(grant), isFromSpin) : MakeRef<ShopPurchaseResult>());
}

void ShopPurchaseController::Refuse(TextKey reason)
{
    GetPersistentObject<PopupManager>()->ShowText(reason);
}

Task<> ShopPurchaseController::BuyProduct(Ref<GameCurrencyProduct> product, CurrencySpentOrigin origin, std::string itemId)
{
    const Cost cost = product->Cost;
    const bool isCoins = cost.Type == CostType::Coins;
    const Ref<PlayerBank> bank = GetService<IAccountService>()->PlayerLocal()->Bank;
    // What has emptied the purse may be this very purchase, without an answer. Asked for again, it costs no more.
    if ((isCoins ? bank->Coins : bank->Gems) < cost.Offer && !LacksAnswer) {
        GetService<IValdorAnalyticsService>()->InsufficientCurrency(origin, itemId, cost.Value, cost.Type);
        co_return Refuse(isCoins ? TextKey::shop_spin_warning_noResources_coins : TextKey::shop_spin_warning_noResources_gems);
    }
    const auto purchase = [product] { return GetService<IValdorShopService>()->Purchase(product); };
    const auto response = co_await AsyncResponseCaller::Call(purchase, {.HasContactUs = true});
    LacksAnswer = response.Fail();
    if (response.Ok)
        Finish(response.Data->GameContent, origin == CurrencySpentOrigin::Spin);
}

} // namespace Kwex::Valdor
