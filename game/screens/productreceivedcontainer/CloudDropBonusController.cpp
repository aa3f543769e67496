#include "game/screens/productreceivedcontainer/CloudDropBonusController.h"

#include "engine/objects/SceneObject.h"
#include "engine/tasks/Clock.h"
#include "framework/application/Lookups.h"
#include "framework/motion/KinomatorBase.h"
#include "framework/scenes/SceneManager.h"
#include "game/domain/player/PlayerParts.h"
#include "game/screens/ad/WatchAdvert.h"
#include "game/screens/productreceivedcontainer/ContainerItemController.h"
#include "game/screens/rewards/Purse.h"
#include "game/screens/shell/asyncresponse/AsyncResponseCaller.h"
#include "game/services/ads/IAdService.h"
#include "game/services/ads/RewardedServices.h"
#include "game/services/debug/DebugRewardService.h"
#include "game/widgets/ButtonController.h"
#include "game/widgets/TextController.h"
#include "game/widgets/topbar/CurrencyBarController.h"

namespace Kwex::Valdor {

static constexpr TimeSpan LongestWaitForBonus = TimeSpan::FromSeconds(5);
static constexpr float BonusFlightSeconds = 2;

static Ref<IRewardedCloudDropService> CloudDropAdverts()
{
    return GetService<IAdService>()->GetPlacementService<IRewardedCloudDropService>();
}

void CloudDropBonusController::Describe(TypeBuilder<CloudDropBonusController>& type)
{
    type.Name("Kwex.Valdor.Controller.ProductReceivedContainer.CloudDropBonusController");
    type.Base<Component>();
    type.Required("Kinomator", &CloudDropBonusController::Kinomator);
    type.Required("Item", &CloudDropBonusController::Item);
    type.Required("CloseButtonKinomator", &CloudDropBonusController::CloseButtonKinomator);
    type.Required("FreeButton", &CloudDropBonusController::FreeButton);
    type.Required("BuyButton", &CloudDropBonusController::BuyButton);
    type.Required("CostLabel", &CloudDropBonusController::CostLabel);
    type.Required("ButtonsKinomator", &CloudDropBonusController::ButtonsKinomator);
}
LIST_TYPE(CloudDropBonusController);

void CloudDropBonusController::OnStarted()
{
    FreeButton->SetClick([this] { Take(false); });
    BuyButton->SetClick([this] { Take(true); });
}

void CloudDropBonusController::Show(Ref<Valdor::CloudDropContent> cloudDrop, const GameContent& rest,
    Ref<IRewardService> rewardService, std::function<void()> closeScene)
{
    Purse::Show(false);
    const Ref<CloudDropBonus> bonus = cloudDrop->Bonus;
    if (!bonus || !bonus->Reward || !ContainerItemController::CanShow(*bonus->Reward))
        return;

    CloudDropContent = std::move(cloudDrop);
    RewardService = std::move(rewardService);
    if (const auto debug = RewardService.As<IDebugRewardService>())
        debug->SetCloudDropBonus(bonus);
    CloseScene = std::move(closeScene);
    CardsBeforeApplyBonus = rest.TotalCardsReceived();
    CoinsBeforeApplyBonus = Purse::CoinsBefore(rest.TotalCoinsReceived());
    Item->Setup(*bonus->Reward, CoinsBeforeApplyBonus, CardsBeforeApplyBonus);
    FreeButton->SetActive(bonus->AdRewarded && CloudDropAdverts()->CanShowOffer());
    BuyButton->SetActive(bonus->CanBuyBonus());
    CostLabel->SetText(fmt::to_string(bonus->Cost));
    GetService<IAccountService>()->RegisterListener(Ref(this));

    Kinomator->PlayAnimation(KinomationPreset::Intro);
    ButtonsKinomator->PlayAnimation(KinomationPreset::Intro);
    Item->Appear();
}

void CloudDropBonusController::Hide()
{
    Purse::Show(false);
    Kinomator->PlayAnimation(KinomationPreset::Outro);
    ButtonsKinomator->PlayAnimation(KinomationPreset::Outro);
    Item->CancelUfos();
    Item->PopOut();
    GetService<IAccountService>()->RemoveListener(Ref(this));
}

void CloudDropBonusController::OnPlayerUpdated(const Ref<IPlayerLocal>& playerLocal)
{
    Item->UpdateView(playerLocal);
    HasPlayerChanged = true;
}

void CloudDropBonusController::Take(bool useCurrency)
{
    if (!Request.IsRunning())
        Request = StartRoutine(GetBonus(useCurrency));
}

Routine CloudDropBonusController::GetBonus(bool useCurrency)
{
    if (!useCurrency) {
        const bool isWatched = co_await WatchAdvert(CloudDropAdverts());
        if (!isWatched)
            co_return;
    }
    co_await GetManager<SceneManager>()->WhenIdle();
    HasPlayerChanged = false;
    const auto response = co_await AsyncResponseCaller::Call(
        [this, useCurrency] { return RewardService->RedeemCloudBonus(useCurrency, CloudDropContent); });
    if (response.Fail() || response.Data->Status == CloudDropBonusStatus::NotEnoughGems)
        co_return;
    if (response.Data->Status == CloudDropBonusStatus::Unknown)
        throw ArgumentError("A cloud drop's bonus was answered with an unknown status.");

    HideAllButtons();
    if (response.Data->Status == CloudDropBonusStatus::Success)
        co_await ApplyBonus();
    CloseScene();
}

/// Without the push there is nothing to count up to.
Routine CloudDropBonusController::ApplyBonus()
{
    const TimeSpan deadline = Clock::Current().RealTime() + LongestWaitForBonus;
    while (!HasPlayerChanged) {
        if (Clock::Current().RealTime() >= deadline)
            co_return;
        co_await NextFrame();
    }

    Purse::Bar().SetText(PlayerBank(CoinsBeforeApplyBonus, GetService<IAccountService>()->PlayerLocal()->Bank->Gems));
    if (const CloudDropReward& reward = *CloudDropContent->Bonus->Reward; reward.HasCard()) {
        CardsBeforeApplyBonus[reward.CardReward->Ability] += reward.CardReward->Amount;
        Item->TryResetCardToOldState(CardsBeforeApplyBonus);
    }
    Purse::Show(true);
    Item->PlayUfos();
    co_await Seconds(BonusFlightSeconds);
}

void CloudDropBonusController::HideAllButtons()
{
    ButtonsKinomator->PlayAnimation(KinomationPreset::Outro);
    CloseButtonKinomator->PlayAnimation(KinomationPreset::Outro);
}

} // namespace Kwex::Valdor
