#include "game/screens/productreceivedcontainer/ContainerItemController.h"

#include "engine/objects/SceneObject.h"
#include "framework/application/Lookups.h"
#include "framework/design/layouts/DsLayoutChanger.h"
#include "framework/effects/flying/VoraFxUfoGenerator.h"
#include "framework/motion/KinomatorBase.h"
#include "game/screens/abilities/AbilityCardView.h"
#include "game/screens/debug/DebugProductReceivedReportManager.h"
#include "game/screens/rewards/FlyingRewards.h"
#include "game/screens/rewards/ProductDuplicateController.h"
#include "game/screens/rewards/Purse.h"
#include "game/services/abilities/IAbilityService.h"
#include "game/widgets/TextController.h"
#include "game/widgets/topbar/CurrencyBarController.h"

namespace Kwex::Valdor {

static constexpr float SecondsBeforeFlight = 1;
static constexpr float PurseCountSeconds = 1;

void ContainerItemController::Describe(TypeBuilder<ContainerItemController>& type)
{
    type.Name("Kwex.Valdor.Controller.ProductReceivedContainer.ContainerItemController");
    type.Base<Component>();
    type.Required("DuplicateController", &ContainerItemController::DuplicateController);
    type.Required("Kinomator", &ContainerItemController::Kinomator);
    type.Required("LayoutProduct", &ContainerItemController::LayoutProduct);
    type.Required("AbilityCardView", &ContainerItemController::AbilityCardView);
    type.Required("QuantityLabel", &ContainerItemController::QuantityLabel);
    type.Required("GeneratorCards", &ContainerItemController::GeneratorCards);
    type.Required("GeneratorCoins", &ContainerItemController::GeneratorCoins);
}
LIST_TYPE(ContainerItemController);

bool ContainerItemController::CanShow(const Valdor::CardsReward& cards)
{
    return bool(GetService<IAbilityService>()->Config()->GetAbility(cards.Ability));
}

bool ContainerItemController::CanShow(const CloudDropReward& reward)
{
    return reward.HasCoins() || CanShow(*reward.CardReward);
}

void ContainerItemController::SetupCoins(int coins, int coinsInitial)
{
    CardsReward = nullptr;
    CoinsInitial = coinsInitial;
    CoinsReceived = coins;
    LayoutProduct->ChangeTo("Coins");
    QuantityLabel->SetText(fmt::to_string(coins));
    DuplicateController->Reset();
}

void ContainerItemController::SetupCards(const Ref<Valdor::CardsReward>& cards, int coinsInitial, const CardTotals& cardsToCome)
{
    CardsReward = cards;
    CoinsInitial = coinsInitial;
    CoinsReceived = cards->ConvertedCoins;
    LayoutProduct->ChangeTo("Ability");
    QuantityLabel->SetText(fmt::format("+{}", cards->Amount));
    AbilityCardView->Init(GetService<IAbilityService>()->Config()->GetAbility(cards->Ability));
    if (cards->HasCardsConvertedToCurrency())
        DuplicateController->Init(*cards);
    else
        DuplicateController->Reset();
    TryResetCardToOldState(cardsToCome);
}

void ContainerItemController::Setup(const CloudDropReward& reward, int coinsInitial, const CardTotals& cardsToCome)
{
    if (reward.HasCoins())
        SetupCoins(reward.Coins, coinsInitial);
    else
        SetupCards(reward.CardReward, coinsInitial, cardsToCome);
}

void ContainerItemController::TryResetCardToOldState(const CardTotals& cardsToCome)
{
    if (!CardsReward || !cardsToCome.contains(CardsReward->Ability))
        return;
    CardInitial = cardsToCome.at(CardsReward->Ability);
    AbilityCardView->ResetToOldState(CardInitial);
}

void ContainerItemController::UpdateView(const Ref<IPlayerLocal>& playerLocal)
{
    AbilityCardView->OnPlayerUpdated(playerLocal, false);
}

void ContainerItemController::Appear(float delay)
{
    Kinomator->PlayAnimation(KinomationPreset::Intro, delay);
}

Routine ContainerItemController::PopUp()
{
    Appear();
    co_await Seconds(SecondsBeforeFlight);
    PlayUfos();
}

void ContainerItemController::PlayUfos()
{
    if (CoinsReceived > 0)
        return FlyToPurse(*GeneratorCoins, ProductType::Coins, CoinsReceived, [this] { AnimateTopBar(); });
    const int amount = CardsReward->Amount;
    DebugProductReceivedReportManager::AddReport(
        ReportType::Increase, ProductType::Card, amount, CardsReward->Ability, "[ContainerItemController]: PlayUfos");
    FlyIcons(
        *GeneratorCards, amount, [this, amount] { StartRoutine(AbilityCardView->AnimateCardProgress(CardInitial, amount)); });
}

void ContainerItemController::AnimateTopBar() const
{
    if (!CardsReward)
        Purse::Bar().PlayCoinsReceivedAnimation();
    DebugProductReceivedReportManager::AddReport(
        ReportType::Increase, ProductType::Coins, CoinsAfter(), AbilityName::Unknown, "[BaseItemController]: AnimateTopBar");
    Purse::Bar().AnimateCoinsOnBank(CoinsInitial, CoinsReceived, PurseCountSeconds);
}

void ContainerItemController::PopOut()
{
    Kinomator->PlayAnimation(KinomationPreset::Outro);
}

void ContainerItemController::CancelUfos()
{
    for (const ObjectRef<VoraFxUfoGenerator>& generator : {GeneratorCards, GeneratorCoins}) {
        generator->OnFirstTargetReached.Clear();
        generator->CancelUfos();
    }
}

} // namespace Kwex::Valdor
