#include "backend/match/rules/Rules.h"
#include "tests/backend/match/Field.h"

#include <gmock/gmock.h>

namespace Kwex::Backend {

namespace {

TEST(PlatformMonsters, AreMadeOnceDieOnceAndLeaveTheSnapshots)
{
    Round round(SetUpField("Sws", "ab+A", 1));
    round.BeginIntro();
    const auto at = [&](int second) { round.Tick(round.Setup.Settings.Intro + TimeSpan::FromSeconds(second)); };
    const auto say = [&](CommandCode code, std::optional<std::uint8_t> id) { round.TakeCommand(round.Players()[2], {code, id}); };
    using Monster = std::pair<int, int>; // its id, and whether it lives
    const auto sent = [&] {
        EntityWriter out;
        round.Rules().WriteSnapshot(out, round.Players()[2]);
        std::vector<Monster> monsters;
        for (const ByteView record : out.Finish())
            monsters.emplace_back(record.end()[-3], record.end()[-2]);
        return monsters;
    };

    at(1);
    say(CommandCode::On, 0);
    say(CommandCode::On, 0);
    say(CommandCode::On, 1);
    say(CommandCode::On, std::nullopt);
    say(CommandCode::Tag, 5);
    at(10);
    say(CommandCode::Off, 1);
    say(CommandCode::Off, 2);
    say(CommandCode::On, 2);
    EXPECT_THAT(sent(), testing::ElementsAre(Monster{0, 1}, Monster{1, 0}, Monster{2, 0}));
    at(16);
    EXPECT_THAT(sent(), testing::ElementsAre(Monster{1, 0}, Monster{2, 0}));
    at(25);
    say(CommandCode::On, 1);
    EXPECT_THAT(sent(), testing::IsEmpty());
}

} // namespace

} // namespace Kwex::Backend
