#include "game/screens/productreceivedcontainer/CloudDropController.h"

#include "engine/objects/SceneObject.h"
#include "framework/motion/KinomatorBase.h"
#include "game/domain/skins/Rarities.h"
#include "game/screens/productreceivedcontainer/CloudDropBonusController.h"
#include "game/screens/productreceivedcontainer/ContainerItemController.h"
#include "game/screens/rewards/ProductReceivedTheme.h"
#include "game/screens/rewards/Purse.h"
#include "game/widgets/ButtonController.h"
#include "game/widgets/effects/Vfx.h"

namespace Kwex::Valdor {

static constexpr float CloudSpinSeconds = 2;
static constexpr float SecondsOfPuffs = 1.5f;

void CloudDropController::Describe(TypeBuilder<CloudDropController>& type)
{
    type.Name("Kwex.Valdor.Controller.ProductReceivedContainer.CloudDropController");
    type.Base<BaseContainerController>();
    type.Required("BonusController", &CloudDropController::BonusController);
    type.Required("CloseButtonKinomator", &CloudDropController::CloseButtonKinomator);
    type.Required("CloseButton", &CloudDropController::CloseButton);
    type.Required("SpinSequencer", &CloudDropController::SpinSequencer);
    type.Required("IntroSpin", &CloudDropController::IntroSpin);
    type.Required("RaritySpins", &CloudDropController::RaritySpins);
}
LIST_TYPE(CloudDropController);

void CloudDropController::SetupContainer(const Ref<Valdor::GameContent>& grant, Ref<IRewardService> rewardService)
{
    GameContent = grant;
    RewardService = std::move(rewardService);
    TotalCardsReceived = grant->TotalCardsReceived();
    TotalCoinsReceived = grant->TotalCoinsReceived();
    Purse::SetBackBy(*grant);
    CloudDropContent = grant->NextCloudDropContent();
    if (!ContainerItemController::CanShow(*CloudDropContent->Reward))
        throw ArgumentError("A cloud drop is empty, or holds cards of an unknown ability.");
    const CloudDropRarity rarity = CloudDropContent->Rarity();
    SetupLayout(AsSkinRarity(rarity), ThemeConfig->GetCloudDropRarity(rarity), /*isCloudDrop=*/true);

    ButtonFinishContainer->SetDisableAfterClick([this] { StartRoutine(ShowBonus()); });
    CloseButton->SetDisableAfterClick([this] { CloseScene(); });
}

Routine CloudDropController::ShowContainer()
{
    Purse::Show(false);
    SpinSequencer->PlayAnimation(KinomationPreset::Intro);
    IntroSpin->Play();
    co_await Seconds(CloudSpinSeconds);
    RaritySpins->At(NameOf(CloudDropContent->Rarity())).Find<Vfx>()->Play();
    ProductController->Setup(*CloudDropContent->Reward, Purse::CoinsBefore(TotalCoinsReceived), TotalCardsReceived);
    co_await BaseContainerController::ShowContainer();
}

Routine CloudDropController::OpenContainer()
{
    co_await BreakOpen();
    co_await Seconds(SecondsOfPuffs);
    co_await PopUpItem();
    ExitContainerButtonKinomator->PlayAnimation(KinomationPreset::Intro);
}

Routine CloudDropController::ShowBonus()
{
    ProductController->PopOut();
    SequencerContainerInfo->PlayAnimation(KinomationPreset::Outro);
    ExitContainerButtonKinomator->PlayAnimation(KinomationPreset::Outro);
    co_await CloseContainer();
    CloseButtonKinomator->PlayAnimation(KinomationPreset::Intro);
    BonusController->Show(CloudDropContent, *GameContent, RewardService, [this] { CloseScene(); });
}

void CloudDropController::CloseScene()
{
    CloseButtonKinomator->PlayAnimation(KinomationPreset::Outro);
    BonusController->Hide();
    FinishContainer();
}

void CloudDropController::Reset()
{
    CloseButton->ClearClicksActions();
    BaseContainerController::Reset();
}

} // namespace Kwex::Valdor
