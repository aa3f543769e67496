/*
 * Runs the Cpr course from start to finish with the autopilot and checks who arrives, then throws
 * the local pawn off the ridge and checks that it returns in time.
 */
#include "engine/physics/Body.h"
#include "framework/analytics/LoggerSink.h"
#include "game/pawns/PawnController.h"
#include "game/pawns/movement/PawnMovementController.h"
#include "tests/support/RoundTest.h"

namespace Kwex::Valdor {
namespace {

using BumperRace = RoundTest;

TEST_F(BumperRace, TenRunToTheCampfireAndTheOthersAreOut)
{
    constexpr float Goal = 345;
    Backend.Control("round-cut off");
    Backend.Control("round-limit 300000"); // so that an unlucky field doesn't count as a broken course
    Order({.Round = "Cpr", .Seed = 1}, RoundAlone::Player::Autopilot);
    Round->RunToEnd();

    SCOPED_TRACE(Round->Log().ToString());
    int arrivals = 0;
    int eliminated = 0;
    for (const auto& [index, player] : Round->Log().Players) {
        // A verdict alone isn't enough: the last position must also lie beyond the goal. Each true
        // adds one, and 10 arrivals with 6 eliminated account for a field of 16.
        arrivals += player.Outcome == RoundLog::Verdict::Qualified && player.LastPosition.z > Goal;
        eliminated += player.Outcome == RoundLog::Verdict::Eliminated;
    }
    EXPECT_EQ(arrivals, 10);
    EXPECT_EQ(eliminated, 6);
    EXPECT_THAT(LoggerSink::Take(), testing::Contains(testing::HasSubstr("section_completed")));
}

TEST_F(BumperRace, WhoFallsOffTheRidgeIsBackBeforeTheCameraDivesIntoTheIsland)
{
    Begin({.Round = "Cpr", .Seed = 1, .Players = 2});
    Body& body = *LocalPawn()->MovementController->Body;
    body.SetPosition({0, 4.1f, 222});
    PlayFor(1);
    body.SetPosition({30, 4, 222});
    float lowest = 4;
    // The lowest height is taken on each call until x is below 10 again, which tells the return
    // from the fall that began at x 30.
    PlayUntil([&] {
        lowest = std::min(lowest, body.Position().y);
        return body.Position().x < 10;
    });
    EXPECT_GT(lowest, -0.5f);
}

} // namespace
} // namespace Kwex::Valdor
