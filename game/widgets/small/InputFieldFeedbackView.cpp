/*
 * Pairs a named layout with an animation for each state of a text field. The correct and wrong
 * states change the layout before they start to play, while the return to normal starts the outro
 * first and then sets "Default".
 */
#include "game/widgets/small/InputFieldFeedbackView.h"

#include "framework/design/layouts/DsLayoutChanger.h"
#include "framework/motion/KinomatorBase.h"

namespace Kwex::Valdor {

void InputFieldFeedbackView::Describe(TypeBuilder<InputFieldFeedbackView>& type)
{
    type.Name("Kwex.Valdor.View.InputFieldFeedbackView");
    type.Base<Component>();
    type.Required("DsLayoutChanger", &InputFieldFeedbackView::DsLayoutChanger);
    type.Required("Kinomator", &InputFieldFeedbackView::Kinomator);
}
LIST_TYPE(InputFieldFeedbackView);

// The callback is passed on to the animation and not called here; the other two states take none,
// so their callers can't wait for the end.
void InputFieldFeedbackView::CorrectFeedbackAnim(std::function<void()> onComplete)
{
    DsLayoutChanger->ChangeTo("Correct");
    Kinomator->PlayAnimation(KinomationPreset::Action, *this, std::move(onComplete));
}

void InputFieldFeedbackView::ToWrongState()
{
    DsLayoutChanger->ChangeTo("Wrong");
    Kinomator->PlayAnimation(KinomationPreset::Intro);
}

void InputFieldFeedbackView::ToNormalState()
{
    Kinomator->PlayAnimation(KinomationPreset::Outro);
    DsLayoutChanger->ChangeTo("Default");
}

} // namespace Kwex::Valdor
