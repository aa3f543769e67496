#pragma once
#include "game/pawns/abilities/AbilityConfig.h"

namespace Kwex::Valdor {

/// How a pawn moves on the snowman's ice.
struct SnowmanGameplayConfig {
    static void Describe(TypeBuilder<SnowmanGameplayConfig>& type);

    float AccelerationWhenSlipping = 0;
    float DeccelerationWhenSlipping = 0;
    float SpeedModifierWhenSlipping = 0;
};

class SnowmanConfig final : public AbilityConfig {
public:
    static void Describe(TypeBuilder<SnowmanConfig>& type);

    /// That for the camera of the round that is being played.
    SnowmanGameplayConfig& GetGameplayConfig();

    void DebugSetAcceleration(float value) { GetGameplayConfig().AccelerationWhenSlipping = value; }
    void DebugSetDecceleration(float value) { GetGameplayConfig().DeccelerationWhenSlipping = value; }
    void DebugSetSpeedModifier(float value) { GetGameplayConfig().SpeedModifierWhenSlipping = value; }

    SnowmanGameplayConfig OrbitalConfig;
    SnowmanGameplayConfig FixedConfig;
};

} // namespace Kwex::Valdor
