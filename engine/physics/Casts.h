#pragma once
#include "engine/physics/Physics.h"

struct btDbvtBroadphase;

namespace Orbis {

struct ColliderProxy;

struct CastFilter {
    bool Passes(const ColliderProxy& collider) const;

    LayerMask Layers;
    Orbis::Triggers Triggers = Triggers::Skip;
    bool SeesDynamic = true;
};

/// A sphere along the whole path; with a radius of 0, a ray.
std::optional<CastHit> Cast(btDbvtBroadphase& world, Vector3 from, float radius, Vector3 path, CastFilter filter);

} // namespace Orbis
