#include "engine/host/Engine.h"
#include "engine/physics/Casts.h"
#include "engine/physics/Simulation.h"

#include <BulletCollision/CollisionDispatch/btCollisionObjectWrapper.h>

namespace Orbis {

namespace {

/// The edge of the next tile or triangle, which doesn't rise above a surface that is touched more deeply. Without "more
/// deeply" two contacts would hide each other, and the body sink.
bool IsSeam(const BodyProxy::Support& edge, const BodyProxy::Support& ground)
{
    constexpr float Flush = 0.003f;
    const float likeness = edge.Normal.dot(ground.Normal);
    return ground.Contact->getDistance() < edge.Contact->getDistance() && likeness > -0.1f && likeness < 0.9999f
        && (edge.Point - ground.Point).dot(ground.Normal) < Flush;
}

/// Something that moves presses the body into the fixed world, which must win.
bool IsCrushing(const BodyProxy::Support& press, const BodyProxy::Support& ground)
{
    constexpr float Give = 0.1f;
    return press.IsMoving && !ground.IsMoving && press.Normal.dot(ground.Normal) < -0.7f
        && press.Contact->getDistance() + ground.Contact->getDistance() < -Give;
}

void HideFalseSupports(std::vector<BodyProxy::Support>& supports)
{
    constexpr float OutOfReach = 1;
    for (const BodyProxy::Support& support : supports)
        if (std::ranges::any_of(
                supports, [&](const auto& ground) { return IsSeam(support, ground) || IsCrushing(support, ground); }))
            support.Contact->setDistance(OutOfReach);
    supports.clear();
}

bool IsPushable(const ColliderProxy& collider)
{
    return collider.Holder && collider.Holder->IsDynamic();
}

bool WantsSolidContacts(const ColliderProxy& collider)
{
    return collider.Holder && (collider.Holder->IsDynamic() || collider.Holder->Source.ReportsFixedContacts);
}

} // namespace

void Simulation::Step()
{
    const float seconds = DispatcherInfo.m_timeStep = SolverInfo.m_timeStep = Engine::StepSeconds();
    CatchUp();
    Solved.clear();
    for (Body* const body : Bodies) {
        body->BeginStep(Gravity, seconds);
        if (!body->IsKinematic)
            Solved.push_back(&body->Proxy->Rigid);
    }

    Touching.BeginStep();
    Broadphase.calculateOverlappingPairs(&Dispatcher);
    btBroadphasePairArray& pairs = Broadphase.getOverlappingPairCache()->getOverlappingPairArray();
    for (int i = 0; i < pairs.size(); i++)
        Meet(pairs[i]);
    for (Body* const body : Bodies)
        HideFalseSupports(body->Proxy->Supports);
    if (!Solved.empty())
        Solver.solveGroup(Solved.data(), static_cast<int>(Solved.size()), Dispatcher.getInternalManifoldPointer(),
            Dispatcher.getNumManifolds(), nullptr, 0, SolverInfo, nullptr, &Dispatcher);

    for (Body* const body : Bodies) { // first, so that a falling lift is out of its rider's way
        body->MoveStart = body->Now;
        if (const auto target = std::exchange(body->Target, std::nullopt))
            body->Shift(*target);
    }
    for (Body* const body : Bodies)
        if (!body->IsKinematic)
            Integrate(*body, seconds);
    StepNumber++;

    ShowBodies(1);
    Touching.Deliver();
}

/// For two colliders whose bounds are near. Layers, switches and kinds are read here and nowhere else, so they may be
/// written at any moment.
void Simulation::Meet(btBroadphasePair& pair)
{
    ColliderProxy &first = ColliderProxy::Of(*pair.m_pProxy0), &second = ColliderProxy::Of(*pair.m_pProxy1);
    const bool isTrigger = first.Source.IsTrigger || second.Source.IsTrigger;
    const bool isWanted = (isTrigger || WantsSolidContacts(first) || WantsSolidContacts(second))
        && TestAabbAgainstAabb2(first.Entry->m_aabbMin, first.Entry->m_aabbMax, second.Entry->m_aabbMin, second.Entry->m_aabbMax)
        && first.IsPresent() && second.IsPresent()
        && Meets[std::size_t(first.Object.Layer) % Meets.size()].Has(second.Object.Layer);
    if (pair.m_algorithm && (!isWanted || isTrigger || std::max(first.ChangedInStep, second.ChangedInStep) == StepNumber))
        Broadphase.getOverlappingPairCache()->cleanOverlappingPair(pair, &Dispatcher);
    if (!isWanted)
        return;
    if (!isTrigger)
        Collide(pair, first, second);
    else if (first.Overlaps(second))
        Touching.Add(first.Source, second.Source, true);
}

void Simulation::Collide(btBroadphasePair& pair, ColliderProxy& first, ColliderProxy& second)
{
    const btCollisionObjectWrapper one(nullptr, first.Native, first.Rigid, first.Transform, -1, -1);
    const btCollisionObjectWrapper other(nullptr, second.Native, second.Rigid, second.Transform, -1, -1);
    if (!pair.m_algorithm)
        pair.m_algorithm = Dispatcher.findAlgorithm(&one, &other, nullptr, BT_CONTACT_POINT_ALGORITHMS);
    btManifoldResult result(&one, &other);
    pair.m_algorithm->processCollision(&one, &other, DispatcherInfo, &result);
    Manifolds.resize(0);
    pair.m_algorithm->getAllContactManifolds(Manifolds);
    if (Manifolds.size() == 0 || Manifolds[0]->getNumContacts() == 0) // without compound shapes there is one at most
        return;

    btPersistentManifold& manifold = *Manifolds[0];
    const bool isInOrder = manifold.getBody0() == first.Rigid;
    const ColliderProxy &a = isInOrder ? first : second, &b = isInOrder ? second : first;
    Touching.Add(a.Source, b.Source, false);
    for (int i = 0; i < manifold.getNumContacts(); i++) {
        btManifoldPoint& point = manifold.getContactPoint(i);
        point.m_combinedFriction = std::sqrt(a.Source.Friction * b.Source.Friction);
        point.m_combinedRestitution = std::max(a.Source.Bounce, b.Source.Bounce);
        Touching.AddPoint({FromBullet(point.m_positionWorldOnB), FromBullet(point.m_normalWorldOnB), -point.getDistance()});
        if (IsPushable(a) && !IsPushable(b))
            a.Holder->Supports.push_back({&point, point.m_positionWorldOnB, point.m_normalWorldOnB, b.Holder != nullptr});
        else if (IsPushable(b) && !IsPushable(a))
            b.Holder->Supports.push_back({&point, point.m_positionWorldOnA, -point.m_normalWorldOnB, a.Holder != nullptr});
    }
}

void Simulation::Integrate(Body& body, float seconds)
{
    constexpr float WakingSpeed = 0.01f;
    BodyProxy& proxy = *body.Proxy;
    const bool slides = body.Locks != BodyLocks::All, turns = body.Locks == BodyLocks::None;
    body.Speed = slides ? FromBullet(proxy.Rigid.getLinearVelocity()) : Vector3(0);
    body.Spin = turns ? FromBullet(proxy.Rigid.getAngularVelocity()) : Vector3(0);
    if (!slides || (body.IsSleeping && glm::length(body.Speed) + glm::length(body.Spin) < WakingSpeed)) {
        body.Speed = body.Spin = Vector3(0);
        return proxy.Rigid.setWorldTransform(proxy.CentreAt(body.Now));
    }
    body.IsSleeping = false;

    btTransform next; // with the solver's push out of whatever it was stuck in
    proxy.Rigid.predictIntegratedTransform(seconds, next);
    Vector3 path = FromBullet(next.getOrigin()) - body.Now * proxy.Centre;
    path *= FreeShare(proxy, path);
    Pose pose{body.Now.Position + path, body.Now.Rotation};
    if (turns) {
        const btQuaternion turn = next.getRotation();
        pose.Rotation = Quaternion(turn.w(), turn.x(), turn.y(), turn.z());
        pose.Position += body.Now.Rotation * proxy.Centre - pose.Rotation * proxy.Centre;
    }
    body.Shift(pose);
}

/// A body that goes far for its size would pass through thin things. It stops where its leading end first touches, and the
/// next step does the rest.
float Simulation::FreeShare(const BodyProxy& body, Vector3 path)
{
    const float length = glm::length(path);
    float share = 1;
    for (const ColliderProxy* collider : body.Colliders) {
        const CollisionShape& shape = collider->Shape;
        const float radius = std::min({shape.Half.x, shape.Half.y, shape.Half.z});
        if (collider->Source.IsTrigger || shape.Mesh || length < radius / 4)
            continue;
        const Vector3 end
            = shape.Kind == CollisionShape::Form::Capsule ? collider->Place.Rotation * Up * shape.HalfAxis() : Vector3(0);
        const CastFilter filter{.Layers = Meets[std::size_t(collider->Object.Layer) % Meets.size()], .SeesDynamic = false};
        const Vector3 from = collider->Place.Position + (glm::dot(end, path) < 0 ? -end : end);
        if (const auto hit = Cast(Broadphase, from, radius * 0.9f, path, filter))
            share = std::min(share, hit->Distance / length);
    }
    return share;
}

} // namespace Orbis
