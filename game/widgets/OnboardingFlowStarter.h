#pragma once
#include "engine/objects/Component.h"
#include "engine/tasks/Task.h"
#include "game/Valdor.h"
#include "game/domain/onboarding/Onboardings.h"

namespace Kwex::Valdor {

/// The persistent object that runs tutorials, as the scripts of the rounds know it.
class OnboardingFlowStarter : public Component {
public:
    static void Describe(TypeBuilder<OnboardingFlowStarter>& type)
    {
        type.Name("Kwex.Valdor.Controller.Onboarding.Sequencer.OnboardingFlowStarter");
        type.Base<Component>();
    }

    /// The guide's words for one of the three games. Ends when the player has read them.
    virtual Task<> StartFlow(OnboardingFlowType flowType) = 0;
};

} // namespace Kwex::Valdor
