#include "game/screens/shop/purchase/ShopPurchaseSkinController.h"

#include "game/domain/shop/Products.h"
#include "game/screens/shop/ProductPreview.h"
#include "game/screens/shop/purchase/PurchaseButtonController.h"
#include "game/screens/shop/purchase/PurchaseModalView.h"
#include "game/screens/shop/views/ProductItemView.h"
#include "game/services/analytics/ReportWords.h"
#include "game/widgets/TextController.h"

namespace Kwex::Valdor {

void ShopPurchaseSkinController::Describe(TypeBuilder<ShopPurchaseSkinController>& type)
{
    type.Name("Kwex.Valdor.Controller.ShopPurchaseSkinController");
    type.Base<ShopPurchaseController>();
    type.Required("Picture", &ShopPurchaseSkinController::Picture);
    type.Required("CharacterSkinText", &ShopPurchaseSkinController::CharacterSkinText);
    type.Required("CharacterSkinContainer", &ShopPurchaseSkinController::CharacterSkinContainer);
}
LIST_TYPE(ShopPurchaseSkinController);

void ShopPurchaseSkinController::Init(const Ref<GameCurrencyProduct>& product, const ProductResume& preview)
{
    Present(product->Name, product->Description);
    CharacterSkinContainer->SetActive(true);
    const std::string& skinName = product->CharacterSkins.front()->Name;
    CharacterSkinText->Owner().SetActive(skinName != product->Name); // or it would only repeat the title
    CharacterSkinText->SetText(skinName);
    Picture->Setup(preview);
    View->PurchaseButtonController->Setup(
        product->Cost, [this, product] { BuyProduct(product, CurrencySpentOrigin::Skin, product->InternalName).Forget(); });
}

} // namespace Kwex::Valdor
