/*
 * Finds an ability's configuration by name in one of two lists, active or passive. Callers who
 * know the kind ask for it directly; the card lookups let the catalogue's ability type choose the
 * list. A name missing from the chosen list gives null, even if the other list has it.
 */
#include "game/pawns/abilities/AbilityConfigManager.h"

#include "engine/base/Lists.h"
#include "framework/application/Lookups.h"
#include "game/services/abilities/IAbilityService.h"

namespace Kwex::Valdor {
namespace {

Ref<AbilityConfig> FindNamed(const std::vector<Ref<AbilityConfig>>& configs, AbilityName name)
{
    const Ref<AbilityConfig>* const found = FindBy(configs, &AbilityConfig::Ability, name);
    // FindBy points at the list's own reference; the caller gets one of its own, or null.
    return found ? *found : nullptr;
}

} // namespace

void AbilityConfigManager::Describe(TypeBuilder<AbilityConfigManager>& type)
{
    type.Name("Kwex.Valdor.AbilityConfigManager");
    type.Member("ActiveAbilities", &AbilityConfigManager::ActiveAbilities);
    type.Member("PassiveAbilities", &AbilityConfigManager::PassiveAbilities);
}
LIST_TYPE(AbilityConfigManager);

Ref<AbilityConfig> AbilityConfigManager::GetActiveAbility(AbilityName name) const
{
    return FindNamed(ActiveAbilities, name);
}

Ref<AbilityConfig> AbilityConfigManager::GetPassiveAbility(AbilityName name) const
{
    return FindNamed(PassiveAbilities, name);
}

Ref<AbilityConfig> AbilityConfigManager::GetAbilityCard(const Ability& ability) const
{
    // There is no default case, so a number outside the enum drops past the switch to the last
    // throw.
    switch (ability.AbilityType) {
    case AbilityType::Active:
        return GetActiveAbility(ability.AbilityName);
    case AbilityType::Passive:
        return GetPassiveAbility(ability.AbilityName);
    case AbilityType::Unknown:
        throw ArgumentError("Ability Type Unknown");
    }
    throw ArgumentError("The ability's type is out of range.");
}

Ref<AbilityConfig> AbilityConfigManager::GetAbilityCard(AbilityName name) const
{
    // The catalogue's entry supplies only the type and the name; the configuration still comes
    // from this manager's lists.
    return GetAbilityCard(*GetService<IAbilityService>()->Config()->GetAbility(name));
}

} // namespace Kwex::Valdor
