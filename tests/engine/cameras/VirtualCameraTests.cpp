/*
 * Runs a rig of virtual cameras, from which the CameraBrain picks the enabled one with the highest
 * priority and moves the real camera to it. The tests enable cameras, move the Runner or force a
 * pose, step the engine, and then read the position of Main. Orbit is enabled from the start and
 * follows the Runner, while Still, Framing and the Wall wait until a test switches them on.
 */
#include "engine/cameras/CameraBrain.h"
#include "engine/cameras/OrbitBody.h"
#include "engine/cameras/VirtualCamera.h"
#include "engine/graphics/Camera.h"
#include "tests/support/EngineTest.h"

namespace Orbis {
namespace {

MATCHER_P(IsAt, place, "")
{
    *result_listener << "which is (" << arg.x << ", " << arg.y << ", " << arg.z << ")";
    return glm::distance(arg, place) < 0.02f;
}

class VirtualCameras : public EngineTest {
protected:
    // Members are initialised in the order of their declaration, so the rig has to stay above the
    // references that look into it.
    SceneObject& Rig = Build(R"({"name": "Rig", "children": [
        {"name": "Main", "components": [{"_t": "Camera"}, {"_t": "CameraBrain", "DefaultBlendTime": 1}]},
        {"name": "Runner"},
        {"name": "Orbit", "components": [
            {"_t": "VirtualCamera", "Follow": "../Runner", "LookAt": "../Runner", "FarClip": 100},
            {"_t": "OrbitBody", "FollowOffset": [0, 0, -10], "Damping": [0.2, 0.5, 0.2], "Walls": ["Wall"]}]},
        {"name": "Still", "position": [20, 0, -10], "components": [
            {"_t": "VirtualCamera", "Enabled": false, "Priority": 20, "FieldOfView": 30, "FarClip": 300}]},
        {"name": "Framing", "rotation": [90, 0, 0], "components": [
            {"_t": "VirtualCamera", "Enabled": false, "Priority": 30, "Follow": "../Runner"},
            {"_t": "FramingBody", "CameraDistance": 24, "Bounds": "../Box"}]},
        {"name": "Box", "position": [0, 24, 0], "components": [{"_t": "BoxCollider", "Size": [10, 10, 10], "IsTrigger": true}]},
        {"name": "Wall", "active": false, "layer": "Wall", "position": [0, 0, -6], "components": [{"_t": "BoxCollider", "Size": [9, 9, 2]}]}]})");
    SceneObject& Main = Rig.At("Main");
    SceneObject& Runner = Rig.At("Runner");
    CameraBrain& Brain = *Main.Find<CameraBrain>();

    VirtualCamera& Named(std::string_view name) { return *Rig.At(name).Find<VirtualCamera>(); }
};

TEST_F(VirtualCameras, TheBrainCutsToTheFirstAndBlendsToAHigherOne)
{
    Step();
    EXPECT_THAT(Main.Position(), IsAt(Vector3(0, 0, -10)));

    Named("Still").SetEnabled(true);
    // Half of the blend time of 1 second brings the camera halfway from x = 0 to x = 20.
    StepFor(0.5);
    EXPECT_THAT(Main.Position(), IsAt(Vector3(10, 0, -10)));
    EXPECT_NEAR(Main.Find<Camera>()->FieldOfView, 40, 0.1);

    Named("Still").SetEnabled(false); // turned round in mid-blend, without a jump
    Step();
    EXPECT_NEAR(Main.Position().x, 10, 0.1);
    StepFor(1);
    EXPECT_THAT(Main.Position(), IsAt(Vector3(0, 0, -10)));

    // Without blend time a single step must reach the new camera, its far plane included.
    Brain.DefaultBlendTime = 0;
    Named("Still").SetEnabled(true);
    Step();
    EXPECT_THAT(Main.Position(), IsAt(Vector3(20, 0, -10)));
    EXPECT_EQ(Main.Find<Camera>()->Far, 300);
}

TEST_F(VirtualCameras, AnOrbitTakesItsAngleFromAForcedPoseAlsoBeforeItHasATarget)
{
    VirtualCamera& orbit = Named("Orbit");
    orbit.ForcePose({-1, 3, 0}, NoRotation);
    // The forced place lies to the left of the Runner, which is the offset (0, 0, -10) turned by
    // 90 degrees about the vertical. The height of 3 plays no part in the angle.
    EXPECT_NEAR(orbit.GetBody<OrbitBody>()->Angle, 90, 0.01);

    orbit.Follow = nullptr;
    // With nothing to follow, the pose behind the origin must be remembered, so that the later
    // target is seen from z = 10.
    orbit.ForcePose({0, 0, 3}, NoRotation);
    Step();
    orbit.Follow = Runner;
    Step();
    EXPECT_THAT(Main.Position(), IsAt(Vector3(0, 0, 10)));
    EXPECT_THAT(Main.Rotation() * Forward, IsAt(-Forward));
}

TEST_F(VirtualCameras, AnOrbitCutsToATargetThatIsPutFarAway)
{
    Step();
    Runner.SetPosition({0, 0, 400});
    Step();
    // Damping would leave the camera far behind, but a jump of 400 is to be followed at once: 400
    // - 10 = 390.
    EXPECT_THAT(Main.Position(), IsAt(Vector3(0, 0, 390)));
}

TEST_F(VirtualCameras, UnevenFramesDoNotShakeASteadyRun)
{
    std::vector<float> distances;
    for (int frame = 0; frame < 90; frame++) {
        // One long frame and two short ones alternate while the speed stays at 7 units a second.
        // Damping that depended on the frame length would show as a changing distance.
        const double seconds = frame % 3 ? 0.012 : 0.05;
        Runner.SetPosition(Runner.Position() + Forward * float(7 * seconds));
        Engine::Current().Step(TimeSpan::FromSeconds(seconds));
        // The first frames are left out, because the camera is still falling back to its steady
        // distance.
        if (frame > 40)
            distances.push_back(glm::distance(Main.Position(), Runner.Position()));
    }
    const auto [least, most] = std::ranges::minmax(distances);
    EXPECT_GT(least, 10.2f) << "it trails";
    EXPECT_LT(most - least, 0.002f);
}

TEST_F(VirtualCameras, AnOrbitComesBeforeAWallAtOnceAndReturnsGently)
{
    Step();
    Rig.At("Wall").SetActive(true);
    Step();
    // The Wall reaches from z = -7 to -5, so the camera stops 0.3 before its near face.
    EXPECT_THAT(Main.Position(), IsAt(Vector3(0, 0, -4.7f)));

    Rig.At("Wall").SetActive(false);
    Step(2);
    // After two steps it must still be on its way, not back at -10.
    EXPECT_GT(Main.Position().z, -6);
    StepFor(2);
    EXPECT_THAT(Main.Position(), IsAt(Vector3(0, 0, -10)));
}

TEST_F(VirtualCameras, AFramingCameraKeepsItsRotationAndStaysInItsBox)
{
    Named("Framing").SetEnabled(true);
    // No step has run yet, so the brain cuts to this camera instead of blending.
    Named("Framing").ForcePose({0, 0, 0}, NoRotation);
    Runner.SetPosition({3, 0, 40});
    Step();
    // The box spans -5 to 5 in x and z. The Runner's x of 3 fits, its z of 40 is held at 5, and
    // the distance of 24 gives the height.
    EXPECT_THAT(Main.Position(), IsAt(Vector3(3, 24, 5)));
    EXPECT_THAT(Main.Rotation() * Forward, IsAt(-Up));
}

} // namespace
} // namespace Orbis
