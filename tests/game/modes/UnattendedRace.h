#pragma once
#include "framework/analytics/LoggerSink.h"
#include "tests/support/RoundTest.h"

namespace Kwex::Valdor {

/// A race that plays itself. The server gives free places to bots that never arrive, so this looks at where they are.
/// `--gtest_random_seed=N` plays another seed.
class UnattendedRaceTest : public RoundTest {
protected:
    void ExpectWinnersToRunPast(const std::string& round, float finishLine, int places = 10)
    {
        Backend.Control("round-cut off");
        Backend.Control("round-limit 300000"); // so that an unlucky field doesn't count as a broken course
        Order({.Round = round, .Seed = 1 + GTEST_FLAG_GET(random_seed)}, RoundAlone::Player::Autopilot);
        Round->RunUntil([this] {
            WatchForStandstills();
            return false;
        });

        SCOPED_TRACE(Round->Log().ToString());
        int arrivals = 0;
        for (const auto& [index, player] : Round->Log().Players)
            arrivals += player.Outcome == RoundLog::Verdict::Qualified && player.LastPosition.z > finishLine - 2;
        EXPECT_EQ(arrivals, places);
        EXPECT_THAT(Standstills, testing::IsEmpty());
    }

private:
    struct Rest {
        Vector3 Place;
        TimeSpan Since;
    };

    void WatchForStandstills()
    {
        constexpr float Radius = 5, Longest = 25;
        if (!IsInPlay())
            return;
        const TimeSpan now = Round->Log().Now;
        for (const auto& [index, player] : Round->Log().Players) {
            const Vector3 place = player.LastPosition;
            Rest& rest = Rests.try_emplace(index, place, now).first->second;
            const bool hasLeft = player.Outcome != RoundLog::Verdict::None || glm::distance(place, rest.Place) > Radius;
            if (!hasLeft && (now - rest.Since).TotalSeconds() <= Longest)
                continue;
            if (!hasLeft)
                Standstills.push_back(fmt::format("{} at {:.1f}, {:.1f}, {:.1f}", player.Name, place.x, place.y, place.z));
            rest = {place, now};
        }
    }

    std::map<int, Rest> Rests;
    std::vector<std::string> Standstills;
};

} // namespace Kwex::Valdor
