/*
 * Shows and hides a loading sign by switching its own object on and off, for callers that know it
 * only as an ILoadingObj.
 */
#include "game/widgets/small/GenericLoadingController.h"

#include "engine/objects/SceneObject.h"

namespace Kwex::Valdor {

void GenericLoadingController::Describe(TypeBuilder<GenericLoadingController>& type)
{
    type.Name("Kwex.Valdor.Controller.GenericLoadingController");
    type.Base<Component>();
}
LIST_TYPE(GenericLoadingController);

void GenericLoadingController::Show()
{
    Owner().SetActive(true);
}

void GenericLoadingController::Hide()
{
    Owner().SetActive(false);
}

} // namespace Kwex::Valdor
