#include "engine/canvas/Rectangle.h"
#include "engine/graphics/Camera.h"
#include "tests/scenes/Steps.h"

namespace Orbis {
namespace {

/// Widens its camera's view as far as a canvas has grown in height, so that the world and what is laid over it stay together
/// in a window of any shape.
class ZoomsWithCanvas final : public Component {
public:
    static void Describe(TypeBuilder<ZoomsWithCanvas>& type)
    {
        type.Name("Tests.ZoomsWithCanvas");
        type.Base<Component>();
        type.Required("Canvas", &ZoomsWithCanvas::Canvas);
        type.Member("Height", &ZoomsWithCanvas::Height);
    }

private:
    void OnCreated() override { AuthoredSlope = std::tan(glm::radians(Owner().Find<Camera>()->FieldOfView / 2)); }

    void OnUpdate() override
    {
        const float growth = std::max(Rectangle::Require(*Canvas).Size().y / Height, 1.0f);
        Owner().Find<Camera>()->FieldOfView = 2 * glm::degrees(std::atan(AuthoredSlope * growth));
    }

    ObjectRef<SceneObject> Canvas;
    float Height = 720; // of the canvas for which the camera was set up
    float AuthoredSlope = 0;
};

LIST_TYPE(ZoomsWithCanvas);

} // namespace
} // namespace Orbis
