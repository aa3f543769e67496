#include "game/modes/flags/spare/AnswerCardCarousel.h"

#include "game/modes/flags/spare/PindoPuzzle.h"
#include "game/modes/flags/words/parts/WordCardViews.h"
#include "game/widgets/ButtonController.h"
#include "game/widgets/carousel/LoopingListView.h"

namespace Kwex::Valdor {

void AnswerCardController::Describe(TypeBuilder<AnswerCardController>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Pindo.AnswerCardController");
    type.Base<BaseAnswerCard>();
}
LIST_TYPE(AnswerCardController);

void AnswerCardController::Init(Ref<Valdor::PindoPuzzle> puzzle, ObjectRef<IAnswerCardListener> listener)
{
    PindoPuzzle = std::move(puzzle);
    Listener = listener;
    Entitle(PindoPuzzle->CategoryName);
    SetState();
}

void AnswerCardController::Refresh(Ref<Valdor::PindoPuzzle> puzzle)
{
    PindoPuzzle = std::move(puzzle);
    SetState();
}

Task<> AnswerCardController::OnWronglyAnswered()
{
    co_await AnswerCardView->AnimateWrongAnswer();
    if (IsAlive())
        AnswerCardView->SetToAnswerStyle();
}

void AnswerCardController::OnSelected()
{
    Listener->OnCardFocused();
    BaseAnswerCard::OnSelected();
}

void AnswerCardController::OnInputChanged(const std::string& text)
{
    if (OnAnsweredState)
        return;
    InputFieldIsEmpty = text.empty();
    Listener->OnAnswerChanged(text);
}

void AnswerCardController::OnInputFieldSelected()
{
    Listener->OnFocusRequested(*this);
}

void AnswerCardController::OnInputFieldSubmit(const std::string& text)
{
    Listener->OnInputFieldSubmit(text).Forget();
}

void AnswerCardController::SetState()
{
    const int typing = PindoPuzzle->NumOfPlayersTyping;
    if (std::exchange(PreviousNumOfPlayerTyping, typing) != typing)
        AnswerCardView->ToggleOtherPlayerTyping(typing > (InputFieldIsEmpty ? 0 : 1));
    OnAnsweredState = PindoPuzzle->CorrectlyAnswered;
    if (OnAnsweredState)
        ShowAnswered(PindoPuzzle->IsClientPlayerAnswered, PindoPuzzle->Answer);
    else
        AnswerCardView->SetToAnswerStyle();
}

void AnswerCardCarousel::Describe(TypeBuilder<AnswerCardCarousel>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Pindo.AnswerCardCarousel");
    type.Base<BaseAnswerCarousel>();
    type.Required("ArrowButtonsContainer", &AnswerCardCarousel::ArrowButtonsContainer);
    type.Required("LeftArrowButton", &AnswerCardCarousel::LeftArrowButton);
    type.Required("RightArrowButton", &AnswerCardCarousel::RightArrowButton);
}
LIST_TYPE(AnswerCardCarousel);

void AnswerCardCarousel::Init(std::vector<Ref<PindoPuzzle>> puzzles, ObjectRef<IAnswerCardListener> listener)
{
    AnswerCardListener = listener;
    RecreateCarousel(std::move(puzzles), {});
    ArrowButtonsContainer->SetActive(false);
    LeftArrowButton->SetClick([this] { Next(); }); // higher indices lie further left
    RightArrowButton->SetClick([this] { Previous(); });
}

void AnswerCardCarousel::SetupArrowButtonsContainer()
{
    ArrowButtonsContainer->SetActive(PindoPuzzleDatas.size() > 1);
}

void AnswerCardCarousel::RefreshCards(const std::string& letter)
{
    for (int index = 0; index < ElementCount(); index++)
        CardAt(index).Refresh(PindoPuzzleDatas[index]);
    UpdateLetter(letter);
}

void AnswerCardCarousel::RecreateCarousel(std::vector<Ref<PindoPuzzle>> puzzles, const std::string& letter)
{
    PindoPuzzleDatas = std::move(puzzles);
    InitLoopingList(static_cast<int>(PindoPuzzleDatas.size()));
    UpdateLetter(letter);
}

void AnswerCardCarousel::FocusOn(const PindoPuzzle& puzzle)
{
    for (int index = 0; index < ElementCount(); index++)
        if (CardAt(index).PindoPuzzle.Get() == &puzzle)
            return GoTo(index);
}

AnswerCardController& AnswerCardCarousel::CardAt(int index) const
{
    return static_cast<AnswerCardController&>(*Elements.at(index));
}

LoopingListElement& AnswerCardCarousel::InstantiateAndInitializeElement(int index)
{
    AnswerCardController& card = *InstantiateCard(index).Find<AnswerCardController>();
    card.Init(PindoPuzzleDatas[index], AnswerCardListener);
    return card;
}

} // namespace Kwex::Valdor
