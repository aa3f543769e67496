#include "game/match/scene/UnstableConnectionOverlayController.h"

#include "engine/objects/SceneObject.h"

namespace Kwex::Valdor {

void UnstableConnectionOverlayController::Describe(TypeBuilder<UnstableConnectionOverlayController>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Common.UnstableConnectionOverlayController");
    type.Base<Component>();
}
LIST_TYPE(UnstableConnectionOverlayController);

void UnstableConnectionOverlayController::Show()
{
    Owner().SetActive(true);
}

void UnstableConnectionOverlayController::Hide()
{
    Owner().SetActive(false);
}

} // namespace Kwex::Valdor
