#include "game/modes/flags/words/Ctf2CategorySelectionGridController.h"

#include "engine/base/Checked.h"
#include "game/modes/flags/words/PindoCategory.h"
#include "game/modes/flags/words/parts/WordCardViews.h"
#include "game/widgets/ButtonController.h"
#include "game/widgets/UIStyles.h"

namespace Kwex::Valdor {

void Ctf2CategorySelectionCardController::Describe(TypeBuilder<Ctf2CategorySelectionCardController>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Ctf2.Ctf2CategorySelectionCardController");
    type.Base<BaseCategoryCard>();
}
LIST_TYPE(Ctf2CategorySelectionCardController);

void Ctf2CategorySelectionCardController::Init(Ref<PindoCategory> category, const std::function<void(PindoCategory&)>& onClick)
{
    Category = std::move(category);
    Entitle(Category->Name, [this, onClick] { onClick(*Category); });
    Button->SetInteractable(!Category->Answered);
    if (!Category->Answered)
        ResetCard();
}

void Ctf2CategorySelectionCardController::SetAnswered()
{
    PuzzleCardView->AnimateRightAnswer(Category->LocalPlayerAnswered);
    PuzzleCardView->SetAnsweredStyle();
}

void Ctf2CategorySelectionCardController::ResetCard()
{
    PuzzleCardView->SetDefaultStyle();
}

void Ctf2CategorySelectionGridController::Describe(TypeBuilder<Ctf2CategorySelectionGridController>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Ctf2.Ctf2CategorySelectionGridController");
    type.Base<Component>();
    type.Required("CategoryGrid", &Ctf2CategorySelectionGridController::CategoryGrid);
    type.Required("CategoryCardPrefab", &Ctf2CategorySelectionGridController::CategoryCardPrefab);
}
LIST_TYPE(Ctf2CategorySelectionGridController);

void Ctf2CategorySelectionGridController::Init(
    const std::vector<Ref<PindoCategory>>& categories, const std::function<void(PindoCategory&)>& onClick)
{
    SelectionCards.clear();
    for (const Ref<PindoCategory>& category : categories)
        SelectionCards.emplace_back(Instantiate(CategoryCardPrefab, &*CategoryGrid).Find<Ctf2CategorySelectionCardController>())
            ->Init(category, onClick);
}

ObjectRef<Ctf2CategorySelectionCardController> Ctf2CategorySelectionGridController::FirstOpenCard() const
{
    const auto* const open = FindFirst(SelectionCards, [](const auto& card) { return !card->Category->Answered; });
    return open ? *open : nullptr;
}

void Ctf2CategorySelectionGridController::ShowOnboardingHand() const
{
    HideOnboardingHands(); // a teammate may have answered the card that had it
    if (const auto card = FirstOpenCard())
        card->OnboardingCategories(true);
}

void Ctf2CategorySelectionGridController::HideOnboardingHands() const
{
    for (const ObjectRef<Ctf2CategorySelectionCardController>& card : SelectionCards)
        card->OnboardingCategories(false);
}

} // namespace Kwex::Valdor
