#pragma once
#include "engine/objects/Component.h"
#include "engine/objects/PlaceWatcher.h"
#include "engine/physics/Shape.h"

namespace Orbis {

class Body;
struct ColliderProxy;

/// A solid shape, or a volume, at its object's place and scale and on its layer. It belongs to the nearest body at or above
/// its object, or else to the fixed world. Two colliders meet only if they belong to different ones. The kinds are in Colliders.h.
class Collider : public Component, private PlaceWatcher {
public:
    static void Describe(TypeBuilder<Collider>& type);

    Collider();
    ~Collider() override;

    bool IsTrigger = false;
    float Friction = 0.5f; // of a pair: the root of their product. What is steered by code wants 0
    float Bounce = 0;      // of a pair: the larger

    Vector3 Centre() const { return Middle; }
    void SetCentre(Vector3 centre);

    /// Null for the fixed world, and once either is destroyed.
    Body* AttachedBody() const;

    /// Of its own object; false once it is destroyed.
    bool HasTag(std::string_view tag) const;

    // In the world, where the physics has it; also while it is switched off.
    Pose WorldPose() const;
    CollisionShape WorldShape() const;
    Bounds WorldBounds() const { return WorldShape().BoundsAt(WorldPose()); }
    Vector3 ClosestPoint(Vector3 point) const;

protected:
    /// After a size has changed.
    void Reshape();

    /// How the shape, which stands along y, is turned against the object.
    virtual Quaternion Tilt() const { return NoRotation; }

private:
    friend class Body;
    friend struct ColliderProxy;
    friend class Simulation;
    friend class Touches;

    virtual CollisionShape ShapeAt(Vector3 scale) const = 0;

    void OnMembersChanged() final { Reshape(); }
    void OnEnabled() final;
    void OnDisabled() final;
    void OnPlaceChanged() final { Reshape(); }
    Pose PoseWithin(const SceneObject* ancestor) const;

    Vector3 Middle{0};
    std::uint32_t Serial = 0;             // given when it first runs: events come in this order, the same on every client
    std::unique_ptr<ColliderProxy> Proxy; // while it runs
};

} // namespace Orbis
