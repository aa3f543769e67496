/*
 * Backs a panel that edits ability values while a round runs. Attach has to come first: it fills
 * the debug configuration with copies, remembers the pawn and its usual abilities, and reads the
 * defaults that switching the toggle off or removing the panel puts back. Active abilities are
 * then edited in place in the copied configuration, whereas a passive one is changed by building a
 * new PlayerAbilities and handing it to the pawn. Each field carries its own edit function, and a
 * reset runs through that same function, just as typed text does.
 */
#include "game/debug/round/tuning/DebugAbilities.h"

#include "engine/text/Label.h"
#include "engine/widgets/Toggle.h"
#include "game/debug/round/tuning/DebugInputField.h"
#include "game/domain/abilities/PlayerAbilities.h"
#include "game/match/GameWorldEssentials.h"
#include "game/match/abilities/AbilitiesManager.h"
#include "game/pawns/PawnController.h"
#include "game/pawns/abilities/AbilityConfigManager.h"
#include "game/pawns/abilities/SnowmanConfig.h"
#include "game/widgets/modes/PawnGameplayConfig.h"

#include <map>

namespace Kwex::Valdor {

namespace {

// One level for the whole test set: the modifiers are made for it, the PlayerAbility states carry
// it, and AddPassiveFields looks modifiers up by it. These three have to agree.
constexpr int TestedLevel = 1;
constexpr int TestedCards = 10;

/// With what each of them changes in a pawn.
const std::map<AbilityName, std::vector<ModifierType>> PassiveAbilities{
    {AbilityName::Acceleration, {ModifierType::Acceleration}},
    {AbilityName::DashCooldown, {ModifierType::CooldownToUse}},
    {AbilityName::DashDistance, {ModifierType::DashDistance}},
    {AbilityName::ForceDive, {ModifierType::Speed}},
    {AbilityName::ImpactResistance, {ModifierType::KnockForce}},
    {AbilityName::MaxVelocity, {ModifierType::Speed}},
    {AbilityName::NegativeEffectResistance, {ModifierType::Speed, ModifierType::Stun}},
};

Ref<Ability> NewPassive(AbilityName name, AbilityRarity rarity, std::vector<Modifier> modifiers)
{
    return MakeRef<Ability>(
        true, name, rarity, AbilityType::Passive, std::move(modifiers), std::vector{LevelCard(0, TestedCards, TestedCards)});
}

// Takes the list by value and swaps each reference for one to a new object, so the caller's list
// still points at the originals. Without the new objects, an edit on the panel would write into
// the original configuration.
std::vector<Ref<AbilityConfig>> CopiesOf(std::vector<Ref<AbilityConfig>> configs)
{
    for (Ref<AbilityConfig>& config : configs) {
        // Has to be copied as its own type. A plain AbilityConfig made from it would lose the
        // slipping values, and the cast in AddActiveFields would no longer find a SnowmanConfig.
        if (const Ref<SnowmanConfig> snowman = config.As<SnowmanConfig>())
            config = MakeRef<SnowmanConfig>(*snowman);
        else
            config = MakeRef<AbilityConfig>(*config);
    }
    return configs;
}

} // namespace

void DebugAbilities::Describe(TypeBuilder<DebugAbilities>& type)
{
    type.Name("Kwex.Valdor.Debug.DebugAbilities");
    type.Base<Component>();
    type.Required("OriginalAbilityConfig", &DebugAbilities::OriginalAbilityConfig);
    type.Required("DebugAbilityConfig", &DebugAbilities::DebugAbilityConfig);
    type.Required("ConfigCameraOrbital", &DebugAbilities::ConfigCameraOrbital);
    type.Required("ConfigCameraFixed", &DebugAbilities::ConfigCameraFixed);
    type.Required("InputFieldTemplate", &DebugAbilities::InputFieldTemplate);
    type.Required("EnableDebugToggle", &DebugAbilities::EnableDebugToggle);
    type.Required("AbilitiesMenu", &DebugAbilities::AbilitiesMenu);
    type.Required("AbilityConfigMenu", &DebugAbilities::AbilityConfigMenu);
    type.Required("InvulnerableTimeInputField", &DebugAbilities::InvulnerableTimeInputField);
    type.Required("OrbitalMovingModifierInputField", &DebugAbilities::OrbitalMovingModifierInputField);
    type.Required("FixedMovingModifierInputField", &DebugAbilities::FixedMovingModifierInputField);
    type.Required("InputFieldsParent", &DebugAbilities::InputFieldsParent);
    type.Required("TextAbilityName", &DebugAbilities::TextAbilityName);
    type.Method("SelectAbility", &DebugAbilities::SelectAbility);
    type.Method("BackToAbilitiesMenu", &DebugAbilities::BackToAbilitiesMenu);
    type.Method("ResetAttributes", &DebugAbilities::ResetAttributes);
}
LIST_TYPE(DebugAbilities);

void DebugAbilities::Attach(PawnController& localPawn)
{
    // Copies only while the debug configuration is still empty. One that is already filled keeps
    // its objects, and with them the edits made before.
    if (DebugAbilityConfig->ActiveAbilities.empty()) {
        DebugAbilityConfig->ActiveAbilities = CopiesOf(OriginalAbilityConfig->ActiveAbilities);
        DebugAbilityConfig->PassiveAbilities = CopiesOf(OriginalAbilityConfig->PassiveAbilities);
    }
    LocalPawn = localPawn;
    PawnConfig = localPawn.GameplayConfig;
    // Has to be taken before debug is switched on, since this is the set that goes back to the
    // pawn when it is switched off, and the one InitPassiveAbilities starts from.
    OldPlayerAbilities = localPawn.PlayerAbilities;
    InitGlobalAbilitiesConfig();
    EnableDebugToggle->ValueChanged.Subscribe(*this, &DebugAbilities::EnableOrDisableDebug);
}

// Reads the three defaults from the configs before any field can change them, then ties each field
// to its config. The edit functions stay in force after debug is switched off, which is how the
// defaults get written back.
void DebugAbilities::InitGlobalAbilitiesConfig()
{
    DefaultInvulnerableTime = PawnConfig->InvulnerableTime;
    DefaultOrbitalCameraForwardMovingModifier = ConfigCameraOrbital->ForwardMovingModifier;
    DefaultFixedCameraForwardMovingModifier = ConfigCameraFixed->ForwardMovingModifier;

    // Writes to both configs, because the pawn may be playing with another object than the one
    // remembered in Attach: DebugPawnMovement hands pawns a config of its own. PawnConfig gets the
    // value even when the pawn is gone.
    InvulnerableTimeInputField->InitNumber("InvulnerableTime", DefaultInvulnerableTime, [this](float seconds) {
        PawnConfig->DebugSetInvulnerableTime(seconds);
        if (LocalPawn)
            LocalPawn->GameplayConfig->DebugSetInvulnerableTime(seconds);
    });
    OrbitalMovingModifierInputField->InitNumber("Base Games ForwardMovingModifier", DefaultOrbitalCameraForwardMovingModifier,
        [this](float value) { ConfigCameraOrbital->ForwardMovingModifier = value; });
    FixedMovingModifierInputField->InitNumber("Top Down ForwardMovingModifier", DefaultFixedCameraForwardMovingModifier,
        [this](float value) { ConfigCameraFixed->ForwardMovingModifier = value; });
    for (const auto& field : {InvulnerableTimeInputField, OrbitalMovingModifierInputField, FixedMovingModifierInputField})
        field->EnableOrDisableOverlay(false);
}

/// Or the next round's panel would take the edited values for the usual ones.
void DebugAbilities::RestoreGlobals() const
{
    // PawnConfig is set only in Attach. If that has not run, no defaults were read, and writing
    // the zeros they start with would spoil the configs.
    if (!PawnConfig)
        return;
    PawnConfig->DebugSetInvulnerableTime(DefaultInvulnerableTime);
    ConfigCameraOrbital->ForwardMovingModifier = DefaultOrbitalCameraForwardMovingModifier;
    ConfigCameraFixed->ForwardMovingModifier = DefaultFixedCameraForwardMovingModifier;
}

// Switches the round's manager and the local pawn together, so that both work from the same set.
// Edited active values stay in the debug configuration until debug is switched on again, but
// passive ones start over at 0, because InitPassiveAbilities builds a fresh set each time.
void DebugAbilities::EnableOrDisableDebug(bool enableDebug)
{
    BackToAbilitiesMenu(); // an open page shows the other set's values
    for (const auto& field : {InvulnerableTimeInputField, OrbitalMovingModifierInputField, FixedMovingModifierInputField})
        field->EnableOrDisableOverlay(enableDebug);
    if (!enableDebug) {
        // This overload of UpdateValue counts as an edit, so these calls do more than change the
        // text: they run the functions from InitGlobalAbilitiesConfig and thereby put the defaults
        // back into the configs.
        InvulnerableTimeInputField->UpdateValue(DefaultInvulnerableTime);
        OrbitalMovingModifierInputField->UpdateValue(DefaultOrbitalCameraForwardMovingModifier);
        FixedMovingModifierInputField->UpdateValue(DefaultFixedCameraForwardMovingModifier);
    }
    GameWorldEssentials::Essentials->AbilitiesManager->DebugUseDebugAbilities(enableDebug);
    if (LocalPawn) {
        LocalPawn->DebugUseDebugAbilities(enableDebug);
        LocalPawn->DebugApplyModifiers(enableDebug ? InitPassiveAbilities() : OldPlayerAbilities);
    }
}

void DebugAbilities::SelectAbility(const std::string& abilityName)
{
    // A text that names no value falls back to 0, and the check below relies on Unknown having
    // that value.
    const auto name = static_cast<AbilityName>(TypeOf<AbilityName>().FindValue(abilityName).value_or(0));
    if (name == AbilityName::Unknown)
        return;
    // Comes before the new fields are added, since it destroys whatever stands under
    // InputFieldsParent. It also shows the menu again, so the page can only be switched in at the
    // end.
    BackToAbilitiesMenu();
    TextAbilityName->SetText(abilityName);
    if (PassiveAbilities.contains(name))
        AddPassiveFields(name);
    else
        AddActiveFields(DebugAbilityConfig->GetActiveAbility(name));
    AbilitiesMenu->SetActive(false);
    AbilityConfigMenu->SetActive(true);
}

// The fields and the list of them go together: an entry left in InputFields would have
// ResetAttributes reach for a field that has been destroyed.
void DebugAbilities::BackToAbilitiesMenu()
{
    InputFieldsParent->DestroyChildren();
    InputFields.clear();
    AbilitiesMenu->SetActive(true);
    AbilityConfigMenu->SetActive(false);
}

void DebugAbilities::ResetAttributes()
{
    // A page can be open while debug is off, with its fields locked. UpdateValue would still run
    // their edit functions, and on an active ability's page that would overwrite the values in the
    // debug configuration.
    if (!EnableDebugToggle->IsOn())
        return;
    // Goes through the fields' own edit functions, which must not add or remove entries in
    // InputFields during this loop. Fields without a reset value keep what they show.
    for (const AttributeField& input : InputFields)
        if (input.ResetValue)
            input.Field->UpdateValue(*input.ResetValue);
}

// Makes a field under InputFieldsParent, where BackToAbilitiesMenu will find and destroy it. The
// overlay follows the toggle, so a page opened with debug off shows its values but takes no input.
void DebugAbilities::AddField(
    std::string_view label, float value, std::optional<float> resetValue, std::function<void(float)> edit)
{
    const ObjectRef<DebugInputField> field = Instantiate(InputFieldTemplate, &*InputFieldsParent).Find<DebugInputField>();
    field->Owner().Name = label;
    field->InitNumber(label, value, std::move(edit));
    field->EnableOrDisableOverlay(EnableDebugToggle->IsOn());
    InputFields.push_back({field, resetValue});
}

void DebugAbilities::AddActiveFields(const Ref<AbilityConfig>& ability)
{
    // The reset values come from the original configuration, as the copy being edited may already
    // differ from it.
    const Ref<AbilityConfig> original = OriginalAbilityConfig->GetActiveAbility(ability->Ability);
    // Each edit function keeps a reference to its element in Attributes, so that container must
    // not move its elements while the page is open.
    for (AttributeInitValues& attribute : ability->Attributes)
        if (attribute.Modifier != ModifierType::LifeTime) // the server decides that
            AddField(NameOf(attribute.Modifier), attribute.Value, original->GetInitialAttributeValue(attribute.Modifier),
                [&attribute](float value) { attribute.Value = value; });

    if (const Ref<SnowmanConfig> snowman = ability.As<SnowmanConfig>()) {
        const SnowmanGameplayConfig& ice = snowman->GetGameplayConfig();
        // The gameplay config can only be read here, so edits go through the setters of the
        // snowman, which the functions keep alive by holding their own reference. The empty reset
        // value makes ResetAttributes pass these fields over.
        AddField("AccelerationWhenSlipping", ice.AccelerationWhenSlipping, {},
            [snowman](float value) { snowman->DebugSetAcceleration(value); });
        AddField("DeccelerationWhenSlipping", ice.DeccelerationWhenSlipping, {},
            [snowman](float value) { snowman->DebugSetDecceleration(value); });
        AddField("SpeedModifierWhenSlipping(%)", ice.SpeedModifierWhenSlipping, {},
            [snowman](float value) { snowman->DebugSetSpeedModifier(value); });
    }
    AddField("OwnerInvulnerableTime", ability->OwnerInvulnerableTime, {},
        [ability](float seconds) { ability->DebugSetInvulnerabilityTime(seconds); });
}

// Adds one field for each modifier type in the table: NegativeEffectResistance gets two, Speed and
// Stun. Without a pawn, or without such a modifier, a field shows 0. Resetting also goes to 0, the
// value InitPassiveAbilities starts with.
void DebugAbilities::AddPassiveFields(AbilityName name)
{
    const Ref<Ability> current = LocalPawn ? LocalPawn->PlayerAbilities->Config->GetAbility(name) : nullptr;
    for (const ModifierType type : PassiveAbilities.at(name)) {
        const Modifier* const modifier = current ? current->FindModifier(TestedLevel, type) : nullptr;
        AddField(NameOf(type), modifier ? modifier->Value : 0, 0.f,
            [this, name, type](float value) { EditPassive(name, type, value); });
    }
}

// Builds a new ability instead of changing the pawn's present one. Setting Stun to 0.5 on
// NegativeEffectResistance starts the list with Stun 0.5, then takes over Speed as it was; the old
// Stun is left out, so no type appears twice.
void DebugAbilities::EditPassive(AbilityName name, ModifierType type, float value) const
{
    // The toggle matters for more than locking: only the debug set is sure to hold each passive
    // ability, and the lookup below is dereferenced without a check.
    if (!LocalPawn || !EnableDebugToggle->IsOn())
        return;
    std::vector<Modifier> modifiers{{type, value, TestedLevel}};
    for (const Modifier& other : LocalPawn->PlayerAbilities->Config->GetAbility(name)->Modifiers)
        if (other.Type != type)
            modifiers.push_back(other);
    ReplacePlayerAbility(NewPassive(name, AbilityRarity::Rare, std::move(modifiers)));
}

// Needs a live pawn, which EditPassive has checked. It works on a copy of the catalogue, drops the
// entry of the same name so that a lookup by name meets only the new one, and carries over the
// list, the slots and the global cooldown.
void DebugAbilities::ReplacePlayerAbility(const Ref<Ability>& ability) const
{
    const PlayerAbilities& current = *LocalPawn->PlayerAbilities;
    std::vector<Ref<Ability>> catalogue = current.Config->Abilities;
    std::erase_if(catalogue, [&](const Ref<Ability>& known) { return known->AbilityName == ability->AbilityName; });
    catalogue.push_back(ability);
    LocalPawn->DebugApplyModifiers(MakeRef<PlayerAbilities>(
        current.AbilityList, current.Slots, MakeRef<AbilitiesConfig>(std::move(catalogue), current.Config->GlobalCooldown)));
}

// Starts from the usual active abilities only, so the player's own passive ones neither appear
// twice nor add to the tested values. The table then supplies seven passive abilities with eight
// modifiers in all, each at 0. Slots and global cooldown stay as usual.
Ref<PlayerAbilities> DebugAbilities::InitPassiveAbilities() const
{
    const AbilitiesConfig& usual = *OldPlayerAbilities->Config;
    std::vector<Ref<PlayerAbility>> states;
    std::vector<Ref<Ability>> catalogue = usual.GetActiveAbilities();
    for (const auto& [name, types] : PassiveAbilities) {
        std::vector<Modifier> modifiers;
        for (const ModifierType type : types)
            modifiers.emplace_back(type, 0, TestedLevel);
        states.push_back(MakeRef<PlayerAbility>(name, TestedLevel, 0, TestedCards, false));
        catalogue.push_back(NewPassive(name, AbilityRarity::Uncommon, std::move(modifiers)));
    }
    return MakeRef<PlayerAbilities>(
        std::move(states), OldPlayerAbilities->Slots, MakeRef<AbilitiesConfig>(std::move(catalogue), usual.GlobalCooldown));
}

} // namespace Kwex::Valdor
