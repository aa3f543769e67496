#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"
#include "game/pawns/PossessorMode.h"

#include <span>

namespace Orbis {
class Label;
class Toggle;
} // namespace Orbis

namespace Kwex::Valdor {

class ButtonController;
class DebugSlider;
class PawnController;
class PawnGameplayConfig;

/// Tunes how the local pawn, or the bots, run and jump. It edits a copy of their configuration, which they have while the toggle
/// is on. It knows only the pawns that are there when it is created.
class DebugPawnMovement final : public Component {
public:
    static void Describe(TypeBuilder<DebugPawnMovement>& type);

    void EnableOrDisableDebug(bool value);

    /// Fills the copy from the original.
    void ResetValues();
    void UpdateDebugValues();

private:
    struct Row;
    static std::span<const Row> Rows();

    void OnCreated() override;
    void OnStarted() override;
    void OnStep() override;
    void Edit(const Row& row, float value);
    void HandToPawns() const;

    PossessorMode PawnToModify = PossessorMode::LocalPlayer;
    ObjectRef<Toggle> EnableDebugToggle;
    ObjectRef<ButtonController> ResetButton;
    ObjectRef<DebugSlider> Acceleration;
    ObjectRef<DebugSlider> Decceleration;
    ObjectRef<DebugSlider> RunningSpeed;
    ObjectRef<DebugSlider> JumpForcePerSecond;
    ObjectRef<DebugSlider> StartJumpForce;
    ObjectRef<DebugSlider> StartJumpVelocityLimit;
    ObjectRef<DebugSlider> DiveVelocityUp;
    ObjectRef<DebugSlider> DiveVelocityForward;
    ObjectRef<Label> LocalPawnCurrentSpeed;
    ObjectRef<Label> LocalPawnCurrentAcceleration;
    ObjectRef<Label> LocalPawnCurrentDecceleration;
    ObjectRef<Label> LocalPawnCurrentRunningSpeed;

    std::vector<ObjectRef<PawnController>> Pawns;
    Ref<PawnGameplayConfig> OriginalGameplayConfig;
    Ref<PawnGameplayConfig> DebugGameplayConfig;
    Ref<PawnGameplayConfig> CurrentGameplayConfig;
};

} // namespace Kwex::Valdor
