#include "game/screens/shop/purchase/ShopPurchaseSpinController.h"

#include "framework/application/Lookups.h"
#include "framework/design/layouts/DsLayoutChanger.h"
#include "game/domain/config/Config.h"
#include "game/domain/shop/DailySpin.h"
#include "game/domain/shop/Products.h"
#include "game/domain/shop/Spin.h"
#include "game/screens/rewards/DailySpinDraw.h"
#include "game/screens/shop/purchase/PurchaseButtonController.h"
#include "game/screens/shop/purchase/PurchaseModalView.h"
#include "game/screens/shop/purchase/SpinDetailController.h"
#include "game/screens/shop/views/ProductShowCaseView.h"
#include "game/services/analytics/ReportWords.h"
#include "game/services/config/IConfigService.h"
#include "game/services/shop/IValdorShopService.h"
#include "game/services/texts/ITextService.h"
#include "game/services/texts/TextKey.h"
#include "game/widgets/small/AdsLabelController.h"

namespace Kwex::Valdor {

void ShopPurchaseSpinController::Describe(TypeBuilder<ShopPurchaseSpinController>& type)
{
    type.Name("Kwex.Valdor.Controller.ShopPurchaseSpinController");
    type.Base<ShopPurchaseController>();
    type.Required("WheelLayout", &ShopPurchaseSpinController::WheelLayout);
    type.Required("ShowCase", &ShopPurchaseSpinController::ShowCase);
    type.Required("AdsLabelController", &ShopPurchaseSpinController::AdsLabelController);
}
LIST_TYPE(ShopPurchaseSpinController);

void ShopPurchaseSpinController::Init(const Ref<GameCurrencyProduct>& product, std::vector<ProductResume> preview)
{
    const std::string spinType = NameOf(GetService<IValdorShopService>()->GetSpinType(*product));
    Present(product->Name, product->Description);
    ShowWheel(spinType, *product->Spins.at(0), std::move(preview));
    View->PurchaseButtonController->Setup(
        product->Cost, [this, product, spinType] { BuyProduct(product, CurrencySpentOrigin::Spin, spinType).Forget(); });
}

void ShopPurchaseSpinController::InitDaily(const Spin& spin, std::vector<ProductResume> preview)
{
    const Ref<ITextService> texts = GetService<ITextService>();
    Present(texts->GetString(TextKey::shop_spin_daily), texts->GetString(TextKey::shop_spin_daily_description));
    ShowWheel("Daily", spin, std::move(preview));
    View->PurchaseButtonController->SetupWithoutCost(CanOfferAdvertSpin(), [this] { DrawDaily().Forget(); });
    AdsLabelController->Init(*GetService<IConfigService>()->Config()->TimedReward.ShopDailySpin);
}

void ShopPurchaseSpinController::ShowWheel(std::string_view look, const Spin& spin, std::vector<ProductResume> preview)
{
    WheelLayout->ChangeTo(look);
    ShowCase->Setup(std::move(preview));
    View->SpinDetailController->Setup(spin);
}

/// The modal closes whether or not anything was drawn.
Task<> ShopPurchaseSpinController::DrawDaily()
{
    Finish(co_await TakeDailySpin());
}

} // namespace Kwex::Valdor
