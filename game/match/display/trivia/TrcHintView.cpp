#include "game/match/display/trivia/TrcHintView.h"

#include "framework/design/layouts/DsLayoutChanger.h"
#include "framework/motion/KinomatorBase.h"

namespace Kwex::Valdor {

void TrcHintView::Describe(TypeBuilder<TrcHintView>& type)
{
    type.Name("Kwex.Valdor.View.GameMode.Trc.TrcHintView");
    type.Base<Component>();
    type.Required("FeedbackLayout", &TrcHintView::FeedbackLayout);
    type.Required("KinomatorSequencer", &TrcHintView::KinomatorSequencer);
}
LIST_TYPE(TrcHintView);

void TrcHintView::Show()
{
    FeedbackLayout->ChangeTo("Default");
    KinomatorSequencer->PlayAnimation(KinomationPreset::Intro);
}

void TrcHintView::Hide()
{
    KinomatorSequencer->PlayAnimation(KinomationPreset::Outro);
}

void TrcHintView::ShowFeedback(bool correct)
{
    KinomatorSequencer->PlayAnimation(correct ? KinomationPreset::ActionPositive : KinomationPreset::ActionNegative);
    FeedbackLayout->ChangeTo(correct ? "Correct" : "Wrong");
}

} // namespace Kwex::Valdor
