#pragma once
#include "engine/base/Maths.h"
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Kwex::Valdor {

/// Where bees fly to, and where they start over. Each area is its object's unit cube.
class BeeTravellingDestination final : public Component {
public:
    static void Describe(TypeBuilder<BeeTravellingDestination>& type);

    ObjectRef<SceneObject> DestinationArea;
    ObjectRef<SceneObject> RespawnArea;
};

/// A toy that crosses high above the course and touches nobody. Each client has its own.
class BeeTravelling final : public Component {
public:
    static void Describe(TypeBuilder<BeeTravelling>& type);

private:
    void OnStarted() override { SetOut(); }
    void OnStep() override;
    void SetOut();

    ObjectRef<BeeTravellingDestination> Destination;
    Vector2 MoveSpeed{3, 6}; // the lowest and the highest
    float MaxZ = 0;          // in the world: there it starts over
    float Speed = 0;
};

} // namespace Kwex::Valdor
