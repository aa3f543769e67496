/*
 * Plays rounds from short scripts and compares who qualified, who is out and when play ended with
 * one line of text. Play drives a Round by commands, frames and ticks, and Standings turns the
 * outcomes it left into that text, so a new case is just a row in a table. The tests of a Match
 * build on this: NextRound gives the setup of a round, Play runs it, and Conclude takes the played
 * round before the match can go on to the next. Medals, records, seeds and the limits of a
 * playlist are checked beside these. Players have one-letter names, which IdOfLetter turns into
 * the ids used to look them up.
 */
#include "backend/match/Match.h"
#include "backend/match/rules/Rules.h"
#include "engine/base/Text.h"
#include "tests/backend/match/Field.h"

#include <fmt/format.h>
#include <gmock/gmock.h>

namespace Kwex::Backend {
namespace {

/// Plays a round from a script of words. A number lets play run to that second. The others name a player and what they do:
/// "A!" reaches the goal, "A_" falls, "A+" scores, "A~" leaves, "A." sends no more frames. Before the first number is the intro.
void Play(Round& round, std::string_view script)
{
    round.BeginIntro();
    // Names gathered here stay silent to the end of the script; no word takes one out again.
    std::string silent;
    for (const std::string_view word : Orbis::Split(script, ' ')) {
        // A word is either a whole number or a letter with a sign after it. Numbers are seconds of
        // play, counted from the end of the intro and not from the number before, so they must
        // rise: "5 A! 7 B!" puts B's goal two seconds after A's.
        if (const auto second = Orbis::ParseNumber<int>(word)) {
            // The steps below move the clock before they tick, so without this tick a goal called
            // at second 5 would only be judged at 5.5. It also judges words where no step follows.
            round.Tick(round.Now()); // for what was said since the last
            while (!round.HasEnded() && round.Now() < round.Setup.Settings.Intro + TimeSpan::FromSeconds(*second)) {
                round.Tick(round.Now() + TimeSpan::FromMilliseconds(500));
                // Frames go out after the tick, at the time just reached. In "5 A. 50" the last
                // frame of A therefore comes at second 5, and the expected fall at 20 is 15
                // seconds of silence later.
                for (RoundPlayer& player : round.Players()) {
                    if (!player.Who.IsBot && silent.find(player.Who.Name) == std::string::npos)
                        round.TakeFrame(player, {});
                }
            }
            continue;
        }
        // The result of the lookup is used unchecked, so a script may only name letters that are
        // in its field.
        RoundPlayer& player = *round.FindPlayer(IdOfLetter(word[0]));
        // Signs other than these and "!" count as a fall, since "_" is simply what is left over.
        // Nothing ticks between words, so words that follow each other without a number reach the
        // round at the same moment.
        if (word[1] == '+')
            round.AddPoints(player, 1);
        else if (word[1] == '~')
            round.Leave(player);
        else if (word[1] == '.')
            silent += word[0];
        else
            round.TakeCommand(player, {word[1] == '!' ? CommandCode::Qualify : CommandCode::Eliminate});
    }
    // Judges the words after the last number. Without it "5 b! 7 A! B!" would stop before the
    // round had seen that its places are taken, and would read as open.
    round.Tick(round.Now());
}

/// "A1=5 b2 | c3 @20": the qualified, then the eliminated, each with place and result (seconds or points); when it ended.
std::string Standings(const Round& round)
{
    // Only players with an outcome appear in the text. One who leaves undecided has none, as B in
    // "5 B~", while A in "5 A! A~" had qualified before and keeps place 1.
    std::vector<const RoundPlayer*> decided;
    for (const RoundPlayer& player : round.Players()) {
        if (player.Outcome)
            decided.push_back(&player);
    }
    // Places can be equal across the two sides, as b3 and B3 after a leaver has freed a place, and
    // also within one side, as A1 and b1 where survivors share the first.
    Orbis::SortBy(decided, [](const RoundPlayer* player) { return player->Outcome->Place; });
    std::string sides[2];
    for (const RoundPlayer* const player : decided) {
        // The bool serves as index: 0 is the side of the qualified, 1 that of the eliminated.
        std::string& side = sides[player->IsEliminated()];
        side += fmt::format("{}{}", player->Who.Name, player->Outcome->Place);
        // Timed games keep their result in milliseconds, so 20000 is shown as 20; points are shown
        // as they are. Without a result only the place is written, as in "a2" for a bot that
        // filled up.
        if (const auto result = player->Outcome->Result)
            side += fmt::format("={}", *result / (round.Setup.Game.IsTimed() ? 1000 : 1));
        side += ' ';
    }
    // Each player brings a blank after it, so a side without players leaves nothing before the bar
    // and the text begins with "| ", which the expected texts must match exactly.
    return fmt::format(
        "{}| {}{}", sides[0], sides[1], round.HasEnded() ? fmt::format("@{}", round.PlayTime().TotalSeconds()) : "open");
}

// The rows show two ways of giving places. The qualified count up from 1, while those who fall
// during play count from the back: the first to fall of four gets place 4. Who is still running
// when a race ends comes after the qualified, humans before bots, as B3 before a4 in the first
// row.
TEST(RoundRules, GiveTheseVerdicts)
{
    // Two times recur in the rows. Once the humans are through, a race is cut 15 seconds later: a
    // goal at 20 ends it at 35. The cut can't lengthen a race: a goal at 95 would give 110, but
    // the limit of 100 comes first.
    const struct {
        const char* What;
        const char* Game;
        // Capitals are humans, small letters are bots, and those after "+" only watch. So in
        // "abc+A" no human runs, the goal and the fall of A count for nothing, and the race lasts
        // until 100.
        const char* Field;
        // How many places there are to win, which isn't always how many qualify. Three humans who
        // stand at the limit all qualify for two places, and where only one of three reaches the
        // goal the second place stays empty.
        int Places;
        // A closing 200 lies beyond the limits of 80 and 100 seconds, so it plays until the round
        // ends by itself. A closing 99 stops just short of the limit of 100, which shows that a
        // race is still open where no cut came.
        const char* Script;
        const char* Expected;
    } cases[] = {
        {"the places are taken", "Cpr", "ABab", 2, "5 b! 7 A! B!", "b1=5 A2=7 | B3 a4 @7"},
        {"the first verdict stands", "Cpr", "ABab", 2, "5 A! A_ A! B_ 6 B!", "A1=5 | B4 open"},
        {"no goal in the intro, but a fall", "Cpr", "ABab", 2, "A! B_ 1", "| B4 open"},
        {"the cut; the least dumb bots fill up", "Cpr", "Acab", 3, "20 A! 99", "A1=20 a2 b3 | c4 @35"},
        {"no cut while a human runs", "Cpr", "ABab", 3, "20 A! 99", "A1=20 | open"},
        {"no cut that lengthens", "Cpr", "Aab", 2, "95 A! 200", "A1=95 a2 | b3 @100"},
        {"no cut among bots alone", "Cpr", "abc+A", 2, "20 c! A! A_ 200", "c1=20 a2 | b3 @100"},
        {"a human never wins by waiting", "Cpr", "Aab", 2, "200", "a1 b2 | A3 @100"},
        {"too few finish", "Cpr", "ABC", 2, "30 B! 200", "B1=30 | A2 C3 @100"},
        {"nobody runs", "Cpr", "ABa", 2, "3 A_ a! 4 B_", "a1=3 | B2 A3 @4"},
        {"a leaver frees a place", "Cpr", "ABab", 2, "5 A! A~ 6 a! 7 b!", "A1=5 a2=6 b3=7 | B3 @7"},
        {"the last two fall in one tick", "Sws", "ABa", 1, "4 a_ 8 A_ B_", "B1=8 | A2=8 a3=4 @8"},
        {"who fell is no winner, whoever was reported first", "Sws", "Aab", 1, "4 a_ 8 b_ A_", "b1=8 | A2=8 a3=4 @8"},
        {"who stands shares the first place", "Mvw", "ABab", 2, "4 A! a_ 6 B_", "A1=6 b1=6 | B3=6 a4=4 @6"},
        {"one more second for those hit alike", "Mmd", "ABabc", 3, "4 a_ b_ 9", "A1=5 B1=5 c1=5 | b4=4 a5=4 @5"},
        {"which ends when two stand", "Mvw", "ABabc", 3, "4 a_ b_ c_ A_", "B1=4 c1=4 | b3=4 a4=4 A5=4 @4"},
        {"at the limit all humans stand", "Mvw", "ABCa", 2, "200", "A1=100 B1=100 C1=100 | a4=100 @100"},
        {"and bots get what is free", "Mvw", "Aba", 2, "200", "A1=100 a1=100 | b3=100 @100"},
        {"a silent human is out, a silent bot not", "Mvw", "ABab", 2, "5 A. 50", "| A4=20 open"},
        {"silence leaves somebody standing", "Sws", "AB", 1, "A. B. 50", "B1=15 | A2=15 @15"},
        {"a leaver ends a survival", "Mvw", "ABa", 2, "5 B~", "A1=5 a1=5 | @5"},
        {"points, then who had them first", "Sup", "ABab", 2, "1 A+ B+ b+ b+ B+ a+ a+ A! 200", "b1=2 B2=2 | a3=2 A4=1 @80"},
        {"a leaver's points take no place", "Jkp", "ABa", 1, "1 A+ A+ a+ A~ 200", "a1=1 | B2=0 @100"},
    };
    for (const auto& each : cases) {
        // Each row gets a round of its own, as Play leaves its outcomes and its clock in it.
        Round round(SetUpField(each.Game, each.Field, each.Places));
        Play(round, each.Script);
        EXPECT_EQ(Standings(round), each.Expected) << each.What;
    }
}

TEST(RoundRules, GiveMedalsOnlyToWhoQualifies)
{
    // Seven players for five places: the fifth goal takes the last one, and the closing tick of
    // Play then ends the round. That decides F and G too, so the loop below may read the outcome
    // of every player.
    Round round(SetUpField("Cpr", "ABCDEFG", 5));
    Play(round, "1 A! B! C! D! E!");
    std::vector<MedalKind> medals;
    for (const RoundPlayer& player : round.Players())
        medals.push_back(player.Outcome->Medal);
    using enum MedalKind;
    // The list is in the order of the players, which here is also the order of their goals, so the
    // first medal belongs to place 1.
    EXPECT_THAT(medals, testing::ElementsAre(Gold, Silver, Silver, Silver, Bronze, None, None));
}

// In a race less is better, elsewhere more. With 5 as the best of all time and 7 as that of the
// week, a race in 4 beats both, 5 only equals the first and so counts for the week, and 7 beats
// neither. For points the two numbers are swapped: 8, 6 and 5 give the same three verdicts.
TEST(RoundRules, JudgeARecordByTheGamesKind)
{
    using enum RecordKind;
    const std::tuple<const char*, int, RecordKind> cases[] = {{"Cpr", 4, AllTime}, {"Cpr", 5, Weekly}, {"Cpr", 7, NoRecord},
        {"Mmd", 8, AllTime}, {"Mmd", 6, Weekly}, {"Mmd", 5, NoRecord}, {"Sup", 8, AllTime}, {"Ctf2", 4, NoRecord}};
    for (const auto& [name, result, expected] : cases) {
        const MiniGame& game = ShippedContent().Playlist.GameNamed(name);
        const bool isRace = game.Kind == GameKind::Race;
        // Built anew for each row, because EnterRecord also stores what it is given. The first
        // list holds the best of all time, the second those of the week.
        Records records{{{game.Name, isRace ? 5 : 7}}, {{game.Name, isRace ? 7 : 5}}};
        EXPECT_EQ(EnterRecord(records, game, result), expected) << name << ' ' << result;
    }
    Records none;
    const MiniGame& coins = ShippedContent().Playlist.GameNamed("Sup");
    EXPECT_EQ(EnterRecord(none, coins, 0), NoRecord) << "a first result is kept without a word";
    // Depends on the call before it: the 0 stored there is what 3 beats.
    EXPECT_EQ(EnterRecord(none, coins, 3), AllTime);
}

class PureMatch : public testing::Test {
protected:
    // Only the entrants are taken from the set-up field; its game and its places go unused.
    // `field` is the size that bots fill up to, so "AB" with 16 gives 14 bots. Switches must be
    // set before, as the match is built with them.
    Match Begin(const char* humans, int field)
    {
        return {ShippedContent(), ShippedContent().DefaultMode(), "en", SetUpField("Cpr", humans, 1).Players, field, Switches};
    }

