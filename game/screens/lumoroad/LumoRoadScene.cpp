/*
 * Runs the road's screen from load to exit. Loading wires three buttons and hands the service from
 * the scene data to the scroll controller, which does the work on the list. Appearing plays the
 * intro; disappearing takes the list down and plays the outro. The way out is OnBackClick, which
 * pops the scene with an empty result.
 */
#include "game/screens/lumoroad/LumoRoadScene.h"

#include "engine/tasks/Tasks.h"
#include "framework/motion/KinomatorBase.h"
#include "framework/scenes/SceneManager.h"
#include "game/screens/lumoroad/LumoRoadScrollController.h"
#include "game/services/analytics/IValdorAnalyticsService.h"
#include "game/widgets/ButtonController.h"

namespace Kwex::Valdor {

void LumoRoadScene::Describe(TypeBuilder<LumoRoadScene>& type)
{
    type.Name("Kwex.Valdor.Controller.LumoRoad.LumoRoadScene");
    type.Base<BaseValdorScene>();
    type.Required("ScrollController", &LumoRoadScene::ScrollController);
    type.Required("BackButton", &LumoRoadScene::BackButton);
    type.Required("ButtonInfo", &LumoRoadScene::ButtonInfo);
    type.Required("OverlayClose", &LumoRoadScene::OverlayClose);
    type.Required("SceneSequencer", &LumoRoadScene::SceneSequencer);
    type.Required("SequencerInfoOverlay", &LumoRoadScene::SequencerInfoOverlay);
}
LIST_TYPE(LumoRoadScene);

Task<> LumoRoadScene::DidLoad()
{
    GetService<IValdorAnalyticsService>()->NavScreenLumoRoadOpened(SceneData()->SourceScene);
    BackButton->SetClick([this] { OnBackClick(); });
    ButtonInfo->SetClick([this] { ShowInfoOverlay(true); });
    OverlayClose->SetClick([this] { ShowInfoOverlay(false); });
    ScrollController->Init(SceneData()->LumoRoadService);
    return CompletedTask();
}

Task<> LumoRoadScene::ValdorWillAppear()
{
    return SceneSequencer->PlayAndWait(KinomationPreset::Intro);
}

Task<> LumoRoadScene::ValdorWillDisappear()
{
    // Comes before the outro, so that player updates and scroll events no longer reach the list
    // while the scene animates out.
    ScrollController->TakeDown();
    return SceneSequencer->PlayAndWait(KinomationPreset::Outro);
}

void LumoRoadScene::OnBackClick()
{
    GetManager<SceneManager>()->Pop(MakeRef<LumoRoadSceneResult>());
}

void LumoRoadScene::ShowInfoOverlay(bool isShown)
{
    // Switched at once, not when the animation ends: a tap during the intro can already close the
    // overlay.
    OverlayClose->SetActive(isShown);
    SequencerInfoOverlay->PlayAnimation(isShown ? KinomationPreset::Intro : KinomationPreset::Outro);
}

} // namespace Kwex::Valdor
