#include "game/screens/matchresult/LumoRoadStepperController.h"

#include "framework/application/Lookups.h"
#include "game/widgets/topbar/LumoRoadBarController.h"
#include "game/widgets/topbar/TopBarController.h"

namespace Kwex::Valdor {

void LumoRoadStepperController::Describe(TypeBuilder<LumoRoadStepperController>& type)
{
    type.Name("Kwex.Valdor.Controller.LumoRoadStepperController");
    type.Base<Component>();
}
LIST_TYPE(LumoRoadStepperController);

void LumoRoadStepperController::Init()
{
    RoadBar = GetPersistentObject<TopBarController>()->LumoRoadBarController;
}

Task<> LumoRoadStepperController::AnimationStep()
{
    return RoadBar->AnimateProgressBar();
}

void LumoRoadStepperController::CloseLumoRoadBar()
{
    RoadBar->Hide();
}

} // namespace Kwex::Valdor
