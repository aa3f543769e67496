#include "engine/base/Errors.h"
#include "game/modes/common/seeds/BaseStep.h"
#include "game/modes/common/seeds/SeededRandom.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

namespace Kwex::Valdor {
namespace {

constexpr std::int32_t LeastSeed = std::numeric_limits<std::int32_t>::min();
constexpr std::int32_t MostSeed = std::numeric_limits<std::int32_t>::max();

std::vector<std::int32_t> DrawsOf(std::int32_t seed, int count)
{
    SeededRandom random(seed);
    std::vector<std::int32_t> draws(count);
    std::ranges::generate(draws, [&] { return random.Next(); });
    return draws;
}

TEST(SeededRandom, DrawsWhatAllClientsDraw)
{
    EXPECT_THAT(DrawsOf(42, 3), testing::ElementsAre(1434747710, 302596119, 269548474));
    EXPECT_EQ(DrawsOf(-42, 200), DrawsOf(42, 200));
    EXPECT_EQ(DrawsOf(LeastSeed, 200), DrawsOf(MostSeed, 200));
}

TEST(SeededRandom, RangesAreSharesOfADraw)
{
    SeededRandom random(42);
    EXPECT_EQ(random.Next(100), 66);
    EXPECT_EQ(random.Next(-10, 10), -8);
    EXPECT_DOUBLE_EQ(random.NextDouble(), 269548474.0 / MostSeed);
    EXPECT_EQ(random.Next(7, 7), 7);
    EXPECT_THROW(random.Next(-1), ArgumentError);

    // A range of more than 31 bits takes two draws, the second of which is odd here, and so keeps the sign.
    SeededRandom wide(42);
    EXPECT_NEAR(wide.Next(LeastSeed, MostSeed), 1434747710, 2);
    EXPECT_EQ(wide.Next(), 269548474);
}

struct AbcStep final : BaseStep {
    AbcStep(double seconds, std::uint8_t seed = 0, int turn = 0) : BaseStep(TimeSpan::FromSeconds(10), seed, turn)
    {
        Duration = TimeSpan::FromSeconds(seconds);
    }
    const char* FullName() const override { return "abc"; }
};

TEST(Steps, ProgressRunsFromStartToEnd)
{
    struct Case {
        double Duration, At;
        float Progress;
        bool Finished;
    };
    for (const Case& one :
        {Case{4, 9, 0, false}, {4, 12, 0.5f, false}, {4, 14, 1, true}, {4, 15, 1, true}, {0, 9, 0, false}, {0, 10, 1, true}}) {
        SCOPED_TRACE(testing::Message() << one.Duration << " s long, at " << one.At);
        EXPECT_EQ(AbcStep(one.Duration).Progress(TimeSpan::FromSeconds(one.At)), one.Progress);
        EXPECT_EQ(AbcStep(one.Duration).Finished(TimeSpan::FromSeconds(one.At)), one.Finished);
    }
}

TEST(Steps, TheSeedIsTurnAndByteAndNameAndWrapsAround)
{
    EXPECT_EQ(AbcStep(1, 200, 3).Seed(), 1099313834 + 203);
    EXPECT_EQ(AbcStep(1, 1, MostSeed).Seed(), LeastSeed + 1099313834);
}

} // namespace
} // namespace Kwex::Valdor
