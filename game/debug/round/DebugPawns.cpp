/*
 * Picks the current scene's pawns by who drives them, and moves a pawn through its movement
 * controller.
 */
#include "game/debug/round/DebugPawns.h"

#include "engine/assets/Scenes.h"
#include "game/pawns/PawnController.h"
#include "game/pawns/movement/PawnMovementController.h"

namespace Kwex::Valdor::DebugPawns {

std::vector<ObjectRef<PawnController>> DrivenBy(PossessorMode possessor)
{
    std::vector<ObjectRef<PawnController>> pawns = Scenes::Current().FindAll<PawnController>();
    std::erase_if(pawns, [&](const ObjectRef<PawnController>& pawn) { return pawn->PossessorMode != possessor; });
    return pawns;
}

void Move(PawnController& pawn, Vector3 position)
{
    // SetPosition takes a rotation too, so the pawn's present one is handed back to it.
    pawn.MovementController->SetPosition(position, pawn.Owner().Rotation());
}

} // namespace Kwex::Valdor::DebugPawns
