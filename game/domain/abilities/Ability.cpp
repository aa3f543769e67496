/*
 * Builds the ability catalogue and answers what a level costs and what it changes. The
 * constructors throw on bad input, so the lookups can count on lists that were filled when the
 * ability was made. Level cards are numbered by the level a step leaves and modifiers by the level
 * in force, so the card of level 0 leads to the modifiers of level 1. The lookups scan the lists
 * anew at each call and change nothing.
 */
#include "game/domain/abilities/Ability.h"

#include "engine/base/Checked.h"
#include "engine/base/Lists.h"
#include "engine/base/Require.h"
#include "engine/base/Type.h"

#include <fmt/format.h>

namespace Kwex::Valdor {

namespace {

// The bound itself passes: a cost of 1 is accepted, a cost of 0 throws with the name and the
// number in the message.
void RequireAtLeast(int least, int value, std::string_view name)
{
    if (value < least)
        throw ArgumentError(fmt::format("Invalid '{}': {}", name, value));
}

// The tolerance is absolute: 0.2 and 0.2004 are alike, 0.2 and 0.202 are not.
bool AreAlike(float a, float b)
{
    return std::abs(a - b) < 0.001f;
}

} // namespace

void Describe(TypeBuilder<LevelUpState>& type)
{
    type.Name("Kwex.Valdor.LevelUpState");
    type.Value<LevelUpState::Unknown>();
    type.Value<LevelUpState::Success>();
    type.Value<LevelUpState::NotEnoughCurrency>();
}

LevelCard::LevelCard(int levelNumber, int cost, int cardToNextLevel)
    : LevelNumber(levelNumber), Cost(cost), CardToNextLevel(cardToNextLevel)
{
    // Level 0 is allowed because the unlocking step starts there. Cost and cards start at 1, so no
    // step is free.
    RequireAtLeast(0, levelNumber, "levelNumber");
    RequireAtLeast(1, cost, "cost");
    RequireAtLeast(1, cardToNextLevel, "cardToNextLevel");
}

Modifier::Modifier(ModifierType type, float value, int level) : Type(type), Value(value), Level(level)
{
    // Modifiers start at level 1, so an ability at level 0 has none to find and leaves the base
    // value as it is.
    if (level < 1)
        throw ArgumentError(fmt::format("Invalid level: {}", level));
}

bool Modifier::operator==(const Modifier& other) const
{
    return Type == other.Type && Level == other.Level && AreAlike(Value, other.Value);
}

bool ModifierLevelDifference::operator==(const ModifierLevelDifference& other) const
{
    return Attribute == other.Attribute && AreAlike(CurrentValue, other.CurrentValue) && AreAlike(NextValue, other.NextValue);
}

Ability::Ability(bool enabled, Valdor::AbilityName abilityName, AbilityRarity rarity, Valdor::AbilityType abilityType,
    std::vector<Modifier> modifiers, std::vector<LevelCard> levelCards)
    : Enabled(enabled), AbilityName(abilityName), Rarity(rarity), AbilityType(abilityType), Modifiers(std::move(modifiers)),
      LevelCards(std::move(levelCards))
{
    // The checks read the members, since the parameters have been moved from by now.
    if (Modifiers.empty())
        throw ArgumentError("'modifiers' cannot be null or empty.");
    if (LevelCards.empty())
        throw ArgumentError("'levelCards' cannot be null or empty.");
    // The maximum of an empty range is undefined, so this must stay below the check for empty
    // cards. The cards need not be sorted.
    const int highest = std::ranges::max(LevelCards, {}, &LevelCard::LevelNumber).LevelNumber;
    // Adding 1 to the largest int would overflow, so that level number is turned away first.
    if (highest == std::numeric_limits<int>::max())
        Require::ThrowOutOfRange("levelCards");
    // The last card leads to one level more: cards for levels 0 to 4 give a MaxLevel of 5.
    MaxLevel = highest + 1;
}

// A modifier of 0.2 turns a base of 10 into 12, and -0.5 turns it into 5. With -1.5 the sum is -5,
// which is raised to 0.
float Ability::CalculateModifier(float modifier, float baseValue)
{
    return std::max(modifier * baseValue + baseValue, 0.f);
}

// Takes the level being left, not the one to reach: the price of going from 2 to 3 is on card 2.
int Ability::GetCostToLevelUp(int level) const
{
    return First(LevelCards, [&](const LevelCard& card) { return card.LevelNumber == level; }).Cost;
}

// Null if the level has no modifier of that type. The pointer leads into Modifiers, so it must not
// be kept across a change of that list.
const Modifier* Ability::FindModifier(int level, ModifierType type) const
{
    return FindFirst(Modifiers, [&](const Modifier& modifier) { return modifier.Level == level && modifier.Type == type; });
}

std::vector<Modifier> Ability::GetModifiersByLevel(int level) const
{
    return Where(Modifiers, [&](const Modifier& modifier) { return modifier.Level == level; });
}

// The next level decides the lines. If level 1 has Speed 0.1 and level 2 has Speed 0.2 and Radius
// 0.3, the lines are Speed 0.1 to 0.2 and Radius 1 to 0.3. A type that only the current level has
// gets no line.
std::vector<ModifierLevelDifference> Ability::GetModifiersLevelDifference(int currentLevel, int nextLevel) const
{
    std::vector<ModifierLevelDifference> lines;
    for (const Modifier& next : GetModifiersByLevel(nextLevel)) {
        const Modifier* const current = FindModifier(currentLevel, next.Type);
        lines.push_back({next.Type, current ? current->Value : 1.f, next.Value});
    }
    return lines;
}

AbilitiesConfig::AbilitiesConfig(std::vector<Ref<Ability>> abilities, TimeSpan globalCooldown)
    : GlobalCooldown(globalCooldown), Abilities(std::move(abilities))
{
}

// Enabled plays no part here. An ability of type Unknown is in neither this list nor the passive
// one.
std::vector<Ref<Ability>> AbilitiesConfig::GetActiveAbilities() const
{
    return Where(Abilities, [](const auto& ability) { return ability->AbilityType == AbilityType::Active; });
}

std::vector<Ref<Ability>> AbilitiesConfig::GetPassiveAbilities() const
{
    return Where(Abilities, [](const auto& ability) { return ability->AbilityType == AbilityType::Passive; });
}

Ref<Ability> AbilitiesConfig::GetAbility(AbilityName name) const
{
    // The search gives a pointer to the list's own Ref. Returning a copy of that Ref keeps the
    // ability alive whatever happens to the list.
    const Ref<Ability>* const found = FindBy(Abilities, &Ability::AbilityName, name);
    return found ? *found : nullptr;
}

AbilityLevelUpResult::AbilityLevelUpResult(LevelUpState state) : State(state) {}

} // namespace Kwex::Valdor
