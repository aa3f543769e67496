#include "game/match/playfield/EliminationZone.h"

#include "engine/physics/Touch.h"
#include "game/match/PawnManager.h"
#include "game/pawns/PawnController.h"

namespace Kwex::Valdor {

void EliminationZone::Describe(TypeBuilder<EliminationZone>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Common.Gameplay.EliminationZone");
    type.Base<Component>();
    type.Member("DelayBeforeElimination", &EliminationZone::DelayBeforeElimination);
}
LIST_TYPE(EliminationZone);

void EliminationZone::OnTriggerEnter(const Touch& touch)
{
    if (const ObjectRef<PawnController> pawn = PawnManager::GetPawnPlayedHere(touch.Other))
        StartRoutine(Eliminate(pawn));
}

Routine EliminationZone::Eliminate(ObjectRef<PawnController> pawn)
{
    pawn->FallOffMap(false);
    co_await Seconds(DelayBeforeElimination);
    if (pawn)
        OnEliminationZoneCollision(*pawn);
}

} // namespace Kwex::Valdor