    MatchSwitches Switches;
};

TEST_F(PureMatch, KeepsItsBotsAndItsSpectatorsAndHoldsAGameAgainstItsFirstResult)
{
    Switches.Games.assign(3, &ShippedContent().Playlist.GameNamed("Cpr"));
    Match match = Begin("AB", 16);
    Round first(match.NextRound(Switches));
    Play(first, "20 A! B_ 99");
    // Ten of 16 go on: A by its goal at 20, nine bots when the cut comes 15 seconds later.
    EXPECT_EQ(match.Conclude(first).at("qualified").as_array().size(), 10u);

    Round second(match.NextRound(Switches));
    EXPECT_EQ(second.CountInGame(), 10);
    // Spectators are seated behind the players, who have the indexes 0 to 9.
    EXPECT_EQ(second.FindPlayer(IdOfLetter('B'))->Index, 10);
    EXPECT_TRUE(second.FindPlayer(IdOfLetter('B'))->OnlyWatches);
    for (const RoundPlayer& player : second.Players()) {
        const RoundPlayer& before = *first.FindPlayer(player.Who.Id);
        EXPECT_EQ(before.IsQualified(), !player.OnlyWatches);
        EXPECT_EQ(before.Who.Dumbness, player.Who.Dumbness);
    }
    Play(second, "15 A! 99");
    // Both rounds play the same game, so the 20 seconds of the first are the match's first result
    // and no record, and the 15 seconds of the second beat them.
    EXPECT_EQ(first.FindPlayer(IdOfLetter('A'))->Outcome->Record, RecordKind::NoRecord);
    EXPECT_EQ(second.FindPlayer(IdOfLetter('A'))->Outcome->Record, RecordKind::AllTime);
}

TEST_F(PureMatch, EndsEarlyWhereNoTwoGoOn)
{
    Switches.Games.assign(3, &ShippedContent().Playlist.GameNamed("Cpr"));
    EXPECT_TRUE(Begin("A", 2).NextRound(Switches).IsFinal);
    // Three games are planned, yet the match ends after one. In the first script only A reaches
    // the goal and wins; in the second nobody does, and being in the final round isn't enough to
    // win.
    for (const auto& [script, hasWon] : {std::pair("5 A! 200", true), {"200", false}}) {
        Match match = Begin("ABC", 3);
        Round round(match.NextRound(Switches));
        EXPECT_EQ(round.Setup.Places, 2);
        Play(round, script);
        EXPECT_EQ(match.Conclude(round).at("isFinal"), true);
        EXPECT_EQ(match.Release(IdOfLetter('A'), nullptr).Won, hasWon);
    }
}

TEST_F(PureMatch, IsRepeatedByItsSeed)
{
    const auto describe = [this](int seed) {
        // Set before Begin, which passes the switches on; otherwise the match would be built with
        // the seed of the call before.
        Switches.Seed = seed;
        const RoundSetup setup = Begin("A", 16).NextRound(Switches);
        EXPECT_EQ(setup.Seed, static_cast<std::uint32_t>(seed));
        std::string text = setup.Game.Name;
        for (const Entrant& player : setup.Players)
            text += fmt::format(" {} {} {}", player.Name, player.Skin, player.Dumbness);
        return text;
    };
    for (int seed = 0; seed < 10; ++seed) {
        EXPECT_EQ(describe(seed), describe(seed));
        // Neighbouring seeds must differ somewhere in the game or in the name, skin or dumbness of
        // a player.
        EXPECT_NE(describe(seed), describe(seed + 1));
    }
}

TEST(Playlists, AreRefusedWhereNoClientCouldShowThem)
{
    // Each function spoils one value of a sound mode, the numbers just past their limit, and the
    // text beside it must occur in the message. Rounds[1] needs a first mode of at least two
    // rounds.
    const std::pair<void (*)(Mode&), const char*> cases[] = {
        {[](Mode& mode) { mode.Players = 17; }, "2 to 16 players"},
        {[](Mode& mode) { mode.Rounds[0].Qualify = 13; }, "1 to 12 who qualify"},
        {[](Mode& mode) { mode.Rounds[1].Games.push_back("Chess"); }, "Chess"},
        {[](Mode& mode) { mode.Dumbness.Most = 1.5; }, "dumbness"},
    };
    for (const auto& [spoil, told] : cases) {
        // A copy, so that the shipped playlist stays whole for the other tests.
        Playlist playlist = ShippedContent().Playlist;
        spoil(playlist.Modes.front());
        EXPECT_THAT([&] { playlist.Check(); }, testing::ThrowsMessage<Orbis::DataError>(testing::HasSubstr(told)));
    }
}

} // namespace
} // namespace Kwex::Backend
