#include "game/modes/flags/words/parts/HandHint.h"

#include "framework/motion/KinomatorBase.h"
#include "game/modes/flags/words/Ctf2CategorySelectionGridController.h"

namespace Kwex::Valdor {

void HandHint::Describe(TypeBuilder<HandHint>& type)
{
    type.Name("Kwex.Valdor.HandHint");
    type.Base<Component>();
    type.Required("LabelKinomator", &HandHint::LabelKinomator);
    type.Required("Grid", &HandHint::Grid);
}
LIST_TYPE(HandHint);

void HandHint::StartAfter(TimeSpan countdown)
{
    constexpr double HandRepeatSeconds = 3;
    CancelCalls();
    CallRepeatedly(countdown.TotalSeconds(), HandRepeatSeconds, [this] {
        LabelKinomator->PlayAnimation(KinomationPreset::Intro);
        Grid->ShowOnboardingHand();
    });
}

void HandHint::Stop()
{
    LabelKinomator->PlayAnimation(KinomationPreset::Outro);
    Grid->HideOnboardingHands();
    CancelCalls();
}

} // namespace Kwex::Valdor
