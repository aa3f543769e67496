/*
 * Places rectangles through their anchors or their world corners, where corner 0 is the low one
 * and corner 2 the high one opposite.
 */
#include "framework/canvas/RectangleExtensions.h"

#include "engine/canvas/Rectangle.h"

namespace Kwex::Tamber {

void ScaleToFitParent(Rectangle& rectangle, float marginWidth, float marginHeight)
{
    rectangle.SetAnchors({0, 0}, {1, 1});
    rectangle.SetPivot({0.5f, 0.5f});
    rectangle.SetAnchoredPosition({0, 0});
    // With the anchors on the parent's corners this is added to the parent's size: 800 wide with a
    // margin of 20 gives 820, 10 beyond each side.
    rectangle.SetSizeDelta({marginWidth, marginHeight});
}

Rect WorldRect(const Rectangle& rectangle)
{
    const std::array<Vector3, 4> corners = rectangle.WorldCorners();
    return {corners[0].x, corners[0].y, corners[2].x, corners[2].y};
}

Vector3 WorldCenter(const Rectangle& rectangle)
{
    return {WorldRect(rectangle).Middle(), rectangle.Owner().Position().z};
}

void CenterTo(Rectangle& rectangle, Vector2 target)
{
    SceneObject& object = rectangle.Owner();
    // Moves by the difference, so the pivot does not matter: a middle at x 10 with target 30
    // shifts the object by 20.
    object.SetPosition(object.Position() + Vector3(target - WorldRect(rectangle).Middle(), 0));
}

void CenterTo(Rectangle& rectangle, const Rectangle& target)
{
    CenterTo(rectangle, WorldRect(target).Middle());
}

void Cover(Rectangle& rectangle, const Rectangle& target)
{
    const Rectangle& parent = *rectangle.Above();
    const std::array<Vector3, 4> corners = target.WorldCorners();
    const Vector2 low = parent.Owner().ToLocal(corners[0]);
    const Vector2 high = parent.Owner().ToLocal(corners[2]);
    // The position counts from the parent's middle. Corners (100, 50) and (300, 150) in a parent
    // whose middle is (50, 0) give position (150, 100) and size (200, 100).
    rectangle.Put(Vector2(0.5f), (low + high) / 2.f - parent.Area().Middle(), high - low);
}

} // namespace Kwex::Tamber
