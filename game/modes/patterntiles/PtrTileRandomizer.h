#pragma once
#include "game/modes/common/seeds/SeededRandom.h"
#include "game/modes/patterntiles/PtrSection.h"

namespace Kwex::Valdor {

/// Deals the sixteen patterns, each once before it shuffles again. All clients deal alike, so no step of this may change.
class PtrTileRandomizer {
public:
    explicit PtrTileRandomizer(std::int32_t seed);

    PtrSection Next();

private:
    void Shuffle();

    SeededRandom Random;
    std::vector<PtrSection> Tiles;     // still to come
    std::vector<PtrSection> UsedTiles; // in the order they came
};

} // namespace Kwex::Valdor
