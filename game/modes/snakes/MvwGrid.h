#pragma once
#include "game/Valdor.h"

#include <bitset>
#include <map>
#include <vector>

// The floor of four by four tiles. They are numbered down the columns, from the corner of Top and Left.

namespace Kwex::Valdor {

enum class SnakeSource { Top, Right, Bottom, Left };

inline constexpr int MvwLaneCount = 4; ///< of one side; also the tiles of one lane
inline constexpr int MvwTileCount = MvwLaneCount * MvwLaneCount;

/// By tile number: whether a tortoise stands there.
using MvwGrid = std::bitset<MvwTileCount>;
/// How many tiles each snake covers, by its number: side × 4 + lane.
using SnakeLengths = std::map<int, int>;

namespace StepUtils {

/// The number of the tile so many from the side's doors.
int TileOf(SnakeSource side, int lane, int depth);
/// The free tiles before the lane's first tortoise.
int CalculateLength(SnakeSource side, int lane, MvwGrid grid);
/// Whether it gives cover from both ends: a tortoise has a free tile somewhere before it, and one after.
bool SafeLane(SnakeSource side, int lane, MvwGrid grid);
bool HasSafeLocation(MvwGrid grid);
/// Whether the tortoises cut some free tiles off from the others.
bool HasBlockedPath(MvwGrid grid);

} // namespace StepUtils

namespace MvwSnakeHelper {

/// The lanes whose first tile is free.
std::vector<int> GetAllSnakesNotBlockedByTortoises(SnakeSource side, MvwGrid grid);
/// In rising order: as many lanes as the turn's number, and from the fourth turn on all.
std::vector<int> RandomizeSnakes(SnakeSource side, int turnNumber, MvwGrid grid, std::int32_t seed);
SnakeLengths LengthsOf(SnakeSource side, const std::vector<int>& lanes, MvwGrid grid);
int Longest(const SnakeLengths& snakes);

} // namespace MvwSnakeHelper

} // namespace Kwex::Valdor
