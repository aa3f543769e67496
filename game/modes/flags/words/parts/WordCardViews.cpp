#include "game/modes/flags/words/parts/WordCardViews.h"

#include "engine/base/Maths.h"
#include "engine/canvas/Graphic.h"
#include "engine/objects/SceneObject.h"
#include "framework/design/layouts/DsLayoutChanger.h"
#include "framework/motion/KinomationPreset.h"
#include "framework/motion/KinomatorBase.h"
#include "framework/motion/KinomatorSequencer.h"

namespace Kwex::Valdor {

void BaseWordCardView::Describe(TypeBuilder<BaseWordCardView>& type)
{
    type.Name("Kwex.Valdor.View.Pindo.BaseWordCardView");
    type.Base<Component>();
    type.Required("KinomatorSequencer", &BaseWordCardView::KinomatorSequencer);
    type.Required("DsLayoutChanger", &BaseWordCardView::DsLayoutChanger);
}

void BaseWordCardView::ToggleOtherPlayerTyping(bool typing)
{
    if (Owner().IsActive() && std::exchange(ShowingOtherPlayerTyping, typing) != typing)
        KinomatorSequencer->PlayAnimation(typing ? KinomationPreset::Attention : KinomationPreset::Collect);
}

void BaseWordCardView::AnimateRightAnswer(bool byLocalPlayer)
{
    KinomatorSequencer->PlayAnimation(byLocalPlayer ? KinomationPreset::ActionPositive : KinomationPreset::Action);
}

void BaseWordCardView::ShowLayout(bool isAnswered)
{
    DsLayoutChanger->ChangeTo(isAnswered ? "Answered" : "Unanswered");
}

void AnswerCardView::Describe(TypeBuilder<AnswerCardView>& type)
{
    type.Name("Kwex.Valdor.View.Pindo.AnswerCardView");
    type.Base<BaseWordCardView>();
}
LIST_TYPE(AnswerCardView);

void AnswerCardView::SetToAnswerStyle()
{
    ShowLayout(false);
}

void AnswerCardView::SetAnsweredStyle(bool byLocalPlayer)
{
    ShowLayout(true);
    AnimateRightAnswer(byLocalPlayer);
}

Task<> AnswerCardView::AnimateWrongAnswer()
{
    return KinomatorSequencer->PlayAndWait(KinomationPreset::ActionNegative);
}

void PindoPuzzleCardView::Describe(TypeBuilder<PindoPuzzleCardView>& type)
{
    type.Name("Kwex.Valdor.View.Pindo.PindoPuzzleCardView");
    type.Base<BaseWordCardView>();
    type.Required("CompletedCheckmark", &PindoPuzzleCardView::CompletedCheckmark);
}
LIST_TYPE(PindoPuzzleCardView);

void PindoPuzzleCardView::SetDefaultStyle()
{
    if (std::exchange(IsAnswered, false))
        ShowLayout(false);
}

void PindoPuzzleCardView::SetAnsweredStyle()
{
    if (std::exchange(IsAnswered, true))
        return;
    ShowLayout(true);
    CompletedCheckmark->Owner().SetLocalScale(Vector3(1));
    CompletedCheckmark->SetAlpha(1);
}

} // namespace Kwex::Valdor
