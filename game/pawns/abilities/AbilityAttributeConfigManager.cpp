/*
 * Finds the text that describes an ability's attribute. The manager's described list holds the
 * entries, and GetConfig searches it by attribute, turning a miss into an exception so that
 * callers needn't check for null.
 */
#include "game/pawns/abilities/AbilityAttributeConfigManager.h"

#include "engine/base/Lists.h"

namespace Kwex::Valdor {

void AbilityAttributeConfig::Describe(TypeBuilder<AbilityAttributeConfig>& type)
{
    type.Name("Kwex.Valdor.AbilityAttributeConfig");
    type.Required("Attribute", &AbilityAttributeConfig::Attribute);
    type.Required("Description", &AbilityAttributeConfig::Description);
}

void AbilityAttributeConfigManager::Describe(TypeBuilder<AbilityAttributeConfigManager>& type)
{
    type.Name("Kwex.Valdor.AbilityAttributeConfigManager");
    type.Member("Attributes", &AbilityAttributeConfigManager::Attributes);
}
LIST_TYPE(AbilityAttributeConfigManager);

const AbilityAttributeConfig& AbilityAttributeConfigManager::GetConfig(ModifierType attribute) const
{
    const AbilityAttributeConfig* const config = FindBy(Attributes, &AbilityAttributeConfig::Attribute, attribute);
    if (!config)
        throw ArgumentError(NameOf(attribute) + " not found on manager");
    // Refers to the entry inside the list, not to a copy: it holds only while the manager lives
    // and the list isn't changed.
    return *config;
}

} // namespace Kwex::Valdor
