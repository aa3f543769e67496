/*
 * Runs the two games that are played in turns, tag by symbols and the coin board, and judges them
 * by the bytes their rules write for a client. RoundOfTurns holds the round, moves its clock
 * straight to a given second and sends commands, while TagField and CoinField each decode the
 * bytes of their own game. A test goes to a moment just before or after a change of step, sends
 * commands and reads the state again. What it sees is therefore the state as sent, so a change in
 * the order of the written bytes breaks the readers here first.
 */
#include "backend/match/rules/turns/CoinBoard.h"
#include "backend/match/rules/turns/TurnRules.h"
#include "tests/backend/match/Field.h"

#include <gmock/gmock.h>

#include <numeric>

namespace Kwex::Backend {
namespace {

using Realtime::FieldReader;
using testing::Each;
using testing::IsEmpty;
using StateList = std::vector<std::uint8_t>;

/// A round of turns, seen through the bytes that a client would get.
struct RoundOfTurns {
    // The seed is fixed unless a test names one, so the deal of symbols and the choice of layouts
    // repeat from run to run.
    RoundOfTurns(std::string_view game, std::string_view field, std::uint32_t seed = 1) : Round(Seeded(game, field, seed))
    {
        Round.BeginIntro();
    }

    // Static, because it runs in the constructor's initialiser, before there is a round to work
    // on.
    static RoundSetup Seeded(std::string_view game, std::string_view field, std::uint32_t seed)
    {
        RoundSetup setup = SetUpField(game, field, 1);
        setup.Seed = seed;
        return setup;
    }

    // One single tick to a time counted from the end of the intro, however far away it is. A jump
    // from 20 to 99.9 thus has to carry the rules through several turns at once.
    void PlayTo(double seconds) { Round.Tick(Round.Setup.Settings.Intro + TimeSpan::FromSeconds(seconds)); }

    /// The points that it earns.
    int Send(int index, CommandCode code, std::optional<std::uint8_t> value)
    {
        RoundPlayer& player = Round.Players()[index];
        const int before = player.Points;
        Round.TakeCommand(player, {code, value, {}});
        return player.Points - before;
    }

    /// The components that `write` adds to an entity.
    static StateList Written(const std::function<void(EntityWriter&)>& write)
    {
        constexpr int MarkerAndId = 5;
        EntityWriter out;
        out.Begin(1);
        write(out);
        const ByteView record = out.Finish()[0];
        return {record.begin() + MarkerAndId, record.end() - 1};
    }

    // The member hides the type of the same name inside the struct, hence the qualified type.
    Backend::Round Round;
};

struct TagField : RoundOfTurns {
    // The numbers are those in the written bytes. Each symbol beats the one that follows it: paper
    // 1 beats rock 2, rock 2 beats scissors 3, and scissors 3 beat paper 1.
    static constexpr int Paper = 1, Rock = 2, Scissors = 3;

    explicit TagField(std::string_view field, std::uint32_t seed = 1) : RoundOfTurns("JokenPega", field, seed) {}

    StateList Of(int index)
    {
        // Written as player 0 would see it.
        return Written([&](EntityWriter& out) { Round.Rules().WritePlayer(out, Round.Players()[index], Round.Players()[0]); });
    }
    // The symbol is the second byte. For a spectator, for whom nothing is written, at() throws.
    int SymbolOf(int index) { return Of(index).at(1); }
    // The mark of the caught comes last and is recognised by its code alone. The list must not be
    // empty, so this can't be asked of a spectator.
    bool IsCaught(int index) { return Of(index).back() == static_cast<int>(ComponentCode::JkpTagged); }

