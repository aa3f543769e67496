#include "game/screens/shop/cards/ShopSkinProductController.h"

#include "game/domain/shop/Products.h"
#include "game/domain/skins/CharacterSkin.h"
#include "game/screens/shop/ProductPreview.h"
#include "game/screens/shop/views/PriceView.h"
#include "game/screens/shop/views/ProductItemView.h"
#include "game/widgets/ButtonController.h"
#include "game/widgets/TextController.h"

#include <fmt/format.h>

namespace Kwex::Valdor {

void ShopSkinProductController::Describe(TypeBuilder<ShopSkinProductController>& type)
{
    type.Name("Kwex.Valdor.Controller.ShopSkinProductController");
    type.Base<Component>();
    type.Required("ButtonController", &ShopSkinProductController::ButtonController);
    type.Required("Title", &ShopSkinProductController::Title);
    type.Required("Picture", &ShopSkinProductController::Picture);
    type.Required("Price", &ShopSkinProductController::Price);
    type.Required("ObtainedHolder", &ShopSkinProductController::ObtainedHolder);
    type.Required("GradientOwned", &ShopSkinProductController::GradientOwned);
}
LIST_TYPE(ShopSkinProductController);

Task<CallbackResponse> ShopSkinProductController::Init(Ref<GameCurrencyProduct> product, std::function<void()> onClick)
{
    Product = product;
    const Ref<CharacterSkin> skin = product->CharacterSkins.front();
    const ProductPreview preview
        = co_await PreviewOfSkin(skin->Custom->SkinId, fmt::format("Falha ao carregar sprite skin {}", skin->Custom->SkinId));
    if (preview.Ok && IsAlive()) {
        ButtonController->SetClick(onClick);
        Title->SetText(skin->Name);
        Picture->Setup(preview.Data.front());
        UpdateView();
    }
    co_return preview;
}

void ShopSkinProductController::UpdateView()
{
    const bool isOwned = Product->CharacterSkins.front()->Owned;
    ButtonController->SetInteractable(!isOwned);
    ObtainedHolder->SetActive(isOwned);
    GradientOwned->SetActive(isOwned);
    isOwned ? Price->Hide() : Price->Show(Product->Cost);
}

} // namespace Kwex::Valdor
