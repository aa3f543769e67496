#include "backend/match/rules/flags/FlagRules.h"
#include "backend/match/rules/flags/Teams.h"
#include "tests/backend/match/Field.h"

#include <gmock/gmock.h>

namespace Kwex::Backend {
namespace {

using enum CommandCode;

/// A and b play against C and d.
class FlagPitch {
public:
    explicit FlagPitch(std::string_view game = "CaptureTheFlagRemake") : Played(SetUpField(game, "ACbd+E", 2))
    {
        Played.BeginIntro();
        Wait(Played.Setup.Settings.Intro.TotalSeconds());
    }

    RoundPlayer& operator[](char letter) { return *Played.FindPlayer(IdOfLetter(letter)); }
    FlagRules& Rules() const { return static_cast<FlagRules&>(Played.Rules()); }
    void Wait(double seconds) { Played.Tick(Played.Now() + TimeSpan::FromSeconds(seconds)); }

    /// Gives what the server sends back.
    std::vector<CommandCode> Say(char who, CommandCode code, std::optional<std::uint8_t> value = {}, std::string text = {})
    {
        Played.TakeCommand((*this)[who], {code, value, std::move(text)});
        return Orbis::Select(std::exchange(Played.OneOffs, {}), &OneOff::Code);
    }
    bool Captures(char who)
    {
        const bool isConfirmed = !Say(who, Capture).empty();
        if (isConfirmed)
            Rules().OnSent((*this)[who], CaptureConfirmation, true);
        return isConfirmed;
    }
    void BringHome(char who, std::uint8_t base)
    {
        Say(who, Grab, base);
        ASSERT_TRUE(Captures(who));
    }
    std::vector<CommandCode> AnswerRight(char who)
    {
        const FlagRules::Hint hint = Rules().RightWordFor((*this)[who]).value();
        return Say(who, PindoAnswer, hint.Category, hint.Word);
    }

    Round Played;
};

TEST(FlagRounds, TeamsAreEvenAndKeepAPartyTogetherWhereItFits)
{
    const struct {
        std::string_view Field, Party, Sides;
    } cases[] = {
        {"ABcdefgh", "", "01011001"},
        {"ABCdefgh", "AB", "00111010"},
        {"ABCDEfgh", "ABCDE", "00011110"},
        {"ABCDEFgh", "ABCDEF", "00011101"},
        {"ABCDEFgh", "ABCDE", "00001111"},
        {"Abc+D", "", "011"},
    };
    for (const auto& [field, party, wanted] : cases) {
        RoundSetup setup = SetUpField("CaptureTheFlagRemake", field, 1);
        for (Entrant& player : setup.Players)
            player.Party = party.find(player.Name) == party.npos ? Guid() : IdOfLetter('p');
        const Round round(setup);
        std::string sides;
        for (const auto& [entity, side] : FormTeams(round.Players()))
            sides += std::to_string(side);
        EXPECT_EQ(sides, wanted) << field;
    }
}

TEST(FlagRounds, OnlyAFreeRivalTacklesAndOnlyOnceTheCarrierIsOpen)
{
    const struct {
        char Tackler;
        double After;
        bool HasFlagToo, Works;
    } cases[]
        = {{'C', 2, false, true}, {'C', 1, false, false}, {'b', 2, false, false}, {'C', 2, true, false}, {'E', 2, false, false}};
    for (const auto& [tackler, after, hasFlagToo, works] : cases) {
        FlagPitch pitch;
        pitch.Say('A', Grab, 0);
        pitch.Say(tackler, Grab, hasFlagToo ? 1 : 0); // the first base is blank now
        pitch.Wait(after);
        pitch.Say(tackler, Tackle, pitch['A'].Index);
        pitch.Say('A', Grab, 2); // dizzy, or with its hands full
        EXPECT_EQ(pitch.Captures('A'), !works) << tackler << after << hasFlagToo;
    }
}

TEST(FlagRounds, AConfirmationComesOnceBeatsALaterTackleAndIsRepeatedForANewDriver)
{
    FlagPitch pitch;
    pitch.Say('A', Grab, 0);
    pitch.Wait(2);
    EXPECT_EQ(pitch.Say('A', Capture), std::vector{CaptureConfirmation});
    EXPECT_TRUE(pitch.Say('A', Capture).empty());
    pitch.Say('C', Tackle, pitch['A'].Index);

    pitch.Rules().OnSent(pitch['A'], CaptureConfirmation, false);
    EXPECT_EQ(std::exchange(pitch.Played.OneOffs, {}).size(), 1);
    pitch.Rules().OnSent(pitch['A'], CaptureConfirmation, true);
    pitch.BringHome('A', 1); // not dizzy
}

TEST(FlagRounds, ALetterScoresOnceAndAnythingElseIsWrongOrIgnored)
{
    FlagPitch pitch;
    pitch.Say('A', Grab, 200);
    pitch.Say('A', Tackle, 200);
    pitch.Say('b', Score);
    EXPECT_FALSE(pitch.Captures('A'));
    pitch.BringHome('A', 0);
    const FlagRules::Hint hint = pitch.Rules().RightWordFor(pitch['A']).value();

    pitch.Say('A', Score);
    EXPECT_EQ(pitch.Say('A', PindoAnswer, 200, hint.Word), std::vector{Wrong});
    EXPECT_EQ(pitch.Say('A', PindoAnswer, 0, "\xff\xc3"), std::vector{Wrong});
    EXPECT_EQ(pitch.AnswerRight('A'), std::vector{Correct});
    EXPECT_TRUE(pitch.Say('A', PindoAnswer, 0, hint.Word).empty());
    EXPECT_EQ(pitch['A'].Points + pitch['b'].Points, 1);

    pitch.BringHome('A', 1);
    EXPECT_EQ(pitch.Rules().RightWordFor(pitch['A'])->Category, 1);
}

TEST(FlagRounds, OfEqualScoresTheEarlierWinsButNotWithNobodyLeft)
{
    for (const bool doWinnersLeave : {false, true}) {
        FlagPitch pitch;
        pitch.Rules().AreScoresFree = true;
        pitch.Say('d', Score);
        pitch.Say('b', Score);
        if (doWinnersLeave) {
            pitch.Played.Leave(pitch['C']);
            pitch.Played.Leave(pitch['d']);
        } else {
            pitch.Wait(100);
        }
        EXPECT_TRUE(pitch.Played.HasEnded());
        EXPECT_EQ(pitch['A'].IsQualified(), doWinnersLeave);
        EXPECT_EQ(pitch['C'].IsQualified(), !doWinnersLeave);
    }
}

TEST(FlagRounds, OnTimeTheCategoriesOpenAgainAndTheLeadersWinAtZero)
{
    FlagPitch pitch("SnagTheFlagSub");
    for (int word = 0; word < 7; word++) {
        pitch.BringHome('C', 0);
        EXPECT_EQ(pitch.Rules().RightWordFor(pitch['C'])->Category, word % 6);
        EXPECT_EQ(pitch.AnswerRight('C'), std::vector{Correct});
        pitch.Wait(5);
    }
    EXPECT_FALSE(pitch.Played.HasEnded());
    pitch.Wait(5);
    EXPECT_TRUE(pitch['d'].IsQualified());
    EXPECT_TRUE(pitch['A'].IsEliminated());
}

} // namespace
} // namespace Kwex::Backend
