#include "game/screens/productreceivedcontainer/ChestController.h"

#include "engine/animation/Animator.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/objects/SceneObject.h"
#include "framework/motion/KinomatorBase.h"
#include "game/domain/skins/Rarities.h"
#include "game/screens/productreceivedcontainer/ContainerItemController.h"
#include "game/screens/productreceivedcontainer/ContainerStand.h"
#include "game/screens/rewards/ProductReceivedTheme.h"
#include "game/screens/rewards/Purse.h"
#include "game/widgets/ButtonController.h"
#include "game/widgets/TextController.h"

#include <algorithm>

namespace Kwex::Valdor {

static constexpr float SecondsBeforeCounter = 0.5f;
static constexpr float SecondsBeforeFirstItem = 1;
static constexpr float SecondsOfAnItem = 2;         // from the start of its flight
static constexpr float SecondsBetweenItems = 0.15f; // one view shows them all, and must have left before it changes
static constexpr float SecondsBetweenExhibits = 0.08f;

void ChestController::Describe(TypeBuilder<ChestController>& type)
{
    type.Name("Kwex.Valdor.Controller.ProductReceivedContainer.ChestController");
    type.Base<BaseContainerController>();
    type.Required("TextItemCounter", &ChestController::TextItemCounter);
    type.Required("KinomatorItemCounter", &ChestController::KinomatorItemCounter);
    type.Required("ButtonSkip", &ChestController::ButtonSkip);
    type.Required("KinomatorButtonSkip", &ChestController::KinomatorButtonSkip);
    type.Required("ContainerAreaParent", &ChestController::ContainerAreaParent);
    type.Required("Stand", &ChestController::Stand);
    type.Required("ProductTemplate", &ChestController::ProductTemplate);
    type.Required("ExhibitionHolder", &ChestController::ExhibitionHolder);
    type.Required("ExhibitionKinomator", &ChestController::ExhibitionKinomator);
}
LIST_TYPE(ChestController);

void ChestController::SetupContainer(const Ref<Valdor::GameContent>& grant)
{
    GameContent = grant;
    Purse::SetBackBy(*grant);
    CoinsShown = Purse::CoinsBefore(grant->TotalCoinsReceived());
    ChestContent = grant->NextChestContent();
    const auto canShow = [](const Ref<CardsReward>& cards) { return ContainerItemController::CanShow(*cards); };
    if (!ChestContent->HasProductToShow() || !std::ranges::all_of(ChestContent->Cards, canShow))
        throw ArgumentError("A chest is empty, or holds cards of an unknown ability.");
    SetupLayout(AsSkinRarity(ChestContent->Rarity), ThemeConfig->GetChestTheme(ChestContent->Rarity), /*isCloudDrop=*/false);

    ButtonFinishContainer->SetDisableAfterClick([this] { FinishExhibition(); });
    ButtonSkip->SetClick([this] { Skip(); });
}

Routine ChestController::OpenContainer()
{
    KinomatorButtonSkip->PlayAnimation(KinomationPreset::Intro);
    co_await BreakOpen();
    co_await Seconds(SecondsBeforeCounter);
    Stand->StepAside();
    TextItemCounter->SetText(fmt::to_string(ChestContent->ProductCount()));
    KinomatorItemCounter->PlayAnimation(KinomationPreset::Intro);
    co_await Seconds(SecondsBeforeFirstItem);

    while (ChestContent->HasProductToShow()) {
        SetUpNextItem();
        CountItemsLeft();
        co_await PopUpItem();
        co_await Seconds(SecondsOfAnItem);
        ProductController->PopOut();
        co_await Seconds(SecondsBetweenItems);
    }
    co_await CloseContainer();
    ShowFinalProductExhibition();
}

void ChestController::SetUpNextItem()
{
    CardTotals cardsToCome = GameContent->TotalCardsReceived();
    for (const auto& [ability, amount] : ChestContent->TotalCards())
        cardsToCome[ability] += amount;

    if (ChestContent->NextProductType() == ProductType::Coins)
        ProductController->SetupCoins(ChestContent->Coins, CoinsShown);
    else
        ProductController->SetupCards(ChestContent->NextAbilityCardReward(false), CoinsShown, cardsToCome);
    CoinsShown = ProductController->CoinsAfter();
}

void ChestController::CountItemsLeft()
{
    const int left = ChestContent->ProductCount();
    if (left > 0)
        TextItemCounter->SetText(fmt::to_string(left));
    KinomatorItemCounter->PlayAnimation(left > 0 ? KinomationPreset::Action : KinomationPreset::Outro);
}

void ChestController::Skip()
{
    if (!ShowContainerRoutine.IsRunning())
        return;
    ShowContainerRoutine.Stop();
    ContainerAreaParent->SetAlpha(0);
    KinomatorItemCounter->PlayAnimation(KinomationPreset::Outro);
    ProductController->PopOut();
    AnimatorContainer->SetTrigger("skip");
    ShowFinalProductExhibition();
}

/// The chest has left the grant, so purse and cards show it counted in.
void ChestController::ShowFinalProductExhibition()
{
    ProductController->CancelUfos();
    Purse::SetBackBy(*GameContent);
    Purse::Show(true);
    Stand->Centre();

    for (float delay = 0; ChestContent->HasExhibitionProductToShow(); delay += SecondsBetweenExhibits) {
        const auto item = Instantiate(ProductTemplate, ExhibitionHolder.Get()).Find<ContainerItemController>();
        if (ChestContent->NextExhibitionType() == ProductType::Coins)
            item->SetupCoins(ChestContent->ExhibitionCoins, 0);
        else
            item->SetupCards(ChestContent->NextAbilityCardReward(true), 0, GameContent->TotalCardsReceived());
        item->Appear(delay);
    }
    KinomatorButtonSkip->PlayAnimation(KinomationPreset::Outro);
    ExitContainerButtonKinomator->PlayAnimation(KinomationPreset::Intro);
    ExhibitionKinomator->PlayAnimation(KinomationPreset::Intro);
}

void ChestController::FinishExhibition()
{
    SequencerContainerInfo->PlayAnimation(KinomationPreset::Outro);
    ExhibitionKinomator->PlayAnimation(KinomationPreset::Outro, *this, [this] { FinishContainer(); });
}

void ChestController::Reset()
{
    ExhibitionHolder->DestroyChildren();
    ContainerAreaParent->SetAlpha(1);
    ButtonSkip->ClearClicksActions();
    BaseContainerController::Reset();
}

} // namespace Kwex::Valdor
