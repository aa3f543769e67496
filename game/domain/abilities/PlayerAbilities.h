#pragma once
#include "game/domain/abilities/Ability.h"
#include "game/domain/abilities/AbilityName.h"

namespace Kwex::Valdor {

/// What a player has of one ability.
class PlayerAbility : public Shared {
public:
    PlayerAbility(Valdor::AbilityName abilityName, int level, int currentLevelCards, int cardsRequiredToNextLevel, bool maxLevel);

    bool IsBlocked() const { return Level < 1; }
    bool CanUpgrade() const { return !IsBlocked() && CurrentLevelCards >= CardsRequiredToNextLevel; }
    bool CanPurchase() const { return IsBlocked() && CurrentLevelCards >= CardsRequiredToNextLevel; }

    /// Above 1 with more cards than it takes.
    float PercentToLevelUp() const;

    /// Negative with more cards than it takes.
    int CardsNeededToLevelUp() const { return MaxLevel ? 0 : CardsRequiredToNextLevel - CurrentLevelCards; }

    /// Takes all but MaxLevel.
    void Update(const PlayerAbility& newer);

    bool operator==(const PlayerAbility& other) const;

    Valdor::AbilityName AbilityName = Valdor::AbilityName::Unknown;
    int Level = 0; // 0: not owned yet
    int CurrentLevelCards = 0;
    int CardsRequiredToNextLevel = 0;
    bool MaxLevel = false;
};
using IPlayerAbility = PlayerAbility;

class PlayerAbilitySlot : public Shared {
public:
    PlayerAbilitySlot(AbilityName ability, std::uint8_t abilityId, int number, bool locked);

    void Update(const PlayerAbilitySlot& newer) { *this = newer; }

    AbilityName Ability = AbilityName::Unknown; // Unknown in an empty slot
    std::uint8_t AbilityId = 0;
    int Number = 0; // from 1
    bool Locked = false;
};

class PlayerAbilities : public Shared {
public:
    PlayerAbilities(
        std::vector<Ref<PlayerAbility>> abilityList, std::vector<Ref<PlayerAbilitySlot>> slots, Ref<AbilitiesConfig> config);

    /// For an ability that the player lacks, a state of level 0 that is not kept.
    Ref<PlayerAbility> GetAbility(const Ability& ability) const;

    // These throw for a number that no slot has, and GetAbilitySlot for an empty slot too.
    bool HasAbilityEquippedOnSlot(int slotNumber) const;
    bool IsSlotBlocked(int slotNumber) const;
    Ref<PlayerAbilitySlot> GetAbilitySlot(int slotNumber) const;

    int SlotsUnlockedCount() const;

    /// The cards gained since this state. Cards spent on a level take nothing off.
    int CalculateReceivedCards(const PlayerAbilities& newer) const;

    /// The base value as the player's level of the ability changes it. Allocates nothing: pawns ask at every step.
    float CalculateModifier(AbilityName abilityName, ModifierType modifierType, float baseValue) const;

    std::vector<Ref<PlayerAbility>> AbilityList;
    std::vector<Ref<PlayerAbilitySlot>> Slots;
    Ref<AbilitiesConfig> Config;

private:
    const Ref<PlayerAbilitySlot>& SlotNumbered(int number) const;
};
using IPlayerAbilities = PlayerAbilities;

} // namespace Kwex::Valdor
