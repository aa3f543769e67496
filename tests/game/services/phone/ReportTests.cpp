#include "engine/base/Lists.h"
#include "engine/base/Text.h"
#include "framework/analytics/AnalyticsEvent.h"
#include "framework/logging/Log.h"
#include "framework/phone/ports/CrashReports.h"
#include "framework/phone/ports/UsageReports.h"
#include "game/domain/match/MatchModeConfig.h"
#include "game/domain/match/PlayerMatchResult.h"
#include "game/domain/match/RoundResult.h"
#include "game/domain/match/SessionConnectionInfo.h"
#include "game/domain/party/PartyUpdate.h"
#include "game/domain/player/AuthData.h"
#include "game/screens/consent/ConsentScene.h"
#include "game/services/analytics/EventCatalogue.h"
#include "game/services/analytics/IValdorAnalyticsService.h"
#include "game/services/match/IMatchService.h"
#include "game/session/IGameSession.h"
#include "game/session/IGameSessionService.h"
#include "tests/game/services/BootedGame.h"

#include <set>

namespace Kwex::Valdor {
namespace {

using testing::Contains;
using testing::Each;
using testing::ElementsAre;
using testing::EndsWith;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::Not;
using testing::SizeIs;
using testing::StartsWith;

class Reports : public GameServicesTest {
protected:
    static Ref<IValdorAnalyticsService> Analytics() { return Service<IValdorAnalyticsService>(); }

    /// Of the newest account.
    std::vector<std::string> AtTheBackend(const std::string& name = "") const
    {
        const std::string text = Backend.Control("events last " + name);
        std::vector<std::string> lines;
        for (const std::string_view line : Split(text, '\n'))
            if (!line.empty())
                lines.emplace_back(line);
        return lines;
    }

    void AwaitAtTheBackend(const std::string& name, std::size_t count = 1) const
    {
        StepUntil([&] { return AtTheBackend(name).size() >= count; });
    }

    void StandAtTheConsentAndReport()
    {
        RunningGame::LoadStartScene();
        AwaitScreen<ConsentScene>();
        Analytics()->GameShare(ShareType::Home);
        Log::E(Error("before the consent"));
        TakeErrors();
        StepFor(5);
    }

