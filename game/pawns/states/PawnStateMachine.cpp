/*
 * Keeps a pawn's states in a vector whose last element is the top, and passes input and world
 * events on to that one. Push, Pop and Replace change the stack and announce each new top through
 * OnStateChanged before that state gets to act, since its Init or GotBackOnTop may change the
 * stack again. Events run through Tell, which drops them when the stack is empty or the pawn is
 * gone; hazards pass TellHazard first, which also asks whether the pawn is played here. Two
 * releases, from answering and into the cage, also reach the covered states.
 */
#include "game/pawns/states/PawnStateMachine.h"

#include "framework/logging/Log.h"
#include "game/pawns/PawnController.h"
#include "game/pawns/VectorExtensions.h"
#include "game/pawns/states/BaseState.h"

#include <fmt/format.h>

namespace Kwex::Valdor {

PawnStateMachine::PawnStateMachine(PawnController& pawn) : Pawn(pawn) {}

PawnStateMachine::~PawnStateMachine() = default;

void PawnStateMachine::Push(const Ref<BaseState>& state, bool executeLeaveTop)
{
    // On an empty stack there is no top to tell. Replace passes false, because the state it has
    // just taken off must not be told that it is covered.
    if (const Ref<BaseState> top = CurrentState(); top && executeLeaveTop) {
        top->WillLeaveTop(*state);
        top->StopPopTimer();
    }
    // The link has to stand before Init, which may already push, pop or replace through it.
    state->StateMachine = Ref(this);
    Stack.push_back(state);
    // Comes before Init so that listeners hear the tops in order. A state that replaces itself in
    // Init, as SlippingOnBananaState does, is announced first and its successor after it.
    OnStateChanged(*state);
    state->Init();
}

void PawnStateMachine::Pop(const BaseState& state)
{
    // This reference keeps the state alive past pop_back, even if the stack held the last one; the
    // parameter may refer to the same object.
    const Ref<BaseState> top = CurrentState();
    if (!top)
        return; // a timer of a retired machine
    if (top.Get() != &state) {
        Log::E(this,
            InvalidOperationError(
                fmt::format("CurrentState ({}) é diferente do estado pedindo pop ({})", top->ToString(), state.ToString())));
        return;
    }
    // Asked while the state is still on the stack. The result is handed to the state below, which
    // can tell by it how the one above ended.
    const PawnStateResult result = top->WillLeaveStack();
    top->StopPopTimer();
    Stack.pop_back();

    const Ref<BaseState> below = CurrentState();
    OnStateChanged(*below);
    // Last, as it may pop again: a TimedState that is uncovered leaves at once, so one Pop can
    // take off several states, each nested in the call before.
    below->GotBackOnTop(result);
}

void PawnStateMachine::Replace(const Ref<BaseState>& state)
{
    // A lone bottom state is covered instead of removed: [A] becomes [A, C], and A hears
    // WillLeaveTop. With more, [A, B] becomes [A, C], B hears WillLeaveStack, its result is
    // dropped, and A hears nothing.
    if (Stack.size() <= 1)
        return Push(state);
    const Ref<BaseState> top = CurrentState();
    top->StopPopTimer();
    Stack.pop_back();
    top->WillLeaveStack();
    Push(state, false);
}

void PawnStateMachine::Retire()
{
    // The stack is emptied first and the states are released at the closing brace, so whatever
    // their destruction sets off already finds no current state.
    const std::vector<Ref<BaseState>> dropped = std::exchange(Stack, {});
}

Ref<BaseState> PawnStateMachine::CurrentState() const
{
    return Stack.empty() ? nullptr : Stack.back();
}

template <class Handler, class... Arguments>
void PawnStateMachine::Tell(Handler handler, Arguments&&... arguments)
{
    // The state is held for the whole call, during which it may well leave the stack.
    if (const Ref<BaseState> top = CurrentState(); top && Pawn)
        ((*top).*handler)(std::forward<Arguments>(arguments)...);
}

template <class Handler, class... Arguments>
void PawnStateMachine::TellHazard(Handler handler, Arguments... arguments)
{
    // Arguments are taken by value and passed on as lvalues, unlike in Tell, which forwards them.
    if (Pawn && IsPlayedHere(Pawn->PossessorMode))
        Tell(handler, arguments...);
}

void PawnStateMachine::TellCovered(Release release)
{
    // Adding one to the index, rather than subtracting one from the size, keeps an empty stack
    // from wrapping round. With three states, 0 and 1 are told.
    for (std::size_t index = 0; index + 1 < Stack.size(); index++)
        Stack[index]->MissedWhileCovered(release);
}

void PawnStateMachine::OnMovePerformed(Vector3 direction)
{
    // A zero direction is no movement and is dropped here; the end of a move arrives as
    // OnMoveCanceled.
    if (!IsZero(direction))
        Tell(&BaseState::OnMovePerformed, direction);
}

void PawnStateMachine::OnStopAnswering()
{
    // Covered states come first, because the top's handler may change the stack and with it who
    // counts as covered.
    TellCovered(Release::StopAnswering);
    Tell(&BaseState::OnStopAnswering);
}

void PawnStateMachine::OnEnterCage()
{
    TellCovered(Release::EnterCage);
    Tell(&BaseState::OnEnterCage);
}

void PawnStateMachine::Update()
{
    Tell(&BaseState::Update);
}

void PawnStateMachine::Step()
{
    Tell(&BaseState::Step);
}

void PawnStateMachine::OnJumpStarted()
{
    Tell(&BaseState::OnJumpStarted);
}

void PawnStateMachine::OnJumpCanceled()
{
    Tell(&BaseState::OnJumpCanceled);
}

void PawnStateMachine::OnMoveStarted()
{
    Tell(&BaseState::OnMoveStarted);
}

void PawnStateMachine::OnMoveCanceled()
{
    Tell(&BaseState::OnMoveCanceled);
}

void PawnStateMachine::OnDashPerformed()
{
    Tell(&BaseState::OnDashPerformed);
}

void PawnStateMachine::OnAbilityPerformed(int slotNumber)
{
    Tell(&BaseState::OnAbilityPerformed, slotNumber);
}

void PawnStateMachine::OnShockTriggered()
{
    TellHazard(&BaseState::OnShockTriggered);
}

void PawnStateMachine::OnStartSnowmanEffect(float acceleration, float decceleration, float maxSpeed)
{
    TellHazard(&BaseState::OnStartedSlippingOnIce, acceleration, decceleration, maxSpeed);
}

void PawnStateMachine::OnEndSnowmanEffect(float secondsToStop)
{
    TellHazard(&BaseState::OnStoppedSlippingOnIce, secondsToStop);
}

void PawnStateMachine::OnBananaTriggered(std::uint32_t bananaServerId, float knockdownDuration)
{
    TellHazard(&BaseState::OnBananaTriggered, bananaServerId, knockdownDuration);
}

void PawnStateMachine::OnFallIntoWater(bool respawn)
{
    TellHazard(&BaseState::OnFallIntoWater, respawn);
}

void PawnStateMachine::OnFallOffMap(bool respawn)
{
    TellHazard(&BaseState::OnFallOffMap, respawn);
}

void PawnStateMachine::OnObstacleHit()
{
    TellHazard(&BaseState::OnObstacleHit);
}

void PawnStateMachine::OnQualified()
{
    Tell(&BaseState::OnQualified);
}

void PawnStateMachine::OnEliminated()
{
    Tell(&BaseState::OnEliminated);
}

void PawnStateMachine::OnTeleport(float duration)
{
    Tell(&BaseState::OnTeleport, duration);
}

void PawnStateMachine::OnStun(float duration)
{
    Tell(&BaseState::OnStun, duration);
}

void PawnStateMachine::OnSpeedUp(float duration)
{
    Tell(&BaseState::OnSpeedUp, duration);
}

void PawnStateMachine::OnGrounded()
{
    Tell(&BaseState::OnGrounded);
}

void PawnStateMachine::OnLoseFlag()
{
    Tell(&BaseState::OnLoseFlag);
}

void PawnStateMachine::OnFlagGrabbed(SceneObject& flag, TeamDefinition team)
{
    Tell(&BaseState::OnFlagGrabbed, flag, team);
}

void PawnStateMachine::OnEnterAnswerZone(TeamDefinition team)
{
    Tell(&BaseState::OnEnterAnswerZone, team);
}

void PawnStateMachine::OnTagged()
{
    Tell(&BaseState::OnTagged);
}

void PawnStateMachine::OnLeaveCage()
{
    Tell(&BaseState::OnLeaveCage);
}

void PawnStateMachine::OnSnakeHit()
{
    Tell(&BaseState::OnSnakeHit);
}

} // namespace Kwex::Valdor
