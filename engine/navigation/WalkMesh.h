#pragma once
#include "engine/navigation/Survey.h"

#include <recastnavigation/DetourNavMeshQuery.h>

#include <atomic>
#include <memory>
#include <optional>

namespace Orbis {

/// The result of one scan. Built on any thread, and then used by one at a time. Only for the sources of this folder.
class WalkMesh {
public:
    /// Null where there is nothing to walk on.
    static std::shared_ptr<WalkMesh> Build(const Survey& survey, std::atomic<float>& progress);

    /// Takes the library's data over.
    WalkMesh(unsigned char* data, int size, const Survey& survey);

    std::optional<Vector3> NearestPoint(Vector3 point) const;
    bool AreConnected(Vector3 from, Vector3 to) const;
    std::vector<Vector3> FindPath(Vector3 from, Vector3 to, bool goesPartWay = false) const;

    /// For the survey's link of that index; without a cost it is closed.
    void SetLinkCost(std::size_t link, std::optional<float> cost);

    static constexpr unsigned short OpenFlag = 1;
    static constexpr unsigned char GroundArea = 63;

private:
    struct Spot {
        dtPolyRef Polygon = 0;
        Vector3 Point{0};
    };

    void CloseInsides(const std::vector<Survey::Solid>& solids);
    Spot Locate(Vector3 point) const;
    /// Where it doesn't reach the goal, its last polygon is the nearest to that.
    std::vector<dtPolyRef> FindCorridor(const Spot& from, const Spot& to) const;
    Vector3 MiddleOf(dtPolyRef polygon) const;
    Vector3 KeepClear(Vector3 point, float berth) const;
    void AddStretch(const std::vector<Vector3>& corners, std::vector<Vector3>& points) const;

    dtNavMesh Mesh;
    dtNavMeshQuery Query;
    dtQueryFilter Filter;
    std::vector<dtPolyRef> Links; // 0 for one that the mesh hasn't taken
    float Berth;
};

} // namespace Orbis
