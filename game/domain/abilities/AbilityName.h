/*
 * Declares the enums that abilities, their modifiers and the players' slots are keyed by. Unknown
 * stands first in each, so a zeroed value reads as Unknown.
 */
#pragma once
#include "game/domain/Record.h"

namespace Kwex::Valdor {

enum class AbilityName {
    Unknown,
    Banana,
    NegativeEffectResistance,
    ImpactResistance,
    DashDistance,
    DashCooldown,
    Acceleration,
    MaxVelocity,
    ForceDive,
    Tornado,
    Snowman,
};
// Stands in the enum's own namespace, where argument-dependent lookup finds it from a
// TypeBuilder<AbilityName>.
void Describe(TypeBuilder<AbilityName>& type);

enum class AbilityRarity { Unknown, Uncommon, Rare, Epic, Legendary };
void Describe(TypeBuilder<AbilityRarity>& type);

enum class AbilityType { Unknown, Active, Passive };
void Describe(TypeBuilder<AbilityType>& type);

/// The attribute of an ability that a level changes.
enum class ModifierType {
    Unknown,
    CooldownToUse,
    Stun,
    Acceleration,
    Speed,
    DashDistance,
    LifeTime,
    Radius,
    KnockForce,
    Debuff,
};
void Describe(TypeBuilder<ModifierType>& type);

} // namespace Kwex::Valdor
