#include "engine/toys/Outline.h"

#include <algorithm>
#include <numeric>

namespace Orbis {

namespace {

float Cross(Vector2 one, Vector2 other)
{
    return one.x * other.y - one.y * other.x;
}

Vector2 Outwards(Vector2 along)
{
    return glm::normalize(Vector2(along.y, -along.x));
}

/// `room` is how much of the sides beside the corner the bow may take.
void AddCorner(Outline& outline, Vector2 corner, Vector2 in, Vector2 out, float wantedRadius, float room, int steps)
{
    const float turn = std::atan2(Cross(in, out), glm::dot(in, out));
    const float sideByRadius = std::tan(std::abs(turn) / 2);
    if (sideByRadius < 0.01f)
        return outline.push_back({corner, Outwards(in + out)});

    const bool bulges = turn > 0;
    const float radius = std::min(wantedRadius, room / sideByRadius);
    const int count = std::max(1, int(std::ceil(steps * std::abs(turn) / glm::half_pi<float>())));
    const Vector2 firstSpoke = bulges ? Outwards(in) : -Outwards(in);
    const Vector2 middle = corner - in * radius * sideByRadius - firstSpoke * radius;
    for (int step = 0; step <= count; step++) {
        const float angle = turn * step / count;
        const Vector2 spoke = firstSpoke * std::cos(angle) + Vector2(-firstSpoke.y, firstSpoke.x) * std::sin(angle);
        const float edge = bulges ? std::sin(glm::pi<float>() * step / count) : 0;
        outline.push_back({middle + spoke * radius, bulges ? spoke : -spoke, edge});
    }
}

} // namespace

Outline RoundOutline(const std::vector<Vector2>& corners, float radius, int steps, bool isClosed)
{
    Outline outline;
    const std::size_t count = corners.size();
    for (std::size_t index = 0; index < count; index++) {
        const Vector2 in = corners[index] - corners[(index + count - 1) % count];
        const Vector2 out = corners[(index + 1) % count] - corners[index];
        if (!isClosed && (index == 0 || index == count - 1)) {
            outline.push_back({corners[index], Outwards(index == 0 ? out : in)});
            continue;
        }
        // An end gives its whole side to the corner beside it, so that a box as round as it is wide becomes a ball.
        const float room = std::min(glm::length(in) * (!isClosed && index == 1 ? 1 : 0.5f),
            glm::length(out) * (!isClosed && index == count - 2 ? 1 : 0.5f));
        AddCorner(outline, corners[index], glm::normalize(in), glm::normalize(out), radius, room, steps);
    }
    // Where bows take a whole side, one begins at the point where the other ends. The points of a sharp corner share a
    // place too, but each side needs its own normal.
    const auto areOne = [](const OutlinePoint& one, const OutlinePoint& other) {
        return glm::distance(one.Position, other.Position) < 1e-5f && glm::dot(one.Normal, other.Normal) > 0.999f;
    };
    outline.erase(std::unique(outline.begin(), outline.end(), areOne), outline.end());
    if (isClosed && outline.size() > 1 && areOne(outline.front(), outline.back()))
        outline.pop_back();
    return outline;
}

std::vector<std::uint32_t> FillPolygon(const std::vector<Vector2>& corners)
{
    const auto leftOf = [&](std::uint32_t from, std::uint32_t to, std::uint32_t point) {
        return Cross(corners[to] - corners[from], corners[point] - corners[from]);
    };
    std::vector<std::uint32_t> remaining(corners.size());
    std::iota(remaining.begin(), remaining.end(), 0);
    std::vector<std::uint32_t> triangles;
    // Cuts ears off until nothing remains, or two rounds have found none.
    for (std::size_t place = 0, tries = 0; remaining.size() > 2 && tries < remaining.size() * 2; place++, tries++) {
        const std::size_t tipPlace = (place + 1) % remaining.size();
        const std::uint32_t before = remaining[place % remaining.size()];
        const std::uint32_t tip = remaining[tipPlace];
        const std::uint32_t after = remaining[(place + 2) % remaining.size()];
        const auto isInside = [&](std::uint32_t point) {
            return leftOf(before, tip, point) > 0 && leftOf(tip, after, point) > 0 && leftOf(after, before, point) > 0;
        };
        if (leftOf(before, tip, after) < 0 || std::ranges::any_of(remaining, isInside))
            continue;
        triangles.insert(triangles.end(), {before, tip, after});
        remaining.erase(remaining.begin() + std::ptrdiff_t(tipPlace));
        tries = 0;
    }
    return triangles;
}

} // namespace Orbis
