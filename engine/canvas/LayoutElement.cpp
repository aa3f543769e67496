/*
 * Lists the element's members for the type system and answers for its sizes from the stored
 * numbers, one axis at a time.
 */
#include "engine/canvas/LayoutElement.h"

namespace Orbis {

void LayoutElement::Describe(TypeBuilder<LayoutElement>& type)
{
    type.Name("Orbis.LayoutElement");
    type.Base<CanvasPart>();
    type.Member("IgnoreLayout", &LayoutElement::Ignores);
    type.Member("MinWidth", &LayoutElement::LeastWidth);
    type.Member("MinHeight", &LayoutElement::LeastHeight);
    type.Member("PreferredWidth", &LayoutElement::BestWidth);
    type.Member("PreferredHeight", &LayoutElement::BestHeight);
    type.Member("FlexibleWidth", &LayoutElement::WidthShare);
    type.Member("FlexibleHeight", &LayoutElement::HeightShare);
    type.Member("LayoutPriority", &LayoutElement::Priority);
}
LIST_TYPE(LayoutElement);

Sizes LayoutElement::Measure(int axis)
{
    // The order is minimum, preferred, flexible. Negative numbers go out as they are, and an axis
    // that isn't Vertical gets the widths.
    return axis == Vertical ? Sizes{LeastHeight, BestHeight, HeightShare} : Sizes{LeastWidth, BestWidth, WidthShare};
}

} // namespace Orbis
