/*
 * Keeps the state of the coin board through the steps of a turn. Anticipation lays out the tiles,
 * selecting a tile opens the ways, and other steps release the coins and clear the ways. Commands
 * from players then spend gates, teleporters and coins, and the whole state is written out with
 * the round.
 */
#include "backend/match/rules/turns/CoinRules.h"

#include "backend/match/rules/turns/CoinBoard.h"

#include <numeric>

namespace Kwex::Backend {
namespace {

// A coin that is taken and a way that is shut have the same number.
constexpr std::uint8_t Spent = 0, Available = 1, NotYet = 2;

using TileValues = std::array<std::uint8_t, CoinBoard::Tiles>;
// One value for each of the nine tiles, which is its number of coins: 21 in all here, 29 in the
// last turn.
constexpr TileValues UsualValues{0, 1, 1, 2, 2, 3, 3, 4, 5};
constexpr TileValues LastValues{0, 0, 1, 2, 3, 4, 5, 6, 8}; // the last turn can still upset the table
constexpr std::array<int, TurnRules::Turns> HiddenCountsByTurn{0, 0, 2, 3, 4};

/// False where there is no such thing, or somebody came first.
bool Spend(std::vector<std::uint8_t>& states, std::size_t id)
{
    // The range check comes first, as the id is whatever the command brought. A coin that is not
    // yet released is refused here too.
    if (id >= states.size() || states[id] != Available)
        return false;
    states[id] = Spent;
    return true;
}

} // namespace

void CoinRules::BeginStep()
{
    if (Step == Anticipation) {
        LayOut();
    } else if (Step == SelectingTile) {
        OpenWays();
    } else {
        std::ranges::fill(Coins, Available);
        Gates.clear();
        // OpenWays appends to this list, so without the clearing the next turn's states would land
        // behind the old ones.
        Teleporters.clear();
        HiddenCounts.clear();
    }
}

void CoinRules::LayOut()
{
    std::vector<int> layouts;
    for (int index = 0; index < std::ssize(CoinBoard::Layouts); index++)
        if (CoinBoard::Layouts.at(index).Turn == Turn)
            layouts.push_back(index);
    Layout = Round.Dice.Pick(layouts);

    const TileValues& values = Turn == Turns ? LastValues : UsualValues;
    Values.assign(values.begin(), values.end());
    Round.Dice.Shuffle(Values);
    Coins.assign(std::accumulate(Values.begin(), Values.end(), std::size_t(0)), NotYet);

    // In turn 3 this makes two ones, the resize adds seven zeros, and the shuffle spreads them
    // over the tiles.
    HiddenCounts.assign(HiddenCountsByTurn.at(Turn - 1), 1);
    HiddenCounts.resize(CoinBoard::Tiles);
    Round.Dice.Shuffle(HiddenCounts);
}

void CoinRules::OpenWays()
{
    const CoinBoard::Layout& layout = CoinBoard::Layouts.at(Layout);
    Gates.assign(layout.Gates, Available);
    // Teleporters that the layout lacks are listed as spent, so that an id stays the index: 6 and
    // 7 are pair D in any layout.
    for (int id = 0; id < CoinBoard::Teleporters; id++)
        Teleporters.push_back(layout.UsesTeleporter(id) ? Available : Spent);
}

void CoinRules::OnCommand(RoundPlayer& player, const GameCommand& command)
{
    if (!command.Value)
        return;
    // Spend comes last in the conditions below, so nothing is used up in the wrong step. Crossing
    // teleporter 3 shuts 2 as well, and a point is given just to the first who takes a coin.
    const std::size_t id = *command.Value;
    if (command.Code == CommandCode::CrossDoor && ActsIn(SelectingTile, player))
        Spend(Gates, id);
    else if (command.Code == CommandCode::CrossPortal && ActsIn(SelectingTile, player) && Spend(Teleporters, id))
        Spend(Teleporters, id ^ 1); // its other end
    else if (command.Code == CommandCode::GetCoin && ActsIn(CollectingCoins, player) && Spend(Coins, id))
        Round.AddPoints(player, 1);
}

void CoinRules::WriteRound(EntityWriter& out, const RoundPlayer& receiver) const
{
    constexpr int Rotation = 0;
    TurnRules::WriteRound(out, receiver);
    FieldWriter& fields = out.Add(ComponentCode::SupTurn);
    // The layout is kept as an index from 0 but sent counting from 1.
    for (const int number : {Turn, Layout + 1, Rotation})
        WriteCode(fields, number);
    WriteStep(fields);
    for (const std::vector<std::uint8_t>* const list : {&Values, &Coins, &Gates, &Teleporters, &HiddenCounts})
        fields.WriteByteList(*list);
}

} // namespace Kwex::Backend
