/*
 * Keeps Bullet's broad phase in line with the objects, and shows the bodies' poses on their
 * objects. Changes aren't taken in at once: proxies wait in the stale lists until CatchUp goes
 * through them, where Refresh finds the body that a collider belongs to and attaches, reshapes or
 * places it. A collider has an entry in the broad phase only while it has a native shape. Run
 * shows the exact poses before a step and blended ones after the steps.
 */
#include "engine/physics/Simulation.h"

#include "engine/assets/Assets.h"
#include "engine/graphics/Mesh.h"
#include "engine/host/Engine.h"
#include "engine/physics/CollisionMesh.h"

// Keeping the library's picture of the world true; the step itself is in SimulationStep.cpp.
namespace Orbis {

namespace {

/// Contacts begin this far apart.
constexpr float ContactReach = 0.02f;

/// Coarse is enough to stand on, and it is the same at every quality.
constexpr float CollisionDetail = 0.6f;

struct LayerPairs {
    static void Describe(TypeBuilder<LayerPairs>& type)
    {
        type.Name("Orbis.LayerPairs");
        type.Required("These", &LayerPairs::These);
        type.Required("With", &LayerPairs::With);
    }

    LayerMask These;
    LayerMask With;
};

struct PhysicsSettings final : Shared {
    static void Describe(TypeBuilder<PhysicsSettings>& type)
    {
        type.Name("Orbis.PhysicsSettings");
        type.Required("Gravity", &PhysicsSettings::Gravity);
        type.Member("MeetOnly", &PhysicsSettings::MeetOnly);
        type.Member("NeverMeet", &PhysicsSettings::NeverMeet);
    }

    // Looks at the rules in one direction only. If layer 3 may meet only 5, Parts(3, 4) is true
    // but Parts(4, 3) isn't, so the caller has to ask both ways round.
    bool Parts(int first, int second) const
    {
        return std::ranges::any_of(
                   MeetOnly, [&](const LayerPairs& rule) { return rule.These.Has(first) && !rule.With.Has(second); })
            || std::ranges::any_of(
                NeverMeet, [&](const LayerPairs& rule) { return rule.These.Has(first) && rule.With.Has(second); });
    }

