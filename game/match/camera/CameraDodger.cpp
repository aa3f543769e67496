#include "game/match/camera/CameraDodger.h"

#include "engine/graphics/Camera.h"
#include "engine/objects/SceneObject.h"
#include "game/match/GameWorldEssentials.h"
#include "game/match/camera/CameraManager.h"

namespace Kwex::Valdor {

void CameraDodger::Describe(TypeBuilder<CameraDodger>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Common.InGameCamera.CameraDodger");
    type.Base<Component>();
    type.Member("GoneWithin", &CameraDodger::GoneWithin);
    type.Member("WholeFrom", &CameraDodger::WholeFrom);
}
LIST_TYPE(CameraDodger);

void CameraDodger::OnLateUpdate()
{
    constexpr float Speck = 0.001f; // nothing can be drawn at a scale of 0
    const ObjectRef<GameWorldEssentials> world = GameWorldEssentials::Essentials;
    if (!world)
        return;
    const Vector3 toCamera = world->CameraManager->Camera->Owner().Position() - Owner().Position();
    const float distance = std::abs(glm::dot(toCamera, Owner().Rotation() * Forward));
    const float shown = std::max(glm::smoothstep(GoneWithin, WholeFrom, distance), Speck);
    if (std::exchange(Shown, shown) != shown)
        Owner().SetLocalScale(Vector3(shown));
}

} // namespace Kwex::Valdor
