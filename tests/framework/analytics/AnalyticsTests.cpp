/*
 * Follows analytics events from the hub through its sinks to the backend, Firebase and
 * attribution. The hub fixture collects events in memory sinks, the backend fixture replaces the
 * API caller with a recorder of batches, and the last tests read what simulated ports have
 * received. Nothing is delivered until its receiver is ready, so most tests track an event first
 * and then enable, initialize or start the receiver. The tests move time themselves, by stepping
 * frames or setting the clock.
 */
#include "engine/base/Lists.h"
#include "engine/base/Records.h"
#include "framework/analytics/AnalyticsService.h"
#include "framework/analytics/BackendAnalyticsSink.h"
#include "framework/api/IApiCaller.h"
#include "framework/phone/attribution/AppsFlyerManager.h"
#include "framework/phone/firebase/FirebaseAnalyticsSink.h"
#include "framework/phone/firebase/FirebaseManager.h"
#include "framework/phone/ports/FirebaseCore.h"
#include "framework/storage/DatabaseManager.h"
#include "tests/support/ServiceTest.h"

namespace Kwex::Tamber {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::SizeIs;

// Keeps the references it is handed, so a test can compare the very event objects that two sinks
// received.
struct KeepingSink : Shared, IAnalyticsSink {
    void TrackEvent(Ref<AnalyticsEvent> event) override { Events.push_back(event); }
    void TakeDown() override { IsDown = true; }

    std::vector<Ref<AnalyticsEvent>> Events;
    bool IsDown = false;
};

// Throws from both calls, with a different message for each, so the list of errors shows which
// call failed.
struct FailingSink final : KeepingSink {
    void TrackEvent(Ref<AnalyticsEvent>) override { throw Error("no room"); }
    void TakeDown() override { throw Error("stuck"); }
};

class AnalyticsHub : public ServiceTest {
protected:
    // Starts the application first, because the hub is built with a service taken from it. The hub
    // comes back not yet enabled; each test decides when to call Enable.
    Ref<AnalyticsService> Make(std::vector<Ref<IAnalyticsSink>> sinks)
    {
        Start();
        return Add<IAnalyticsService, AnalyticsService>(Application->GetService<IBaseApplicationService>(), std::move(sinks));
    }

    // Needs at least one event in Sink and a session_id on the last one, since neither is checked
    // before it is dereferenced.
    std::string LastSession() const { return *Sink->Events.back()->Parameters().Find("session_id")->Value; }

