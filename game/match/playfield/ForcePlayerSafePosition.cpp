#include "game/match/playfield/ForcePlayerSafePosition.h"

#include "engine/base/Random.h"
#include "engine/physics/Touch.h"
#include "game/match/PawnManager.h"
#include "game/pawns/PawnController.h"
#include "game/pawns/movement/PawnMovementController.h"

namespace Kwex::Valdor {

void ForcePlayerSafePosition::Describe(TypeBuilder<ForcePlayerSafePosition>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Common.Gameplay.ForcePlayerSafePosition");
    type.Base<Component>();
    type.Required("Checkpoint", &ForcePlayerSafePosition::Checkpoint);
    type.Member("RespawnPositionVariance", &ForcePlayerSafePosition::RespawnPositionVariance);
}
LIST_TYPE(ForcePlayerSafePosition);

void ForcePlayerSafePosition::OnTriggerEnter(const Touch& touch)
{
    const ObjectRef<PawnController> pawn = PawnManager::GetPawnPlayedHere(touch.Other);
    if (!pawn)
        return;
    const Vector3 shares{Random::Range(-1.f, 1.f), Random::Range(-1.f, 1.f), Random::Range(-1.f, 1.f)};
    pawn->MovementController->ForceSafePosition(*Checkpoint, shares * RespawnPositionVariance);
}

} // namespace Kwex::Valdor
