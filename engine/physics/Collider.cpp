/*
 * Ties a shape on a scene object to the physics. Changes of size, place or members all end in
 * Reshape, which marks the proxy stale for the simulation to deal with. Poses are worked out from
 * the attached body's simulated pose where there is one, and from the chain of parents otherwise.
 */
#include "engine/physics/Collider.h"

#include "engine/physics/Body.h"
#include "engine/physics/Simulation.h"

namespace Orbis {

void Collider::Describe(TypeBuilder<Collider>& type)
{
    type.Name("Orbis.Collider");
    type.Base<Component>();
    type.Member("IsTrigger", &Collider::IsTrigger);
    type.Member("Friction", &Collider::Friction);
    type.Member("Bounce", &Collider::Bounce);
    type.Member("Centre", &Collider::Middle);
}

Collider::Collider() = default;
Collider::~Collider() = default;

void Collider::SetCentre(Vector3 centre)
{
    Middle = centre;
    Reshape();
}

Body* Collider::AttachedBody() const
{
    if (!IsAlive())
        return nullptr;
    // The Holder of a stale proxy may be out of date, so the objects above are searched instead.
    if (!Proxy || Proxy->IsStale)
        return Owner().FindAbove<Body>().Get();
    return Proxy->Holder && Proxy->Holder->Source.IsAlive() ? &Proxy->Holder->Source : nullptr;
}

bool Collider::HasTag(std::string_view tag) const
{
    return IsAlive() && Owner().Tag == tag;
}

Pose Collider::WorldPose() const
{
    const Body* const body = AttachedBody();
    // Uses the body's own pose, since its object may be drawn somewhere between two steps.
    return body ? Pose{body->Position(), body->Rotation()} * PoseWithin(&body->Owner()) : PoseWithin(nullptr);
}

CollisionShape Collider::WorldShape() const
{
    return ShapeAt(Owner().WorldScale());
}

Vector3 Collider::ClosestPoint(Vector3 point) const
{
    const Pose pose = WorldPose();
    const Vector3 local = pose.ToLocal(point), closest = WorldShape().ClosestPoint(local);
    // A point that is its own closest is returned untouched, without the rounding of the way there
    // and back.
    return closest == local ? point : pose * closest;
}

/// From the objects' own places and not from their matrices, so that it stays exactly the same while the ancestor moves.
Pose Collider::PoseWithin(const SceneObject* ancestor) const
{
    Pose pose{Middle, Tilt()};
    // The ancestor must be the object itself or above it, or null for the whole chain; otherwise
    // the walk would run past the root.
    for (const SceneObject* object = &Owner(); object != ancestor; object = object->Parent())
        pose = Pose{object->LocalPosition(), object->LocalRotation()} * Pose{pose.Position * object->LocalScale(), pose.Rotation};
    // The body's pose carries no scale, so the offset takes it in here. A Middle of x = 1 on a
    // child at x = 3 with scale 2 gives 5, and under a body of scale 2 it gives 10.
    if (ancestor)
        pose.Position *= ancestor->WorldScale();
    return pose;
}

void Collider::Reshape()
{
    // Marks only once, and does nothing while the collider isn't running.
    if (Proxy && !Proxy->IsStale)
        Simulation::Current().MarkStale(*Proxy);
}

void Collider::OnEnabled()
{
    Watch(Owner());
    Simulation::Current().Add(*this);
}

void Collider::OnDisabled()
{
    StopWatching(Owner());
    Simulation::Current().Remove(*this);
}

} // namespace Orbis
