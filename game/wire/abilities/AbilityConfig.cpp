/*
 * Maps the ability shapes from the wire to the domain. AbilityConfig maps its list of abilities,
 * and each Ability maps its own modifiers and level cards, so one call at the top walks the whole
 * tree. Names that must be known go through ParseNamed and throw when they can't be read, while
 * modifier types go through a word table that tolerates strangers.
 */
#include "game/wire/abilities/AbilityConfig.h"

#include "game/domain/abilities/AbilityName.h"
#include "game/wire/Mapping.h"
#include "game/wire/Words.h"

#include <fmt/format.h>

namespace Kwex::Valdor::Wire {

namespace {

// Blank covers text made only of whitespace. The name passed in ends up in the message, as in
// "'rarity' cannot be null or whitespace."
void RefuseBlank(std::string_view text, std::string_view name)
{
    if (IsBlank(text))
        throw ArgumentError(fmt::format("'{}' cannot be null or whitespace.", name));
}

} // namespace

void Modifier::Describe(TypeBuilder<Modifier>& type)
{
    type.Name("Kwex.Valdor.Wire.Modifier");
    type.Member("ModifierType", &Modifier::ModifierType);
    type.Member("Value", &Modifier::Value);
    type.Member("LevelNumber", &Modifier::LevelNumber);
}

Valdor::Modifier Modifier::ToDomain() const
{
    // An unlisted modifier word doesn't throw. It travels on as Unknown with its value and level
    // intact, so one new word doesn't cost the whole ability list.
    return {ParseModifierType(ModifierType), Value, LevelNumber};
}

void LevelCard::Describe(TypeBuilder<LevelCard>& type)
{
    type.Name("Kwex.Valdor.Wire.LevelCard");
    type.Member("LevelNumber", &LevelCard::LevelNumber);
    type.Member("Cost", &LevelCard::Cost);
    type.Member("CardToNextLevel", &LevelCard::CardToNextLevel);
}

Valdor::LevelCard LevelCard::ToDomain() const
{
    return {LevelNumber, Cost, CardToNextLevel};
}

void Ability::Describe(TypeBuilder<Ability>& type)
{
    type.Name("Kwex.Valdor.Wire.Ability");
    type.Member("Enabled", &Ability::Enabled);
    type.Member("AbilityCard", &Ability::AbilityCard);
    type.Member("Rarity", &Ability::Rarity);
    type.Member("AbilityType", &Ability::AbilityType);
    type.Member("Modifiers", &Ability::Modifiers);
    type.Member("LevelCards", &Ability::LevelCards);
}

Ref<Valdor::Ability> Ability::ToDomain() const
{
    // The three texts are tested before the first is parsed, so a blank one is reported as blank
    // and not as an invalid name.
    RefuseBlank(AbilityCard, "abilityCard");
    RefuseBlank(Rarity, "rarity");
    RefuseBlank(AbilityType, "abilityType");
    // A number is accepted too: "7" becomes the enumerator of value 7, even if none bears that
    // value. Other unknown text throws with the text put in place of the braces.
    const auto name = ParseNamed<AbilityName>(AbilityCard, "'{}' is not a valid ability.");
    const auto rarity = ParseNamed<AbilityRarity>(Rarity, "'rarity' is not a valid rarity.");
    const auto type = ParseNamed<Valdor::AbilityType>(AbilityType, "'abilityType' is not a valid ability type.");
    return MakeRef<Valdor::Ability>(Enabled, name, rarity, type, Mapped(Modifiers), Mapped(LevelCards));
}

void AbilityConfig::Describe(TypeBuilder<AbilityConfig>& type)
{
    type.Name("Kwex.Valdor.Wire.AbilityConfig");
    type.Member("GlobalCooldown", &AbilityConfig::GlobalCooldown);
    type.Member("Abilities", &AbilityConfig::Abilities);
}

Ref<AbilitiesConfig> AbilityConfig::ToDomain() const
{
    // The list comes first here, the reverse of the order in the shape. One ability that throws
    // leaves no config at all.
    return MakeRef<AbilitiesConfig>(Mapped(Abilities), GlobalCooldown);
}

void AbilityLevelUpResult::Describe(TypeBuilder<AbilityLevelUpResult>& type)
{
    type.Name("Kwex.Valdor.Wire.AbilityLevelUpResult");
    type.Member("State", &AbilityLevelUpResult::State);
}

Ref<Valdor::AbilityLevelUpResult> AbilityLevelUpResult::ToDomain() const
{
    return MakeRef<Valdor::AbilityLevelUpResult>(ParseNamed<LevelUpState>(State, "'{}' is not a valid level up state."));
}

} // namespace Kwex::Valdor::Wire
