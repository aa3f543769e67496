/*
 * Samples a smooth curve through given points and sets things along it at even distances.
 * SpreadAlongSpline measures the line that WalkSpline returns, because equal steps within spans of
 * unequal length are not equally long.
 */
#include "engine/toys/Spline.h"

#include <algorithm>

namespace Orbis {

std::vector<SplinePoint> WalkSpline(const std::vector<Vector3>& points, int steps, bool isClosed)
{
    const int count = int(points.size());
    const int spans = isClosed ? count : count - 1;
    const auto at = [&](int index) { return points[isClosed ? (index + count) % count : std::clamp(index, 0, count - 1)]; };
    std::vector<SplinePoint> line;
    for (int step = 0; step <= spans * steps; step++) {
        // The last step belongs to the last span, with a share of 1: 3 points and 4 steps end at
        // step 8, in span 1 and not 2.
        const int span = std::min(step / steps, spans - 1);
        const float share = float(step) / steps - span;
        const auto place = [&](float part) { return SmoothBetween(at(span - 1), at(span), at(span + 1), at(span + 2), part); };
        line.push_back({place(share), glm::normalize(place(share + 0.01f) - place(share - 0.01f)), span + share});
    }
    return line;
}

std::vector<Matrix> SpreadAlongSpline(const std::vector<Vector3>& points, int count)
{
    const std::vector<SplinePoint> line = WalkSpline(points, 16, false);
    std::vector<float> way{0};
    for (std::size_t index = 1; index < line.size(); index++)
        way.push_back(way.back() + glm::distance(line[index - 1].Position, line[index].Position));

    std::vector<Matrix> places;
    for (int bead = 0; bead < count; bead++) {
        // Each bead sits in the middle of its share: 3 on a way of 6 stand at 1, 3 and 5.
        const float goal = way.back() * (bead + 0.5f) / count;
        // The narrowed range keeps both end - 1 and end within the line.
        const auto end = std::size_t(std::lower_bound(way.begin() + 1, way.end() - 1, goal) - way.begin());
        const Vector3 at = glm::mix(line[end - 1].Position, line[end].Position, InverseLerp(way[end - 1], way[end], goal));
        const Vector3 ahead = line[end].Along;
        // Forward would give a cross product near zero where the way itself runs along z.
        const Vector3 side = glm::normalize(glm::cross(ahead, std::abs(ahead.z) > 0.9f ? Right : Forward));
        places.emplace_back(Vector4(side, 0), Vector4(ahead, 0), Vector4(glm::cross(side, ahead), 0), Vector4(at, 1));
    }
    return places;
}

} // namespace Orbis
