/*
 * Holds what the layout groups share: gathering the children that count, reading what they asked
 * for, and claiming the rectangle while enabled.
 */
#include "engine/canvas/LayoutGroup.h"

#include "engine/canvas/Layouter.h"
#include "engine/canvas/Rectangle.h"

namespace Orbis {

void LayoutGroup::Describe(TypeBuilder<LayoutGroup>& type)
{
    type.Name("Orbis.LayoutGroup");
    type.Base<CanvasPart>();
    type.Member("Padding", &LayoutGroup::Inset);
    type.Member("ChildAlignment", &LayoutGroup::Aligned);
}

Vector2 LayoutGroup::PreferredSize()
{
    // Measure relies on what the children asked for last, so the layout must be up to date first.
    Place().LayOutNow();
    return {Measure(Horizontal).Preferred, Measure(Vertical).Preferred};
}

std::vector<Rectangle*>& LayoutGroup::Members()
{
    // The same vector is filled anew at each call, which spares an allocation but overwrites what
    // an earlier caller still holds.
    Gathered.clear();
    Place().EachChild([&](Rectangle& child) {
        if (std::ranges::none_of(child.Parts, &CanvasPart::IgnoresLayout))
            Gathered.push_back(&child);
    });
    return Gathered;
}

Sizes LayoutGroup::AskedBy(const Rectangle& child, int axis)
{
    return Layouter::LastAsked(child, axis);
}

void LayoutGroup::OnEnabled()
{
    Rectangle& place = Place();
    // Claimed before the children are marked, so that their next layout finds this group in
    // charge.
    place.OwnLayout = this;
    CanvasPart::OnEnabled();
    // Nobody has asked the children for their sizes so far.
    place.EachChild([](Rectangle& child) { child.MarkLayout(); });
}

void LayoutGroup::OnDisabled()
{
    // Another group may have claimed the rectangle since; its claim must stay.
    if (Rectangle* const place = Rectangle::Of(Owner()); place && place->OwnLayout == this) {
        place->OwnLayout = nullptr;
        place->EachChild([](Rectangle& child) { child.MarkLayout(); }); // their fitters are free again
    }
    CanvasPart::OnDisabled();
}

} // namespace Orbis
