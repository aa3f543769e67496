/*
 * Builds a floor of letter blocks cell by cell, and passes its riddle and the player's progress on
 * to the manager's banner. The manager calls Init with the texts and then SetLetter for each cell,
 * and the board listens to every block it makes. Showing records whether this board's riddle is
 * up, and the calls that animate a result or a reminder do nothing without it.
 */
#include "game/modes/letterfloor/WlfBoard.h"

#include "engine/objects/SceneObject.h"
#include "game/modes/letterfloor/WlfBoardAuxiliaryZone.h"
#include "game/modes/letterfloor/WlfBoardsManager.h"
#include "game/modes/letterfloor/WlfLetterBlock.h"

namespace Kwex::Valdor {

void WlfBoard::Describe(TypeBuilder<WlfBoard>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Wlf.WlfBoard");
    type.Base<Component>();
    type.Required("BlockTemplates", &WlfBoard::BlockTemplates);
    type.Member("PuzzleRows", &WlfBoard::PuzzleRows);
    type.Member("PuzzleColumns", &WlfBoard::PuzzleColumns);
    type.Member("Spacing", &WlfBoard::Spacing);
    type.Member("AuxiliaryZones", &WlfBoard::AuxiliaryZones);
}
LIST_TYPE(WlfBoard);

void WlfBoard::Init(std::string question, std::string answer, WlfBoardsManager& manager)
{
    Question = std::move(question);
    Answer = std::move(answer);
    Manager = manager;
    Showing = false;
    // Until this link is set, a zone ignores whatever enters it.
    for (const ObjectRef<WlfBoardAuxiliaryZone>& zone : AuxiliaryZones)
        zone->Board = this;
}

void WlfBoard::SetLetter(int x, int y, char16_t letter, bool answer)
{
    if (BlockTemplates.empty())
        throw InvalidOperationError("The board has no template for its blocks.");
    // A step across moves one template on, a step along moves two. With three templates, cell (1,
    // 2) takes 5 % 3 = 2.
    SceneObject& made = Instantiate(BlockTemplates[static_cast<std::size_t>(x + 2 * y) % BlockTemplates.size()], &Owner());
    // The half puts the block at the middle of its cell: at a spacing of 5.82, cell (1, 0) lies at
    // 8.73 across and 2.91 along.
    made.SetLocalPosition(Vector3{float(x) + 0.5f, 0, float(y) + 0.5f} * Spacing);
    WlfLetterBlock& block = *made.Find<WlfLetterBlock>();
    block.Init(letter, answer);
    block.OnBlockRevealed.Subscribe(*this, &WlfBoard::OnBlockRevealed);
    Blocks.emplace_back(block);
}

void WlfBoard::ToggleLetterRendering(bool enable)
{
    for (const ObjectRef<WlfLetterBlock>& block : Blocks)
        block->EnableLetterRendering(enable);
}

void WlfBoard::OnBlockRevealed(bool correct)
{
    constexpr int RevealsThatGiveItAway = 3;
    CorrectReveals += correct;
    // From the third right reveal on, wrong blocks get their obstacle and right ones lose it,
    // whether or not they have been stepped on.
    if (CorrectReveals >= RevealsThatGiveItAway)
        for (const ObjectRef<WlfLetterBlock>& block : Blocks)
            block->EnableObstacle(!block->IsCorrect());
}

void WlfBoard::Show(int /*section*/, std::uint32_t /*playerServerId*/)
{
    // The exchange lets a repeated Show pass without writing the question and playing its intro
    // again.
    if (Manager && !std::exchange(Showing, true))
        Manager->WriteQuestion(Question, Answer);
}

void WlfBoard::Hide(std::uint32_t /*playerServerId*/)
{
    Showing = false;
    if (Manager)
        Manager->HideQuestion();
}

void WlfBoard::CompleteBoard()
{
    if (Showing)
        Manager->AnimationCorrect();
}

void WlfBoard::FailBoard()
{
    if (Showing)
        Manager->AnimationWrong();
}

void WlfBoard::HintRemind()
{
    if (Showing)
        Manager->HintRemind();
}

} // namespace Kwex::Valdor
