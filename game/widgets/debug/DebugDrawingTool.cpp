#include "game/widgets/debug/DebugDrawingTool.h"

#include "engine/graphics/DebugLines.h"

namespace Kwex::Valdor::DebugDrawingTool {

void DrawCircle(int sides, Vector3 centre, float radius, Colour colour, float duration)
{
    const auto corner = [&](int number) {
        const float angle = glm::two_pi<float>() * float(number) / float(sides);
        return centre + radius * Vector3(std::cos(angle), 0, std::sin(angle));
    };
    for (int side = 0; side < sides; side++)
        DebugLines::Line(corner(side), corner(side + 1), colour, duration);
}

void DrawSquare(Vector3 position, float halfWidth, Colour colour)
{
    const Vector3 corners[] = {{-1, 0, -1}, {1, 0, -1}, {1, 0, 1}, {-1, 0, 1}};
    for (int side = 0; side < 4; side++)
        DebugLines::Line(position + halfWidth * corners[side], position + halfWidth * corners[(side + 1) % 4], colour);
}

void DrawArrow(Vector3 position, Vector3 target, Colour colour)
{
    constexpr float BarbLength = 0.5f;
    const auto unit = [](Vector3 vector) { return vector == Vector3(0) ? vector : glm::normalize(vector); };

    const Vector3 way = target - position;
    const Vector3 aside = unit(glm::cross(Up, way));
    DebugLines::Line(position, target, colour);
    DebugLines::Line(target, target + BarbLength * unit(way + aside), colour);
    DebugLines::Line(target, target + BarbLength * unit(way - aside), colour);
}

} // namespace Kwex::Valdor::DebugDrawingTool
