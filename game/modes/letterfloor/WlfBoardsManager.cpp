/*
 * Spreads the sections over the scene's boards, then drives a single banner for whichever board
 * asks. Init lays out each section and hands the boards to the trivia view manager, and the boards
 * call back here to write, hide or animate the question. The banner keeps no record of which board
 * wrote last, so the boards themselves must hold back calls that are not theirs to make.
 */
#include "game/modes/letterfloor/WlfBoardsManager.h"

#include "engine/base/Console.h"
#include "framework/design/layouts/DsLayoutChanger.h"
#include "framework/motion/KinomatorBase.h"
#include "game/match/GameCanvasEssentials.h"
#include "game/match/display/trivia/TriviaViewManager.h"
#include "game/modes/letterfloor/WlfBoard.h"
#include "game/widgets/TextController.h"

namespace Kwex::Valdor {

void WlfBoardsManager::Describe(TypeBuilder<WlfBoardsManager>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Wlf.WlfBoardsManager");
    type.Base<Component>();
    type.Member("Boards", &WlfBoardsManager::Boards);
    type.Required("TextQuestionAnswered", &WlfBoardsManager::TextQuestionAnswered);
    type.Required("TextQuestionUnanswered", &WlfBoardsManager::TextQuestionUnanswered);
    type.Required("TextAnswer", &WlfBoardsManager::TextAnswer);
    type.Required("LayoutChanger", &WlfBoardsManager::LayoutChanger);
    type.Required("KinomatorSequencer", &WlfBoardsManager::KinomatorSequencer);
}
LIST_TYPE(WlfBoardsManager);

void WlfBoardsManager::Init(const std::vector<WlfBoardSection>& sections)
{
    for (const WlfBoardSection& section : sections)
        LayOut(section);
    // This comes after the layout, so the boards have their riddles and blocks when the view
    // manager receives them. It gets all of them, also one that no section filled.
    GameCanvasEssentials::Essentials->TriviaViewManager->Init({Boards.begin(), Boards.end()});
}

void WlfBoardsManager::LayOut(const WlfBoardSection& section)
{
    // Order is an index from 0: with four boards, 0 to 3 are valid. A bad one skips only its own
    // section, and the loop in Init goes on.
    if (section.Order < 0 || section.Order >= std::ssize(Boards))
        return Console::Error(fmt::format("There is no place for board {}: the course has {}.", section.Order, Boards.size()));
    WlfBoard& board = *Boards[static_cast<std::size_t>(section.Order)];
    board.Init(section.Hint, section.Word, *this);
    for (int x = 0; x < section.Tiles.Rows; x++)
        for (int y = 0; y < section.Tiles.Columns; y++) {
            const WlfBoardTile& tile = section.Tiles.At(x, y);
            board.SetLetter(x, y, tile.Letra, tile.Answer);
        }
}

void WlfBoardsManager::WriteQuestion(const std::string& question, const std::string& answer)
{
    // The layout may still be "Answered" from an earlier board, so it is put back before the new
    // texts are played in.
    LayoutChanger->ChangeTo("Unanswered");
    // Both layouts get the question and the answer is filled in now, so AnimationCorrect has only
    // to switch the layout.
    TextQuestionAnswered->SetText(question);
    TextQuestionUnanswered->SetText(question);
    TextAnswer->SetText(answer);
    KinomatorSequencer->PlayAnimation(KinomationPreset::Intro);
}

void WlfBoardsManager::HideQuestion()
{
    KinomatorSequencer->PlayAnimation(KinomationPreset::Outro);
}

void WlfBoardsManager::AnimationCorrect()
{
    LayoutChanger->ChangeTo("Answered");
    KinomatorSequencer->PlayAnimation(KinomationPreset::ActionPositive);
}

void WlfBoardsManager::AnimationWrong()
{
    KinomatorSequencer->PlayAnimation(KinomationPreset::ActionNegative);
}

void WlfBoardsManager::HintRemind()
{
    KinomatorSequencer->PlayAnimation(KinomationPreset::Attention);
}

} // namespace Kwex::Valdor
