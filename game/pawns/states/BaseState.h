#pragma once
#include "engine/base/Maths.h"
#include "engine/objects/Routine.h"
#include "game/pawns/PawnListeners.h"

#include <optional>
#include <string>

namespace Kwex::Valdor {

class PawnAnimatorController;
class PawnController;
class PawnJumpController;
class PawnMovementController;
class PawnStateMachine;
class PawnVfxController;
enum class DeathType;

/// What a state that leaves tells the one below it.
enum class PawnStateResult { None, UsingAbility, Answering, LostFlag };

/// The events that alone can end a state, and so must not pass it by while another covers it.
enum class Release { StopAnswering, EnterCage };

/// A pawn's usual answer to every event; each state overrides those where it differs. A state's routines run on the pawn
/// and keep the state's memory, so they go on to their end after it has left the stack.
class BaseState : public Shared {
public:
    ~BaseState() override;

    /// "Idle", "UsingAbility".
    std::string ToString() const;

    /// On top for the first time.
    virtual void Init() {}
    virtual void Update();
    virtual void Step();
    virtual PawnStateResult WillLeaveStack() { return PawnStateResult::None; }
    virtual void WillLeaveTop(const BaseState& /*newState*/) {}
    virtual void GotBackOnTop(PawnStateResult /*previousStateResult*/) {}
    virtual void MissedWhileCovered(Release /*release*/) {}

    virtual void OnJumpStarted() {}
    virtual void OnJumpCanceled() {}
    virtual void OnAbilityPerformed(int slotNumber);
    virtual void OnDashPerformed() {}
    virtual void OnMoveStarted() {}
    virtual void OnMovePerformed(Vector3 /*direction*/) {}
    virtual void OnMoveCanceled();

    virtual void OnBananaTriggered(std::uint32_t bananaServerId, float duration);
    virtual void OnStartedSlippingOnIce(float acceleration, float decceleration, float maxSpeed);
    virtual void OnStoppedSlippingOnIce(float secondsToStop);
    virtual void OnShockTriggered();
    virtual void OnFallIntoWater(bool respawn);
    virtual void OnFallOffMap(bool respawn);
    virtual void OnObstacleHit();
    virtual void OnQualified();
    virtual void OnEliminated();
    virtual void OnTeleport(float duration);
    virtual void OnStun(float duration);
    virtual void OnSpeedUp(float duration);
    virtual void OnGrounded() {}

    virtual void OnLoseFlag();
    virtual void OnFlagGrabbed(SceneObject& flag, TeamDefinition team);
    virtual void OnEnterAnswerZone(TeamDefinition team);
    virtual void OnStopAnswering() {}
    virtual void OnTagged();
    virtual void OnEnterCage();
    virtual void OnLeaveCage();
    virtual void OnSnakeHit();

protected:
    BaseState();

    template <class State, class... Arguments>
    void Push(Arguments&&... arguments)
    {
        PushState(MakeRef<State>(std::forward<Arguments>(arguments)...));
    }
    template <class State, class... Arguments>
    void Replace(Arguments&&... arguments)
    {
        ReplaceState(MakeRef<State>(std::forward<Arguments>(arguments)...));
    }
    void PopState();
    bool IsOnTop() const;

    /// Once in a state's life. Being covered stops it for good.
    void StartPopTimer(float seconds);

    PawnController& Pawn() const;
    PawnAnimatorController& AnimatorController() const;
    PawnVfxController& VfxController() const;
    PawnMovementController& MovementController() const;
    PawnJumpController& JumpController() const;

    /// To where the pawn last stood safely.
    void ComeBack(DeathType death) const;

    Vector3 IntendedDirection{0};

private:
    friend class PawnStateMachine;

    void PushState(const Ref<BaseState>& state);
    void ReplaceState(const Ref<BaseState>& state);
    void StopPopTimer();
    Routine PopAfter(float seconds);
    Routine Boost(float duration);

    Ref<PawnStateMachine> StateMachine;
    std::optional<RoutineHandle> PopTimer;
};

} // namespace Kwex::Valdor
