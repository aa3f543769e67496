#include "engine/objects/Component.h"
#include "framework/application/Lookups.h"
#include "game/Valdor.h"
#include "game/widgets/topbar/LumoRoadBarController.h"
#include "game/widgets/topbar/TopBarController.h"

namespace Kwex::Valdor {

/// Steps the top bar's road from a screen's data.
class LumoRoadStepperController final : public Component {
public:
    static void Describe(TypeBuilder<LumoRoadStepperController>& type);

    void Init() { RoadBar = GetPersistentObject<TopBarController>()->LumoRoadBarController; }
    Task<> AnimationStep() { return RoadBar->AnimateProgressBar(); }
    void CloseLumoRoadBar() { RoadBar->Hide(); }

private:
    ObjectRef<LumoRoadBarController> RoadBar;
};

void LumoRoadStepperController::Describe(TypeBuilder<LumoRoadStepperController>& type)
{
    type.Name("Kwex.Valdor.Controller.LumoRoadStepperController");
    type.Base<Component>();
}
LIST_TYPE(LumoRoadStepperController);

} // namespace Kwex::Valdor
