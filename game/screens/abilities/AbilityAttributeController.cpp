/*
 * Fills a row with an attribute's name, its current value and, across a step, its next value. Init
 * picks the modifier's changes from the ability's configuration, SetAttributeValues turns them
 * into shown numbers and keeps their difference, and that difference decides whether the next
 * value appears. The values must therefore be set before HasChanged is asked.
 */
#include "game/screens/abilities/AbilityAttributeController.h"

#include "engine/canvas/CanvasGroup.h"
#include "engine/objects/SceneObject.h"
#include "framework/application/Lookups.h"
#include "game/pawns/abilities/AbilityAttributeConfigManager.h"
#include "game/pawns/abilities/AbilityConfigManager.h"
#include "game/services/abilities/IAbilityService.h"
#include "game/services/account/IAccountService.h"
#include "game/widgets/AsPlayerWrites.h"
#include "game/widgets/TextController.h"

#include <cmath>

namespace Kwex::Valdor {

void AbilityAttributeController::Describe(TypeBuilder<AbilityAttributeController>& type)
{
    type.Name("Kwex.Valdor.Controller.Customization.Ability.AbilityAttributeController");
    type.Base<Component>();
    type.Required("AttributeName", &AbilityAttributeController::AttributeName);
    type.Required("CurrentValue", &AbilityAttributeController::CurrentValue);
    type.Required("NextValue", &AbilityAttributeController::NextValue);
    type.Required("AbilityAttributeConfigManager", &AbilityAttributeController::AbilityAttributeConfigManager);
    type.Required("AbilityConfigManager", &AbilityAttributeController::AbilityConfigManager);
    type.Member("CgNextValue", &AbilityAttributeController::CgNextValue);
}
LIST_TYPE(AbilityAttributeController);

bool AbilityAttributeController::IsTimeModifier(ModifierType modifier)
{
    return modifier == ModifierType::CooldownToUse || modifier == ModifierType::Stun || modifier == ModifierType::LifeTime;
}

float AbilityAttributeController::RoundValue(float value)
{
    const float hundredths = value * 100;
    const float whole = std::floor(hundredths);
    return (hundredths - whole >= 0.5f ? whole + 1 : whole) / 100;
}

bool AbilityAttributeController::HasChanged() const
{
    // Rounded values differ by 0.01 at least, so this limit only filters out float error.
    constexpr float leastChange = 0.001f;
    return std::abs(DiffValue) > leastChange;
}

void AbilityAttributeController::Init(AbilityName abilityName, ModifierType modifier, int currentLevel, int nextLevel)
{
    AttributeName->SetTextKey(AbilityAttributeConfigManager->GetConfig(modifier).Description);
    const Ref<IAbility> ability = GetService<IAbilityService>()->Config()->GetAbility(abilityName);
    // Level 1 is never the target of a step, so anything below 2, NoNextLevel included, shows the
    // current level alone. A modifier the level lacks counts as no change.
    if (nextLevel < 2) {
        const Modifier* current = ability->FindModifier(currentLevel, modifier);
        SetAttributeValues(abilityName, modifier, current ? current->Value : 0, 0);
        ShowNextValue(abilityName, false);
        return;
    }
    for (const ModifierLevelDifference& step : ability->GetModifiersLevelDifference(currentLevel, nextLevel))
        if (step.Attribute == modifier)
            SetAttributeValues(abilityName, modifier, step.CurrentValue, step.NextValue);
    ShowNextValue(abilityName, HasChanged());
}

void AbilityAttributeController::SetAttributeValues(AbilityName abilityName, ModifierType modifier, float current, float next)
{
    const bool isTime = IsTimeModifier(modifier);
    const float seconds = isTime ? AbilityConfigManager->GetAbilityCard(abilityName)->GetInitialAttributeValue(modifier) : 0;
    const auto show = [&](TextController& label, float change) {
        // Modifiers are relative changes. A time with a base of 8 seconds and a change of -0.25
        // shows 6; any other attribute with a change of 0.25 shows 125 per cent.
        const float value = RoundValue(isTime ? seconds + seconds * change : (change + 1) * 100);
        label.SetTextKey(isTime ? TextKey::time_format_seconds : TextKey::ability_attribute_percent, {AsPlayerWrites(value)});
        return value;
    };
    UpgradeValue = show(*NextValue, next);
    // Taken between the rounded numbers, so a step too small to be seen counts as none.
    DiffValue = UpgradeValue - show(*CurrentValue, current);
}

/// Among rows of which others may have a next value, this one keeps the room for it, so that the columns line up.
void AbilityAttributeController::ShowNextValue(AbilityName abilityName, bool isShown)
{
    const Ref<IPlayerAbility> owned = GetService<IAccountService>()->GetAbility(abilityName);
    // An ability at its top level or not yet owned has no row with a next value to line up with,
    // so no room is kept.
    const bool keepsPlace = CgNextValue && !owned->MaxLevel && !owned->IsBlocked();
    NextValue->Owner().SetActive(isShown || keepsPlace);
    if (CgNextValue) {
        CgNextValue->Owner().SetActive(isShown || keepsPlace);
        CgNextValue->SetAlpha(isShown ? 1 : 0);
    }
}

} // namespace Kwex::Valdor
