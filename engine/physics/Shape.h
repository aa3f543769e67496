#pragma once
#include "engine/physics/Pose.h"

#include <memory>
#include <vector>

namespace Orbis {

class CollisionMesh;

/// What a collider fills, scaled, around its own centre. A plain value that other threads may keep.
struct CollisionShape {
    enum class Form { Box, Sphere, Capsule, Cylinder, Hull, Triangles };

    Form Kind = Form::Box;
    Vector3 Half{0}; // half its size; the round ones stand along y, and x is their radius. For a mesh, its scale
    std::shared_ptr<const CollisionMesh> Mesh;

    bool operator==(const CollisionShape&) const = default;

    /// Half the length of a capsule's straight part.
    float HalfAxis() const { return Half.y - Half.x; }

    Bounds BoundsAt(const Pose& pose) const;

    /// The point itself where it lies inside; a mesh has only its surface.
    Vector3 ClosestPoint(Vector3 local) const;

    /// Three corners a triangle, clockwise from outside; round shapes come out coarse.
    void AddTriangles(const Pose& pose, std::vector<Vector3>& corners) const;
};

} // namespace Orbis
