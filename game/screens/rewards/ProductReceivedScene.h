/*
 * Declares the scene that reveals a grant, with the state that its loop and its buttons share.
 * Products wait in a queue and point to the grants that hold their contents, one controller at a
 * time is the current step, and a task source holds the loop until the player goes on. The screens
 * that are hidden meanwhile are remembered, so that they can be shown again however the scene
 * ends.
 */
#pragma once
#include "engine/tasks/Task.h"
#include "engine/tasks/TaskSource.h"
#include "game/domain/rewards/CardsReward.h"
#include "game/screens/rewards/ProductReceivedSceneData.h"
#include "game/widgets/BaseValdorOverlayScene.h"
#include "game/widgets/topbar/TopBarConfig.h"

#include <deque>
#include <optional>

namespace Kwex::Valdor {

class ButtonController;
class GameContent;
class ProductAbilityCardController;
class ProductBaseController;
class ProductCurrencyController;
class ProductFeatureController;
class ProductSkinController;
class ProductSpinController;
class ProductStage;
class SpinContent;

/// Reveals a grant without containers, one product at a time. It is all the player's already, so they may leave at any point.
class ProductReceivedScene final : public BaseValdorOverlayScene<ProductReceivedSceneData> {
public:
    static void Describe(TypeBuilder<ProductReceivedScene>& type);

    void OnBackClick() override { Close(); }

private:
    // One step of the reveal. Several products may share a grant, from which each takes its own
    // content when its turn comes, so their order in the queue matters.
    struct Product {
        Ref<GameContent> Grant;
        ProductType Type = ProductType::None;
    };

    Valdor::TopBarConfig TopBarConfig() const override { return TopBarConfig::PursesOnly(); }
    Task<> DidLoad() override;
    Task<> ValdorWillAppear() override;
    Task<> DidAppear() override;
    Task<> ValdorWillDisappear() override;
    // Covers the case in which the scene is destroyed without ValdorWillDisappear having run.
    void OnDestroyed() override { ShowScreensBelow(); }

    void HideScreensBelow();
    void ShowScreensBelow();

    void ShowNext(const Ref<GameContent>& grant);
    void SetPursesBack();
    Task<> ShowAllProducts();
    Task<> ReceiveProduct(Product product);
    Task<> ReceiveSpin(Ref<GameContent> grant);
    // The prize holds the content for currencies, outfits and cards; features are taken from the
    // rest.
    Task<> SetUpStep(ProductType type, Ref<SpinContent> prize, Ref<GameContent> rest, bool isSpin);
    void OnClickNextProduct();
    void TryEnableSpinAgainButton();
    Task<> OnClickDrawSpinAgain();

    ObjectRef<ButtonController> ContinueButton;
    ObjectRef<ButtonController> SpinAgainController;
    ObjectRef<ProductStage> Stage;
    ObjectRef<ProductCurrencyController> CurrencyController;
    ObjectRef<ProductAbilityCardController> AbilityCardController;
    ObjectRef<ProductFeatureController> FeatureController;
    ObjectRef<ProductSkinController> SkinController;
    ObjectRef<ProductSpinController> SpinController;

    // Filled when the intro ends and empty again once the screens are back.
    std::vector<ObjectRef<Component>> HiddenBelow;
    std::deque<Product> Waiting;
    std::vector<Ref<GameContent>> Grants; // used up on the way, so what is left in them is still to come
    // Null before the first product, and from the reset of one step until the next is chosen.
    ObjectRef<ProductBaseController> CurrentProductController;
    std::optional<TaskSource<>> NextReceivingProduct; // only while Continue counts
};

} // namespace Kwex::Valdor
