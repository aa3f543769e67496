#pragma once
#include "game/domain/abilities/Ability.h"
#include "game/domain/abilities/PlayerAbilities.h"
#include "game/services/Service.h"

namespace Kwex::Valdor {

/// The catalogue of abilities, and the player's choices. What the player has of them changes with the push that follows.
class IAbilityService : public virtual Tamber::IService {
public:
    /// Null until a load has succeeded.
    virtual Ref<IAbilitiesConfig> Config() const = 0;
    virtual Task<ServiceResponse> LoadAbilities() = 0;

    /// Too few coins are a success too: read the state.
    virtual Task<ServiceResponseOf<Ref<AbilityLevelUpResult>>> AbilityLevelUp(Ref<IPlayerAbility> playerAbility) = 0;

    /// The slots are 1 and 2.
    virtual Task<ServiceResponse> EquipActiveAbility(AbilityName ability, int slot) = 0;

    // Without the developers' tools these ask nobody, and succeed.
    virtual Task<ServiceResponse> DebugGiveMeCards(AbilityName ability, int quantity) = 0;
    virtual Task<ServiceResponse> DebugSetCardLevel(AbilityName ability, int level) = 0;
    virtual void DebugUnlockSecondSlot() = 0;
    virtual void DebugLockSecondSlot() = 0;
};

} // namespace Kwex::Valdor
