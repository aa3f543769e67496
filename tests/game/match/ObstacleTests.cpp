#include "engine/physics/Collider.h"
#include "game/match/clock/TimeSynchronizerManager.h"
#include "game/match/obstacles/KineSlider.h"
#include "game/match/obstacles/KineSpeedModifier.h"
#include "tests/game/pawns/PawnTest.h"

namespace Kwex::Valdor {
namespace {

class ObstacleTest : public PawnTestAtBothSteps {
protected:
    /// The object, under a clock that begins at 0.
    SceneObject& AddTimed(std::string_view text)
    {
        SceneObject& top = Add(fmt::format(R"({{"components": [{{"_t": "TimeSynchronizerManager"}}], "children": [{}]}})", text));
        Timer = top.Find<TimeSynchronizerManager>();
        return top.Child(0);
    }

    /// A part of the bumper race.
    SceneObject& AddPart(std::string_view name, std::string_view more)
    {
        return AddTimed(fmt::format(R"({{"template": "templates/worlds/Cpr/Obstacles.json#{}", {}}})", name, more));
    }

    SceneObject& AddVolume(std::string_view component) const
    {
        return Add(fmt::format(
            R"({{"layer": "Volume", "components": [{{"_t": "BoxCollider", "IsTrigger": true, "Size": [40, 40, 40]}}, {}]}})",
            component));
    }

    float Now() const { return Timer->GetCurrentTimeInSeconds(); }

    ObjectRef<TimeSynchronizerManager> Timer;
};
AT_BOTH_STEPS(ObstacleTest);

TEST_P(ObstacleTest, TheClockSnapsOnlyToNewsThatIsFarOff)
{
    AddTimed("{}");
    Timer->UpdateServerTime(5);
    EXPECT_EQ(Now(), 5);
    Timer->UpdateServerTime(5.08);
    EXPECT_EQ(Now(), 5);
    Play(1);
    Timer->UpdateServerTime(5.0805);
    EXPECT_NEAR(Now(), 6, 0.03);
    Timer->ForceUpdateServerTime(5.08);
    EXPECT_FLOAT_EQ(Now(), 5.08f);
}

TEST_P(ObstacleTest, ASliderIsWhereItsCycleSays)
{
    struct Case {
        const char* Members;
        float Time;
        Vector3 Offset;
    };
    for (const auto& [members, time, offset] : {Case{R"("Speed": 2)", 0, {4, 0, 4}}, {R"("Speed": 2)", 1, {4, 0, 2}},
             {R"("Speed": 2)", 5, {2, 0, 0}}, {R"("Speed": 2, "Cycle": "Loop", "TimeOffset": 1)", 2, {4, 0, 2}},
             {R"("KineSpeedMode": "TotalPeriod", "Period": 8, "Cycle": "Stop")", 9, {1, 0, 0}}, {R"("Speed": 0)", 3, {0, 0, 0}},
             {R"("KineSpeedMode": "TotalPeriod")", 3, {0, 0, 0}}}) {
        SceneObject& slider = Add(fmt::format(R"({{"components": [{{"_t": "Body", "IsKinematic": true}},
            {{"_t": "KineSlider", "Body": ".", "Waypoints": [[9, 9, 9], [4, 0, 0], [4, 0, 4]], {}}}]}})",
            members));
        EXPECT_LT(glm::distance(slider.Find<KineSlider>()->Evaluate(time), offset), 0.001) << members << " at " << time;
    }
}

TEST_P(ObstacleTest, NeitherTheWayBackNorASnapOfTheClockIsASpeed)
{
    struct Case {
        const char* Part;
        const char* Moved;
        float Fastest; // 7 m from its pivot
    };
    for (const auto& [part, moved, fastest] :
        {Case{"DriftLog", ".", 2.1f}, {"Deck", "Bar", 11.1f}, {"Gallows", "Mallet", 14.2f}}) {
        SceneObject& object = AddPart(part, R"("position": [0, 5, 0])");
        const Body& body = *object.At(moved).Find<Body>();
        float seen = 0;
        for (const double snap : {14.0, 14.7, 3.3, 4.5}) {
            Timer->UpdateServerTime(snap);
            Play(snap == 14 ? 1.5 : 0.5,
                [&] { seen = std::max(seen, glm::length(body.VelocityAt(body.Position() + Right * 7.f))); });
        }
        EXPECT_LT(seen, fastest) << part;
        EXPECT_GT(seen, fastest * 0.8) << part;
        object.Parent()->Destroy();
    }
}

