#include "engine/objects/Component.h"
#include "engine/tasks/Task.h"
#include "framework/application/Lookups.h"
#include "game/Valdor.h"
#include "game/widgets/topbar/LumoRoadBarController.h"
#include "game/widgets/topbar/TopBarController.h"

namespace Kwex::Valdor {

namespace {

/// Lets a screen work the top bar's road: from the old progress to the new, and away.
class LumoRoadStepperController final : public Component {
public:
    static void Describe(TypeBuilder<LumoRoadStepperController>& type)
    {
        type.Name("Kwex.Valdor.Controller.LumoRoadStepperController");
        type.Base<Component>();
    }

    void Init() { RoadBar = GetPersistentObject<TopBarController>()->LumoRoadBarController; }

    Task<> AnimationStep() { return RoadBar->AnimateProgressBar(); }

    void CloseLumoRoadBar() { RoadBar->Hide(); }

private:
    ObjectRef<LumoRoadBarController> RoadBar;
};

LIST_TYPE(LumoRoadStepperController);

} // namespace

} // namespace Kwex::Valdor
