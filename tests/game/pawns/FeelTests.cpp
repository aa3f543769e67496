#include "engine/graphics/Camera.h"
#include "engine/input/Input.h"
#include "game/match/camera/CameraManager.h"
#include "game/match/input/InputManager.h"
#include "tests/game/pawns/PawnTest.h"

namespace Kwex::Valdor {
namespace {

/// The local player's pawn under real keys, with the round's own input and camera.
class Feel : public PawnTestAtBothSteps {
protected:
    struct Flight {
        float Height = 0;
        float Length = 0;
        double Seconds = 0;
    };

    void Begin(GameInputType input = GameInputType::Jump, Vector3 place = {0, 0.05f, -30})
    {
        SceneObject& presentation = Instantiate("templates/match/Presentation.json", Yard->Root.Get());
        Cameras = Yard->World().CameraManager = presentation.FindBelow<CameraManager>();
        const ObjectRef<InputManager> controls = presentation.FindBelow<InputManager>();
        Cameras->Init();
        controls->Init(input, GameCameraType::Orbital, false, {});
        Pawn = Spawn(PossessorMode::LocalPlayer, place);
        Cameras->SetupCameraOnPlayer(Pawn->Owner(), NoRotation);
        controls->RegisterListener(Pawn->InputListener());
        Pawn->SetActionsListener(controls);
        controls->Enable();
        Play(1);
    }

    static void Hold(Control key) { Engine::Get<Input>().Send(ControlChange{key, {1, 0}}); }
    static void LetGo(Control key) { Engine::Get<Input>().Send(ControlChange{key, {0, 0}}); }
    bool IsGrounded() const { return Pawn->MovementController->IsGrounded; }
    double SecondsToRun() const
    {
        return SecondsUntil([this] { return SpeedOf(*Pawn) >= 0.9f * Pawn->GameplayConfig->RunningSpeed; });
    }

    Flight Jump(double heldFor, bool divesAtTheTop = false) const
    {
        const Vector3 start = PlaceOf(*Pawn);
        Flight flight;
        Hold(Control::Space);
        do {
            Frame();
            flight.Seconds += FrameSeconds();
            flight.Height = std::max(flight.Height, PlaceOf(*Pawn).y - start.y);
            if (flight.Seconds >= heldFor && StateOf(*Pawn) == "Jump")
                LetGo(Control::Space);
            else if (divesAtTheTop && StateOf(*Pawn) == "JumpFall" && BodyOf(*Pawn).Velocity().y < 1)
                Hold(Control::Space);
        } while (flight.Seconds < 0.1 || (!IsGrounded() && flight.Seconds < 5));
        LetGo(Control::Space);
        flight.Length = PlaceOf(*Pawn).z - start.z;
        return flight;
    }

