/*
 * Runs small scenes through the physics engine at two step lengths and checks events, casts,
 * resting and riding bodies, forces, locks, smoothing and the order of callbacks. The fixture sets
 * the engine's physics step from the test parameter, and Steps makes each frame exactly that long,
 * so counts of events can be compared with counts of steps. Ear components count the enters, stays
 * and exits they hear, and taking a count resets it. Tests that build several scenes in a loop
 * unload each one before the next, or leftovers would touch the new objects.
 */
#include "engine/graphics/Mesh.h"
#include "engine/objects/SceneObject.h"
#include "engine/physics/Colliders.h"
#include "engine/physics/Physics.h"
#include "engine/physics/PositionConstraint.h"
#include "engine/physics/Touch.h"
#include "tests/support/EngineTest.h"

#include <random>
#include <set>

namespace Orbis {
namespace {

struct Heard {
    int Enters = 0, Stays = 0, Exits = 0;

    bool operator==(const Heard&) const = default;
    friend std::ostream& operator<<(std::ostream& out, const Heard& heard)
    {
        return out << heard.Enters << " enters, " << heard.Stays << " stays, " << heard.Exits << " exits";
    }
};

class Ear final : public Component {
public:
    static void Describe(TypeBuilder<Ear>& type)
    {
        type.Name("Test.Ear");
        type.Base<Component>();
    }

    // Taking the counts sets them back to zero, so an expectation covers just the steps since the
    // last take.
    Heard TakeTriggers() { return std::exchange(Triggered, {}); }
    Heard TakeContacts() { return std::exchange(Touched, {}); }

    std::vector<ContactPoint> Points;
    // Runs inside the callback, after the counts and Points are updated, and may itself change or
    // destroy objects.
    std::function<void(const Touch&, bool isTrigger, int Heard::* what)> Also;

private:
    // The last argument is a pointer to the counter to raise: &Heard::Stays with isTrigger false
    // adds one to Touched.Stays. Points keeps the latest touch alone, whichever kind it was, so it
    // says nothing about earlier ones.
    void Note(const Touch& touch, bool isTrigger, int Heard::* what)
    {
        (isTrigger ? Triggered : Touched).*what += 1;
        Points.assign(touch.Points.begin(), touch.Points.end());
        if (Also)
            Also(touch, isTrigger, what);
    }
    void OnTriggerEnter(const Touch& touch) override { Note(touch, true, &Heard::Enters); }
    void OnTriggerStay(const Touch& touch) override { Note(touch, true, &Heard::Stays); }
    void OnTriggerExit(const Touch& touch) override { Note(touch, true, &Heard::Exits); }
    void OnContactEnter(const Touch& touch) override { Note(touch, false, &Heard::Enters); }
    void OnContactStay(const Touch& touch) override { Note(touch, false, &Heard::Stays); }
    void OnContactExit(const Touch& touch) override { Note(touch, false, &Heard::Exits); }

    Heard Triggered, Touched;
};

/// Runs with the step of each quality.
class PhysicsTest : public EngineTest, public testing::WithParamInterface<double> {
protected:
    PhysicsTest() { Engine::Current().PhysicsStep = TimeSpan::FromSeconds(GetParam()); }

    static void Steps(int count)
    {
        for (int i = 0; i < count; i++)
            Engine::Current().Step(Engine::Current().PhysicsStep);
    }
    // The cast cuts off the fraction: 6 seconds at a step of 0.01666 are 360.14 steps, so 360.
    static int StepsIn(float seconds) { return static_cast<int>(seconds / Engine::StepSeconds()); }

    static SceneObject& At(Vector3 position, Vector3 angles = Vector3(0))
    {
        SceneObject& object = NewObject("Thing");
        object.SetPosition(position);
        object.SetLocalAngles(angles);
        return object;
    }

