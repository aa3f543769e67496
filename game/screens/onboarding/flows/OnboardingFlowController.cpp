/*
 * Runs one flow on an overlay and gives the screen back at its end. StartFlow sets up the canvas,
 * the buttons and the flow, and returns a task that CompleteFlow fulfils. In between, the continue
 * button or a step's own callback calls AdvanceStep, and UpdateStepView brings the overlay in line
 * with the step reached. The back button and the destruction of the object lead out early, and
 * there OnDestroyed restores the screen.
 */
#include "game/screens/onboarding/flows/OnboardingFlowController.h"

#include "engine/canvas/Canvas.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/objects/SceneObject.h"
#include "framework/application/BackManager.h"
#include "framework/application/Lookups.h"
#include "framework/scenes/SceneManager.h"
#include "game/screens/onboarding/flows/DialogBoxController.h"
#include "game/services/onboarding/IOnboardingService.h"
#include "game/widgets/ButtonController.h"

namespace Kwex::Valdor {

void OnboardingFlowController::Describe(TypeBuilder<OnboardingFlowController>& type)
{
    type.Name("Kwex.Valdor.Controller.Onboarding.OnboardingFlowController");
    type.Base<Component>();
    type.Required("DialogBox", &OnboardingFlowController::DialogBox);
    type.Required("Overlay", &OnboardingFlowController::Overlay);
    type.Required("Canvas", &OnboardingFlowController::Canvas);
    type.Required("ContinueButton", &OnboardingFlowController::ContinueButton);
    type.Required("DebugForceCompleteButton", &OnboardingFlowController::DebugForceCompleteButton);
}
LIST_TYPE(OnboardingFlowController);

Task<> OnboardingFlowController::StartFlow(Valdor::OnboardingFlow flow, OnboardingFlowType flowType)
{
    OnboardingFlow = std::move(flow);
    FlowType = flowType;
    Canvas->SetCamera(GetManager<SceneManager>()->TopScene()->GetCanvas().GetCamera());
    Canvas->SetSortingLayer(SortingLayer::Onboarding);
    // Has to follow the choice of the layer, since lifted objects are placed relative to the
    // sorting read here.
    Visibility.emplace(Canvas->EffectiveSorting());
    ContinueButton->Init([this] { AdvanceStep(); });
    DebugForceCompleteButton->SetClick([this] { DebugForceComplete().Forget(); });
    OnboardingFlow->StartOnboarding();
    // The first step's OnStart has already run and may have advanced past the end, which leaves no
    // step to show.
    if (OnboardingFlow->CurrentStep())
        UpdateStepView();
    return Finish.Task();
}

void OnboardingFlowController::AdvanceStep()
{
    if (!OnboardingFlow->AdvanceStep([this] { UpdateStepView(); }))
        CompleteFlow();
}

void OnboardingFlowController::UpdateStepView()
{
    const OnboardingFlowStep& step = *OnboardingFlow->CurrentStep();
    // Remembered for CompleteFlow, which runs when the flow has no current step left to ask.
    NeedToWaitForDialogClose = step.DialogData.has_value();
    if (step.DialogData) {
        DialogBox->Show();
        ContinueButton->Show();
        DialogBox->Init(*step.DialogData);
    } else {
        DialogBox->Hide();
        ContinueButton->Hide();
    }
    // Replaces the last step's highlights, while objects hidden by earlier steps stay hidden until
    // RestoreScreen.
    Visibility->HighlightObjects(step.SceneData.ObjectsToHighlight);
    Visibility->HideObjects(step.SceneData.ObjectsToHide);
    Overlay->SetAlpha(step.OverlayEnabled ? 1 : 0);
    Overlay->SetBlocksRaycasts(step.RaycastsBlocked);

    // What the screen below would open lies out of reach, too.
    BackManager& back = *GetManager<BackManager>();
    // Taken off first, so that two blocking steps in a row do not register twice. A step that lets
    // input through leaves the back button to others.
    back.Unregister(*this);
    if (step.RaycastsBlocked)
        back.Register(*this, Canvas);
}

void OnboardingFlowController::OnBackClick()
{
    const OnboardingFlowStep* const step = OnboardingFlow->CurrentStep();
    // A step with a dialog swallows the back click, so that its text is left through the continue
    // button.
    if (!step || step->DialogData)
        return;
    // Lets the step take back its hand and its click action, since this way out does not pass
    // through AdvanceStep.
    if (step->OnCompleted)
        step->OnCompleted();
    Owner().Destroy();
}

void OnboardingFlowController::CompleteFlow()
{
    RestoreScreen();
    const auto end = [this] {
        Owner().Destroy();
        Finish.TrySet();
    };
    // Without a dialog the box is hidden, and Hide would drop the callback, so the end has to be
    // called directly.
    if (!NeedToWaitForDialogClose)
        return end();
    ContinueButton->Hide();
    DialogBox->Hide(end);
}

/// What is lifted may outlive the screen, as the road's bar does.
void OnboardingFlowController::OnDestroyed()
{
    // After a regular end this is the second call, and it finds both lists empty.
    RestoreScreen();
}

void OnboardingFlowController::RestoreScreen()
{
    // Set in StartFlow, so an overlay destroyed before that has nothing to restore.
    if (!Visibility)
        return;
    Visibility->ClearHighlightedObjects();
    Visibility->ShowHiddenObjects();
}

Task<> OnboardingFlowController::DebugForceComplete()
{
    GetService<IOnboardingService>()->DebugSetOnboardingCompleted(FlowType, true);
    // The nickname step waits for its modal to exit, so closing the modal is what advances it.
    if (FlowType == OnboardingFlowType::Nickname)
        co_await GetManager<SceneManager>()->PopOverlayAsync(); // which ends that flow
    else
        while (OnboardingFlow->CurrentStep()) // so that each takes back what it has shown
            AdvanceStep();
}

} // namespace Kwex::Valdor
