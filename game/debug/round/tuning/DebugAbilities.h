#pragma once
#include "engine/assets/Templates.h"
#include "engine/objects/Component.h"
#include "game/Valdor.h"
#include "game/domain/abilities/AbilityName.h"

namespace Orbis {
class Label;
class Toggle;
} // namespace Orbis

namespace Kwex::Valdor {

class Ability;
class AbilityConfig;
class AbilityConfigManager;
class DebugInputField;
class PawnController;
class PawnGameplayConfig;
class PlayerAbilities;

/// Tunes abilities while playing. With the toggle on, the round takes its active abilities from a copy of their configuration,
/// and the local pawn has every passive one, at first without effect.
class DebugAbilities final : public Component {
public:
    static void Describe(TypeBuilder<DebugAbilities>& type);

    void Attach(PawnController& localPawn);
    void EnableOrDisableDebug(bool enableDebug);

    /// Opens its page. Does nothing for a name that is no ability's.
    void SelectAbility(const std::string& abilityName);
    void BackToAbilitiesMenu();
    void ResetAttributes();

    Ref<PlayerAbilities> InitPassiveAbilities() const;

private:
    struct AttributeField {
        ObjectRef<DebugInputField> Field;
        std::optional<float> ResetValue; // only attributes have one
    };

    void OnRemoved() override { RestoreGlobals(); }

    void InitGlobalAbilitiesConfig();
    void RestoreGlobals() const;
    void AddActiveFields(const Ref<AbilityConfig>& ability);
    void AddPassiveFields(AbilityName name);
    void AddField(std::string_view label, float value, std::optional<float> resetValue, std::function<void(float)> edit);
    void EditPassive(AbilityName name, ModifierType type, float value) const;
    void ReplacePlayerAbility(const Ref<Ability>& ability) const;

    AssetRef<AbilityConfigManager> OriginalAbilityConfig;
    AssetRef<AbilityConfigManager> DebugAbilityConfig;
    AssetRef<PawnGameplayConfig> ConfigCameraOrbital;
    AssetRef<PawnGameplayConfig> ConfigCameraFixed;
    Template InputFieldTemplate;
    ObjectRef<Toggle> EnableDebugToggle;
    ObjectRef<SceneObject> AbilitiesMenu;
    ObjectRef<SceneObject> AbilityConfigMenu;
    ObjectRef<DebugInputField> InvulnerableTimeInputField;
    ObjectRef<DebugInputField> OrbitalMovingModifierInputField;
    ObjectRef<DebugInputField> FixedMovingModifierInputField;
    ObjectRef<SceneObject> InputFieldsParent;
    ObjectRef<Label> TextAbilityName;

    ObjectRef<PawnController> LocalPawn;
    Ref<PawnGameplayConfig> PawnConfig; // the asset, whichever copy the pawn may have for a while
    Ref<PlayerAbilities> OldPlayerAbilities;
    float DefaultInvulnerableTime = 0;
    float DefaultOrbitalCameraForwardMovingModifier = 0;
    float DefaultFixedCameraForwardMovingModifier = 0;
    std::vector<AttributeField> InputFields;
};

} // namespace Kwex::Valdor
