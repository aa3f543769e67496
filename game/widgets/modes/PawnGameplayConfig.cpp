/*
 * Maps the keys of a pawn settings file to the fields of PawnGameplayConfig, and lets a file build
 * on another one. ReadBase loads the file named under "Base" and copies it over this object, and
 * the members the file lists itself then replace single values. A field that neither file gives
 * keeps the default from the header, which is 0 for the numbers.
 */
#include "game/widgets/modes/PawnGameplayConfig.h"

#include "engine/assets/Assets.h"

namespace Kwex::Valdor {

void PawnGameplayConfig::Describe(TypeBuilder<PawnGameplayConfig>& type)
{
    type.Name("Kwex.Valdor.PawnGameplayConfig");
    // Handled by a method instead of a member, as "Base" has no field of its own: it fills all the
    // others.
    type.Shorthand({"Base"}, &PawnGameplayConfig::ReadBase);
    type.Member("RespawnTime", &PawnGameplayConfig::RespawnTime);
    type.Member("DizzyTime", &PawnGameplayConfig::DizzyTime);
    type.Member("InvulnerableTime", &PawnGameplayConfig::InvulnerableTime);
    type.Member("TerminalSpeed", &PawnGameplayConfig::TerminalSpeed);
    type.Member("PawnOrientationRateGrounded", &PawnGameplayConfig::PawnOrientationRateGrounded);
    type.Member("RunningSpeed", &PawnGameplayConfig::RunningSpeed);
    type.Member("DashSpeedMultiplier", &PawnGameplayConfig::DashSpeedMultiplier);
    type.Member("DashDistance", &PawnGameplayConfig::DashDistance);
    type.Member("DashCooldown", &PawnGameplayConfig::DashCooldown);
    type.Member("Acceleration", &PawnGameplayConfig::Acceleration);
    // The spelling with a double c is the key itself, so the files have to use it too.
    type.Member("Decceleration", &PawnGameplayConfig::Decceleration);
    type.Member("DeccelerationKineBody", &PawnGameplayConfig::DeccelerationKineBody);
    type.Member("SlopeLimit", &PawnGameplayConfig::SlopeLimit);
    type.Member("FeetRadiusMultiplier", &PawnGameplayConfig::FeetRadiusMultiplier);
    type.Member("AirControlMultiplier", &PawnGameplayConfig::AirControlMultiplier);
    type.Member("GroundVelocityDecayTime", &PawnGameplayConfig::GroundVelocityDecayTime);
    type.Member("SafeAreaSweepDistance", &PawnGameplayConfig::SafeAreaSweepDistance);
    type.Member("GroundCheckDistance", &PawnGameplayConfig::GroundCheckDistance);
    type.Member("CarryFlagSpeedModifier", &PawnGameplayConfig::CarryFlagSpeedModifier);
    type.Member("ChangeDirectionCurve", &PawnGameplayConfig::ChangeDirectionCurve);
    type.Member("GroundVelocityFadeCurve", &PawnGameplayConfig::GroundVelocityFadeCurve);
    type.Member("CoyoteJumpDuration", &PawnGameplayConfig::CoyoteJumpDuration);
    type.Member("JumpBufferDuration", &PawnGameplayConfig::JumpBufferDuration);
    type.Member("MaxJumpHoldDuration", &PawnGameplayConfig::MaxJumpHoldDuration);
    type.Member("JumpForcePerSecond", &PawnGameplayConfig::JumpForcePerSecond);
    type.Member("StartJumpForce", &PawnGameplayConfig::StartJumpForce);
    type.Member("StartJumpForceDashing", &PawnGameplayConfig::StartJumpForceDashing);
    type.Member("StartJumpVelocityLimit", &PawnGameplayConfig::StartJumpVelocityLimit);
    type.Member("DiveVelocity", &PawnGameplayConfig::DiveVelocity);
    type.Member("MinRunningSpeedOnJumping", &PawnGameplayConfig::MinRunningSpeedOnJumping);
    type.Member("AbilityBackwardsDistance", &PawnGameplayConfig::AbilityBackwardsDistance);
    type.Member("AbilityForwardDistance", &PawnGameplayConfig::AbilityForwardDistance);
    type.Member("ForwardMovingModifier", &PawnGameplayConfig::ForwardMovingModifier);
    type.Member("AbilityDownwardDistance", &PawnGameplayConfig::AbilityDownwardDistance);
    type.Member("AbilitySizeModifier", &PawnGameplayConfig::AbilitySizeModifier);
}
LIST_TYPE(PawnGameplayConfig);

// The assignment overwrites every field, so values listed beside "Base" last only if they are read
// after it. With a RunningSpeed of 5 in the base and 6 in this file, the copy sets 5 and the
// member then sets 6. The numbers are copied, not shared: a later change to the base's speed
// doesn't reach this object, nor the other way round.
void PawnGameplayConfig::ReadBase(const Authored& text)
{
    *this = *Assets::Current().Load<PawnGameplayConfig>(text["Base"].Text());
}

} // namespace Kwex::Valdor
