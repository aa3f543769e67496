#pragma once
#include "engine/objects/Component.h"
#include "engine/objects/Event.h"
#include "game/match/playfield/Movers.h"
#include "game/modes/memorydoors/DoorType.h"

namespace Orbis {
class Animator;
}

namespace Kwex::Valdor {

class MmdDoorView;
class Vfx;

/// What the monster spits. Its clip slides it down the pier, and ends it.
class MmdObjectController : public Component, public IMover {
public:
    static void Describe(TypeBuilder<MmdObjectController>& type);

    void ApplySpeedModifier(float speed);

    Event<MmdObjectController&> OnDespawned;

private:
    void SelfDestruct();

    ObjectRef<Orbis::Animator> Animator;
    ObjectRef<Vfx> VfxDespawnPoof;
};

class MmdObstacleController final : public MmdObjectController {
public:
    static void Describe(TypeBuilder<MmdObstacleController>& type);
};

class MmdWallController final : public MmdObjectController {
public:
    static void Describe(TypeBuilder<MmdWallController>& type);

    /// A sequence of another length is logged, and changes nothing.
    void SetDoorSequence(const WallSet& sequence);

    std::vector<ObjectRef<MmdDoorView>> Doors;
};

} // namespace Kwex::Valdor
