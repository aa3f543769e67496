/*
 * Supplies the answers that pawn states share for the events they don't override. Input and game
 * events push a state, which covers this one until it leaves, or replace this one, while a few act
 * on the pawn directly. Derived states set IntendedDirection; Update turns the pawn by it and Step
 * moves the pawn by it. The pawn is reached through StateMachine, so a state must belong to a
 * machine before it handles an event.
 */
#include "game/pawns/states/BaseState.h"

#include "engine/base/CodeName.h"
#include "game/pawns/PawnController.h"
#include "game/pawns/looks/PawnAnimatorController.h"
#include "game/pawns/looks/PawnVfxController.h"
#include "game/pawns/movement/PawnMovementController.h"
#include "game/pawns/states/ModeStates.h"
#include "game/pawns/states/PawnStateMachine.h"
#include "game/pawns/states/ReactionStates.h"
#include "game/pawns/states/UsingAbilityState.h"

namespace Kwex::Valdor {

BaseState::BaseState() = default;

BaseState::~BaseState() = default;

// Uses the run-time type, so a derived class gets its own name: MoveState gives "Move", while
// QualifiedOrEliminated lacks the ending and stays whole.
std::string BaseState::ToString() const
{
    constexpr std::string_view Ending = "State";
    std::string name = ShortCodeNameOf(typeid(*this));
    if (name.ends_with(Ending))
        name.resize(name.size() - Ending.size());
    return name;
}

void BaseState::Update()
{
    MovementController().Rotate(IntendedDirection);
}

void BaseState::Step()
{
    PawnMovementController& movement = MovementController();
    const bool isGrounded = movement.DetectGroundProperties();
    // The ground has to be settled before Move, which works relative to it. Move is called even
    // with a zero direction, so a pawn at rest is stepped too.
    movement.SetGrounded(isGrounded);
    AnimatorController().SetAirborne(!isGrounded);
    VfxController().ToggleFootsteps(isGrounded);
    movement.Move(IntendedDirection);
}

void BaseState::OnAbilityPerformed(int slotNumber)
{
    Push<UsingAbilityState>(slotNumber);
}

void BaseState::OnMoveCanceled()
{
    IntendedDirection = {};
    AnimatorController().SetSpeed(0);
}

void BaseState::OnBananaTriggered(std::uint32_t bananaServerId, float duration)
{
    Push<SlippingOnBananaState>(bananaServerId, duration);
}

void BaseState::OnStartedSlippingOnIce(float acceleration, float decceleration, float maxSpeed)
{
    Pawn().StartSlippingOnIce(acceleration, decceleration, maxSpeed);
}

void BaseState::OnStoppedSlippingOnIce(float secondsToStop)
{
    Pawn().StopSlippingOnIce(secondsToStop);
}

void BaseState::OnShockTriggered()
{
    Push<ShockState>();
}

void BaseState::OnFallIntoWater(bool respawn)
{
    Push<DrownState>(respawn);
}

void BaseState::OnFallOffMap(bool respawn)
{
    // Neither branch changes the stack, so the state on top stays there unless an override pops
    // it, as JumpState does.
    if (respawn) {
        ComeBack(DeathType::Fall);
        Pawn().StartInvulnerableMode(0);
    } else {
        MovementController().Freeze(Freeze::All);
        VfxController().PlayVfx(VfxType::DeathFallCloud);
    }
}

void BaseState::ComeBack(DeathType death) const
{
    // Cleared before Respawn, so whatever runs during that call already finds it false.
    Pawn().IsGoneForGood = false;
    MovementController().Respawn(death);
    VfxController().PlayVfx(VfxType::Respawn);
}

void BaseState::OnObstacleHit()
{
    Push<ShoveState>();
}

void BaseState::OnQualified()
{
    Push<QualifiedOrEliminated>(true);
}

void BaseState::OnEliminated()
{
    Push<QualifiedOrEliminated>(false);
}

void BaseState::OnTeleport(float duration)
{
    Push<TeleportState>(duration);
}

void BaseState::OnStun(float duration)
{
    Push<DizzyState>(duration);
}

void BaseState::OnSpeedUp(float duration)
{
    Pawn().StartRoutine(Boost(duration));
}

Routine BaseState::Boost(float duration)
{
    VfxController().PlayVfx(VfxType::SpeedBoost);
    // Waits for the whole speed-up; only then are the effect and the modifier cleared.
    co_await MovementController().SpeedUp(duration);
    VfxController().StopVfx(VfxType::SpeedBoost);
    MovementController().ResetSpeedModifier();
}

void BaseState::OnLoseFlag()
{
    // The current state leaves the stack here. IdleState pushes instead, because it has to remain
    // at the bottom.
    Replace<LostFlagState>();
}

void BaseState::OnFlagGrabbed(SceneObject& flag, TeamDefinition team)
{
    Replace<CarryFlagState>(flag, team);
}

void BaseState::OnEnterAnswerZone(TeamDefinition /*team*/)
{
    Replace<AnsweringState>();
}

void BaseState::OnTagged()
{
    Push<TaggedState>();
}

void BaseState::OnEnterCage()
{
    MovementController().UnFreeze();
    VfxController().PlayVfx(VfxType::Respawn);
    Pawn().SetJokenpoDisplayActive(false);
}

void BaseState::OnLeaveCage()
{
    Pawn().SetJokenpoDisplayActive(true);
}

void BaseState::OnSnakeHit()
{
    Push<PoofState>();
}

void BaseState::PushState(const Ref<BaseState>& state)
{
    StateMachine->Push(state);
}

void BaseState::ReplaceState(const Ref<BaseState>& state)
{
    StateMachine->Replace(state);
}

void BaseState::PopState()
{
    StateMachine->Pop(*this);
}

bool BaseState::IsOnTop() const
{
    // Compares identity and not type, so two states of the same class are told apart.
    return StateMachine->CurrentState().Get() == this;
}

void BaseState::StartPopTimer(float seconds)
{
    // StopPopTimer keeps the handle, so a second call throws even when the first timer has ended
    // or been stopped.
    if (PopTimer)
        throw InvalidOperationError("Corrotina já criada.");
    PopTimer = Pawn().StartRoutine(PopAfter(seconds));
}

void BaseState::StopPopTimer()
{
    if (PopTimer)
        PopTimer->Stop();
}

Routine BaseState::PopAfter(float seconds)
{
    co_await Seconds(seconds);
    PopState();
}

PawnController& BaseState::Pawn() const
{
    // Not usable in a state's constructor, since StateMachine is not set there; work on the pawn
    // belongs in Init or later.
    return *StateMachine->Pawn;
}

PawnAnimatorController& BaseState::AnimatorController() const
{
    return *Pawn().AnimatorController;
}

PawnVfxController& BaseState::VfxController() const
{
    return *Pawn().VfxController;
}

PawnMovementController& BaseState::MovementController() const
{
    return *Pawn().MovementController;
}

PawnJumpController& BaseState::JumpController() const
{
    return *Pawn().JumpController;
}

} // namespace Kwex::Valdor