    static BoxCollider& Block(Vector3 position, Vector3 size, Vector3 angles = Vector3(0))
    {
        BoxCollider& box = At(position, angles).Add<BoxCollider>();
        box.SetSize(size);
        return box;
    }

    static Body& Mover(Collider& collider)
    {
        Body& body = collider.Owner().Add<Body>();
        body.IsKinematic = true;
        return body;
    }

    /// With its feet at its origin, and its capsule one level below.
    static Body& Runner(Vector3 position)
    {
        SceneObject& object = At(position);
        object.Layer = Layers::Pawn;
        SceneObject& part = object.AddChild("Capsule");
        part.Layer = Layers::Pawn;
        CapsuleCollider& capsule = part.Add<CapsuleCollider>();
        capsule.SetRadius(0.45f);
        capsule.SetHeight(1.5f);
        // Half of the height, which puts the lower end of the capsule at 0.75 - 0.75 = 0, the
        // origin of the object.
        capsule.SetCentre({0, 0.75f, 0});
        // Without friction a runner keeps the sideways speed it is given, on which the tests of
        // seams and ramps depend.
        capsule.Friction = 0;
        Body& body = object.Add<Body>();
        // Otherwise the capsule could tip over.
        body.Locks = BodyLocks::Rotation;
        return body;
    }

    // The body must have a collider below it, as the result is dereferenced unchecked.
    static Collider& ColliderOf(Body& body) { return *body.Owner().FindBelow<Collider>(); }

    // A flat grid of count by count squares around the origin, with two triangles in each. The
    // indices have 16 bits, so the (count + 1) * (count + 1) vertices must not exceed 65536, which
    // allows a count of up to 255.
    static MeshCollider& Triangles(int count)
    {
        MeshData grid;
        for (int z = 0; z <= count; z++)
            for (int x = 0; x <= count; x++)
                grid.Vertices.push_back({Vector3(x, 0, z) - Vector3(count, 0, count) / 2.f});
        // A row has count + 1 vertices, so adding that to an index goes one row on in z. With a
        // count of 10 the first square gives the triangles 0, 11, 1 and 1, 11, 12. Both are wound
        // so that their normals point up; swapping two corners would turn one over.
        for (int z = 0; z < count; z++)
            for (int x = 0; x < count; x++)
                for (const int corner : {0, count + 1, 1, 1, count + 1, count + 2})
                    grid.Indices.push_back(static_cast<std::uint16_t>(z * (count + 1) + x + corner));
        MeshCollider& floor = At({0, 0, 0}).Add<MeshCollider>();
        floor.SetMesh(MakeRef<Mesh>(std::move(grid)));
        return floor;
    }

