/*
 * Plays one of two preset animations on an ability card's sequencer, one for a level gained and
 * one for an ability acquired.
 */
#include "game/screens/abilityupgrade/SkillUpgradeController.h"

#include "framework/motion/KinomatorBase.h"

namespace Kwex::Valdor {

void SkillUpgradeController::Describe(TypeBuilder<SkillUpgradeController>& type)
{
    type.Name("Kwex.Valdor.Controller.SkillUpgrade.SkillUpgradeController");
    type.Base<Component>();
    type.Required("SequencerSkillCard", &SkillUpgradeController::SequencerSkillCard);
    // Buttons and animations find these methods by the registered string, so a renamed method
    // should keep its string here.
    type.Method("AnimationLevelUp", &SkillUpgradeController::AnimationLevelUp);
    type.Method("AnimationAcquire", &SkillUpgradeController::AnimationAcquire);
}
LIST_TYPE(SkillUpgradeController);

void SkillUpgradeController::AnimationLevelUp()
{
    SequencerSkillCard->PlayAnimation(KinomationPreset::ActionPositive);
}

void SkillUpgradeController::AnimationAcquire()
{
    SequencerSkillCard->PlayAnimation(KinomationPreset::Action);
}

} // namespace Kwex::Valdor
