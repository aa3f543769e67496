#pragma once
#include "engine/base/LayerMask.h"
#include "engine/base/Layers.h"
#include "engine/base/Maths.h"
#include "engine/objects/ObjectRef.h"

#include <optional>
#include <vector>

namespace Orbis {

class Collider;
struct Bounds;

enum class Triggers { Skip, Include };

struct CastHit {
    ObjectRef<Orbis::Collider> Collider;
    Vector3 Point{0};
    Vector3 Normal{0};
    float Distance = 0; // that the ray or the sphere's centre has gone
};

/// Questions to the world of colliders, and its settings, which start as `content/settings/Physics.json` has them.
/// Queries see every teleport at once. A direction may have any length; without one nothing is hit.
namespace Physics {

/// The nearest hit. A cast doesn't see a collider that it starts in.
std::optional<CastHit> RayCast(
    Vector3 from, Vector3 direction, float distance, LayerMask layers = LayerMask::All(), Triggers triggers = Triggers::Skip);
std::optional<CastHit> SphereCast(Vector3 from, float radius, Vector3 direction, float distance,
    LayerMask layers = LayerMask::All(), Triggers triggers = Triggers::Skip);

/// In the order in which they first ran.
std::vector<ObjectRef<Collider>> OverlapSphere(
    Vector3 centre, float radius, LayerMask layers = LayerMask::All(), Triggers triggers = Triggers::Skip);
bool CheckSphere(Vector3 centre, float radius, LayerMask layers = LayerMask::All(), Triggers triggers = Triggers::Skip);

/// The solid colliders whose bounds reach into the box, in the same order.
std::vector<ObjectRef<Collider>> SolidsNear(const Bounds& box, LayerMask layers);

Vector3 Gravity();
void SetGravity(Vector3 gravity);

} // namespace Physics

} // namespace Orbis