    static std::optional<CastHit> GroundUnder(const Body& runner)
    {
        // The sphere starts with its lowest point 0.45 - 0.3 = 0.15 above the feet, because a cast
        // that starts inside a shape misses it. Moving 0.35 down, it finds ground up to 0.2 below
        // the feet.
        return Physics::SphereCast(runner.Position() + Up * 0.45f, 0.3f, -Up, 0.35f, LayerMask::Only(0));
    }
};

INSTANTIATE_TEST_SUITE_P(BothSteps, PhysicsTest, testing::Values(0.02, 0.01666));

TEST_P(PhysicsTest, AVolumeHearsOfAnyBodyOnceAndUntilWhateverEndsIt)
{
    // Every nature is combined with every end, 5 * 9 = 45 rounds. A body that sleeps, is locked,
    // is kinematic or is itself a trigger must be heard just like a plain one.
    const std::function<void(Body&)> natures[]
        = {[](Body&) {}, [](Body& body) { body.Sleep(); }, [](Body& body) { body.Locks = BodyLocks::All; },
            [](Body& body) { body.IsKinematic = true; }, [](Body& body) { ColliderOf(body).IsTrigger = true; }};
    // Each of these takes the pair apart by another route: moving, switching off, changing the
    // layer, destroying, or altering the zone. The scale of 0.01 shrinks the zone from 10 to 0.1,
    // which leaves the body at x = 2 outside.
    const std::function<void(Body&, Collider&)> ends[] = {[](Body& body, Collider&) { body.SetPosition({20, 0, 0}); },
        [](Body& body, Collider&) { body.Owner().SetPosition({20, 0, 0}); },
        [](Body& body, Collider&) { ColliderOf(body).SetEnabled(false); },
        [](Body& body, Collider&) { ColliderOf(body).Owner().Layer = Layers::LocalModel; },
        [](Body& body, Collider&) { body.Owner().Destroy(); }, [](Body& body, Collider&) { body.Owner().DestroyNow(); },
        [](Body&, Collider& zone) { zone.Owner().SetActive(false); },
        [](Body&, Collider& zone) { zone.Owner().SetLocalScale(Vector3(0.01f)); },
        [](Body&, Collider& zone) { zone.Owner().SetPosition({0, 50, 0}); }};
    for (const auto& nature : natures)
        for (const auto& end : ends) {
            SCOPED_TRACE(testing::Message() << "nature " << &nature - natures << ", end " << &end - ends);
            Collider& zone = Block({0, 0, 0}, Vector3(10));
            zone.IsTrigger = true;
            Ear& ear = zone.Owner().Add<Ear>();
            Body& body = Runner({2, 0, 0});
            body.UsesGravity = false;
            nature(body);
            Steps(30);
            // The step that brings the enter brings a stay as well, hence 30 stays in 30 steps.
            EXPECT_EQ(ear.TakeTriggers(), (Heard{1, 30, 0}));
            end(body, zone);
            // More than one step, so that a second exit or a late stay would show in the count.
            Steps(3);
            EXPECT_EQ(ear.TakeTriggers(), (Heard{0, 0, 1}));
            Scenes::Current().UnloadAll();
        }
}

TEST_P(PhysicsTest, EveryShapeIsFoundWhereItEnds)
{
    // Each shape must reach 1 above its centre once scaled by 2, so that its top lies at y = 3 and
    // one set of numbers fits them all. The capsule along X gets there by its radius, not by its
    // height.
    for (const char* const shape :
        {R"("BoxCollider", "Size": [1, 1, 1])", R"("SphereCollider")", R"("CapsuleCollider", "Radius": 0.3, "Height": 1)",
            R"("CapsuleCollider", "Height": 3, "Axis": "X")", R"("CylinderCollider", "Radius": 2, "Height": 1)"}) {
        SCOPED_TRACE(shape);
        SceneObject& object = Build(std::string(R"({"position": [10, 2, 0], "rotation": [0, 40, 0], "scale": [2, 2, 2],
            "layer": "Obstacle", "components": [{"_t": )")
            + shape + "}]}");
        Collider& collider = *object.Find<Collider>();
        for (const float radius : {0.f, 0.5f}) {
            // The direction has a length of 3, yet the distance is expected in world units: from 8
            // down to 3 is 5, less the radius of the sphere.
            const auto hit = Physics::SphereCast({10, 8, 0}, radius, -Up * 3.f, 20);
            ASSERT_TRUE(hit);
            EXPECT_EQ(hit->Collider.Get(), &collider);
            EXPECT_NEAR(hit->Distance, 5 - radius, 0.015);
            EXPECT_NEAR(hit->Point.y, 3, 0.015);
            EXPECT_GT(hit->Normal.y, 0.99);
            // Four units from y = 8 end at 4, or at 3.5 with the larger radius, both short of the
            // top.
            EXPECT_FALSE(Physics::SphereCast({10, 8, 0}, radius, -Up, 4));
            EXPECT_FALSE(Physics::SphereCast({10, 8, 0}, radius, -Up, 20, ~LayerMask::Only(Layers::Obstacle)));
            EXPECT_FALSE(Physics::SphereCast({10, 2.2f, 0}, radius, -Up, 20)) << "it starts inside";
        }
        EXPECT_NEAR(collider.WorldBounds().Max.y, 3, 0.001);
        EXPECT_NEAR(collider.ClosestPoint({10, 9, 0}).y, 3, 0.001);
        // A sphere of radius 1 at 3.9 reaches down to 2.9 and overlaps; at 4.1 it ends at 3.1 and
        // doesn't.
        EXPECT_EQ(Physics::OverlapSphere({10, 3.9f, 0}, 1).size(), 1);
        EXPECT_FALSE(Physics::CheckSphere({10, 4.1f, 0}, 1));

        collider.IsTrigger = true;
        // No step runs in this test, so queries have to notice the move, the trigger flag and the
        // destruction at once.
        object.SetPosition({-10, 2, 0});
        EXPECT_FALSE(Physics::RayCast({-10, 8, 0}, -Up, 20));
        EXPECT_TRUE(Physics::RayCast({-10, 8, 0}, -Up, 20, LayerMask::All(), Triggers::Include));
        object.Destroy();
        EXPECT_FALSE(Physics::RayCast({-10, 8, 0}, -Up, 20, LayerMask::All(), Triggers::Include));
    }
}

TEST_P(PhysicsTest, AToysMeshCarriesAsSkinAndAsHull)
{
    for (const char* const isConvex : {"false", "true"}) {
        SceneObject& toy = Build(std::string(R"({"scale": [8, 8, 8], "components": [{"_t": "MeshCollider", "Mesh": "meshes/Coin",
            "Convex": )")
            + isConvex + "}], \"rotation\": [90, 0, 0]}");
        const auto top = Physics::RayCast({0, 30, 0}, -Up, 60);
        ASSERT_TRUE(top);
        EXPECT_NEAR(toy.Find<Collider>()->ClosestPoint(top->Point + Up * 0.1f).y, top->Point.y, 0.1);
        // Dropped from one unit above the point the ray found, so the mesh has to hold a body
        // where it reports a surface.
        Body& runner = Runner(top->Point + Up);
        Steps(25);
        EXPECT_NEAR(runner.Position().y, top->Point.y, 0.15);
        Scenes::Current().UnloadAll();
    }
}

TEST_P(PhysicsTest, ARestingBodyTouchesAtEveryStepAndDropsWithItsGround)
{
    for (const bool isMesh : {false, true}) {
        Collider& floor = isMesh ? static_cast<Collider&>(Triangles(10)) : Block({0, -0.5f, 0}, {10, 1, 10});
        Body& runner = Runner({0.3f, 1, 0.2f});
        Ear &own = runner.Owner().Add<Ear>(), &floors = floor.Owner().Add<Ear>();
        // Time to land. The enter falls into these steps, and its counts are thrown away before
        // the 200 that matter.
        Steps(100);
        own.TakeContacts();
        Steps(200);
        EXPECT_EQ(own.TakeContacts(), (Heard{0, 200, 0}));
        EXPECT_NEAR(runner.Position().y, 0, 0.01);
        // A normal points towards the owner of the ear: up for the runner on top, down for the
        // floor below it.
        EXPECT_GT(own.Points.at(0).Normal.y, 0.99);
        EXPECT_LT(floors.Points.at(0).Normal.y, -0.99);

        floor.SetEnabled(false);
        Steps(1);
        EXPECT_EQ(own.TakeContacts(), (Heard{0, 0, 1}));
        // One step without ground gives the speed of one step of free fall, so nothing may still
        // hold the runner in that step.
        EXPECT_NEAR(runner.Velocity().y, Physics::Gravity().y * Engine::StepSeconds(), 0.05);
        Scenes::Current().UnloadAll();
    }
}

TEST_P(PhysicsTest, RidersKeepTheirPlaceOnLiftsAndSpinners)
{
    for (const bool isAnimated : {false, true})
        for (const bool spins : {false, true}) {
            BoxCollider& deck = Block({0, 0, 0}, {12, 1, 12});
            // Puts the top of the deck at the object's origin, so the height of a pose is the
            // height of the surface.
            deck.SetCentre({0, -0.5f, 0});
            Body &platform = Mover(deck), &rider = Runner({3, 0.01f, 0});
            // Two ways to drive a platform: it follows the transform set on its object, or it is
            // moved through the body.
            platform.FollowsObject = isAnimated;
            Steps(25);
            for (int step = 1; step <= StepsIn(10); step++) {
                const float time = static_cast<float>(step) * Engine::StepSeconds();
                // A spin of 90 degrees a second, or a lift that swings sideways and up and down at
                // different rates.
                const Pose pose = spins ? Pose{Vector3(0), FromAngles({0, time * 90, 0})}
                                        : Pose{{4 * std::sin(time), 3 * std::sin(time * 1.3f), 0}};
                if (isAnimated) {
                    platform.Owner().SetPosition(pose.Position);
                    platform.Owner().SetRotation(pose.Rotation);
                } else {
                    platform.MovePosition(pose.Position);
                    platform.MoveRotation(pose.Rotation);
                }
                const auto ground = GroundUnder(rider);
                ASSERT_TRUE(ground);
                const Vector3 carried = ground->Collider->AttachedBody()->VelocityAt(ground->Point);
                // The deck's speed is taken at the point under the rider, as it grows with the
                // distance from the axis: 3 units out at 90 degrees a second it is 3 * 1.571 =
                // 4.71. The rider keeps its own vertical speed, so gravity and the deck settle its
                // height.
                rider.SetVelocity({carried.x, rider.Velocity().y, carried.z});
                Steps(1);
                // Measured in the deck's own space, where a rider that is carried correctly stays
                // at (3, 0, 0).
                ASSERT_LT(glm::distance(pose.ToLocal(rider.Position()), Vector3(3, 0, 0)), 0.05) << "after " << time << " s";
            }
            Scenes::Current().UnloadAll();
        }
}

TEST_P(PhysicsTest, SeamsSlowNobody)
{
    for (const bool isMesh : {false, true}) {
        if (isMesh)
            Triangles(60);
        // Thirty tiles of width 2 with centres from -29 to 29, so they meet without gaps from -30
        // to 30, the same stretch the mesh covers.
        for (int tile = -15; !isMesh && tile < 15; tile++)
            Block({tile * 2 + 1, -0.5f, 0}, {2, 1, 6});
        Body& runner = Runner({-25, 0, 0.3f});
        Steps(20);
        // Set once and not renewed, so speed lost at any seam stays lost and fails the check. In 6
        // seconds the runner gets from -25 to about 17, still on the floor.
        runner.SetVelocity({7, 0, 0});
        for (int step = 0; step < StepsIn(6); step++) {
            Steps(1);
            ASSERT_GT(runner.Velocity().x, 6.9);
            ASSERT_NEAR(runner.Position().y, 0, 0.015);
        }
        Scenes::Current().UnloadAll();
    }
}

TEST_P(PhysicsTest, WallsStopAndRampsCarry)
{
    Block({10, -0.5f, 0}, {30, 1, 30});
    Block({5, 1, 0}, {0.2f, 2, 2});
    // The shifted centre puts the upper left edge of the box at the object's origin, so the ramp
    // begins at floor height at x = 3 and rises by 23 degrees from there.
    Block({3, 0, 10}, {8, 1, 2}, {0, 0, 23}).SetCentre({4, -0.5f, 0});
    Body &stopped = Runner({1, 0, 0}), &climbing = Runner({1, 0, 10});
    for (int step = 0; step < StepsIn(2); step++) {
        for (Body* const runner : {&stopped, &climbing})
            runner->SetVelocity({4, runner->Velocity().y, 0});
        Steps(1);
    }
    // The wall's near face is at 5 - 0.1 = 4.9, and the capsule's radius of 0.45 stops it at 4.45.
    EXPECT_NEAR(stopped.Position().x, 4.45, 0.05);
    EXPECT_GT(climbing.Position().y, 1.5);
}

TEST_P(PhysicsTest, NoLandingSinksInHoweverFast)
{
    // Ten by ten tiles, with the remainder choosing the column and the whole tens the row: tile 37
    // lies at x = 14, z = 6. They are 0.1 thick with their tops at y = 0.
    for (int tile = 0; tile < 100; tile++)
        Block({tile % 10 * 2, -0.05f, tile / 10 * 2}, {2, 0.1f, 2});
    for (int i = 0; i < 100; i++) {
        Body& runner = Runner({Wrap(float(i) * 0.377f, 18), 1 + i % 7, Wrap(float(i) * 1.731f, 18)});
        // Up to 35 units a second, which at a step of 0.02 is 0.7 a step, seven times the
        // thickness of a tile.
        runner.SetVelocity({0, -(i % 36), 0});
        for (int step = 0; step < StepsIn(1.2f); step++) {
            Steps(1);
            ASSERT_GT(runner.Position().y, -0.13) << "landing " << i;
        }
        EXPECT_NEAR(runner.Position().y, 0, 0.01);
        runner.Owner().Destroy();
    }
}

TEST_P(PhysicsTest, APressDoesNotPushThroughTheFloor)
{
    Block({0, -0.5f, 0}, {10, 1, 10});
    Body &press = Mover(Block({0, 3, 0}, {4, 2, 4})), &runner = Runner({0, 0, 0});
    for (int step = 0; step < 40; step++) {
        // The press starts with its underside at 2 and meets the runner's head at 1.5 after about
        // 13 steps. At the last step it is at 0.44, so the runner is squeezed against the floor.
        press.MovePosition({0, 3 - float(step) * 0.04f, 0});
        Steps(1);
        ASSERT_GT(runner.Position().y, -0.2);
    }
}

TEST_P(PhysicsTest, AForceActsOnceAndOutlastsAZeroedVelocity)
{
    Body& body = Runner({0, 10, 0});
    body.UsesGravity = false;
    body.Mass = 2;
    body.AddForce({100, 0, 0});
    body.AddVelocity({0, 3, 0});
    EXPECT_EQ(body.Velocity(), Vector3(0, 3, 0));
    // Clears the added velocity but not the force, which waits for the next step.
    body.SetVelocity(Vector3(0));
    Steps(2);
    // A force of 100 on a mass of 2 accelerates by 50. Had it acted in both steps, the speed would
    // be twice this.
    EXPECT_NEAR(body.Velocity().x, 50 * Engine::StepSeconds(), 0.001);

    const Vector3 before = body.Position(), velocity = body.Velocity();
    // A body that isn't kinematic is moved at once, before any step, and keeps its velocity.
    body.MovePosition(before + Up);
    EXPECT_EQ(body.Position(), before + Up);
    EXPECT_EQ(body.Velocity(), velocity);
    EXPECT_THROW(body.SetVelocity(Vector3(NAN)), ArgumentError);

    // Runner locks the rotation, so this torque must change nothing; the same torque turns the
    // body once the lock is gone.
    body.AddTorque({0, 20, 0});
    Steps(1);
    EXPECT_EQ(body.Rotation(), NoRotation);
    body.Locks = BodyLocks::None;
    body.AddTorque({0, 20, 0});
    Steps(1);
    EXPECT_GT(body.Rotation().y, 0.001);
}

TEST_P(PhysicsTest, LockedAndSleepingBodiesStayButCanBeTeleported)
{
    Body &locked = Runner({0, 10, 0}), &sleeping = Runner({0, 10, 9}), &ram = Runner({-3, 10, 0});
    locked.Locks = BodyLocks::All;
    locked.AddForce({1000, 0, 0});
    sleeping.Sleep();
    ram.SetVelocity({20, 0, 0});
    // Gravity is on for this body, so staying at exactly 20 shows that the move doesn't wake it.
    sleeping.Owner().SetPosition({0, 20, 9});
    Steps(30);
    EXPECT_EQ(locked.Position(), Vector3(0, 10, 0));
    EXPECT_EQ(sleeping.Position(), Vector3(0, 20, 9));
    // Unhindered, the ram would cover 20 * 30 steps and be far past 0; the locked body has to stop
    // it without giving way.
    EXPECT_LT(ram.Position().x, 0);
    sleeping.Wake();
    Steps(5);
    EXPECT_LT(sleeping.Position().y, 20);
}

TEST_P(PhysicsTest, ATurnInEveryFrameLeavesTheDrawnRunSmooth)
{
    constexpr double FrameSeconds = 1.0 / 144;
    Body& runner = Runner({0, 0, 0});
    runner.UsesGravity = false;
    runner.SetVelocity({7, 0, 0});
    Steps(2);
    for (int frame = 0; frame < 100; frame++) {
        // The frame is shorter than a physics step, so in many frames no step runs and the drawn
        // position has to be interpolated. Turning the object each frame must not snap it to the
        // simulated position: it has to advance by 7 / 144 = 0.049 every time.
        const float before = runner.Owner().Position().x;
        runner.Owner().SetLocalAngles({0, frame, 0});
        Engine::Current().Step(FrameSeconds);
        ASSERT_NEAR(runner.Owner().Position().x - before, 7 * FrameSeconds, 0.001);
        ASSERT_NEAR(runner.Owner().LocalAngles().y, frame, 0.01);
    }
    runner.SetPosition({50, 0, 0});
    Engine::Current().Step(FrameSeconds);
    // A teleport must show in the next frame, not glide over from the old place. The tolerance is
    // what the body covers in one step, 7 * 0.02 = 0.14.
    EXPECT_NEAR(runner.Owner().Position().x, 50, 0.14);
}

TEST_P(PhysicsTest, WhateverHandlersDoEachPairEntersStaysAndLeavesOnce)
{
    // A fixed seed repeats the same sequence of random numbers in each run, so a failure can be
    // reproduced.
    std::mt19937 random(5);
    const auto pick = [&](std::size_t count) { return static_cast<int>(random() % count); };
    const auto somewhere = [&] { return Vector3(pick(100), pick(40), pick(100)) / 10.f; };
    std::vector<ObjectRef<Collider>> colliders;
    // The pairs that have entered and not yet left, by ear, own id, other id and kind.
    std::set<std::tuple<const Ear*, int, int, bool>> open;
    int heard = 0;
    // Declared before check, which calls it, and filled in later, because it needs the list of
    // colliders.
    std::function<void()> change;
    const auto check = [&](const Ear* ear, const Touch& touch, bool isTrigger, int Heard::* what) {
        const std::tuple key(ear, touch.Own.Id(), touch.Other.Id(), isTrigger);
        // An enter must find its pair closed; a stay or an exit must find it open.
        ASSERT_EQ(open.contains(key), what != &Heard::Enters);
        heard++;
        if (what == &Heard::Enters)
            open.insert(key);
        if (what == &Heard::Exits)
            open.erase(key);
        // Comes last, when the set is up to date: the change may destroy objects and so raise
        // further callbacks that check the same set.
        if (what == &Heard::Enters && pick(30) == 0)
            change();
    };
    const auto add = [&] {
        Collider& made = pick(2) ? Block(somewhere(), Vector3(2)) : ColliderOf(Runner(somewhere()));
        Ear& ear = made.Owner().Add<Ear>();
        ear.Also = std::bind_front(check, &ear);
        colliders.emplace_back(made);
    };
    change = [&] {
        // References to destroyed colliders compare equal to null and are dropped first. At least
        // one must remain, since pick takes a remainder by the size.
        std::erase(colliders, nullptr);
        Collider& collider = *colliders[std::size_t(pick(colliders.size()))];
        Body* const body = collider.AttachedBody();
        // A runner is changed as a whole through its body's object, a block through its own.
        SceneObject& whole = body ? body->Owner() : collider.Owner();
        const std::function<void()> changes[] = {[&] { collider.SetEnabled(!collider.IsEnabled()); },
            [&] { collider.IsTrigger = !collider.IsTrigger; }, [&] { whole.SetPosition(somewhere()); },
            [&] { whole.SetLocalScale(Vector3(0.5f + float(pick(3)))); }, [&] { whole.Destroy(); }, [&] { whole.DestroyNow(); },
            [&] { body ? body->SetEnabled(!body->IsEnabled()) : void(); },
            [&] { body ? void(body->IsKinematic = !body->IsKinematic) : void(); }};
        // Nothing may use the collider, the body or the object after this call, as it may have
        // destroyed them.
        changes[pick(std::size(changes))]();
    };
    // Without gravity the objects stay crowded together in the space that somewhere picks from.
    Physics::SetGravity(Vector3(0));
    for (int step = 0; step < 1000; step++) {
        while (colliders.size() < 80)
            add();
        change();
        Steps(1);
    }
    // Guards against a run that passes because hardly anything was heard.
    EXPECT_GT(heard, 10000);

    // Handlers still call this, and from here on nothing else may change the scene.
    change = [] {};
    std::erase(colliders, nullptr);
    for (const ObjectRef<Collider>& collider : colliders)
        collider->SetEnabled(false);
    Steps(1);
    for (const ObjectRef<Collider>& collider : colliders)
        for (const auto& pair : open)
            EXPECT_NE(std::get<1>(pair), collider->Id()) << "an exit is missing";
    Scenes::Current().UnloadAll();
    Steps(1);
    EXPECT_FALSE(Engine::Current().TakeCensus().contains("bodies"));
    EXPECT_FALSE(Engine::Current().TakeCensus().contains("colliders"));
}

TEST_P(PhysicsTest, AConstraintHoldsItsAxesByItsWeight)
{
    SceneObject& top = Build(R"({"children": [{"name": "Flood", "position": [9, 4, 9]}, {"name": "Foam", "position": [1, 2, 3],
        "components": [{"_t": "PositionConstraint", "Source": "../Flood", "Axes": [0, 1, 0], "Weight": 0.5}]}]})");
    Steps(5);
    // Only y is held: half of the way from 2 to 4 is 3. After five steps it is still 3, so the
    // weight applies to the starting position and doesn't add up.
    EXPECT_EQ(top.At("Foam").Position(), Vector3(1, 3, 3));
}

template <int Rank>
class Ranked final : public Component {
public:
    static void Describe(TypeBuilder<Ranked>& type)
    {
        type.Name("Test.Ranked");
        type.template Base<Component>();
    }

    // Must be set before the first step, as calling an empty function throws.
    std::function<void()> Call;

private:
    int CallRank() const override { return Rank; }
    void OnStep() override { Call(); }
};

TEST_P(PhysicsTest, CallbacksComeByRankAndThenByAge)
{
    std::string order;
    SceneObject& object = NewObject("Ranks");
    object.Add<Ranked<5>>().Call = [&] { order += 'd'; };
    auto& restarted = object.Add<Ranked<0>>();
    restarted.Call = [&] { order += 'c'; };
    object.Add<Ranked<0>>().Call = [&] { order += 'b'; };
    Steps(1);
    object.Add<Ranked<-5>>().Call = [&] { order += 'a'; };
    restarted.SetEnabled(false);
    restarted.SetEnabled(true);
    Steps(1);
    // The first step gives c, b, d: rank 0 by age, then rank 5. The new rank -5 then comes first,
    // and c, switched off and on, has become younger than b, which gives a, b, c, d.
    EXPECT_EQ(order, "cbdabcd");
}

} // namespace
} // namespace Orbis
