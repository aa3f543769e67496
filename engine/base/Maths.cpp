/*
 * Turns angles into rotations and back, builds rotations from directions, and wraps numbers into a
 * range. FromAngles and ToAngles must keep to the same order of turns, or a rotation would not
 * survive the way there and back.
 */
#include "engine/base/Maths.h"

#include <cmath>

namespace Orbis {

Quaternion FromAngles(Vector3 degrees)
{
    // The product of the three turns, multiplied out: every part of every figure asks in every frame.
    const Vector3 half = glm::radians(degrees) / 2.f;
    const Vector3 sine = glm::sin(half);
    const Vector3 cosine = glm::cos(half);
    return {cosine.x * cosine.y * cosine.z + sine.x * sine.y * sine.z, sine.x * cosine.y * cosine.z + cosine.x * sine.y * sine.z,
        cosine.x * sine.y * cosine.z - sine.x * cosine.y * sine.z, cosine.x * cosine.y * sine.z - sine.x * sine.y * cosine.z};
}

Vector3 ToAngles(Quaternion rotation)
{
    const glm::mat3 axes = glm::mat3_cast(glm::normalize(rotation));
    // The length of forward's shadow on the ground, which is the cosine of x.
    const float level = std::hypot(axes[2].x, axes[2].z);
    Vector3 radians(std::atan2(-axes[2].y, level), 0, 0);
    if (level > 1e-4f) {
        radians.y = std::atan2(axes[2].x, axes[2].z);
        radians.z = std::atan2(axes[0].y, axes[1].y);
    } else { // straight up or down, y and z are the same turn
        radians.y = std::atan2(-axes[0].z, axes[0].x);
    }
    const Vector3 degrees = glm::degrees(radians);
    return {Wrap(degrees.x, 360), Wrap(degrees.y, 360), Wrap(degrees.z, 360)};
}

Quaternion LookRotation(Vector3 direction, Vector3 up)
{
    constexpr float Tiny = 1e-12f;
    if (glm::dot(direction, direction) < Tiny)
        return NoRotation;
    const Vector3 forward = glm::normalize(direction);
    Vector3 right = glm::cross(up, forward);
    if (glm::dot(right, right) < Tiny)
        right = glm::cross(std::abs(forward.y) > 0.9f ? -forward.y * Forward : Up, forward);
    right = glm::normalize(right);
    return glm::quat_cast(glm::mat3(right, glm::cross(forward, right), forward));
}

float Wrap(float value, float length)
{
    const float wrapped = value - std::floor(value / length) * length;
    // Rounding can reach the length itself: -1e-9 with 360 gives 360, which becomes 0, as NaN
    // does.
    return wrapped >= 0 && wrapped < length ? wrapped : 0;
}

} // namespace Orbis
