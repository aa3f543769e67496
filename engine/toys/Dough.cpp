/*
 * Measures how far a point is from a group of melted lumps, and turns their surface into
 * triangles. A grid of distances is sampled first, then each cell that the surface crosses gets
 * one point, then the points of the four cells around each crossed grid edge are joined. These
 * passes all run in the net's constructor and in that order, as each reads what the one before has
 * stored; baking only moves the result out.
 */
#include "engine/toys/Dough.h"

#include <algorithm>
#include <array>

namespace Orbis {

namespace {

/// The smaller of two distances, rounded off where they are less than `reach` apart.
float Melt(float one, float other, float reach)
{
    // Equal distances melt most, by a quarter of `reach`: 0.5 and 0.5 with a reach of 0.2 give
    // 0.45, which fills the crease between two lumps. `reach` divides, so it must be above 0.
    const float nearness = std::max(reach - std::abs(one - other), 0.0f) / reach;
    return std::min(one, other) - nearness * nearness * reach * 0.25f;
}

// Axes wrap around, so that axis + 1 and axis + 2 are the two others: for 2 they are 0 and 1.
Vector3Int StepAlong(int axis)
{
    Vector3Int step(0);
    step[axis % 3] = 1;
    return step;
}

/// Samples a dough on a grid and spans a net over the cells where inside and outside meet.
class SurfaceNet {
public:
    SurfaceNet(const Dough& dough, float cell) : Source(dough), Cell(cell)
    {
        LayOutGrid();
        // Distances are needed at the far border too. A point needs all eight corners of its cell,
        // so the second pass spares the last layer. Quads also look one cell back, so the third
        // starts at 1.
        ForEachCell(0, 0, [&](Vector3Int at) { Distances[IndexOf(at)] = Source.DistanceTo(Corner + Vector3(at) * Cell); });
        ForEachCell(0, 1, [&](Vector3Int at) { AddPoint(at); });
        ForEachCell(1, 1, [&](Vector3Int at) { AddQuads(at); });
    }

    Solid Result;

private:
    void LayOutGrid()
    {
        // Starts inside out, so that the first lump sets both corners. There must be at least one
        // lump.
        Vector3 low(1e6f);
        Vector3 high(-1e6f);
        for (const Lump& lump : Source.Lumps) {
            low = glm::min(low, glm::min(lump.From - lump.FromRadius, lump.To - lump.ToRadius) - lump.Radii);
            high = glm::max(high, glm::max(lump.From + lump.FromRadius, lump.To + lump.ToRadius) + lump.Radii);
        }
        // Melting pushes the surface out beyond the lumps, by Smooth / 4 where two are equally
        // near. The rest leaves room for samples outside it.
        const float margin = Source.Smooth * 0.3f + Cell * 1.5f;
        Corner = low - margin;
        high += margin;
        // Nothing is left above Top, so the grid ends shortly after it. The lower bound keeps the
        // height from going negative.
        high.y = std::clamp(Source.Top + Cell * 2.5f, Corner.y, high.y);
        // One is for the part of a cell that the cast cuts off, one for the sample at the far end:
        // 3.4 cells need the 5 samples 0 to 4.
        Counts = Vector3Int((high - Corner) / Cell) + 2;
        Distances.resize(std::size_t(Counts.x) * Counts.y * Counts.z);
        PointOf.resize(Distances.size());
    }

    template <class Visit>
    void ForEachCell(int first, int spared, Visit visit) const
    {
        for (int z = first; z + spared < Counts.z; z++)
            for (int y = first; y + spared < Counts.y; y++)
                for (int x = first; x + spared < Counts.x; x++)
                    visit(Vector3Int(x, y, z));
    }

    std::size_t IndexOf(Vector3Int at) const { return (std::size_t(at.z) * Counts.y + at.y) * Counts.x + at.x; }

    Vector3 SlopeAt(Vector3 point) const
    {
        // Takes the difference between both sides of the point, a fifth of a cell away, on each
        // axis.
        const float reach = Cell * 0.2f;
        const auto along
            = [&](Vector3 axis) { return Source.DistanceTo(point + axis * reach) - Source.DistanceTo(point - axis * reach); };
        return Vector3(along(Right), along(Up), along(Forward)) / (2 * reach);
    }

