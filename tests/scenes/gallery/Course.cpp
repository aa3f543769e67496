/*
 * Shows a course with its runners under three lights, with another move for each. It first checks
 * that all the runners are in front of the camera, where the depth on the screen is positive. Each
 * step then replaces the light object and starts the move on every figure below the course.
 */
#include "engine/assets/Templates.h"
#include "engine/graphics/Camera.h"
#include "engine/toys/Figure.h"
#include "tests/scenes/Steps.h"

namespace Orbis {
namespace {

class CourseSteps final : public Steps {
public:
    static void Describe(TypeBuilder<CourseSteps>& type)
    {
        type.Name("Tests.CourseSteps");
        type.Base<Steps>();
    }

private:
    Task<> Play() override
    {
        const Camera& camera = At<Camera>("Course/Camera");
        for (const ObjectRef<SceneObject>& fellow : At("Course/Fellows").Children())
            Expect(camera.WorldToScreen(fellow->Position()).z > 0, "every runner is before the camera");

        for (const auto& [light, move] : {std::pair("Dusk", "Cheer"), std::pair("Night", "Dizzy"), std::pair("Noon", "Run")}) {
            co_await Step(light);
            // Each round looks the light up by this path again, so the object made from a light
            // template must bear the same name.
            At("Course/Light").Destroy();
            Instantiate(std::string("templates/lights/") + light + ".json", &At("Course"));
            for (const ObjectRef<Figure>& figure : At("Course").FindAllBelow<Figure>())
                figure->Play(move);
        }
    }
};

LIST_TYPE(CourseSteps);

} // namespace
} // namespace Orbis
