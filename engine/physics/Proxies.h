#pragma once
#include "engine/objects/SceneObject.h"
#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"

#include <BulletCollision/CollisionShapes/btConvexPointCloudShape.h>

#include <btBulletDynamicsCommon.h>
#include <variant>

// What the library keeps of colliders and bodies. Only for the sources of this folder.
namespace Orbis {

inline btVector3 ToBullet(Vector3 vector)
{
    return {vector.x, vector.y, vector.z};
}

inline btTransform ToBullet(const Pose& pose)
{
    const Quaternion& turn = pose.Rotation;
    return btTransform(btQuaternion(turn.x, turn.y, turn.z, turn.w), ToBullet(pose.Position));
}

inline Vector3 FromBullet(const btVector3& vector)
{
    return {vector.x(), vector.y(), vector.z()};
}

/// A shape at a place.
struct PlacedShape {
    void SetShape(CollisionShape shape);
    void SetPose(const Pose& pose);

    /// Do they share a point? Without the cost of finding out how deep.
    bool Overlaps(const PlacedShape& other) const;

    CollisionShape Shape;
    Pose Place;
    btTransform Transform;
    btCollisionShape* Native = nullptr; // null for a mesh that has no triangles

private:
    std::variant<std::monostate, btBoxShape, btSphereShape, btCapsuleShape, btCylinderShape, btConvexPointCloudShape,
        btScaledBvhTriangleMeshShape>
        Storage; // in place, as some areas change their size in every frame
};

/// Each collider has an entry of its own in the broad phase, but makes its contacts in the name of its body: compound shapes
/// would lose the events of single colliders.
struct ColliderProxy : PlacedShape {
    explicit ColliderProxy(Collider& collider) : Source(collider), Object(collider.Owner()), Serial(collider.Serial) {}

    static ColliderProxy& Of(const btBroadphaseProxy& entry) { return *static_cast<ColliderProxy*>(entry.m_clientObject); }

    bool IsPresent() const { return Source.IsAlive(); }

    Collider& Source;
    const SceneObject& Object;
    const std::uint32_t Serial;
    BodyProxy* Holder = nullptr; // null in the fixed world
    btRigidBody* Rigid = nullptr;
    btBroadphaseProxy* Entry = nullptr;
    Pose Local; // to its body, or to the world
    bool IsStale = false;
    std::uint64_t ChangedInStep = 0; // contacts from before then lie where the collider no longer is
};

struct BodyProxy {
    /// Where a dynamic body meets what it cannot push. The normal points to the body.
    struct Support {
        btManifoldPoint* Contact;
        btVector3 Point;
        btVector3 Normal;
        bool IsMoving;
    };

    explicit BodyProxy(Body& body) : Source(body) {}

    bool IsDynamic() const { return !Rigid.isStaticOrKinematicObject(); }
    btTransform CentreAt(const Pose& pose) const { return ToBullet(Pose{pose * Centre, pose.Rotation}); }

    Body& Source;
    btRigidBody Rigid{btRigidBody::btRigidBodyConstructionInfo(1, nullptr, nullptr)};
    std::vector<ColliderProxy*> Colliders;
    std::vector<Support> Supports; // of this step
    Vector3 Centre{0};             // of its mass
    std::optional<float> Weighed;  // the mass that Rigid has, 0 if kinematic; none after its colliders have changed
};

} // namespace Orbis