    // Takes only those in play, in the order of their seats, so the first holder is the one with
    // the lowest index.
    std::vector<std::uint8_t> Holding(int symbol)
    {
        std::vector<std::uint8_t> holders;
        for (const RoundPlayer* const player : Round.Running())
            if (SymbolOf(player->Index) == symbol)
                holders.push_back(player->Index);
        return holders;
    }
};

TEST(TagTurns, GroupsAreEvenAndNobodyHoldsOneSymbolThreeTimesRunning)
{
    // The sizes test uneven division: two players leave one symbol without a holder, ten make 4, 3
    // and 3, sixteen make 6, 5 and 5.
    for (const std::string_view players : {"Ab", "Abcdefghij", "Abcdefghijklmnop"})
        for (std::uint32_t seed = 0; seed < 20; seed++) {
            TagField field(players, seed);
            // A string for each player that grows by one digit a turn, such as "1221", so that
            // three equal digits in a row mean the same symbol three times running.
            std::vector<std::string> dealt(players.size());
            for (int turn = 0; turn < TurnRules::Turns; turn++) {
                // A turn lasts 20 seconds; one second into it the new symbols are dealt.
                field.PlayTo(turn * 20 + 1);
                // With a braced list minmax returns copies, so both sizes outlive the temporary
                // lists they came from.
                const auto [least, most]
                    = std::minmax({field.Holding(1).size(), field.Holding(2).size(), field.Holding(3).size()});
                EXPECT_LE(most - least, 1u);
                for (int index = 0; std::string & symbols : dealt)
                    symbols += std::to_string(field.SymbolOf(index++));
            }
            EXPECT_THAT(dealt, Each(testing::Not(testing::ContainsRegex("111|222|333"))));
        }
}

TEST(TagTurns, OnlyAFreePlayersFirstCatchOfOneTheyBeatCountsAndTheNextShuffleFreesAll)
{
    // Six players make two of each symbol, and Z, who only watches, has the index 6.
    TagField field("Abcdef+Z");
    // The symbols are dealt during the intro already. These lists hold for the first turn only, as
    // the shuffle at 20 deals anew.
    const auto rocks = field.Holding(TagField::Rock), papers = field.Holding(TagField::Paper);
    const auto scissors = field.Holding(TagField::Scissors);
    constexpr int Spectator = 6;
    const auto tag = [&](int hunter, std::optional<std::uint8_t> prey) { return field.Send(hunter, CommandCode::Tag, prey); };

    // A turn opens with six seconds of shuffling, in which even a right catch earns nothing.
    field.PlayTo(5.9);
    EXPECT_EQ(tag(rocks[0], scissors[0]), 0) << "still shuffling";
    field.PlayTo(6);
    // In order: one who beats the rock, another rock, the hunter itself, a spectator, an index
    // nobody has, and no name at all. None of them may use up the hunter or the prey, as the
    // catches below still have to count.
    for (const std::optional<std::uint8_t> named :
        std::vector<std::optional<std::uint8_t>>{papers[0], rocks[1], rocks[0], Spectator, 200, {}})
        EXPECT_EQ(tag(rocks[0], named), 0);
    EXPECT_EQ(tag(Spectator, scissors[0]), 0);
    EXPECT_THAT(field.Of(Spectator), IsEmpty());

    EXPECT_EQ(tag(rocks[0], scissors[0]), 1);
    EXPECT_EQ(tag(rocks[1], scissors[0]), 0) << "caught already";
    EXPECT_EQ(tag(scissors[0], papers[0]), 0) << "the caught catch nobody";
    EXPECT_EQ(tag(scissors[1], papers[0]), 1);
    // One rock is caught here, but not rocks[0], whose point from before stays the earliest of the
    // three that were made.
    EXPECT_EQ(tag(papers[1], rocks[1]), 1);

    field.PlayTo(19.9);
    EXPECT_TRUE(field.IsCaught(scissors[0]));
    field.PlayTo(20);
    EXPECT_FALSE(field.IsCaught(scissors[0]));
    // Five turns of 20 seconds make 100. Three players have one point by then, and the time of the
    // point decides between them.
    field.PlayTo(99.9);
    EXPECT_FALSE(field.Round.HasEnded());
    field.PlayTo(100);
    EXPECT_TRUE(field.Round.Players()[rocks[0]].IsQualified()) << "the first to have one point";
}

TEST(TagTurns, AHuntWithoutPreyEndsEarly)
{
    // One player for each symbol, so a single catch leaves just one pair that can still hunt.
    TagField field("Abc");
    const int rock = field.Holding(TagField::Rock)[0], paper = field.Holding(TagField::Paper)[0];
    const int scissors = field.Holding(TagField::Scissors)[0];
    field.PlayTo(6);
    EXPECT_EQ(field.Send(rock, CommandCode::Tag, scissors), 1);
    field.PlayTo(12);
    EXPECT_TRUE(field.IsCaught(scissors)) << "the rock still runs from the paper";
    EXPECT_EQ(field.Send(paper, CommandCode::Tag, rock), 1);
    // Once the rock is caught only the paper is free and has nobody to hunt. The next shuffle
    // comes three seconds after that catch, at 12 + 3 = 15 instead of at 20.
    field.PlayTo(14.9);
    EXPECT_TRUE(field.IsCaught(rock));
    field.PlayTo(15);
    EXPECT_FALSE(field.IsCaught(rock));
}

struct CoinField : RoundOfTurns {
    struct Board {
        int Turn = 0, Layout = 0, Step = 0, Left = 0;
        StateList Values, Coins, Gates, Teleporters, HiddenCounts;
    };

    CoinField() : RoundOfTurns("SplitUp", "Ab+Z") {}

