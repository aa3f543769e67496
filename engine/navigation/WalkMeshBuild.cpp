/*
 * Turns a survey into a WalkMesh with Recast and Detour. Build runs the stages of a Scanner in
 * their one possible order, as each reads what the one before has filled: solids become a grid of
 * cells, the cells regions of floor, the regions polygons, and these, with the links, the data of
 * a Detour tile. Between stages it reports progress as fixed fractions. A stage that fails throws
 * through Ensure, while a world without floor merely gives null.
 */
#include "engine/base/Errors.h"
#include "engine/navigation/WalkMesh.h"

#include <recastnavigation/DetourNavMeshBuilder.h>
#include <recastnavigation/Recast.h>

#include <numeric>

namespace Orbis {

namespace {

constexpr float CellHeight = 0.1f;
constexpr float LongestEdge = 8;       // a search goes by the middles of edges, and long ones would mislead it
constexpr float LinkReach = 1.5f;      // how far beside the graph a link's end may lie
constexpr float SmallestIsland = 0.5f; // square metres

// Pairs an object of the library with its own free function, so that it is also released when
// Ensure throws.
template <class T>
using Owned = std::unique_ptr<T, void (*)(T*)>;

void Ensure(bool hasWorked)
{
    if (!hasWorked)
        throw InvalidOperationError("The scan for paths has failed: make its box smaller or its cells larger.");
}

/// The stages of one scan.
class Scanner {
public:
    // Height is rounded up and climb down, to the cautious side: 1.5 m become 15 cells, and 0.45 m
    // become 4. The added 0.01 saves a whole cell where the division lands just below it. The
    // survey is only referred to and must outlive the scanner.
    explicit Scanner(const Survey& survey)
        : World(survey), Box(Bounds::Around(survey.Centre, survey.Size)), Cell(survey.Walker.CellSize),
          Height(static_cast<int>(std::ceil(survey.Walker.Height / CellHeight))),
          Climb(static_cast<int>(survey.Walker.Climb / CellHeight + 0.01f))
    {
    }

    void FillCells()
    {
        std::vector<Vector3> corners;
        for (const Survey::Solid& solid : World.Solids)
            solid.Shape.AddTriangles(solid.Place, corners);
        const int count = static_cast<int>(corners.size());
        // Each triangle has three corners of its own, so the indices simply count up.
        std::vector<int> indices(corners.size());
        std::iota(indices.begin(), indices.end(), 0);
        // Zero means not walkable. The marking below changes only triangles that are flat enough;
        // steep ones go into the grid all the same, as obstacles.
        std::vector<unsigned char> areas(corners.size() / 3);
        // Relies on Vector3 being three floats without padding.
        const auto* const points = reinterpret_cast<const float*>(corners.data());

        int width = 0, depth = 0;
        rcCalcGridSize(&Box.Min.x, &Box.Max.x, Cell, &width, &depth);
        Ensure(rcCreateHeightfield(&Context, *Cells, width, depth, &Box.Min.x, &Box.Max.x, Cell, CellHeight));
        rcMarkWalkableTriangles(&Context, World.Walker.Slope, points, count, indices.data(), count / 3, areas.data());
        Ensure(rcRasterizeTriangles(&Context, points, count, indices.data(), areas.data(), count / 3, *Cells, 1));
        // Takes the mark off floor with less than the walker's height free above it.
        rcFilterWalkableLowHeightSpans(&Context, Height, *Cells);
    }

    void FindRegions()
    {
        constexpr int MergedBelow = 400; // cells
        Ensure(rcBuildCompactHeightfield(&Context, Height, Climb, *Cells, *Floor));
        // Moves the border inwards by the radius, so that later searches can treat the walker as a
        // point. It is rounded up to whole cells: 0.6 m at 0.25 are 3 cells, or 0.75 m.
        Ensure(rcErodeWalkableArea(&Context, static_cast<int>(std::ceil(World.Walker.Radius / Cell)), *Floor));
        // The regions are grown from this field, so it must come first, and after the erosion that
        // changes the floor.
        Ensure(rcBuildDistanceField(&Context, *Floor));
        // At a cell size of 0.25, islands under 8 cells are dropped, and regions under 400 cells,
        // or 25 square metres, are merged into neighbours where possible. The 0 means no border,
        // as there is just one tile.
        Ensure(rcBuildRegions(&Context, *Floor, 0, static_cast<int>(SmallestIsland / (Cell * Cell)), MergedBelow));
    }

