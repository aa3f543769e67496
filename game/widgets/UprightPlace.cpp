#include "engine/cameras/VirtualCamera.h"
#include "engine/host/Engine.h"
#include "engine/objects/Component.h"
#include "engine/objects/SceneObject.h"
#include "engine/platform/Screen.h"
#include "game/Valdor.h"

#include <optional>

namespace Kwex::Valdor {

namespace {

/// Another place for something in the world, such as a view, while the screen is higher than wide.
class UprightPlace final : public Component {
public:
    static void Describe(TypeBuilder<UprightPlace>& type)
    {
        type.Name("Kwex.Valdor.UprightPlace");
        type.Base<Component>();
        type.Member("Position", &UprightPlace::Position);
        type.Member("Rotation", &UprightPlace::Angles);
        type.Member("Scale", &UprightPlace::Scale);
        type.Member("LeastWidth", &UprightPlace::LeastWidth);
    }

private:
    void OnCreated() override
    {
        WidePosition = Owner().LocalPosition();
        WideAngles = Owner().LocalAnglesAsSet();
        WideScale = Owner().LocalScale();
        if (LeastWidth)
            WideLeastWidth = Owner().Find<VirtualCamera>()->LeastWidth;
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
        if (LeastWidth)
            Owner().Find<VirtualCamera>()->LeastWidth = isUpright ? *LeastWidth : WideLeastWidth;
    }

    std::optional<Vector3> Position;
    std::optional<Vector3> Angles;
    std::optional<float> Scale;
    std::optional<float> LeastWidth; // of the virtual camera beside it
    Vector3 WidePosition{0};
    Vector3 WideAngles{0};
    Vector3 WideScale{1};
    float WideLeastWidth = 0;
};

LIST_TYPE(UprightPlace);

} // namespace

} // namespace Kwex::Valdor
