#include "tests/support/RoundTest.h"

#include <gmock/gmock.h>

namespace Kwex::Valdor {
namespace {

/// The eliminated stay in the modes' lists, and bots aim at them. Reading a pawn that has gone would log an error.
class RoundWithLeavers : public RoundTest, public testing::WithParamInterface<const char*> {};

TEST_P(RoundWithLeavers, GoesOnWithoutARivalAndThenWithoutThePlayer)
{
    Begin({.Round = GetParam(), .Seed = 1}, RoundAlone::Player::Autopilot);
    PlayFor(6);
    for (const auto& [index, player] : Round->Log().Players)
        if (!player.IsLocal) {
            Backend.Control("eliminate " + player.Name);
            break;
        }
    PlayFor(1);
    Switch("eliminate");
    PlayFor(14);

    EXPECT_TRUE(IsInPlay());
    Backend.Control("round-end");
    Round->RunToEnd();
    EXPECT_THAT(TakeErrors(), testing::IsEmpty());
}

INSTANTIATE_TEST_SUITE_P(
    Of, RoundWithLeavers, testing::Values("Ctf2", "Ctfs", "Jkp", "Sup"), [](const auto& test) { return test.param; });

} // namespace
} // namespace Kwex::Valdor
