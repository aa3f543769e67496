#include "engine/host/Engine.h"
#include "engine/objects/Component.h"
#include "engine/objects/SceneObject.h"
#include "engine/platform/Screen.h"
#include "game/Valdor.h"

#include <optional>

namespace Kwex::Valdor {

namespace {

/// Another place for something in the world, such as a camera, while the screen is higher than wide.
class UprightPlace final : public Component {
public:
    static void Describe(TypeBuilder<UprightPlace>& type)
    {
        type.Name("Kwex.Valdor.UprightPlace");
        type.Base<Component>();
        type.Member("Position", &UprightPlace::Position);
        type.Member("Rotation", &UprightPlace::Angles);
        type.Member("Scale", &UprightPlace::Scale);
    }

private:
    void OnCreated() override
    {
        WidePosition = Owner().LocalPosition();
        WideAngles = Owner().LocalAnglesAsSet();
        WideScale = Owner().LocalScale();
        Engine::Get<Screen>().Changed.Subscribe(*this, &UprightPlace::Follow);
        Follow();
    }

    void Follow()
    {
        const Vector2 size = Engine::Get<Screen>().Size();
        const bool isUpright = size.x < size.y;
        Owner().SetLocalPosition(isUpright && Position ? *Position : WidePosition);
        Owner().SetLocalAngles(isUpright && Angles ? *Angles : WideAngles);
        Owner().SetLocalScale(isUpright && Scale ? Vector3(*Scale) : WideScale);
    }

    std::optional<Vector3> Position;
    std::optional<Vector3> Angles;
    std::optional<float> Scale;
    Vector3 WidePosition{0};
    Vector3 WideAngles{0};
    Vector3 WideScale{1};
};

LIST_TYPE(UprightPlace);

} // namespace

} // namespace Kwex::Valdor
