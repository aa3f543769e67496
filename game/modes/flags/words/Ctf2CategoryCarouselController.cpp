#include "game/modes/flags/words/Ctf2CategoryCarouselController.h"

#include "game/modes/flags/words/PindoCategory.h"
#include "game/modes/flags/words/parts/WordCardViews.h"
#include "game/widgets/carousel/LoopingListView.h"

namespace Kwex::Valdor {

void Ctf2CategoryCardController::Describe(TypeBuilder<Ctf2CategoryCardController>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Ctf2.Ctf2CategoryCardController");
    type.Base<BaseAnswerCard>();
}
LIST_TYPE(Ctf2CategoryCardController);

void Ctf2CategoryCardController::Init(Ref<Valdor::PindoCategory> category)
{
    PindoCategory = std::move(category);
    Entitle(PindoCategory->Name);
    if (PindoCategory->Answered)
        SetAnswered(PindoCategory->LocalPlayerAnswered);
    else
        AnswerCardView->SetToAnswerStyle();
}

void Ctf2CategoryCardController::SetAnswered(bool byLocalPlayer)
{
    PindoCategory->LocalPlayerAnswered = byLocalPlayer;
    if (!byLocalPlayer)
        PindoCategory->Answer.clear();
    ShowAnswered(byLocalPlayer, PindoCategory->Answer);
}

void Ctf2CategoryCardController::SetWrongAnswer()
{
    AnswerCardView->AnimateWrongAnswer().Forget();
    InputFieldController->ClearText();
}

void Ctf2CategoryCardController::ResetCard()
{
    AnswerCardView->SetToAnswerStyle();
    InputFieldController->ClearText();
}

void Ctf2CategoryCardController::OnInputChanged(const std::string& text)
{
    PindoCategory->Answer = text;
}

void Ctf2CategoryCarouselController::Describe(TypeBuilder<Ctf2CategoryCarouselController>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Ctf2.Ctf2CategoryCarouselController");
    type.Base<BaseAnswerCarousel>();
}
LIST_TYPE(Ctf2CategoryCarouselController);

void Ctf2CategoryCarouselController::Init(std::vector<Ref<PindoCategory>> categories)
{
    Categories = std::move(categories);
    InitLoopingList(static_cast<int>(Categories.size()));
}

Ctf2CategoryCardController& Ctf2CategoryCarouselController::GetCard(int index) const
{
    return static_cast<Ctf2CategoryCardController&>(*Elements.at(index));
}

Ctf2CategoryCardController* Ctf2CategoryCarouselController::SelectedCard() const
{
    return static_cast<Ctf2CategoryCardController*>(Focused.Get());
}

void Ctf2CategoryCarouselController::SelectCard(const PindoCategory& category)
{
    GoTo(category.Index);
    GetCard(category.Index).OnSelected(); // a strip that is there already tells nobody
}

LoopingListElement& Ctf2CategoryCarouselController::InstantiateAndInitializeElement(int index)
{
    Ctf2CategoryCardController& card = *InstantiateCard(index).Find<Ctf2CategoryCardController>();
    card.Init(Categories[index]);
    return card;
}

} // namespace Kwex::Valdor
