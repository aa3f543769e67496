/*
 * Lets sliders change the movement values of the pawns that PawnToModify selects. Two configs are
 * kept, the original and a debug copy, and CurrentGameplayConfig points at the one in force; edits
 * go only into the copy. A table of rows links each slider to the value it reads and writes, so
 * setup, refresh and editing are loops over that table. OnCreated finds the pawns and prepares the
 * configs, which OnStarted needs for the sliders. Each switch or edit then hands the current
 * config to the pawns again.
 */
#include "game/debug/round/tuning/DebugPawnMovement.h"

#include "engine/text/Label.h"
#include "engine/widgets/Toggle.h"
#include "game/debug/round/DebugPawns.h"
#include "game/debug/round/tuning/DebugSlider.h"
#include "game/pawns/PawnController.h"
#include "game/pawns/movement/PawnJumpController.h"
#include "game/pawns/movement/PawnMovementController.h"
#include "game/widgets/ButtonController.h"
#include "game/widgets/modes/PawnGameplayConfig.h"

#include <fmt/format.h>

namespace Kwex::Valdor {

// One slider with its value. Slider is a pointer to a member, so the same table serves any panel
// object; Read and Write get the config passed in and thus work on either of the two.
struct DebugPawnMovement::Row {
    std::string_view Caption;
    ObjectRef<DebugSlider> DebugPawnMovement::* Slider;
    std::function<float(const PawnGameplayConfig&)> Read;
    std::function<void(PawnGameplayConfig&, float)> Write;
};

void DebugPawnMovement::Describe(TypeBuilder<DebugPawnMovement>& type)
{
    type.Name("Kwex.Valdor.Debug.DebugPawnMovement");
    type.Base<Component>();
    type.Member("PawnToModify", &DebugPawnMovement::PawnToModify);
    type.Required("EnableDebugToggle", &DebugPawnMovement::EnableDebugToggle);
    type.Required("ResetButton", &DebugPawnMovement::ResetButton);
    type.Required("Acceleration", &DebugPawnMovement::Acceleration);
    type.Required("Decceleration", &DebugPawnMovement::Decceleration);
    type.Required("RunningSpeed", &DebugPawnMovement::RunningSpeed);
    type.Required("JumpForcePerSecond", &DebugPawnMovement::JumpForcePerSecond);
    type.Required("StartJumpForce", &DebugPawnMovement::StartJumpForce);
    type.Required("StartJumpVelocityLimit", &DebugPawnMovement::StartJumpVelocityLimit);
    type.Required("DiveVelocityUp", &DebugPawnMovement::DiveVelocityUp);
    type.Required("DiveVelocityForward", &DebugPawnMovement::DiveVelocityForward);
    type.Required("LocalPawnCurrentSpeed", &DebugPawnMovement::LocalPawnCurrentSpeed);
    type.Required("LocalPawnCurrentAcceleration", &DebugPawnMovement::LocalPawnCurrentAcceleration);
    type.Required("LocalPawnCurrentDecceleration", &DebugPawnMovement::LocalPawnCurrentDecceleration);
    type.Required("LocalPawnCurrentRunningSpeed", &DebugPawnMovement::LocalPawnCurrentRunningSpeed);
}
LIST_TYPE(DebugPawnMovement);

std::span<const DebugPawnMovement::Row> DebugPawnMovement::Rows()
{
    using Config = PawnGameplayConfig;
    using Panel = DebugPawnMovement;
    // Static because the sliders' functions keep references to single rows after OnStarted has
    // returned. The two dive sliders share one vector, so each writes its own part and copies the
    // other: with DiveVelocity at (0, 3, 5), moving DiveVelocityUp to 4 writes (0, 4, 5). The
    // first part is set to 0 either way.
    static const Row rows[] = {
        {"Acceleration", &Panel::Acceleration, &Config::Acceleration, &Config::DebugSetAcceleration},
        {"Decceleration", &Panel::Decceleration, &Config::Decceleration, &Config::DebugSetDecceleration},
        {"RunningSpeed", &Panel::RunningSpeed, &Config::RunningSpeed, &Config::DebugSetRunningSpeed},
        {"JumpForcePerSecond", &Panel::JumpForcePerSecond, &Config::JumpForcePerSecond, &Config::DebugSetJumpForcePerSecond},
        {"StartJumpForce", &Panel::StartJumpForce, &Config::StartJumpForce, &Config::DebugSetStartJumpForce},
        {"StartJumpVelocityLimit", &Panel::StartJumpVelocityLimit, &Config::StartJumpVelocityLimit,
            &Config::DebugSetStartJumpVelocityLimit},
        {"DiveVelocityUp", &Panel::DiveVelocityUp, [](const Config& config) { return config.DiveVelocity.y; },
            [](Config& config, float up) { config.DebugSetDiveVelocity({0, up, config.DiveVelocity.z}); }},
        {"DiveVelocityForward", &Panel::DiveVelocityForward, [](const Config& config) { return config.DiveVelocity.z; },
            [](Config& config, float forward) { config.DebugSetDiveVelocity({0, config.DiveVelocity.y, forward}); }},
    };
    return rows;
}

void DebugPawnMovement::OnCreated()
{
    if (!IsPlayedHere(PawnToModify))
        throw ArgumentError("PawnToModify is LocalPlayer or BotPlayer.");
    Pawns = DebugPawns::DrivenBy(PawnToModify);
    if (Pawns.empty())
        return;
    // The first pawn's config stands for all of them: it fills the debug copy, and it is what
    // every loaded pawn gets when debug is switched off.
    OriginalGameplayConfig = CurrentGameplayConfig = Pawns.front()->GameplayConfig;
    DebugGameplayConfig = MakeRef<PawnGameplayConfig>();
    ResetValues();
}

void DebugPawnMovement::OnStarted()
{
    if (Pawns.empty())
        return;
    EnableDebugToggle->ValueChanged.Subscribe(*this, &DebugPawnMovement::EnableOrDisableDebug);
    // ResetValues changes only the config, so the sliders have to be given the values afterwards.
    // With debug off they are read from the original and show what they showed before.
    ResetButton->SetClick([this] {
        ResetValues();
        UpdateDebugValues();
    });
    for (const Row& row : Rows()) {
        (this->*row.Slider)->Init(row.Caption, row.Read(*CurrentGameplayConfig), [this, &row](float value) { Edit(row, value); });
        (this->*row.Slider)->EnableOrDisableOverlay(false);
    }
}

// The config is switched first, because the steps after it read CurrentGameplayConfig. The debug
// copy is not reset here, so edits come back when debug is switched on again.
void DebugPawnMovement::EnableOrDisableDebug(bool value)
{
    CurrentGameplayConfig = value ? DebugGameplayConfig : OriginalGameplayConfig;
    for (const Row& row : Rows())
        (this->*row.Slider)->EnableOrDisableOverlay(value);
    UpdateDebugValues();
    HandToPawns();
}

// Copies into the existing object and does not replace it, so that CurrentGameplayConfig and the
// pawns that were handed the debug config still refer to the same one.
void DebugPawnMovement::ResetValues()
{
    *DebugGameplayConfig = *OriginalGameplayConfig;
}

void DebugPawnMovement::UpdateDebugValues()
{
    for (const Row& row : Rows())
        (this->*row.Slider)->OnValueChanged(row.Read(*CurrentGameplayConfig));
}

void DebugPawnMovement::Edit(const Row& row, float value)
{
    // With debug off, a slider's change is dropped here; the original config is not written to.
    if (CurrentGameplayConfig != DebugGameplayConfig)
        return;
    row.Write(*DebugGameplayConfig, value);
    HandToPawns();
}

/// After each edit too: a pawn keeps some of the values, as its abilities have changed them.
void DebugPawnMovement::HandToPawns() const
{
    for (const ObjectRef<PawnController>& pawn : Pawns) {
        // A pawn may have gone since OnCreated, or may not have loaded yet.
        if (!pawn || !pawn->Loaded)
            continue;
        // The pawn and its two controllers are each given the config, so all three have to be
        // told. ApplyModifiers stays last, after the tuning has been reset, so that the abilities'
        // changes are applied over the new values.
        pawn->DebugSetGameplayConfig(CurrentGameplayConfig);
        pawn->JumpController->DebugSetGameplayConfig(CurrentGameplayConfig);
        pawn->MovementController->DebugSetGameplayConfig(CurrentGameplayConfig);
        pawn->MovementController->DebugResetTuning();
        pawn->ApplyModifiers();
    }
}

void DebugPawnMovement::OnStep()
{
    // The readout is for the local player's pawn only, and that pawn may be gone by now.
    if (PawnToModify != PossessorMode::LocalPlayer || Pawns.empty() || !Pawns.front())
        return;
    // Shows the controller's own values and not the config's, so the effect of abilities can be
    // seen beside the sliders. This runs whether debug is on or off.
    const PawnMovementController& movement = *Pawns.front()->MovementController;
    LocalPawnCurrentSpeed->SetText(fmt::format("{:.2f}", movement.CurrentSpeed));
    LocalPawnCurrentAcceleration->SetText(fmt::format("{:.2f}", movement.Acceleration));
    LocalPawnCurrentDecceleration->SetText(fmt::format("{:.2f}", movement.Decceleration));
    LocalPawnCurrentRunningSpeed->SetText(fmt::format("{:.2f}", movement.RunningSpeed));
}

} // namespace Kwex::Valdor
