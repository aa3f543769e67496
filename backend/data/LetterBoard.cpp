#include "backend/data/LetterBoard.h"

#include "backend/data/Spelling.h"

namespace Kwex::Backend {

static void FollowWays(const BoardSize& size, BoardWay& way, std::vector<BoardWay>& found)
{
    const BoardCell last = way.back();
    const bool isAtFarRow = last.Along == size.Along - 1;
    if (isAtFarRow || std::ssize(way) == size.Letters) {
        if (isAtFarRow && std::ssize(way) == size.Letters)
            found.push_back(way);
        return;
    }
    for (const BoardCell next :
        {BoardCell{last.Across, last.Along + 1}, {last.Across - 1, last.Along}, {last.Across + 1, last.Along}}) {
        const auto touches
            = [&](BoardCell cell) { return std::abs(cell.Across - next.Across) + std::abs(cell.Along - next.Along) <= 1; };
        if (next.Along == 0 || next.Across < 0 || next.Across >= size.Across || std::ranges::count_if(way, touches) > 1)
            continue;
        way.push_back(next);
        FollowWays(size, way, found);
        way.pop_back();
    }
}

std::vector<BoardWay> WaysAcross(const BoardSize& size)
{
    std::vector<BoardWay> found;
    for (int across = 0; across < size.Across; ++across) {
        BoardWay way{{across, 0}};
        FollowWays(size, way, found);
    }
    return found;
}

std::string FillersFor(std::string_view word, std::string letters)
{
    std::erase_if(letters, [plain = PlainSpelling(word)](char letter) { return Contains(plain, letter); });
    return letters;
}

} // namespace Kwex::Backend
