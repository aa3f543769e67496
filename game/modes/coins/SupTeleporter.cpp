/*
 * Moves a pawn played on this client to the other pad of a pair, and shuts both pads. The board
 * switches pads on and off through ToggleActivation; a touch shuts the pair here first and tells
 * the server afterwards. When the server's confirmation comes back, Deactivate finds the pad off
 * and does nothing.
 */
#include "game/modes/coins/SupTeleporter.h"

#include "engine/animation/Animator.h"
#include "engine/physics/Touch.h"
#include "game/match/PawnManager.h"
#include "game/modes/coins/SupGameManager.h"
#include "game/pawns/PawnController.h"
#include "game/pawns/looks/PawnVfxController.h"
#include "game/pawns/movement/PawnMovementController.h"
#include "game/widgets/effects/Vfx.h"

namespace Kwex::Valdor {

void SupTeleporter::Describe(TypeBuilder<SupTeleporter>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Sup.SupTeleporter");
    type.Base<Component>();
    type.Required("Animator", &SupTeleporter::Animator);
    type.Member("ConnectedTeleporter", &SupTeleporter::ConnectedTeleporter);
    type.Required("Destination", &SupTeleporter::Destination);
    type.Member("TeleportationDuration", &SupTeleporter::TeleportationDuration);
    type.Required("VfxTeleportIn", &SupTeleporter::VfxTeleportIn);
    type.Method("DebugActivate", &SupTeleporter::DebugActivate);
}
LIST_TYPE(SupTeleporter);

void SupTeleporter::Init(SupGameManager& manager, std::uint8_t id)
{
    Manager = manager;
    Id = id;
}

void SupTeleporter::Antecipate()
{
    Animator->SetTrigger("antecipation");
}

void SupTeleporter::ToggleActivation(bool active)
{
    IsActive = active;
    Animator->SetBool("active", active);
}

void SupTeleporter::Deactivate()
{
    // Shutting either end clears IsActive on both, so a second call from either side stops here.
    if (!IsActive)
        return;
    ToggleActivation(false);
    ConnectedTeleporter->ToggleActivation(false);
}

void SupTeleporter::OnTriggerEnter(const Touch& touch)
{
    const ObjectRef<PawnController> pawn = PawnManager::GetPawnPlayedHere(touch.Other);
    if (!pawn || !IsActive)
        return;
    Animator->SetTrigger("teleport");
    VfxTeleportIn->Play();
    // Before the pawn is moved, because it arrives at the other pad, which would send it back if
    // it were still active.
    Deactivate();
    Manager->LocalWantsToCloseTeleporter(Id, pawn->PawnPlayer.ServerID);

    // The other pad's Destination, not this one's: each pad holds the place for those who arrive
    // at it.
    const SceneObject& arrival = *ConnectedTeleporter->Destination;
    pawn->Teleport(TeleportationDuration);
    pawn->MovementController->SetPosition(arrival.Position(), arrival.Rotation());
    PawnVfxController& effects = *pawn->VfxController;
    effects.PlayVfx(VfxType::TeleportFast);
    // Scheduled on the effects component itself, the one that the callback refers to.
    effects.CallAfter(TeleportationDuration, [&effects] { effects.StopVfx(VfxType::TeleportFast); });
}

} // namespace Kwex::Valdor
