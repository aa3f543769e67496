#pragma once
#include <glm/glm.hpp>
#include <glm/gtc/quaternion.hpp>

// y is up, z forward, x right. Angles are degrees, lengths metres.
namespace Orbis {

using Vector2 = glm::vec2;
using Vector3 = glm::vec3;
using Vector4 = glm::vec4;
using Vector2Int = glm::ivec2;
using Vector3Int = glm::ivec3;
using Quaternion = glm::quat;
using Matrix = glm::mat4;

inline constexpr Vector3 Right{1, 0, 0};
inline constexpr Vector3 Up{0, 1, 0};
inline constexpr Vector3 Forward{0, 0, 1};
inline constexpr Quaternion NoRotation{1, 0, 0, 0};

/// Turns about z, then x, then y. A positive y turns forward to the right, a positive x tips it down.
Quaternion FromAngles(Vector3 degrees);

/// Each in [0, 360).
Vector3 ToAngles(Quaternion rotation);

/// The rotation whose forward is the direction and whose up leans towards `up`.
Quaternion LookRotation(Vector3 direction, Vector3 up = Up);

/// Into [0, length).
float Wrap(float value, float length);

/// Where the value lies between the two, from 0 to 1.
inline float InverseLerp(float from, float to, float value)
{
    return from == to ? 0 : glm::clamp((value - from) / (to - from), 0.f, 1.f);
}

} // namespace Orbis
