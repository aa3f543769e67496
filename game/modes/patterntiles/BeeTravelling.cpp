#include "game/modes/patterntiles/BeeTravelling.h"

#include "engine/base/Random.h"
#include "engine/host/Engine.h"
#include "engine/objects/SceneObject.h"

#include <glm/gtc/quaternion.hpp>

namespace Kwex::Valdor {

static Vector3 AnyPointOf(const SceneObject& area)
{
    return area.ToWorld({Random::Range(-0.5f, 0.5f), Random::Range(-0.5f, 0.5f), Random::Range(-0.5f, 0.5f)});
}

void BeeTravellingDestination::Describe(TypeBuilder<BeeTravellingDestination>& type)
{
    type.Name("Kwex.Valdor.BeeTravellingDestination");
    type.Base<Component>();
    type.Required("DestinationArea", &BeeTravellingDestination::DestinationArea);
    type.Required("RespawnArea", &BeeTravellingDestination::RespawnArea);
}
LIST_TYPE(BeeTravellingDestination);

void BeeTravelling::Describe(TypeBuilder<BeeTravelling>& type)
{
    type.Name("Kwex.Valdor.BeeTravelling");
    type.Base<Component>();
    type.Required("Destination", &BeeTravelling::Destination);
    type.Member("MoveSpeed", &BeeTravelling::MoveSpeed);
    type.Required("MaxZ", &BeeTravelling::MaxZ);
}
LIST_TYPE(BeeTravelling);

void BeeTravelling::SetOut()
{
    const Vector3 way = AnyPointOf(*Destination->DestinationArea) - Owner().Position();
    Owner().SetRotation(glm::quatLookAtLH(glm::normalize(way), Up));
    Speed = Random::Range(MoveSpeed.x, MoveSpeed.y);
}

void BeeTravelling::OnStep()
{
    if (Owner().Position().z < MaxZ)
        return Owner().SetPosition(Owner().Position() + Owner().Rotation() * Forward * (Speed * Engine::StepSeconds()));
    Owner().SetPosition(AnyPointOf(*Destination->RespawnArea));
    SetOut();
}

} // namespace Kwex::Valdor
