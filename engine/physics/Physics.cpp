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

/// Calls `found` with each collider that shares a point with the sphere.
template <class Found>
void SearchSphere(Vector3 centre, float radius, CastFilter filter, Found found)
{
    struct Search final : btBroadphaseAabbCallback {
        Search(CastFilter filter, Found& found) : Filter(filter), Report(found) {}

        bool process(const btBroadphaseProxy* entry) override
        {
            const ColliderProxy& collider = ColliderProxy::Of(*entry);
            if (Filter.Passes(collider) && Ball.Overlaps(collider))
                Report(collider);
            return true;
        }

        PlacedShape Ball;
        CastFilter Filter;
        Found& Report;
    } search(filter, found);
    search.Ball.SetShape({CollisionShape::Form::Sphere, Vector3(radius)});
    search.Ball.SetPose({centre});
    FreshWorld().aabbTest(ToBullet(centre - radius), ToBullet(centre + radius), search);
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
    if (!(length > 0 && distance > 0))
        return std::nullopt;
    return Cast(FreshWorld(), from, radius, direction * (std::min(distance, LongestCast) / length), {layers, triggers});
}

std::vector<ObjectRef<Collider>> Physics::OverlapSphere(Vector3 centre, float radius, LayerMask layers, Triggers triggers)
{
    std::vector<const ColliderProxy*> found;
    SearchSphere(centre, radius, {layers, triggers}, [&](const ColliderProxy& collider) { found.push_back(&collider); });
    std::ranges::sort(found, {}, &ColliderProxy::Serial);
    std::vector<ObjectRef<Collider>> colliders;
    colliders.reserve(found.size());
    for (const ColliderProxy* collider : found)
        colliders.emplace_back(collider->Source);
    return colliders;
}

bool Physics::CheckSphere(Vector3 centre, float radius, LayerMask layers, Triggers triggers)
{
    bool isFound = false;
    SearchSphere(centre, radius, {layers, triggers}, [&](const ColliderProxy&) { isFound = true; });
    return isFound;
}

Vector3 Physics::Gravity()
{
    return Simulation::Current().Gravity;
}

void Physics::SetGravity(Vector3 gravity)
{
    Simulation::Current().Gravity = gravity;
}

bool Physics::DoLayersMeet(int first, int second)
{
    return Simulation::Current().Meets.at(std::size_t(first)).Has(second);
}

void Physics::SetLayersMeet(int first, int second, bool doMeet)
{
    for (const auto& [own, other] : {std::pair(first, second), std::pair(second, first)}) {
        std::uint32_t& bits = Simulation::Current().Meets.at(std::size_t(own)).Bits;
        bits = doMeet ? bits | LayerMask::Only(other).Bits : bits & ~LayerMask::Only(other).Bits;
    }
}

} // namespace Orbis
