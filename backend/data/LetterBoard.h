#pragma once
#include "backend/data/Quiz.h"

namespace Kwex::Backend {

struct BoardCell {
    int Across;
    int Along;
};
using BoardWay = std::vector<BoardCell>;

/// All ways of one cell a letter from the near row to the far one. A way has one cell in each of these two, steps forward, left
/// or right, and nowhere touches itself: so there is no short cut through the word.
std::vector<BoardWay> WaysAcross(const BoardSize& size);

/// Those of the letters that the word doesn't have, with or without an accent: a letter of the answer always holds.
std::string FillersFor(std::string_view word, std::string letters);

} // namespace Kwex::Backend
