/*
 * Builds the surfaces of single shapes as points and triangles. Most shapes lay out rows of
 * points, Weave joins the rows just added, and Welded then merges the points that coincide; Ball
 * goes through Lathe, and Quad is written out directly. A row that closes on itself repeats its
 * first point, because Weave doesn't wrap around. The direction in which points run decides which
 * way the triangles face, so it must be kept when a shape is changed.
 */
#include "engine/toys/Solid.h"

#include "engine/toys/Spline.h"

#include <algorithm>
#include <array>
#include <map>

namespace Orbis {

namespace {

constexpr float FullTurn = glm::two_pi<float>();
constexpr float QuarterTurn = glm::half_pi<float>();

/// Joins the last `rows` rows of points, each `width` long, with triangles.
void Weave(Solid& solid, int width, int rows, bool isFlipped = false)
{
    // Counts back from the end, so nothing else may be added between the rows and this call.
    const auto first = std::uint32_t(solid.Points.size() - width * rows);
    for (int row = 0; row + 1 < rows; row++) {
        for (int column = 0; column + 1 < width; column++) {
            const std::uint32_t start = first + row * width + column;
            // Swapping these two turns the triangles over, for rows that run the other way round.
            const std::uint32_t one = isFlipped ? start + width : start + 1;
            const std::uint32_t other = isFlipped ? start + 1 : start + width;
            solid.Indices.insert(solid.Indices.end(), {start, one, other, one, start + width + 1, other});
        }
    }
}

/// Rows meet at poles, at seams and where bevels leave no flat part. There the points become one, and the triangles between
/// them go: of a small ball's that is every third, and each costs time in every frame.
Solid Welded(const Solid& woven)
{
    using Likeness = std::array<long, 7>;
    // Points are one if place, normal and edge all round alike: to 1/10000, 1/64 and 1/16. The
    // normal has to count, or the sharp edge between two flat faces would be shaded as if it were
    // round.
    std::map<Likeness, std::uint32_t> numbers;
    Solid solid;
    std::vector<std::uint32_t> numberOf;
    for (const SolidPoint& point : woven.Points) {
        const Vector3 at = point.Position * 1e4f;
        const Vector3 facing = point.Normal * 64.0f;
        Likeness likeness; // rounded without a cast: the points of a tube that has no length are no numbers
        std::ranges::transform(std::array{at.x, at.y, at.z, facing.x, facing.y, facing.z, point.Edge * 16}, likeness.begin(),
            [](float value) { return std::lround(value); });
        const auto [known, isNew] = numbers.try_emplace(likeness, solid.Points.size());
        if (isNew)
            solid.Points.push_back(point);
        numberOf.push_back(known->second);
    }
    // A triangle with two corners in one point has no area. At a pole, where a whole row becomes
    // one point, this takes one of the two triangles between neighbouring columns.
    for (std::size_t first = 0; first < woven.Indices.size(); first += 3) {
        const auto corner = [&](std::size_t index) { return numberOf[woven.Indices[first + index]]; };
        if (corner(0) != corner(1) && corner(1) != corner(2) && corner(2) != corner(0))
            solid.Indices.insert(solid.Indices.end(), {corner(0), corner(1), corner(2)});
    }
    return solid;
}

// Starts at (0, 1) and runs clockwise: a quarter turn gives (1, 0).
Vector2 DirectionAt(float turns)
{
    return {std::sin(FullTurn * turns), std::cos(FullTurn * turns)};
}

/// What a lathe's piece of radius one looks like from above.
Outline CrossSection(int sides, int facets)
{
    Outline section;
    if (facets == 0) {
        for (int side = 0; side < sides; side++)
            section.push_back({DirectionAt(float(side) / sides), DirectionAt(float(side) / sides)});
        return section;
    }
    std::vector<Vector2> corners;
    // Counts down because RoundOutline wants its corners counter-clockwise while DirectionAt runs
    // clockwise; the reversal below brings back the order of the plain circle, so that Lathe's
    // triangles face the same way for both. Dividing by the cosine puts the middles of the flat
    // sides at radius one: with 4 facets the unrounded corners lie at 1.41.
    for (int facet = facets - 1; facet >= 0; facet--)
        corners.push_back(DirectionAt((facet + 0.5f) / facets) / std::cos(glm::pi<float>() / facets));
    section = RoundOutline(corners, 0.12f, 4, true);
    std::ranges::reverse(section);
    return section;
}

struct TubeRing {
    Vector3 Middle;
    Vector3 Along;
    float Radius;
    float Lean; // tips the normals where the radius changes
};

std::vector<TubeRing> RingsAlong(const std::vector<Vector3>& points, const std::vector<float>& radii, int steps, bool isClosed)
{
    const int count = int(points.size());
    // Takes indices beyond the ends, since smoothing asks for one point before the span and two
    // after its start. A closed tube wraps around, an open one repeats its end.
    const auto radius = [&](int index) {
        const int point = isClosed ? (index + count) % count : std::clamp(index, 0, count - 1);
        return radii[std::min<std::size_t>(point, radii.size() - 1)];
    };
    std::vector<TubeRing> rings;
    for (const SplinePoint& point : WalkSpline(points, steps, isClosed)) {
        // As smooth as the way itself: a straight change of the radius would show as a kink at every point.
        const int span = int(point.Place);
        const float smooth
            = SmoothBetween(radius(span - 1), radius(span), radius(span + 1), radius(span + 2), point.Place - span);
        rings.push_back({point.Position, point.Along, std::max(smooth, 1e-3f), 0});
    }
    // A radius that shrinks by 0.1 over a way of 0.1 leans the normal 45 degrees forward. The
    // first and last ring keep 0, which is where the half balls of RoundEnds take over.
    for (std::size_t index = 1; index + 1 < rings.size(); index++) {
        const TubeRing& before = rings[index - 1];
        const TubeRing& after = rings[index + 1];
        rings[index].Lean = std::atan2(before.Radius - after.Radius, glm::distance(before.Middle, after.Middle));
    }
    return rings;
}

// Puts half a ball on both ends. With a radius of 1 and 2 steps, rings of radius 0.71 and 0 follow
// at 0.71 and 1 beyond the end.
void RoundEnds(std::vector<TubeRing>& rings, int steps)
{
    // Copies, since adding rings moves the ones in the vector.
    const TubeRing first = rings.front();
    const TubeRing last = rings.back();
    const auto beyond = [](const TubeRing& end, float angle) {
        return TubeRing{end.Middle + end.Along * end.Radius * std::sin(angle), end.Along, end.Radius * std::cos(angle), angle};
    };
    for (int step = 1; step <= steps; step++) {
        rings.insert(rings.begin(), beyond(first, -QuarterTurn * step / steps));
        rings.push_back(beyond(last, QuarterTurn * step / steps));
    }
}

} // namespace

Solid Solid::Box(Vector3 size, float round, int steps)
{
    const Vector3 half = size / 2.0f;
    // No bevel may pass the middle of the shortest side. At that limit the flat part shrinks to
    // nothing there and Welded removes it.
    const float radius = std::min({round, half.x, half.y, half.z});
    const int width = 2 * (steps + 1);
    // Each face covers its flat part and the nearer half of the bevels around it.
    const auto sideOf = [steps](int index) { return index <= steps ? -1.0f : 1.0f; };
    // Tangents of even angles, so that the bevel's segments are equally long: with 2 steps they
    // are -1, -0.41, 0, 0, 0.41, 1. The two zeros bound the flat part, and at 1 the neighbouring
    // face begins with the same points. Needs at least 1 step.
    const auto slopeOf
        = [steps](int index) { return std::tan(QuarterTurn / 2 * (index <= steps ? index - steps : index - steps - 1) / steps); };
    Solid solid;
    for (int face = 0; face < 6; face++) {
        const float sign = face < 3 ? 1 : -1;
        const auto onFace = [&](float across, float along) {
            Vector3 vector;
            vector[face % 3] = sign;
            vector[(face + 1) % 3] = across;
            vector[(face + 2) % 3] = along;
            return vector;
        };
        for (int row = 0; row < width; row++) {
            for (int column = 0; column < width; column++) {
                const Vector3 core = onFace(sideOf(column), sideOf(row)) * (half - radius);
                const Vector3 normal = glm::normalize(onFace(slopeOf(column), slopeOf(row)));
                // In the middle of a bevel the normal is 45 degrees off the face, so 1 - 0.71 =
                // 0.29 gives an edge of 1; corners go beyond that and are held at 1.
                const float flatness = std::abs(normal[face % 3]);
                solid.Points.push_back({core + normal * radius, normal, std::min(1.0f, (1 - flatness) / 0.29f)});
            }
        }
        Weave(solid, width, width, sign < 0);
    }
    return Welded(solid);
}

Solid Solid::Quad(Vector2 size)
{
    Solid quad{{}, {0, 1, 2, 2, 3, 0}};
    // This order makes both triangles face up.
    for (const Vector2 corner : {Vector2(-1, -1), Vector2(-1, 1), Vector2(1, 1), Vector2(1, -1)})
        quad.Points.push_back({Vector3(corner.x * size.x, 0, corner.y * size.y) / 2.f, Up});
    return quad;
}

Solid Solid::Ball(Vector3 radii, int sides)
{
    // An even number, so that one ring lies on the equator and the ball reaches its full width: 10
    // sides give 6 steps. Needs at least 2 sides.
    const int steps = (sides + 2) / 4 * 2;
    Outline meridian;
    for (int step = steps; step >= 0; step--)
        meridian.push_back({DirectionAt(0.5f * step / steps), DirectionAt(0.5f * step / steps)});
    Solid solid = Lathe(meridian, sides, false);
    // Normals are divided where places are multiplied, or a stretched ball would be lit wrongly:
    // with radii (2, 1, 1), a normal of (0.71, 0.71, 0) becomes (0.45, 0.89, 0).
    for (SolidPoint& point : solid.Points)
        point = {point.Position * radii, glm::normalize(point.Normal / radii)};
    return solid;
}

Solid Solid::Lathe(const Outline& outline, int sides, bool isClosed, int facets)
{
    const Outline section = CrossSection(sides, facets);
    // A closed outline gets its first row again at the end, and below each row gets its first
    // point again, to close the seam.
    const int rows = int(outline.size()) + isClosed;
    const int width = int(section.size()) + 1;
    Solid solid;
    for (int row = 0; row < rows; row++) {
        for (int side = 0; side < width; side++) {
            const OutlinePoint& profile = outline[row % outline.size()];
            const OutlinePoint& around = section[side % section.size()];
            const Vector2 at = around.Position * profile.Position.x;
            const Vector2 out = around.Normal * profile.Normal.x;
            solid.Points.push_back({{at.x, profile.Position.y, at.y}, glm::normalize(Vector3(out.x, profile.Normal.y, out.y)),
                std::max(profile.Edge, around.Edge)});
        }
    }
    Weave(solid, width, rows);
    return Welded(solid);
}

Solid Solid::Tube(const std::vector<Vector3>& points, const std::vector<float>& radii, int sides, int steps, bool isClosed)
{
    std::vector<TubeRing> rings = RingsAlong(points, radii, steps, isClosed);
    if (!isClosed)
        RoundEnds(rings, std::max(2, sides / 4));
    Solid solid;
    // Any direction across the tube will do, but one nearly parallel to it would leave almost
    // nothing once the part along it is taken off.
    Vector3 seam = std::abs(rings[0].Along.y) > 0.9f ? Right : Up;
    for (const TubeRing& ring : rings) {
        seam = glm::normalize(seam - ring.Along * glm::dot(seam, ring.Along)); // carried along, so that the rope doesn't twist
        for (int side = 0; side <= sides; side++) {
            const Vector2 around = DirectionAt(float(side) / sides);
            // The seam and the cross product are of length one and at right angles, so this is
            // too, and the radius holds all around.
            const Vector3 out = seam * around.y + glm::cross(ring.Along, seam) * around.x;
            solid.Points.push_back(
                {ring.Middle + out * ring.Radius, out * std::cos(ring.Lean) + ring.Along * std::sin(ring.Lean)});
        }
    }
    Weave(solid, sides + 1, int(rings.size()));
    return Welded(solid);
}

Solid Solid::Slab(const Outline& outline, float height, float round, int steps)
{
    const auto lift = [](Vector2 flat, float y) { return Vector3(flat.x, y, -flat.y); };
    // Above half the height the two bevels would overlap.
    const float radius = std::min(round, height / 2);
    const int rows = 2 * (steps + 1);
    std::vector<Vector2> lid;
    for (const OutlinePoint& point : outline)
        lid.push_back(point.Position - point.Normal * radius);

    Solid solid;
    for (int row = 0; row < rows; row++) {
        const bool isUpper = row > steps;
        // Rises from -90 degrees to 0 for the lower bevel and from 0 to 90 for the upper one. The
        // 0 comes twice, once at each height, and the upright side spans the two.
        const float angle = QuarterTurn * ((isUpper ? row - 1 : row) - steps) / steps;
        for (std::size_t index = 0; index <= lid.size(); index++) {
            const Vector3 normal = lift(outline[index % lid.size()].Normal * std::cos(angle), std::sin(angle));
            const Vector3 core = lift(lid[index % lid.size()], isUpper ? height - radius : radius);
            solid.Points.push_back({core + normal * radius, normal, std::abs(std::sin(2 * angle))});
        }
    }
    Weave(solid, int(lid.size()) + 1, rows);

    // The bevels end exactly on this outline with upright normals, so Welded joins them to the
    // lids.
    std::vector<std::uint32_t> triangles = FillPolygon(lid);
    for (const bool isUpper : {true, false}) {
        // The indices go in before the points they mean, while the size is still the number of the
        // lid's first point.
        for (const std::uint32_t corner : triangles)
            solid.Indices.push_back(std::uint32_t(solid.Points.size()) + corner);
        for (const Vector2& point : lid)
            solid.Points.push_back({lift(point, isUpper ? height : 0), isUpper ? Up : -Up});
        // Reversing the whole list also reverses each triangle, so the lower lid faces down: 0, 1,
        // 2, 0, 2, 3 becomes 3, 2, 0, 2, 1, 0.
        std::ranges::reverse(triangles);
    }
    return Welded(solid);
}

} // namespace Orbis
