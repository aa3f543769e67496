#pragma once
#include "game/domain/onboarding/Onboardings.h"
#include "game/screens/onboarding/flows/OnboardingFlow.h"

namespace Kwex::Valdor {

class ButtonController;
class LumoRoadBarController;
class OnboardingFlowController;
class OnboardingPointerView;

/// The reward on the road that the tutorial shows.
struct RewardToRedeem {
    ObjectRef<ButtonController> Button;
    std::vector<ObjectRef<SceneObject>> Pictures;
    ObjectRef<OnboardingPointerView> PipkoHand;
};

// Each makes the flow of one tutorial, to be run on that overlay.

/// Throws for any but the three games' tutorials.
OnboardingFlow MiniGameFlowFactory(OnboardingFlowType flowType);
OnboardingFlow NicknameFlowFactory(OnboardingFlowController& overlay);
OnboardingFlow LumoRoadTooltipFlowFactory(LumoRoadBarController& bar, OnboardingFlowController& overlay);
OnboardingFlow OpenLumoRoadFlowFactory(LumoRoadBarController& bar, OnboardingFlowController& overlay);
OnboardingFlow FirstRedeemFlowFactoryPart1(LumoRoadBarController& bar, OnboardingFlowController& overlay);
OnboardingFlow FirstRedeemFlowFactoryPart2(const RewardToRedeem& reward, OnboardingFlowController& overlay);

} // namespace Kwex::Valdor
