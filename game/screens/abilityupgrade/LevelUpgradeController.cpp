/*
 * Shows a level label that changes from the previous level to the next. Init fills both labels and
 * keeps the level and the purchase flag, PlaySequence starts the intro, and its callback,
 * ChangeLevel, swaps the number and plays the effect. Init must run first, since ChangeLevel
 * writes the stored CurrentLevel.
 */
#include "game/screens/abilityupgrade/LevelUpgradeController.h"

#include "framework/motion/KinomationPreset.h"
#include "framework/motion/KinomatorBase.h"
#include "game/services/texts/TextKey.h"
#include "game/widgets/TextController.h"
#include "game/widgets/effects/Vfx.h"

#include <fmt/format.h>

namespace Kwex::Valdor {

void LevelUpgradeController::Describe(TypeBuilder<LevelUpgradeController>& type)
{
    type.Name("Kwex.Valdor.Controller.LevelUpgradeController");
    type.Base<Component>();
    type.Required("PreviousLevel", &LevelUpgradeController::PreviousLevel);
    type.Required("NextLevel", &LevelUpgradeController::NextLevel);
    type.Required("LevelKinomator", &LevelUpgradeController::LevelKinomator);
    type.Required("VfxLevelUp", &LevelUpgradeController::VfxLevelUp);
}
LIST_TYPE(LevelUpgradeController);

void LevelUpgradeController::Init(int previousLevel, int nextLevel, bool isPurchased)
{
    CurrentLevel = nextLevel;
    IsPurchased = isPurchased;
    // Going from 3 to 4 this label starts at 3, but a purchase going from 0 to 1 starts at 1, so
    // no level 0 is shown.
    PreviousLevel->SetTextKey(TextKey::ability_card_level, {fmt::to_string(isPurchased ? nextLevel : previousLevel)});
    NextLevel->SetTextKey(TextKey::ability_card_level, {fmt::to_string(nextLevel)});
}

void LevelUpgradeController::PlaySequence()
{
    if (!IsPurchased)
        LevelKinomator->PlayAnimation(KinomationPreset::Intro, *this, [this] { ChangeLevel(); });
}

void LevelUpgradeController::ChangeLevel()
{
    // Only the number changes; the text key set in Init stays.
    PreviousLevel->SetVariables(CurrentLevel);
    LevelKinomator->PlayAnimation(KinomationPreset::Action);
    VfxLevelUp->Play();
}

} // namespace Kwex::Valdor
