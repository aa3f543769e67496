/*
 * Registers the type of a graphic that catches touches without drawing anything.
 */
#include "engine/canvas/TouchArea.h"

namespace Orbis {

void TouchArea::Describe(TypeBuilder<TouchArea>& type)
{
    type.Name("Orbis.TouchArea");
    type.Base<Graphic>();
}
LIST_TYPE(TouchArea);

} // namespace Orbis
