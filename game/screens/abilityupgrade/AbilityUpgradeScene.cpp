/*
 * Shows the result of unlocking or upgrading an ability. DidLoad fills the title, card, level and
 * attribute rows from the scene's data; DidAppear then listens for player updates and starts the
 * intro as a routine. The intro plays the effect and the level sequence, then the attribute rows
 * one after another, and brings in the close button last. Player updates reach only the card, so
 * the levels and rows keep what the scene data gave them.
 */
#include "game/screens/abilityupgrade/AbilityUpgradeScene.h"

#include "engine/sound/AudioClip.h"
#include "engine/tasks/Tasks.h"
#include "framework/application/Lookups.h"
#include "framework/motion/KinomationPreset.h"
#include "framework/motion/KinomatorBase.h"
#include "game/screens/abilities/AbilityAttributeManager.h"
#include "game/screens/abilities/AbilityCardView.h"
#include "game/screens/abilityupgrade/AttributeUpgradeController.h"
#include "game/screens/abilityupgrade/LevelUpgradeController.h"
#include "game/screens/abilityupgrade/SkillUpgradeController.h"
#include "game/screens/rewards/ProductReceivedTheme.h"
#include "game/screens/rewards/ProductReceivedThemeController.h"
#include "game/services/texts/TextKey.h"
#include "game/widgets/ButtonController.h"
#include "game/widgets/TextController.h"
#include "game/widgets/effects/Vfx.h"

namespace Kwex::Valdor {

void AbilityUpgradeScene::Describe(TypeBuilder<AbilityUpgradeScene>& type)
{
    type.Name("Kwex.Valdor.Controller.AbilityUpgradeScene");
    type.Base<BaseValdorModal>();
    type.Required("ProductReceivedThemeController", &AbilityUpgradeScene::ProductReceivedThemeController);
    type.Required("ThemeConfig", &AbilityUpgradeScene::ThemeConfig);
    type.Required("Title", &AbilityUpgradeScene::Title);
    type.Required("CardView", &AbilityUpgradeScene::CardView);
    type.Required("SkillUpgradeController", &AbilityUpgradeScene::SkillUpgradeController);
    type.Required("LevelUpgradeController", &AbilityUpgradeScene::LevelUpgradeController);
    type.Required("AttributeManager", &AbilityUpgradeScene::AttributeManager);
    type.Required("CloseButton", &AbilityUpgradeScene::CloseButton);
    type.Required("CloseButtonKinomator", &AbilityUpgradeScene::CloseButtonKinomator);
    type.Required("VfxUpgrade", &AbilityUpgradeScene::VfxUpgrade);
    type.Required("VfxPurchase", &AbilityUpgradeScene::VfxPurchase);
    type.Required("RowNotes", &AbilityUpgradeScene::RowNotes);
    type.Member("TimeToStartAttributeAnimation", &AbilityUpgradeScene::TimeToStartAttributeAnimation);
    type.Member("TimeBetweenAttributeAnimation", &AbilityUpgradeScene::TimeBetweenAttributeAnimation);
    type.Member("TimeToShowButtonAfterAttributeAnimation", &AbilityUpgradeScene::TimeToShowButtonAfterAttributeAnimation);
}
LIST_TYPE(AbilityUpgradeScene);

Task<> AbilityUpgradeScene::DidLoad()
{
    const Ref<AbilityUpgradeSceneData> data = SceneData();
    ProductReceivedThemeController->Init(ThemeConfig->GetTheme(ProductReceivedThemeType::AbilityUpgrade), /*playSfx=*/true);
    Title->SetTextKey(data->IsPurchase ? TextKey::ability_unlocked_title : TextKey::ability_upgrade_title);
    // The card draws the player's present state from the account service, while the levels below
    // come from the scene's data.
    CardView->Init(data->Ability);
    LevelUpgradeController->Init(data->PreviousLevel, data->CurrentLevel, data->IsPurchase);
    // A new ability has no earlier level to compare with, so its rows show level 1 without a next
    // value.
    if (data->IsPurchase)
        AttributeManager->SetupCurrentLevel(*data->Ability, 1);
    else
        AttributeManager->SetupDifferenceLevels(*data->Ability, data->PreviousLevel, data->CurrentLevel);
    CloseButton->SetClick([this] { Close(); });
    return CompletedTask();
}

Task<> AbilityUpgradeScene::DidAppear()
{
    // Paired with the removal in ValdorWillDisappear; the card has been initialised by now, so an
    // update can be drawn at once.
    GetService<IAccountService>()->RegisterListener(Ref(this));
    // Not waited for, so appearing completes while the intro still runs.
    StartRoutine(PlayIntroAnimation());
    return CompletedTask();
}

Task<> AbilityUpgradeScene::ValdorWillDisappear()
{
    // Removed before the base class carries on, so no update reaches the card while the scene goes
    // away.
    GetService<IAccountService>()->RemoveListener(Ref(this));
    return BaseValdorModal::ValdorWillDisappear();
}

void AbilityUpgradeScene::OnPlayerUpdated(const Ref<IPlayerLocal>& playerLocal)
{
    CardView->OnPlayerUpdated(playerLocal, /*updateLayoutElements=*/true);
}

Routine AbilityUpgradeScene::PlayIntroAnimation()
{
    if (SceneData()->IsPurchase) {
        VfxPurchase->Play();
        SkillUpgradeController->AnimationAcquire();
    } else {
        VfxUpgrade->Play();
        SkillUpgradeController->AnimationLevelUp();
    }
    LevelUpgradeController->PlaySequence();
    co_await Seconds(TimeToStartAttributeAnimation);

    // Only the rows that show, so hidden ones in the pool take up no time or note.
    const auto rows = AttributeManager->GetPoolAttributes();
    for (std::size_t row = 0; row < rows.size(); row++) {
        // Rows beyond the last note repeat it: with three notes, the fifth row plays the third.
        // There must be at least one note, and the row template must carry an
        // AttributeUpgradeController.
        rows[row].As<AttributeUpgradeController>()->PlaySequence(RowNotes.at(std::min(row, RowNotes.size() - 1)).Get());
        co_await Seconds(TimeBetweenAttributeAnimation);
    }
    // The loop has already waited once after the last row, so that part is taken off. With 1
    // second set for the button and 0.25 between rows, 0.75 is left to wait.
    co_await Seconds(TimeToShowButtonAfterAttributeAnimation - TimeBetweenAttributeAnimation);
    CloseButtonKinomator->PlayAnimation(KinomationPreset::Intro);
}

} // namespace Kwex::Valdor
