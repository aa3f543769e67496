/*
 * Builds a letter board for each size in the course: a riddle is dealt whose answer has the right
 * length, the answer is laid along a random way, and fillers take the other tiles. The finished
 * board is copied into its station, which writes it out later.
 */
#include "backend/match/rules/puzzles/LetterFloorRules.h"

#include "backend/data/LetterBoard.h"
#include "engine/base/Text.h"

namespace Kwex::Backend {

namespace {

struct Board {
    void Write(FieldWriter& fields) const
    {
        fields.WriteByte(Order);
        fields.WriteString(Riddle);
        fields.WriteCount(Size.Across);
        fields.WriteCount(Size.Along);
        for (const char16_t letter : Letters)
            fields.WriteChar(letter);
        fields.WriteCount(Way.size());
        // Across goes in the high four bits and along in the low four, so both must stay below 16:
        // across 2, along 3 gives 35.
        for (const auto& [across, along] : Way)
            fields.WriteByte(static_cast<std::uint8_t>(across << 4 | along));
        fields.WriteString(Word);
    }

    std::uint8_t Order;
    BoardSize Size;
    std::string Word;
    std::string Riddle;
    BoardWay Way;
    std::u16string Letters; ///< Lane by lane, each from the near end.
};

// Fillers go down first and the word over them. The way needs at least as many steps as the word
// has letters. With 5 tiles along, across 2 and along 3 is index 13.
void LayLetters(Board& board, const std::string& fillers, Dice& dice)
{
    board.Way = dice.Pick(WaysAcross(board.Size));
    board.Letters.resize(board.Size.Across * board.Size.Along);
    std::ranges::generate(board.Letters, [&] { return dice.Pick(fillers); });
    const std::u16string word = Orbis::ToUtf16(board.Word);
    for (std::size_t step = 0; step < word.size(); ++step)
        board.Letters[board.Way[step].Across * board.Size.Along + board.Way[step].Along] = word[step];
}

} // namespace

void LetterFloorRules::SetOut(const Course& course)
{
    const RiddleBook& book = Quiz.Riddles.at(Language);
    std::vector<std::string> words;
    for (const BoardSize& size : course.Boards) {
        const auto& [word, riddle] = Deal(
            "riddles/" + std::to_string(size.Letters), book.Riddles,
            [&](const auto& entry) { return std::cmp_equal(Orbis::Utf16Length(entry.first), size.Letters); },
            [&](const auto& entry) { return !Contains(words, entry.first); });
        // Filled in the order of the fields: the number of boards before this one, the size, the
        // answer and the riddle. The way and letters stay empty until the next line.
        Board board{static_cast<std::uint8_t>(words.size()), size, word, riddle};
        LayLetters(board, FillersFor(word, book.Letters), Round.Dice);
        AddStation(ComponentCode::WlfBoard, [board](FieldWriter& fields) { board.Write(fields); });
        words.push_back(word);
    }
}

} // namespace Kwex::Backend
