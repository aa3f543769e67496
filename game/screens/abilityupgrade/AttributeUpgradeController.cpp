/*
 * Animates one attribute row from its old value to its new one. Init shows the old value and the
 * gain, PlaySequence starts the gain's intro, and the callback of that animation, ChangeValue,
 * counts the number to its new value. UpgradeValue and DiffValue link these steps, so Init must
 * come first.
 */
#include "game/screens/abilityupgrade/AttributeUpgradeController.h"

#include "engine/animation/Tween.h"
#include "engine/sound/AudioClip.h"
#include "framework/motion/KinomationPreset.h"
#include "framework/motion/KinomatorBase.h"
#include "game/audio/AudioManager.h"
#include "game/widgets/AsPlayerWrites.h"
#include "game/widgets/TextController.h"

namespace Kwex::Valdor {

static constexpr float RowCountSeconds = 0.35f;

void AttributeUpgradeController::Describe(TypeBuilder<AttributeUpgradeController>& type)
{
    type.Name("Kwex.Valdor.Controller.AttributeUpgradeController");
    type.Base<AbilityAttributeController>();
    type.Required("AttributeKinomatorSequencer", &AttributeUpgradeController::AttributeKinomatorSequencer);
    type.Required("Gain", &AttributeUpgradeController::Gain);
}
LIST_TYPE(AttributeUpgradeController);

void AttributeUpgradeController::Init(AbilityName abilityName, ModifierType modifier, int currentLevel, int nextLevel)
{
    AbilityAttributeController::Init(abilityName, modifier, currentLevel, nextLevel);
    DiffValue = RoundValue(DiffValue);
    // With a negative nextLevel there is nothing to count to, so the row hides its gain and
    // PlaySequence does nothing.
    IsAnimated = nextLevel >= 0 && HasChanged();
    Gain->SetActive(IsAnimated);
    // The row opens on the old value: an UpgradeValue of 30 with a DiffValue of 5 shows 25.
    ShowValue(UpgradeValue - DiffValue);
    // Only a rise gets a sign added here; zero or a fall is written as AsPlayerWrites returns it.
    NextValue->SetText((DiffValue > 0 ? "+" : "") + AsPlayerWrites(DiffValue) + (IsTimeModifier(modifier) ? "s" : "%"));
}

void AttributeUpgradeController::ShowValue(float value)
{
    CurrentValue->SetVariables(AsPlayerWrites(RoundValue(value)));
}

void AttributeUpgradeController::PlaySequence(const Ref<AudioClip>& note)
{
    if (!IsAnimated)
        return;
    AudioManager::Instance()->PlaySfx(note);
    AttributeKinomatorSequencer->PlayAnimation(KinomationPreset::Intro, *this, [this] { ChangeValue(); });
}

void AttributeUpgradeController::ChangeValue()
{
    AttributeKinomatorSequencer->PlayAnimation(KinomationPreset::Action);
    // The count starts from the value that Init showed, so the number does not jump, and ShowValue
    // rounds each step on the way, for example from 25 to 30.
    Tween::To(
        *this, [this] { return UpgradeValue - DiffValue; }, [this](float value) { ShowValue(value); }, UpgradeValue,
        RowCountSeconds);
}

} // namespace Kwex::Valdor
