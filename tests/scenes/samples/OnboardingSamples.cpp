#include "engine/tasks/Tasks.h"
#include "framework/application/Lookups.h"
#include "game/screens/onboarding/OnboardingController.h"
#include "game/widgets/topbar/LumoRoadBarController.h"
#include "game/widgets/topbar/TopBarController.h"
#include "tests/scenes/samples/ScreenSample.h"

namespace Kwex::Valdor {

SCREEN_SAMPLE(WinnieSpeaks)
{
    co_return GetPersistentObject<OnboardingController>()->StartFlow(OnboardingFlowType::FirstMiniGame).Forget();
}

SCREEN_SAMPLE(FirstReward)
{
    co_await sample->SetPlayer(R"({"Level": 2, "Xp": 5, "PendingRewards": [1]})");
    GetPersistentObject<OnboardingController>()
        ->StartLumoRoadFirstRedeem(GetPersistentObject<TopBarController>()->LumoRoadBarController)
        .Forget();
}

} // namespace Kwex::Valdor
