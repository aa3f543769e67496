/*
 * Answers questions about ways on a Detour mesh that consists of a single tile. The constructor
 * takes the tile over, gives the areas their costs, notes which polygon each link became and
 * closes floor that lies inside solids. Each question first goes through Locate, which snaps a
 * point to an open polygon; FindCorridor then finds the row of polygons between two such spots.
 * FindPath pulls a line through that row, and AddStretch and KeepClear move it off walls and space
 * its points. Even the const methods share the working memory in Query, so two threads can't ask
 * at once.
 */
#include "engine/navigation/WalkMesh.h"

#include "engine/base/Errors.h"

#include <algorithm>
#include <array>

namespace Orbis {

namespace {

constexpr int MostSearchedPolygons = 8192;
// A longer corridor is cut off at its far end, and then counts as one that doesn't reach the goal.
constexpr int LongestCorridor = 1024;
constexpr float PointSpacing = 0.5f;
constexpr float ClearingSpacing = 1.5f; // paths are moved off walls at fewer points, as that is dear

/// The library knows costs only by area, so a link gets the area whose cost is nearest to its own.
constexpr float CostRatio = 1.08f;

/// Adds points up to `to`, evenly, and at most `spacing` apart.
void AddLine(Vector3 to, float spacing, std::vector<Vector3>& points)
{
    const Vector3 from = points.back();
    // Rounded up, so 1.2 m at a spacing of 0.5 becomes three steps of 0.4. A line of no length
    // adds nothing, so a corner met twice gives no double point.
    const float count = std::ceil(glm::distance(from, to) / spacing);
    for (float i = 1; i <= count; i++)
        points.push_back(glm::mix(from, to, i / count));
}

} // namespace

WalkMesh::WalkMesh(unsigned char* data, int size, const Survey& survey) : Links(survey.Links.size()), Berth(survey.Walker.Berth)
{
    if (dtStatusFailed(Mesh.init(data, size, DT_TILE_FREE_DATA))) {
        // The mesh owns the data only once init has succeeded.
        dtFree(data);
        throw InvalidOperationError("The scan has found more polygons than a graph can hold.");
    }
    Query.init(&Mesh, MostSearchedPolygons);
    Filter.setIncludeFlags(OpenFlag);
    // Area 0 costs 1 and area 62 about 118. GroundArea is left out and keeps the filter's default
    // of 1.
    for (int area = 0; area < GroundArea; area++)
        Filter.setAreaCost(area, std::pow(CostRatio, static_cast<float>(area)));

    // The overload of getTile that isn't const is private, hence as_const.
    const dtMeshTile& tile = *std::as_const(Mesh).getTile(0);
    // The user id is the link's index in the survey, as Scanner::Finish has numbered them. The
    // library may drop a link, so positions in the tile can't stand in for it.
    for (int i = 0; i < tile.header->offMeshConCount; i++)
        Links[tile.offMeshCons[i].userId] = Mesh.getPolyRefBase(&tile) | tile.offMeshCons[i].poly;
    CloseInsides(survey.Solids);
}

/// The scan sees only surfaces, and takes the floor within a large block for a room.
void WalkMesh::CloseInsides(const std::vector<Survey::Solid>& solids)
{
    constexpr float KneeHeight = 0.5f;
    const dtMeshTile& tile = *std::as_const(Mesh).getTile(0);
    // Ground polygons come first in a tile and links from offMeshBase on, so no link is closed
    // here.
    for (int i = 0; i < tile.header->offMeshBase; i++) {
        const dtPolyRef polygon = Mesh.getPolyRefBase(&tile) | static_cast<dtPolyRef>(i);
        Vector3 knee = MiddleOf(polygon);
        // Replaces only the height, the mean of the corners, by that of the detailed surface.
        Query.getPolyHeight(polygon, &knee.x, &knee.y);
        knee.y += KneeHeight;
        // A point inside a shape is its own closest point. With a floor at 0 and a block 2 m high
        // on it, the knee at 0.5 is inside, and the polygon loses its flag, so that the filter
        // passes it over.
        const auto holdsKnee = [knee](const Survey::Solid& solid) {
            const Vector3 local = solid.Place.ToLocal(knee);
            return !solid.Shape.Mesh && solid.Shape.ClosestPoint(local) == local;
        };
        if (std::ranges::any_of(solids, holdsKnee))
            Mesh.setPolyFlags(polygon, 0);
    }
}

void WalkMesh::SetLinkCost(std::size_t link, std::optional<float> cost)
{
    Mesh.setPolyFlags(Links[link], cost ? OpenFlag : 0);
    // The inverse of the costs set in the constructor: a cost of 2 gives 9.01, so area 9, which
    // costs 2.00. Costs below 1 count as 1, and the largest area is 62, since 63 would turn the
    // link into ground.
    const float area = std::round(std::log(std::max(cost.value_or(1), 1.f)) / std::log(CostRatio));
    Mesh.setPolyArea(Links[link], static_cast<unsigned char>(std::min(area, GroundArea - 1.f)));
}

Vector3 WalkMesh::MiddleOf(dtPolyRef polygon) const
{
    const dtMeshTile* tile = nullptr;
    const dtPoly* found = nullptr;
    // This lookup doesn't check the reference, which must therefore be a valid one of this mesh.
    Mesh.getTileAndPolyByRefUnsafe(polygon, &tile, &found);
    Vector3 sum(0);
    for (int i = 0; i < found->vertCount; i++) {
        const float* const corner = &tile->verts[found->verts[i] * 3];
        sum += Vector3(corner[0], corner[1], corner[2]);
    }
    return sum / static_cast<float>(found->vertCount);
}

WalkMesh::Spot WalkMesh::Locate(Vector3 point) const
{
    Spot spot;
    // A small box is quick to search, but its corners lie further off than its sides. A find 2.8 m
    // away in a corner may hide one 2.5 m away just outside, so a find beyond the reach sends the
    // search on to the next box. The last box keeps whatever it finds.
    for (const float reach : {2.f, 10.f, 10'000.f}) {
        const Vector3 box(reach);
        Query.findNearestPoly(&point.x, &box.x, &Filter, &spot.Polygon, &spot.Point.x);
        if (spot.Polygon && glm::distance(point, spot.Point) <= reach)
            break;
    }
    return spot;
}

std::optional<Vector3> WalkMesh::NearestPoint(Vector3 point) const
{
    const Spot spot = Locate(point);
    return spot.Polygon ? std::optional(spot.Point) : std::nullopt;
}

std::vector<dtPolyRef> WalkMesh::FindCorridor(const Spot& from, const Spot& to) const
{
    std::array<dtPolyRef, LongestCorridor> polygons;
    int count = 0;
    // If either spot has no polygon, the count stays 0 and the corridor is empty.
    Query.findPath(from.Polygon, to.Polygon, &from.Point.x, &to.Point.x, &Filter, polygons.data(), &count, LongestCorridor);
    return {polygons.begin(), polygons.begin() + count};
}

bool WalkMesh::AreConnected(Vector3 from, Vector3 to) const
{
    const Spot goal = Locate(to);
    const std::vector<dtPolyRef> corridor = FindCorridor(Locate(from), goal);
    return !corridor.empty() && corridor.back() == goal.Polygon;
}

std::vector<Vector3> WalkMesh::FindPath(Vector3 from, Vector3 to, bool goesPartWay) const
{
    const Spot start = Locate(from), end = Locate(to);
    const std::vector<dtPolyRef> corridor = FindCorridor(start, end);
    if (corridor.empty() || (corridor.back() != end.Polygon && !goesPartWay))
        return {};
    const std::size_t most = corridor.size() + 2;
    std::vector<Vector3> corners(most);
    std::vector<unsigned char> flags(most);
    int count = 0;
    // The library moves the end onto the last polygon, so a corridor that stops short still gives
    // a line that stays on the mesh.
    Query.findStraightPath(&start.Point.x, &end.Point.x, corridor.data(), static_cast<int>(corridor.size()), &corners[0].x,
        flags.data(), nullptr, &count, static_cast<int>(most));

    std::vector<Vector3> points{start.Point}, stretch;
    for (std::size_t i = 0; i < static_cast<std::size_t>(count); i++) {
        stretch.push_back(corners[i]);
        // This flag marks the corner where a link begins. For corners A, B, C, D with B flagged,
        // the stretches are A to B and C to D; AddStretch bridges B to C with a straight line that
        // isn't moved off walls.
        if (flags[i] & DT_STRAIGHTPATH_OFFMESH_CONNECTION)
            AddStretch(std::exchange(stretch, {}), points);
    }
    AddStretch(stretch, points);
    return points;
}

/// The corners of a way over ground, from link to link. Its ends stay where they are.
void WalkMesh::AddStretch(const std::vector<Vector3>& corners, std::vector<Vector3>& points) const
{
    if (corners.empty())
        return;
    std::vector<Vector3> coarse{corners.front()};
    for (const Vector3 corner : corners)
        AddLine(corner, ClearingSpacing, coarse);
    for (const Vector3 point : coarse) {
        // The berth grows with the distance from the ends, so the path swings out gradually: with
        // a berth of 1.5, a point 1 m from an end asks for 0.5, and one 3 m away for all of it.
        const float fromEnds = std::min(glm::distance(point, coarse.front()), glm::distance(point, coarse.back()));
        AddLine(fromEnds > 0 ? KeepClear(point, std::min(Berth, fromEnds / 2)) : point, PointSpacing, points);
    }
}

/// Steps away from the nearest wall for as long as that gains room: in a narrow way it ends near the middle.
Vector3 WalkMesh::KeepClear(Vector3 point, float berth) const
{
    constexpr int Tries = 4;
    constexpr float Nudge = 0.05f;
    struct Room {
        float Distance = 0;
        Vector3 Away{0};
    };
    const auto roomAt = [&](const Spot& spot) {
        Room room;
        Vector3 wall = spot.Point;
        // With no wall within the berth, the distance comes back as the berth itself.
        Query.findDistanceToWall(spot.Polygon, &spot.Point.x, berth, &Filter, &room.Distance, &wall.x, &room.Away.x);
        // Kept level, so that a step doesn't lead off the floor.
        room.Away = (spot.Point - wall) * Vector3(1, 0, 1);
        return room;
    };

    Spot spot = Locate(point);
    spot.Point = glm::mix(spot.Point, MiddleOf(spot.Polygon), Nudge); // a corner lies on the wall, from where no way is "away"
    Room room = roomAt(spot);
    // There is room enough, so the nudge is dropped and only the height is taken from the mesh.
    if (room.Distance >= berth)
        return {point.x, spot.Point.y, point.z};
    float stride = berth / 2;
    // On a strip 2 m wide, with a berth of 1.5 and a start 0.2 m from one side, the first step of
    // 0.75 leads to 0.95. The next three would all come nearer to the other side, so each only
    // halves the stride, and the point stays at 0.95. Without a direction there is nothing to
    // normalize, and the loop ends.
    for (int i = 0; i < Tries && room.Distance < berth && room.Away != Vector3(0); i++) {
        const Vector3 wish = spot.Point + glm::normalize(room.Away) * std::min(stride, berth - room.Distance);
        const Spot next = Locate(wish);
        const Room nextRoom = roomAt(next);
        if (nextRoom.Distance > room.Distance) {
            spot = next;
            room = nextRoom;
        } else {
            stride /= 2;
        }
    }
    return spot.Point;
}

} // namespace Orbis
