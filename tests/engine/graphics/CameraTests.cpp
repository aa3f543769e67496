/*
 * Follows points from the world to the screen and back through a camera that looks along x, and
 * checks that the drawing matrices agree with that mapping. Further tests draw pictures, by
 * stepping the engine or by asking a camera directly, and record who is told about them and in
 * which order.
 */
#include "engine/graphics/Camera.h"
#include "engine/graphics/Renderer.h"
#include "engine/platform/Screen.h"
#include "tests/support/EngineTest.h"

namespace Orbis {
namespace {

class Cameras : public EngineTest {
protected:
    // Runs after Viewer has been built, as members are initialised before the constructor's body.
    // The camera thus has to pick up the new screen size later.
    Cameras() { Engine::Get<Screen>().Resize(800, 400); }

    /// Looks along x, so that z lies to its left. Its scale must not count.
    Camera& Viewer = *Build(R"({"position": [1, 2, 3], "rotation": [0, 90, 0], "scale": 3,
        "components": [{"_t": "Camera", "FieldOfView": 90, "OrthographicSize": 2}]})")
                          .Find<Camera>();
};

TEST_F(Cameras, MapPointsToTheScreenAndBack)
{
    const struct {
        bool IsOrthographic;
        Vector3 World;
        Vector3 OnScreen;
    } cases[] = {
        {false, {11, 2, 3}, {400, 200, 10}},
        {false, {11, 12, -17}, {800, 400, 10}},
        {false, {6, -3, 13}, {0, 0, 5}},
        {false, {-4, 2, 3}, {400, 200, -5}},
        {true, {51, 3, 1}, {600, 300, 50}},
    };
    for (const auto& [isOrthographic, world, onScreen] : cases) {
        Viewer.IsOrthographic = isOrthographic;
        EXPECT_LT(glm::distance(Viewer.WorldToScreen(world), onScreen), 0.01f) << onScreen.x << ' ' << onScreen.z;
        EXPECT_LT(glm::distance(Viewer.ScreenToWorld(onScreen), world), 0.01f) << onScreen.x << ' ' << onScreen.z;
        // The matrices give -1 to 1 on each axis, which adding 1 and multiplying by half the
        // screen turns into pixels.
        const Vector4 clip = Viewer.Projection() * Viewer.View() * Vector4(world, 1);
        EXPECT_LT(glm::distance((Vector2(clip) / clip.w + 1.0f) * Vector2(400, 200), Vector2(onScreen)), 0.01f) << "as drawn";
    }
}

TEST_F(Cameras, FindTheLocalPointOfAPlane)
{
    // A z scale of 0 leaves the matrix without an inverse, so the plane cannot be found by simply
    // inverting it.
    SceneObject& plane = Build(R"({"position": [11, 2, 3], "rotation": [0, 90, 0], "scale": [0.5, 0.5, 0]})");
    const std::optional<Vector2> local = Viewer.ScreenToLocal({600, 100}, plane.LocalToWorld());
    ASSERT_TRUE(local);
    // The pixel is 10 to the right and 5 down at depth 10, which the plane's scale of 0.5 doubles.
    EXPECT_LT(glm::distance(*local, Vector2(20, -10)), 0.01f);

    plane.SetPosition({-9, 2, 3});
    EXPECT_FALSE(Viewer.ScreenToLocal({600, 100}, plane.LocalToWorld())) << "behind the camera";
}

TEST_F(Cameras, AreAnnouncedInTheirOrderAlsoWithoutADisplay)
{
    Camera& earlier = *Build(R"({"components": [{"_t": "Camera", "Order": -1}]})").Find<Camera>();
    std::vector<Camera*> announced;
    const Subscription listening
        = Engine::Get<Renderer>().Rendered.Subscribe([&](Camera& camera) { announced.push_back(&camera); });
    Step();
    EXPECT_EQ(announced, (std::vector{&earlier, &Viewer}));
    // First gives the camera that was built first here, although the other one is drawn before it.
    EXPECT_EQ(Camera::First().Get(), &Viewer);

    Viewer.SetEnabled(false);
    announced.clear();
    // Draws even a disabled camera, while the Step after it leaves that camera out.
    Viewer.DrawNow();
    Step();
    EXPECT_EQ(announced, (std::vector{&Viewer, &earlier}));
    EXPECT_EQ(Camera::First().Get(), &earlier);
}

struct Onlooker final : Component {
    static void Describe(TypeBuilder<Onlooker>& type)
    {
        type.Name("Test.Onlooker");
        type.Base<Component>();
    }

    void OnRendered() override { Seen++; }

    int Seen = 0;
};

TEST_F(Cameras, TellRunningComponentsOnceForEachPicture)
{
    const Onlooker& onlooker = NewObject("Onlooker").Add<Onlooker>();
    Build(R"({"components": [{"_t": "Camera"}]})");
    Step();
    // One Step draws both cameras, and each picture counts.
    EXPECT_EQ(onlooker.Seen, 2);
    Viewer.DrawNow();
    EXPECT_EQ(onlooker.Seen, 3);
}

} // namespace
} // namespace Orbis
