/*
 * Takes one pawn round a yard of moving, deadly and triggering things and checks what each does to
 * it. Play runs the parts in a fixed order. Most parts put the pawn down at a named thing, wait,
 * and then read its position or the state of the thing. Deaths and eliminations arrive through
 * subscriptions and are gathered in two fields, which the parts share and must clear where an
 * earlier entry would mislead them.
 */
#include "engine/cameras/VirtualCamera.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/effects/Particles.h"
#include "engine/physics/Body.h"
#include "game/match/GameWorldEssentials.h"
#include "game/match/PawnManager.h"
#include "game/match/analytics/OnboardingAnalyticsManagers.h"
#include "game/match/camera/CameraManager.h"
#include "game/match/playfield/CageAreaController.h"
#include "game/match/playfield/EliminationZone.h"
#include "game/pawns/PawnController.h"
#include "game/pawns/VectorExtensions.h"
#include "game/pawns/movement/PawnMovementController.h"
#include "tests/scenes/rounds/PracticeSteps.h"

namespace Kwex::Valdor {
namespace {

// Added to a thing's position, so that the pawn is set down 0.03 above it and not level with it.
constexpr Vector3 OnItsFeet{0, 0.03f, 0};

class YardSteps final : public PracticeSteps {
public:
    static void Describe(TypeBuilder<YardSteps>& type)
    {
        type.Name("Tests.YardSteps");
        type.Base<PracticeSteps>();
    }

    YardSteps() : PracticeSteps("rounds/YardGround", SessionType::Cpr) {}

private:
    /// The pawn is set down at a thing, and must be so far from there in time.
    struct Ride {
        // Serves both as the path that is looked up and as the name of the step.
        const char* Thing;
        // Added to the thing's position to get the start. For a Toadstool at the origin, that is
        // 1.6 back along z and 0.03 up.
        Vector3 Offset;
        // Measured from the start, not from the thing, and has to be exceeded.
        float Distance;
        // The limit for getting that far, not the length of the ride.
        double Seconds;
    };

    Task<> Play() override
    {
        co_await Booted();
        // Subscribed before the first part, because FallOffTheEdge waits for the list to hold
        // exactly one death.
        GameWorldEssentials::Essentials->PawnManager->OnLocalPawnDied.Subscribe(
            *this, [this](DeathType death, Vector3) { Deaths.push_back(death); });
        // The runner comes first because it sets off without waiting for the pawn, and its waits
        // have short limits. BeEliminated has to be last, since the pawn doesn't come back from
        // it.
        co_await WatchTheRunner();
        co_await FallOffTheEdge();
        co_await RideAll();
        co_await Perish();
        co_await VisitThePads();
        co_await LeaveTheBounds();
        co_await VisitTheCage();
        co_await BeEliminated();
    }

    // Puts the pawn at the thing and leaves it a moment, so that a trigger there can act before
    // the caller checks. The name is taken by value, so the coroutine holds its own copy across
    // the wait.
    Task<> Enter(std::string thing)
    {
        Put(Thing(thing).Position() + OnItsFeet);
        co_await Seconds(0.2);
    }

    Task<> WatchTheRunner()
    {
        const std::function<bool()> jumps = [this] { return Thing("Runner").Position().y > 1; };
        const std::function<bool()> hasArrived
            = [this] { return Distance2d(Thing("Runner").Position(), Thing("Route/End").Position()) < 1; };
        // The waits run one after the other, so the jump has to be seen before the arrival is
        // looked for.
        co_await WaitUntil(jumps, "the runner jumps where it is told to", 2);
        co_await WaitUntil(hasArrived, "the runner is at the end of its route", 6);
    }

    Task<> FallOffTheEdge()
    {
        co_await Step("the sweep for safe points, and a fall over the edge");
        Pawn().MovementController->DrawDebug = true;
        Put({0, 0.1f, -4});
        // The key is held long enough to take the pawn from z -4 over the edge.
        co_await Hold(Control::S, 1.5);
        const std::function<bool()> isBack = [this] { return Deaths.size() == 1; };
        co_await WaitUntil(isBack, "the pawn comes back", 5);
        co_await Seconds(0.5);
        const float safe = Pawn().MovementController->LastStablePosition.z;
        // The stored point must lie between the edge and the lawn's inner part. A z of -9.5
        // passes, while -4, where the walk began, would fail because no newer point had been
        // stored.
        Expect(std::abs(Place().y) < 0.2f && safe > -10.9f && safe < -6, "it stands on the lawn, a step from the edge");
        Pawn().MovementController->DrawDebug = false;
    }

