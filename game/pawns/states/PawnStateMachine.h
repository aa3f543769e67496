#pragma once
#include "engine/objects/Event.h"
#include "game/pawns/PawnListeners.h"

#include <vector>

namespace Kwex::Valdor {

class BaseState;
class PawnController;
enum class Release;

/// A pawn's stack of states. Only the top one hears anything. What a state causes while it handles an event is handled at
/// once, inside that call, so a state may be off the stack before its own method returns.
class PawnStateMachine final : public Shared,
                               public IInputListener,
                               public IWorldEventListener,
                               public ICtfEventListener,
                               public IJkpEventListener,
                               public IMvwEventListener {
public:
    explicit PawnStateMachine(PawnController& pawn);
    ~PawnStateMachine() override;

    void Push(const Ref<BaseState>& state, bool executeLeaveTop = true);
    /// Only the top may pop; for any other it is logged.
    void Pop(const BaseState& state);
    /// The state below isn't told. The bottom state stays, and is only covered.
    void Replace(const Ref<BaseState>& state);

    /// Drops the states without a word to them, and ignores all that comes later. States and machine hold each other until then.
    void Retire();

    /// Null once it is retired.
    Ref<BaseState> CurrentState() const;

    void Update();
    void Step();

    void OnJumpStarted() override;
    void OnJumpCanceled() override;
    void OnMoveStarted() override;
    void OnMovePerformed(Vector3 direction) override;
    void OnMoveCanceled() override;
    void OnDashPerformed() override;
    void OnAbilityPerformed(int slotNumber) override;
    void OnCameraInputUpdated(Vector2 /*direction*/) override {}

    // Hazards: only for pawns whose fate this client decides
    void OnShockTriggered() override;
    void OnStartSnowmanEffect(float acceleration, float decceleration, float maxSpeed) override;
    void OnEndSnowmanEffect(float secondsToStop) override;
    void OnBananaTriggered(std::uint32_t bananaServerId, float knockdownDuration) override;
    void OnFallIntoWater(bool respawn) override;
    void OnFallOffMap(bool respawn) override;
    void OnObstacleHit() override;

    void OnQualified() override;
    void OnEliminated() override;
    void OnTeleport(float duration) override;
    void OnStun(float duration) override;
    void OnSpeedUp(float duration) override;
    void OnGrounded() override;
    void OnLoseFlag() override;
    void OnFlagGrabbed(SceneObject& flag, TeamDefinition team) override;
    void OnEnterAnswerZone(TeamDefinition team) override;
    void OnStopAnswering() override;
    void OnTagged() override;
    void OnEnterCage() override;
    void OnLeaveCage() override;
    void OnSnakeHit() override;

    Event<const BaseState&> OnStateChanged; // with the new top
    const ObjectRef<PawnController> Pawn;

private:
    template <class Handler, class... Arguments>
    void Tell(Handler handler, Arguments&&... arguments);
    template <class Handler, class... Arguments>
    void TellHazard(Handler handler, Arguments... arguments);
    void TellCovered(Release release);

    std::vector<Ref<BaseState>> Stack; // the top is last
};

} // namespace Kwex::Valdor
