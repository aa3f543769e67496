/*
 * Declares the dialog box and the continue button that a tutorial step with a text brings up
 * together. They are separate components, each with its own visibility, so their user has to show
 * and hide both.
 */
#pragma once
#include "engine/objects/Component.h"
#include "framework/motion/KinomatorBase.h"
#include "game/screens/onboarding/flows/OnboardingFlow.h"

namespace Kwex::Tamber {
class DsLayoutChanger;
} // namespace Kwex::Tamber

namespace Kwex::Valdor {

class ButtonController;
class TextController;

/// A hint on a plain plate, or the guide's words in a bubble.
class DialogBoxController final : public Component {
public:
    static void Describe(TypeBuilder<DialogBoxController>& type);

    void Init(const OnboardingDialogData& dialog);
    void Show();

    /// `onComplete` runs only if it was shown.
    void Hide(std::function<void()> onComplete = [] {});

private:
    ObjectRef<DsLayoutChanger> LayoutChanger;
    ObjectRef<TextController> ContentText;
    ObjectRef<TextController> HeaderText;
    ObjectRef<KinomatorBase> Sequencer;
    // Changes as an animation starts, not as it ends: it holds what was last asked for.
    bool AlreadyVisible = false;
};

class OnboardingContinueButtonController final : public Component {
public:
    static void Describe(TypeBuilder<OnboardingContinueButtonController>& type);

    // The click is handed on only while the button counts as visible.
    void Init(std::function<void()> onClick);
    void Show() { SetVisible(true); }
    void Hide() { SetVisible(false); }

private:
    void SetVisible(bool isVisible);

    ObjectRef<ButtonController> ContinueButton;
    ObjectRef<KinomatorBase> Kinomator;
    bool AlreadyVisible = false;
};

} // namespace Kwex::Valdor
