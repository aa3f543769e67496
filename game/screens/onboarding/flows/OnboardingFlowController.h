#pragma once
#include "engine/objects/Component.h"
#include "engine/tasks/TaskSource.h"
#include "framework/phone/ports/IBackListener.h"
#include "game/domain/onboarding/Onboardings.h"
#include "game/screens/onboarding/flows/ObjectsVisibilityController.h"

namespace Orbis {
class Canvas;
class CanvasGroup;
} // namespace Orbis

namespace Kwex::Valdor {

class ButtonController;
class DialogBoxController;
class OnboardingContinueButtonController;

/// The overlay on which one flow runs. It destroys itself at the flow's end.
class OnboardingFlowController final : public Component, public IBackListener {
public:
    static void Describe(TypeBuilder<OnboardingFlowController>& type);

    /// Ends with the flow, when its dialog has closed. Cancelled if the overlay is destroyed before.
    Task<> StartFlow(Valdor::OnboardingFlow flow, OnboardingFlowType flowType);

    /// For the button, and for each step that waits for the player in a way of its own.
    void AdvanceStep();

    /// While a step covers the screen. Breaks the flow off, unless the step has a button for that.
    void OnBackClick() override;

    /// Counts the tutorial as completed, and takes it away.
    Task<> DebugForceComplete();

    OnboardingFlowType FlowType = OnboardingFlowType::Unknown;

private:
    void OnDestroyed() override;

    void UpdateStepView();
    void CompleteFlow();
    void RestoreScreen();

    ObjectRef<DialogBoxController> DialogBox;
    ObjectRef<CanvasGroup> Overlay;
    ObjectRef<Orbis::Canvas> Canvas;
    ObjectRef<OnboardingContinueButtonController> ContinueButton;
    ObjectRef<ButtonController> DebugForceCompleteButton;

    std::optional<ObjectsVisibilityController> Visibility;
    std::optional<Valdor::OnboardingFlow> OnboardingFlow;
    TaskSource<> Finish = NewSource();
    bool NeedToWaitForDialogClose = false;
};

} // namespace Kwex::Valdor
