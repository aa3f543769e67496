#pragma once
#include "engine/tasks/Task.h"
#include "framework/services/CallbackResponse.h"
#include "game/screens/shop/ShopSceneData.h"
#include "game/widgets/BaseValdorScene.h"
#include "game/widgets/topbar/TopBarConfig.h"

namespace Kwex::Tamber {
class KinomatorBase;
}

namespace Kwex::Valdor {

class ButtonController;
class ProductListController;
class ScrollTabGroupController;

/// Where coins and gems are spent, and the daily spin is taken.
class ShopScene final : public BaseValdorSceneOf<ShopSceneData> {
public:
    static void Describe(TypeBuilder<ShopScene>& type);

    void OnBackClick() override { CloseScene(); }

private:
    Valdor::TopBarConfig TopBarConfig() const override { return TopBarConfig::PursesOnly(); }
    Task<> DidLoad() override;
    Task<> ValdorWillAppear() override;
    Task<> DidAppear() override;
    Task<> ValdorOnOverlayExit() override;
    Task<> ValdorWillDisappear() override;

    Task<CallbackResponse> GetAndLoadProducts();
    void CloseScene();

    ObjectRef<ButtonController> BackButton;
    ObjectRef<Valdor::ScrollTabGroupController> ScrollTabGroupController;
    ObjectRef<KinomatorBase> KinomatorScene;
    ObjectRef<KinomatorBase> KinomatorContent;
    ObjectRef<Valdor::ProductListController> ProductListController;
};

} // namespace Kwex::Valdor
