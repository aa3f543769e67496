#include "engine/graphics/Camera.h"
#include "engine/objects/Component.h"
#include "engine/objects/SceneObject.h"
#include "game/Valdor.h"
#include "game/match/GameWorldEssentials.h"
#include "game/match/camera/CameraManager.h"

namespace Kwex::Valdor {

namespace {

/// For what stands across the course at the camera's height: it folds up while the camera passes. Its object must have no scale.
class CameraDodger final : public Component {
public:
    static void Describe(TypeBuilder<CameraDodger>& type)
    {
        type.Name("Kwex.Valdor.Controller.GameMode.Common.InGameCamera.CameraDodger");
        type.Base<Component>();
        type.Member("GoneWithin", &CameraDodger::GoneWithin);
        type.Member("WholeFrom", &CameraDodger::WholeFrom);
    }

private:
    void OnLateUpdate() override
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

    // From the camera, along the object's z.
    float GoneWithin = 6;
    float WholeFrom = 9;

    float Shown = 1;
};

LIST_TYPE(CameraDodger);

} // namespace

} // namespace Kwex::Valdor