    Task<> RideAll()
    {
        // Offsets put the pawn on the side from which the thing can take hold of it, and the
        // limits follow the pace of each: the Bumper has one second for half a metre, the
        // Marshmallow nine for three.
        static constexpr Ride Rides[] = {
            {"Toadstool", {0, 0, -1.6f}, 2, 1},
            {"AirBed", {0, 0, 0}, 7, 1.5},
            {"Bumper", {0, 0, -1.5f}, 0.5f, 1},
            {"Geyser", {0, 0, 0}, 4, 2},
            {"Belt", {0, 0, -4}, 4, 2},
            {"RollingLogs", {0, 0, -2}, 3, 2},
            {"Deck", {4, 0, 0}, 3, 4},
            {"Gallows", {0, 0, 0}, 3, 4},
            {"Fan", {0, 0, 1.5f}, 2, 3},
            {"Bee", {0, -1.2f, 1.5f}, 2, 4},
            {"Marshmallow", {0, -1.5f, -20}, 3, 9},
        };
        for (const Ride& ride : Rides) {
            co_await Step(ride.Thing);
            const Vector3 start = Thing(ride.Thing).Position() + ride.Offset + OnItsFeet;
            Put(start);
            // The reference to ride stays good across the waits because the table is static.
            const std::function<bool()> isAway = [this, start, &ride] { return Distance2d(Place(), start) > ride.Distance; };
            co_await WaitUntil(isAway, "the pawn is taken along", ride.Seconds);
            co_await Seconds(1);
            // Back to the middle and at rest, so that no speed from this ride is left over.
            Put({0, 0.1f, 0});
        }

        // Kept out of the table because its check is the reverse: the pawn must stay within 0.5 of
        // a log that moves, instead of getting away from its start.
        co_await Step("DriftLog");
        const std::function<bool()> hasWayAhead = [this] { return Thing("DriftLog").Position().x < 8; };
        co_await WaitUntil(hasWayAhead, "the log has way ahead of it");
        // Boarded only while the log's x is below 8, so that the two seconds of riding fit in
        // before its way ends.
        co_await Enter("DriftLog");
        co_await Seconds(2);
        Expect(Distance2d(Place(), Thing("DriftLog").Position()) < 0.5f, "the pawn rides it");
    }

    Task<> Perish()
    {
        // The first entry is spelled out as a pair because the element type is taken from it; the
        // second can then be a plain braced list.
        for (const auto& [thing, death] : {std::pair("BugLamp", DeathType::Shocked), {"Pond", DeathType::Fall}}) {
            co_await Step(thing);
            // The pawn waits in the middle, away from the thing that is to kill it.
            Put({0, 0.1f, 0});
            co_await Seconds(3); // outlasts the invulnerability of the last respawn
            // Cleared right before the pawn is put in harm's way, so the wait can't end on an
            // older death and front() is the one caused here.
            Deaths.clear();
            Put(Thing(thing).Position() + Vector3(0, 0.1f, -1));
            const std::function<bool()> isBack = [this] { return !Deaths.empty(); };
            co_await WaitUntil(isBack, "the pawn comes back", 5);
            Expect(Deaths.front() == death, "the death has its kind");
        }
    }

