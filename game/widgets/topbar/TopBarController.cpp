/*
 * Hands what a screen asks of the top bar on to its two halves, the currency bar and the Lumo road
 * bar. It holds no state beyond the references to them. Both are declared as required and are used
 * without a null check, so they must be set before a screen's hooks, touches or visibility pass
 * through here.
 */
#include "game/widgets/topbar/TopBarController.h"

#include "engine/canvas/Rectangle.h"
#include "framework/application/Lookups.h"
#include "game/services/account/IAccountService.h"
#include "game/widgets/topbar/CurrencyBarController.h"
#include "game/widgets/topbar/LumoRoadBarController.h"

namespace Kwex::Valdor {

void TopBarController::Describe(TypeBuilder<TopBarController>& type)
{
    type.Name("Kwex.Valdor.Controller.TopBarController");
    type.Base<Component>();
    type.Required("CurrencyBarController", &TopBarController::CurrencyBarController);
    type.Required("LumoRoadBarController", &TopBarController::LumoRoadBarController);
}
LIST_TYPE(TopBarController);

void TopBarController::Init(Action onClickAddCoin, Action onClickAddGems, Action onClickLumoRoad)
{
    CurrencyBarController->SetListeners(std::move(onClickAddCoin), std::move(onClickAddGems));
    LumoRoadBarController->Init(std::move(onClickLumoRoad));
}

void TopBarController::ShowOrHideElements(const TopBarConfig& config)
{
    // Enabled governs touches alone. Visibility comes from the nested configs, so a purse can be
    // on view while the whole bar ignores touches.
    SetInteractable(config.Enabled);
    CurrencyBarController->ShowOrHide(config.CurrencyBar);
    LumoRoadBarController->ShowOrHide(config.LumoRoadBarConfig);
}

void TopBarController::SetInteractable(bool isInteractable)
{
    CurrencyBarController->SetInteractable(isInteractable);
    LumoRoadBarController->SetInteractable(isInteractable);
}

void TopBarController::RegisterListeners()
{
    const Ref<IAccountService> account = GetService<IAccountService>();
    // The bars listen for themselves, so account changes reach them without passing through this
    // controller.
    account->RegisterListener(Ref(CurrencyBarController.Get()));
    account->RegisterListener(Ref(LumoRoadBarController.Get()));
}

void TopBarController::SetPositionToInScreen()
{
    // The owner must carry a Rectangle. Zero is measured from its anchor, not from the corner of
    // the screen.
    Rectangle::Require(Owner()).SetAnchoredPosition({0, 0});
}

SceneObject& TopBarController::GetCoinHolder() const
{
    return *CurrencyBarController->IconCoinHolder;
}

SceneObject& TopBarController::GetGemHolder() const
{
    return *CurrencyBarController->IconGemHolder;
}

} // namespace Kwex::Valdor
