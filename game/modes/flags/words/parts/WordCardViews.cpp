#include "game/modes/flags/words/parts/WordCardViews.h"

#include "engine/base/Maths.h"
#include "engine/canvas/Graphic.h"
#include "engine/objects/SceneObject.h"
#include "framework/design/elements/DsImageSolid.h"
#include "framework/design/layouts/DsLayoutChanger.h"
#include "framework/motion/KinomationPreset.h"
#include "framework/motion/KinomatorBase.h"
#include "framework/motion/KinomatorSequencer.h"
#include "game/modes/flags/words/parts/PindoGameplayColors.h"

namespace Kwex::Valdor {

static void Refill(DsImageSolid& box, const DsColorComponent& fill)
{
    box.SetColor(fill);
    box.UpdateDesign();
}

void BaseWordCardView::Describe(TypeBuilder<BaseWordCardView>& type)
{
    type.Name("Kwex.Valdor.View.Pindo.BaseWordCardView");
    type.Base<Component>();
    type.Required("KinomatorSequencer", &BaseWordCardView::KinomatorSequencer);
    type.Required("DsLayoutChanger", &BaseWordCardView::DsLayoutChanger);
    type.Required("CardBackground", &BaseWordCardView::CardBackground);
    type.Required("Colors", &BaseWordCardView::Colors);
}

/// A layout that waits for its object to be switched on brings the box's own colour along.
void BaseWordCardView::OnCreated()
{
    DsLayoutChanger->Changed.Subscribe(*this, [this](const std::string&) { Paint(); });
    Paint();
}

void BaseWordCardView::Paint() const
{
    Refill(*CardBackground, GroundColour(DsLayoutChanger->GetCurrentLayoutName() == "Answered"));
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
    type.Required("InputFieldContainer", &AnswerCardView::InputFieldContainer);
    type.Required("CategoryLabel", &AnswerCardView::CategoryLabel);
}
LIST_TYPE(AnswerCardView);

const DsColorComponent& AnswerCardView::GroundColour(bool isAnswered) const
{
    return isAnswered ? Colors->AnswerCardCorrectAnswerBackgroundColor : Colors->AnswerCardDefaultBackgroundColor;
}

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
    ShowMistake(true);
    co_await KinomatorSequencer->PlayAndWait(KinomationPreset::ActionNegative);
    if (IsAlive())
        ShowMistake(false);
}

void AnswerCardView::ShowMistake(bool isWrong) const
{
    Refill(
        *InputFieldContainer, isWrong ? Colors->InputFieldWrongAnswerBackgroundColor : Colors->InputFieldDefaultBackgroundColor);
    CategoryLabel->SetColour((isWrong ? Colors->WrongAnswerTextColor : Colors->DefaultTextColor).GetColor());
}

void PindoPuzzleCardView::Describe(TypeBuilder<PindoPuzzleCardView>& type)
{
    type.Name("Kwex.Valdor.View.Pindo.PindoPuzzleCardView");
    type.Base<BaseWordCardView>();
    type.Required("CompletedCheckmark", &PindoPuzzleCardView::CompletedCheckmark);
}
LIST_TYPE(PindoPuzzleCardView);

const DsColorComponent& PindoPuzzleCardView::GroundColour(bool isAnswered) const
{
    return isAnswered ? Colors->CardFinishedColor : Colors->CardDefaultColor;
}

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
