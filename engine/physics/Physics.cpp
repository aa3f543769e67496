/*
 * Answers casts and overlap questions from the simulation's broad phase, and hands gravity
 * through. Both kinds of query get the broad phase from FreshWorld, which first takes in what is
 * stale, so that they search an up-to-date tree. Casts turn direction and distance into one path
 * for Cast; overlaps go through Search, which gathers by bounds, tests each candidate and sorts
 * what is left.
 */
#include "engine/physics/Physics.h"

#include "engine/physics/Casts.h"
#include "engine/physics/Simulation.h"

namespace Orbis {

namespace {

/// What an endless cast comes to: beyond it single precision gets too coarse.
constexpr float LongestCast = 2000;

btDbvtBroadphase& FreshWorld()
{
    Simulation& simulation = Simulation::Current();
    simulation.CatchUp();
    return simulation.Broadphase;
}

/// The colliders whose bounds reach into the box, and that pass the filter and the test.
template <class Test>
std::vector<ObjectRef<Collider>> Search(const Bounds& box, CastFilter filter, Test test)
{
    struct Visitor final : btBroadphaseAabbCallback {
        Visitor(CastFilter filter, Test& test) : Filter(filter), Passes(test) {}

        bool process(const btBroadphaseProxy* entry) override
        {
            const ColliderProxy& collider = ColliderProxy::Of(*entry);
            if (Filter.Passes(collider) && Passes(collider))
                Found.push_back(&collider);
            return true;
        }

        CastFilter Filter;
        Test& Passes;
        std::vector<const ColliderProxy*> Found;
    } visitor(filter, test);
    FreshWorld().aabbTest(ToBullet(box.Min), ToBullet(box.Max), visitor);

    // The tree's order of visits depends on how it has grown, while a serial stays with its
    // collider, which makes the answer repeatable.
    std::ranges::sort(visitor.Found, {}, &ColliderProxy::Serial);
    std::vector<ObjectRef<Collider>> colliders;
    colliders.reserve(visitor.Found.size());
    for (const ColliderProxy* collider : visitor.Found)
        colliders.emplace_back(collider->Source);
    return colliders;
}

} // namespace

std::optional<CastHit> Physics::RayCast(Vector3 from, Vector3 direction, float distance, LayerMask layers, Triggers triggers)
{
    return SphereCast(from, 0, direction, distance, layers, triggers);
}

std::optional<CastHit> Physics::SphereCast(
    Vector3 from, float radius, Vector3 direction, float distance, LayerMask layers, Triggers triggers)
{
    const float length = glm::length(direction);
    // Negated, so that a NaN length or distance also ends here, before the division.
    if (!(length > 0 && distance > 0))
        return std::nullopt;
    // A direction of (0, 0, 4) with distance 10 is scaled by 10 / 4 to the path (0, 0, 10); an
    // infinite distance becomes 2000.
    return Cast(FreshWorld(), from, radius, direction * (std::min(distance, LongestCast) / length), {layers, triggers});
}

std::vector<ObjectRef<Collider>> Physics::OverlapSphere(Vector3 centre, float radius, LayerMask layers, Triggers triggers)
{
    PlacedShape ball;
    // With the same half on every axis HalfAxis is 0, so Overlaps can settle everything but meshes
    // by distance alone.
    ball.SetShape({CollisionShape::Form::Sphere, Vector3(radius)});
    ball.SetPose({centre});
    return Search(
        ball.Shape.BoundsAt(ball.Place), {layers, triggers}, [&](const ColliderProxy& other) { return ball.Overlaps(other); });
}

bool Physics::CheckSphere(Vector3 centre, float radius, LayerMask layers, Triggers triggers)
{
    return !OverlapSphere(centre, radius, layers, triggers).empty();
}

std::vector<ObjectRef<Collider>> Physics::SolidsNear(const Bounds& box, LayerMask layers)
{
    // Entries in the broad phase are wider than their colliders, so the tight bounds are compared
    // again.
    return Search(box, {layers}, [&](const ColliderProxy& other) { return other.Shape.BoundsAt(other.Place).Overlaps(box); });
}

Vector3 Physics::Gravity()
{
    return Simulation::Current().Gravity;
}

void Physics::SetGravity(Vector3 gravity)
{
    Simulation::Current().Gravity = gravity;
}

} // namespace Orbis
