/*
 * Runs the base hub service against the real backend and watches three things: the support codes
 * it answers with, the notices it relays, and what it leaves behind when it is shut down. The
 * small service defined here builds its client and registers its listeners anew on each start, and
 * writes its own hooks into the diary that the listeners use, so their order can be compared. The
 * later tests shut the service down at unfavourable moments and compare descriptors, threads,
 * coroutine frames and timers with a count taken before.
 */
#include "realtime/hub/BaseSignalRService.h"
#include "tests/realtime/hub/HubTest.h"

namespace Kwex::Realtime {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

// Hooks write "hook" and listeners write their own word into the same diary, which shows that the
// hook comes first.
class PlainHubService final : public BaseSignalRService {
public:
    PlainHubService(const ServiceUtils& utils, std::string url, Guid token, Ref<Diary> diary)
        : BaseSignalRService(utils), Url(std::move(url)), Token(token), Heard(std::move(diary))
    {
    }

    Task<ServiceResponse> Start() override
    {
        // The hub is built before the listeners are registered, as a client without a built hub
        // refuses them. The schedule makes one attempt at once and the next after an hour, so a
        // test can hold the service in its waiting state.
        CreateAndBuild(
            Url, Token, "en", "1.0.0", {.ReconnectionDelay = {{}, TimeSpan::FromHours(1)}}, SignalRLogLevel::Information);
        RegisterHub<ITestHub>(Heard);
        RegisterHub<IOtherHub>(Heard);
        return BaseSignalRService::Start(TestCode::Start);
    }
    Task<ServiceResponse> Stop() override { return BaseSignalRService::Stop(TestCode::Stop); }

private:
    void OnClosed(const std::exception_ptr&) override { Heard->Note("hook"); }
    void OnReconnecting(const std::exception_ptr&) override { Heard->Note("hook"); }
    void OnReconnected(const std::string&) override { Heard->Note("hook"); }

    std::string Url;
    Guid Token;
    Ref<Diary> Heard;
};

class HubService : public HubTest {
protected:
    Ref<PlainHubService> AddService() { return Add<IBaseSignalRService, PlainHubService>(Backend->HubUrl(), Token, Heard); }

    // Used on folders of /proc/self, where each entry is an open descriptor or a thread. Reading a
    // folder opens a descriptor too, but it does so in each count, so comparisons still hold.
    static std::ptrdiff_t Count(const char* folder)
    {
        return std::distance(std::filesystem::directory_iterator(folder), std::filesystem::directory_iterator());
    }
};

TEST_F(HubService, StartsAgainAfterAFailureAndAnswersWithSupportCodes)
{
    const auto hub = AddService();
    // Refuses one start only, so the second attempt on the same service can succeed.
    Control("hub-refuse 1");
    const ServiceResponse refused = Await(hub->Start());
    EXPECT_EQ(refused.Status, ServiceResponseStatus::Error);
    // The code begins with the number of the operation, here TestCode::Start; the 1 further on
    // marks a failure, where a success has 0.
    EXPECT_EQ(refused.SupportCode->Code(), "50101-000-1-0");
    // After a failed start a send answers with an error under its own code and doesn't throw.
    EXPECT_EQ(Await(hub->Send(EchoRequest{})).SupportCode->Code(), "51001-000-1-0");

    EXPECT_EQ(Await(hub->Start()).SupportCode->Code(), "50101-000-0-0");
    EXPECT_EQ(Await(hub->Invoke<EchoResponse>(EchoRequest{{"hello"}})).Data.Message, "hello");
    EXPECT_EQ(Await(hub->Invoke(Nothing{})).SupportCode->Code(), "51009-000-1-0");
    Control("push all Nothing");
    // The server returns an echo to the caller and also pushes it, so "hello" is heard though it
    // was the result of a call.
    EXPECT_THAT(Hear(2), ElementsAre("hello", "nothing"));

    // Starting while connected replaces the connection. That happens without a notice: the diary
    // below holds only what Stop caused.
    EXPECT_TRUE(Await(hub->Start()).Ok);
    AwaitConnections(1); // the former connection would double every push
    EXPECT_EQ(Await(hub->Stop()).SupportCode->Code(), "50102-000-0-0");
    EXPECT_EQ(hub->ConnectionState(), SignalRConnectionState::Disconnected);
    EXPECT_THAT(Hear(2), ElementsAre("hook", "closed"));
}

TEST_F(HubService, RelaysEachNoticeOnceAfterItsHookEvenPastBrokenListeners)
{
    const auto hub = AddService();
    ASSERT_TRUE(Await(hub->Start()).Ok);
    Heard->Reactions["reconnecting"] = Heard->Reactions["reconnected"] = [] { throw Error("The listener is broken."); };
    Push("before");
    // Waits until the push has arrived, because the drop could otherwise overtake it.
    StepUntil([&] { return !Heard->Entries.empty(); }, Pace::Real);
    Control("hub-drop");
    EXPECT_THAT(Hear(5), ElementsAre("before", "hook", "reconnecting", "hook", "reconnected"));
    EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr("broken")));
    // The spelling is that of the logged text, so the match depends on it.
    EXPECT_THAT(Log.Lines(), testing::Contains(HasSubstr("Error invoking Reconneting event: ")));

    hub->Shutdown();
    // After a shutdown only the service's own hook runs; the listeners hear no "closed".
    EXPECT_THAT(Hear(1), ElementsAre("hook"));
}

