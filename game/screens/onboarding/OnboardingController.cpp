#include "game/screens/onboarding/OnboardingController.h"

#include "engine/objects/SceneObject.h"
#include "framework/application/Lookups.h"
#include "framework/scenes/SceneManager.h"
#include "game/screens/onboarding/flows/OnboardingFlowController.h"
#include "game/services/account/IAccountService.h"
#include "game/services/onboarding/IOnboardingService.h"
#include "game/widgets/topbar/TopBarController.h"

namespace Kwex::Valdor {

void OnboardingController::Describe(TypeBuilder<OnboardingController>& type)
{
    type.Name("Kwex.Valdor.Controller.Onboarding.OnboardingController");
    type.Base<OnboardingFlowStarter>();
    type.Required("OverlayTemplate", &OnboardingController::OverlayTemplate);
}
LIST_TYPE(OnboardingController);

void OnboardingController::Init()
{
    OnboardingService = GetService<IOnboardingService>();
    SceneManager = GetManager<Tamber::SceneManager>();
}

template <class Flow>
void OnboardingController::CompleteAtCurrentLevel()
{
    OnboardingService->SetLevelWhenRedeemed<Flow>(GetService<IAccountService>()->PlayerLocal()->Level->CurrentLevel);
    OnboardingService->CompleteOnboarding<Flow>();
}

/// Not in a transition: the screen that leaves would take the new overlay along.
Task<ObjectRef<OnboardingFlowController>> OnboardingController::LoadAndInstantiatePrefab()
{
    co_await SceneManager->WhenIdle();
    co_return Instantiate(OverlayTemplate, &Owner()).Find<OnboardingFlowController>();
}

/// The name's flow lives through the overlays that its modal opens and closes, and ends with that modal.
void OnboardingController::OnSceneDisappeared()
{
    for (const ObjectRef<OnboardingFlowController>& overlay : Owner().FindAllBelow<OnboardingFlowController>())
        if (overlay->FlowType != OnboardingFlowType::Nickname)
            overlay->Owner().Destroy();
}

Task<> OnboardingController::StartFlow(OnboardingFlowType flowType)
{
    const OnboardingFlow flow = MiniGameFlowFactory(flowType);
    const auto overlay = co_await LoadAndInstantiatePrefab();
    co_await overlay->StartFlow(flow, flowType);
}

Task<> OnboardingController::TryStartNicknameOnboarding()
{
    if (OnboardingService->ShouldStartNickname())
        co_await StartNicknameFlow();
}

Task<> OnboardingController::StartNicknameFlow()
{
    const auto overlay = co_await LoadAndInstantiatePrefab();
    co_await overlay->StartFlow(NicknameFlowFactory(*overlay), OnboardingFlowType::Nickname);
    OnboardingService->CompleteOnboarding<NicknameOnboarding>();
}

Task<bool> OnboardingController::TryStartHomeLumoRoadOnboarding(ObjectRef<LumoRoadBarController> bar)
{
    if (OnboardingService->ShouldStartLumoRoadFirstRedeem()) {
        if (OnboardingService->ShouldStartLumoRoadTooltip()) // this one says more
            OnboardingService->CompleteOnboarding<LumoRoadOnboarding>();
        co_await StartLumoRoadFirstRedeem(bar);
    } else if (OnboardingService->ShouldStartLumoRoadTooltip()) {
        co_await StartLumoRoadTooltip(bar);
    } else if (OnboardingService->ShouldStartLumoRoadSecondOpen()) {
        co_await StartOpenLumoRoad(bar, OnboardingFlowType::LumoRoadSecondOpen);
    } else if (OnboardingService->ShouldStartLumoRoadThirdOpen()) {
        co_await StartOpenLumoRoad(bar, OnboardingFlowType::LumoRoadThirdOpen);
    } else {
        co_return false;
    }
    co_return true;
}

Task<> OnboardingController::StartLumoRoadTooltip(ObjectRef<LumoRoadBarController> bar)
{
    const auto overlay = co_await LoadAndInstantiatePrefab();
    co_await overlay->StartFlow(LumoRoadTooltipFlowFactory(*bar, *overlay), OnboardingFlowType::LumoRoadTooltip);
    OnboardingService->CompleteOnboarding<LumoRoadOnboarding>();
}

Task<> OnboardingController::StartLumoRoadFirstRedeem(ObjectRef<LumoRoadBarController> bar)
{
    const auto overlay = co_await LoadAndInstantiatePrefab();
    co_await overlay->StartFlow(FirstRedeemFlowFactoryPart1(*bar, *overlay), OnboardingFlowType::LumoRoadFirstRedeem);
}

Task<> OnboardingController::StartOpenLumoRoad(ObjectRef<LumoRoadBarController> bar, OnboardingFlowType flowType)
{
    const auto overlay = co_await LoadAndInstantiatePrefab();
    co_await overlay->StartFlow(OpenLumoRoadFlowFactory(*bar, *overlay), flowType);
    if (flowType == OnboardingFlowType::LumoRoadSecondOpen)
        CompleteAtCurrentLevel<LumoRoadSecondOpenOnboarding>();
    else if (flowType == OnboardingFlowType::LumoRoadThirdOpen)
        CompleteAtCurrentLevel<LumoRoadThirdOpenOnboarding>();
}

Task<> OnboardingController::TryStartLumoRoadOnboarding(RewardToRedeem reward)
{
    if (!OnboardingService->ShouldStartLumoRoadFirstRedeem())
        co_return;
    const auto overlay = co_await LoadAndInstantiatePrefab();
    if (!reward.Button)
        co_return overlay->Owner().Destroy();
    co_await overlay->StartFlow(FirstRedeemFlowFactoryPart2(reward, *overlay), OnboardingFlowType::LumoRoadFirstRedeem);
    CompleteAtCurrentLevel<LumoRoadFirstRedeemOnboarding>();
}

static ObjectRef<LumoRoadBarController> RoadBar()
{
    return GetPersistentObject<TopBarController>()->LumoRoadBarController;
}

void OnboardingController::DebugStartNicknameOnboarding()
{
    StartNicknameFlow().Forget();
}

void OnboardingController::DebugStartLumoRoadTooltipOnboarding()
{
    StartLumoRoadTooltip(RoadBar()).Forget();
}

void OnboardingController::DebugStartLumoRoadFirstRedeemOnboarding()
{
    StartLumoRoadFirstRedeem(RoadBar()).Forget();
}

void OnboardingController::DebugStartLumoRoadOthersRedeemOnboarding()
{
    StartOpenLumoRoad(RoadBar(), OnboardingFlowType::LumoRoadSecondOpen).Forget();
}

} // namespace Kwex::Valdor