    /// False if there are none.
    bool MakePolygons()
    {
        constexpr float OutlineError = 1.3f; // cells
        constexpr float SampleDistance = 2;
        const Owned<rcContourSet> outlines(rcAllocContourSet(), &rcFreeContourSet);
        Ensure(rcBuildContours(&Context, *Floor, OutlineError, static_cast<int>(LongestEdge / Cell), *outlines));
        if (outlines->nconts == 0)
            return false;
        Ensure(rcBuildPolyMesh(&Context, *outlines, DT_VERTS_PER_POLYGON, *Polygons));
        // Adds heights within the polygons, so that the surface follows the floor to about 0.2 m.
        Ensure(rcBuildPolyMeshDetail(&Context, *Polygons, *Floor, SampleDistance, 2 * CellHeight, *Heights));
        // The library leaves the flags at 0, with which the filter of WalkMesh would pass every
        // polygon over.
        std::fill_n(Polygons->flags, Polygons->npolys, WalkMesh::OpenFlag);
        return Polygons->npolys > 0;
    }

    std::shared_ptr<WalkMesh> Finish() const
    {
        std::vector<Vector3> ends;
        std::vector<unsigned char> directions;
        for (const Survey::Link& link : World.Links) {
            // The library expects start and end of each link next to each other, and the lists
            // below in the same order.
            ends.insert(ends.end(), {link.Start, link.End});
            directions.push_back(link.IsOneWay ? 0 : DT_OFFMESH_CON_BIDIR);
        }
        const std::size_t count = World.Links.size();
        const std::vector<float> reaches(count, LinkReach);
        const std::vector<unsigned short> flags(count, WalkMesh::OpenFlag);
        // Area 0 costs 1, which holds until SetLinkCost gives the link another.
        const std::vector<unsigned char> areas(count, 0);
        std::vector<unsigned> numbers(count);
        // These numbers come back as user ids, by which WalkMesh finds its links again.
        std::iota(numbers.begin(), numbers.end(), 0u);

        // Only borrows the arrays, which must live until the data is made. The climb here is how
        // far up or down from a link's end the library looks for ground, so a walker's 0.45 is
        // raised to 1.5.
        dtNavMeshCreateParams from{.verts = Polygons->verts,
            .vertCount = Polygons->nverts,
            .polys = Polygons->polys,
            .polyFlags = Polygons->flags,
            .polyAreas = Polygons->areas,
            .polyCount = Polygons->npolys,
            .nvp = Polygons->nvp,
            .detailMeshes = Heights->meshes,
            .detailVerts = Heights->verts,
            .detailVertsCount = Heights->nverts,
            .detailTris = Heights->tris,
            .detailTriCount = Heights->ntris,
            .offMeshConVerts = reinterpret_cast<const float*>(ends.data()),
            .offMeshConRad = reaches.data(),
            .offMeshConFlags = flags.data(),
            .offMeshConAreas = areas.data(),
            .offMeshConDir = directions.data(),
            .offMeshConUserID = numbers.data(),
            .offMeshConCount = static_cast<int>(count),
            .walkableHeight = World.Walker.Height,
            .walkableRadius = World.Walker.Radius,
            .walkableClimb = std::max(World.Walker.Climb, LinkReach), // only links are joined by it
            .cs = Cell,
            .ch = CellHeight,
            .buildBvTree = true};
        rcVcopy(from.bmin, Polygons->bmin);
        rcVcopy(from.bmax, Polygons->bmax);
        unsigned char* data = nullptr;
        int size = 0;
        Ensure(dtCreateNavMeshData(&from, &data, &size));
        // The mesh takes the data over and reads the survey only while it is constructed, so
        // neither the scanner nor the survey has to outlive this call.
        return std::make_shared<WalkMesh>(data, size, World);
    }

private:
    const Survey& World;
    const Bounds Box;
    const float Cell;
    const int Height; // in cells, like the next
    const int Climb;
    // False switches the library's log and timers off.
    rcContext Context{false};
    Owned<rcHeightfield> Cells{rcAllocHeightfield(), &rcFreeHeightField};
    Owned<rcCompactHeightfield> Floor{rcAllocCompactHeightfield(), &rcFreeCompactHeightfield};
    Owned<rcPolyMesh> Polygons{rcAllocPolyMesh(), &rcFreePolyMesh};
    Owned<rcPolyMeshDetail> Heights{rcAllocPolyMeshDetail(), &rcFreePolyMeshDetail};
};

static_assert(WalkMesh::GroundArea == 63, "the area that the scan gives to all it can walk on");

} // namespace

// Runs wholly on the calling thread and touches nothing but its arguments. Besides failing stages,
// the constructor of WalkMesh may throw too.
std::shared_ptr<WalkMesh> WalkMesh::Build(const Survey& survey, std::atomic<float>& progress)
{
    Scanner scanner(survey);
    scanner.FillCells();
    progress = 0.3f;
    scanner.FindRegions();
    progress = 0.7f;
    if (!scanner.MakePolygons())
        return nullptr;
    progress = 0.9f;
    return scanner.Finish();
}

} // namespace Orbis
