#pragma once
#include "engine/base/Maths.h"

#include <cstdint>
#include <vector>

namespace Orbis {

/// A point of a flat outline, with the direction that leads out of it.
struct OutlinePoint {
    Vector2 Position;
    Vector2 Normal;
    float Edge = 0; // 1 on the middle of a rounded corner
};

using Outline = std::vector<OutlinePoint>;

/// Rounds corners that are given counter-clockwise, with `steps` segments for a quarter turn.
Outline RoundOutline(const std::vector<Vector2>& corners, float radius, int steps, bool isClosed);

/// Triangles that cover a polygon which is given counter-clockwise.
std::vector<std::uint32_t> FillPolygon(const std::vector<Vector2>& corners);

} // namespace Orbis
