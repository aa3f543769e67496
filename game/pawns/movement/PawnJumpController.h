#pragma once
#include "engine/base/Maths.h"
#include "engine/objects/Component.h"
#include "game/Valdor.h"
#include "game/domain/CallRanks.h"

namespace Kwex::Valdor {

class PawnAnimatorController;
class PawnGameplayConfig;
class PawnMovementController;
class PlayerAbilities;

/// A pawn's jump and dive. States ask for them at any time; the next physics step serves them.
class PawnJumpController final : public Component {
public:
    static void Describe(TypeBuilder<PawnJumpController>& type);

    void Init(Ref<PawnGameplayConfig> gameplayConfig, PawnAnimatorController& animator, PawnMovementController& movement);
    void ApplyModifiers(const PlayerAbilities& playerAbilities);

    /// The button goes down. In the air, once the grace after an edge is over, that is a dive.
    void Jump();
    /// It comes up, which ends the lift.
    void JumpRelease();
    void Dive();

    void SetGrounded(bool isGrounded);

    /// Forgets a press that waits, and the grace.
    void InterruptBuffers();
    void LoseControl() { InterruptBuffers(); }

    void DebugSetGameplayConfig(Ref<PawnGameplayConfig> config);

    Vector3 FinalDiveVelocity{0};
    bool CanDive = true;
    bool IsFalling = false;
    bool IntendToJump = false;
    bool JumpStarted = false;

private:
    static constexpr float Stopped = -1;

    int CallRank() const override { return CallRanks::Jump; }
    void OnStep() override;
    void Lift(float step);
    void TakeOff();
    void Plunge();

    Ref<PawnGameplayConfig> GameplayConfig; // null until Init
    ObjectRef<PawnAnimatorController> AnimatorController;
    ObjectRef<PawnMovementController> MovementController;
    float CoyoteTimer = Stopped;
    float JumpBufferTimer = Stopped;
    float JumpHoldTimer = 0;
    bool WantToDive = false;
};

} // namespace Kwex::Valdor
