#pragma once
#include "game/domain/abilities/Ability.h"
#include "game/wire/Shape.h"

namespace Kwex::Valdor::Wire {

struct Modifier {
    static void Describe(TypeBuilder<Modifier>& type);

    Valdor::Modifier ToDomain() const;

    // Matched against ParseModifierType's table, not against the enumerator names.
    std::string ModifierType;
    float Value = 0;
    int LevelNumber = 0;
};

struct LevelCard {
    static void Describe(TypeBuilder<LevelCard>& type);

    Valdor::LevelCard ToDomain() const;

    int LevelNumber = 0;
    int Cost = 0;
    int CardToNextLevel = 0;
};

struct Ability {
    static void Describe(TypeBuilder<Ability>& type);

    Ref<Valdor::Ability> ToDomain() const;

    bool Enabled = false;
    std::string AbilityCard;
    std::string Rarity;
    std::string AbilityType;
    std::vector<Modifier> Modifiers;
    std::vector<LevelCard> LevelCards;
};

struct AbilityConfig {
    static void Describe(TypeBuilder<AbilityConfig>& type);

    Ref<AbilitiesConfig> ToDomain() const;

    TimeSpan GlobalCooldown;
    std::vector<Ability> Abilities;
};

struct AbilityLevelUpResult {
    static void Describe(TypeBuilder<AbilityLevelUpResult>& type);

    Ref<Valdor::AbilityLevelUpResult> ToDomain() const;

    std::string State;
};

} // namespace Kwex::Valdor::Wire
