#include "game/screens/productreceivedcontainer/BaseContainerController.h"

#include "engine/animation/Animator.h"
#include "engine/objects/SceneObject.h"
#include "framework/motion/KinomatorBase.h"
#include "game/domain/skins/Rarities.h"
#include "game/screens/productreceivedcontainer/ContainerItemController.h"
#include "game/screens/rewards/ProductReceivedTheme.h"
#include "game/screens/rewards/ProductReceivedThemeController.h"
#include "game/screens/rewards/Purse.h"
#include "game/widgets/ButtonController.h"
#include "game/widgets/TextController.h"
#include "game/widgets/effects/Vfx.h"

namespace Kwex::Valdor {

static constexpr float ShakeSeconds = 2; // the animators open at this time
static constexpr float LeaveSeconds = 0.5f;

void BaseContainerController::Describe(TypeBuilder<BaseContainerController>& type)
{
    type.Name("Kwex.Valdor.Controller.ProductReceivedContainer.BaseContainerController");
    type.Base<Component>();
    type.Required("ExitContainerButtonKinomator", &BaseContainerController::ExitContainerButtonKinomator);
    type.Required("ButtonFinishContainer", &BaseContainerController::ButtonFinishContainer);
    type.Required("AnimatorContainer", &BaseContainerController::AnimatorContainer);
    type.Required("SequencerContainerInfo", &BaseContainerController::SequencerContainerInfo);
    type.Required("ProductController", &BaseContainerController::ProductController);
    type.Member("RarityParts", &BaseContainerController::RarityParts);
    type.Required("DescriptionLabel", &BaseContainerController::DescriptionLabel);
    type.Required("ButtonClickToOpen", &BaseContainerController::ButtonClickToOpen);
    type.Required("VfxSpawn", &BaseContainerController::VfxSpawn);
    type.Required("VfxOpen", &BaseContainerController::VfxOpen);
    type.Required("VfxOpened", &BaseContainerController::VfxOpened);
    type.Required("VfxPopItem", &BaseContainerController::VfxPopItem);
    type.Required("Theme", &BaseContainerController::Theme);
    type.Required("ThemeConfig", &BaseContainerController::ThemeConfig);
    type.Required("ParentCloudDropTitle", &BaseContainerController::ParentCloudDropTitle);
}

void BaseContainerController::SetupLayout(CharacterSkinRarity rarity, const ProductReceivedTheme& theme, bool isCloudDrop)
{
    using enum TextKey;
    DescriptionLabel->SetTextKey(PickByRarity(rarity,
        {container_item_uncommon_description, container_item_rare_description, container_item_epic_description,
            container_item_legendary_description}));
    Theme->Init(theme, /*playSfx=*/false);
    for (const ObjectRef<SceneObject>& part : RarityParts)
        part->SetActive(part->Name == NameOf(rarity));
    ParentCloudDropTitle->SetActive(isCloudDrop);
    ShowCompleted = false;
}

Routine BaseContainerController::ShowContainer()
{
    VfxSpawn->Play();
    AnimatorContainer->SetTrigger("start");
    co_await SequencerContainerInfo->PlayAndWait(KinomationPreset::Intro);
    ButtonClickToOpen->SetDisableAfterClick([this] { ShowContainerRoutine = StartRoutine(OpenContainer()); });
    ButtonClickToOpen->SetActive(true);
    co_await Until([this] { return ShowCompleted; });
}

Routine BaseContainerController::BreakOpen()
{
    ButtonClickToOpen->SetActive(false);
    VfxOpen->Play();
    AnimatorContainer->SetTrigger("open");
    SequencerContainerInfo->PlayAnimation(KinomationPreset::Action);
    co_await Seconds(ShakeSeconds);
    VfxOpened->Play();
}

Routine BaseContainerController::PopUpItem()
{
    Purse::Show(true);
    VfxPopItem->Play();
    AnimatorContainer->SetTrigger("pop");
    co_await ProductController->PopUp();
}

Routine BaseContainerController::CloseContainer()
{
    AnimatorContainer->SetTrigger("exit");
    co_await Seconds(LeaveSeconds);
}

void BaseContainerController::FinishContainer()
{
    ExitContainerButtonKinomator->PlayAnimation(KinomationPreset::Outro, *this, [this] { ShowCompleted = true; });
}

void BaseContainerController::Reset()
{
    StopAllRoutines();
    ProductController->CancelUfos();
    ButtonFinishContainer->ClearClicksActions();
    ButtonClickToOpen->ClearClicksActions();
}

} // namespace Kwex::Valdor
