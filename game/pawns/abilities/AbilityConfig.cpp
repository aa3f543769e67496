/*
 * Describes an ability's configuration to the type system, and reads its starting values.
 * Identity, icon and texts are required; the other members have defaults in the header. The
 * attributes form a list of modifier and value pairs, which GetInitialAttributeValue searches.
 */
#include "game/pawns/abilities/AbilityConfig.h"

#include "engine/base/Lists.h"
#include "engine/graphics/Sprite.h"
#include "engine/objects/SceneObject.h"

#include <fmt/format.h>

namespace Kwex::Valdor {

void Describe(TypeBuilder<ExhibitionType>& type)
{
    type.Name("Kwex.Valdor.ExhibitionType");
    type.Value<ExhibitionType::None>();
    type.Value<ExhibitionType::ThrowForward>();
    type.Value<ExhibitionType::DropBackward>();
}

// One entry of an ability's attribute list; the modifier is the key by which it is found.
void AttributeInitValues::Describe(TypeBuilder<AttributeInitValues>& type)
{
    type.Name("Kwex.Valdor.AttributeInitValues");
    type.Required("Modifier", &AttributeInitValues::Modifier);
    type.Required("Value", &AttributeInitValues::Value);
}

void AbilityConfig::Describe(TypeBuilder<AbilityConfig>& type)
{
    type.Name("Kwex.Valdor.AbilityConfig");
    type.Required("Ability", &AbilityConfig::Ability);
    type.Required("Icon", &AbilityConfig::Icon);
    type.Member("GameplayIcon", &AbilityConfig::GameplayIcon);
    // A text key, unlike Ability above, which is the enum value that the config manager searches
    // by.
    type.Required("AbilityName", &AbilityConfig::AbilityName);
    type.Required("AbilityDescription", &AbilityConfig::AbilityDescription);
    type.Member("ExhibitionType", &AbilityConfig::ExhibitionType);
    type.Member("Projectile", &AbilityConfig::Projectile);
    type.Member("GameplayPrefab", &AbilityConfig::GameplayPrefab);
    type.Member("Area", &AbilityConfig::Area);
    type.Member("OwnerInvulnerableTime", &AbilityConfig::OwnerInvulnerableTime);
    type.Member("AffectedBySizeModifier", &AbilityConfig::AffectedBySizeModifier);
    type.Member("Attributes", &AbilityConfig::Attributes);
}
LIST_TYPE(AbilityConfig);

float AbilityConfig::GetInitialAttributeValue(ModifierType modifier) const
{
    // A listed value of 0 is returned like any other. Only a missing entry throws, so a caller
    // can't mistake an absent attribute for one that starts at 0.
    const AttributeInitValues* const attribute = FindBy(Attributes, &AttributeInitValues::Modifier, modifier);
    if (!attribute)
        throw NotFoundError(fmt::format("The ability \"{}\" has no attribute \"{}\".", NameOf(Ability), NameOf(modifier)));
    return attribute->Value;
}

} // namespace Kwex::Valdor
