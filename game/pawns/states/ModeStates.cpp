/*
 * Handles being tagged, carrying a flag, losing it and answering. Carrying can lie beneath other
 * states, so LostFlagState and AnsweringState report a result on leaving, and CarryFlagState pops
 * when it receives either. TaggedState and AnsweringState remember a release that came while they
 * were covered and pop on returning to the top.
 */
#include "game/pawns/states/ModeStates.h"

#include "game/pawns/PawnController.h"
#include "game/pawns/looks/PawnAnimatorController.h"
#include "game/pawns/looks/PawnVfxController.h"
#include "game/pawns/movement/PawnMovementController.h"
#include "game/pawns/states/LocomotionStates.h"
#include "game/widgets/modes/PawnGameplayConfig.h"

namespace Kwex::Valdor {

void TaggedState::Init()
{
    AnimatorController().SetSpeed(0);
    MovementController().Freeze(Freeze::Position);
}

void TaggedState::GotBackOnTop(PawnStateResult /*result*/)
{
    if (IsReleased)
        PopState();
}

void TaggedState::OnEnterCage()
{
    // Undoes the freeze from Init before the state leaves.
    BaseState::OnEnterCage();
    PopState();
}

CarryFlagState::CarryFlagState(SceneObject& flag, TeamDefinition team) : Flag(flag), Team(team) {}

void CarryFlagState::Init()
{
    MovementController().SetSpeedModifier(Pawn().GameplayConfig->CarryFlagSpeedModifier);
    Pawn().DispatchFlagGrabbed(*Flag, Team);
}

void CarryFlagState::GotBackOnTop(PawnStateResult result)
{
    IntendedDirection = {};
    // After other results, such as that of a finished jump, the pawn goes on carrying.
    if (result == PawnStateResult::LostFlag || result == PawnStateResult::Answering)
        PopState();
}

void CarryFlagState::OnMovePerformed(Vector3 direction)
{
    IntendedDirection = direction;
    // With a full stick and a modifier of 0.8, this gives 1 * 7 * 0.8 = 5.6.
    AnimatorController().SetSpeed(glm::length(direction) * FullRunAnimationSpeed * MovementController().RunningSpeedModifier);
}

void CarryFlagState::OnJumpStarted()
{
    Push<JumpState>();
}

void CarryFlagState::OnDashPerformed()
{
    Push<DashState>();
}

void LostFlagState::Init()
{
    MovementController().ResetSpeedModifier();
    // Covers this state at once; when the dizziness leaves, GotBackOnTop pops this one too.
    Push<DizzyState>(Pawn().GameplayConfig->DizzyTime);
}

void AnsweringState::Init()
{
    Pawn().DiscardFlag();
    AnimatorController().PlayPlaceFlag();
    AnimatorController().SetThinking(true);
    VfxController().PlayVfx(VfxType::FlagDeliver);
    VfxController().PlayVfx(VfxType::Answering);
    MovementController().ResetSpeedModifier();
}

void AnsweringState::GotBackOnTop(PawnStateResult /*result*/)
{
    if (IsReleased)
        PopState();
}

PawnStateResult AnsweringState::WillLeaveStack()
{
    // Done here and not in OnStopAnswering, so that a release remembered while covered ends the
    // pose and effect as well.
    AnimatorController().SetThinking(false);
    VfxController().StopVfx(VfxType::Answering);
    return PawnStateResult::Answering;
}

} // namespace Kwex::Valdor
