#pragma once
#include "engine/physics/Pose.h"

#include <btBulletCollisionCommon.h>
#include <memory>
#include <optional>
#include <vector>

namespace Orbis {

struct MeshData;

/// The triangles of a mesh or of its hull, which all its colliders share, whatever their scale. It never changes.
class CollisionMesh {
public:
    /// Null without triangles.
    static std::shared_ptr<const CollisionMesh> From(const MeshData& mesh, bool isConvex);

    std::size_t CornerCount() const { return Indices.size(); }
    Vector3 Corner(std::size_t index) const;
    const Bounds& Extent() const { return Box; }

    // The library takes nothing as constant.
    btVector3* HullPoints() const { return const_cast<btVector3*>(Points.data()); }
    int PointCount() const { return static_cast<int>(Points.size()); }
    btBvhTriangleMeshShape* Tree() const { return Searchable.get(); }

private:
    void ReduceToHull();
    void BuildTree();

    std::vector<btVector3> Points;
    std::vector<int> Indices;
    Bounds Box;
    std::optional<btTriangleIndexVertexArray> Triangles;
    std::unique_ptr<btBvhTriangleMeshShape> Searchable;
};

} // namespace Orbis