TEST_P(ObstacleTest, ALateClockShowsWhatAnEarlyOneDoes)
{
    const float step = Engine::StepSeconds();
    // A baked path plays by frames, and so may differ by one.
    for (const auto& [part, moved, apart] :
        {std::tuple("Gallows", "Mallet", 0.01), {"Bee", "Flight", 0.01}, {"Marshmallow", "Roller", 0.3}, {"Deck", "Bar", 0.01}}) {
        const auto tipAt = [&](double time, double snappedTo) {
            SceneObject& object = AddPart(part, R"("position": [0, 5, 0])");
            Play(0.1);
            Timer->ForceUpdateServerTime(std::round(snappedTo / step) * step);
            // One step a frame, so that it stops at that very time: the bee covers 25 cm in a step.
            while (Now() < time - step / 2)
                Engine::Current().Step(Engine::Current().PhysicsStep);
            const Vector3 tip = object.At(moved).ToWorld(Right);
            object.Parent()->Destroy();
            return tip;
        };
        const Vector3 early = tipAt(5, 0.1);
        EXPECT_LT(glm::distance(early, tipAt(5, 4.5)), apart) << part;
        EXPECT_GT(glm::distance(early, tipAt(5.7, 5.2)), 0.35) << part;
    }
}

TEST_P(ObstacleTest, AForcePushesOnceMoreThanItsHitsAndThenRests)
{
    PawnController &own = Spawn(), &remote = Spawn(PossessorMode::NetworkPlayer, {5, 0, 0});
    AddVolume(R"({"_t": "KineForce", "Trigger": "Collision", "Target": ".", "AdditionalYForce": 2000})");
    AddVolume(R"({"_t": "KineForce", "Target": ".", "AdditionalYForce": 250, "InvulnerabilityTime": 1})");
    const auto pushesIn = [&](double seconds) {
        int pushes = 0;
        float before = BodyOf(own).Velocity().y;
        Play(seconds, [&] {
            const float now = BodyOf(own).Velocity().y;
            pushes += now > 1 && now > before + 2;
            before = now;
            EXPECT_LT(PlaceOf(remote).y, 0.1);
        });
        return pushes;
    };
    EXPECT_EQ(pushesIn(0.95), 2);
    EXPECT_EQ(pushesIn(0.5), 2);
}

TEST_P(ObstacleTest, TheAirBedsCarryOntoTheTerraceAndOverTheGap)
{
    AddTimed(R"({"template": "templates/worlds/Cpr/Playfield.json", "position": [200, 0, 0]})");
    for (const float x : {193.f, 201.6f}) { // the second where two beds meet
        PawnController& pawn = Spawn(PossessorMode::LocalPlayer, {x, 0.05f, 134});
        pawn.MovementController->OnDie.Subscribe(pawn, [](DeathType, Vector3) { ADD_FAILURE() << "it fell"; });
        Steer(pawn, Forward, 5.6);
        EXPECT_GT(PlaceOf(pawn).z, 168);
        EXPECT_NEAR(PlaceOf(pawn).y, 4, 0.1);
        pawn.Owner().Destroy();
    }
}

TEST_P(ObstacleTest, AToadstoolThrowsBackAndABarKnocksOver)
{
    AddPart("Toadstool", R"("position": [0, 0, 4])");
    PawnController& runner = Spawn();
    Steer(runner, Forward, 0.2);
    SecondsUntil([&] { return BodyOf(runner).Velocity().z < -6; });
    EXPECT_GT(BodyOf(runner).Velocity().y, 1);

    AddPart("Deck", R"("position": [30, 2, 0])");
    PawnController& idler = Spawn(PossessorMode::BotPlayer, {30, 2.05f, -4});
    SecondsUntil([&] { return BodyOf(idler).Velocity().y > 5; });
    EXPECT_THAT(StateOf(idler), testing::HasSubstr("Shove"));
    EXPECT_LT(BodyOf(idler).Velocity().x, -3) << "the way that the bar swings";
}

