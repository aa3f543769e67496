#pragma once
#include "engine/toys/Outline.h"

namespace Orbis {

struct SolidPoint {
    Vector3 Position;
    Vector3 Normal;
    float Edge = 0; // 1 on the middle of a bevel, 0 on flat faces; edges are painted lighter
};

/// The closed surface of one shape, not painted yet. `steps` are segments for a quarter turn.
struct Solid {
    static Solid Box(Vector3 size, float round, int steps);
    /// The one shape that is not closed: two triangles that face up.
    static Solid Quad(Vector2 size);
    static Solid Ball(Vector3 radii, int sides);
    /// Turns an outline of (radius, height), given from the bottom up, around the upright axis. With facets it becomes a
    /// cut stone with that many flat sides.
    static Solid Lathe(const Outline& outline, int sides, bool isClosed, int facets = 0);
    /// A round rope through the points. The last radius holds for the points that have none.
    static Solid Tube(const std::vector<Vector3>& points, const std::vector<float>& radii, int sides, int steps, bool isClosed);
    /// A flat piece from 0 to `height` whose outline is given as (x, -z).
    static Solid Slab(const Outline& outline, float height, float round, int steps);

    std::vector<SolidPoint> Points;
    std::vector<std::uint32_t> Indices;
};

} // namespace Orbis
