/*
 * Measures a physics step in a pen full of colliders, and counts allocations and stay events.
 * CrowdedPen builds the scene from a fixed random seed and drives it. In each step SteerPawns goes
 * first, off the clock, and advances the step number; then MoveMovers and the engine's step are
 * timed together. StayCounter, one on each pawn, adds up the events in a static count that
 * PhysicsStep resets after warming up.
 */
#include "benchmarks/support/Allocations.h"
#include "engine/assets/Scenes.h"
#include "engine/host/Engine.h"
#include "engine/objects/SceneObject.h"
#include "engine/physics/Colliders.h"
#include "engine/physics/Physics.h"
#include "engine/physics/Touch.h"

#include <LinearMath/btAlignedAllocator.h>
#include <benchmark/benchmark.h>

#include <chrono>
#include <random>

namespace Orbis {
namespace {

// Gives the engine a receiver for both kinds of stay events, so that delivering them is part of
// the measured step.
struct StayCounter final : Component {
    static void Describe(TypeBuilder<StayCounter>& type)
    {
        type.Name("Bench.StayCounter");
        type.Base<Component>();
    }

    void OnTriggerStay(const Touch&) override { Count++; }
    void OnContactStay(const Touch&) override { Count++; }

    inline static std::size_t Count = 0;
};

/// 32 pawns with a sensor each, among 200 fixed, 100 moving and 60 trigger colliders, in a pen of 40 m.
class CrowdedPen {
public:
    CrowdedPen()
    {
        Physics::SetGravity({0, -9.81f, 0});
        // 100 tiles of 4 m with their tops at height 0: tile 37 has its centre at x = 7 * 4 - 18 =
        // 10 and z = 3 * 4 - 18 = -6.
        for (int i = 0; i < 100; i++)
            Box({i % 10 * 4 - 18, -0.5f, i / 10 * 4 - 18}, {4, 1, 4});
        // One wall turned in quarter circles. At 20.5 m from the middle and 1 m thick, its inner
        // face meets the edge of the floor at 20 m.
        for (int i = 0; i < 4; i++)
            Box(FromAngles({0, i * 90, 0}) * Vector3(0, 5, 20.5f), {40, 10, 1}).Owner().SetLocalAngles({0, i * 90, 0});
        // 48 boxes and 48 capsules, which with the tiles and walls make the 200 fixed colliders.
        // They are 2 m high with their centres at 1 m, so they stand on the floor.
        for (int i = 0; i < 96; i++)
            (i % 2 ? Box(Anywhere(1), {0.8f, 2, 1.6f}) : Capsule(Thing(Anywhere(1)), 0.3f, 2))
                .Owner()
                .SetLocalAngles({0, Between(0, 360), 0});
        for (int i = 0; i < 60; i++)
            (i % 3 ? Box(Anywhere(1), Vector3(3)) : Ball(Thing(Anywhere(1)), 2)).IsTrigger = true;
        for (int i = 0; i < 100; i++)
            AddMover(i);
        for (int i = 0; i < 32; i++)
            AddPawn();
    }

    void SteerPawns()
    {
        // MoveMovers derives its time from this number, so steering has to come first in a step.
        Steps++;
        for (std::size_t i = 0; i < Pawns.size(); i++) {
            auto& [body, aim] = Pawns[i];
            // The offset of 7 spreads the turns, so no two of the 32 pawns choose a new aim in the
            // same step: pawn 0 does at step 100, pawn 1 at step 93.
            if ((Steps + i * 7) % 100 == 0)
                aim = FromAngles({0, Between(0, 360), 0}) * Forward * 7.f;
            // The position is at the pawn's feet. The ball starts with its underside 0.1 m above
            // them and sweeps to 0.2 m below, which finds ground that is near but not quite
            // touched.
            const auto ground = Physics::SphereCast(body->Position() + Up * 0.45f, 0.35f, -Up, 0.3f, LayerMask::Only(0));
            // Stays null in the air and on colliders without a body, such as the floor.
            const Body* const carrier = ground ? ground->Collider->AttachedBody() : nullptr;
            const Vector3 wish = aim + (carrier ? carrier->VelocityAt(ground->Point) : Vector3(0)) - body->Velocity();
            // Closes a fifth of the gap to the wished velocity: a pawn at rest that aims at 7 m/s
            // gains 1.4 in this step. Height is left to gravity, apart from a jump every 150 steps
            // if there is ground.
            body->AddVelocity({wish.x * 0.2f, ground && (Steps + i) % 150 == 0 ? 5 : 0, wish.z * 0.2f});
            // A pawn that has left the pen is dropped in again, so the load stays the same over
            // thousands of steps.
            if (body->Position().y < -5) {
                body->SetPosition(Anywhere(3));
                body->SetVelocity(Vector3(0));
            }
        }
    }

