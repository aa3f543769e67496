/*
 * Registers the floating widgets' common base by name and parent, leaving ObjDistance
 * unregistered.
 */
#include "game/match/display/followers/DisplayObjBase.h"

namespace Kwex::Valdor {

void DisplayObjBase::Describe(TypeBuilder<DisplayObjBase>& type)
{
    type.Name("Kwex.Valdor.Controller.UiInfoDisplay.DisplayObjBase");
    type.Base<Component>();
}

} // namespace Kwex::Valdor
