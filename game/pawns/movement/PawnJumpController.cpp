#include "game/pawns/movement/PawnJumpController.h"

#include "engine/host/Engine.h"
#include "engine/physics/Body.h"
#include "game/domain/abilities/PlayerAbilities.h"
#include "game/pawns/VectorExtensions.h"
#include "game/pawns/looks/PawnAnimatorController.h"
#include "game/pawns/movement/PawnMovementController.h"
#include "game/widgets/effects/AudioPlayer.h"
#include "game/widgets/modes/PawnGameplayConfig.h"

namespace Kwex::Valdor {

void PawnJumpController::Describe(TypeBuilder<PawnJumpController>& type)
{
    type.Name("Kwex.Valdor.PawnJumpController");
    type.Base<Component>();
    type.Member("CanDive", &PawnJumpController::CanDive);
}
LIST_TYPE(PawnJumpController);

void PawnJumpController::Init(
    Ref<PawnGameplayConfig> gameplayConfig, PawnAnimatorController& animator, PawnMovementController& movement)
{
    GameplayConfig = std::move(gameplayConfig);
    AnimatorController = animator;
    MovementController = movement;
}

void PawnJumpController::ApplyModifiers(const PlayerAbilities& playerAbilities)
{
    FinalDiveVelocity = GameplayConfig->DiveVelocity;
    FinalDiveVelocity.z = playerAbilities.CalculateModifier(AbilityName::ForceDive, ModifierType::Speed, FinalDiveVelocity.z);
}

void PawnJumpController::Jump()
{
    if (!GameplayConfig)
        return;
    IntendToJump = true;
    if (IsFalling && CoyoteTimer <= 0)
        Dive();
    else
        JumpBufferTimer = GameplayConfig->JumpBufferDuration;
}

void PawnJumpController::JumpRelease()
{
    IntendToJump = false;
    JumpStarted = false;
    JumpHoldTimer = Stopped;
}

void PawnJumpController::Dive()
{
    WantToDive = true;
    JumpBufferTimer = Stopped;
}

void PawnJumpController::SetGrounded(bool isGrounded)
{
    IsFalling = !isGrounded;
    if (IsFalling) {
        CoyoteTimer = GameplayConfig->CoyoteJumpDuration;
        return;
    }
    AnimatorController->SetDiving(false);
    AnimatorController->SetVerticalSpeed(0);
    WantToDive = false;
    JumpBufferTimer = Stopped;
    JumpStarted = false;
}

void PawnJumpController::InterruptBuffers()
{
    CoyoteTimer = Stopped;
    JumpBufferTimer = Stopped;
}

void PawnJumpController::OnStep()
{
    if (!GameplayConfig)
        return;
    const float step = Engine::StepSeconds();
    JumpBufferTimer = std::max(JumpBufferTimer - step, Stopped);
    CoyoteTimer = std::max(CoyoteTimer - step, Stopped);

    if (JumpStarted && IntendToJump && JumpHoldTimer > 0)
        Lift(step);
    if (!JumpStarted && IntendToJump && JumpBufferTimer > 0)
        TakeOff();
    if (WantToDive && CanDive)
        Plunge();

    Body& body = *MovementController->Body;
    if (const float excess = body.Velocity().y - GameplayConfig->StartJumpVelocityLimit; excess > 0)
        body.AddVelocity(-Up * excess);
    AnimatorController->SetVerticalSpeed(body.Velocity().y);
}

// It grows with the time held, so that a short press and a very short one give the same jump.
void PawnJumpController::Lift(float step)
{
    JumpHoldTimer -= step;
    const float held = 1 - std::clamp(JumpHoldTimer / GameplayConfig->MaxJumpHoldDuration, 0.f, 1.f);
    MovementController->Body->AddVelocity(Up * GameplayConfig->JumpForcePerSecond * held * step);
}

void PawnJumpController::TakeOff()
{
    AnimatorController->AudioJumpStart->Play();
    Body& body = *MovementController->Body;
    const float force = MovementController->Dashing ? GameplayConfig->StartJumpForceDashing : GameplayConfig->StartJumpForce;
    const float sinking = std::max(-body.Velocity().y, 0.f);
    body.AddVelocity(Up * (force + sinking));
    CoyoteTimer = Stopped;
    JumpHoldTimer = GameplayConfig->MaxJumpHoldDuration;
    JumpStarted = true;
}

void PawnJumpController::Plunge()
{
    AnimatorController->AudioJumpDive->Play();
    AnimatorController->SetDiving(true);
    Body& body = *MovementController->Body;
    body.AddVelocity(ZeroY(body.Rotation() * Forward) * FinalDiveVelocity.z + Up * FinalDiveVelocity.y);
    WantToDive = false;
}

void PawnJumpController::DebugSetGameplayConfig(Ref<PawnGameplayConfig> config)
{
    GameplayConfig = std::move(config);
}

} // namespace Kwex::Valdor
