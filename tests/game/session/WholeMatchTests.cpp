#include "engine/base/Text.h"
#include "game/domain/player/GameRecords.h"
#include "game/domain/player/PlayerStats.h"
#include "game/session/components/AbilityComponents.h"
#include "game/session/components/MovementComponents.h"
#include "tests/support/ScriptedPlayer.h"

namespace Kwex::Valdor {

// Scripted players against the real backend, in real time.
namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::SizeIs;
using enum GameStateValue;

class WholeMatch : public EngineTest {
protected:
    WholeMatch()
    {
        for (const char* const line :
            {"round-games Cpr Cpr Cpr", "round-seed 7", "match-wait 500", "round-intro 200", "round-pause 1000"})
            Backend.Control(line);
    }

    static void Until(const std::function<bool()>& condition, std::source_location place = std::source_location::current())
    {
        if (!Orbis::StepUntil(condition, Patience, Pace::Real))
            throw Error(fmt::format("What line {} waits for did not come.", place.line()));
    }

    static void AwaitPlay(const ScriptedPlayer& player, int round)
    {
        Until([&] { return player.IsIn(round, Ongoing); });
    }

    static void AwaitOwnVerdict(ScriptedPlayer& player, int round)
    {
        Until([&] { return player.Seen[round].contains(*player.OwnId); });
    }

    static void AwaitHome(const ScriptedPlayer& player)
    {
        Until([&] { return player.Road.back() == "Forming"; });
    }

    static float PlaceOf(const ScriptedPlayer& watcher, std::uint32_t serverId)
    {
        for (const auto& position : watcher.Entities()->ListComponents<Ecs::ServerPosition3>())
            if (position->GetComponent<Ecs::ServerId>().Value == serverId)
                return position->Value.z;
        return 0;
    }

    static void AwaitMovement(const ScriptedPlayer& watcher, std::uint32_t serverId)
    {
        Until([&] { return PlaceOf(watcher, serverId) != 0; });
        const float before = PlaceOf(watcher, serverId);
        Until([&] { return PlaceOf(watcher, serverId) != before; });
    }

    /// Both in the first round's play, with seven bots each.
    void Meet()
    {
        Bia.emplace(Backend, "Bia");
        Ana.GetReady();
        Bia->GetReady();
        AwaitPlay(Ana, 1);
        AwaitPlay(*Bia, 1);
    }

