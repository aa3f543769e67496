/*
 * Turns a point of the world into a place on a canvas, and decides whether a widget fits there or
 * belongs on the border. Of yields the position and its depth, Shows tests that position against
 * the usable area, and Pin finds the border place for one outside.
 */
#include "game/match/display/followers/CanvasProjection.h"

#include "engine/canvas/Canvas.h"
#include "engine/canvas/Rectangle.h"
#include "engine/graphics/Camera.h"

namespace Kwex::Valdor {

CanvasProjection CanvasProjection::Of(Vector3 worldPoint, const Canvas& canvas, const Rectangle& area)
{
    const ObjectRef<Camera> camera = canvas.GetCamera() ? canvas.GetCamera() : Camera::First();
    const Vector3 onScreen = camera->WorldToScreen(worldPoint);
    const float distance = glm::distance(camera->Owner().Position(), worldPoint);
    // A canvas before a camera takes its new place only in the layout, so its own transform is still that of the last frame.
    if (canvas.Mode() == CanvasMode::Camera && canvas.GetCamera())
        return {(onScreen - Vector3(camera->PixelSize() / 2.f, 0)) / canvas.ScaleFactor(), distance};
    // A failed conversion falls back to the area's origin. The depth is carried over unchanged,
    // because Shows and Pin tell by its sign whether the point is behind the camera.
    return {Vector3(area.ScreenToLocal(onScreen).value_or(Vector2(0)), onScreen.z), distance};
}

// Shrinks the area so that a widget centred anywhere in it stays inside. An area from -500 to 500,
// a widget 100 wide and a margin of 20 give a corner at -440 and a size of 880, so the middle may
// stand from -440 to 440.
UsableArea::UsableArea(const Rect& area, Vector2 widgetSize, float margin)
    : Corner(Vector2(area.Left, area.Bottom) + (widgetSize + margin) / 2.f), Size(area.Size() - widgetSize - margin)
{
}

bool UsableArea::Shows(Vector3 position) const
{
    const Vector2 inside = Vector2(position) - Corner;
    return position.z >= 0 && inside.x >= 0 && inside.y >= 0 && inside.x <= Size.x && inside.y <= Size.y;
}

Vector2 UsableArea::Pin(Vector3 position, Vector2 scorePadding) const
{
    const Vector2 way = Vector2(position) * (position.z < 0 ? -1.f : 1.f);
    const Vector2 half = Size / 2.f;
    // Picks the side that the line from the origin crosses first. With a size of 800 by 400, the
    // position (800, 100) compares 1 with 0.25, so it goes to the right side, at (400, 50) before
    // the clamp.
    if (std::abs(way.x / Size.x) > std::abs(way.y / Size.y))
        return {std::copysign(half.x, way.x), glm::clamp(way.y * half.x / std::abs(way.x), -half.y, half.y - scorePadding.y)};
    // A zero y gets here when x is zero too; the test avoids dividing by it, and the result is the
    // middle of the lower border.
    const float across = way.y == 0 ? 0 : way.x * half.y / std::abs(way.y);
    if (way.y > 0)
        return {glm::clamp(across, scorePadding.x - half.x, half.x - scorePadding.x), half.y};
    return {across, -half.y};
}

} // namespace Kwex::Valdor
