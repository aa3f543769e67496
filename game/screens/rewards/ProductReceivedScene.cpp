/*
 * Runs a queue of products through a loop that shows one, waits for Continue and goes on until the
 * queue is empty, then closes the scene. ShowNext splits a grant into products at the head of the
 * queue; ReceiveProduct takes the content out of the grant, and SetUpStep picks the controller
 * that reveals it. NextReceivingProduct joins the buttons to the loop: it is set while a product
 * waits for a tap. What is left in the grants tells the stage how much of the purses is still to
 * come.
 */
#include "game/screens/rewards/ProductReceivedScene.h"

#include "engine/assets/Scenes.h"
#include "engine/base/Errors.h"
#include "engine/base/Lists.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/Graphic.h"
#include "engine/tasks/Tasks.h"
#include "framework/logging/Log.h"
#include "framework/motion/KinomationPreset.h"
#include "framework/motion/KinomatorBase.h"
#include "framework/motion/KinomatorSequencer.h"
#include "game/domain/rewards/GameContent.h"
#include "game/screens/rewards/DailySpinDraw.h"
#include "game/screens/rewards/Purse.h"
#include "game/screens/rewards/steps/ProductAbilityCardController.h"
#include "game/screens/rewards/steps/ProductBaseController.h"
#include "game/screens/rewards/steps/ProductCurrencyController.h"
#include "game/screens/rewards/steps/ProductFeatureController.h"
#include "game/screens/rewards/steps/ProductSkinController.h"
#include "game/screens/rewards/steps/ProductSpinController.h"
#include "game/screens/rewards/steps/ProductStage.h"
#include "game/widgets/ButtonController.h"
#include "game/widgets/topbar/CurrencyBarController.h"

