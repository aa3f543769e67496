/*
 * Shows the name of a pawn's current state on a world label that turns with the match camera.
 * OnStarted finds the pawn and registers for the debug switch, which only shows or hides the
 * label. OnLateUpdate notices when the pawn has another state machine and hands it to Follow,
 * which subscribes to its changes.
 */
#include "game/debug/round/views/DebugStateVisualizer.h"

#include "engine/graphics/Camera.h"
#include "engine/text/WorldLabel.h"
#include "framework/application/Lookups.h"
#include "game/match/GameWorldEssentials.h"
#include "game/match/camera/CameraManager.h"
#include "game/pawns/PawnController.h"
#include "game/pawns/states/BaseState.h"
#include "game/pawns/states/PawnStateMachine.h"
#include "game/widgets/debug/DebugSwitches.h"

namespace Kwex::Valdor {

void DebugStateVisualizer::Describe(TypeBuilder<DebugStateVisualizer>& type)
{
    type.Name("Kwex.Valdor.Debug.DebugStateVisualizer");
    type.Base<Component>();
    type.Required("State", &DebugStateVisualizer::State);
}
LIST_TYPE(DebugStateVisualizer);

void DebugStateVisualizer::OnStarted()
{
    Pawn = Owner().FindAbove<PawnController>();
    GetPersistentObject<DebugPawnStateManager>()->RegisterListener(*this);
}

void DebugStateVisualizer::SetText(std::string_view text)
{
    State->SetText(text);
}

void DebugStateVisualizer::OnPawnDebugUpdated(bool isEnabled)
{
    State->Owner().SetActive(isEnabled);
}

void DebugStateVisualizer::OnLateUpdate()
{
    // While both are null, as before the pawn has its first machine, nothing is followed.
    if (Pawn->StateMachine != Followed) // a pawn that changes hands gets another
        Follow(Pawn->StateMachine);
    // The label takes the camera's rotation instead of looking at its position, so the text stays
    // parallel to the screen.
    if (State->IsRunning() && GameWorldEssentials::Essentials)
        State->Owner().SetRotation(GameWorldEssentials::Essentials->CameraManager->Camera->Owner().Rotation());
}

void DebugStateVisualizer::Follow(const Ref<PawnStateMachine>& machine)
{
    Followed = machine;
    // StateChanges holds one subscription at a time, so the new machine's takes the place of the
    // last one's.
    StateChanges = machine->OnStateChanged.Subscribe([this](const BaseState& state) { SetText(state.ToString()); });
    // The event tells only of changes to come, so a state already entered is shown here. Without
    // one, the old text stays until the first change.
    if (const Ref<BaseState> state = machine->CurrentState())
        SetText(state->ToString());
}

} // namespace Kwex::Valdor
