#include "engine/cameras/OrbitBody.h"
#include "engine/cameras/VirtualCamera.h"
#include "engine/canvas/CanvasGroup.h"
#include "game/match/camera/CameraManager.h"
#include "game/modes/bumpers/CprScene.h"
#include "game/pawns/VectorExtensions.h"
#include "game/pawns/movement/PawnMovementController.h"
#include "tests/game/match/ScriptedRound.h"

namespace Kwex::Valdor {
namespace {

/// What the one who runs the bumper race gets to see.
class ViewOfTheCourse : public ScriptedRound {
protected:
    void SetUp() override
    {
        Open<CprSceneData>(SessionType::Cpr);
        AddPlayer<Ecs::LocalPlayerTag>(0);
        TickFor(0.5);
    }

    static void SetDown(Vector3 place) { LocalPawn()->MovementController->SetPosition(place, NoRotation); }
};

TEST_F(ViewOfTheCourse, TheCameraComesBeforeAPostThatWouldHideThePawnButPassesItAlongTheFence)
{
    const VirtualCamera& camera = *World().CameraManager->BaseCamera;
    const auto distanceWith = [&](Vector3 place, float angle) {
        SetDown(place);
        camera.GetBody<OrbitBody>()->Angle = angle;
        TickFor(1.5);
        return Distance2d(camera.Owner().Position(), place);
    };
    EXPECT_GT(distanceWith({9.4f, 0.1f, 11}, 0), 8.5);
    EXPECT_LT(distanceWith({7.4f, 0.1f, 11}, -45), 4.2); // the post stands at 10.4, 8
}

TEST_F(ViewOfTheCourse, WhoIsThrownOverTheFenceIsWarnedAndWhoWaitsAtTheGoalIsNot)
{
    const CanvasGroup& warning = *Display().Owner().At("SafeArea/Hud/Top/Notice/OutOfBounds").Find<CanvasGroup>();
    const auto hoverAt = [&](Vector3 place) {
        for (double seconds = 0; seconds < 2; seconds += HeadlessFrameSeconds) {
            SetDown(place);
            Tick();
        }
    };
    hoverAt({13, 6, 30});
    EXPECT_EQ(warning.Alpha(), 1);

    SetDown({0, 0.1f, 3});
    TickFor(1);
    LocalPawn()->Qualify();
    TickFor(2.5);
    EXPECT_EQ(warning.Alpha(), 0);
}

} // namespace
} // namespace Kwex::Valdor
