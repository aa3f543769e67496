#include "game/screens/launch/DebugBootProgressController.h"

#include "framework/application/BootObject.h"
#include "game/widgets/TextController.h"

namespace Kwex::Valdor {

void DebugBootProgressController::Describe(TypeBuilder<DebugBootProgressController>& type)
{
    type.Name("Kwex.Valdor.Debug.DebugBootProgressController");
    type.Base<Component>();
    type.Required("DebugBootProgressText", &DebugBootProgressController::DebugBootProgressText);
}
LIST_TYPE(DebugBootProgressController);

void DebugBootProgressController::UpdateText(const BootObject& bootObject)
{
    DebugBootProgressText->SetText(fmt::format("Booting \"{}.{}\".", bootObject.Name(), bootObject.Method()));
}

} // namespace Kwex::Valdor
