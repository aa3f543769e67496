#include "game/screens/shop/cards/ShopChestItemController.h"

#include "framework/design/layouts/DsLayoutChanger.h"
#include "game/domain/shop/Products.h"
#include "game/screens/shop/ShopUtils.h"
#include "game/screens/shop/views/PriceView.h"
#include "game/services/texts/TextKey.h"
#include "game/widgets/ButtonController.h"
#include "game/widgets/TextController.h"

#include <fmt/format.h>

namespace Kwex::Valdor {

void ShopChestItemController::Describe(TypeBuilder<ShopChestItemController>& type)
{
    type.Name("Kwex.Valdor.Controller.ShopChestItemController");
    type.Base<Component>();
    type.Required("NameText", &ShopChestItemController::NameText);
    type.Required("DescriptionText", &ShopChestItemController::DescriptionText);
    type.Required("ChestLayout", &ShopChestItemController::ChestLayout);
    type.Required("Price", &ShopChestItemController::Price);
    type.Required("PurchaseClick", &ShopChestItemController::PurchaseClick);
}
LIST_TYPE(ShopChestItemController);

void ShopChestItemController::Init(const ChestItem& chest, std::function<void()> onClick)
{
    NameText->SetTextKey(ShopUtils::GetChestName(chest.Rarity));
    ChestLayout->ChangeTo(NameOf(chest.Rarity));
    DescriptionText->SetTextKey(TextKey::shop_item_cards_amount, {fmt::to_string(chest.GetTotalCards())});
    Price->ShowGems(chest.GemsCost);
    PurchaseClick->SetClick(std::move(onClick));
}

} // namespace Kwex::Valdor
