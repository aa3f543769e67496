#include "game/screens/shop/cards/ShopDailySpinController.h"

#include "framework/application/Lookups.h"
#include "framework/design/layouts/DsLayoutChanger.h"
#include "game/domain/config/Config.h"
#include "game/domain/shop/DailySpin.h"
#include "game/screens/rewards/DailySpinDraw.h"
#include "game/screens/shop/ProductPreview.h"
#include "game/screens/shop/views/ProductShowCaseView.h"
#include "game/services/config/IConfigService.h"
#include "game/services/texts/TextKey.h"
#include "game/widgets/ButtonController.h"
#include "game/widgets/TooltipController.h"
#include "game/widgets/small/AdsLabelController.h"

namespace Kwex::Valdor {

void ShopDailySpinController::Describe(TypeBuilder<ShopDailySpinController>& type)
{
    type.Name("Kwex.Valdor.Controller.ShopDailySpinController");
    type.Base<Component>();
    type.Required("ButtonController", &ShopDailySpinController::ButtonController);
    type.Required("InfoButton", &ShopDailySpinController::InfoButton);
    type.Required("ButtonPurchaseLayoutChanger", &ShopDailySpinController::ButtonPurchaseLayoutChanger);
    type.Required("AdsLabelController", &ShopDailySpinController::AdsLabelController);
    type.Required("Tooltip", &ShopDailySpinController::Tooltip);
    type.Required("ShowCase", &ShopDailySpinController::ShowCase);
    type.Required("GradientNormal", &ShopDailySpinController::GradientNormal);
    type.Required("GradientOwned", &ShopDailySpinController::GradientOwned);
}
LIST_TYPE(ShopDailySpinController);

Task<CallbackResponse> ShopDailySpinController::Init(std::function<void()> onClickCard, std::function<void()> onClickInfo)
{
    const ProductPreview preview
        = co_await PreviewOfSpin(GetService<IConfigService>()->Config()->AdsConfig.Rewarded.DailySpin.Spin);
    if (preview.Ok && IsAlive()) {
        ButtonController->SetClick(onClickCard);
        InfoButton->SetClick(onClickInfo);
        ShowCase->Setup(preview.Data);
        SetupView();
    }
    co_return preview;
}

void ShopDailySpinController::SetupView()
{
    const Ref<DailySpin> state = GetService<IConfigService>()->Config()->TimedReward.ShopDailySpin;
    const bool hasAdvert = CanOfferAdvertSpin();
    const bool canSpin = hasAdvert || state->HasFreeReward();
    GradientNormal->SetActive(canSpin);
    GradientOwned->SetActive(!canSpin);
    ButtonController->SetInteractable(canSpin);
    InfoButton->SetInteractable(canSpin);

    if (state->HasFreeReward()) {
        ButtonPurchaseLayoutChanger->ChangeTo("Free");
    } else if (hasAdvert) {
        ButtonPurchaseLayoutChanger->ChangeTo("Available");
        AdsLabelController->Init(*state);
    } else if (state->AvailableRewards == 0) {
        ButtonPurchaseLayoutChanger->ChangeTo("Redeemed");
    } else {
        ButtonPurchaseLayoutChanger->ChangeTo("Unavailable");
        ButtonController->ClearClicksActions();
        ButtonController->SetClick([this] { Tooltip->Show(TextKey::shop_spin_warning_noVideo); });
        ButtonController->SetInteractable(true);
    }
}

} // namespace Kwex::Valdor
