/*
 * Tracks which players are inside a trigger area by the colliders of their pawns, and raises an
 * event when a player's first collider enters and when the last one leaves. The door works apart
 * from this: SetOpen switches its collider and effect and leaves the list of players alone.
 */
#include "game/match/playfield/CageAreaController.h"

#include "engine/physics/Touch.h"
#include "game/pawns/PawnController.h"
#include "game/widgets/effects/Vfx.h"

namespace Kwex::Valdor {
namespace {

ObjectRef<PawnController> PawnRightAbove(const Collider& collider)
{
    // Only a pawn on the object directly above the collider's own is found. A collider that is no
    // longer alive yields null.
    const SceneObject* const parent = collider.IsAlive() ? collider.Owner().Parent() : nullptr;
    return parent ? parent->Find<PawnController>() : nullptr;
}

} // namespace

void CageAreaController::Describe(TypeBuilder<CageAreaController>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Common.Gameplay.CageAreaController");
    type.Base<Component>();
    type.Member("RespawnPosition", &CageAreaController::RespawnPosition);
    type.Required("LaserDoorCollider", &CageAreaController::LaserDoorCollider);
    type.Required("VfxCage", &CageAreaController::VfxCage);
}
LIST_TYPE(CageAreaController);

void CageAreaController::OnTriggerEnter(const Touch& touch)
{
    const ObjectRef<PawnController> pawn = PawnRightAbove(touch.Other);
    if (!pawn)
        return;
    // Asked before the insertion, because the lookup with [] creates the entry and IsCaged would
    // then be true.
    const bool wasInside = IsCaged(pawn->PawnPlayer.Index);
    PlayersOnCage[pawn->PawnPlayer.Index].insert(&touch.Other);
    if (!wasInside)
        OnPlayerEntered(*pawn);
}

void CageAreaController::OnTriggerExit(const Touch& touch)
{
    const ObjectRef<PawnController> pawn = PawnRightAbove(touch.Other);
    // A player who is not listed, for example after Init has cleared the map, raises no exit
    // event.
    const auto inside = pawn ? PlayersOnCage.find(pawn->PawnPlayer.Index) : PlayersOnCage.end();
    if (inside == PlayersOnCage.end())
        return;
    inside->second.erase(&touch.Other);
    if (!inside->second.empty())
        return;
    // The empty set has to go, since IsCaged asks only for the key. It goes before the event, so
    // that listeners already find the player outside.
    PlayersOnCage.erase(inside);
    OnPlayerExited(*pawn);
}

void CageAreaController::SetOpen(bool isOpen)
{
    // A repeated call changes nothing, so the effect is not started again. This includes a Close
    // at the beginning, when the door counts as closed.
    if (IsOpen == isOpen)
        return;
    IsOpen = isOpen;
    LaserDoorCollider->SetActive(!isOpen);
    if (isOpen)
        VfxCage->Stop();
    else
        VfxCage->Play();
}

} // namespace Kwex::Valdor
