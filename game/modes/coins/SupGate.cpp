/*
 * Leads a gate through its looks and asks the server to close it when a pawn played on this client
 * touches it. The touch itself changes nothing; the answer comes back through SupGameManager as
 * DoorClose. State and look are separate: the state decides whether touches are reported, the look
 * decides meshes, effects and the blocking collider.
 */
#include "game/modes/coins/SupGate.h"

#include "engine/effects/Particles.h"
#include "engine/physics/Touch.h"
#include "game/match/PawnManager.h"
#include "game/modes/coins/SupGameManager.h"
#include "game/pawns/PawnController.h"
#include "game/widgets/effects/AudioPlayer.h"

namespace Kwex::Valdor {

void SupGate::Describe(TypeBuilder<SupGate>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Sup.SupGate");
    type.Base<Component>();
    type.Required("PfxOpen", &SupGate::PfxOpen);
    type.Required("PfxWarning", &SupGate::PfxWarning);
    type.Required("PfxClosed", &SupGate::PfxClosed);
    type.Required("BlockCollider", &SupGate::BlockCollider);
    type.Required("Meshes", &SupGate::Meshes);
    type.Required("AudioWarning", &SupGate::AudioWarning);
    type.Required("AudioClose", &SupGate::AudioClose);
    type.Method("DebugClose", &SupGate::DebugClose);
}
LIST_TYPE(SupGate);

void SupGate::Init(SupGameManager& manager, std::uint8_t doorId)
{
    Manager = manager;
    DoorId = doorId;
}

void SupGate::DoorOpen()
{
    Enter(GateState::Open, Look::Open);
}

void SupGate::DoorInactive()
{
    Enter(GateState::Inactive, Look::Inactive);
}

void SupGate::DoorClose(float warningDuration)
{
    // The state is Closed from the start of the warning, so further touches send no request, but
    // the way is blocked only when the callback shows the Closed look.
    Enter(GateState::Closed, Look::Warning);
    AudioWarning->Play();
    Warning = CallAfter(warningDuration, [this] {
        AudioClose->Play();
        Show(Look::Closed);
    });
}

void SupGate::Enter(GateState state, Look look)
{
    Warning.Stop(); // or it would shut a gate whose step is over
    CurrentGateState = state;
    Show(look);
}

void SupGate::Show(Look look)
{
    // Meshes must follow the order of Look: 0 inactive, 1 open, 2 warning, 3 closed. Just the one
    // at the look's index is switched on.
    for (int index = 0; const ObjectRef<SceneObject>& mesh : Meshes)
        mesh->SetActive(index++ == static_cast<int>(look));
    look == Look::Open ? PfxOpen->Play() : PfxOpen->Stop();
    look == Look::Warning ? PfxWarning->Play() : PfxWarning->Stop();
    look == Look::Closed ? PfxClosed->Play() : PfxClosed->Stop();
    BlockCollider->SetEnabled(look == Look::Closed);
}

void SupGate::OnTriggerEnter(const Touch& touch)
{
    const ObjectRef<PawnController> pawn = PawnManager::GetPawnPlayedHere(touch.Other);
    if (pawn && CurrentGateState == GateState::Open && Manager)
        Manager->LocalWantsToCloseDoor(DoorId, pawn->PawnPlayer.ServerID);
}

} // namespace Kwex::Valdor
