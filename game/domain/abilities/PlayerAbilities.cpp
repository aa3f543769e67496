/*
 * Combines what a player has with what the catalogue says. Abilities are found by name, and one
 * that the player lacks counts as level 0. Questions about a slot go through SlotNumbered, which
 * throws for an unknown number, so its callers need no null check. For a changed value, the
 * player's state gives the level and the catalogue gives that level's modifier.
 */
#include "game/domain/abilities/PlayerAbilities.h"

#include "engine/base/Checked.h"
#include "engine/base/Lists.h"
#include "engine/base/Require.h"
#include "game/domain/ShareOf.h"

#include <fmt/format.h>

namespace Kwex::Valdor {

// Zero passes for the three numbers, as an ability not owned yet has level 0 and may have no
// cards.
PlayerAbility::PlayerAbility(
    Valdor::AbilityName abilityName, int level, int currentLevelCards, int cardsRequiredToNextLevel, bool maxLevel)
    : AbilityName(abilityName), Level(Require::NotNegative(level, "level")),
      CurrentLevelCards(Require::NotNegative(currentLevelCards, "currentLevelCards")),
      CardsRequiredToNextLevel(Require::NotNegative(cardsRequiredToNextLevel, "cardsRequiredToNextLevel")), MaxLevel(maxLevel)
{
}

float PlayerAbility::PercentToLevelUp() const
{
    // The last level is answered first, because it has no next step whose share could be worked
    // out.
    return MaxLevel ? 1 : ShareOf(CurrentLevelCards, CardsRequiredToNextLevel);
}

// Writes into this object instead of replacing it, so whoever shares it sees the new numbers.
void PlayerAbility::Update(const PlayerAbility& newer)
{
    AbilityName = newer.AbilityName;
    Level = newer.Level;
    CurrentLevelCards = newer.CurrentLevelCards;
    CardsRequiredToNextLevel = newer.CardsRequiredToNextLevel;
}

bool PlayerAbility::operator==(const PlayerAbility& other) const
{
    return AbilityName == other.AbilityName && Level == other.Level && CurrentLevelCards == other.CurrentLevelCards
        && CardsRequiredToNextLevel == other.CardsRequiredToNextLevel && MaxLevel == other.MaxLevel;
}

PlayerAbilitySlot::PlayerAbilitySlot(AbilityName ability, std::uint8_t abilityId, int number, bool locked)
    : Ability(ability), AbilityId(abilityId), Number(Require::Positive(number, "number")), Locked(locked)
{
}

// Config must not be null, since CalculateModifier reads it without a check. The two lists may be
// empty.
PlayerAbilities::PlayerAbilities(
    std::vector<Ref<PlayerAbility>> abilityList, std::vector<Ref<PlayerAbilitySlot>> slots, Ref<AbilitiesConfig> config)
    : AbilityList(std::move(abilityList)), Slots(std::move(slots)), Config(Require::NotNull(std::move(config), "config"))
{
}

Ref<PlayerAbility> PlayerAbilities::GetAbility(const Ability& ability) const
{
    // This is the list's own state, so a change made through it is a change to the player's
    // abilities.
    if (const auto* const owned = FindBy(AbilityList, &PlayerAbility::AbilityName, ability.AbilityName))
        return *owned;
    // The ability's constructor refuses an empty card list, so there is a first card. It is first
    // by position, not by number, so the list has to begin with the card of level 0.
    return MakeRef<PlayerAbility>(ability.AbilityName, 0, 0, First(ability.LevelCards).CardToNextLevel, false);
}

bool PlayerAbilities::HasAbilityEquippedOnSlot(int slotNumber) const
{
    return SlotNumbered(slotNumber)->Ability != AbilityName::Unknown;
}

bool PlayerAbilities::IsSlotBlocked(int slotNumber) const
{
    return SlotNumbered(slotNumber)->Locked;
}

// An unknown number throws ArgumentError from the lookup, and an empty slot throws NotFoundError
// here, so a caller can tell them apart.
Ref<PlayerAbilitySlot> PlayerAbilities::GetAbilitySlot(int slotNumber) const
{
    if (!HasAbilityEquippedOnSlot(slotNumber))
        throw NotFoundError(fmt::format("There is not ability equipped on slot {}", slotNumber));
    return SlotNumbered(slotNumber);
}

int PlayerAbilities::SlotsUnlockedCount() const
{
    // Each open slot adds true, which counts as 1, and each locked one adds 0.
    return Sum(Slots, [](const auto& slot) { return !slot->Locked; });
}

int PlayerAbilities::CalculateReceivedCards(const PlayerAbilities& newer) const
{
    return Sum(newer.AbilityList, [&](const Ref<PlayerAbility>& state) {
        const auto* const older = FindBy(AbilityList, &PlayerAbility::AbilityName, state->AbilityName);
        // Clamped for each ability before summing, so a drop in one cannot hide a gain in another.
        // From 5 to 8 cards gives 3, from 8 to 2 gives 0, and 4 cards of a new ability give 4: 7
        // in all.
        return std::max(0, state->CurrentLevelCards - (older ? (*older)->CurrentLevelCards : 0));
    });
}

// Falls back to the base value if the player lacks the ability, the catalogue lacks it, or the
// level has no such modifier. With a Speed modifier of 0.2 at the player's level, a base of 10
// becomes 12.
float PlayerAbilities::CalculateModifier(AbilityName abilityName, ModifierType modifierType, float baseValue) const
{
    // These are plain pointers to the lists' Refs, so no Ref is copied on this path.
    const auto* const state = FindBy(AbilityList, &PlayerAbility::AbilityName, abilityName);
    const auto* const ability = FindBy(Config->Abilities, &Ability::AbilityName, abilityName);
    const Modifier* const modifier = state && ability ? (*ability)->FindModifier((*state)->Level, modifierType) : nullptr;
    return modifier ? Ability::CalculateModifier(modifier->Value, baseValue) : baseValue;
}

// The reference leads into Slots and holds only while that list stays unchanged. GetAbilitySlot
// returns a copy of the Ref instead.
const Ref<PlayerAbilitySlot>& PlayerAbilities::SlotNumbered(int number) const
{
    const auto* const slot = FindBy(Slots, &PlayerAbilitySlot::Number, number);
    if (!slot)
        throw ArgumentError(fmt::format("Slot {} not Found", number));
    return *slot;
}

} // namespace Kwex::Valdor
