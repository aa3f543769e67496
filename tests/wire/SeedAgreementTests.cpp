#include "backend/match/rules/survival/MemoryDoorRules.h"
#include "engine/base/Authored.h"
#include "engine/base/Files.h"
#include "engine/base/Lists.h"
#include "game/modes/memorydoors/MmdSteps.h"
#include "tests/backend/match/Field.h"

#include <gmock/gmock.h>

namespace Kwex::Backend {
namespace {

TEST(MemoryDoorSeeds, AreDrawnAgainWhereTheGamesFirstOrderIsOneSweet)
{
    const Orbis::Authored first
        = Orbis::Authored::Read(Orbis::FindProgramHome() / "content/modes/MmdRounds.json")["Rounds"].Items()[0];
    Valdor::MmdRoundConfig config;
    config.ObstacleCount = first["ObstacleCount"].Integer();
    config.WallCount = first["WallCount"].Integer();
    config.DoorCount = first["DoorCount"].Integer();
    config.ObstaclePool.resize(first["ObstaclePool"].Items().size());

    for (int seed = 0; seed < 256; seed++) {
        const auto byte = static_cast<std::uint8_t>(seed);
        const Valdor::MmdShowingObstacleStep step({.ServerSeed = byte, .TurnNumber = 1}, config);
        const bool isOneSweet = std::ranges::all_of(
            step.Walls, [&](const Valdor::WallSet& wall) { return wall.CorrectDoor == step.Walls[0].CorrectDoor; });
        EXPECT_EQ(MemoryDoorRules::BeginsWithOneSweet(byte), isOneSweet) << seed;

        RoundSetup setup = SetUpField("Mmd", "Aab", 2);
        setup.Seed = byte;
        EXPECT_FALSE(MemoryDoorRules::BeginsWithOneSweet(Round(setup).Rules().SeedForClients())) << seed;
        setup.IsSeedChosen = true;
        EXPECT_EQ(Round(setup).Rules().SeedForClients(), byte);
    }
}

} // namespace
} // namespace Kwex::Backend
