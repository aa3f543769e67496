/*
 * Decides whether a touch in a mask's opening gets through, following a box's round corners, and
 * marks the mask when its graphic is shown or hidden.
 */
#include "engine/canvas/ShapeMask.h"

#include "engine/canvas/Box.h"

namespace Orbis {

void ShapeMask::Describe(TypeBuilder<ShapeMask>& type)
{
    type.Name("Orbis.ShapeMask");
    type.Base<Mask>();
    type.Member("ShowGraphic", &ShapeMask::ShowsGraphic);
}
LIST_TYPE(ShapeMask);

void ShapeMask::SetShowGraphic(bool shows)
{
    ShowsGraphic = shows;
    MarkMask();
}

bool ShapeMask::LetsThrough(Vector2 point) const
{
    const Rect area = Opening();
    const auto* const box = dynamic_cast<const Box*>(Shape());
    if (!box || !area.Contains(point))
        return area.Contains(point);
    const Vector2 fromMiddle = point - area.Middle();
    const Vector2 half = area.Size() / 2.f;
    // Radii go round the box from the corner where x and y are both negative: 0, then 1 at
    // positive x, 2 and 3.
    const int corner = fromMiddle.y < 0 ? (fromMiddle.x < 0 ? 0 : 1) : (fromMiddle.x < 0 ? 3 : 2);
    const float radius = std::clamp(box->Look().Radii[corner], 0.f, std::min(half.x, half.y));
    // With a half size of 50 by 20 and radius 10, the point (48, 18) from the middle gives (8, 8),
    // whose length 11.3 is over 10, so it is cut off.
    return glm::length(glm::max(glm::abs(fromMiddle) - half + radius, 0.f)) <= radius;
}

} // namespace Orbis
