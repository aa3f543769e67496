#include "tools/content/CoinBoardRules.h"

#include "backend/match/rules/turns/CoinBoard.h"
#include "game/modes/coins/SupGameManager.h"
#include "game/modes/coins/SupGate.h"
#include "game/modes/coins/SupTeleporter.h"
#include "game/modes/coins/SupWallLayout.h"
#include "tools/content/ContentChecker.h"

#include <fmt/ranges.h>

namespace Orbis {
namespace {

namespace CoinBoard = Kwex::Backend::CoinBoard;

void ExpectOnBoard(std::string_view things, std::size_t found, std::size_t wanted)
{
    if (found != wanted)
        throw Error(fmt::format("{}: the board has {}, but the server counts {}", things, found, wanted));
}

void CheckCoinLayout(const Kwex::Valdor::SupWallLayout& layout, const CoinBoard::Layout& known)
{
    const std::size_t gates = layout.Owner().FindAllBelow<Kwex::Valdor::SupGate>(Inactive::Include).size();
    ExpectOnBoard("gates of " + layout.OwnerName(), gates, known.Gates);

    std::vector<int> used;
    for (int id = 0; id < CoinBoard::Teleporters; id++)
        if (known.UsesTeleporter(id))
            used.push_back(id);
    if (layout.ActiveTeleporters != used)
        throw Error(fmt::format("for {} the server opens the teleporters {}", layout.OwnerName(), used));
}

void CheckCoinBoard(const Kwex::Valdor::SupGameManager& board)
{
    ExpectOnBoard("tiles", board.Tiles.size(), CoinBoard::Tiles);
    ExpectOnBoard("teleporters", board.Teleporters.size(), CoinBoard::Teleporters);
    ExpectOnBoard("layouts", board.Layouts.size(), CoinBoard::Layouts.size());
    for (std::size_t id = 0; id < board.Teleporters.size(); id++)
        if (board.Teleporters[id]->ConnectedTeleporter != board.Teleporters[id ^ 1])
            throw Error(fmt::format("the server pairs teleporter {} with {}", id, id ^ 1));
    for (std::size_t index = 0; index < board.Layouts.size(); index++)
        CheckCoinLayout(*board.Layouts[index], CoinBoard::Layouts.at(index));
}

} // namespace

void AddCoinBoardRules(ContentChecker& checker)
{
    checker.FinishedObjectRules.push_back([](SceneObject& object) {
        if (const auto board = object.Find<Kwex::Valdor::SupGameManager>())
            CheckCoinBoard(*board);
    });
}

} // namespace Orbis
