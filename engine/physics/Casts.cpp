/*
 * Finds the first collider that a ray or a moving sphere strikes. Cast sends a Caster through
 * Bullet's broad phase, which calls process for the colliders whose bounds are on the way. Each
 * that passes the filter is tested exactly, by Shoot for a radius of 0 and by Sweep otherwise. The
 * nearest impact so far limits the tests that follow, and the winner becomes the CastHit.
 */
#include "engine/physics/Casts.h"

#include "engine/physics/Proxies.h"

namespace Orbis {

namespace {

struct Impact {
    float Share; // of the path
    btVector3 Point;
    btVector3 Normal;
};

struct RayResult final : btCollisionWorld::RayResultCallback {
    btScalar addSingleResult(btCollisionWorld::LocalRayResult& result, bool isInWorld) override
    {
        // Bullet may give the normal in the collider's own frame; Basis, which must be set before
        // the test, turns it into the world.
        Normal = isInWorld ? result.m_hitNormalLocal : *Basis * result.m_hitNormalLocal;
        // Bullet goes on with the returned fraction as its limit, so later hits can only be
        // nearer.
        return m_closestHitFraction = result.m_hitFraction;
    }

    const btMatrix3x3* Basis = nullptr;
    btVector3 Normal;
};

struct SweepResult final : btCollisionWorld::ConvexResultCallback {
    btScalar addSingleResult(btCollisionWorld::LocalConvexResult& result, bool isInWorld) override
    {
        Normal = isInWorld ? result.m_hitNormalLocal : *Basis * result.m_hitNormalLocal;
        Point = result.m_hitPointLocal; // which is in the world
        return m_closestHitFraction = result.m_hitFraction;
    }

    const btMatrix3x3* Basis = nullptr;
    btVector3 Normal;
    btVector3 Point;
};

/// Visits the colliders whose bounds lie on the way, and keeps the nearest impact.
class Caster final : public btBroadphaseRayCallback {
public:
    Caster(Vector3 from, float radius, Vector3 path, CastFilter filter) : End(ToBullet(Pose{from + path})), Filter(filter)
    {
        Ball.SetShape({CollisionShape::Form::Sphere, Vector3(radius)});
        Ball.SetPose({from});
        m_lambda_max = glm::length(path);
        for (int axis = 0; axis < 3; axis++) {
            // Bullet wants the inverse of the unit direction. The path (3, 0, 4) is 5 long and
            // gives 5/3, BT_LARGE_FLOAT and 1.25; the large number stands in for a division by
            // zero.
            m_rayDirectionInverse[axis] = path[axis] == 0 ? BT_LARGE_FLOAT : m_lambda_max / path[axis];
            m_signs[axis] = m_rayDirectionInverse[axis] < 0;
        }
    }

    bool process(const btBroadphaseProxy* entry) override
    {
        const ColliderProxy& collider = ColliderProxy::Of(*entry);
        if (!Filter.Passes(collider))
            return true;
        const Impact impact = Ball.Shape.Half.x > 0 ? Sweep(collider) : Shoot(collider);
        // A share of 0 is no hit: Sweep returns it for what the ball overlaps from the start. Nor
        // is 1, the share Nearest begins with.
        if (impact.Share > 0 && impact.Share < Nearest.Share) {
            Nearest = impact;
            Hit = &collider;
        }
        return true;
    }

    Impact Nearest{1};
    const ColliderProxy* Hit = nullptr;

private:
    Impact Shoot(const ColliderProxy& collider) const
    {
        RayResult result;
        result.Basis = &collider.Transform.getBasis();
        // A miss returns this same share, which process refuses as not nearer, so the normal that
        // was never set isn't used.
        result.m_closestHitFraction = Nearest.Share;
        btCollisionWorld::rayTestSingle(Ball.Transform, End, collider.Rigid, collider.Native, collider.Transform, result);
        const float share = result.m_closestHitFraction;
        return {share, Ball.Transform.getOrigin().lerp(End.getOrigin(), share), result.Normal};
    }

    Impact Sweep(const ColliderProxy& collider) const
    {
        // The exact test is spared, and process then drops the collider because of its share of 0.
        if (Ball.Overlaps(collider)) // the library is slow to find that out
            return {0};
        SweepResult result;
        result.Basis = &collider.Transform.getBasis();
        result.m_closestHitFraction = Nearest.Share;
        btCollisionWorld::objectQuerySingle(static_cast<const btConvexShape*>(Ball.Native), Ball.Transform, End, collider.Rigid,
            collider.Native, collider.Transform, result, 0);
        return {result.m_closestHitFraction, result.Point, result.Normal};
    }

    PlacedShape Ball;
    btTransform End;
    CastFilter Filter;
};

} // namespace

bool CastFilter::Passes(const ColliderProxy& collider) const
{
    // Without a Holder the collider belongs to the fixed world, which is seen even when dynamic
    // bodies aren't.
    return Layers.Has(collider.Object.Layer) && (Triggers == Triggers::Include || !collider.Source.IsTrigger)
        && collider.IsPresent() && (SeesDynamic || !collider.Holder || !collider.Holder->IsDynamic());
}

std::optional<CastHit> Cast(btDbvtBroadphase& world, Vector3 from, float radius, Vector3 path, CastFilter filter)
{
    Caster caster(from, radius, path, filter);
    // Widens the bounds in the search by the radius; otherwise colliders that the sphere only
    // grazes would never reach process.
    const btVector3 reach(radius, radius, radius);
    world.rayTest(ToBullet(from), ToBullet(from + path), caster, -reach, reach);
    if (!caster.Hit)
        return std::nullopt;
    // The distance is the share times the length: a quarter of a path of 8 is 2.
    return CastHit{caster.Hit->Source, FromBullet(caster.Nearest.Point), FromBullet(caster.Nearest.Normal.safeNormalize()),
        caster.Nearest.Share * glm::length(path)};
}

} // namespace Orbis
