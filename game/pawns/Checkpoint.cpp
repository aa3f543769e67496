#include "game/pawns/Checkpoint.h"

#include "engine/physics/Touch.h"
#include "game/match/PawnManager.h"
#include "game/pawns/PawnController.h"
#include "game/pawns/Spawner.h"
#include "game/pawns/movement/PawnMovementController.h"

namespace Kwex::Valdor {

void Checkpoint::Describe(TypeBuilder<Checkpoint>& type)
{
    type.Name("Kwex.Valdor.Checkpoint");
    type.Base<Component>();
    type.Member("BoxCollider", &Checkpoint::BoxCollider);
    type.Required("LinkedSpawner", &Checkpoint::LinkedSpawner);
    type.Member("TeleportOnContact", &Checkpoint::TeleportOnContact);
}
LIST_TYPE(Checkpoint);

void Checkpoint::OnTriggerEnter(const Touch& touch)
{
    const ObjectRef<PawnController> pawn = PawnManager::GetPawnController(touch.Other);
    if (!pawn || TeleportOnContact)
        return;
    Body& body = *pawn->MovementController->Body;
    body.SetVelocity({});
    body.MovePosition(LinkedSpawner->Owner().Position());
    body.MoveRotation(LinkedSpawner->Owner().Rotation());
}

} // namespace Kwex::Valdor
