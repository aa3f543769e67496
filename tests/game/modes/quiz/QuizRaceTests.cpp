/*
 * Plays whole quiz races on autopilot and checks that at least five pawns qualify beyond the
 * finish line and that none stands still for too long. Positions are sampled by the condition that
 * PlayUntil asks during play, while the results are read from the log after the round has run to
 * its end.
 */
#include "engine/assets/Scenes.h"
#include "tests/support/RoundTest.h"

namespace Kwex::Valdor {
namespace {

struct QuizCourse {
    std::string Round;
    float FinishLine;
};

class QuizRace : public RoundTest, public testing::WithParamInterface<QuizCourse> {
protected:
    /// The longest that any pawn still racing has stayed within 5 m of one spot.
    void WatchStandstills()
    {
        const TimeSpan now = Clock::Current().GameTime();
        for (const ObjectRef<PawnController>& pawn : Scenes::Current().FindAll<PawnController>()) {
            const Vector3 place = pawn->Owner().Position();
            // Inserts the present place and time only when the player is first seen. The
            // references point into the map, so the assignment below restarts that player's entry.
            auto& [spot, since] = Spots.try_emplace(pawn->PawnPlayer.ServerID, place, now).first->second;
            // Those past the finish line are restarted each time, so that waiting there doesn't
            // count as being stuck.
            if (glm::distance(spot, place) > 5 || place.z > GetParam().FinishLine)
                std::tie(spot, since) = std::pair(place, now);
            LongestStandstill = std::max(LongestStandstill, (now - since).TotalSeconds());
        }
    }

    std::map<std::uint32_t, std::pair<Vector3, TimeSpan>> Spots;
    double LongestStandstill = 0;
};

/// --gtest_random_seed=N plays another race.
TEST_P(QuizRace, EveryPlaceIsTakenByRunningAndNobodyIsStuck)
{
    Backend.Control("round-cut off");
    // The flag is 0 unless given, which makes 1 the usual seed.
    Begin({.Round = GetParam().Round, .Seed = 1 + GTEST_FLAG_GET(random_seed)}, RoundAlone::Player::Autopilot);
    PlayUntil([this] {
        WatchStandstills();
        return !IsInPlay();
    });
    Round->RunToEnd();

    SCOPED_TRACE(Round->Log().ToString());
    int qualified = 0;
    for (const auto& [index, player] : Round->Log().Players) {
        if (player.Outcome != RoundLog::Verdict::Qualified)
            continue;
        qualified++;
        EXPECT_GT(player.LastPosition.z, GetParam().FinishLine);
    }
    EXPECT_GE(qualified, 5);
    EXPECT_LT(LongestStandstill, 25);
}

INSTANTIATE_TEST_SUITE_P(On, QuizRace,
    testing::Values(QuizCourse{"Trv", 322}, QuizCourse{"Trvs", 340}, QuizCourse{"Trc", 497}, QuizCourse{"Ctv", 437}),
    [](const auto& test) { return test.param.Round; });

} // namespace
} // namespace Kwex::Valdor