TEST_F(HubService, AGoodbyeThatCrossesPushesLeavesNoSocketOpen)
{
    const std::ptrdiff_t before = Count("/proc/self/fd");
    for (int round = 0; round < 30; round++) {
        const auto hub = AddService();
        ASSERT_TRUE(Await(hub->Start()).Ok);
        // Not awaited, so that its answer and the flood are still on their way when the service
        // shuts down.
        hub->Send(EchoRequest{}).Forget();
        Control("flood 500 all EchoResponse");
        hub->Shutdown();
        // No frame runs after Shutdown, so the socket has to be closed by the time that call
        // returns.
        ASSERT_LE(Count("/proc/self/fd"), before) << "round " << round;
    }
}

TEST_F(HubService, TenResetsAtAwkwardMomentsLeaveNothingBehind)
{
    const std::function<void(Ref<PlainHubService>)> moments[] = {
        [&](auto) {}, // in the middle of TLS
        [&](auto hub) {
            StepUntil([&] { return hub->ConnectionState() == SignalRConnectionState::Connected; });
            Control(R"(flood 2000 all EchoResponse {"message":"one of many"})");
        },
        [&](auto hub) {
            StepUntil([&] { return hub->ConnectionState() == SignalRConnectionState::Connected; });
            // The server stops answering, which leaves the call below open when the reset comes.
            Control("hub-freeze on");
            hub->Invoke(EchoRequest{}).Forget();
        },
        [&](auto hub) {
            StepUntil([&] { return hub->ConnectionState() == SignalRConnectionState::Connected; });
            // Refusing comes before dropping, so that the immediate attempt fails. The next is an
            // hour off, and the reset falls into the wait with no work under way.
            Control("hub-refuse");
            Control("hub-drop");
            StepUntil(
                [&] { return hub->ConnectionState() == SignalRConnectionState::Reconnecting && !OutsideWork::IsUnderWay(); },
                Pace::Real);
        },
        [&](auto hub) {
            StepUntil([&] { return hub->ConnectionState() == SignalRConnectionState::Connected; });
            Control("hub-drop");
            // The first entry is the reconnecting hook, so the reset comes just as the client
            // tries to return.
            StepUntil([&] { return !Heard->Entries.empty(); }, Pace::Real);
        },
    };
    // Threads, descriptors, live coroutine frames and timers: the reset must bring each back to
    // its former number.
    const auto leftOver = [] {
        return std::tuple(
            Count("/proc/self/task"), Count("/proc/self/fd"), LiveFrame::Count(), Scheduler::Current().Timers.Count());
    };
    const auto before = leftOver();

    for (int reset = 0; reset < 10; reset++) {
        const auto hub = AddService();
        const Task<ServiceResponse> started = hub->Start();
        // Five moments and ten resets, so each moment comes up twice.
        moments[reset % std::size(moments)](hub);
        // Taken before the shutdown: a start that was unfinished then must stay unfinished.
        const bool hadStarted = started.IsDone();
        hub->Shutdown();
        // Drops the application's hold on the service, so HasOneOwner below can show that nothing
        // else keeps it alive.
        Application->Services.erase(typeid(IBaseSignalRService));
        // Also removes the hook entry of the shutdown; whatever is noted after this came too late.
        Heard->Entries.clear();
        // Lifts the freeze or refusal of this round before the next one begins.
        Control("clear");

        StepUntil([&] { return leftOver() == before && hub->HasOneOwner(); }, Pace::Real);
        AwaitConnections(0);
        // Gives late callbacks a few frames in which to show themselves.
        Step(3);
        EXPECT_EQ(started.IsDone(), hadStarted) << "the boot of an application that is gone must not go on";
        EXPECT_THAT(Heard->Entries, testing::IsEmpty());
        EXPECT_FALSE(OutsideWork::IsUnderWay());
    }
    EXPECT_TRUE(Heard->HasOneOwner());
}

} // namespace
} // namespace Kwex::Realtime
