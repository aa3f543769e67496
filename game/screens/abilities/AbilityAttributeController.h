#pragma once
#include "engine/assets/AssetRef.h"
#include "engine/objects/Component.h"
#include "game/Valdor.h"
#include "game/domain/abilities/AbilityName.h"

namespace Orbis {
class CanvasGroup;
}

namespace Kwex::Valdor {

class AbilityAttributeConfigManager;
class AbilityConfigManager;
class TextController;

/// One attribute of an ability, at one level or across a step: in seconds, or in per cent of the base.
class AbilityAttributeController : public Component {
public:
    /// As the next level, where there is no step.
    static constexpr int NoNextLevel = -1;

    static void Describe(TypeBuilder<AbilityAttributeController>& type);

    static bool IsTimeModifier(ModifierType modifier);

    /// To two decimals; halves go up.
    static float RoundValue(float value);

    virtual void Init(AbilityName abilityName, ModifierType modifier, int currentLevel, int nextLevel);

protected:
    /// Whether the step shows in the rounded value.
    bool HasChanged() const;

    ObjectRef<TextController> CurrentValue;
    ObjectRef<TextController> NextValue;
    float UpgradeValue = 0; // the next value, as shown
    float DiffValue = 0;    // from the current one, as shown

private:
    void SetAttributeValues(AbilityName abilityName, ModifierType modifier, float current, float next);
    void ShowNextValue(AbilityName abilityName, bool isShown);

    ObjectRef<TextController> AttributeName;
    ObjectRef<CanvasGroup> CgNextValue; // keeps the place of a next value that doesn't show; may be left out
    AssetRef<Valdor::AbilityAttributeConfigManager> AbilityAttributeConfigManager;
    AssetRef<Valdor::AbilityConfigManager> AbilityConfigManager;
};

} // namespace Kwex::Valdor