    ObjectRef<CameraManager> Cameras;
    ObjectRef<PawnController> Pawn;
};

TEST_P(Feel, APawnAnswersAtOnceRunsSoonAndStopsShort)
{
    Begin();
    const Vector3 start = Pawn->Owner().Position();
    Hold(Control::W);
    const double answer = SecondsUntil([&] { return Pawn->Owner().Position().z > start.z + 0.005f; });
    EXPECT_LE(answer, 3.01 * FrameSeconds());
    EXPECT_LE(answer + SecondsToRun(), 0.35);

    Play(1);
    EXPECT_NEAR(SpeedOf(*Pawn), 7, 0.05);
    EXPECT_EQ(MoveOf(*Pawn), "Run");
    LetGo(Control::W);
    EXPECT_LE(SecondsUntil([&] { return SpeedOf(*Pawn) < 0.2f; }), 0.301);
    Play(0.5);
    EXPECT_EQ(MoveOf(*Pawn), "Idle");

    const float floor = Pawn->Owner().Position().y;
    Hold(Control::Space);
    EXPECT_LE(SecondsUntil([&] { return Pawn->Owner().Position().y > floor + 0.01f; }), 3.01 * FrameSeconds());
}

TEST_P(Feel, HoldingJumpsHigherAndDivingFurther)
{
    Begin();
    Hold(Control::W);
    Play(0.6);
    const Flight tap = Jump(0);
    Frame();
    Frame();
    EXPECT_LE(2 * FrameSeconds() + SecondsToRun(), 0.301);
    Play(0.5);
    const Flight held = Jump(0.35);
    Play(0.6);
    const Flight dive = Jump(0.35, true);
    Frame();
    EXPECT_EQ(MoveOf(*Pawn), "Roll");
    EXPECT_LE(FrameSeconds() + SecondsToRun(), 0.301);

    EXPECT_NEAR(tap.Height, 1.2, 0.15);
    EXPECT_NEAR(held.Height, 2.15, 0.2);
    EXPECT_LE(held.Seconds, 1);
    EXPECT_NEAR(held.Length, 6.2, 0.5);
    EXPECT_GE(dive.Length, held.Length + 1.5);
}

TEST_P(Feel, InSlowFramesEachTapCountsOnce)
{
    Begin();
    Engine::Get<Quality>().FrameCap = 8;
    const auto tap = [] {
        Hold(Control::Space);
        LetGo(Control::Space);
    };
    tap();
    float height = 0;
    Play(1.5, [&] { height = std::max(height, PlaceOf(*Pawn).y); });
    EXPECT_NEAR(height, 1.2, 0.2);
    EXPECT_EQ(StateOf(*Pawn), "Idle");

    for (const int framesBetween : {0, 1, 2}) {
        tap();
        Play(framesBetween * FrameSeconds());
        tap();
        Play(2 * FrameSeconds());
        EXPECT_EQ(MoveOf(*Pawn), "Dive") << framesBetween;
        Play(1.5);
    }
}

TEST_P(Feel, ALandingBrakesNoLongerInSlowFrames)
{
    Begin();
    const auto run = [&](int framesPerSecond) {
        Engine::Get<Quality>().FrameCap = framesPerSecond;
        Pawn->MovementController->SetPosition({0, 0.05f, -30}, NoRotation);
        Hold(Control::W);
        Play(1);
        const float start = PlaceOf(*Pawn).z;
        for (int jump = 0; jump < 3; jump++) {
            Hold(Control::Space);
            Play(0.25);
            LetGo(Control::Space);
            Play(1);
        }
        LetGo(Control::W);
        Play(1);
        return PlaceOf(*Pawn).z - start;
    };
    EXPECT_NEAR(run(8), run(32), 1);
}

TEST_P(Feel, AJumpCountsJustPastAnEdgeAndIsADiveAfterThat)
{
    Begin();
    for (const auto [lateBy, doesRise] : {std::pair{0.1, true}, std::pair{0.3, false}}) {
        Pawn->MovementController->SetPosition({0, 0.05f, 34}, NoRotation);
        BodyOf(*Pawn).SetVelocity({});
        Hold(Control::W);
        SecondsUntil([&] { return PlaceOf(*Pawn).z > 40; });
        Play(lateBy);
        Hold(Control::Space);
        Play(0.3);
        EXPECT_EQ(PlaceOf(*Pawn).y > 0.5f, doesRise) << lateBy;
        EXPECT_EQ(MoveOf(*Pawn), doesRise ? "Jump" : "Dive");
        LetGo(Control::Space);
    }
}

TEST_P(Feel, InASteadyRunTheCameraKeepsItsDistance)
{
    Begin();
    Hold(Control::W);
    Play(3);
    const auto distance = [&] { return glm::distance(Cameras->Camera->Owner().Position(), Pawn->Owner().Position()); };
    float before = distance();
    Play(3, [&] { ASSERT_NEAR(distance(), std::exchange(before, distance()), 0.02); });
}

TEST_P(Feel, ADashCoversFiveMetresAndThenWaitsForItsCooldown)
{
    Yard->Mode->LocalPlayerGameplayConfig = AssetRef<PawnGameplayConfig>("pawns/Dashing.json");
    Begin(GameInputType::Dash);
    const auto dash = [&] {
        const float start = PlaceOf(*Pawn).z;
        Hold(Control::Space);
        Play(0.8);
        LetGo(Control::Space);
        Frame();
        return PlaceOf(*Pawn).z - start;
    };
    EXPECT_NEAR(dash(), 5, 0.5);
    EXPECT_NEAR(dash(), 0, 0.05);
    Play(0.5);
    EXPECT_NEAR(dash(), 5, 0.5);
}

AT_BOTH_STEPS(Feel);

} // namespace
} // namespace Kwex::Valdor
