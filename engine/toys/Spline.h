#pragma once
#include "engine/base/Maths.h"

#include <vector>

namespace Orbis {

/// Between `from` and `to` on the smooth line that goes through all four.
template <class T>
T SmoothBetween(const T& before, const T& from, const T& to, const T& after, float share)
{
    const T linear = to - before;
    const T square = 2.0f * before - 5.0f * from + 4.0f * to - after;
    const T cube = 3.0f * (from - to) + after - before;
    return from + 0.5f * share * (linear + share * (square + share * cube));
}

struct SplinePoint {
    Vector3 Position;
    Vector3 Along;
    float Place; // counts the given points
};

/// A smooth line through the points, walked in `steps` steps from each to the next.
std::vector<SplinePoint> WalkSpline(const std::vector<Vector3>& points, int steps, bool isClosed);

/// Evenly spaced places along such a line, their y axis pointing ahead.
std::vector<Matrix> SpreadAlongSpline(const std::vector<Vector3>& points, int count);

} // namespace Orbis
