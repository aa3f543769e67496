/*
 * Turns directions into rotations, evaluates cubic curves and reads a layer from a mask, all
 * without state. The two Bezier forms share one cubic between 0 and 1, and leave it for straight
 * lines outside.
 */
#include "game/pawns/VectorExtensions.h"

#include <bit>

namespace Kwex::Valdor {
namespace {

Vector3 CubicBezier(Vector3 p0, Vector3 p1, Vector3 p2, Vector3 p3, float t)
{
    const float rest = 1 - t;
    return rest * rest * rest * p0 + 3 * rest * rest * t * p1 + 3 * rest * t * t * p2 + t * t * t * p3;
}

} // namespace

Quaternion FacingAlong(Vector3 direction)
{
    // x comes first because +z is heading 0: (1, 0, 0) gives 90 degrees.
    return glm::angleAxis(std::atan2(direction.x, direction.z), Up);
}

Vector3 RotateVectorToGround(Vector3 v, Vector3 groundNormal)
{
    return IsZero(groundNormal) ? v : Quaternion(Up, glm::normalize(groundNormal)) * v;
}

Vector3 Hermite(Vector3 p0, Vector3 p1, Vector3 m0, Vector3 m1, float t)
{
    const float square = t * t;
    const float cube = square * t;
    // At t = 0.5 the points weigh 0.5 each, and the tangents 0.125 and -0.125.
    return (2 * cube - 3 * square + 1) * p0 + (cube - 2 * square + t) * m0 + (3 * square - 2 * cube) * p1 + (cube - square) * m1;
}

Vector3 Bezier3(Vector3 p0, Vector3 p1, Vector3 p2, Vector3 p3, float t, bool tangentsAreVelocities)
{
    // Must come before the straight parts, which need p1 and p2 as points too.
    if (tangentsAreVelocities) {
        p1 = p0 + p1;
        p2 = p3 - p2;
    }
    if (t < 0)
        return p0 + t * (p1 - p0);
    if (t > 1)
        return p3 + (t - 1) * (p3 - p2);
    return CubicBezier(p0, p1, p2, p3, t);
}

Vector3 BezierVelocities(Vector3 p0, Vector3 d0, Vector3 p1, Vector3 d1, float t)
{
    if (t < 0)
        return p0 + d0 * t;
    if (t > 1)
        return p1 + d1 * (t - 1);
    // A cubic Bezier starts with three times the step to its second point, hence the thirds: d0 =
    // (6, 0, 0) puts that point 2 along x.
    return CubicBezier(p0, p0 + d0 / 3.f, p1 - d1 / 3.f, p1, t);
}

int ToSingleLayer(LayerMask mask)
{
    // Bits 0b1101 give 2. An empty rest is caught first, since countr_zero would make it 32.
    const std::uint32_t others = mask.Bits & ~1u;
    return others == 0 ? 0 : std::countr_zero(others);
}

} // namespace Kwex::Valdor
