#include "tests/backend/ServerTest.h"

#include <gmock/gmock.h>

namespace Kwex::Backend {
namespace {

using TrackedEvents = ServerTest;

json::object SampleEvent(const std::string& name)
{
    return {{"Name", name}, {"Date", "2026-03-01T12:30:00.25Z"}, {"Parameters", {{"amount", "3"}, {"origin", nullptr}}}};
}

TEST_F(TrackedEvents, AWrongBatchIsRefusedWhole)
{
    const Player& player = Running->World.Register(Guid::New());
    const auto spoilt = [](const char* member, json::value value) {
        json::object event = SampleEvent("bad");
        event[member] = value;
        return json::array{SampleEvent("good"), event};
    };
    for (const json::array& batch : {json::array(101, SampleEvent("many")), json::array{1, 2}, spoilt("Name", ""),
             spoilt("Date", "today"), spoilt("Parameters", json::object{{"amount", 3}})})
        EXPECT_TRUE(IsRefused(player, "analytics/track", {{"eventos", batch}})) << batch;
    EXPECT_EQ(Control("events last"), "");
}

TEST_F(TrackedEvents, TheLatestTenThousandAreKeptInOrderButNoHugeOnes)
{
    const Player& player = Running->World.Register(Guid::New());
    for (int batch = 0; batch <= 100; batch++)
        Ask(player, "analytics/track", {{"eventos", json::array(100, SampleEvent("batch" + std::to_string(batch)))}});
    const std::string huge(3000, 'x');
    Ask(player, "analytics/track", {{"eventos", json::array{SampleEvent(huge)}}});
    for (const std::string& gone : {std::string("batch0"), huge})
        EXPECT_EQ(Control("events last " + gone), "");
    const std::string all = Control("events last");
    EXPECT_EQ(std::ranges::count(all, '\n'), 10'000);
    EXPECT_THAT(all, testing::StartsWith(R"(2026-03-01T12:30:00.25Z batch1 {"amount":"3","origin":null})"));
}

} // namespace
} // namespace Kwex::Backend
