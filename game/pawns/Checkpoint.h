#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Orbis {
class Collider;
}

namespace Kwex::Valdor {

class Spawner;

/// A volume that puts a pawn that enters it back at a spawner.
class Checkpoint final : public Component {
public:
    static void Describe(TypeBuilder<Checkpoint>& type);

    ObjectRef<Collider> BoxCollider;
    ObjectRef<Spawner> LinkedSpawner;
    bool TeleportOnContact = false; // whatever its name says, it moves pawns only while this is off

private:
    void OnTriggerEnter(const Touch& touch) override;
};

} // namespace Kwex::Valdor
