/*
 * Enters an enabled mask in its rectangle's OwnMask, where others look it up, and wakes the
 * rectangle whenever that entry changes.
 */
#include "engine/canvas/Mask.h"

#include "engine/canvas/Rectangle.h"

namespace Orbis {

void Mask::Describe(TypeBuilder<Mask>& type)
{
    type.Name("Orbis.Mask");
    type.Base<CanvasPart>();
}

Rect Mask::Opening() const
{
    return Place().Area();
}

Graphic* Mask::FirstGraphic() const
{
    const std::vector<Graphic*>& graphics = Place().Graphics;
    return graphics.empty() ? nullptr : graphics.front();
}

void Mask::MarkMask()
{
    // RunningPlace may give null, and then there is nothing to mark.
    if (Rectangle* const place = RunningPlace())
        place->MarkOrder();
}

void Mask::OnMembersChanged()
{
    CanvasPart::OnMembersChanged();
    MarkMask();
}

void Mask::OnEnabled()
{
    Rectangle& place = Place();
    place.OwnMask = this;
    place.Wake();
}

void Mask::OnDisabled()
{
    // Another mask may have taken the entry since, and must not be thrown out by this one.
    if (Rectangle* const place = Rectangle::Of(Owner()); place && place->OwnMask == this) {
        place->OwnMask = nullptr;
        place->Wake();
    }
}

} // namespace Orbis
