/*
 * Draws a line through a Line component on its own object, added on the first call and reused
 * later.
 */
#include "game/widgets/small/LineDrawer.h"

#include "engine/animation/Gradient.h"
#include "engine/effects/Line.h"
#include "engine/objects/SceneObject.h"

namespace Kwex::Valdor {

void LineDrawer::Describe(TypeBuilder<LineDrawer>& type)
{
    type.Name("Kwex.Valdor.Controller.LineDrawer");
    type.Base<Component>();
}
LIST_TYPE(LineDrawer);

void LineDrawer::DrawLine(Vector3 start, Vector3 end, Colour colour)
{
    Line& line = Owner().FindOrAdd<Line>();
    line.Points = {start, end};
    // The same colour at both ends keeps the gradient even.
    line.Colours = Gradient::Between(colour, colour);
}

} // namespace Kwex::Valdor
