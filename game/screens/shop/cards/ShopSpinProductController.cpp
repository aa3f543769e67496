#include "game/screens/shop/cards/ShopSpinProductController.h"

#include "game/domain/shop/Products.h"
#include "game/screens/shop/ProductPreview.h"
#include "game/screens/shop/ShopUtils.h"
#include "game/screens/shop/views/PriceView.h"
#include "game/screens/shop/views/ProductShowCaseView.h"
#include "game/widgets/ButtonController.h"

namespace Kwex::Valdor {

void ShopSpinProductController::Describe(TypeBuilder<ShopSpinProductController>& type)
{
    type.Name("Kwex.Valdor.Controller.ShopSpinProductController");
    type.Base<Component>();
    type.Required("ButtonController", &ShopSpinProductController::ButtonController);
    type.Required("ShowCase", &ShopSpinProductController::ShowCase);
    type.Required("Price", &ShopSpinProductController::Price);
}
LIST_TYPE(ShopSpinProductController);

Task<CallbackResponse> ShopSpinProductController::Init(Ref<GameCurrencyProduct> product, std::function<void()> onClick)
{
    const ProductPreview preview
        = co_await PreviewOfRarity(ShopUtils::GetSkinRarityFromItemType(product->Spins.front()->RaritySpin()));
    if (preview.Ok && IsAlive()) {
        Price->Show(product->Cost);
        ShowCase->Setup(preview.Data);
        ButtonController->SetClick(onClick);
    }
    co_return preview;
}

} // namespace Kwex::Valdor
