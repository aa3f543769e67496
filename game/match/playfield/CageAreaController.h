#pragma once
#include "engine/objects/Component.h"
#include "engine/objects/Event.h"
#include "game/Valdor.h"

#include <map>
#include <set>

namespace Orbis {
class Collider;
}

namespace Kwex::Valdor {

class PawnController;
class Vfx;

/// Knows who stands in a cage, whoever plays them, and works its door of light. The door begins closed.
class CageAreaController final : public Component {
public:
    static void Describe(TypeBuilder<CageAreaController>& type);

    void Init() { PlayersOnCage.clear(); }
    void Open() { SetOpen(true); }
    void Close() { SetOpen(false); }

    /// By the player's index.
    bool IsCaged(int index) const { return PlayersOnCage.contains(index); }

    Event<PawnController&> OnPlayerEntered;
    Event<PawnController&> OnPlayerExited;
    ObjectRef<SceneObject> RespawnPosition;

private:
    void OnTriggerEnter(const Touch& touch) override;
    void OnTriggerExit(const Touch& touch) override;
    void SetOpen(bool isOpen);

    ObjectRef<SceneObject> LaserDoorCollider;
    ObjectRef<Vfx> VfxCage;
    // By index, with the colliders that are inside: a catch switches one of them off, and the pawn is still there.
    std::map<int, std::set<const Collider*>> PlayersOnCage;
    bool IsOpen = false;
};

} // namespace Kwex::Valdor
