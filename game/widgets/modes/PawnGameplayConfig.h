#pragma once
#include "engine/animation/Curve.h"
#include "engine/base/Maths.h"
#include "engine/base/Type.h"
#include "game/Valdor.h"

namespace Kwex::Valdor {

/// How a pawn runs, jumps, recovers and places its abilities, in metres, seconds and degrees. An asset that all pawns of a
/// kind share. A file may name another as its "Base", and then lists only what differs.
class PawnGameplayConfig final : public Shared {
public:
    static void Describe(TypeBuilder<PawnGameplayConfig>& type);

    float RespawnTime = 0;
    float DizzyTime = 0; // after losing a flag
    float InvulnerableTime = 0;

    float TerminalSpeed = 0;
    float PawnOrientationRateGrounded = 0;
    float RunningSpeed = 0;
    float DashSpeedMultiplier = 0;
    float DashDistance = 0; // seconds
    float DashCooldown = 0;
    float Acceleration = 0;
    float Decceleration = 0;
    float DeccelerationKineBody = 0; // on ground that moves
    float SlopeLimit = 0;
    float FeetRadiusMultiplier = 0;
    float AirControlMultiplier = 0;
    float GroundVelocityDecayTime = 0;
    float SafeAreaSweepDistance = 0;
    float GroundCheckDistance = 0;
    float CarryFlagSpeedModifier = 0;
    Curve ChangeDirectionCurve; // a factor on the acceleration, from turning round (-1) to running straight on (1)
    Curve GroundVelocityFadeCurve;

    float CoyoteJumpDuration = 0; // a jump still counts so long past an edge
    float JumpBufferDuration = 0;
    float MaxJumpHoldDuration = 0;
    float JumpForcePerSecond = 0;
    float StartJumpForce = 0;
    float StartJumpForceDashing = 0;
    float StartJumpVelocityLimit = 0; // caps every rise, whatever caused it
    Vector3 DiveVelocity{0};          // y up, z forward
    float MinRunningSpeedOnJumping = 0;

    float AbilityBackwardsDistance = 0;
    float AbilityForwardDistance = 0;
    float ForwardMovingModifier = 0;
    float AbilityDownwardDistance = 0;
    float AbilitySizeModifier = 0;

    // For the developers' tools: each changes the asset, and so every pawn that uses it.
    void DebugSetInvulnerableTime(float value) { InvulnerableTime = value; }
    void DebugSetAcceleration(float value) { Acceleration = value; }
    void DebugSetDecceleration(float value) { Decceleration = value; }
    void DebugSetRunningSpeed(float value) { RunningSpeed = value; }
    void DebugSetJumpForcePerSecond(float value) { JumpForcePerSecond = value; }
    void DebugSetStartJumpForce(float value) { StartJumpForce = value; }
    void DebugSetStartJumpVelocityLimit(float value) { StartJumpVelocityLimit = value; }
    void DebugSetDiveVelocity(Vector3 value) { DiveVelocity = value; }

private:
    void ReadBase(const Authored& text);
};

} // namespace Kwex::Valdor