namespace Kwex::Valdor {

/// A content with neither currency has no step. Of one with both, the gems stay in the queue for a step of their own.
static Ref<CurrencyContent> TakeCurrency(GameContent& grant, ProductType type)
{
    // These go first, or one of them could be taken as the next content and give an empty step.
    std::erase_if(grant.CurrencyContents, [](const auto& content) { return !content->HasCoins() && !content->HasGems(); });
    const Ref<CurrencyContent> next = grant.NextCurrencyContent();
    // Coins are shown before gems here. For 100 coins and 5 gems, the step for coins gets the
    // content, and a new one of 0 coins and 5 gems goes to the front, where the step for gems will
    // take it.
    if (type == ProductType::Coins && next->HasGems())
        grant.CurrencyContents.insert(grant.CurrencyContents.begin(), MakeRef<CurrencyContent>(0, next->Gems));
    return next;
}

/// In the shape of a spin's prize, so that both are set up in one way.
static Ref<SpinContent> TakePrize(GameContent& grant, ProductType type)
{
    using enum ProductType;
    // Other types, such as Feature, get three nulls here, and SetUpStep turns to the grant itself
    // where it needs more.
    return MakeRef<SpinContent>(type == Skin || type == DuplicatedSkin ? grant.NextCharacterSkinContent() : nullptr,
        type == Coins || type == Gems ? TakeCurrency(grant, type) : nullptr,
        type == Card || type == CardConverted ? grant.NextAbilityCardContent() : nullptr);
}

void ProductReceivedScene::Describe(TypeBuilder<ProductReceivedScene>& type)
{
    type.Name("Kwex.Valdor.Controller.ProductReceivedScene");
    type.Base<BaseValdorModal>();
    type.Required("ContinueButton", &ProductReceivedScene::ContinueButton);
    type.Required("SpinAgainController", &ProductReceivedScene::SpinAgainController);
    type.Required("Stage", &ProductReceivedScene::Stage);
    type.Required("CurrencyController", &ProductReceivedScene::CurrencyController);
    type.Required("AbilityCardController", &ProductReceivedScene::AbilityCardController);
    type.Required("FeatureController", &ProductReceivedScene::FeatureController);
    type.Required("SkinController", &ProductReceivedScene::SkinController);
    type.Required("SpinController", &ProductReceivedScene::SpinController);
}
LIST_TYPE(ProductReceivedScene);

Task<> ProductReceivedScene::DidLoad()
{
    ContinueButton->SetClick([this] { OnClickNextProduct(); });
    SpinAgainController->SetClick([this] { OnClickDrawSpinAgain().Forget(); });
    TryEnableSpinAgainButton();
    return CompletedTask();
}

/// It comes with its first product, whose theme it has no colours without.
Task<> ProductReceivedScene::ValdorWillAppear()
{
    return CompletedTask();
}

Task<> ProductReceivedScene::DidAppear()
{
    // The queue and the purses have to be ready before the loop starts, as an empty queue would
    // close the scene at once.
    ShowNext(SceneData()->GameContent);
    GetService<IAccountService>()->RegisterListener(Ref(Stage.Get()));
    ShowAllProducts().Forget();
    return CompletedTask();
}

Task<> ProductReceivedScene::ValdorWillDisappear()
{
    ShowScreensBelow();
    GetService<IAccountService>()->RemoveListener(Ref(Stage.Get()));
    Purse::Bar().ResetToOldBank(0, 0); // whoever leaves early has it all the same
    return BaseValdorModal::ValdorWillDisappear();
}

/// The ground covers them, and drawing them too would cost a slow device more than the reveal itself.
void ProductReceivedScene::HideScreensBelow()
{
    // The intro's callback may find another animation playing, such as the outro of a player who
    // leaves early. The screens below must then stay visible.
    if (KinomatorSequencerModal->PlayingKinomationPreset != KinomationPreset::Intro)
        return;
    // A canvas that is already disabled is left out of the list, so that ShowScreensBelow won't
    // switch on what was off before.
    for (const ObjectRef<BaseValdorScene>& screen : Scenes::Current().FindAll<BaseValdorScene>())
        if (screen->DidInit() && screen->GetCanvas().IsEnabled()
            && screen->GetCanvas().SortingOrder() < GetCanvas().SortingOrder())
            HiddenBelow.emplace_back(screen->GetCanvas());
    if (CanvasBackgroundImage())
        HiddenBelow.emplace_back(*CanvasBackgroundImage());
    for (const ObjectRef<Component>& hidden : HiddenBelow)
        hidden->SetEnabled(false);
}

void ProductReceivedScene::ShowScreensBelow()
{
    // The list is emptied as it is read, so the second call, from OnDestroyed, has nothing left to
    // do. A screen may have been destroyed in the meantime, hence the check.
    for (const ObjectRef<Component>& hidden : std::exchange(HiddenBelow, {}))
        if (hidden)
            hidden->SetEnabled(true);
}

/// Before all that is still waiting.
void ProductReceivedScene::ShowNext(const Ref<GameContent>& grant)
{
    Grants.push_back(grant);
    // The place moves on behind each insertion, which keeps the grant's own order: Coins and Skin
    // put before a waiting Card give Coins, Skin, Card. It is taken anew from insert, since
    // inserting into a deque invalidates its iterators.
    auto place = Waiting.begin();
    for (const ProductType type : grant->GetProductTypeList())
        place = Waiting.insert(place, {grant, type}) + 1;
    SetPursesBack();
}

void ProductReceivedScene::SetPursesBack()
{
    // Summed over what the grants still hold, so the amounts shrink as the steps take their
    // contents.
    Stage->SetToCome(Sum(Grants, &GameContent::TotalCoinsReceived), Sum(Grants, &GameContent::TotalGemsReceived));
}

Task<> ProductReceivedScene::ShowAllProducts()
{
    if (!Waiting.empty())
        KinomatorSequencerModal->PlayAnimation(KinomationPreset::Intro, *this, [this] { HideScreensBelow(); });
    // The scene can be destroyed during any wait in the loop, so it is checked before each product
    // and again before Close.
    while (IsAlive() && !Waiting.empty()) {
        const Product product = Waiting.front();
        Waiting.pop_front();
        try {
            co_await ReceiveProduct(product);
        } catch (const CancelledError&) {
            throw;
        } catch (const Error&) { // its buttons would never come, so go on without it
            Log::E(this, std::current_exception());
        }
    }
    if (IsAlive())
        Close();
}

Task<> ProductReceivedScene::ReceiveProduct(Product product)
{
    // The pointer is emptied first, so if the next set-up fails before choosing a controller, this
    // one isn't reset a second time.
    if (CurrentProductController)
        std::exchange(CurrentProductController, nullptr)->Reset();
    SpinController->Uncover();
    // Has to come before the content is taken, so that this product's coins or gems still count as
    // to come when its step begins.
    SetPursesBack();
    if (product.Type == ProductType::Spin)
        co_await ReceiveSpin(product.Grant);
    else
        co_await SetUpStep(product.Type, TakePrize(*product.Grant, product.Type), product.Grant, /*isSpin=*/false);
    if (!IsAlive())
        co_return;
    CurrentProductController->Show();

    // Made after Show, so a tap on Continue while the product is being set up is ignored rather
    // than skipping it.
    NextReceivingProduct = NewSource();
    co_await NextReceivingProduct->Task();
    CurrentProductController->Close();
    co_await Stage->ContentKinomator->PlayAndWait(KinomationPreset::Outro);
}

Task<> ProductReceivedScene::ReceiveSpin(Ref<GameContent> grant)
{
    const Ref<SpinContent> prize = grant->NextSpinContent();
    // Covered before the set-up, so the prize isn't seen before the spin has run. ReceiveProduct
    // lifts the cover at the next product.
    SpinController->Cover();
    co_await SetUpStep(prize->RewardType(), prize, grant, /*isSpin=*/true);
    if (IsAlive())
        co_await SpinController->Show(prize);
}

Task<> ProductReceivedScene::SetUpStep(ProductType type, Ref<SpinContent> prize, Ref<GameContent> rest, bool isSpin)
{
    // Each case sets CurrentProductController before its Init, so a step that fails half-way is
    // still reset by the next product.
    switch (type) {
    case ProductType::Coins:
    case ProductType::Gems:
        CurrentProductController = CurrencyController;
        co_return CurrencyController->Init(*prize->CurrencyContent, type, SceneData()->Origin, isSpin);
    case ProductType::Skin:
    case ProductType::DuplicatedSkin:
        CurrentProductController = SkinController;
        co_return co_await SkinController->Init(prize->SkinContent, isSpin);
    case ProductType::Card:
    case ProductType::CardConverted:
        CurrentProductController = AbilityCardController;
        co_return AbilityCardController->Init(prize->AbilityCardContent, *rest, isSpin);
    case ProductType::SecondaryAbilitySlot:
        CurrentProductController = FeatureController;
        co_return FeatureController->InitAbilitySlot();
    case ProductType::Feature:
        CurrentProductController = FeatureController;
        co_return FeatureController->Init(rest->NextFeatureContent());
    default:
        throw ArgumentError("This screen can't reveal the productType " + NameOf(type) + ".");
    }
}

void ProductReceivedScene::OnClickNextProduct()
{
    // Taking the source out makes a second tap on the same product do nothing, and lets the loop
    // store a new one without this call clearing it.
    if (const auto next = std::exchange(NextReceivingProduct, std::nullopt))
        next->TrySet();
}

void ProductReceivedScene::TryEnableSpinAgainButton()
{
    // The origin is tested first because CanOfferAdvertSpin also reports the offer, which other
    // origins don't show.
    SpinAgainController->SetActive(SceneData()->Origin == ProductReceivedOrigin::DailySpin && CanOfferAdvertSpin());
}

Task<> ProductReceivedScene::OnClickDrawSpinAgain()
{
    // Ignored between products. The offer is asked for again, as it may have gone since the button
    // was switched on.
    if (!NextReceivingProduct || !CanOfferAdvertSpin())
        co_return;
    const Ref<GameContent> prize = co_await Purse::HoldPrizeOf(SpinForAdvert());
    if (!prize || !IsAlive())
        co_return;
    TryEnableSpinAgainButton();
    // The prize must be in the queue before the loop is released. After the last product the loop
    // would otherwise find nothing waiting and close the scene.
    ShowNext(prize);
    OnClickNextProduct();
}

} // namespace Kwex::Valdor
