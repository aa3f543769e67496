#include "game/screens/shop/purchase/ShopPurchaseModalScene.h"

#include "framework/application/Lookups.h"
#include "game/screens/shop/ProductPreview.h"
#include "game/screens/shop/purchase/ShopPurchaseChestController.h"
#include "game/screens/shop/purchase/ShopPurchaseController.h"
#include "game/screens/shop/purchase/ShopPurchaseDailyCardController.h"
#include "game/screens/shop/purchase/ShopPurchaseSkinController.h"
#include "game/screens/shop/purchase/ShopPurchaseSpinController.h"
#include "game/services/analytics/IValdorAnalyticsService.h"
#include "game/services/analytics/ReportWords.h"
#include "game/widgets/ButtonController.h"

namespace Kwex::Valdor {

static ShopOfferType OfferTypeOf(ShopItemType itemType)
{
    switch (itemType) {
    case ShopItemType::DailySpin:
        return ShopOfferType::FreeDailySpin;
    case ShopItemType::Skin:
        return ShopOfferType::PaidSkin;
    case ShopItemType::CardOffer:
        return ShopOfferType::Cards;
    case ShopItemType::Chest:
        return ShopOfferType::Chest;
    default:
        return ShopOfferType::PaidSpin;
    }
}

/// A picture that didn't load ends the opening of the modal.
static std::vector<ProductResume> RequirePictures(const ProductPreview& preview)
{
    if (preview.Exception)
        std::rethrow_exception(preview.Exception);
    return preview.Data;
}

void ShopPurchaseModalScene::Describe(TypeBuilder<ShopPurchaseModalScene>& type)
{
    type.Name("Kwex.Valdor.Controller.ShopPurchaseModalScene");
    type.Base<BaseValdorModal>();
    type.Required("CloseButton", &ShopPurchaseModalScene::CloseButton);
    type.Required("OverlayCloseArea", &ShopPurchaseModalScene::OverlayCloseArea);
    type.Required("PurchaseSpinController", &ShopPurchaseModalScene::PurchaseSpinController);
    type.Required("PurchaseChestController", &ShopPurchaseModalScene::PurchaseChestController);
    type.Required("PurchaseSkinController", &ShopPurchaseModalScene::PurchaseSkinController);
    type.Required("PurchaseDailyCardController", &ShopPurchaseModalScene::PurchaseDailyCardController);
}
LIST_TYPE(ShopPurchaseModalScene);

Task<> ShopPurchaseModalScene::DidLoad()
{
    SceneResult = MakeRef<ShopPurchaseResult>();
    CloseButton->SetClick([this] { Close(); });
    OverlayCloseArea->SetClick([this] { Close(); });
    const Ref<IValdorAnalyticsService> analytics = GetService<IValdorAnalyticsService>();
    analytics->NavModalProductOpened();
    analytics->ShopOffer(SceneData()->Product, OfferTypeOf(SceneData()->ItemType), SceneData()->OfferSource);

    (co_await SetUpOffer())->OnPurchase.Subscribe(*this, [this](const Ref<ShopPurchaseResult>& result) {
        SceneResult = result;
        Close();
    });
}

Task<ObjectRef<ShopPurchaseController>> ShopPurchaseModalScene::SetUpOffer()
{
    const Ref<ShopPurchaseModalSceneData> data = SceneData();
    switch (data->ItemType) {
    case ShopItemType::Product: {
        const ProductPreview preview = co_await PreviewOfSpin(data->Product->Spins.at(0));
        PurchaseSpinController->Init(data->Product, RequirePictures(preview));
        co_return PurchaseSpinController;
    }
    case ShopItemType::DailySpin: {
        const ProductPreview preview = co_await PreviewOfSpin(data->DailySpin);
        PurchaseSpinController->InitDaily(*data->DailySpin, RequirePictures(preview));
        co_return PurchaseSpinController;
    }
    case ShopItemType::Skin: {
        const ProductPreview preview
            = co_await PreviewOfSkin(data->Product->CharacterSkins.front()->Custom->SkinId, "Falha ao carregar a sprite");
        PurchaseSkinController->Init(data->Product, RequirePictures(preview).front());
        co_return PurchaseSkinController;
    }
    case ShopItemType::Chest:
        PurchaseChestController->Init(data->ChestItem);
        co_return PurchaseChestController;
    case ShopItemType::CardOffer:
        PurchaseDailyCardController->Init(data->CardOffer);
        co_return PurchaseDailyCardController;
    }
    throw ArgumentError("The shop sells nothing of this ItemType.");
}

} // namespace Kwex::Valdor
