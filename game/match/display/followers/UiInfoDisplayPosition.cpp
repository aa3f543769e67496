/*
 * Registers the component that marks where an object's widgets stand; the manager dereferences its
 * DisplayPosition when it makes a follower.
 */
#include "game/match/display/followers/UiInfoDisplayPosition.h"

namespace Kwex::Valdor {

void UiInfoDisplayPosition::Describe(TypeBuilder<UiInfoDisplayPosition>& type)
{
    type.Name("Kwex.Valdor.Controller.UiInfoDisplay.UiInfoDisplayPosition");
    type.Base<Component>();
    type.Required("DisplayPosition", &UiInfoDisplayPosition::DisplayPosition);
}
LIST_TYPE(UiInfoDisplayPosition);

} // namespace Kwex::Valdor
