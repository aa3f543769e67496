#pragma once
#include "engine/objects/Component.h"
#include "engine/tasks/Task.h"
#include "game/Valdor.h"

namespace Kwex::Valdor {

class LumoRoadBarController;

/// Lets a screen work the top bar's road: from the old progress to the new, and away.
class LumoRoadStepperController final : public Component {
public:
    static void Describe(TypeBuilder<LumoRoadStepperController>& type);

    void Init();
    Task<> AnimationStep();
    void CloseLumoRoadBar();

private:
    ObjectRef<LumoRoadBarController> RoadBar;
};

} // namespace Kwex::Valdor
