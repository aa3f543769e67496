/*
 * Ties a component to its object's rectangle, which it joins when enabled and leaves when
 * disabled, and passes its changes on as layout marks while both run.
 */
#include "engine/canvas/CanvasPart.h"

#include "engine/canvas/CanvasSystem.h"
#include "engine/canvas/Rectangle.h"

namespace Orbis {

void CanvasPart::Describe(TypeBuilder<CanvasPart>& type)
{
    type.Name("Orbis.CanvasPart");
    type.Base<Component>();
}

Rectangle& CanvasPart::Place() const
{
    return Rectangle::Require(Owner());
}

Rectangle* CanvasPart::RunningPlace() const
{
    Rectangle* const place = IsRunning() ? Rectangle::Of(Owner()) : nullptr;
    return place && place->Home ? place : nullptr;
}

void CanvasPart::MarkLayout()
{
    Rectangle* const place = RunningPlace();
    if (!place)
        return;
    place->Home->Layout.MarkMeasured(*place, Horizontal);
    place->Home->Layout.MarkMeasured(*place, Vertical);
}

void CanvasPart::MarkWholeLayout()
{
    if (Rectangle* const place = RunningPlace())
        place->MarkLayout();
}

void CanvasPart::OnMembersChanged()
{
    Place().MarkLayout();
}

void CanvasPart::OnCreated()
{
    // Called for its effect: the object has a rectangle from here on.
    Place();
}

void CanvasPart::OnEnabled()
{
    Place().Join(*this);
}

void CanvasPart::OnDisabled()
{
    // Looks the rectangle up without requiring one, so that leaving does not add it.
    if (Rectangle* const place = Rectangle::Of(Owner()))
        place->Leave(*this);
}

} // namespace Orbis