TEST_P(ObstacleTest, ABeltCarriesAlongItsExchangedAxisWhileItIsOn)
{
    SceneObject& belt = AddPart("Belt", R"("position": [0, 2, 0])");
    PawnController& rider = Spawn(PossessorMode::LocalPlayer, {0, 2.05f, -5});
    const Vector3 start = PlaceOf(rider);
    Play(2);
    EXPECT_LT(glm::distance(PlaceOf(rider), start + Forward * 6.f), 0.15);
    belt.Find<BaseTimeSynchronizable>()->SetEnabled(false);
    Play(1);
    EXPECT_LT(glm::distance(PlaceOf(rider), start + Forward * 6.f), 0.25);
}

TEST_P(ObstacleTest, WindBlowsFromItsSourceAndNotAboveItsRing)
{
    const std::string wind = R"({"_t": "KineWind", "WindForce": 10, "Falloff": [[0, 0], [1, 1]], )";
    struct Case {
        const char* Members;
        Vector3 Place;
        float Force;
    };
    for (const auto& [members, place, force] : {Case{R"("DistanceMultiplier": 0.1, "Offset": [0, 9, 0])", {5, 9, 0}, 5},
             {R"("SourceShape": "Donut_Yaxis", "RadiusMultiplier": 3.5355, "Offset": [0, 9, 0])", {5, 9, 0}, 10},
             {R"("SourceShape": "Donut_Yaxis", "RadiusMultiplier": 3.5355, "Offset": [0, 9, 0])", {5, 10.5f, 0}, 0}}) {
        SceneObject& zone = AddVolume(wind + members + "}");
        SceneObject& leaf = Add(R"({"components": [{"_t": "SphereCollider"}, {"_t": "Body", "UsesGravity": false}]})");
        leaf.SetPosition(place);
        Play(0.1);
        const float before = leaf.Find<Body>()->Velocity().x;
        Play(0.1);
        EXPECT_NEAR((leaf.Find<Body>()->Velocity().x - before) / 0.1, force, force / 4) << members;
        zone.Destroy();
        leaf.Destroy();
    }
}

TEST_P(ObstacleTest, MudSlowsOnlyOwnPawnsAndOnlyWhileTheyAreInIt)
{
    PawnController &own = Spawn(), &remote = Spawn(PossessorMode::NetworkPlayer, {5, 0, 0});
    SceneObject& mud = AddVolume(R"({"_t": "KineSpeedModifier"})");
    Steer(own, Forward, 1);
    EXPECT_NEAR(SpeedOf(own), 4.2, 0.1);
    EXPECT_EQ(remote.MovementController->RunningSpeedModifier, 1);
    mud.SetActive(false);
    Steer(own, Forward, 1);
    EXPECT_NEAR(SpeedOf(own), 7, 0.1);
}

TEST_P(ObstacleTest, AKillZoneSendsBackInItsOwnWay)
{
    for (const auto& [look, state] : {std::pair("Shock", "Shock"), {"Drown", "Drown"}, {"None", "Idle"}}) {
        PawnController& pawn = Spawn();
        bool isBack = false;
        pawn.MovementController->OnDie.Subscribe(pawn, [&](DeathType, Vector3) { isBack = true; });
        SceneObject& zone = AddVolume(fmt::format(R"({{"_t": "KineKillPlayer", "KillVfx": "{}"}})", look));
        Frame();
        Frame();
        EXPECT_THAT(StateOf(pawn), testing::HasSubstr(state));
        zone.Destroy();
        SecondsUntil([&] { return isBack; });
        pawn.Owner().Destroy();
    }
}

} // namespace
} // namespace Kwex::Valdor
