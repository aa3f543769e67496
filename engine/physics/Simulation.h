#pragma once
#include "engine/host/System.h"
#include "engine/physics/Physics.h"
#include "engine/physics/Proxies.h"
#include "engine/physics/Touches.h"

#include <array>
#include <map>

namespace Orbis {

class Mesh;

/// The physics step, over the library's broad phase, narrow phase and solver. Its own world class isn't used, as that misses
/// events: see the README beside this file. Only for the sources of this folder.
class Simulation final : public System {
public:
    static Simulation& Current();

    Simulation();

    void Run(FramePhase phase) override;
    void Stop() override;
    void Count(Census& census) override;

    void Add(Collider& collider);
    void Add(Body& body);
    void Remove(Collider& collider);
    void Remove(Body& body);
    void MarkStale(ColliderProxy& collider);
    void MarkStale(BodyProxy& body) { StaleBodies.push_back(&body); }

    /// Brings a body's colliders to where it is now.
    void Place(BodyProxy& body);

    /// Takes in what has been written to objects and colliders.
    void CatchUp();

    std::shared_ptr<const CollisionMesh> CollisionMeshOf(Mesh& mesh, bool isConvex);

    Vector3 Gravity{0};
    std::array<LayerMask, 32> Meets;
    btDbvtBroadphase Broadphase;

private:
    struct OtherBodiesOnly final : btOverlapFilterCallback {
        bool needBroadphaseCollision(btBroadphaseProxy* first, btBroadphaseProxy* second) const override
        {
            return ColliderProxy::Of(*first).Holder != ColliderProxy::Of(*second).Holder;
        }
    };
    struct KnownMesh {
        Ref<Mesh> Source;
        std::shared_ptr<const CollisionMesh> Made;
    };

    void Refresh(ColliderProxy& collider);
    void Attach(ColliderProxy& collider, BodyProxy* body);
    void Detach(ColliderProxy& collider);
    void Place(ColliderProxy& collider);
    void ShowBodies(float share);

    void Step();
    void Meet(btBroadphasePair& pair);
    void Collide(btBroadphasePair& pair, ColliderProxy& first, ColliderProxy& second);
    void Integrate(Body& body, float seconds);
    float FreeShare(const BodyProxy& body, Vector3 path);

    btDefaultCollisionConfiguration Configuration;
    btCollisionDispatcher Dispatcher{&Configuration};
    btSequentialImpulseConstraintSolver Solver;
    btDispatcherInfo DispatcherInfo;
    btContactSolverInfo SolverInfo;
    btRigidBody Fixed{btRigidBody::btRigidBodyConstructionInfo(0, nullptr, nullptr)};
    OtherBodiesOnly Filter;
    btManifoldArray Manifolds;
    std::vector<btCollisionObject*> Solved;

    std::vector<Body*> Bodies;
    std::vector<BodyProxy*> StaleBodies;
    std::vector<ColliderProxy*> StaleColliders;
    std::map<std::pair<const Mesh*, bool>, KnownMesh> Meshes;
    Touches Touching;
    std::size_t ColliderCount = 0;
    std::uint32_t LastSerial = 0;
    std::uint64_t StepNumber = 1; // of the coming step
};

} // namespace Orbis