    Task<> VisitThePads()
    {
        // Held by reference, so each check below reads the values as they are at that time.
        const PawnMovementController& movement = *Pawn().MovementController;
        co_await Step("mud");
        co_await Enter("Mud");
        Expect(movement.RunningSpeedModifier < 1, "it slows the pawn");

        co_await Step("a safe place, which ends a section");
        for (int visit = 0; visit < 2; visit++) {
            // The pawn has to leave before it can enter again. The second visit must change
            // nothing: the section is still 2 after both.
            co_await Enter("Spawns");
            Put(Thing("SafePlace").Position() + Vector3(0, 0.1f, 1));
            co_await Seconds(0.2);
        }
        Expect(movement.RunningSpeedModifier == 1, "the mud is left behind");
        // The pawn was put down 1 further along z, so an exact match shows that the point comes
        // from the place and not from where the pawn stood.
        Expect(movement.LastStablePosition.z == Thing("SafePlace").Position().z, "the pawn will come back there");
        Expect(Thing("Managers").Find<OnboardingSectionAnalyticsManager>()->CurrentSection == 2, "a section counts once");

        co_await Step("back to the start");
        co_await Enter("BackToStart");
        Expect(Distance2d(Place(), Vector3(0)) < 1, "the pawn is at the spawn point");

        co_await Step("a lookout with its own camera, and a duck");
        const CameraManager& cameras = *GameWorldEssentials::Essentials->CameraManager;
        // Looked at before the pawn enters, so that the same check after it shows a change and not
        // a duck that was up all along.
        Expect(Thing("Lookout/Duck").LocalScale().x < 0.9f, "the duck waits");
        co_await Enter("Lookout");
        co_await Seconds(1);
        Expect(cameras.CurrentCamera != cameras.BaseCamera, "the view changes");
        Expect(Thing("Lookout/Duck").LocalScale().x > 0.9f, "the duck has popped up");

        for (const auto& [pad, view] : {std::pair("LookEast", Right), {"LookNorth", Forward}}) {
            co_await Step(pad);
            co_await Enter(pad);
            co_await Seconds(0.5);
            // ZeroY takes out the downward tilt, so that only the heading is compared. A dot
            // product above 0.9 allows roughly 25 degrees to either side.
            const Vector3 ahead = Normalised(ZeroY(cameras.BaseCamera->Owner().Rotation() * Forward));
            Expect(glm::dot(ahead, view) > 0.9f, "the camera turns that way");
        }
    }

    Task<> LeaveTheBounds()
    {
        co_await Step("out of bounds");
        const Particles& sparks = *Thing("Bounds/WayBack/Sparks").Find<Particles>();
        const CanvasGroup& words = *Thing("Canvas/SafeArea/Hud/Top/Notice/OutOfBounds").Find<CanvasGroup>();
        const SceneObject& arrow = Thing("Bounds/WayBack/Arrow");
        Put({0, 0.1f, -9});
        // The waits add up from the moment the pawn is put outside: nothing yet at 0.3 seconds,
        // sparks by 0.8, the arrow and the words by 1.2.
        co_await Seconds(0.3);
        Expect(!sparks.IsPlaying(), "a short step outside is passed over");
        co_await Seconds(0.5);
        Expect(sparks.IsPlaying(), "sparks show the way");
        co_await Seconds(0.4);
        Expect(words.Alpha() == 1 && arrow.LocalScale().x > 1, "with an arrow, and a warning");
        Expect(glm::distance(Thing("Bounds/WayBack").Rotation() * Forward, Forward) < 0.01f, "it leads to the goal");
        co_await Enter("Spawns");
        co_await Seconds(1);
        Expect(!sparks.IsPlaying() && words.Alpha() == 0 && arrow.LocalScale().x == 0, "they end inside");
    }

    Task<> VisitTheCage()
    {
        co_await Step("the cage");
        CageAreaController& cage = *Thing("Cage").Find<CageAreaController>();
        co_await Enter("Cage");
        // The same key is held for less time once the cage is open, and then the pawn gets out. So
        // it is the door that held it here, and not too short a walk.
        co_await Hold(Control::D, 0.8);
        Expect(cage.IsCaged(0), "the door holds the pawn");
        cage.Open();
        co_await Hold(Control::D, 0.6);
        Expect(!cage.IsCaged(0), "it walks out");
    }

    Task<> BeEliminated()
    {
        co_await Step("the end");
        Thing("TheEnd").Find<EliminationZone>()->OnEliminationZoneCollision.Subscribe(
            *this, [this](PawnController&) { Eliminations++; });
        // An empty list is the proof below that no death was reported, so those from Perish have
        // to go first.
        Deaths.clear();
        co_await Enter("TheEnd");
        // Enter has waited 0.2 seconds by now, so the event must come later than that, and then
        // just once.
        Expect(Eliminations == 0, "the mode hears of it a moment later");
        co_await Seconds(2);
        Expect(Eliminations == 1 && Deaths.empty(), "the pawn doesn't come back");
        Expect(!Thing("Bounds/WayBack/Sparks").Find<Particles>()->IsPlaying(), "and isn't told that it has strayed");
    }

    // The kinds of death in the order they were reported. Some checks read its size and others its
    // first entry, so it matters when it is cleared.
    std::vector<DeathType> Deaths;
    int Eliminations = 0;
};
LIST_TYPE(YardSteps);

} // namespace
} // namespace Kwex::Valdor
