/*
 * Asks whether the tutorial games should be skipped and hands the answer back as the scene's
 * result. Both buttons lead to OnButtonClick, which may also mark the three games' onboarding as
 * completed before it stores the result and closes.
 */
#include "game/screens/debug/DebugSkipMiniGamesScene.h"

#include "engine/tasks/Tasks.h"
#include "engine/widgets/Toggle.h"
#include "game/services/onboarding/IOnboardingService.h"
#include "game/widgets/ButtonController.h"

namespace Kwex::Valdor {

void DebugSkipMiniGamesScene::Describe(TypeBuilder<DebugSkipMiniGamesScene>& type)
{
    type.Name("Kwex.Valdor.Controller.Debug.DebugSkipMiniGamesScene");
    type.Base<BaseValdorModal>();
    type.Required("YesButton", &DebugSkipMiniGamesScene::YesButton);
    type.Required("NoButton", &DebugSkipMiniGamesScene::NoButton);
    type.Required("RememberToggle", &DebugSkipMiniGamesScene::RememberToggle);
}
LIST_TYPE(DebugSkipMiniGamesScene);

Task<> DebugSkipMiniGamesScene::DidLoad()
{
    RememberToggle->SetIsOn(true);
    YesButton->SetClick([this] { OnButtonClick(true); });
    NoButton->SetClick([this] { OnButtonClick(false); });
    return CompletedTask();
}

void DebugSkipMiniGamesScene::OnButtonClick(bool skip)
{
    // Only a yes with the toggle on completes the onboarding, and then for all three games
    // together. A yes with it off still returns Skip as true but records nothing, and for a no the
    // toggle has no effect.
    if (skip && RememberToggle->IsOn()) {
        const Ref<IOnboardingService> onboarding = GetService<IOnboardingService>();
        onboarding->CompleteOnboarding<FirstMiniGameOnboarding>();
        onboarding->CompleteOnboarding<SecondMiniGameOnboarding>();
        onboarding->CompleteOnboarding<ThirdMiniGameOnboarding>();
    }
    // The result is set before Close, so that the answer is already in place when the scene ends.
    SceneResult = MakeRef<DebugSkipMiniGamesSceneResult>(skip);
    Close();
}

} // namespace Kwex::Valdor
