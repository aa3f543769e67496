/*
 * Places things in space: Pose turns a point, then moves it, and chains from inner to outer, while
 * Bounds answers questions about boxes along the axes.
 */
#pragma once
#include "engine/base/Maths.h"

namespace Orbis {

/// A place without a scale.
struct Pose {
    Vector3 Position{0};
    Quaternion Rotation = NoRotation;

    Vector3 operator*(Vector3 point) const { return Position + Rotation * point; }
    Pose operator*(const Pose& inner) const { return {*this * inner.Position, Rotation * inner.Rotation}; }
    // The conjugate undoes a rotation only while that has unit length.
    Vector3 ToLocal(Vector3 point) const { return glm::conjugate(Rotation) * (point - Position); }
    bool operator==(const Pose&) const = default;
};

/// A box along the world's axes.
struct Bounds {
    Vector3 Min{0};
    Vector3 Max{0};

    static Bounds Around(Vector3 centre, Vector3 size) { return {centre - size / 2.f, centre + size / 2.f}; }

    Vector3 Centre() const { return (Min + Max) / 2.f; }
    Vector3 Size() const { return Max - Min; }
    Vector3 Extents() const { return Size() / 2.f; }
    Vector3 ClosestPoint(Vector3 point) const { return glm::clamp(point, Min, Max); }
    // Clamping leaves a point unchanged just when it is inside or on a face.
    bool Contains(Vector3 point) const { return ClosestPoint(point) == point; }
    bool Overlaps(const Bounds& other) const
    {
        // Touching counts: 0 to 1 and 1 to 2 overlap on an axis, and all three axes must.
        return glm::all(glm::lessThanEqual(Min, other.Max)) && glm::all(glm::lessThanEqual(other.Min, Max));
    }
};

} // namespace Orbis
