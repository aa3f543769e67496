#pragma once
#include "engine/base/Colour.h"
#include "engine/base/LayerMask.h"
#include "engine/base/Maths.h"
#include "engine/objects/Component.h"
#include "engine/objects/Event.h"
#include "game/Valdor.h"

namespace Orbis {
class Body;
class Line;
class Seeker;
} // namespace Orbis

namespace Kwex::Valdor {

class BaseBotMiniManager;
class IInputListener;
class PawnController;

/// The brain of a bot that this client hosts, on its pawn's object. A mode says where it is to go; this finds the way, and
/// gives the pawn what a player's hands would. One number, its dumbness, decides how often it gets things wrong.
class RunnerBotController final : public Component {
public:
    enum class BotState {
        None,
        Searching,
        Locked,
        TargetFound,
        TargetLost,
        Override,
        EndGame,
        MovingToTarget,
        Fleeing,
        MovingDirectlyToTarget
    };

    /// With the bot's target, which may be absent.
    using BotEvent = Event<RunnerBotController&, ObjectRef<SceneObject>>;

    static void Describe(TypeBuilder<RunnerBotController>& type);

    // The developers' switches, for all bots.
    inline static bool Disabled = false;
    inline static bool DrawPath = false;

    // Where to

    /// A bot that had no target first stands for up to `delay` seconds.
    void SetTarget(ObjectRef<SceneObject> target, Vector3 targetOffset = Vector3(0), float delay = 0);
    void ClearTarget();
    bool HasTarget() const { return static_cast<bool>(Target); }
    ObjectRef<SceneObject> GetTarget() const { return Target; }
    bool HasArrivedAt(const SceneObject& target) const { return State == BotState::TargetFound && Target.Get() == &target; }

    /// Takes its target away. It runs from the danger whenever it has a target again, but no path yet.
    void SetDanger(ObjectRef<SceneObject> danger);
    void SearchTarget();
    /// Its target has moved a little; it runs on while the new way is sought.
    void ShiftTarget(Vector3 targetOffset);
    void TargetFound();

    /// How near is "there", and how far ahead it aims along its path.
    void SetTargetMinDistance(float distance) { TargetMinDistance = distance; }
    /// From what height on a step is jumped.
    void SetTargetMinHeight(float height) { TargetMinHeight = height; }
    /// It then leaves its path for the last metres, and arrives only on the very spot.
    void SetGoToActualTarget(bool isExact) { GoToActualTarget = isExact; }

    // Dumbness

    void SetDumbLevel(float level) { Dumbness = OriginalDumbness = level; }
    float DumbLevel() const { return Dumbness; }
    bool IsDumb(); // never twice running
    bool IsDumbRaw();
    bool IsDoubleDumb() const;

    /// It stands for a part of that time, longer if it is dumb, and never more than three seconds.
    void LockTemporarily(float maxTime);
    void Unlock();

    /// It stands for a moment, and then weaves about.
    void GoCrazy(float crazyTime);
    void NeverGoCrazy() { NoCrazy = true; }
    bool IsCrazy() const;

    // Jumps

    /// Refused in the air. The button is held to the top of the jump; for a dive, half a second longer.
    bool JumpPress(bool dive);
    void ForcedJumpPress();
    void JumpRelease();

    // Steering by a volume

    void SetOverrider(bool isEnabled, BaseBotMiniManager& overrider);
    void OverrideGoTo(Vector3 point, BaseBotMiniManager& overrider);
    void RemoveOverrider() { Overrider = nullptr; }
    ObjectRef<BaseBotMiniManager> GetOverrider() const { return Overrider; }

    Vector3 Position() const;
    bool IsGrounded() const;
    LayerMask GroundMask() const;

    // For the developers' tools

    void SetIndex(int index) { BotIndex = index; }
    int GetIndex() const { return BotIndex; }
    Colour GetColor() const;
    std::string GetStateInfo() const;
    std::string GetInfoContent() const;
    void EnablePath(bool isEnabled);

    BotEvent OnTargetFound;  // also, without a target, when that is lost
    BotEvent OnSearchFailed; // refused: it has no target, or is there already
    BotEvent OnNoRoute;      // searched, and found none
    BotEvent OnBotStuck;     // only without a target
    BotEvent OnDeath;
    BotEvent OnTeleport;
    BotEvent OnDestroyEvent;
    Event<RunnerBotController&> OnBumperHit;

    ObjectRef<Valdor::PawnController> PawnController;
    ObjectRef<Body> RunnerRigidbody;
    bool JumpOnStep = true;
    bool IsJumping = false;
    bool IsDiving = false;
    bool IsRoundOver = false; ///< it only comes to a stand

private:
    void OnCreated() override;
    void OnEnabled() override;
    void OnDisabled() override;
    void OnDestroyed() override;
    void OnUpdate() override;

    // These three choose the direction, and give the distance that is left.
    float ChooseDirection();
    float HeadWithoutPath();
    float FollowPath();

    void HeadFor(Vector3 point);
    void Steer(Vector3 direction, float rate);
    void StopMoving();
    void ClearIntents();
    void CheckStuck();
    void CheckLevelDiff();
    Vector3 WanderDirection();
    Vector3 Goal() const;
    Ref<IInputListener> InputListener() const;

    void OnPathCalculated(std::vector<Vector3> path);
    void TargetLost();
    void OnLocalPlayerDie();
    void OnPlayerTeleport();
    void StartOver();
    void DecreaseDumbness();
    void PressJump();
    Routine ReachTopOfJump();
    Routine ReleaseJumpRoutine();
    Routine DiveRoutine();
    void DrawSphere(Vector3 centre, float radius) const;

    ObjectRef<Orbis::Seeker> Seeker;
    ObjectRef<SceneObject> Target;
    Vector3 TargetOffset{0};
    bool TargetIsNull = true; // none was given, as against one that has been destroyed
    bool TargetFoundInvoked = false;
    bool GoToActualTarget = false;
    float TargetMinDistance = 3;
    float TargetMinHeight = 0.2f;
    ObjectRef<SceneObject> Danger;
    ObjectRef<BaseBotMiniManager> Overrider;

    std::vector<Vector3> Path;
    std::size_t PathIndex = 0;
    bool Searching = false;
    Vector3 MoveIntentRaw{0}; // what it wants; both lie flat
    Vector3 MoveIntent{0};    // what it sends, having turned that far

    bool Locked = false;
    float LockedSeconds = 0;
    RoutineHandle Unlocking;

    float Dumbness = 0.5f;
    float OriginalDumbness = 0.5f;
    bool LastWasDumb = false;
    RoutineHandle RestoringDumbness;

    double CrazyUntil = 0;
    Vector3 CrazyForward{0};
    float CrazyPhase = 0;
    bool NoCrazy = false;

    Vector3 LastPosition{0};
    double LastMoveTime = 0;
    double TakeOffUntil = 0; // a pawn is still on the ground for a moment after the press

    int BotIndex = 0;
    BotState State = BotState::None;
    ObjectRef<Line> PathLine;
};

/// Seconds of game time, as bots count them.
double BotTime();

} // namespace Kwex::Valdor
