/*
 * Draws each new pile at random out of the used patterns, so the seed alone fixes the whole
 * sequence.
 */
#include "game/modes/patterntiles/PtrTileRandomizer.h"

#include "engine/base/Lists.h"

namespace Kwex::Valdor {

// All sixteen (2 shapes x 2 colours x 4 numbers) start out as used, so the first Next() finds
// Tiles empty and shuffles.
PtrTileRandomizer::PtrTileRandomizer(std::int32_t seed) : Random(seed)
{
    for (const PtrShape shape : {PtrShape::Triangle, PtrShape::Square})
        for (const PtrColor color : {PtrColor::Orange, PtrColor::Yellow})
            for (const PtrNumber number : {PtrNumber::One, PtrNumber::Two, PtrNumber::Three, PtrNumber::Four})
                UsedTiles.push_back({shape, color, number});
}

PtrSection PtrTileRandomizer::Next()
{
    if (Tiles.empty())
        Shuffle();
    return UsedTiles.emplace_back(Dequeue(Tiles));
}

void PtrTileRandomizer::Shuffle()
{
    while (!UsedTiles.empty()) {
        // A draw is an index into UsedTiles, so the order of the constructor's loops and of this
        // list decides which pattern it hits.
        const auto drawn = UsedTiles.begin() + Random.Next(0, static_cast<std::int32_t>(UsedTiles.size()));
        Tiles.push_back(*drawn);
        UsedTiles.erase(drawn);
    }
}

} // namespace Kwex::Valdor
