#include "game/match/playfield/QualifyTrigger.h"

#include "engine/physics/Touch.h"
#include "game/match/PawnManager.h"
#include "game/pawns/PawnController.h"

namespace Kwex::Valdor {

void QualifyTrigger::Describe(TypeBuilder<QualifyTrigger>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Common.QualifyTrigger");
    type.Base<Component>();
}
LIST_TYPE(QualifyTrigger);

void QualifyTrigger::OnTriggerEnter(const Touch& touch)
{
    const ObjectRef<PawnController> pawn = PawnManager::GetPawnPlayedHere(touch.Other);
    if (pawn && OnReachCallback)
        OnReachCallback(pawn->PawnPlayer, *pawn);
}

} // namespace Kwex::Valdor