    /// The party is in a round of the game that is given.
    static Ref<PartyUpdate> InARound()
    {
        const Ref<PartyUpdate> update = Service<IMatchService>()->LastPartyUpdate();
        update->ConnectionInfo = MakeRef<SessionConnectionInfo>(2, SessionType::Cpr, "127.0.0.1", 1, Guid::New(), Guid::New());
        return update;
    }
};

TEST(EventCatalogue, SendsEachEventWhereItBelongs)
{
    std::map<Events::Sinks, int> counts;
#define ANALYTICS_EVENT(name, ...) counts[Events::name.To]++;
#include "game/services/analytics/EventCatalogue.inc"
#undef ANALYTICS_EVENT
    EXPECT_EQ(counts[Events::Sinks::Bi], 86);
    EXPECT_EQ(counts[Events::Sinks::AppsFlyer], 23);
    EXPECT_EQ(counts[Events::Sinks::Both], 3);
}

TEST_F(Reports, NothingLeavesOrIsKeptOfAPlayerWhoQuitsAtTheConsent)
{
    StandAtTheConsentAndReport();
    EXPECT_THAT(Simulator::Journal(), IsEmpty());
    EXPECT_THAT(Simulator::Of<ICrashReports>().Lines, IsEmpty());
    Quit();
    EXPECT_EQ(Backend.Calls("analytics/track"), 0);

    LaunchAndBoot();
    AwaitAtTheBackend("boot_finished");
    EXPECT_THAT(AtTheBackend("game_share"), IsEmpty());
}

TEST_F(Reports, AfterTheConsentWhatWaitedArrivesInOneSession)
{
    StandAtTheConsentAndReport();
    Tap("Modal/Panel/Action");
    StepUntil(RunningGame::HasBooted);
    AwaitAtTheBackend("boot_finished");

    EXPECT_THAT(AtTheBackend("game_share"), ElementsAre(HasSubstr(R"({"source_element":"Home","session_id":")")));
    EXPECT_THAT(Simulator::Journal(), Contains(StartsWith("report game_share source_element=Home")));
    EXPECT_THAT(Simulator::Journal(), Contains(StartsWith("attribution event game_share")));
    EXPECT_THAT(Simulator::Journal(), Not(Contains(StartsWith("attribution event boot_finished"))));
    std::set<std::string> sessions;
    for (const std::string& event : AtTheBackend())
        sessions.insert(event.substr(event.find("session_id")));
    EXPECT_THAT(sessions, SizeIs(1));

    const auto& crashLines = Simulator::Of<ICrashReports>().Lines;
    EXPECT_THAT(crashLines, Contains(HasSubstr("before the consent")).Times(1));
    EXPECT_THAT(crashLines, Each(Not(HasSubstr(Player()->AuthData->Token.ToString()))));
}

TEST_F(Reports, ABacklogOutlastsTheRunAndArrivesOnceAndInOrder)
{
    Backend.Control("fault analytics/track http 500");
    LaunchAndBoot();
    for (int number = 0; number < 250; number++) {
        Analytics()->NavModalEventOpened(std::to_string(number));
        if (number % 100 == 0)
            StepFor(3);
    }
    Quit();
    Backend.Control("clear");
    LaunchAndBoot();
    AwaitAtTheBackend("boot_finished", 2);

    const std::vector<std::string> events = AtTheBackend("nav_modal_event_opened");
    ASSERT_THAT(events, SizeIs(250));
    for (int number = 0; number < 250; number++)
        ASSERT_THAT(events[number], HasSubstr(fmt::format(R"("event_id":"{}")", number)));
    EXPECT_THAT(AtTheBackend().at(0), HasSubstr("player_created"));
}

TEST_F(Reports, NoneOfAnErasedAccountGoesOutUnderTheNext)
{
    Backend.Control("fault analytics/track http 500");
    LaunchAndBoot();
    StepFor(3);
    Analytics()->NavModalEventOpened("stored");
    StepFor(1);
    Analytics()->NavModalEventOpened("in memory");
    EXPECT_TRUE(Await(Service<IAccountService>()->EraseAccount()).Ok);
    Quit();
    Backend.Control("clear");
    LaunchAndBoot();
    AwaitAtTheBackend("boot_finished");
    EXPECT_THAT(AtTheBackend("nav_modal_event_opened"), IsEmpty());
}

TEST_F(Reports, MilestonesCountAcrossRunsAndGoToAttributionAlone)
{
    const auto completeMatch = [] {
        TakeReports();
        Analytics()->OnGameplayComplete(*InARound(), nullptr, nullptr, TimeSpan::FromSeconds(61.9));
        return TakeReports();
    };
    LaunchAndBoot();
    EXPECT_THAT(completeMatch(),
        ElementsAre(
            HasSubstr("game_time_elapsed=61 game_succeeded=False rounds_won=0 gold_won=0 party_size=1"), "gameplay_complete_1"));
    Step();
    EXPECT_THAT(Simulator::Journal(), Contains(StartsWith("attribution event gameplay_complete_1")));

    Restart();
    for (int match = 2; match <= 6; match++)
        EXPECT_THAT(completeMatch(), SizeIs(match == 5 ? 2 : 1)) << match;
    AwaitAtTheBackend("gameplay_complete", 6);
    EXPECT_THAT(AtTheBackend("gameplay_complete_1"), IsEmpty());
}

TEST_F(Reports, ARoundCarriesItsContextAndTheModesRecordOnce)
{
    LaunchAndBoot();
    TakeReports();
    Analytics()->PlayerKnockout({}, -1, 0, 0, 0, "Fall");
    EXPECT_THAT(TakeReports(), IsEmpty()) << "no round is on";

    const Ref<PartyUpdate> update = InARound();
    const Ref<IGameSession> session = Service<IGameSessionService>()->CreateSession(update->ConnectionInfo);
    const auto result = MakeRef<RoundResult>(
        2, std::vector{MakeRef<RoundResultPlayer>(Player()->Id, "Me", 0, 0, 0)}, std::vector<Ref<RoundResultPlayer>>(), false);
    Analytics()->PlayerKnockout(TimeSpan::FromSeconds(9), -1, 1, 2.345F, -3, "Fall");
    Analytics()->NewMiniGameRecord(TimeSpan::FromSeconds(1.2345), RecordType::Weekly);
    Analytics()->NewMiniGameRecord(7, RecordType::NoRecord);
    Analytics()->SetRoundCompleteExtraParams({{"finish_time", 12}, {"record", RecordType::AllTime}});
    Analytics()->OnRoundComplete(*update, *result, TimeSpan::FromSeconds(30), *session);
    Analytics()->OnRoundComplete(*update, *result, TimeSpan::FromSeconds(30), *session);
    EXPECT_THAT(TakeReports(),
        ElementsAre(EndsWith("game_time_elapsed=9 eliminate_mechanic=Fall position=1.00, 2.35, -3.00 section_number=-1"),
            EndsWith("new_value=1234 type=Weekly"),
            testing::AllOf(StartsWith("round_complete minigame_id=Cpr"),
                HasSubstr("spectating=False game_time_elapsed=30 round_classified=True"),
                HasSubstr(R"("skill_slot_2":null,"all_skills":[)"),
                EndsWith(R"("specific_game_params":{"finish_time":12,"record":"AllTime"}})")),
            "round_complete_1", EndsWith(R"("specific_game_params":""})")));
}

} // namespace
} // namespace Kwex::Valdor
