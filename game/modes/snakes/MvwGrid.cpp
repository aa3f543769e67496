/*
 * Answers questions about the floor from a grid of tortoises: where a lane runs, how far a snake
 * gets along it, and whether the tortoises leave cover and open paths. TileOf turns side, lane and
 * depth into a tile number, and the lane checks rest on it. No state is kept between calls; the
 * only randomness comes from the seed passed in.
 */
#include "game/modes/snakes/MvwGrid.h"

#include "engine/base/Errors.h"
#include "game/modes/common/seeds/SeededRandom.h"

#include <algorithm>

namespace Kwex::Valdor {

static bool HasTortoise(MvwGrid grid, int tile)
{
    return grid[static_cast<std::size_t>(tile)];
}

// For Bottom and Right the depth counts down from the far end. Bottom, lane 1, depth 0 gives along
// 3 and tile 1 * 4 + 3 = 7; Right, lane 2, depth 1 gives 2 * 4 + 2 = 10.
int StepUtils::TileOf(SnakeSource side, int lane, int depth)
{
    const bool countsBack = side == SnakeSource::Bottom || side == SnakeSource::Right;
    const int along = countsBack ? MvwLaneCount - 1 - depth : depth;
    const bool isColumn = side == SnakeSource::Top || side == SnakeSource::Bottom;
    return isColumn ? lane * MvwLaneCount + along : along * MvwLaneCount + lane;
}

int StepUtils::CalculateLength(SnakeSource side, int lane, MvwGrid grid)
{
    int length = 0;
    while (length < MvwLaneCount && !HasTortoise(grid, TileOf(side, lane, length)))
        length++;
    return length;
}

bool StepUtils::SafeLane(SnakeSource side, int lane, MvwGrid grid)
{
    bool hasFreeTile = false, hasCover = false;
    for (int depth = 0; depth < MvwLaneCount; depth++) {
        // A tortoise on the first tile gives no cover, as no free tile has come before it.
        if (HasTortoise(grid, TileOf(side, lane, depth)))
            hasCover = hasFreeTile;
        else if (hasCover)
            return true;
        else
            hasFreeTile = true;
    }
    return false;
}

bool StepUtils::HasSafeLocation(MvwGrid grid)
{
    const auto hasSafeLane = [grid](SnakeSource side) {
        for (int lane = 0; lane < MvwLaneCount; lane++)
            if (SafeLane(side, lane, grid))
                return true;
        return false;
    };
    // A lane read from its other end gives the same answer, so Top also speaks for Bottom, and
    // Left for Right.
    return hasSafeLane(SnakeSource::Top) && hasSafeLane(SnakeSource::Left);
}

/// Fills in every free tile that can be walked to from this one.
static void SetReachable(MvwGrid& filled, int column, int row)
{
    const int tile = column * MvwLaneCount + row;
    // The bounds come first, since the tile number only holds inside them: column 0, row 4 would
    // pass for tile 4, which is in column 1. Filled tiles count as tortoises, which ends the
    // recursion.
    if (std::min(column, row) < 0 || std::max(column, row) >= MvwLaneCount || HasTortoise(filled, tile))
        return;
    filled.set(static_cast<std::size_t>(tile));
    for (const int way : {-1, 1}) {
        SetReachable(filled, column + way, row);
        SetReachable(filled, column, row + way);
    }
}

bool StepUtils::HasBlockedPath(MvwGrid grid)
{
    // On a full grid the search for a free start would run below tile 0.
    if (grid.all())
        throw InvalidOperationError("HasBlockedPath impossivel");
    int start = MvwTileCount - 1;
    while (HasTortoise(grid, start))
        start--;
    // The fill spreads in four directions from one free tile, so a tile still unset is cut off:
    // with tortoises on 1 and 4, that is tile 0.
    SetReachable(grid, start / MvwLaneCount, start % MvwLaneCount);
    return !grid.all();
}

std::vector<int> MvwSnakeHelper::GetAllSnakesNotBlockedByTortoises(SnakeSource side, MvwGrid grid)
{
    std::vector<int> lanes;
    for (int lane = 0; lane < MvwLaneCount; lane++)
        if (StepUtils::CalculateLength(side, lane, grid) > 0)
            lanes.push_back(lane);
    return lanes;
}

std::vector<int> MvwSnakeHelper::RandomizeSnakes(SnakeSource side, int turnNumber, MvwGrid grid, std::int32_t seed)
{
    std::vector<int> candidates = GetAllSnakesNotBlockedByTortoises(side, grid);
    if (turnNumber < 1 || turnNumber >= MvwLaneCount)
        return candidates;

    SeededRandom random(seed);
    std::vector<int> lanes;
    while (std::ssize(lanes) < turnNumber && !candidates.empty()) {
        // A drawn lane leaves the candidates, so none comes twice; its value is copied before
        // erase invalidates the iterator. With fewer open lanes than the turn's number, all of
        // them are taken.
        const auto drawn = candidates.begin() + random.Next(0, static_cast<int>(candidates.size()));
        lanes.push_back(*drawn);
        candidates.erase(drawn);
    }
    std::ranges::sort(lanes);
    return lanes;
}

SnakeLengths MvwSnakeHelper::LengthsOf(SnakeSource side, const std::vector<int>& lanes, MvwGrid grid)
{
    SnakeLengths snakes;
    for (const int lane : lanes)
        snakes[static_cast<int>(side) * MvwLaneCount + lane] = StepUtils::CalculateLength(side, lane, grid);
    return snakes;
}

int MvwSnakeHelper::Longest(const SnakeLengths& snakes)
{
    int longest = 0;
    for (const auto& [number, length] : snakes)
        longest = std::max(longest, length);
    return longest;
}

} // namespace Kwex::Valdor
