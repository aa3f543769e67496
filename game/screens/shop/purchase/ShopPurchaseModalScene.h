#pragma once
#include "engine/tasks/Task.h"
#include "game/screens/shop/ShopPurchaseModalSceneData.h"
#include "game/widgets/BaseValdorOverlayScene.h"
#include "game/widgets/topbar/TopBarConfig.h"

namespace Kwex::Valdor {

class ButtonController;
class ShopPurchaseChestController;
class ShopPurchaseController;
class ShopPurchaseDailyCardController;
class ShopPurchaseSkinController;
class ShopPurchaseSpinController;

/// Shows one offer of the shop in full, and sells it. The grant goes back to the shop, which has it revealed.
class ShopPurchaseModalScene final : public BaseValdorOverlayScene<ShopPurchaseModalSceneData, ShopPurchaseResult> {
public:
    static void Describe(TypeBuilder<ShopPurchaseModalScene>& type);

    void OnBackClick() override { Close(); }

private:
    Valdor::TopBarConfig TopBarConfig() const override { return TopBarConfig::PursesOnly(); }
    Task<> DidLoad() override;
    Task<ObjectRef<ShopPurchaseController>> SetUpOffer();

    ObjectRef<ButtonController> CloseButton;
    ObjectRef<ButtonController> OverlayCloseArea;
    ObjectRef<ShopPurchaseSpinController> PurchaseSpinController;
    ObjectRef<ShopPurchaseChestController> PurchaseChestController;
    ObjectRef<ShopPurchaseSkinController> PurchaseSkinController;
    ObjectRef<ShopPurchaseDailyCardController> PurchaseDailyCardController;
};

} // namespace Kwex::Valdor
