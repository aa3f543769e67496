#include "game/domain/abilities/AbilityName.h"

#include "engine/base/Type.h"

namespace Kwex::Valdor {

void Describe(TypeBuilder<AbilityName>& type)
{
    type.Name("Kwex.Valdor.AbilityName");
    type.Value("Unknown", AbilityName::Unknown);
    type.Value("Banana", AbilityName::Banana);
    type.Value("NegativeEffectResistance", AbilityName::NegativeEffectResistance);
    type.Value("ImpactResistance", AbilityName::ImpactResistance);
    type.Value("DashDistance", AbilityName::DashDistance);
    type.Value("DashCooldown", AbilityName::DashCooldown);
    type.Value("Acceleration", AbilityName::Acceleration);
    type.Value("MaxVelocity", AbilityName::MaxVelocity);
    type.Value("ForceDive", AbilityName::ForceDive);
    type.Value("Tornado", AbilityName::Tornado);
    type.Value("Snowman", AbilityName::Snowman);
}

void Describe(TypeBuilder<AbilityRarity>& type)
{
    type.Name("Kwex.Valdor.AbilityRarity");
    type.Value("Unknown", AbilityRarity::Unknown);
    type.Value("Uncommon", AbilityRarity::Uncommon);
    type.Value("Rare", AbilityRarity::Rare);
    type.Value("Epic", AbilityRarity::Epic);
    type.Value("Legendary", AbilityRarity::Legendary);
}

void Describe(TypeBuilder<AbilityType>& type)
{
    type.Name("Kwex.Valdor.AbilityType");
    type.Value("Unknown", AbilityType::Unknown);
    type.Value("Active", AbilityType::Active);
    type.Value("Passive", AbilityType::Passive);
}

void Describe(TypeBuilder<ModifierType>& type)
{
    type.Name("Kwex.Valdor.ModifierType");
    type.Value("Unknown", ModifierType::Unknown);
    type.Value("CooldownToUse", ModifierType::CooldownToUse);
    type.Value("Stun", ModifierType::Stun);
    type.Value("Acceleration", ModifierType::Acceleration);
    type.Value("Speed", ModifierType::Speed);
    type.Value("DashDistance", ModifierType::DashDistance);
    type.Value("LifeTime", ModifierType::LifeTime);
    type.Value("Radius", ModifierType::Radius);
    type.Value("KnockForce", ModifierType::KnockForce);
    type.Value("Debuff", ModifierType::Debuff);
}

} // namespace Kwex::Valdor
