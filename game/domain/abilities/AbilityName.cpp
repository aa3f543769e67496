/*
 * Describes the four ability enums to the type system, giving each a full type name and its
 * values. The overloads of Describe differ only in the enum their builder is made for, share no
 * state and can run in any order. The names are written out as strings, so renaming an enum in the
 * code leaves its described name as it was.
 */
#include "game/domain/abilities/AbilityName.h"

#include "engine/base/Type.h"

namespace Kwex::Valdor {

// The list is kept by hand: a value added to the enum is described only once it has a line here
// too.
void Describe(TypeBuilder<AbilityName>& type)
{
    type.Name("Kwex.Valdor.AbilityName");
    type.Value<AbilityName::Unknown>();
    type.Value<AbilityName::Banana>();
    type.Value<AbilityName::NegativeEffectResistance>();
    type.Value<AbilityName::ImpactResistance>();
    type.Value<AbilityName::DashDistance>();
    type.Value<AbilityName::DashCooldown>();
    type.Value<AbilityName::Acceleration>();
    type.Value<AbilityName::MaxVelocity>();
    type.Value<AbilityName::ForceDive>();
    type.Value<AbilityName::Tornado>();
    type.Value<AbilityName::Snowman>();
}

void Describe(TypeBuilder<AbilityRarity>& type)
{
    type.Name("Kwex.Valdor.AbilityRarity");
    type.Value<AbilityRarity::Unknown>();
    type.Value<AbilityRarity::Uncommon>();
    type.Value<AbilityRarity::Rare>();
    type.Value<AbilityRarity::Epic>();
    type.Value<AbilityRarity::Legendary>();
}

void Describe(TypeBuilder<AbilityType>& type)
{
    type.Name("Kwex.Valdor.AbilityType");
    type.Value<AbilityType::Unknown>();
    type.Value<AbilityType::Active>();
    type.Value<AbilityType::Passive>();
}

// Acceleration and DashDistance are also values of AbilityName. Both enums are scoped, so the two
// meanings cannot be mixed up without a cast.
void Describe(TypeBuilder<ModifierType>& type)
{
    type.Name("Kwex.Valdor.ModifierType");
    type.Value<ModifierType::Unknown>();
    type.Value<ModifierType::CooldownToUse>();
    type.Value<ModifierType::Stun>();
    type.Value<ModifierType::Acceleration>();
    type.Value<ModifierType::Speed>();
    type.Value<ModifierType::DashDistance>();
    type.Value<ModifierType::LifeTime>();
    type.Value<ModifierType::Radius>();
    type.Value<ModifierType::KnockForce>();
    type.Value<ModifierType::Debuff>();
}

} // namespace Kwex::Valdor