    void MoveMovers() const
    {
        for (std::size_t i = 0; i < Movers.size(); i++) {
            const auto& [body, home, phase] = Movers[i];
            const float time = float(Steps) * Engine::StepSeconds() + phase;
            // Computed from home and not from the last position, so errors don't add up. Odd
            // movers sway 1 m to either side and rise by up to 1 m; even ones slide 2 m back and
            // forth while they spin.
            body->MovePosition(home
                + (i % 2 ? Vector3(std::sin(time), 0.5f + 0.5f * std::sin(time * 0.7f), 0) : Forward * 2.f * std::sin(time)));
            if (i % 2 == 0)
                body->MoveRotation(glm::angleAxis(time * 2, Up));
        }
    }

private:
    float Between(float low, float high) { return std::uniform_real_distribution(low, high)(Chance); }
    Vector3 Anywhere(float height) { return {Between(-18, 18), height, Between(-18, 18)}; }

    static SceneObject& Thing(Vector3 position)
    {
        SceneObject& object = NewObject("Thing");
        object.SetPosition(position);
        return object;
    }

    static Collider& Box(Vector3 position, Vector3 size)
    {
        BoxCollider& box = Thing(position).Add<BoxCollider>();
        box.SetSize(size);
        return box;
    }

    static Collider& Ball(SceneObject& object, float radius)
    {
        SphereCollider& ball = object.Add<SphereCollider>();
        ball.SetRadius(radius);
        return ball;
    }

    static Collider& Capsule(SceneObject& object, float radius, float height)
    {
        CapsuleCollider& capsule = object.Add<CapsuleCollider>();
        capsule.SetRadius(radius);
        capsule.SetHeight(height);
        return capsule;
    }

    /// Lifts, spinning bars and balls.
    void AddMover(int number)
    {
        const Vector3 home = Anywhere(number % 2 ? 0 : 1);
        // Of 100 movers, 50 are lifts, 25 bars (numbers 2, 6, 10 and so on) and 25 balls. Even and
        // odd must match the choice of path in MoveMovers.
        const Collider& shape = number % 2 ? Box(home, {2, 0.2f, 2})
            : number % 4                   ? Box(home, {2.4f, 0.3f, 0.3f})
                                           : Ball(Thing(home), 0.5f);
        Body& body = shape.Owner().Add<Body>();
        body.IsKinematic = true;
        Movers.emplace_back(&body, home, Between(0, 6));
    }

    void AddPawn()
    {
        SceneObject& object = Thing(Anywhere(3));
        object.Layer = Layers::Pawn;
        Collider &capsule = Capsule(object, 0.4f, 1.8f), &sensor = Ball(object, 0.7f);
        // Half the capsule's height, which puts the object's position at its feet, as the ground
        // check in SteerPawns expects.
        capsule.SetCentre(Up * 0.9f);
        capsule.Friction = 0;
        sensor.SetCentre(Up);
        sensor.IsTrigger = true;
        object.Add<StayCounter>();
        Body& body = object.Add<Body>();
        body.Mass = 60;
        // Without this lock the capsule would tip over, and its feet would no longer be below it.
        body.Locks = BodyLocks::Rotation;
        Pawns.emplace_back(&body, Vector3(0));
    }

    // One generator serves the whole pen in a fixed order, so adding or reordering calls changes
    // all that is placed or steered afterwards.
    std::mt19937 Chance{7};
    std::vector<std::tuple<Body*, Vector3, float>> Movers;
    std::vector<std::pair<Body*, Vector3>> Pawns;
    std::size_t Steps = 0;
};

/// A whole frame of one step: moves, solving, events delivered, objects placed. Goal: under 0.01 allocations, which counts
/// the library's too.
void PhysicsStep(benchmark::State& state)
{
    static std::size_t libraryAllocations = 0;
    // Set before the engine starts, so that Bullet's allocations are counted from the beginning
    // and one matching pair takes and frees its memory. The lambda can capture nothing, hence the
    // static counter.
    btAlignedAllocSetCustom([](std::size_t size) { return libraryAllocations++, std::malloc(size); }, &std::free);
    Engine engine(Folders::ThrowAway());
    CrowdedPen pen;
    const auto step = [&] {
        pen.SteerPawns();
        const auto start = std::chrono::steady_clock::now();
        pen.MoveMovers();
        engine.Step(engine.PhysicsStep);
        return std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count();
    };
    // Lets buffers grow and pawns spread before anything is counted.
    for (int i = 0; i < 2000; i++)
        step();

    const std::size_t before = AllocationCount() + libraryAllocations;
    StayCounter::Count = 0;
    for (auto _ : state)
        state.SetIterationTime(step());
    const std::size_t allocations = AllocationCount() + libraryAllocations - before;
    state.counters["allocations"] = benchmark::Counter(double(allocations), benchmark::Counter::kAvgIterations);
    state.counters["stays"] = benchmark::Counter(double(StayCounter::Count), benchmark::Counter::kAvgIterations);
}

// With 10,000 iterations, the goal of 0.01 allows fewer than 100 allocations in the whole run.
BENCHMARK(PhysicsStep)->Iterations(10'000)->UseManualTime()->Unit(benchmark::kMicrosecond);

} // namespace
} // namespace Orbis
