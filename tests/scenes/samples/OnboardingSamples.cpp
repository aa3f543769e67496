/*
 * Shows the steps of the onboarding: the three small tutorial games, the result after them, the
 * speaking guide and the first reward. The games go through PlayTutorial, which puts the match
 * flow into its loading state. The guide and the reward are flows of the onboarding controller,
 * started and left to run.
 */
#include "engine/tasks/Tasks.h"
#include "framework/application/Lookups.h"
#include "game/flow/MatchFlowController.h"
#include "game/modes/letterfloor/tutorial/WlfMiniSceneData.h"
#include "game/modes/patterntiles/tutorial/PtrMiniSceneData.h"
#include "game/modes/triviadoors/tutorial/TrvMiniSceneData.h"
#include "game/screens/onboarding/OnboardingController.h"
#include "game/widgets/topbar/LumoRoadBarController.h"
#include "game/widgets/topbar/TopBarController.h"
#include "tests/scenes/samples/ScreenSample.h"

namespace Kwex::Valdor {

// The order agrees with the flow types used below: Wlf is first, Trv second and Ptr third.
static const std::vector TutorialGames{SessionType::Wlf, SessionType::Trv, SessionType::Ptr};

// SceneData and flowType have to be passed as a matching pair, as nothing here ties them together.
// Only ThirdMiniGame marks the game as the final one.
template <class SceneData>
static void PlayTutorial(OnboardingFlowType flowType)
{
    GetPersistentObject<MatchFlowController>()->DebugSetLoadingOnboardingGameState(
        MakeRef<SceneData>(/*finalGame=*/flowType == OnboardingFlowType::ThirdMiniGame), flowType, TutorialGames);
}

SCREEN_SAMPLE(LoadingOnboarding)
{
    // The same call as in TrvMini, so the two samples part only in what is made of them elsewhere.
    co_return PlayTutorial<TrvMiniSceneData>(OnboardingFlowType::SecondMiniGame);
}

SCREEN_SAMPLE(WlfMini)
{
    co_return PlayTutorial<WlfMiniSceneData>(OnboardingFlowType::FirstMiniGame);
}

SCREEN_SAMPLE(TrvMini)
{
    co_return PlayTutorial<TrvMiniSceneData>(OnboardingFlowType::SecondMiniGame);
}

SCREEN_SAMPLE(PtrMini)
{
    co_return PlayTutorial<PtrMiniSceneData>(OnboardingFlowType::ThirdMiniGame);
}

SCREEN_SAMPLE(MatchResultOnboarding)
{
    co_return GetPersistentObject<MatchFlowController>()->DebugSetMatchResultGameState();
}

SCREEN_SAMPLE(WinnieSpeaks)
{
    // Forget lets the flow run on by itself, so the sample is finished while the flow is still
    // going.
    co_return GetPersistentObject<OnboardingController>()->StartFlow(OnboardingFlowType::FirstMiniGame).Forget();
}

SCREEN_SAMPLE(FirstReward)
{
    // Reward 1 has to be pending before the flow starts, as that is what there is to redeem.
    co_await sample->SetPlayer(R"({"Level": 2, "Xp": 5, "PendingRewards": [1]})");
    GetPersistentObject<OnboardingController>()
        ->StartLumoRoadFirstRedeem(GetPersistentObject<TopBarController>()->LumoRoadBarController)
        .Forget();
}

} // namespace Kwex::Valdor
