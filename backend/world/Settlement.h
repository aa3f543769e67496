#pragma once

#include "backend/data/Content.h"
#include "backend/world/Player.h"

#include <optional>

namespace Kwex::Backend {

class World;

/// With the numbers that travel.
enum class RecordKind : std::uint8_t { Weekly = 1, AllTime = 2, NoRecord = 3 };

/// How a round went for one player.
struct RoundOutcome {
    const MiniGame* Game = nullptr;
    bool Qualified = false;
    int Place = 0;
    MedalKind Medal = MedalKind::None;
    std::optional<int> Result; ///< Milliseconds or points; none for a race that wasn't finished.
    RecordKind Record = RecordKind::NoRecord;
    bool IsAbandoned = false; ///< Left without a verdict: it counts as lost, and pays nothing.

    std::string MedalLabel() const { return IsAbandoned ? "" : "#" + std::to_string(Place); }
};

struct MatchOutcome {
    std::vector<RoundOutcome> Rounds; ///< Those that the player played.
    bool ReachedFinal = false;
    bool Won = false;
};

/// A line of a round's result.
struct RankedPlayer {
    Guid Id;
    std::string Name;
    int Power = 0;
    int Skin = 0;
    int Colour = 0;
    bool Qualified = false;
};

/// A race's record is the shortest time, a survival's the longest, any other the highest score.
RecordKind EnterRecord(Records& records, const MiniGame& game, int result);
/// Times and scores in one.
Records BestsOf(const Statistics& stats, const Playlist& playlist);

/// The hub's RoundResult.
json::object DescribeRoundResult(int roundNumber, bool isFinal, const std::vector<RankedPlayer>& players);

/// Books coins, experience, medals, cloud drops, ranking points, statistics and records. Gives the hub's PlayerMatchResult.
json::object SettleMatch(World& world, Player& player, const Mode& mode, const MatchOutcome& outcome);

} // namespace Kwex::Backend
