#include "game/modes/flags/spare/PindoPuzzleCardController.h"

#include "game/modes/flags/spare/PindoPuzzle.h"
#include "game/modes/flags/words/parts/WordCardViews.h"
#include "game/widgets/ButtonController.h"
#include "game/widgets/UIStyles.h"

namespace Kwex::Valdor {

void PindoPuzzleCardController::Describe(TypeBuilder<PindoPuzzleCardController>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Pindo.PindoPuzzleCardController");
    type.Base<BaseCategoryCard>();
}
LIST_TYPE(PindoPuzzleCardController);

void PindoPuzzleCardController::Init(const Ref<PindoPuzzle>& puzzle, const std::function<void(PindoPuzzle&)>& onClick)
{
    Entitle(puzzle->CategoryName, [puzzle, onClick] { onClick(*puzzle); });
}

void PindoPuzzleCardController::SetState(const PindoPuzzle& puzzle)
{
    IsAnswered = puzzle.CorrectlyAnswered;
    Button->SetInteractable(!IsAnswered);
    PuzzleCardView->ToggleOtherPlayerTyping(puzzle.NumOfPlayersTyping > 0);
    IsAnswered ? PuzzleCardView->SetAnsweredStyle() : PuzzleCardView->SetDefaultStyle();
}

} // namespace Kwex::Valdor
