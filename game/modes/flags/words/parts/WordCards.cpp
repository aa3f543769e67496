#include "game/modes/flags/words/parts/WordCards.h"

#include "engine/canvas/Rectangle.h"
#include "engine/host/Engine.h"
#include "engine/input/Input.h"
#include "engine/input/InputEvents.h"
#include "engine/objects/SceneObject.h"
#include "game/modes/flags/words/parts/WordCardViews.h"
#include "game/services/texts/TextKey.h"
#include "game/widgets/ButtonController.h"
#include "game/widgets/OnboardingPointerView.h"
#include "game/widgets/TextController.h"
#include "game/widgets/UIStyles.h"

namespace Kwex::Valdor {

void BaseCategoryCard::Describe(TypeBuilder<BaseCategoryCard>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Pindo.BaseCategoryCard");
    type.Base<Component>();
    type.Required("Button", &BaseCategoryCard::Button);
    type.Required("PuzzleCardView", &BaseCategoryCard::PuzzleCardView);
    type.Required("CategoryLabel", &BaseCategoryCard::CategoryLabel);
    type.Required("Pointer", &BaseCategoryCard::Pointer);
}

void BaseCategoryCard::OnboardingCategories(bool active)
{
    if (!active)
        return Pointer->Off();
    Pointer->Owner().SetActive(true);
    Pointer->PlayTap(false);
}

void BaseCategoryCard::Entitle(const std::string& name, std::function<void()> onClick)
{
    CategoryLabel->SetText(name);
    Button->SetClick(std::move(onClick));
}

void BaseAnswerCard::Describe(TypeBuilder<BaseAnswerCard>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Pindo.BaseAnswerCard");
    type.Base<LoopingListElement>();
    type.Required("InputFieldController", &BaseAnswerCard::InputFieldController);
    type.Required("AnswerCardView", &BaseAnswerCard::AnswerCardView);
    type.Required("CategoryLabel", &BaseAnswerCard::CategoryLabel);
    type.Required("PlayerNameLabel", &BaseAnswerCard::PlayerNameLabel);
    type.Required("AnswerText", &BaseAnswerCard::AnswerText);
}

void BaseAnswerCard::OnSelected()
{
    InputFieldController->OnFocus();
}

void BaseAnswerCard::Entitle(const std::string& name)
{
    InputFieldController->Init(this);
    CategoryLabel->SetText(name);
}

void BaseAnswerCard::ShowAnswered(bool byLocalPlayer, const std::string& answer)
{
    PlayerNameLabel->SetTextKey(
        byLocalPlayer ? TextKey::pindo_player_answered_label : TextKey::pindo_other_player_answered_label);
    AnswerText->SetText(answer);
    AnswerText->Owner().SetActive(!answer.empty());
    AnswerCardView->SetAnsweredStyle(byLocalPlayer);
}

void BaseAnswerCarousel::Describe(TypeBuilder<BaseAnswerCarousel>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Pindo.BaseAnswerCarousel");
    type.Base<BaseLoopingListView>();
    type.Required("AnswerCardControllerPrefab", &BaseAnswerCarousel::AnswerCardControllerPrefab);
    type.Member("ElementWidth", &BaseAnswerCarousel::ElementWidth);
}

void BaseAnswerCarousel::UpdateLetter(const std::string& letter)
{
    for (const ObjectRef<LoopingListElement>& card : Elements)
        static_cast<BaseAnswerCard&>(*card).InputFieldController->SetPlaceholderText(letter);
}

SceneObject& BaseAnswerCarousel::InstantiateCard(int index)
{
    SceneObject& card = Instantiate(AnswerCardControllerPrefab, &Container->Owner());
    const float middle = 0.5f + Spacing * static_cast<float>(index);
    Rectangle& place = Rectangle::Require(card);
    place.SetPivot(Vector2(0.5f));
    place.Fill();
    place.SetAnchors({middle - ElementWidth / 2, 0}, {middle + ElementWidth / 2, 1});
    return card;
}

void BaseAnswerCarousel::OnEnabled()
{
    Wheel = Engine::Get<Input>().WheelTurned.Subscribe([this](const WheelTurn& turn) {
        constexpr float ScrollPerNotch = 120;
        const float scroll = turn.Notches.y * ScrollPerNotch;
        if (scroll > 1)
            Next();
        else if (scroll != 0 && scroll < 1)
            Previous();
    });
}

void BaseAnswerCarousel::OnDisabled()
{
    Wheel.End();
}

} // namespace Kwex::Valdor
