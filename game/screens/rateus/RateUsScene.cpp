/*
 * Asks a question and passes the answer to the rating service, which also hears that the question
 * was shown. A yes closes the modal at once. A no only plays its outro and puts the feedback modal
 * on top, and this scene closes when that overlay exits.
 */
#include "game/screens/rateus/RateUsScene.h"

#include "engine/tasks/Tasks.h"
#include "framework/motion/KinomatorSequencer.h"
#include "framework/scenes/SceneManager.h"
#include "game/screens/rateus/FeedbackScene.h"
#include "game/services/rateus/IRateUsService.h"
#include "game/widgets/ButtonController.h"

namespace Kwex::Valdor {

void RateUsScene::Describe(TypeBuilder<RateUsScene>& type)
{
    type.Name("Kwex.Valdor.Controller.RateUsScene");
    type.Base<BaseValdorModal>();
    type.Required("YesButton", &RateUsScene::YesButton);
    type.Required("NoButton", &RateUsScene::NoButton);
    type.Required("OverlayButton", &RateUsScene::OverlayButton);
    type.Required("CloseButton", &RateUsScene::CloseButton);
}
LIST_TYPE(RateUsScene);

Task<> RateUsScene::DidAppear()
{
    GetService<IRateUsService>()->OnShow();
    YesButton->SetClick([this] { Accept(); });
    NoButton->SetClick([this] { Refuse(); });
    // Leaving by these two gives the service neither a yes nor a no.
    for (const auto& button : {OverlayButton, CloseButton})
        button->SetClick([this] { Close(); });
    return CompletedTask();
}

void RateUsScene::Accept()
{
    GetService<IRateUsService>()->OnAcceptedOrDeniedToRate(true);
    Close();
}

void RateUsScene::Refuse()
{
    GetService<IRateUsService>()->OnAcceptedOrDeniedToRate(false);
    // The outro takes the panel out of sight, but the scene has to stay open, since OnOverlayExit
    // is what closes it.
    KinomatorSequencerModal->PlayAnimation(KinomationPreset::Outro);
    GetManager<SceneManager>()->PushOverlay(MakeRef<FeedbackSceneData>(), /*withVisibleOverlay=*/false).Forget();
}

Task<> RateUsScene::OnOverlayExit()
{
    Close();
    return CompletedTask();
}

} // namespace Kwex::Valdor
