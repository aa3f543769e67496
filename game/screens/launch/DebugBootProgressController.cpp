#include "game/screens/launch/DebugBootProgressController.h"

#include "engine/objects/SceneObject.h"
#include "framework/application/BootObject.h"
#include "framework/application/Lookups.h"
#include "game/widgets/TextController.h"
#include "game/widgets/debug/DebugSwitches.h"

namespace Kwex::Valdor {

void DebugBootProgressController::Describe(TypeBuilder<DebugBootProgressController>& type)
{
    type.Name("Kwex.Valdor.Debug.DebugBootProgressController");
    type.Base<Component>();
    type.Required("DebugBootProgressText", &DebugBootProgressController::DebugBootProgressText);
}
LIST_TYPE(DebugBootProgressController);

void DebugBootProgressController::OnStarted()
{
    GetPersistentObject<DebugScreenManager>()->RegisterListener(*this);
}

void DebugBootProgressController::OnScreenDebugUpdated(bool isEnabled)
{
    Owner().SetActive(isEnabled);
}

void DebugBootProgressController::UpdateText(const BootObject& bootObject)
{
    DebugBootProgressText->SetText(fmt::format("Booting \"{}.{}\".", bootObject.Name(), bootObject.Method()));
}

} // namespace Kwex::Valdor
