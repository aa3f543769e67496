/*
 * Builds the library's shape for a collider and tells whether two placed shapes overlap. Overlaps
 * tries the cheap answer by distance first, then compares two convex shapes directly, or a convex
 * one with the nearby triangles of a mesh. SetShape and SetPose must both have run before, as the
 * tests read the native shape and its transform.
 */
#include "engine/physics/Proxies.h"

#include "engine/physics/CollisionMesh.h"

#include <BulletCollision/CollisionShapes/btTriangleShape.h>
#include <BulletCollision/NarrowPhaseCollision/btGjkEpa2.h>

namespace Orbis {

namespace {

using Form = CollisionShape::Form;

/// By how much edges are rounded.
constexpr float EdgeMargin = 0.01f;

// The solver measures between the cores, without margins, and returns false where these already
// meet. A sphere's core is its centre and its margin the radius: radius 1 against a hull with
// margin 0.01 overlaps below a distance of 1.01.
bool ConvexOverlaps(
    const btConvexShape& first, const btTransform& firstAt, const btConvexShape& second, const btTransform& secondAt)
{
    btGjkEpaSolver2::sResults result;
    btVector3 guess = secondAt.getOrigin() - firstAt.getOrigin();
    // Shapes with the same origin give no direction to begin the search along, so an arbitrary
    // axis stands in.
    if (guess.fuzzyZero())
        guess.setValue(1, 0, 0);
    return !btGjkEpaSolver2::Distance(&first, firstAt, &second, secondAt, guess, result)
        || result.distance < first.getMargin() + second.getMargin();
}

struct TriangleOverlap final : btTriangleCallback {
    TriangleOverlap(const btConvexShape& convex, const btTransform& inMesh) : Convex(convex), InMesh(inMesh) {}

    void processTriangle(btVector3* corners, int, int) override
    {
        btTriangleShape triangle(corners[0], corners[1], corners[2]);
        // The library's default margin would let the triangle reach out beyond its plane.
        triangle.setMargin(0);
        IsFound = IsFound || ConvexOverlaps(Convex, InMesh, triangle, btTransform::getIdentity());
    }

    const btConvexShape& Convex;
    btTransform InMesh;
    bool IsFound = false;
};

/// Settles most questions about a sphere or capsule by the distance of its centre.
std::optional<bool> RoundOverlaps(const PlacedShape& round, const PlacedShape& other)
{
    // Meshes are left to the library, as ClosestPoint would walk through all their triangles and
    // knows only the surface.
    if ((round.Shape.Kind != Form::Sphere && round.Shape.Kind != Form::Capsule) || other.Shape.Mesh)
        return std::nullopt;
    const Vector3 centre = other.Place.ToLocal(round.Place.Position);
    const float distance = glm::distance(centre, other.Shape.ClosestPoint(centre));
    if (distance < round.Shape.Half.x)
        return true;
    // A capsule with radius 0.5 and half length 1 surely overlaps below 0.5 and surely misses from
    // 1 on; between them its direction matters, so 0.7 stays open.
    return distance >= round.Shape.Half.y ? std::optional(false) : std::nullopt;
}

} // namespace

void PlacedShape::SetShape(CollisionShape shape)
{
    const btVector3 half = ToBullet(shape.Half);
    // Native points into Storage, and a hull in Storage points into the mesh that Shape holds, so
    // they are let go in this order before the new shape comes in.
    Native = nullptr;
    Storage.emplace<std::monostate>();
    Shape = std::move(shape);
    switch (Shape.Kind) {
    case Form::Sphere:
        Native = &Storage.emplace<btSphereShape>(half.x());
        return;
    case Form::Capsule:
        // The library wants the straight part alone: half length 1 and radius 0.5 give 1, not 2.
        Native = &Storage.emplace<btCapsuleShape>(half.x(), 2 * Shape.HalfAxis());
        return;
    case Form::Box:
        Native = &Storage.emplace<btBoxShape>(half);
        // The margin is taken out of the box's size, not added to it, and a thin box may already
        // have a smaller one, which is kept.
        return Native->setMargin(std::min(EdgeMargin, Native->getMargin()));
    case Form::Cylinder:
        Native = &Storage.emplace<btCylinderShape>(half);
        return Native->setMargin(std::min(EdgeMargin, Native->getMargin()));
    case Form::Hull:
        if (Shape.Mesh) {
            auto& hull = Storage.emplace<btConvexPointCloudShape>(Shape.Mesh->HullPoints(), Shape.Mesh->PointCount(), half);
            hull.setMargin(EdgeMargin);
            // The cached bounds include the margin, so they are computed again after it has
            // changed.
            hull.recalcLocalAabb();
            Native = &hull;
        }
        return;
    case Form::Triangles:
        if (Shape.Mesh)
            Native = &Storage.emplace<btScaledBvhTriangleMeshShape>(Shape.Mesh->Tree(), half);
        return;
    }
}

void PlacedShape::SetPose(const Pose& pose)
{
    Place = pose;
    Transform = ToBullet(pose);
}

bool PlacedShape::Overlaps(const PlacedShape& other) const
{
    if (const auto known = RoundOverlaps(*this, other))
        return *known;
    if (const auto known = RoundOverlaps(other, *this))
        return *known;
    // Two triangle meshes never overlap here. With a convex partner the roles are swapped, which
    // happens once at most, as the other side is then the convex one.
    if (Native->isConcave())
        return other.Native->isConvex() && other.Overlaps(*this);
    const auto& convex = static_cast<const btConvexShape&>(*Native);
    if (other.Native->isConvex())
        return ConvexOverlaps(convex, Transform, static_cast<const btConvexShape&>(*other.Native), other.Transform);

    // The convex shape is brought into the mesh's frame, so that its box there picks the few
    // triangles to test and these need no transform.
    TriangleOverlap search(convex, other.Transform.inverseTimes(Transform));
    btVector3 low, high;
    convex.getAabb(search.InMesh, low, high);
    static_cast<const btConcaveShape&>(*other.Native).processAllTriangles(&search, low, high);
    return search.IsFound;
}

} // namespace Orbis
