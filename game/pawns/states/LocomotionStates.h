#pragma once
#include "game/pawns/states/BaseState.h"

// How a pawn gets about. Directions come anew each frame, so no state hands its own on to the next.
namespace Kwex::Valdor {

/// The animator's speed at a full run.
inline constexpr float FullRunAnimationSpeed = 7;

/// The bottom of the stack of every pawn that this client moves.
class IdleState final : public BaseState {
    void Init() override;
    void GotBackOnTop(PawnStateResult result) override;
    void OnMoveStarted() override;
    void OnMovePerformed(Vector3 direction) override;
    void OnJumpStarted() override;
    void OnDashPerformed() override;
    void OnFlagGrabbed(SceneObject& flag, TeamDefinition team) override;
    void OnLoseFlag() override;
};

class MoveState final : public BaseState {
    void GotBackOnTop(PawnStateResult result) override;
    void OnMovePerformed(Vector3 direction) override;
    void OnMoveCanceled() override;
    void OnJumpStarted() override;
    void OnDashPerformed() override;
};

/// Steered through the air until it lands.
class AirborneState : public BaseState {
    void GotBackOnTop(PawnStateResult result) override;
    void OnMovePerformed(Vector3 direction) override { IntendedDirection = direction; }
    void OnGrounded() override { PopState(); }
};

/// While the button is held.
class JumpState final : public AirborneState {
    void Init() override;
    PawnStateResult WillLeaveStack() override;
    void OnJumpCanceled() override;
    void OnFallOffMap(bool respawn) override;
};

/// After it was let go.
class JumpFallState final : public AirborneState {
public:
    explicit JumpFallState(bool canDive) : CanDive(canDive) {}

private:
    void OnJumpStarted() override;

    bool CanDive;
};

class DiveState final : public AirborneState {
    void Init() override;
    PawnStateResult WillLeaveStack() override;
    void GotBackOnTop(PawnStateResult /*result*/) override { PopState(); }
    void OnJumpCanceled() override;
};

/// Straight ahead for a moment, whatever the stick says.
class DashState final : public BaseState {
    void Init() override;
    void WillLeaveTop(const BaseState& newState) override;
    void GotBackOnTop(PawnStateResult result) override;
    void OnMoveCanceled() override {}

    Routine Dash(float seconds);
    Routine PopAfterDash();
    void EnableDash(bool enable);

    RoutineHandle Dashing;
};

} // namespace Kwex::Valdor