    const Ref<KeepingSink> Sink = MakeRef<KeepingSink>();
};

TEST_F(AnalyticsHub, HoldsEventsUntilItIsEnabledAndGivesEachSinkACopyOfItsOwn)
{
    // A type of its own gives this sink another typeid, so a default parameter can be aimed at it
    // and pass Sink by.
    struct OtherSink final : KeepingSink {};
    const auto other = MakeRef<OtherSink>();
    const auto hub = Make({Sink, other});
    hub->AddDefaultParameter("only", [] { return 7; }, std::vector<std::type_index>{typeid(OtherSink)});
    // The names are deliberately not in alphabetical order, to show that the order given is kept.
    // The float must come out as "0.1", not as the longer decimal that widening 0.1F to double
    // would give.
    const auto event = MakeRef<AnalyticsEvent>("early", AnalyticsParameters{{"z", "1"}, {"a", 0.1F}})->ToBi();
    hub->TrackEvent(event);
    // Time passes before the check, so an event that was merely delayed by a frame would show up
    // here.
    StepFor(1);
    EXPECT_THAT(Sink->Events, IsEmpty());

    hub->Enable();
    const auto namesIn = [](const KeepingSink& sink) {
        return Select(sink.Events.at(0)->Parameters(), &AnalyticsParameters::value_type::first);
    };
    // An event's own parameters come first, then the session, then the defaults meant for that
    // type of sink.
    EXPECT_THAT(namesIn(*Sink), ElementsAre("z", "a", "session_id"));
    EXPECT_THAT(namesIn(*other), ElementsAre("z", "a", "session_id", "only"));
    EXPECT_EQ(Sink->Events[0]->Parameters().Find("a")->Value, "0.1");
    EXPECT_EQ(Sink->Events[0]->Date, Clock::UtcNow());
    // Both sinks got the same tracked event, yet the ids differ, so each copy has an identity of
    // its own. The BI mark survives the copying.
    EXPECT_NE(Sink->Events[0]->Id, other->Events[0]->Id);
    EXPECT_TRUE(Sink->Events[0]->SendToBi);
    EXPECT_THROW(hub->Enable(), InvalidOperationError);

    hub->Shutdown();
    // After Shutdown a tracked event is dropped silently, whereas enabling again is an error.
    hub->TrackEvent(MakeRef<AnalyticsEvent>("late"));
    EXPECT_THAT(Sink->Events, SizeIs(1));
    EXPECT_THROW(hub->Enable(), InvalidOperationError);
}

TEST_F(AnalyticsHub, AFailingSinkCostsTheOthersNothing)
{
    // The failing sink stands first, so Sink is reached only if the hub carries on after an
    // exception.
    const auto hub = Make({MakeRef<FailingSink>(), Sink});
    hub->TrackEvent(MakeRef<AnalyticsEvent>("one"));
    hub->TrackEvent(MakeRef<AnalyticsEvent>("two"));
    hub->Enable();
    Stop();
    EXPECT_THAT(Sink->Events, SizeIs(2));
    EXPECT_TRUE(Sink->IsDown);
    // One "no room" for each of the two events, then "stuck" from taking the sinks down.
    EXPECT_THAT(TakeErrors(), ElementsAre("no room", "no room", "stuck"));
}

TEST_F(AnalyticsHub, MoreThanHalfAnHourInTheBackgroundBeginsASession)
{
    const auto hub = Make({Sink});
    hub->Enable();
    // Pauses, moves the clock, resumes, then tracks an event so that LastSession has a fresh one
    // to read. It relies on the hub being the first pause listener.
    const auto sessionAfter = [&](TimeSpan away) {
        Application->PauseListeners.at(0)->DidPause().Forget();
        Clock::Current().SetDate(Clock::UtcNow() + away);
        Application->PauseListeners.at(0)->DidResume().Forget();
        hub->TrackEvent(MakeRef<AnalyticsEvent>("back"));
        return LastSession();
    };
    const std::string first = sessionAfter({});
    // The limit itself still belongs to the old session: exactly 30 minutes keeps it, and the
    // smallest step beyond begins a new one.
    EXPECT_EQ(sessionAfter(TimeSpan::FromMinutes(30)), first);
    EXPECT_NE(sessionAfter(TimeSpan::FromMinutes(30) + TimeSpan{1}), first);
}

/// Answers each batch as the test says, and keeps its events' names.
struct BatchTaker final : Shared, IApiCaller {
    void SetupToken(Guid) override {}
    void SetupLanguage(std::string) override {}
    void SetupCountry(std::string) override {}
    void SetApiResponseListener(IApiResponseListener*) override {}
    void RemoveApiResponseListener(const IApiResponseListener&) override {}

    // The names are recorded before the outcome is decided, so refused and throwing attempts count
    // as batches too. AwaitBatches depends on that.
    Task<ApiResponse> Send(ServiceEndPointCode, HttpData data, WithToken, const Type*) override
    {
        std::vector<std::string>& names = Batches.emplace_back();
        const Json batch = Json::Parse(data.Data().at(0).Json, "batch");
        for (const Json& event : batch.Items)
            names.push_back(event.Find("Name")->Text);
        if (Throws)
            throw InvalidOperationError("no token");
        co_return ApiResponse{.Ok = Accepts};
    }

    std::vector<std::vector<std::string>> Batches;
    bool Accepts = true;
    bool Throws = false;
};

class BackendSink : public ServiceTest {
protected:
    // Changes a copy of the utilities, so the sink talks to the recorder but still shares the
    // database that Store and Stored use.
    BackendSink()
    {
        Start();
        ServiceUtils utils = Utils;
        utils.ApiCaller = Api;
        Sink = MakeRef<BackendAnalyticsSink>(utils);
    }

