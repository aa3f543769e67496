/*
 * Takes a pawn through standing, running, jumping, diving and dashing. Idle stays at the bottom,
 * and the others are pushed above it and pop themselves when their motion ends. A jump runs as a
 * chain of replacements: JumpState, JumpFallState(true) once the button is let go, DiveState on a
 * second press, then JumpFallState(false), which allows no further dive.
 */
#include "game/pawns/states/LocomotionStates.h"

#include "game/pawns/PawnController.h"
#include "game/pawns/VectorExtensions.h"
#include "game/pawns/looks/PawnAnimatorController.h"
#include "game/pawns/movement/PawnJumpController.h"
#include "game/pawns/movement/PawnMovementController.h"
#include "game/pawns/states/ModeStates.h"
#include "game/pawns/states/UsingAbilityState.h"

namespace Kwex::Valdor {

void IdleState::Init()
{
    AnimatorController().SetSpeed(0);
}

void IdleState::GotBackOnTop(PawnStateResult /*result*/)
{
    OnMoveCanceled();
}

void IdleState::OnMoveStarted()
{
    Push<MoveState>();
}

void IdleState::OnMovePerformed(Vector3 /*direction*/)
{
    Push<MoveState>();
}

void IdleState::OnJumpStarted()
{
    Push<JumpState>();
}

void IdleState::OnDashPerformed()
{
    Push<DashState>();
}

void IdleState::OnFlagGrabbed(SceneObject& flag, TeamDefinition team)
{
    Push<CarryFlagState>(flag, team);
}

void IdleState::OnLoseFlag()
{
    Push<LostFlagState>();
}

void MoveState::GotBackOnTop(PawnStateResult /*result*/)
{
    // The stick may have been let go meanwhile. If not, its next word starts a new run.
    OnMoveCanceled();
}

void MoveState::OnMovePerformed(Vector3 direction)
{
    IntendedDirection = direction;
    // A stick pushed halfway has length 0.5 and gives 0.5 * 7 = 3.5.
    AnimatorController().SetSpeed(glm::length(direction) * FullRunAnimationSpeed);
}

void MoveState::OnMoveCanceled()
{
    BaseState::OnMoveCanceled();
    PopState();
}

void MoveState::OnJumpStarted()
{
    Push<JumpState>();
}

void MoveState::OnDashPerformed()
{
    Push<DashState>();
}

void AirborneState::GotBackOnTop(PawnStateResult /*result*/)
{
    // OnGrounded may have gone to the state that covered this one, so a landing in the meantime is
    // caught up with here.
    if (MovementController().IsGrounded)
        PopState();
}

void JumpState::Init()
{
    JumpController().Jump();
    // Otherwise the next step could still find the ground and end the jump through OnGrounded.
    MovementController().SuppressGroundCheck();
}

PawnStateResult JumpState::WillLeaveStack()
{
    JumpController().JumpRelease();
    return PawnStateResult::None;
}

void JumpState::OnJumpCanceled()
{
    Replace<JumpFallState>(true);
}

void JumpState::OnFallOffMap(bool respawn)
{
    BaseState::OnFallOffMap(respawn);
    PopState();
}

void JumpFallState::OnJumpStarted()
{
    if (CanDive)
        Replace<DiveState>();
}

void DiveState::Init()
{
    JumpController().Dive();
    MovementController().DoubleJumped = true;
    MovementController().SuppressGroundCheck();
}

PawnStateResult DiveState::WillLeaveStack()
{
    JumpController().JumpRelease();
    return PawnStateResult::None;
}

void DiveState::OnJumpCanceled()
{
    Replace<JumpFallState>(false);
}

void DashState::Init()
{
    const PawnMovementController& movement = MovementController();
    Dashing = Pawn().StartRoutine(Dash(movement.DashDistance));
    // Pops the state after the same seconds as the dash. Being covered stops this timer, while the
    // Dash routine runs on.
    StartPopTimer(movement.DashDistance);
    if (Pawn().ActionsListener)
        Pawn().ActionsListener->OnDashPerformed(movement.DashCooldown);
}

void DashState::WillLeaveTop(const BaseState& newState)
{
    // An ability can be used in mid-dash without ending it; any other state switches the dash off
    // at once.
    if (!dynamic_cast<const UsingAbilityState*>(&newState))
        EnableDash(false);
}

void DashState::GotBackOnTop(PawnStateResult result)
{
    // The pop timer was stopped when the ability covered this state, so the rest of the dash is
    // awaited instead.
    if (result == PawnStateResult::UsingAbility)
        Pawn().StartRoutine(PopAfterDash());
    else
        PopState();
}

Routine DashState::Dash(float seconds)
{
    IntendedDirection = Normalised(ZeroY(Pawn().Owner().Rotation() * Forward));
    EnableDash(true);
    co_await Seconds(seconds);
    EnableDash(false);
}

Routine DashState::PopAfterDash()
{
    co_await Dashing;
    // Another state may have covered this one during the wait, or an earlier wait may have popped
    // it already.
    if (IsOnTop())
        PopState();
}

void DashState::EnableDash(bool enable)
{
    AnimatorController().SetDashing(enable);
    MovementController().SetDashing(enable);
}

} // namespace Kwex::Valdor
