#include "game/screens/shop/ShopScene.h"

#include "engine/tasks/Tasks.h"
#include "framework/application/Lookups.h"
#include "framework/motion/KinomationPreset.h"
#include "framework/motion/KinomatorBase.h"
#include "framework/scenes/SceneManager.h"
#include "game/domain/rewards/GameContent.h"
#include "game/screens/SourceElements.h"
#include "game/screens/rewards/ProductReceivedSceneData.h"
#include "game/screens/rewards/RevealGrant.h"
#include "game/screens/shell/asyncresponse/AsyncResponseCaller.h"
#include "game/screens/shop/ProductListController.h"
#include "game/screens/shop/ScrollTabGroupController.h"
#include "game/services/analytics/ExtraParams.h"
#include "game/services/analytics/IValdorAnalyticsService.h"
#include "game/services/config/IConfigService.h"
#include "game/services/rewards/IRewardService.h"
#include "game/services/shop/IValdorShopService.h"
#include "game/widgets/ButtonController.h"

namespace Kwex::Valdor {

void ShopScene::Describe(TypeBuilder<ShopScene>& type)
{
    type.Name("Kwex.Valdor.Controller.ShopScene");
    type.Base<BaseValdorScene>();
    type.Required("BackButton", &ShopScene::BackButton);
    type.Required("ScrollTabGroupController", &ShopScene::ScrollTabGroupController);
    type.Required("KinomatorScene", &ShopScene::KinomatorScene);
    type.Required("KinomatorContent", &ShopScene::KinomatorContent);
    type.Required("ProductListController", &ShopScene::ProductListController);
}
LIST_TYPE(ShopScene);

Task<> ShopScene::DidLoad()
{
    BackButton->SetClick([this] { CloseScene(); });
    const ShopAnalyticsSourceElement source = SceneData()->SourceElement;
    const bool wasMarkedFree
        = GetService<IRewardService>()->ShouldShowFreeLabel() && source == ShopAnalyticsSourceElement::ShopNavigation;
    GetService<IValdorAnalyticsService>()->NavScreenShopOpened(
        NameOf(source), SceneData()->PreviousSourceScene, {.HighlightTag = wasMarkedFree ? "Free" : "None"});
    return CompletedTask();
}

Task<> ShopScene::ValdorWillAppear()
{
    return KinomatorScene->PlayAndWait(KinomationPreset::Intro);
}

Task<> ShopScene::DidAppear()
{
    const CallbackResponse response = co_await AsyncResponseCaller::Call([this] { return GetAndLoadProducts(); });
    if (response.Ok)
        KinomatorContent->PlayAnimation(KinomationPreset::Intro);
    else if (!response.IsHandledCentrally) // that notice opens over the shop
        CloseScene();
}

Task<CallbackResponse> ShopScene::GetAndLoadProducts()
{
    const auto catalogue = co_await GetService<IValdorShopService>()->GetProducts();
    if (catalogue.Fail())
        co_return catalogue;
    const CallbackResponse cards = co_await ProductListController->Init(catalogue.Data, RevealGrant);
    if (cards.Ok)
        ScrollTabGroupController->Init(*catalogue.Data, *GetService<IConfigService>()->Config(), SceneData()->InitTab);
    co_return cards;
}

Task<> ShopScene::ValdorOnOverlayExit()
{
    ProductListController->UpdateCards();
    return CompletedTask();
}

Task<> ShopScene::ValdorWillDisappear()
{
    return KinomatorScene->PlayAndWait(KinomationPreset::Outro);
}

void ShopScene::CloseScene()
{
    GetManager<SceneManager>()->Pop(MakeRef<ShopSceneDataResult>());
}

} // namespace Kwex::Valdor
