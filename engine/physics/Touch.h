#pragma once
#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"

#include <span>

namespace Orbis {

struct ContactPoint {
    Vector3 Point;
    Vector3 Normal; // from the other collider towards the own: up, for whoever stands on a floor
    float Depth;    // down to -0.02, as contacts begin a little early
};

/// What a component's OnTrigger… and OnContact… are told; it lasts for that call. They come after each physics step, to the
/// running components on the collider's object and on its body's. Enter is followed by a stay in the same step and in each
/// later one. Exit also comes for a collider that was switched off, moved or destroyed, and also to an object that has
/// become inactive. A destroyed `Other` isn't alive and has neither owner nor body.
struct Touch {
    Collider& Own;
    Collider& Other;
    Body* OtherBody;                      // null for the fixed world
    std::span<const ContactPoint> Points; // none for triggers and exits
};

} // namespace Orbis
