#pragma once
#include "engine/assets/Templates.h"
#include "game/screens/onboarding/flows/FlowFactories.h"
#include "game/widgets/ISceneListener.h"
#include "game/widgets/OnboardingFlowStarter.h"

namespace Kwex::Tamber {
class SceneManager;
}

namespace Kwex::Valdor {

class IOnboardingService;

/// Decides which tutorial of the menus is due, runs it on an overlay below its own object, and records it at its end. One whose
/// screen goes in between is cancelled, and comes again.
class OnboardingController final : public OnboardingFlowStarter, public ISceneListener {
public:
    static void Describe(TypeBuilder<OnboardingController>& type);

    void Init(); // at the end of the boot; all else needs it

    Task<> StartFlow(OnboardingFlowType flowType) override;

    // These end at once where nothing is due.
    Task<> TryStartNicknameOnboarding();
    Task<bool> TryStartHomeLumoRoadOnboarding(ObjectRef<LumoRoadBarController> bar); // whether one ran
    Task<> TryStartLumoRoadOnboarding(RewardToRedeem reward);

    // These run whether due or not.
    Task<> StartNicknameFlow();
    Task<> StartLumoRoadTooltip(ObjectRef<LumoRoadBarController> bar);
    Task<> StartLumoRoadFirstRedeem(ObjectRef<LumoRoadBarController> bar); // its first half, which records nothing
    Task<> StartOpenLumoRoad(ObjectRef<LumoRoadBarController> bar, OnboardingFlowType flowType);

    // For the developers' tools. Whether due or not, as well.
    void DebugStartNicknameOnboarding();
    void DebugStartLumoRoadTooltipOnboarding();
    void DebugStartLumoRoadFirstRedeemOnboarding();
    void DebugStartLumoRoadOthersRedeemOnboarding();

    void OnSceneAppeared() override {}
    void OnSceneDisappeared() override;

private:
    Task<ObjectRef<OnboardingFlowController>> LoadAndInstantiatePrefab();
    template <class Flow>
    void CompleteAtCurrentLevel();

    Template OverlayTemplate;
    Ref<IOnboardingService> OnboardingService;
    ObjectRef<Tamber::SceneManager> SceneManager;
};

} // namespace Kwex::Valdor