    // Adds the BI mark, without which the backend sink ignores an event.
    void Track(const std::string& name) const { Sink->TrackEvent(MakeRef<AnalyticsEvent>(name)->ToBi()); }
    // Waits for an exact number. Batches never shrinks, so if the sink sent more than expected
    // between two checks the condition could no longer come true.
    void AwaitBatches(std::size_t count) const
    {
        StepUntil([&] { return Api->Batches.size() == count; });
    }

    // Backdates the event before storing it: an age of three days makes it look as if it was
    // tracked three days ago.
    void Store(const std::string& name, TimeSpan age) const
    {
        const auto event = MakeRef<AnalyticsEvent>(name);
        event->Date = event->Date - age;
        Utils.DatabaseManager->StoreLater(event);
    }

    std::vector<std::string> Stored() const
    {
        return Select(Utils.DatabaseManager->CreateSession().GetRepository<AnalyticsEvent>().ListAll(), &AnalyticsEvent::Name);
    }

    const Ref<BatchTaker> Api = MakeRef<BatchTaker>();
    Ref<BackendAnalyticsSink> Sink;
};

TEST_F(BackendSink, FillsABatchWithStoredEventsFirst)
{
    // 30 stored and 90 fresh events make 120, more than the 100 a batch may hold, so at least two
    // batches are needed. The unmarked event in between must not add to the sum.
    for (int i = 0; i < 30; i++)
        Store("stored", {});
    Sink->TrackEvent(MakeRef<AnalyticsEvent>("not for the backend"));
    for (int i = 0; i < 90; i++)
        Track("fresh");
    StepUntil([&] { return Sum(Api->Batches, [](const auto& batch) { return batch.size(); }) == 120; });
    // Indexes 29 and 30 are the seam: the 30 stored events fill 0 to 29 and the fresh ones follow.
    EXPECT_EQ(Api->Batches[0].at(29), "stored");
    EXPECT_EQ(Api->Batches[0].at(30), "fresh");
    EXPECT_THAT(Api->Batches, testing::Each(SizeIs(testing::Le(100))));
    // What the backend accepted has also left the database.
    EXPECT_THAT(Stored(), IsEmpty());
}

TEST_F(BackendSink, AFailureStoresWhatIsNewDropsWhatIsOldAndRestsTwoSeconds)
{
    // The two ages lie on either side of the limit: after a refusal the event of three days is
    // gone and the one of two days is kept.
    Store("old", TimeSpan::FromDays(3));
    Store("recent", TimeSpan::FromDays(2));
    Api->Accepts = false;
    Track("first");
    AwaitBatches(1);
    EXPECT_THAT(Stored(), ElementsAre("recent", "first"));

    Api->Accepts = true;
    Track("resting");
    // Waits out the rest of two seconds. Its end alone sends nothing; it takes the next tracked
    // event to start a batch, which then carries everything held so far.
    StepFor(2.1);
    EXPECT_THAT(Api->Batches, SizeIs(1));
    Track("last");
    AwaitBatches(2);
    EXPECT_THAT(Api->Batches[1], ElementsAre("recent", "first", "resting", "last"));
}

TEST_F(BackendSink, AnErrorLosesNothingAndAllowsTheNextAttempt)
{
    // An exception differs from a refusal in that it is also reported as an error. The event is
    // kept and goes out with the next one.
    Api->Throws = true;
    Track("first");
    AwaitBatches(1);
    EXPECT_THAT(TakeErrors(), ElementsAre("no token"));
    Api->Throws = false;
    Track("second");
    AwaitBatches(2);
    EXPECT_THAT(Api->Batches[1], ElementsAre("first", "second"));
}

using OutsideSinks = EngineTest;

TEST_F(OutsideSinks, FirebaseGetsWhatItTakesOnceItRunsAndKnowsThePlayer)
{
    const auto firebase = MakeRef<FirebaseManager>("project");
    const auto sink = MakeRef<FirebaseAnalyticsSink>(*firebase);
    // The first two parameters exceed a limit by one character, in the name (41) and in the value
    // (101). "fits" has 100 characters but 101 bytes in UTF-8, so it passes only if characters are
    // counted.
    AnalyticsParameters parameters{
        {std::string(41, 'n'), 1}, {"long", std::string(101, 'x')}, {"fits", std::string(99, 'x') + "ä"}, {"real", 0.5}};
    for (int i = 0; i < 30; i++)
        parameters.emplace_back("p" + std::to_string(i), i);
    sink->TrackEvent(MakeRef<AnalyticsEvent>("big", parameters));
    Await(firebase->Initialize());
    // A reference, so the reads further down see what is sent after this line.
    const auto& sent = Simulator::Of<IUsageReports>().Sent;
    // Being initialized is not enough; the event is held until SetUserId as well.
    EXPECT_THAT(sent, IsEmpty());
    EXPECT_THROW(firebase->AddTakeDownListener([] {}), InvalidOperationError);

    firebase->SetUserId("player");
    const auto& taken = sent.at(0).Parameters;
    ASSERT_THAT(taken, SizeIs(25));
    EXPECT_EQ(taken[0].Name, "fits");
    EXPECT_EQ(std::get<double>(taken[1].Value), 0.5);
    // Of the 32 acceptable parameters the first 25 are sent: "fits", "real", then p0 to p22. Index
    // 24 is therefore p22, with the value 22.
    EXPECT_EQ(std::get<std::int64_t>(taken[24].Value), 22);
}

TEST_F(OutsideSinks, AFailedCheckOfFirebaseIsToldToEveryListener)
{
    Simulator::Of<IFirebaseCore>().Dependencies = SimulatedFirebaseCore::Check::Fails;
    const auto firebase = MakeRef<FirebaseManager>("project");
    FirebaseStatus heard{};
    // This listener throws before the second one is called, so the second hears the status only if
    // each call is guarded.
    firebase->AddInitializeListener([](FirebaseStatus) { throw Error("deaf"); });
    firebase->AddInitializeListener([&](FirebaseStatus status) { heard = status; });
    const auto sink = MakeRef<FirebaseAnalyticsSink>(*firebase);
    sink->TrackEvent(MakeRef<AnalyticsEvent>("before"));
    // Await does not throw here: the failure reaches callers as a status and as a reported error.
    Await(firebase->Initialize());
    firebase->SetUserId("player");
    sink->TrackEvent(MakeRef<AnalyticsEvent>("after"));

    EXPECT_EQ(heard, FirebaseStatus::InitializationFailed);
    EXPECT_THAT(Simulator::Of<IUsageReports>().Sent, IsEmpty());
    EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr("dependencies"), "deaf"));
}

