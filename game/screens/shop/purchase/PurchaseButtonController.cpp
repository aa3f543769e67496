#include "game/screens/shop/purchase/PurchaseButtonController.h"

#include "game/domain/shop/Cost.h"
#include "game/screens/shop/views/PriceView.h"
#include "game/widgets/ButtonController.h"

namespace Kwex::Valdor {

void PurchaseButtonController::Describe(TypeBuilder<PurchaseButtonController>& type)
{
    type.Name("Kwex.Valdor.Controller.PurchaseButtonController");
    type.Base<Component>();
    type.Required("ButtonController", &PurchaseButtonController::ButtonController);
    type.Required("Price", &PurchaseButtonController::Price);
    type.Required("FreeText", &PurchaseButtonController::FreeText);
    type.Required("Ads", &PurchaseButtonController::Ads);
}
LIST_TYPE(PurchaseButtonController);

void PurchaseButtonController::Setup(const Cost& cost, std::function<void()> onClick)
{
    ButtonController->SetClick(std::move(onClick));
    Price->Show(cost);
}

void PurchaseButtonController::SetupWithoutCost(bool isAdvert, std::function<void()> onClick)
{
    ButtonController->SetClick(std::move(onClick));
    Price->Hide();
    (isAdvert ? Ads : FreeText)->SetActive(true);
}

} // namespace Kwex::Valdor
