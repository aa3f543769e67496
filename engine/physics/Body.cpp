/*
 * Keeps a body's simulated pose beside that of its scene object and carries changes both ways. A
 * write to the object only raises a flag; CatchUp folds it in before a pose is read or changed.
 * Jumps pass through Teleport and plain moves of a dynamic body through Shift, while a kinematic
 * move waits in Target. At each step BeginStep first settles the mass, then hands velocities and
 * gathered forces to Bullet. Without a Proxy, places are read from and written to the object
 * directly.
 */
#include "engine/physics/Body.h"

#include "engine/host/Engine.h"
#include "engine/physics/Simulation.h"

namespace Orbis {

void Describe(TypeBuilder<BodyLocks>& type)
{
    type.Name("Orbis.BodyLocks");
    type.Value<BodyLocks::None>();
    type.Value<BodyLocks::Rotation>();
    type.Value<BodyLocks::All>();
}

void Body::Describe(TypeBuilder<Body>& type)
{
    type.Name("Orbis.Body");
    type.Base<Component>();
    type.Member("Mass", &Body::Mass);
    type.Member("Drag", &Body::Drag);
    type.Member("AngularDrag", &Body::AngularDrag);
    type.Member("Locks", &Body::Locks);
    type.Member("IsKinematic", &Body::IsKinematic);
    type.Member("UsesGravity", &Body::UsesGravity);
    type.Member("Interpolates", &Body::Interpolates);
    type.Member("FollowsObject", &Body::FollowsObject);
    type.Member("ReportsFixedContacts", &Body::ReportsFixedContacts);
}
LIST_TYPE(Body);

/// One number that isn't would spread through the broad phase to every other body.
static Vector3 Finite(Vector3 vector)
{
    // The sum is infinite or NaN as soon as one part is, and opposite infinities add up to NaN, so
    // one test covers all three.
    if (!std::isfinite(vector.x + vector.y + vector.z))
        throw ArgumentError("A body was given a position, velocity or force that is not a finite number.");
    return vector;
}

static Pose PoseOf(const SceneObject& object)
{
    return {object.Position(), object.Rotation()};
}

Body::Body() = default;
Body::~Body() = default;

Vector3 Body::Position() const
{
    CatchUp();
    return Proxy ? Now.Position : Owner().Position();
}

Quaternion Body::Rotation() const
{
    CatchUp();
    return Proxy ? Now.Rotation : Owner().Rotation();
}

void Body::SetPosition(Vector3 position)
{
    if (!Proxy)
        return Owner().SetPosition(Finite(position));
    CatchUp();
    // Before gets the new position too, so that nothing is drawn on the way between the old place
    // and the new. Finite throws before any state has changed.
    Teleport({Finite(position), Now.Rotation}, {position, Before.Rotation});
    // A move still waiting would carry the body off again in the next step.
    Target.reset();
    Show({position, Shown.Rotation});
}

void Body::SetRotation(Quaternion rotation)
{
    if (!Proxy)
        return Owner().SetRotation(rotation);
    CatchUp();
    // Target is kept here: Teleport gives it the new rotation, and a move under way still reaches
    // its position.
    Teleport({Now.Position, rotation}, {Before.Position, rotation});
    Show({Shown.Position, rotation});
}

void Body::SnapToObject()
{
    if (!Proxy)
        return;
    CatchUp();
    // For a follower, CatchUp may just have made a Target of the written pose. This puts the body
    // there at once, and dropping the Target afterwards leaves no move to make.
    Teleport(Shown, Shown);
    Target.reset();
}

void Body::MovePosition(Vector3 position)
{
    if (!Proxy)
        return SetPosition(position);
    CatchUp();
    // Starting from the waiting Target lets MovePosition and MoveRotation be called one after the
    // other without either undoing the other's half.
    if (IsKinematic)
        Target = {Finite(position), Target.value_or(Now).Rotation};
    else
        Shift({Finite(position), Now.Rotation});
}

void Body::MoveRotation(Quaternion rotation)
{
    if (!Proxy)
        return SetRotation(rotation);
    CatchUp();
    if (IsKinematic)
        Target = {Target.value_or(Now).Position, rotation};
    else
        Shift({Now.Position, rotation});
}

Vector3 Body::Velocity() const
{
    return IsKinematic ? VelocityAt(Position()) : Speed;
}

Vector3 Body::VelocityAt(Vector3 worldPoint) const
{
    CatchUp();
    if (!Proxy)
        return IsKinematic ? Vector3(0) : Speed;
    // Speed is that of the centre of mass, so the arm starts there and not at the object's origin.
    // With a spin of (0, 2, 0), a point 3 along x from the centre gains (0, 0, -6).
    if (!IsKinematic)
        return Speed + glm::cross(Spin, worldPoint - Now * Proxy->Centre);
    // Where the point is really carried: along the tangent, a spinner's rider would spiral outwards.
    const Pose &from = Target ? Now : MoveStart, &to = Target ? *Target : Now;
    const Vector3 arm = worldPoint - from.Position;
    // Carries the arm from the first rotation into the last and takes the difference. Equal
    // rotations are caught first, so that rounding can't give a still body a small velocity.
    const Vector3 swing = from.Rotation == to.Rotation ? Vector3(0) : to.Rotation * (glm::conjugate(from.Rotation) * arm) - arm;
    return (to.Position - from.Position + swing) / Engine::StepSeconds();
}

Vector3 Body::AngularVelocity() const
{
    if (!IsKinematic)
        return Spin;
    CatchUp();
    const Pose &from = Target ? Now : MoveStart, &to = Target ? *Target : Now;
    const Quaternion turn = to.Rotation * glm::conjugate(from.Rotation);
    // A quaternion and its negative are the same turn; flipping the sign where w is negative picks
    // the shorter way round.
    const Vector3 axis = Vector3(turn.x, turn.y, turn.z) * (turn.w < 0 ? -1.f : 1.f);
    const float sine = glm::length(axis);
    // The sine is that of half the angle. A quarter turn about y has y = w = 0.707, so atan2 gives
    // 0.785, doubled 1.571 radians, which is then divided by the step. Without a turn there is no
    // axis to divide by.
    return sine > 0 ? axis * (2 * std::atan2(sine, std::abs(turn.w)) / sine / Engine::StepSeconds()) : Vector3(0);
}

void Body::SetVelocity(Vector3 velocity)
{
    if (IsKinematic || Locks == BodyLocks::All)
        return;
    Speed = Finite(velocity);
    // A sleeper stays asleep only if it is given zero.
    IsSleeping = IsSleeping && velocity == Vector3(0);
}

void Body::SetAngularVelocity(Vector3 velocity)
{
    if (IsKinematic || Locks != BodyLocks::None)
        return;
    Spin = Finite(velocity);
    IsSleeping = IsSleeping && velocity == Vector3(0);
}

void Body::AddForce(Vector3 force)
{
    // Adds up until BeginStep takes the sum and empties it.
    Force += Finite(force);
    IsSleeping = IsSleeping && force == Vector3(0);
}

void Body::AddTorque(Vector3 torque)
{
    Torque += Finite(torque);
    IsSleeping = IsSleeping && torque == Vector3(0);
}

void Body::Sleep()
{
    IsSleeping = true;
    Speed = Spin = Force = Torque = Vector3(0);
}

void Body::OnEnabled()
{
    // With all poses equal, the body starts without a velocity of its own and without a stretch to
    // draw between.
    Now = Before = MoveStart = Shown = PoseOf(Owner());
    Watch(Owner());
    Simulation::Current().Add(*this);
    // Colliders that already run below may have belonged to another body or to the fixed world, so
    // they are marked to be sorted anew.
    RegroupColliders();
}

void Body::OnDisabled()
{
    StopWatching(Owner());
    Simulation::Current().Remove(*this);
    // CatchUp goes through Proxy whenever this is set, so it must not stay set once the body has
    // stopped running.
    HasObjectMoved = false;
    Target.reset();
    Speed = Spin = Force = Torque = Vector3(0); // what comes out of a pool starts at rest
}

void Body::OnPlaceChanged()
{
    // Only the first write since the last reading is reported; the later ones are covered by it.
    if (!std::exchange(HasObjectMoved, true))
        Simulation::Current().MarkStale(*Proxy);
}

void Body::RegroupColliders()
{
    for (const ObjectRef<Collider>& collider : Owner().FindAllBelow<Collider>())
        collider->Reshape();
}

void Body::CatchUp() const
{
    // Goes through the proxy because this method is const and ReadObject isn't.
    if (HasObjectMoved)
        Proxy->Source.ReadObject();
}

/// Takes over only what was written: the rest of the object's pose lags behind the body's, as it is drawn between two steps.
void Body::ReadObject()
{
    HasObjectMoved = false;
    const Pose former = std::exchange(Shown, PoseOf(Owner()));
    if (Shown == former)
        return;
    if (IsKinematic && FollowsObject) {
        Target = Shown;
        return;
    }
    // If the object is drawn at x = 4.5 while the body is at 5, writing only a rotation leaves the
    // body at 5.
    Pose now = Now, before = Before;
    if (Shown.Position != former.Position) {
        now.Position = before.Position = Shown.Position;
        Target.reset();
    }
    if (Shown.Rotation != former.Rotation)
        now.Rotation = before.Rotation = Shown.Rotation;
    Teleport(now, before);
}

void Body::Show(const Pose& pose)
{
    if (pose == Shown)
        return;
    SceneObject& object = Owner();
    HasObjectMoved = true; // so that its own writing isn't reported
    if (pose.Position != Shown.Position)
        object.SetPosition(pose.Position);
    if (pose.Rotation != Shown.Rotation)
        object.SetRotation(pose.Rotation);
    // Read back instead of copied from the argument: if the object returns it slightly rounded,
    // ReadObject must not take the difference for a write.
    Shown = PoseOf(object);
    // A write from outside that was still unread would be lost here, which is why SetPosition and
    // SetRotation catch up first.
    HasObjectMoved = false;
}

void Body::Teleport(const Pose& pose, const Pose& before)
{
    // Has to come before Shift, which overwrites the rotation compared with here.
    if (Target && pose.Rotation != Now.Rotation)
        Target->Rotation = pose.Rotation;
    Before = before;
    // With the start of the move at its end, a kinematic body reports no velocity from the jump.
    MoveStart = pose;
    Shift(pose);
}

void Body::Shift(const Pose& pose)
{
    // Before stays as it is, so the change is drawn as a movement.
    Now = pose;
    Simulation::Current().Place(*Proxy);
}

/// Hands its state to the solver. Forces wait until now because the library applies locks at the moment it is given one.
void Body::BeginStep(Vector3 gravity, float seconds)
{
    // Comes first, since the centre and the mass are used below.
    Weigh();
    btRigidBody& rigid = Proxy->Rigid;
    // Emptied for a kinematic body as well, so that old forces don't break out when it turns
    // dynamic.
    const Vector3 force = std::exchange(Force, Vector3(0)), torque = std::exchange(Torque, Vector3(0));
    if (IsKinematic) {
        // It keeps its old pose while contacts are made, and shows only its velocity: otherwise riders would sink in.
        Speed = Spin = Vector3(0);
        // Without a Target, VelocityAt would answer with the last move, and the solver would push
        // things with a body that stands still.
        rigid.setLinearVelocity(ToBullet(Target ? VelocityAt(Now * Proxy->Centre) : Vector3(0)));
        rigid.setAngularVelocity(ToBullet(Target ? AngularVelocity() : Vector3(0)));
        return;
    }
    // May be left over from when the body was still kinematic.
    Target.reset();
    const float slides = Locks == BodyLocks::All ? 0 : 1, turns = Locks == BodyLocks::None ? 1 : 0;
    rigid.setLinearFactor({slides, slides, slides});
    rigid.setAngularFactor(turns);
    // With a Drag of 0.5 and steps of 0.02 s, 0.99 of the speed is left. The lower bound keeps a
    // very large drag from turning the body back.
    rigid.setLinearVelocity(ToBullet(Speed * slides * std::max(1 - Drag * seconds, 0.f)));
    rigid.setAngularVelocity(ToBullet(Spin * turns * std::max(1 - AngularDrag * seconds, 0.f)));
    rigid.updateInertiaTensor();
    rigid.clearForces();
    rigid.applyCentralForce(ToBullet(UsesGravity && !IsSleeping ? force + gravity * rigid.getMass() : force));
    rigid.applyTorque(ToBullet(torque));
}

/// Spreads the mass over the solid colliders, by the sizes of their boxes.
void Body::Weigh()
{
    constexpr float LeastMass = 0.0001f;
    // Bullet takes a mass of 0 for something immovable, which is right for a kinematic body only.
    const float mass = IsKinematic ? 0 : std::max(Mass, LeastMass);
    // Does the work only when the mass differs from the last one used, which includes a switch to
    // or from kinematic. Whatever changes the colliders must therefore upset Weighed too.
    if (std::exchange(Proxy->Weighed, mass) == mass)
        return;
    const auto volumeOf = [](const ColliderProxy& collider) {
        const Vector3 size = collider.Shape.BoundsAt({}).Size();
        // Triggers, colliders without a native shape and hollow triangle meshes weigh nothing.
        return collider.Source.IsTrigger || !collider.Native || !collider.Native->isConvex() ? 0 : size.x * size.y * size.z;
    };
    float volume = 0;
    Vector3 moment(0);
    for (const ColliderProxy* collider : Proxy->Colliders) {
        volume += volumeOf(*collider);
        moment += collider->Local.Position * volumeOf(*collider);
    }
    // Contacts are kept relative to the centre: that of a kinematic body, whose parts may be animated, stays put.
    Proxy->Centre = volume > 0 && !IsKinematic ? moment / volume : Vector3(0);

    // Without any solid volume it still needs some inertia, for Bullet takes zero to mean that it
    // can't turn.
    Vector3 inertia(volume > 0 ? 0 : mass);
    for (const ColliderProxy* collider : Proxy->Colliders)
        if (volumeOf(*collider) > 0) {
            // Volumes of 1 at x = 0 and 3 at x = 4 put the centre at x = 3. A mass of 8 is shared
            // out as 2 and 6, and the arms of -3 and 1 add 2 * 9 + 6 * 1 = 24 to the inertia about
            // y.
            const float share = mass * volumeOf(*collider) / volume;
            btVector3 own;
            collider->Native->calculateLocalInertia(share, own);
            const Vector3 arm = collider->Local.Position - Proxy->Centre;
            // The second term is the parallel axis theorem, for each axis the squared distance
            // from it. Rotating the inertia as a vector can leave negative signs, which abs
            // removes.
            inertia += glm::abs(collider->Local.Rotation * FromBullet(own)) + (glm::dot(arm, arm) - arm * arm) * share;
        }
    Proxy->Rigid.setMassProps(mass, ToBullet(inertia));
    // Must follow setMassProps, which marks a body of mass 0 as static.
    Proxy->Rigid.setCollisionFlags(IsKinematic ? btCollisionObject::CF_KINEMATIC_OBJECT : 0);
    // Bullet's transform is that of the centre of mass, so it changes when the centre does, even
    // if the body hasn't moved.
    Proxy->Rigid.setWorldTransform(Proxy->CentreAt(Now));
    Proxy->Rigid.updateInertiaTensor();
}

} // namespace Orbis
