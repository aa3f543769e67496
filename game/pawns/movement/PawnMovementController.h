#pragma once
#include "engine/base/LayerMask.h"
#include "engine/base/Maths.h"
#include "engine/objects/Component.h"
#include "engine/objects/Event.h"
#include "engine/physics/Physics.h"
#include "game/pawns/PossessorMode.h"
#include "game/pawns/movement/DeathType.h"
#include "game/widgets/debug/DebugTrail.h"

#include <optional>

namespace Orbis {
class Body;
class CapsuleCollider;
} // namespace Orbis

namespace Kwex::Valdor {

class CollisionMonitor;
class GameModeConfig;
class IWorldEventListener;
class PawnGameplayConfig;
class PawnJumpController;
class PlayerAbilities;

enum class Freeze { Position, Colliders, All };

/// Turns a direction into the velocity of a pawn that this client moves, relative to the ground that it stands on, and
/// remembers where it last stood safely. It has no callbacks of its own: the pawn's state calls it at each physics step.
class PawnMovementController final : public Component {
public:
    static void Describe(TypeBuilder<PawnMovementController>& type);

    void Init(Ref<PawnGameplayConfig> gameplayConfig, Ref<Valdor::GameModeConfig> gameModeConfig,
        Ref<Valdor::PlayerAbilities> playerAbilities, PossessorMode possessorMode);
    void SetWorldListener(Ref<IWorldEventListener> listener);

    // A step, in this order

    /// Whether the pawn stands on ground that can be walked on.
    bool DetectGroundProperties();
    void SetGrounded(bool isGrounded);
    void Move(Vector3 intendedDirection);

    /// Each frame.
    void Rotate(Vector3 intendedDirection);

    std::optional<CastHit> CheckGrounded() const;
    /// For a few steps, so that a pawn that is leaving the ground doesn't land at once.
    void SuppressGroundCheck();
    Vector3 GetGroundVelocity() const { return InstantGroundVelocity; }

    // Speed. The player's passive abilities count in all of it but the deceleration.

    void ApplyModifiers();
    void SetAcceleration(float acceleration);
    void SetMaxVelocity(float speed);
    void SetDecceleration(float decceleration) { Decceleration = decceleration; }
    void SetSpeedModifier(float speed);
    void ResetSpeedModifier();
    /// A slowing factor, of which resistance has given a part back.
    float GetFinalSlowSpeed(float speed) const;
    /// From twice the speed down to the usual.
    Routine SpeedUp(float duration);
    void StartSlippingOnIce(float acceleration, float decceleration, float speedModifier);
    void StopSlippingOnIce();
    void SetDashing(bool isDashing) { Dashing = isDashing; }

    // Place

    void Freeze(Valdor::Freeze what);
    void UnFreeze();
    /// With the speed that it had.
    void ReturnToSafePlace();
    /// The same after a death, which is told.
    void Respawn(DeathType deathType);
    /// Out of an obstacle that has moved to where it stands, if there is room nearby.
    void StepAside();
    void ForceSafePosition(const SceneObject& point, Vector3 variance);
    void SetPosition(Vector3 position, Quaternion rotation);
    void SetColliderActive(bool isActive);

    void DispatchTeleportEvent();
    void DispatchBumperHitEvent() { OnBumperHit(); }

    // For the developers' tools
    void DebugSetGameplayConfig(Ref<PawnGameplayConfig> config);
    void DebugSetPlayerAbilities(Ref<Valdor::PlayerAbilities> abilities);
    void DebugResetTuning();

    Event<DeathType, Vector3> OnDie; // with the place where it came back
    Event<> OnBumperHit;
    Event<Vector3> OnTeleport;

    ObjectRef<Orbis::Body> Body;
    ObjectRef<CapsuleCollider> Capsule;
    ObjectRef<PawnJumpController> JumpController;
    Ref<PawnGameplayConfig> GameplayConfig;
    LayerMask GroundMask;

    // The tuning, as abilities and ice have changed it
    float RunningSpeed = 0;
    float Acceleration = 0;
    float Decceleration = 0;
    float DashDistance = 0; // seconds
    float DashCooldown = 0;
    float SlopeLimit = 0;
    float RunningSpeedModifier = 1;

    bool Initialized = false;
    bool IsLocalPlayer = false;
    bool IsGrounded = false;
    bool Dashing = false;
    bool DoubleJumped = false; // it has dived, and will stop dead where it lands
    bool DrawDebug = false;
    Vector3 IntendedDirection{0};
    float CurrentSpeed = 0;

    Vector3 LastStablePosition{0};
    Quaternion LastStableRotation = NoRotation;

    Vector3 SmoothGroundVelocity{0}; // what the pawn moves relative to; outlasts the ground for a moment
    Vector3 GroundNormal = Up;
    Vector3 GroundContactPoint{0};
    float SlopeAngle = 0;

private:
    void RegisterGroundVelocity(Vector3 velocity);
    Routine FadeGroundVelocity(Vector3 end);
    Routine KeepGroundCheckOff();
    Routine StopAfterDive();

    bool IsSafePlace(Vector3 candidate) const;
    bool IsSafeGroundBelow(Vector3 origin) const;

    void Steer(Vector3 direction, Vector3 relativeVelocity);
    void Stand(Vector3 relativeVelocity);
    float GetMaxRunningSpeedOnJumping() const;
    void DrawStep();

    ObjectRef<CollisionMonitor> WallMonitor;
    LayerMask SafeMask;  // what may carry a safe place
    LayerMask BlockMask; // what must not be near one

    Ref<Valdor::GameModeConfig> GameModeConfig;
    Ref<Valdor::PlayerAbilities> PlayerAbilities;
    Ref<IWorldEventListener> WorldEventListener;

    RoutineHandle GroundVelocityFade;
    Vector3 InstantGroundVelocity{0};
    bool IsGroundABody = false;
    bool ShouldSuppressGroundCheck = false;

    std::optional<DebugTrail> Trail;
    Vector3 PreviousCenter{0};
};

} // namespace Kwex::Valdor
