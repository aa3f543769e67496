/*
 * Prepares a mesh's geometry for collision, once for each call of From. The points and bounds are
 * copied first; then either ReduceToHull replaces them with the convex hull or BuildTree puts a
 * search tree over the triangles.
 */
#include "engine/physics/CollisionMesh.h"

#include "engine/graphics/Mesh.h"
#include "engine/physics/Proxies.h"

#include <LinearMath/btConvexHullComputer.h>

namespace Orbis {

std::shared_ptr<const CollisionMesh> CollisionMesh::From(const MeshData& mesh, bool isConvex)
{
    // Fewer than three indices make no triangle. Past this point the mesh must have vertices, as
    // the box starts from the first.
    if (mesh.Indices.size() < 3)
        return nullptr;
    const auto made = std::make_shared<CollisionMesh>();
    made->Indices.assign(mesh.Indices.begin(), mesh.Indices.end());
    made->Box = {mesh.Vertices[0].Position, mesh.Vertices[0].Position};
    for (const MeshVertex& vertex : mesh.Vertices) {
        made->Points.push_back(ToBullet(vertex.Position));
        made->Box = {glm::min(made->Box.Min, vertex.Position), glm::max(made->Box.Max, vertex.Position)};
    }
    if (isConvex)
        made->ReduceToHull();
    else
        made->BuildTree();
    return made;
}

Vector3 CollisionMesh::Corner(std::size_t index) const
{
    // Counts corners and not points: triangle n has the corners 3n to 3n + 2.
    return FromBullet(Points[static_cast<std::size_t>(Indices[index])]);
}

void CollisionMesh::ReduceToHull()
{
    btConvexHullComputer hull;
    hull.compute(Points[0].m_floats, sizeof(btVector3), PointCount(), 0, 0);
    Points.assign(&hull.vertices[0], &hull.vertices[0] + hull.vertices.size());
    // The old indices refer to points that have just been replaced.
    Indices.clear();
    for (int face = 0; face < hull.faces.size(); face++) {
        const btConvexHullComputer::Edge* const first = &hull.edges[hull.faces[face]];
        const int fan = first->getSourceVertex();
        // Cuts each face into a fan from its first corner. For a face 0, 1, 2, 3 it starts with
        // the edge 1 to 2 and adds (0, 1, 2) and (0, 2, 3); the edge back to 0 ends it.
        for (const auto* edge = first->getNextEdgeOfFace(); edge->getTargetVertex() != fan; edge = edge->getNextEdgeOfFace())
            Indices.insert(Indices.end(), {fan, edge->getSourceVertex(), edge->getTargetVertex()});
    }
}

void CollisionMesh::BuildTree()
{
    // Bullet keeps pointers to both arrays and doesn't copy them, so neither may change or move
    // from here on.
    Triangles.emplace(static_cast<int>(Indices.size() / 3), Indices.data(), static_cast<int>(3 * sizeof(int)), PointCount(),
        Points[0].m_floats, static_cast<int>(sizeof(btVector3)));
    Searchable = std::make_unique<btBvhTriangleMeshShape>(&*Triangles, true);
}

} // namespace Orbis
