#pragma once
#include "engine/assets/Templates.h"
#include "game/Valdor.h"
#include "game/match/display/trivia/ITriviaView.h"

namespace Kwex::Valdor {

class WlfBoardAuxiliaryZone;
class WlfBoardsManager;
class WlfLetterBlock;

/// One floor of letter blocks, and its riddle. Its origin is its near left corner.
class WlfBoard final : public Component, public ITriviaView {
public:
    static void Describe(TypeBuilder<WlfBoard>& type);

    void Init(std::string question, std::string answer, WlfBoardsManager& manager);

    /// Makes the block of a cell: x counts across, y along.
    void SetLetter(int x, int y, char16_t letter, bool answer);
    void ToggleLetterRendering(bool enable);

    // A board that got no riddle leaves the banner alone.
    void Show(int section, std::uint32_t playerServerId) override;
    void Hide(std::uint32_t playerServerId) override;

    // These only count while its riddle is on the screen.
    void CompleteBoard();
    void FailBoard();
    void HintRemind();

    const std::string& Word() const { return Answer; }
    const std::vector<ObjectRef<WlfLetterBlock>>& LetterBlocks() const { return Blocks; }

    // The cells that the course has room for, across and along. The content checker holds the server's sizes to them.
    int PuzzleRows = 4;
    int PuzzleColumns = 6;

private:
    void OnBlockRevealed(bool correct);

    std::vector<Template> BlockTemplates; // taken by turns, so that neighbours differ
    float Spacing = 5.82f;
    std::vector<ObjectRef<WlfBoardAuxiliaryZone>> AuxiliaryZones;

    std::string Question;
    std::string Answer;
    ObjectRef<WlfBoardsManager> Manager;
    std::vector<ObjectRef<WlfLetterBlock>> Blocks;
    int CorrectReveals = 0; // also those of one block again
    bool Showing = false;
};

} // namespace Kwex::Valdor
