#include "engine/base/Maths.h"
#include "engine/base/Random.h"
#include "engine/host/Engine.h"
#include "engine/objects/Component.h"
#include "engine/objects/SceneObject.h"
#include "game/Valdor.h"

#include <glm/gtc/quaternion.hpp>

namespace Kwex::Valdor {

namespace {

Vector3 AnyPointOf(const SceneObject& area)
{
    return area.ToWorld({Random::Range(-0.5f, 0.5f), Random::Range(-0.5f, 0.5f), Random::Range(-0.5f, 0.5f)});
}

/// Where bees fly to, and where they start over. Each area is its object's unit cube.
class BeeTravellingDestination final : public Component {
public:
    static void Describe(TypeBuilder<BeeTravellingDestination>& type)
    {
        type.Name("Kwex.Valdor.BeeTravellingDestination");
        type.Base<Component>();
        type.Required("DestinationArea", &BeeTravellingDestination::DestinationArea);
        type.Required("RespawnArea", &BeeTravellingDestination::RespawnArea);
    }

    ObjectRef<SceneObject> DestinationArea;
    ObjectRef<SceneObject> RespawnArea;
};

/// A toy that crosses high above the course and touches nobody. Each client has its own.
class BeeTravelling final : public Component {
public:
    static void Describe(TypeBuilder<BeeTravelling>& type)
    {
        type.Name("Kwex.Valdor.BeeTravelling");
        type.Base<Component>();
        type.Required("Destination", &BeeTravelling::Destination);
        type.Member("MoveSpeed", &BeeTravelling::MoveSpeed);
        type.Required("MaxZ", &BeeTravelling::MaxZ);
    }

private:
    void OnStarted() override { SetOut(); }

    void OnStep() override
    {
        if (Owner().Position().z < MaxZ)
            return Owner().SetPosition(Owner().Position() + Owner().Rotation() * Forward * (Speed * Engine::StepSeconds()));
        Owner().SetPosition(AnyPointOf(*Destination->RespawnArea));
        SetOut();
    }

    void SetOut()
    {
        const Vector3 way = AnyPointOf(*Destination->DestinationArea) - Owner().Position();
        Owner().SetRotation(glm::quatLookAtLH(glm::normalize(way), Up));
        Speed = Random::Range(MoveSpeed.x, MoveSpeed.y);
    }

    ObjectRef<BeeTravellingDestination> Destination;
    Vector2 MoveSpeed{3, 6}; // the lowest and the highest
    float MaxZ = 0;          // in the world: there it starts over
    float Speed = 0;
};

LIST_TYPE(BeeTravellingDestination, BeeTravelling);

} // namespace

} // namespace Kwex::Valdor
