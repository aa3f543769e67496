/*
 * Sets a rectangle's size, one axis at a time, to the minimum or the preferred size that was last
 * asked for it.
 */
#include "engine/canvas/ContentFitter.h"

#include "engine/canvas/Layouter.h"
#include "engine/canvas/Rectangle.h"

namespace Orbis {

void Describe(TypeBuilder<FitMode>& type)
{
    type.Name("Orbis.FitMode");
    type.Value<FitMode::Unconstrained>();
    type.Value<FitMode::MinSize>();
    type.Value<FitMode::PreferredSize>();
}

void ContentFitter::Describe(TypeBuilder<ContentFitter>& type)
{
    type.Name("Orbis.ContentFitter");
    type.Base<CanvasPart>();
    type.Member("HorizontalFit", &ContentFitter::WidthFit);
    type.Member("VerticalFit", &ContentFitter::HeightFit);
}
LIST_TYPE(ContentFitter);

void ContentFitter::Arrange(int axis)
{
    Rectangle& place = Place();
    const FitMode fit = axis == Vertical ? HeightFit : WidthFit;
    // Where a parent's group sizes this axis, two writers would undo each other's work, so the
    // fitter gives way.
    if (fit == FitMode::Unconstrained || Layouter::IsSizedByGroup(place, axis))
        return;
    const Sizes asked = Layouter::LastAsked(place, axis);
    // With a minimum of 40 and a preferred size of 120, MinSize gives 40 and PreferredSize 120.
    place.SetSize(axis, fit == FitMode::MinSize ? asked.Min : asked.Preferred);
}

} // namespace Orbis
