/*
 * Chooses the seed for the clients, and draws again while it is one that the table rules out.
 */
#include "backend/match/rules/survival/MemoryDoorRules.h"

namespace Kwex::Backend {

bool MemoryDoorRules::BeginsWithOneSweet(std::uint8_t seed)
{
    // As the game's own steps draw them.
    static constexpr std::uint8_t Seeds[] = {0, 3, 11, 21, 22, 24, 30, 32, 34, 37, 38, 44, 56, 60, 62, 70, 71, 79, 80, 84, 90, 98,
        100, 102, 106, 117, 121, 123, 125, 131, 135, 136, 149, 152, 153, 163, 165, 169, 172, 174, 176, 178, 181, 182, 184, 185,
        186, 188, 190, 191, 194, 208, 213, 220, 223, 225, 232, 235, 242, 243, 248, 249};
    // The search needs the table in ascending order.
    return std::ranges::binary_search(Seeds, seed);
}

void MemoryDoorRules::Open()
{
    // Asks the base by name, as the override here would just return the unset field.
    Seed = LastSecondRules::SeedForClients();
    while (!Round.Setup.IsSeedChosen && BeginsWithOneSweet(Seed))
        Seed = static_cast<std::uint8_t>(Round.Dice.Next());
}

} // namespace Kwex::Backend
