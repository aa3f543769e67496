#include "engine/objects/Component.h"
#include "engine/physics/Touch.h"
#include "game/Valdor.h"
#include "game/match/PawnManager.h"
#include "game/pawns/PawnController.h"
#include "game/pawns/Spawner.h"
#include "game/pawns/movement/PawnMovementController.h"

namespace Kwex::Valdor {

namespace {

/// A volume that puts a pawn that enters it back at a spawner.
class Checkpoint final : public Component {
public:
    static void Describe(TypeBuilder<Checkpoint>& type)
    {
        type.Name("Kwex.Valdor.Checkpoint");
        type.Base<Component>();
        type.Member("BoxCollider", &Checkpoint::BoxCollider);
        type.Required("LinkedSpawner", &Checkpoint::LinkedSpawner);
        type.Member("TeleportOnContact", &Checkpoint::TeleportOnContact);
    }

    ObjectRef<Collider> BoxCollider;
    ObjectRef<Spawner> LinkedSpawner;
    bool TeleportOnContact = false; // whatever its name says, it moves pawns only while this is off

private:
    void OnTriggerEnter(const Touch& touch) override
    {
        const ObjectRef<PawnController> pawn = PawnManager::GetPawnController(touch.Other);
        if (!pawn || TeleportOnContact)
            return;
        Body& body = *pawn->MovementController->Body;
        body.SetVelocity({});
        body.MovePosition(LinkedSpawner->Owner().Position());
        body.MoveRotation(LinkedSpawner->Owner().Rotation());
    }
};

LIST_TYPE(Checkpoint);

} // namespace

} // namespace Kwex::Valdor
