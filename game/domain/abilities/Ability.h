#pragma once
#include "game/domain/abilities/AbilityName.h"

namespace Kwex::Valdor {

enum class LevelUpState { Unknown, Success, NotEnoughCurrency };
void Describe(TypeBuilder<LevelUpState>& type);

/// What the step from one level to the next takes. That from level 0 unlocks the ability.
struct LevelCard {
    LevelCard(int levelNumber, int cost, int cardToNextLevel);

    int LevelNumber = 0;
    int Cost = 0; // in coins
    int CardToNextLevel = 0;
};

/// What one level does to one attribute: a Value of 0.2 adds a fifth to the base.
struct Modifier {
    Modifier(ModifierType type, float value, int level);

    bool operator==(const Modifier& other) const;

    ModifierType Type = ModifierType::Unknown;
    float Value = 0;
    int Level = 0;
};

/// A line of the upgrade preview.
struct ModifierLevelDifference {
    bool operator==(const ModifierLevelDifference& other) const;

    ModifierType Attribute = ModifierType::Unknown;
    float CurrentValue = 0;
    float NextValue = 0;
};

/// An entry of the catalogue. What a player has of it is a PlayerAbility.
class Ability : public Shared {
public:
    Ability(bool enabled, Valdor::AbilityName abilityName, AbilityRarity rarity, Valdor::AbilityType abilityType,
        std::vector<Modifier> modifiers, std::vector<LevelCard> levelCards);

    /// Never below 0.
    static float CalculateModifier(float modifier, float baseValue);

    bool CanEquipAbility() const { return AbilityType == Valdor::AbilityType::Active; }

    /// Throws at the last level.
    int GetCostToLevelUp(int level) const;

    const Modifier* FindModifier(int level, ModifierType type) const;
    std::vector<Modifier> GetModifiersByLevel(int level) const;
    std::vector<Modifier> GetFirstLevelModifiers() const { return GetModifiersByLevel(1); }
    std::vector<Modifier> GetLastLevelModifiers() const { return GetModifiersByLevel(MaxLevel); }

    /// One line for each modifier of the next level. Its current value is 1 where the current level has no such modifier.
    std::vector<ModifierLevelDifference> GetModifiersLevelDifference(int currentLevel, int nextLevel) const;

    bool Enabled = false;
    Valdor::AbilityName AbilityName = Valdor::AbilityName::Unknown;
    AbilityRarity Rarity = AbilityRarity::Unknown;
    Valdor::AbilityType AbilityType = Valdor::AbilityType::Unknown;
    std::vector<Modifier> Modifiers;
    std::vector<LevelCard> LevelCards;
    int MaxLevel = 0; // has modifiers, but no level card
};
using IAbility = Ability;

/// The catalogue.
class AbilitiesConfig : public Shared {
public:
    AbilitiesConfig() = default;
    AbilitiesConfig(std::vector<Ref<Ability>> abilities, TimeSpan globalCooldown);

    std::vector<Ref<Ability>> GetActiveAbilities() const;
    std::vector<Ref<Ability>> GetPassiveAbilities() const;

    /// Null if the catalogue lacks it.
    Ref<Ability> GetAbility(AbilityName name) const;

    TimeSpan GlobalCooldown; // for which using one slot blocks the other
    std::vector<Ref<Ability>> Abilities;
};
using IAbilitiesConfig = AbilitiesConfig;

class AbilityLevelUpResult : public Shared {
public:
    explicit AbilityLevelUpResult(LevelUpState state);

    LevelUpState State = LevelUpState::Unknown;
};

} // namespace Kwex::Valdor
