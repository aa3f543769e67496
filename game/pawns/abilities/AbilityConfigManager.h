#pragma once
#include "game/pawns/abilities/AbilityConfig.h"

namespace Kwex::Valdor {

class Ability;

/// All abilities' configurations: the asset "abilities/Abilities.json".
class AbilityConfigManager final : public Shared {
public:
    static void Describe(TypeBuilder<AbilityConfigManager>& type);

    /// The first of that name, or null.
    Ref<AbilityConfig> GetActiveAbility(AbilityName name) const;
    Ref<AbilityConfig> GetPassiveAbility(AbilityName name) const;

    /// Active or passive, as the catalogue says. Throws where it doesn't say.
    Ref<AbilityConfig> GetAbilityCard(const Ability& ability) const;
    Ref<AbilityConfig> GetAbilityCard(AbilityName name) const;

    std::vector<Ref<AbilityConfig>> ActiveAbilities;
    std::vector<Ref<AbilityConfig>> PassiveAbilities;
};

} // namespace Kwex::Valdor