    Vector3 Gravity{0};
    std::vector<LayerPairs> MeetOnly;
    std::vector<LayerPairs> NeverMeet;
};
LIST_TYPE(PhysicsSettings);

} // namespace

Simulation& Simulation::Current()
{
    return Engine::Get<Simulation>();
}

Simulation::Simulation()
{
    Dispatcher.setDispatcherFlags(0); // otherwise it asks the bodies for a shape, and they have none
    Broadphase.getOverlappingPairCache()->setOverlapFilterCallback(&Filter);

    const auto settings = Assets::Current().Load<PhysicsSettings>("settings/Physics.json");
    Gravity = settings->Gravity;
    for (int first = 0; first < std::ssize(Meets); first++)
        for (int second = 0; second < std::ssize(Meets); second++)
            if (!settings->Parts(first, second) && !settings->Parts(second, first))
                Meets[std::size_t(first)].Bits |= LayerMask::Only(second).Bits;
}

void Simulation::Run(FramePhase phase)
{
    if (phase == FramePhase::BeforeStep) {
        // The objects may still show a blended pose, so they are put at the exact one first.
        // Before is copied afterwards, as showing also lets each body catch up.
        ShowBodies(1);
        for (Body* const body : Bodies)
            body->Before = body->Now;
    } else if (phase == FramePhase::Physics) {
        Step();
    } else if (phase == FramePhase::AfterSteps) {
        ShowBodies(Engine::Current().StepShare());
    }
}

void Simulation::ShowBodies(float share)
{
    for (Body* const body : Bodies) {
        body->CatchUp();
        if (body->IsKinematic && body->FollowsObject)
            continue;
        Pose pose = body->Now;
        if (share < 1 && body->Interpolates) {
            // From 2 to 4 with a share of 0.25 this shows 2.5; Now itself stays untouched.
            pose.Position = body->Before.Position + (pose.Position - body->Before.Position) * share;
            if (pose.Rotation != body->Before.Rotation)
                pose.Rotation = glm::slerp(body->Before.Rotation, pose.Rotation, share);
        }
        body->Show(pose);
    }
}

void Simulation::Stop()
{
    Touching.Clear();
    Meshes.clear();
}

void Simulation::Count(Census& census)
{
    census["bodies"] = Bodies.size();
    census["colliders"] = ColliderCount;
}

void Simulation::Add(Collider& collider)
{
    // A collider that comes back keeps its serial, and with it its place in the order of query
    // results. Serials start at 1, so 0 means none yet.
    if (collider.Serial == 0)
        collider.Serial = ++LastSerial;
    collider.Proxy = std::make_unique<ColliderProxy>(collider);
    ColliderCount++;
    // It gets its shape and its entry only at the next CatchUp.
    MarkStale(*collider.Proxy);
}

void Simulation::Add(Body& body)
{
    body.Proxy = std::make_unique<BodyProxy>(body);
    Bodies.push_back(&body);
    Place(*body.Proxy);
}

void Simulation::Remove(Collider& collider)
{
    if (!collider.Proxy)
        return;
    Detach(*collider.Proxy);
    // CatchUp would otherwise follow a pointer to a proxy that is gone.
    if (collider.Proxy->IsStale)
        std::erase(StaleColliders, collider.Proxy.get());
    collider.Proxy.reset();
    Touching.Keep(collider);
    if (--ColliderCount == 0)
        Meshes.clear();
}

void Simulation::Remove(Body& body)
{
    if (!body.Proxy)
        return;
    // Detach takes the collider off this list, which ends the loop. Marked stale, the colliders
    // look for a body further up, or join the fixed world, once this proxy is gone.
    while (!body.Proxy->Colliders.empty()) {
        ColliderProxy& collider = *body.Proxy->Colliders.back();
        Detach(collider);
        MarkStale(collider);
    }
    // A body can be in the list more than once, and this removes each mention.
    std::erase(StaleBodies, body.Proxy.get());
    std::erase(Bodies, &body);
    body.Proxy.reset();
}

void Simulation::MarkStale(ColliderProxy& collider)
{
    // The flag keeps a collider from being listed twice, however often it changes before the next
    // CatchUp.
    if (!std::exchange(collider.IsStale, true))
        StaleColliders.push_back(&collider);
}

void Simulation::CatchUp()
{
    // Bodies go first, as colliders are then placed by their body's Now.
    for (BodyProxy* const body : StaleBodies)
        body->Source.CatchUp();
    StaleBodies.clear();
    for (ColliderProxy* const collider : StaleColliders)
        Refresh(*collider);
    StaleColliders.clear();
}

/// Mostly it finds that the collider has only moved along with its body.
void Simulation::Refresh(ColliderProxy& collider)
{
    collider.IsStale = false;
    collider.Object.LocalToWorld(); // to hear of the next change

    BodyProxy* body = nullptr;
    const SceneObject* bodyObject = &collider.Object;
    // Climbs to the nearest object whose body has a proxy, passing over bodies without one. The
    // present holder is recognised without a search. If none is found, bodyObject ends as null and
    // the pose is taken within the world.
    for (; bodyObject; bodyObject = bodyObject->Parent()) {
        const bool isSame = collider.Holder && &collider.Holder->Source.Owner() == bodyObject;
        const Body* const found = isSame ? &collider.Holder->Source : bodyObject->Find<Body>().Get();
        if (found && found->Proxy) {
            body = found->Proxy.get();
            break;
        }
    }
    const Pose local = collider.Source.PoseWithin(bodyObject);
    CollisionShape shape = collider.Source.WorldShape();
    // The entry has to be checked too: a collider not yet attached has a null holder, just like
    // one in the fixed world.
    const bool isAttached = collider.Entry && body == collider.Holder;
    if (isAttached && local == collider.Local && shape == collider.Shape)
        return;

    collider.Local = local;
    collider.ChangedInStep = StepNumber;
    // Building the native shape again is saved where only the place has changed.
    if (!collider.Native || shape != collider.Shape)
        collider.SetShape(std::move(shape));
    // A new holder needs a new entry, since the filter on bodies is asked when pairs are formed. A
    // mesh without triangles ends up with no entry at all.
    if (!isAttached || !collider.Native) {
        Detach(collider);
        if (collider.Native)
            Attach(collider, body);
    }
    if (collider.Entry)
        Place(collider);
    // A moved or reshaped collider changes how the body's mass is spread, so it has to be weighed
    // again.
    if (body)
        body->Weighed.reset();
}

void Simulation::Attach(ColliderProxy& collider, BodyProxy* body)
{
    // Holder must be set before the entry is made: createProxy can form pairs at once, and Filter
    // compares the holders. All colliders of the fixed world have a null one, so they never pair
    // with each other.
    collider.Holder = body;
    collider.Rigid = body ? &body->Rigid : &Fixed;
    if (body)
        body->Colliders.push_back(&collider);
    const Bounds bounds = collider.Shape.BoundsAt(body ? body->Source.Now * collider.Local : collider.Local);
    // The bounds are widened by 0.02 on each side, so two colliders with a gap of 0.03 already
    // form a pair. Group and mask don't matter, as Filter decides instead.
    collider.Entry = Broadphase.createProxy(
        ToBullet(bounds.Min - ContactReach), ToBullet(bounds.Max + ContactReach), 0, &collider, 1, -1, &Dispatcher);
}

void Simulation::Detach(ColliderProxy& collider)
{
    // Destroying the entry takes its pairs along. The exchanges leave null behind, so detaching
    // twice does nothing more.
    if (collider.Entry)
        Broadphase.destroyProxy(std::exchange(collider.Entry, nullptr), &Dispatcher);
    if (BodyProxy* const body = std::exchange(collider.Holder, nullptr)) {
        std::erase(body->Colliders, &collider);
        body->Weighed.reset();
    }
}

void Simulation::Place(BodyProxy& body)
{
    // The rigid body sits at the centre of mass, while colliders are placed from the body's own
    // origin.
    body.Rigid.setWorldTransform(body.CentreAt(body.Source.Now));
    for (ColliderProxy* const collider : body.Colliders)
        Place(*collider);
}

void Simulation::Place(ColliderProxy& collider)
{
    collider.SetPose(collider.Holder ? collider.Holder->Source.Now * collider.Local : collider.Local);
    const Bounds bounds = collider.Shape.BoundsAt(collider.Place);
    // Needs an entry, which every collider in a body's list has, as Attach and Detach change both
    // together.
    Broadphase.setAabb(collider.Entry, ToBullet(bounds.Min - ContactReach), ToBullet(bounds.Max + ContactReach), &Dispatcher);
}

std::shared_ptr<const CollisionMesh> Simulation::CollisionMeshOf(Mesh& mesh, bool isConvex)
{
    KnownMesh& known = Meshes[{&mesh, isConvex}];
    // Source tells whether the mesh has been asked for before. Made can't, as it stays null for a
    // mesh without triangles, which would then be built again each time. Hull and triangles of one
    // mesh are separate entries.
    if (!known.Source)
        known = {Ref<Mesh>(&mesh), CollisionMesh::From(mesh.Shape(CollisionDetail).Data, isConvex)};
    return known.Made;
}

} // namespace Orbis
