/*
 * Turns a path of points into a strip of quads that a shader widens and rounds. `Draw` measures
 * the path, then walks it once more and writes each point as a left and a right vertex with the
 * same position. The offsets to the sides travel in the texture coordinates and the direction in
 * the normal.
 */
#include "engine/effects/Ribbon.h"

#include "engine/base/TypeBuilder.h"

namespace Orbis {

namespace {

Vector3 DirectionOrNone(Vector3 way)
{
    const float length = glm::length(way);
    // Equal neighbouring points give a zero vector here instead of a division by zero.
    return length > 0 ? way / length : way;
}

} // namespace

void Ribbon::Draw(std::span<const Vector3> points, const Matrix& toWorld, float unit)
{
    if (!Look.Peek())
        Look = MakeRef<Material>("Ribbon");
    const std::size_t pieces = points.empty() ? 0 : points.size() - 1;
    const auto vertices = WriteQuads(pieces, Look.Get(), toWorld);

    float wholeLength = 0;
    for (std::size_t index = 0; index < pieces; ++index)
        wholeLength += glm::distance(points[index], points[index + 1]);

    // The floor keeps the division below finite where a width is zero.
    const Vector2 capLengths = glm::max(Vector2(StartWidth, EndWidth) * WidthMultiplier * unit / 2.f, 1e-5f);
    float length = 0;
    for (std::size_t index = 0; index < points.size(); ++index) {
        const Vector3 arriving = index > 0 ? points[index] - points[index - 1] : Vector3(0);
        const Vector3 leaving = index < pieces ? points[index + 1] - points[index] : Vector3(0);
        length += glm::length(arriving);
        const float along = InverseLerp(0, wholeLength, length);
        const float halfWidth = std::lerp(StartWidth, EndWidth, along) * WidthMultiplier * unit / 2;

        LayerVertex left{.Position = points[index], .Colour = Colours.Evaluate(along).ToBytes()};
        // The sum of both directions points along the bend; an end point has just its one
        // neighbour's.
        left.Normal = DirectionOrNone(arriving) + DirectionOrNone(leaving);
        left.Uv[1] = Vector4(Vector2(length, wholeLength - length) / capLengths, 0, 0);
        LayerVertex right = left;
        left.Uv[0] = {along, 0, -halfWidth, 0};
        right.Uv[0] = {along, 1, halfWidth, 0};
        if (index > 0) {
            // An inner point closes one quad and opens the next: of three points, the middle one
            // fills vertices 2 and 3, then 4 and 5.
            vertices[index * 4 - 2] = right;
            vertices[index * 4 - 1] = left;
        }
        if (index < pieces) {
            vertices[index * 4] = left;
            vertices[index * 4 + 1] = right;
        }
    }
}

void Ribbon::Describe(TypeBuilder<Ribbon>& type)
{
    type.Name("Orbis.Ribbon");
    type.Base<Effect>();
    type.Member("Colours", &Ribbon::Colours);
    type.Member("StartWidth", &Ribbon::StartWidth);
    type.Member("EndWidth", &Ribbon::EndWidth);
    type.Member("WidthMultiplier", &Ribbon::WidthMultiplier);
    type.Member("Material", &Ribbon::Look);
}

} // namespace Orbis