TEST_F(OutsideSinks, AttributionGetsItsOwnEventsBetweenStartAndTakeDown)
{
    const auto manager = MakeRef<AppsFlyerManager>("1", "key");
    // Tracked before the start, so it is held and sent once InitAndStart has run. The next event
    // is marked for BI alone and is not taken.
    manager->TrackEvent(MakeRef<AnalyticsEvent>("early")->ToAppsflyer());
    manager->TrackEvent(MakeRef<AnalyticsEvent>("foreign")->ToBi());
    EXPECT_THROW(manager->RegisterAppsFlyerUninstallMeasurement("", "token"), InvalidOperationError);
    manager->InitAndStart("player");
    // These three parameters are what the journal shows again as "0.25 USD from house".
    const AnalyticsParameters revenue{{"currency", "USD"}, {"value", 0.25}, {"ad_ntw", "house"}};
    manager->TrackEvent(MakeRef<AnalyticsEvent>("ad_impression", revenue)->ToAppsFlyerAdRevenue());
    manager->TakeDown();
    manager->TrackEvent(MakeRef<AnalyticsEvent>("late")->ToAppsflyer());
    Step();
    // The early event comes out after the start but ahead of the revenue tracked later, and "late"
    // is absent because TakeDown came first.
    EXPECT_THAT(Simulator::Journal(),
        ElementsAre("attribution starts for player", "attribution counts revenue", "attribution event early",
            "attribution revenue 0.25 USD from house"));
}

} // namespace
} // namespace Kwex::Tamber