    void AddPoint(Vector3Int cell)
    {
        Vector3 sum(0);
        int crossings = 0;
        // Four edges for each axis, told apart by the two low bits. Edge 6 runs along y and starts
        // one step along x from the cell's corner.
        for (int edge = 0; edge < 12; edge++) {
            const int axis = edge / 4;
            const Vector3Int from = cell + StepAlong(axis + 1) * (edge & 1) + StepAlong(axis + 2) * (edge >> 1 & 1);
            const Vector3Int to = from + StepAlong(axis);
            const float fromDistance = Distances[IndexOf(from)];
            const float toDistance = Distances[IndexOf(to)];
            if ((fromDistance < 0) != (toDistance < 0)) {
                // The place where the distance would be 0 on a straight line: -1 and 3 put it a
                // quarter of the way. The signs differ, so the divisor isn't 0.
                sum += glm::mix(Vector3(from), Vector3(to), fromDistance / (fromDistance - toDistance));
                crossings++;
            }
        }
        // PointOf stays 0 here, which no quad reads: the four cells around a crossed edge all have
        // that edge, and so a point.
        if (crossings == 0)
            return;
        // Pulled onto the true surface, so that coarse cells still look smooth.
        Vector3 point = Corner + sum / float(crossings) * Cell;
        Vector3 slope = Up;
        for (int pull = 0; pull < 2; pull++) {
            slope = SlopeAt(point);
            // One step down the slope to distance 0. The floor of 0.1 tames a slope that is nearly
            // flat, and the clamp stops the point from leaping far out of its cell.
            point -= glm::clamp(slope * Source.DistanceTo(point) / std::max(glm::dot(slope, slope), 0.1f), -Cell / 2, Cell / 2);
        }
        PointOf[IndexOf(cell)] = std::uint32_t(Result.Points.size());
        Result.Points.push_back({point, glm::normalize(slope)});
    }

    /// Around each of the cell's three first edges that the surface crosses.
    void AddQuads(Vector3Int cell)
    {
        const bool isInside = Distances[IndexOf(cell)] < 0;
        for (int axis = 0; axis < 3; axis++) {
            if (isInside == (Distances[IndexOf(cell + StepAlong(axis))] < 0))
                continue;
            const Vector3Int across = StepAlong(axis + 1);
            const Vector3Int along = StepAlong(axis + 2);
            // In order around the edge, so that 0 and 2, and 1 and 3, lie across from each other.
            const std::array quad{PointOf[IndexOf(cell - across - along)], PointOf[IndexOf(cell - along)], PointOf[IndexOf(cell)],
                PointOf[IndexOf(cell - across)]};
            const auto diagonal = [&](int from) {
                return glm::distance(Result.Points[quad[from]].Position, Result.Points[quad[from + 2]].Position);
            };
            const int first = diagonal(0) > diagonal(1); // the shorter one keeps the surface round
            // Counting backwards turns the quad over, so that it faces outwards whichever end of
            // the edge is inside. `first` shifts the split from the diagonal 0-2 to 1-3.
            for (const int corner : {0, 1, 2, 0, 2, 3})
                Result.Indices.push_back(quad[((isInside ? corner : 4 - corner) + first) % 4]);
        }
    }

    const Dough& Source;
    const float Cell;
    Vector3 Corner;
    Vector3Int Counts;
    std::vector<float> Distances;
    std::vector<std::uint32_t> PointOf;
};

} // namespace

float Lump::DistanceTo(Vector3 point) const
{
    if (IsEllipsoid()) {
        const Vector3 scaled = (point - From) / Radii;
        const float share = glm::length(scaled);
        // An estimate, exact for equal radii: with radii of 2, a point 3 away gives 1.5 * 0.5 /
        // 0.75 = 1. The centre would divide 0 by 0, so it takes the smallest radius.
        return share < 1e-4f ? -std::min({Radii.x, Radii.y, Radii.z}) : share * (share - 1) / glm::length(scaled / Radii);
    }
    const Vector3 line = To - From;
    const float lengthSquared = glm::dot(line, line);
    // A ball has no line to walk along, so its share is 0 and FromRadius counts.
    const float share = lengthSquared > 0 ? std::clamp(glm::dot(point - From, line) / lengthSquared, 0.0f, 1.0f) : 0;
    return glm::length(point - From - line * share) - glm::mix(FromRadius, ToRadius, share);
}

float Dough::DistanceTo(Vector3 point) const
{
    float distance = 1e6f;
    for (const Lump& lump : Lumps)
        distance = Melt(distance, lump.DistanceTo(point), Smooth);
    // Melting the negated distances gives a soft maximum instead of a minimum: a point is inside
    // only if it is inside the lumps and below Top.
    return -Melt(-distance, Top - point.y, Smooth / 2);
}

Solid Dough::Bake(float cell) const
{
    return std::move(SurfaceNet(*this, cell).Result);
}

} // namespace Orbis
