#include "game/screens/shop/purchase/ShopPurchaseChestController.h"

#include "framework/application/Lookups.h"
#include "framework/design/layouts/DsLayoutChanger.h"
#include "framework/logging/Log.h"
#include "game/domain/shop/Cost.h"
#include "game/domain/shop/Products.h"
#include "game/screens/shell/asyncresponse/AsyncResponseCaller.h"
#include "game/screens/shop/ShopUtils.h"
#include "game/screens/shop/purchase/PurchaseButtonController.h"
#include "game/screens/shop/purchase/PurchaseModalView.h"
#include "game/screens/shop/purchase/SpinDetailController.h"
#include "game/services/shop/IValdorShopService.h"
#include "game/services/texts/ITextService.h"

#include <fmt/format.h>

namespace Kwex::Valdor {

static Task<ServiceResponseOf<Ref<ChestPurchaseResult>>> SendChestPurchase(Ref<ChestItem> chest)
{
    const auto response = co_await GetService<IValdorShopService>()->PurchaseChest(chest);
    if (response.Fail())
        Log::I(fmt::format("Failed to Purchase chest, Id: {}", chest->Id.ToString()));
    co_return response;
}

void ShopPurchaseChestController::Describe(TypeBuilder<ShopPurchaseChestController>& type)
{
    type.Name("Kwex.Valdor.Controller.ShopPurchaseChestController");
    type.Base<ShopPurchaseController>();
    type.Required("ChestRarityLayout", &ShopPurchaseChestController::ChestRarityLayout);
}
LIST_TYPE(ShopPurchaseChestController);

void ShopPurchaseChestController::Init(const Ref<ChestItem>& chest)
{
    Present(GetService<ITextService>()->GetString(ShopUtils::GetChestName(chest->Rarity)), "");
    ChestRarityLayout->ChangeTo(NameOf(chest->Rarity));
    View->SpinDetailController->Setup(*chest);
    View->PurchaseButtonController->Setup(
        Cost(CostType::Gems, chest->GemsCost, chest->GemsCost), [this, chest] { Buy(chest).Forget(); });
}

Task<> ShopPurchaseChestController::Buy(Ref<ChestItem> chest)
{
    const auto response = co_await AsyncResponseCaller::Call([chest] { return SendChestPurchase(chest); });
    if (response.Ok)
        FinishByStatus(response.Data->Status, response.Data->GameContent);
}

} // namespace Kwex::Valdor
