/*
 * Shows and hides the two parts of a tutorial's dialog: the text box and the button that goes on.
 * Both keep a flag of what was last asked for and play an animation only when that changes, so
 * callers may repeat a call at each step without restarting anything.
 */
#include "game/screens/onboarding/flows/DialogBoxController.h"

#include "framework/design/layouts/DsLayoutChanger.h"
#include "game/widgets/ButtonController.h"
#include "game/widgets/TextController.h"

namespace Kwex::Valdor {

void DialogBoxController::Describe(TypeBuilder<DialogBoxController>& type)
{
    type.Name("Kwex.Valdor.Controller.Onboarding.DialogBoxController");
    type.Base<Component>();
    type.Required("LayoutChanger", &DialogBoxController::LayoutChanger);
    type.Required("ContentText", &DialogBoxController::ContentText);
    type.Required("HeaderText", &DialogBoxController::HeaderText);
    type.Required("Sequencer", &DialogBoxController::Sequencer);
}
LIST_TYPE(DialogBoxController);

void DialogBoxController::Init(const OnboardingDialogData& dialog)
{
    const bool isSpeech = dialog.BoxType == DialogBoxType::Speech;
    // A hint leaves the header's text as it was, so a hint's HeaderKey has no effect.
    LayoutChanger->ChangeTo(isSpeech ? "Speech" : "Hint");
    ContentText->SetTextKey(dialog.TextKey);
    if (isSpeech)
        HeaderText->SetTextKey(dialog.HeaderKey);
}

void DialogBoxController::Show()
{
    if (!std::exchange(AlreadyVisible, true))
        Sequencer->PlayAnimation(KinomationPreset::Intro);
}

void DialogBoxController::Hide(std::function<void()> onComplete)
{
    // On a box that is already hidden nothing plays and the callback is dropped, so a caller that
    // waits for it must know that the box is up.
    if (std::exchange(AlreadyVisible, false))
        Sequencer->PlayAnimation(KinomationPreset::Outro, *this, std::move(onComplete));
}

void OnboardingContinueButtonController::Describe(TypeBuilder<OnboardingContinueButtonController>& type)
{
    type.Name("Kwex.Valdor.Controller.Onboarding.OnboardingContinueButtonController");
    type.Base<Component>();
    type.Required("ContinueButton", &OnboardingContinueButtonController::ContinueButton);
    type.Required("Kinomator", &OnboardingContinueButtonController::Kinomator);
}
LIST_TYPE(OnboardingContinueButtonController);

void OnboardingContinueButtonController::Init(std::function<void()> onClick)
{
    ContinueButton->SetClick([this, onClick = std::move(onClick)] {
        // The flag falls as the outro starts, so a second tap on the button while it is still
        // leaving does not advance the flow again.
        if (AlreadyVisible)
            onClick();
    });
}

void OnboardingContinueButtonController::SetVisible(bool isVisible)
{
    // Going from false to true plays the intro, from true to false the outro. Asking for the
    // present state plays nothing.
    if (std::exchange(AlreadyVisible, isVisible) != isVisible)
        Kinomator->PlayAnimation(isVisible ? KinomationPreset::Intro : KinomationPreset::Outro);
}

} // namespace Kwex::Valdor