    LocalBackend Backend;
    ScriptedPlayer Ana{Backend, "Ana"};
    std::optional<ScriptedPlayer> Bia;
};

class ClassicForTwo : public WholeMatch, public testing::WithParamInterface<std::string> {};

TEST_P(ClassicForTwo, IsPlayedFromReadyToFormingAndAgainFromItsRecording)
{
    Backend.Control("udp all " + GetParam());
    Backend.Control("equip " + Ana.Id() + " Banana:1");
    const int coinsBefore = Ana.Account()->Bank->Coins;
    const TimeSpan start = Clock::Current().RealTime();
    Ana.OnStep = [start](const std::string& step) {
        fmt::print("{:6.2f} s  {}\n", (Clock::Current().RealTime() - start).TotalSeconds(), step);
    };
    const auto replay = Ana.Phone.Get<IReplayService>();
    replay->Toggle();

    Meet();
    EXPECT_THAT(Ana.With<Ecs::PlayerTag>(), SizeIs(16));
    ASSERT_THAT(Ana.Bots, SizeIs(7));
    ASSERT_THAT(Bia->Bots, SizeIs(7));
    AwaitMovement(Ana, Bia->Bots.begin()->first);
    AwaitMovement(*Bia, Ana.Bots.begin()->first);
    for (int count = 0; count < 5; count++)
        Ana.Output()->SendCreateAbilityCommand(AbilityName::Banana, {count, 0, 0}, *Ana.OwnId);
    Until([&] { return Bia->With<Ecs::Banana>().size() >= 5; });

    // Both come through the first round, Bia falls in the second and watches Ana win the third.
    for (int round = 1; round <= 3; round++) {
        AwaitPlay(Ana, round);
        AwaitPlay(*Bia, round);
        if (round == 1)
            Bia->Qualify();
        if (round == 2)
            Bia->Fall();
        if (round < 3)
            AwaitOwnVerdict(*Bia, round);
        Ana.Qualify();
        AwaitOwnVerdict(Ana, round);
        Ana.QualifyBots();
        Bia->QualifyBots();
        Until([&] { return Bia->IsIn(round, EndGame); });
        EXPECT_THAT(Bia->With<Ecs::Banana>(), SizeIs(round == 1 ? 5 : 0)); // however often each command was sent
    }
    AwaitHome(Ana);
    AwaitHome(*Bia);
    replay->Toggle();

    std::vector<std::string> road{
        "FindingMatch", "round 1", "round result", "round 2", "round result", "round 3", "final result", "won", "Forming"};
    EXPECT_EQ(Ana.Road, road);
    EXPECT_EQ(ReplaceAll(Join(Bia->Road, ","), "lost", "won"), Join(road, ","));
    EXPECT_EQ(Ana.Seen, Bia->Seen);
    for (const auto& [round, field, places] : {std::tuple(1, 16, 10), std::tuple(2, 10, 5), std::tuple(3, 5, 1)}) {
        EXPECT_THAT(Ana.Seen[round], SizeIs(field));
        EXPECT_THAT(Ana.Seen[round], testing::Contains(testing::Pair(testing::_, true)).Times(places));
    }
    EXPECT_EQ(Ana.Match()->PlayerMatchResult()->Reward.Coins, 180);
    EXPECT_EQ(Bia->Match()->PlayerMatchResult()->Reward.Coins, 70);
    EXPECT_GE(Ana.Account()->Bank->Coins, coinsBefore + 180);
    EXPECT_EQ(Ana.Account()->Stats->TotalWins, 1);
    EXPECT_THAT(Ana.Account()->Stats->GameRecords->TimeRecords, SizeIs(1));

    Ana.OnStep("-- the recording, loading more slowly");
    Backend.Control("udp-silence all on");
    const Ref<PlayerMatchResult> live = Ana.Match()->PlayerMatchResult();
    Ana.Seen.clear();
    Ana.Road.clear();
    Ana.LoadingTime = TimeSpan::FromSeconds(1);
    replay->Play();
    StepUntil([&] { return !replay->Playing(); });
    EXPECT_EQ(Ana.Seen, Bia->Seen);
    EXPECT_EQ(Ana.Road, road);
    EXPECT_NE(Ana.Match()->PlayerMatchResult(), live);
    EXPECT_EQ(WriteRecord(Ana.Match()->PlayerMatchResult()), WriteRecord(live));
}

INSTANTIATE_TEST_SUITE_P(, ClassicForTwo, testing::Values("loss 0", "loss 20 delay 100 jitter 30 doubles 20 seed 3"),
    [](const auto& network) { return network.index == 0 ? "Clean" : "Lossy"; });

TEST_F(WholeMatch, ALonePlayerWhoFallsAtOnceHostsTheBotsUpToThePodium)
{
    Ana.GetReady();
    for (int round = 1; round <= 3; round++) {
        AwaitPlay(Ana, round);
        if (round == 1)
            Ana.Fall();
        else
            EXPECT_TRUE(Ana.With<Ecs::Spectator>().contains(*Ana.OwnId));
        Ana.QualifyBots();
    }
    AwaitHome(Ana);
    EXPECT_THAT(Ana.Road,
        ElementsAre(
            "FindingMatch", "round 1", "round result", "round 2", "round result", "round 3", "final result", "lost", "Forming"));
    EXPECT_EQ(Ana.Account()->Stats->TotalMatches, 1);
}

TEST_F(WholeMatch, StandingStillAmongStuckBotsEndsAsALoss)
{
    Backend.Control("round-limit 300");
    Ana.GetReady();
    Until([&] { return Contains(Ana.Road, "Forming"); });
    EXPECT_THAT(Ana.Road, testing::Contains("lost").Times(1));
    EXPECT_THAT(Ana.Road, testing::Not(testing::Contains("aborted")));
    EXPECT_EQ(Ana.Account()->Stats->TotalMatches, 1);
}

TEST_F(WholeMatch, LeavingInAnyPhaseGivesOneResult)
{
    int matches = 0;
    for (const GameStateValue phase : {Connecting, PlayingIntro, Ongoing, EndGame}) {
        Backend.Control("round-games Cpr");
        Backend.Control(phase == EndGame ? "round-limit 300" : "round-limit 60000");
        Ana.Road.clear();
        Ana.Session = nullptr;
        Ana.GetReady();
        Until([&] { return phase == Connecting ? bool(Ana.Session) : Ana.IsIn(1, phase); });
        Ana.Leave();
        AwaitHome(Ana);
        EXPECT_THAT(Ana.Road, testing::Contains("lost").Times(1));
        EXPECT_EQ(Ana.Account()->Stats->TotalMatches, ++matches);
    }
}

TEST_F(WholeMatch, ARejoinedAndARestartedClientCatchUpAndStillCount)
{
    Meet();
    Bia->Output()->SendCommand(CommandType::Qualify, Bia->Bots.begin()->first); // uses up her first reliable id
    Until([&] { return Ana.Seen[1].size() == 1; });
    Bia.emplace(Backend, "Bia");
    AwaitPlay(*Bia, 1);

    Backend.Control("udp-forget " + Ana.Id());
    Until([&] { return Ana.Joins == 2; });
    Ana.Qualify();
    Bia->Qualify();
    Until([&] { return Ana.Seen[1].size() == 3 && Bia->Seen[1].size() == 3; });
    EXPECT_EQ(Ana.Seen, Bia->Seen);
    EXPECT_EQ(Ana.With<Ecs::Player>(), Bia->With<Ecs::Player>());
}

TEST_F(WholeMatch, AHostThatStopsTickingOrLeavesLosesItsBots)
{
    Meet();
    Ana.Output()->SendCommand(CommandType::Eliminate, *Bia->OwnId); // not hers to say
    const TimeSpan start = Clock::Current().RealTime();
    Bia->IsSilent = true;
    Until([&] { return Ana.Bots.size() == 14; });
    EXPECT_LT((Clock::Current().RealTime() - start).TotalSeconds(), 3);

    Backend.Control("bots-to " + Bia->Id());
    Bia->IsSilent = false;
    Until([&] { return Ana.Bots.empty(); });
    Bia->Leave();
    Until([&] { return Ana.Bots.size() == 14 && Ana.With<Ecs::Player>().size() == 15; });
    EXPECT_THAT(Ana.Seen[1], testing::IsEmpty());
    EXPECT_THAT(Ana.Road, ElementsAre("FindingMatch", "round 1"));
}

TEST_F(WholeMatch, APartyMemberWhoLosesTheHubAbortsNobodysRound)
{
    Bia.emplace(Backend, "Bia");
    Bia->Match()->SendJoin(Ana.Match()->LastPartyUpdate()->Code, {});
    Until([&] { return Ana.Match()->LastPartyUpdate()->Slots.size() == 2; });
    Ana.GetReady();
    Until([&] { return Bia->Match()->LastPartyUpdate()->Slots.back()->Ready; }); // a change of mode would undo Bia's
    Bia->Match()->SendReady();
    AwaitPlay(Ana, 1);

    Bia.reset();
    Until([&] { return Ana.Bots.size() == 14; });
    Ana.Qualify();
    AwaitOwnVerdict(Ana, 1);
    EXPECT_THAT(Ana.Road, ElementsAre("FindingMatch", "round 1"));
}

TEST_F(WholeMatch, AnEndThatTheHubCouldNotTellComesOnceWithTheNextConnection)
{
    Until([&] { return bool(Ana.Match()->LastPartyUpdate()); });
    Backend.Control("hub-freeze on");
    Backend.Control("match " + Ana.Id() + " 1");
    Backend.Control("hub-freeze off");
    for (int connection = 1; connection <= 2; connection++) {
        Backend.Control("hub-drop");
        Until([&] { return Backend.Calls("PartyUpdateRequest") > connection; });
        const auto answer = Ana.Match()->SendRequestAndWaitPartyUpdate(); // behind which the client's receipt has gone out
        Until([&] { return answer.IsDone(); });
        EXPECT_THAT(Ana.Road, ElementsAre("final result", "won"));
    }
}

TEST_F(WholeMatch, RubbishFromTheServerCostsARejoinButNotTheRound)
{
    Ana.GetReady();
    AwaitPlay(Ana, 1);
    Backend.Control("udp-raw all 09 00 02 00 00 00 70 03 FC"); // cut short
    Backend.Control("udp-raw all FF FF FF");
    Until([&] { return Ana.Joins == 2; });
    Ana.Qualify();
    AwaitOwnVerdict(Ana, 1);
    EXPECT_THAT(TakeErrors(),
        testing::UnorderedElementsAre(HasSubstr("invalid PacketType value: [255]"), HasSubstr("invalid read from packet")));
}

} // namespace

} // namespace Kwex::Valdor
