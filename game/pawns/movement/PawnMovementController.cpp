#include "game/pawns/movement/PawnMovementController.h"

#include "engine/base/Random.h"
#include "engine/host/Engine.h"
#include "engine/objects/SceneObject.h"
#include "engine/physics/Body.h"
#include "engine/physics/Colliders.h"
#include "engine/tasks/Clock.h"
#include "game/domain/abilities/PlayerAbilities.h"
#include "game/pawns/PawnListeners.h"
#include "game/pawns/VectorExtensions.h"
#include "game/pawns/movement/CollisionMonitor.h"
#include "game/pawns/movement/PawnJumpController.h"
#include "game/widgets/modes/GameModeConfig.h"
#include "game/widgets/modes/PawnGameplayConfig.h"

namespace Kwex::Valdor {
namespace {

constexpr float LeastSteering = 0.01f;
constexpr float LeastSpeed = 0.01f;
constexpr float LeastGroundSpeed = 0.001f;
constexpr float SafePlaceSpacing = 2;
constexpr int TakeOffSteps = 4;
constexpr int DiveBrakingSteps = 4;

float SlopeOf(Vector3 normal)
{
    return AngleBetween(Up, normal);
}

} // namespace

void PawnMovementController::Describe(TypeBuilder<PawnMovementController>& type)
{
    type.Name("Kwex.Valdor.PawnMovementController");
    type.Base<Component>();
    type.Required("Body", &PawnMovementController::Body);
    type.Required("Capsule", &PawnMovementController::Capsule);
    type.Required("JumpController", &PawnMovementController::JumpController);
    type.Required("CollisionMonitor", &PawnMovementController::WallMonitor);
    type.Member("GroundMask", &PawnMovementController::GroundMask);
    type.Member("SafeMask", &PawnMovementController::SafeMask);
    type.Member("BlockMask", &PawnMovementController::BlockMask);
    type.Member("DrawDebug", &PawnMovementController::DrawDebug);
}
LIST_TYPE(PawnMovementController);

void PawnMovementController::Init(Ref<PawnGameplayConfig> gameplayConfig, Ref<Valdor::GameModeConfig> gameModeConfig,
    Ref<Valdor::PlayerAbilities> playerAbilities, PossessorMode possessorMode)
{
    GameplayConfig = std::move(gameplayConfig);
    GameModeConfig = std::move(gameModeConfig);
    PlayerAbilities = std::move(playerAbilities);
    JumpController->SetEnabled(true);
    LastStablePosition = Body->Position();
    LastStableRotation = Body->Rotation();
    IsLocalPlayer = possessorMode == PossessorMode::LocalPlayer;

    RunningSpeed = GameplayConfig->RunningSpeed;
    DashDistance = GameplayConfig->DashDistance;
    DashCooldown = GameplayConfig->DashCooldown;
    Acceleration = GameplayConfig->Acceleration;
    Decceleration = GameplayConfig->Decceleration;
    SlopeLimit = GameplayConfig->SlopeLimit;
    Initialized = true;
}

void PawnMovementController::SetWorldListener(Ref<IWorldEventListener> listener)
{
    WorldEventListener = std::move(listener);
}

// The ground

std::optional<CastHit> PawnMovementController::CheckGrounded() const
{
    if (ShouldSuppressGroundCheck)
        return std::nullopt;
    const float radius = Capsule->Radius() * GameplayConfig->FeetRadiusMultiplier;
    const float reach = GameplayConfig->GroundCheckDistance;
    return Physics::SphereCast(Body->Position() + Up * (radius + reach * 0.5f), radius, -Up, reach * 1.5f, GroundMask);
}

bool PawnMovementController::DetectGroundProperties()
{
    const Vector3 position = Body->Position();
    const std::optional<CastHit> ground = CheckGrounded();
    GroundNormal = ground ? ground->Normal : Up;
    GroundContactPoint = ground ? ground->Point : position;
    SlopeAngle = SlopeOf(GroundNormal);
    if (!ground) {
        RegisterGroundVelocity({});
        return false;
    }

    const Orbis::Body* const carrier = ground->Collider->AttachedBody();
    IsGroundABody = carrier && &carrier->Owner() == &ground->Collider->Owner();
    if (carrier) {
        RegisterGroundVelocity(carrier->VelocityAt(ground->Point));
    } else if (glm::distance(position, LastStablePosition) > SafePlaceSpacing) {
        RegisterGroundVelocity({});
        if (IsSafePlace(position)) {
            LastStablePosition = position;
            LastStableRotation = Body->Rotation();
        }
    }

    if (SlopeAngle < GameplayConfig->SlopeLimit)
        return true;
    JumpController->InterruptBuffers();
    return false;
}

bool PawnMovementController::IsSafePlace(Vector3 candidate) const
{
    constexpr float Clearance = 1;
    constexpr int Samples = 8;
    constexpr int Jitter = 20; // degrees, so that no narrow gap lies between the samples every time
    if (Physics::CheckSphere(candidate, Clearance, BlockMask, Triggers::Include))
        return false;

    const float sweep = GameplayConfig->SafeAreaSweepDistance;
    for (int sample = 0; sample < Samples; sample++) {
        const int angle = sample * 360 / Samples + Random::Range(-Jitter, Jitter);
        const Vector3 aside = FromAngles({0, angle, 0}) * Right * Random::Range(0.7f * sweep, 1.3f * sweep);
        if (!IsSafeGroundBelow(candidate + aside + Up * sweep))
            return false;
    }
    return true;
}

bool PawnMovementController::IsSafeGroundBelow(Vector3 origin) const
{
    constexpr float Depth = 6;
    const std::optional<CastHit> ground = Physics::RayCast(origin, -Up, Depth, SafeMask);
    return ground && !ground->Collider->AttachedBody() && SlopeOf(ground->Normal) < GameplayConfig->SlopeLimit
        && !Physics::RayCast(origin, -Up, Depth, BlockMask, Triggers::Include);
}

void PawnMovementController::RegisterGroundVelocity(Vector3 velocity)
{
    if (glm::distance(velocity, InstantGroundVelocity) < LeastGroundSpeed)
        return;
    InstantGroundVelocity = velocity;
    GroundVelocityFade.Stop();
    if (glm::length(velocity) > LeastGroundSpeed)
        SmoothGroundVelocity = velocity;
    else
        GroundVelocityFade = StartRoutine(FadeGroundVelocity(velocity));
}

// A jump off a moving platform keeps the platform's speed for a moment, as long as it is steered.
Routine PawnMovementController::FadeGroundVelocity(Vector3 end)
{
    const Vector3 start = SmoothGroundVelocity;
    const float duration = GameplayConfig->GroundVelocityDecayTime;
    float elapsed = 0;
    while (elapsed < duration && glm::length(IntendedDirection) >= LeastSteering) {
        const float share = GameplayConfig->GroundVelocityFadeCurve.Evaluate(elapsed / duration);
        SmoothGroundVelocity = glm::mix(start, end, std::clamp(share, 0.f, 1.f));
        elapsed += Engine::StepSeconds();
        co_await NextPhysicsStep();
    }
    SmoothGroundVelocity = end;
}

void PawnMovementController::SetGrounded(bool isGrounded)
{
    if (isGrounded == IsGrounded)
        return;
    IsGrounded = isGrounded;
    JumpController->SetGrounded(isGrounded);
    if (!isGrounded)
        return;
    WorldEventListener->OnGrounded();
    if (std::exchange(DoubleJumped, false))
        StartRoutine(StopAfterDive());
}

Routine PawnMovementController::StopAfterDive()
{
    Body->SetVelocity(Up * Body->Velocity().y);
    for (int step = 0; step < DiveBrakingSteps; step++) {
        co_await NextPhysicsStep();
        Body->SetVelocity(Up * Body->Velocity().y);
    }
}

void PawnMovementController::SuppressGroundCheck()
{
    StartRoutine(KeepGroundCheckOff());
}

Routine PawnMovementController::KeepGroundCheckOff()
{
    ShouldSuppressGroundCheck = true;
    for (int step = 0; step < TakeOffSteps; step++)
        co_await NextPhysicsStep();
    ShouldSuppressGroundCheck = false;
}

// Running

void PawnMovementController::Move(Vector3 intendedDirection)
{
    IntendedDirection = intendedDirection;
    if (SlopeAngle < GameplayConfig->SlopeLimit) {
        const Vector3 relativeVelocity = Body->Velocity() - SmoothGroundVelocity;
        if (glm::length(intendedDirection) > LeastSteering)
            Steer(intendedDirection, ZeroY(relativeVelocity));
        else if (IsGrounded)
            Stand(relativeVelocity);
    }

    if (glm::length(Body->Velocity()) > GameplayConfig->TerminalSpeed)
        Body->SetVelocity(ClampLength(Body->Velocity(), GameplayConfig->TerminalSpeed));
    if (Body->Position().y < GameModeConfig->YPawnKill)
        WorldEventListener->OnFallOffMap(true);

    const float speed = glm::length(Body->Velocity());
    CurrentSpeed = speed < LeastSpeed ? 0 : speed;
    if (DrawDebug)
        DrawStep();
}

void PawnMovementController::Steer(Vector3 direction, Vector3 relativeVelocity)
{
    const float boost = Dashing ? GameplayConfig->DashSpeedMultiplier : RunningSpeedModifier;
    const Vector3 target = ZeroY(direction) * RunningSpeed * boost;
    const float control = IsGrounded ? 1 : GameplayConfig->AirControlMultiplier;
    const float alignment = glm::dot(Normalised(relativeVelocity), Normalised(ZeroY(direction)));
    const float rate = control * GameplayConfig->ChangeDirectionCurve.Evaluate(alignment) * Acceleration;

    Vector3 wanted = glm::mix(relativeVelocity, target, std::clamp(rate * Engine::StepSeconds(), 0.f, 1.f));
    Vector3 change = wanted - relativeVelocity;

    // Against a wall only what leads along it is asked for, so that the pawn slides and doesn't stick.
    const Vector3 wall = Normalised(ZeroY(WallMonitor->GetAverageCollisionNormal()));
    if (glm::dot(change, wanted) > 0 && glm::dot(wall, wanted) < 0) {
        wanted -= wall * glm::dot(wanted, wall);
        change -= wall * glm::dot(change, wall);
    }

    const float cap = JumpController->JumpStarted && IsLocalPlayer ? GetMaxRunningSpeedOnJumping() : glm::length(wanted);
    Body->AddVelocity(ClampLength(relativeVelocity + change, cap) - relativeVelocity);
}

float PawnMovementController::GetMaxRunningSpeedOnJumping() const
{
    const float speed = glm::length(ZeroY(Body->Velocity() - SmoothGroundVelocity));
    const float rate = GameplayConfig->ChangeDirectionCurve.Evaluate(0) * Acceleration * GameplayConfig->AirControlMultiplier;
    return std::max(GameplayConfig->MinRunningSpeedOnJumping, speed * (1 - std::clamp(rate * Engine::StepSeconds(), 0.f, 1.f)));
}

void PawnMovementController::Stand(Vector3 relativeVelocity)
{
    // Without friction, only taking its weight away keeps a pawn from creeping down a slope.
    constexpr float SpeedWithoutSupport = 4;
    if (Body->UsesGravity && glm::length(SmoothGroundVelocity) < LeastSpeed) {
        const float support = 1 - std::min(glm::length(relativeVelocity) / SpeedWithoutSupport, 1.f);
        Body->AddForce(-Physics::Gravity() * Body->Mass * support);
    }
    if (!ShouldSuppressGroundCheck) {
        const float braking = IsGroundABody ? GameplayConfig->DeccelerationKineBody : Decceleration;
        Body->AddVelocity(-relativeVelocity * std::clamp(braking * Engine::StepSeconds(), 0.f, 1.f));
    }
}

void PawnMovementController::Rotate(Vector3 intendedDirection)
{
    if (glm::length(intendedDirection) <= LeastSteering)
        return;
    const Quaternion from = Body->Rotation();
    const Quaternion facing = LookRotation(intendedDirection);
    const Quaternion to = glm::dot(from, facing) < 0 ? -facing : facing; // the shorter way round
    const float share = std::clamp(Clock::Current().FrameSeconds() * GameplayConfig->PawnOrientationRateGrounded, 0.f, 1.f);
    Owner().SetRotation(glm::normalize(glm::lerp(from, to, share)));
}

void PawnMovementController::DrawStep()
{
    const Vector3 centre = Body->Position() + Capsule->Centre();
    if (Trail)
        Trail->DrawLine(PreviousCenter, centre, IsGrounded ? DebugTrail::Grounded : DebugTrail::Airborne);
    else
        Trail.emplace();
    PreviousCenter = centre;
}

// Speed

void PawnMovementController::ApplyModifiers()
{
    SetMaxVelocity(GameplayConfig->RunningSpeed);
    SetAcceleration(GameplayConfig->Acceleration);
    DashDistance
        = PlayerAbilities->CalculateModifier(AbilityName::DashDistance, ModifierType::DashDistance, GameplayConfig->DashDistance);
    DashCooldown = PlayerAbilities->CalculateModifier(
        AbilityName::DashCooldown, ModifierType::CooldownToUse, GameplayConfig->DashCooldown);
}

void PawnMovementController::SetAcceleration(float acceleration)
{
    Acceleration = PlayerAbilities->CalculateModifier(AbilityName::Acceleration, ModifierType::Acceleration, acceleration);
}

void PawnMovementController::SetMaxVelocity(float speed)
{
    RunningSpeed = PlayerAbilities->CalculateModifier(AbilityName::MaxVelocity, ModifierType::Speed, speed);
}

void PawnMovementController::SetSpeedModifier(float speed)
{
    RunningSpeedModifier = std::clamp(speed < 1 && IsLocalPlayer ? GetFinalSlowSpeed(speed) : speed, 0.1f, 10.f);
}

void PawnMovementController::ResetSpeedModifier()
{
    RunningSpeedModifier = 1;
}

float PawnMovementController::GetFinalSlowSpeed(float speed) const
{
    return 1 - PlayerAbilities->CalculateModifier(AbilityName::NegativeEffectResistance, ModifierType::Speed, 1 - speed);
}

Routine PawnMovementController::SpeedUp(float duration)
{
    float remaining = duration;
    while (remaining > 0) {
        remaining -= Clock::Current().FrameSeconds();
        SetSpeedModifier(remaining / duration + 1);
        co_await NextFrame();
    }
}

void PawnMovementController::StartSlippingOnIce(float acceleration, float decceleration, float speedModifier)
{
    SetAcceleration(acceleration);
    SetDecceleration(decceleration);
    SetMaxVelocity(GameplayConfig->RunningSpeed * speedModifier);
}

void PawnMovementController::StopSlippingOnIce()
{
    StartSlippingOnIce(GameplayConfig->Acceleration, GameplayConfig->Decceleration, 1);
}

// Place

void PawnMovementController::Freeze(Valdor::Freeze what)
{
    if (what != Freeze::Colliders) {
        Body->SetVelocity({});
        Body->Locks = BodyLocks::All;
    }
    if (what != Freeze::Position) {
        Body->Sleep();
        SetColliderActive(false);
    }
}

void PawnMovementController::UnFreeze()
{
    Body->Locks = BodyLocks::Rotation;
    Body->Wake();
    SetColliderActive(true);
}

void PawnMovementController::ReturnToSafePlace()
{
    SetPosition(LastStablePosition, LastStableRotation);
    Body->IsKinematic = false;
    UnFreeze();
}

void PawnMovementController::Respawn(DeathType deathType)
{
    ReturnToSafePlace();
    OnDie(deathType, LastStablePosition);
}

void PawnMovementController::StepAside()
{
    constexpr float Room = 1.2f, FarthestStep = 4;
    const Vector3 place = Body->Position();
    for (float distance = 0; distance <= FarthestStep; distance++)
        for (int angle = 0; angle < 360; angle += 45) {
            const Vector3 candidate = place + FromAngles({0, angle, 0}) * Forward * distance;
            if (!Physics::CheckSphere(candidate + Up, Room, BlockMask) && Physics::RayCast(candidate + Up, -Up, 2, GroundMask))
                return Body->SetPosition(candidate);
        }
}

void PawnMovementController::ForceSafePosition(const SceneObject& point, Vector3 variance)
{
    LastStablePosition = point.Position() + variance;
    LastStableRotation = point.Rotation();
}

void PawnMovementController::SetPosition(Vector3 position, Quaternion rotation)
{
    Body->SetPosition(position);
    Body->SetRotation(rotation);
}

void PawnMovementController::SetColliderActive(bool isActive)
{
    Capsule->SetEnabled(isActive);
}

void PawnMovementController::DispatchTeleportEvent()
{
    OnTeleport(Body->Position());
}

void PawnMovementController::DebugSetGameplayConfig(Ref<PawnGameplayConfig> config)
{
    GameplayConfig = std::move(config);
}

void PawnMovementController::DebugSetPlayerAbilities(Ref<Valdor::PlayerAbilities> abilities)
{
    PlayerAbilities = std::move(abilities);
}

void PawnMovementController::DebugResetTuning()
{
    SetDecceleration(GameplayConfig->Decceleration);
    ApplyModifiers();
}

} // namespace Kwex::Valdor