    // Reads the round's state as player 0 gets it. The fields have no names in the bytes, so the
    // order of the reads is the format.
    Board Read()
    {
        const StateList bytes = Written([&](EntityWriter& out) { Round.Rules().WriteRound(out, Round.Players()[0]); });
        constexpr int TableOfTwoAndCode = 10;
        FieldReader fields(ByteView(bytes).subspan(TableOfTwoAndCode));
        // Members in a braced list are initialised from left to right, so the turn is read before
        // the layout.
        Board board{.Turn = fields.ReadByte(), .Layout = fields.ReadByte()};
        EXPECT_EQ(fields.ReadByte(), 0);
        board.Step = fields.ReadByte();
        board.Left = fields.ReadUShort();
        // Read only to move on to the lists.
        fields.ReadUShort();
        for (StateList* const list : {&board.Values, &board.Coins, &board.Gates, &board.Teleporters, &board.HiddenCounts})
            *list = fields.ReadByteList();
        return board;
    }
};

TEST(CoinTurns, EachStepSendsOnlyTheListsThatTheClientMayActOn)
{
    CoinField field;
    // A turn takes 16 seconds: the board is shown from 0, the ways are open from 4, the coins can
    // be taken from 12. The numbers are how many counts are hidden in each of the five turns.
    for (int turn = 1; const int hidden : {0, 0, 2, 3, 4}) {
        const int began = (turn - 1) * 16;
        field.PlayTo(began + 1);
        const CoinField::Board first = field.Read();
        // Layouts are numbered from 1 in the bytes and from 0 in the table.
        const CoinBoard::Layout& layout = CoinBoard::Layouts.at(first.Layout - 1);
        // One second into a step of four leaves 3000 milliseconds.
        EXPECT_EQ(std::tuple(first.Turn, layout.Turn, first.Step, first.Left), std::tuple(turn, turn, 1, 3000));
        // There is one coin for each unit of the values: values of 3 and 2 would make five coins.
        // They stand at 2 while only shown, at 1 once they can be taken, and at 0 when gone.
        EXPECT_EQ(first.Coins, StateList(std::accumulate(first.Values.begin(), first.Values.end(), 0), 2));
        EXPECT_EQ(first.Gates.size() + first.Teleporters.size(), 0u);
        EXPECT_EQ(std::ranges::count(first.HiddenCounts, 1), hidden);

        field.PlayTo(began + 4);
        EXPECT_EQ(field.Read().Gates, StateList(layout.Gates, 1));
        // A pair has two ends, so two pairs make four open teleporters.
        EXPECT_EQ(std::ranges::count(field.Read().Teleporters, 1), std::ssize(layout.Pairs) * 2);

        field.PlayTo(began + 12);
        const CoinField::Board last = field.Read();
        EXPECT_EQ(last.Values, first.Values);
        EXPECT_EQ(last.Coins, StateList(first.Coins.size(), 1));
        // Lists whose step is over are sent empty, while the values stay the same for the whole
        // turn.
        EXPECT_EQ(last.Gates.size() + last.Teleporters.size() + last.HiddenCounts.size(), 0u);
        turn++;
    }
    field.PlayTo(80);
    EXPECT_TRUE(field.Round.HasEnded());
}

TEST(CoinTurns, WaysShutAndCoinsGoOnceAndOnlyInTheirStep)
{
    using enum CommandCode;
    constexpr int Spectator = 2;
    CoinField field;
    // The last turn begins at 64, so 69 lies in the step of the ways, from 68 to 76. It is too
    // early for coins, as the next line checks.
    field.PlayTo(69); // both layouts of the last turn have gates, and the pairs A and B
    EXPECT_EQ(field.Send(0, GetCoin, 0), 0);
    const CoinField::Board before = field.Read();
    // None of these may shut a way: a spectator, an index that no way has, and a command without
    // an index.
    for (const CommandCode code : {CrossDoor, CrossPortal}) {
        field.Send(Spectator, code, 0);
        field.Send(0, code, 99);
        field.Send(0, code, {});
    }
    EXPECT_EQ(field.Read().Gates, before.Gates);
    EXPECT_EQ(field.Read().Teleporters, before.Teleporters);

    // Gates shut one by one, so index 2 clears the third byte alone. Teleporters shut in pairs: 3
    // is one end of the second pair, so bytes 2 and 3 both go to 0.
    field.Send(1, CrossDoor, 2);
    field.Send(1, CrossPortal, 3);
    EXPECT_EQ(field.Read().Gates, (StateList{1, 1, 0, 1, 1, 1, 1, 1}));
    EXPECT_THAT(std::span<const std::uint8_t>(field.Read().Teleporters).first(4), testing::ElementsAre(1, 1, 0, 0));

    // 64 + 12, when the coins can be taken. The spectator asks first, and the player after it
    // still gets the coin, so the refused request hasn't taken it.
    field.PlayTo(76);
    EXPECT_EQ(field.Send(Spectator, GetCoin, 28), 0);
    EXPECT_EQ(field.Send(1, GetCoin, 28), 1);
    EXPECT_EQ(field.Send(0, GetCoin, 28), 0);
    // Coin 28 is the last on this board, as the line below shows, so 29 is one past the end.
    EXPECT_EQ(field.Send(0, GetCoin, 29), 0);
    EXPECT_EQ(field.Read().Coins.back(), 0);
}

} // namespace
} // namespace Kwex::Backend
