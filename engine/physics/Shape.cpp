/*
 * Does the geometry of collision shapes without the library: world bounds, closest points and
 * triangles. Each public method switches on the kind of shape; boxes and round shapes are worked
 * out from their half size, while hulls and triangle meshes fall through to shared code that
 * scales the corners of the mesh by Half. Closest points are in the shape's own frame, whereas
 * bounds and triangles take a pose.
 */
#include "engine/physics/Shape.h"

#include "engine/physics/CollisionMesh.h"

#include <glm/gtc/constants.hpp>

#include <array>
#include <span>

namespace Orbis {

namespace {

Vector3 ClosestInBall(Vector3 centre, float radius, Vector3 point)
{
    const float distance = glm::distance(centre, point);
    // The comparison comes first, so a point at the centre never leads to a division by zero.
    return distance <= radius ? point : centre + (point - centre) * (radius / distance);
}

Vector3 ClosestOnEdge(Vector3 from, Vector3 to, Vector3 point)
{
    const Vector3 along = to - from;
    const float squared = glm::dot(along, along);
    // On an edge from 0 to 4, a point at 6 gives 24 / 16 = 1.5, which is clamped to the end. An
    // edge without length has just its start.
    return squared > 0 ? from + along * glm::clamp(glm::dot(point - from, along) / squared, 0.f, 1.f) : from;
}

Vector3 Nearer(Vector3 first, Vector3 second, Vector3 point)
{
    return glm::dot(first - point, first - point) <= glm::dot(second - point, second - point) ? first : second;
}

Vector3 ClosestOnTriangle(Vector3 a, Vector3 b, Vector3 c, Vector3 point)
{
    const Vector3 normal = glm::cross(b - a, c - a);
    const auto isInside = [&](Vector3 from, Vector3 to) { return glm::dot(glm::cross(to - from, point - from), normal) > 0; };
    // Above the face the point is dropped onto the plane; the normal isn't of unit length, hence
    // the division by its square. A triangle without area has a zero normal, fails these strict
    // tests and is left to its edges.
    if (isInside(a, b) && isInside(b, c) && isInside(c, a))
        return point - normal * (glm::dot(point - a, normal) / glm::dot(normal, normal));
    return Nearer(Nearer(ClosestOnEdge(a, b, point), ClosestOnEdge(b, c, point), point), ClosestOnEdge(c, a, point), point);
}

/// Turns an outline of (radius, height), given from the top down, about y.
void AddTurned(std::span<const Vector2> outline, const Pose& pose, std::vector<Vector3>& corners)
{
    constexpr int Sides = 16;
    const auto at = [&](Vector2 point, int side) {
        const float angle = glm::two_pi<float>() * static_cast<float>(side) / Sides;
        return pose * Vector3(point.x * std::sin(angle), point.y, point.x * std::cos(angle));
    };
    for (std::size_t ring = 1; ring < outline.size(); ring++)
        for (int side = 0; side < Sides; side++) {
            const Vector2 upper = outline[ring - 1], lower = outline[ring];
            // Each side of a ring is a quad of two triangles. At a pole, where the radius is 0,
            // one of them would have two equal corners and is left out, so a cylinder comes to 16
            // + 32 + 16 triangles.
            if (lower.x > 0)
                corners.insert(corners.end(), {at(upper, side), at(lower, side), at(lower, side + 1)});
            if (upper.x > 0)
                corners.insert(corners.end(), {at(upper, side), at(lower, side + 1), at(upper, side + 1)});
        }
}

void AddBox(Vector3 half, const Pose& pose, std::vector<Vector3>& corners)
{
    for (int axis = 0; axis < 3; axis++)
        for (const float side : {-1.f, 1.f}) {
            Vector3 out(0), across(0), along(0);
            out[axis] = side;
            // This flips together with the outward direction, so that both faces of an axis turn
            // the same way as seen from outside.
            across[(axis + 1) % 3] = side;
            along[(axis + 2) % 3] = 1;
            for (const Vector2 corner : {Vector2(-1, -1), {1, -1}, {1, 1}, {-1, -1}, {1, 1}, {-1, 1}})
                corners.push_back(pose * ((out + across * corner.x + along * corner.y) * half));
        }
}

} // namespace

Bounds CollisionShape::BoundsAt(const Pose& pose) const
{
    const glm::mat3 axes = glm::mat3_cast(pose.Rotation);
    // Each turned half axis adds its absolute share to the reach: a half size of (2, 1, 1) after a
    // quarter turn about y reaches (1, 1, 2).
    const auto boxReach
        = [&](Vector3 half) { return glm::abs(axes[0] * half.x) + glm::abs(axes[1] * half.y) + glm::abs(axes[2] * half.z); };
    switch (Kind) {
    case Form::Box:
        return Bounds::Around(pose.Position, 2.f * boxReach(Half));
    case Form::Sphere:
    case Form::Capsule:
        // The straight part reaches out along the turned y axis, and the radius the same in every
        // direction. For a sphere HalfAxis is 0.
        return Bounds::Around(pose.Position, 2.f * (glm::abs(axes[1]) * HalfAxis() + Half.x));
    case Form::Cylinder:
        // A disc reaches less along an axis the more it faces it, and not at all when facing it
        // fully. Rounding could take the difference just below 0, whose root would be NaN, hence
        // the maximum.
        return Bounds::Around(
            pose.Position, 2.f * (glm::abs(axes[1]) * Half.y + glm::sqrt(glm::max(1.f - axes[1] * axes[1], 0.f)) * Half.x));
    case Form::Hull:
    case Form::Triangles:
        break;
    }
    const Bounds own = Mesh ? Mesh->Extent() : Bounds();
    // The whole size goes in here, so nothing is doubled. A negative scale moves the centre to the
    // other side, while the reach stays positive. Without a mesh this is an empty box at the
    // position.
    return Bounds::Around(pose * (own.Centre() * Half), boxReach(own.Size() * Half));
}

Vector3 CollisionShape::ClosestPoint(Vector3 local) const
{
    switch (Kind) {
    case Form::Box:
        return glm::clamp(local, -Half, Half);
    case Form::Sphere:
    case Form::Capsule:
        // The nearest point of the centre line is the centre of the ball that counts. The clamp
        // needs Half.y to be no less than Half.x.
        return ClosestInBall({0, glm::clamp(local.y, -HalfAxis(), HalfAxis()), 0}, Half.x, local);
    case Form::Cylinder:
        return ClosestInBall(Vector3(0), Half.x, {local.x, 0, local.z}) + Up * glm::clamp(local.y, -Half.y, Half.y);
    case Form::Hull:
    case Form::Triangles:
        break;
    }
    if (!Mesh)
        return Vector3(0);
    const auto corner = [&](std::size_t index) { return Mesh->Corner(index) * Half; };
    // There is a first corner, as a mesh without triangles is never made.
    Vector3 closest = corner(0);
    for (std::size_t i = 0; i + 2 < Mesh->CornerCount(); i += 3)
        closest = Nearer(closest, ClosestOnTriangle(corner(i), corner(i + 1), corner(i + 2), local), local);
    return closest;
}

void CollisionShape::AddTriangles(const Pose& pose, std::vector<Vector3>& corners) const
{
    // The slant is the point at 45 degrees on the round end, about 0.707 of the radius both
    // outwards and upwards.
    const float radius = Half.x, slant = radius * glm::one_over_root_two<float>(), axis = HalfAxis();
    switch (Kind) {
    case Form::Box:
        return AddBox(Half, pose, corners);
    case Form::Sphere:
    case Form::Capsule:
        return AddTurned(std::to_array<Vector2>({{0, Half.y}, {slant, axis + slant}, {radius, axis}, {radius, -axis},
                             {slant, -axis - slant}, {0, -Half.y}}),
            pose, corners);
    case Form::Cylinder:
        return AddTurned(std::to_array<Vector2>({{0, Half.y}, {radius, Half.y}, {radius, -Half.y}, {0, -Half.y}}), pose, corners);
    case Form::Hull:
    case Form::Triangles:
        break;
    }
    // An odd number of negative scales mirrors the mesh and would turn its triangles inside out.
    // Reading the corners backwards, 5 4 3 2 1 0 for two triangles, turns each one round again.
    const bool isMirrored = Half.x * Half.y * Half.z < 0;
    for (std::size_t i = 0, count = Mesh ? Mesh->CornerCount() : 0; i < count; i++)
        corners.push_back(pose * (Mesh->Corner(isMirrored ? count - 1 - i : i) * Half));
}

} // namespace Orbis
