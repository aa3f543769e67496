#pragma once
#include "engine/tasks/Task.h"
#include "engine/tasks/TaskSource.h"
#include "game/domain/rewards/CardsReward.h"
#include "game/screens/rewards/ProductReceivedSceneData.h"
#include "game/widgets/BaseValdorOverlayScene.h"
#include "game/widgets/topbar/TopBarConfig.h"

#include <deque>
#include <optional>

namespace Kwex::Tamber {
class KinomatorBase;
}

namespace Kwex::Valdor {

class ButtonController;
class GameContent;
class ProductAbilityCardController;
class ProductBaseController;
class ProductCurrencyController;
class ProductFeatureController;
class ProductSkinController;
class ProductSpinController;
class SpinContent;

/// Reveals a grant without containers, one product at a time. It is all the player's already, so they may leave at any point.
class ProductReceivedScene final : public BaseValdorOverlayScene<ProductReceivedSceneData> {
public:
    static void Describe(TypeBuilder<ProductReceivedScene>& type);

    void OnBackClick() override { Close(); }

private:
    struct Product {
        Ref<GameContent> Grant;
        ProductType Type = ProductType::None;
    };

    Valdor::TopBarConfig TopBarConfig() const override { return TopBarConfig::PursesOnly(); }
    Task<> DidLoad() override;
    Task<> ValdorWillAppear() override;
    Task<> DidAppear() override;
    Task<> ValdorWillDisappear() override;
    void OnDestroyed() override { ShowScreensBelow(); }

    void HideScreensBelow();
    void ShowScreensBelow();

    void ShowNext(const Ref<GameContent>& grant);
    Task<> ShowAllProducts();
    Task<> ReceiveProduct(Product product);
    Task<> ReceiveSpin(Ref<GameContent> grant);
    Task<> SetUpStep(ProductType type, Ref<SpinContent> prize, Ref<GameContent> rest, bool isSpin);
    void OnClickNextProduct();
    void TryEnableSpinAgainButton();
    Task<> OnClickDrawSpinAgain();

    ObjectRef<ButtonController> ContinueButton;
    ObjectRef<ButtonController> SpinAgainController;
    ObjectRef<KinomatorBase> ContentKinomator;
    ObjectRef<ProductCurrencyController> CurrencyController;
    ObjectRef<ProductAbilityCardController> AbilityCardController;
    ObjectRef<ProductFeatureController> FeatureController;
    ObjectRef<ProductSkinController> SkinController;
    ObjectRef<ProductSpinController> SpinController;

    std::vector<ObjectRef<Component>> HiddenBelow;
    std::deque<Product> Waiting;
    ObjectRef<ProductBaseController> CurrentProductController;
    std::optional<TaskSource<>> NextReceivingProduct; // only while Continue counts
};

} // namespace Kwex::Valdor
