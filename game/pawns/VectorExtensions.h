#pragma once
#include "engine/base/LayerMask.h"
#include "engine/base/Maths.h"
#include "game/Valdor.h"

namespace Kwex::Valdor {

inline Vector3 ZeroX(Vector3 v)
{
    return {0, v.y, v.z};
}
inline Vector3 ZeroY(Vector3 v)
{
    return {v.x, 0, v.z};
}
inline Vector3 ZeroZ(Vector3 v)
{
    return {v.x, v.y, 0};
}

/// As seen from above.
inline float Distance2d(Vector3 a, Vector3 b)
{
    return glm::length(ZeroY(a - b));
}

inline bool IsZero(Vector3 v)
{
    return glm::dot(v, v) < 1e-10f;
}

/// Zero for what is too short to have a direction.
inline Vector3 Normalised(Vector3 v)
{
    return IsZero(v) ? Vector3(0) : glm::normalize(v);
}

inline Vector3 ClampLength(Vector3 v, float longest)
{
    const float length = glm::length(v);
    return length > longest ? v * (longest / length) : v;
}

/// In degrees; 0 where either has no length.
inline float AngleBetween(Vector3 a, Vector3 b)
{
    const float lengths = glm::length(a) * glm::length(b);
    return lengths < 1e-15f ? 0 : glm::degrees(std::acos(glm::clamp(glm::dot(a, b) / lengths, -1.f, 1.f)));
}

/// Upright, and turned about the vertical to look that way.
Quaternion FacingAlong(Vector3 direction);

/// Tilted as up must be to become the normal. A normal without length tilts nothing.
Vector3 RotateVectorToGround(Vector3 v, Vector3 groundNormal);

/// From p0 to p1, with the tangents m0 and m1.
Vector3 Hermite(Vector3 p0, Vector3 p1, Vector3 m0, Vector3 m1, float t);

/// Beyond 0 and 1 it goes straight on. With `tangentsAreVelocities`, p1 and p2 are counted from their ends.
Vector3 Bezier3(Vector3 p0, Vector3 p1, Vector3 p2, Vector3 p3, float t, bool tangentsAreVelocities = false);

/// The curve that leaves p0 with the velocity d0 and reaches p1 with d1; beyond them it keeps these.
Vector3 BezierVelocities(Vector3 p0, Vector3 d0, Vector3 p1, Vector3 d1, float t);

/// The lowest layer of the mask but 0; and 0 where there is no other.
int ToSingleLayer(LayerMask mask);

} // namespace Kwex::Valdor
