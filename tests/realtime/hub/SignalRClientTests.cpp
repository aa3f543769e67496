/*
 * Tests the SignalR client on its own against the real backend: calls, pushes, reconnection,
 * timeouts, certificates, broken frames and misuse. Each Build makes a new client from the current
 * options, prepares its hub and only then registers the diary as listener; Connect also starts it.
 * The backend is told to drop, freeze, delay or garble, and the test reads the outcome from the
 * diary, the log and the connection state. Time has two sources here: schedules follow the
 * engine's steps, while the network and the watch for a silent server need real time. Two short
 * tests at the end cover parsing without a connection.
 */
#include "engine/base/Text.h"
#include "realtime/hub/HubAddress.h"
#include "realtime/hub/HubError.h"
#include "realtime/hub/HubNegotiation.h"
#include "tests/realtime/hub/HubTest.h"

#include <thread>

namespace Kwex::Realtime {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::Not;
using enum SignalRConnectionState;

class HubClient : public HubTest {
protected:
    // By default there is one delay of zero and no limit to the retries, so a lost connection is
    // sought again at once until it is back.
    void Build(SignalRReconnectionConfig reconnection = {.ReconnectionDelay = {{}}, .KeepRetrying = true})
    {
        Client = MakeRef<SignalRClient>(Options, *Heard);
        Client->BuildHub(SignalRLogLevel::Information, Token, "en", "1.0.0", std::move(reconnection));
        Client->RegisterHubListener<ITestHub>(Heard);
    }

    // Takes either nothing or one schedule; with nothing, Build falls back on its default. A
    // failed start is thrown and ends the test there.
    void Connect(auto... reconnection)
    {
        Build(reconnection...);
        const SignalRResponse started = Await(Client->Start(TestCode::Start));
        if (started.Fail())
            std::rethrow_exception(started.Exception);
    }

    // Returns a text even for a success, so that callers who expect a failure can rule that text
    // out.
    std::string WhyTheStartFails()
    {
        Build();
        const SignalRResponse started = Await(Client->Start(TestCode::Start));
        EXPECT_EQ(Client->ConnectionState(), Disconnected);
        return started.Ok() ? "it doesn't" : MessageOf(started.Exception);
    }

    int CountLines(std::string_view text)
    {
        return static_cast<int>(
            std::ranges::count_if(Log.Lines(), [&](const std::string& line) { return line.find(text) != line.npos; }));
    }

    // Read when a client is built, so a test that changes it has to build or connect again.
    HubOptions Options{.Url = Backend->HubUrl(), .TrustedAuthority = Backend->AuthorityFile()};
    Ref<SignalRClient> Client;
};

TEST_F(HubClient, CallsAndIsAnswered)
{
    Connect();
    // \x1e ends a frame in the SignalR protocol. Inside a message it has to travel escaped, or the
    // text would be cut in two.
    const auto echoed = Await(Client->Invoke<EchoResponse>(EchoRequest{{"olá \"😀\"\x1e"}}));
    EXPECT_EQ(echoed.Data.Message, "olá \"😀\"\x1e");
    EXPECT_EQ(echoed.Code, TestCode::Echo);
    EXPECT_THAT(Hear(1), ElementsAre("olá \"😀\"\x1e"));

    EXPECT_TRUE(Await(Client->Send(EchoRequest{{"sent"}})).Ok());
    EXPECT_THAT(Hear(1), ElementsAre("sent"));
    // Looks at what reached the server: the request code travels in the body next to the message.
    EXPECT_THAT(Control("requests EchoRequest"), HasSubstr(R"({"message":"sent","requestCode":51001})"));

    const auto refused = Await(Client->Invoke(Nothing{}));
    EXPECT_THAT(MessageOf(refused.Exception), HasSubstr("no such hub method"));
    EXPECT_EQ(refused.Code, TestCode::Nothing);
    EXPECT_TRUE(Await(Client->Invoke<int>(EchoRequest{})).Fail()) << "the result is no number";

    EXPECT_EQ(CountLines(R"(Registered method "ITestHub.OnEcho".)"), 1);
    // The token must not appear in any log line.
    EXPECT_EQ(CountLines(Token.ToString()), 0);
}

TEST_F(HubClient, CallsUnderWayTogetherKeepTheirOrderAndGetTheirOwnAnswers)
{
    Connect();
    std::vector<std::string> texts;
    std::vector<Task<SignalRResponseOf<EchoResponse>>> calls;
    for (int number = 0; number < 200; number++) {
        // Numbers 0, 50, 100 and 150 carry 50,000 more characters, so short messages follow long
        // ones that they could overtake.
        texts.push_back(std::to_string(number) + std::string(number % 50 == 0 ? 50'000 : 0, 'x'));
        calls.push_back(Client->Invoke<EchoResponse>(EchoRequest{{texts.back()}}));
    }
    // Compares inside ASSERT_TRUE, so a mismatch prints the number and not the long texts.
    for (std::size_t number = 0; number < calls.size(); number++)
        ASSERT_TRUE(Await(calls[number]).Data.Message == texts[number]) << number;
    // The pushes have to arrive in the order in which the calls were made.
    EXPECT_TRUE(Hear(texts.size()) == texts);
}

TEST_F(HubClient, HearsPushesThatAreLateDoubledOrManyAndGoesOnAfterLostOnes)
{
    Connect();
    // Mutes the server for one push, which is then lost for good; the connection has to go on
    // regardless.
    Control("hub-mute on");
    Push("lost");
    for (const char* const line : {"hub-mute off", "hub-double on", "hub-delay 30"})
        Control(line);
    Push("twice");
    Control("clear");
    EXPECT_THAT(Hear(2), ElementsAre("twice", "twice"));

    // The target is written in other letter case than the type's name and still has to find its
    // listener.
    Control(R"(flood 3000 all echoRESPONSE {"message":"one of many"})");
    Push("last");
    // 3000 from the flood and one more; with "last" at the end nothing was overtaken.
    EXPECT_EQ(Hear(3001).back(), "last");
}

TEST_F(HubClient, ComesBackAfterADropAGoodbyeAndACrashOfTheServer)
{
    Connect();
    // A cut line, an orderly close by the server and a killed process. The third needs the endless
    // retries, as the server is away for a while.
    const std::function<void()> losses[] = {
        [&] { Control("hub-drop"); },
        [&] { Control("hub-close"); },
        [&] { Backend->Kill(), Backend->Start(); },
    };
    for (const auto& lose : losses) {
        lose();
        EXPECT_THAT(Hear(2), ElementsAre("reconnecting", "reconnected"));
        EXPECT_TRUE(Await(Client->Invoke(EchoRequest{{"back"}})).Ok());
        EXPECT_THAT(Hear(1), ElementsAre("back"));
    }
    // The connections that were lost must not linger beside the present one.
    AwaitConnections(1);
}

TEST_F(HubClient, WaitsByTheScheduleAndThenGivesUp)
{
    // The default schedule makes an attempt at once and further ones after 2, 10 and 30 s, four
    // altogether.
    Connect(SignalRReconnectionConfig());
    // Refusing is set before the drop, or the immediate attempt would succeed.
    Control("hub-refuse");
    Control("hub-drop");
    int attempts = 0;
    // Each round waits for the failure of attempt 1, 2 or 3, then checks the delay before the
    // next. With 2 s, nothing may start at 1.99 s and an attempt must start at 2.00 s.
    for (const double delay : {2, 10, 30}) {
        // No time passes while an attempt is under way, so the next delay is counted from now.
        for (attempts++; CountLines(fmt::format("attempt {} failed", attempts)) == 0; std::this_thread::yield())
            Engine::Current().Step(0.0);
        EXPECT_EQ(Client->ConnectionState(), Reconnecting);
        // A send during the wait fails at once and isn't kept for later.
        EXPECT_TRUE(Await(Client->Send(EchoRequest{})).Fail());
        Engine::Current().Step(delay - 0.01);
        EXPECT_FALSE(OutsideWork::IsUnderWay()) << "too early for " << delay;
        Engine::Current().Step(0.01);
        // The attempt may already have failed by the time of this check, which counts as having
        // started.
        EXPECT_TRUE(OutsideWork::IsUnderWay() || CountLines(fmt::format("attempt {} failed", attempts + 1)) == 1) << delay;
    }
    // The single "reconnecting" covers all four attempts; after the last one the client closes.
    EXPECT_THAT(Hear(2), ElementsAre("reconnecting", "closed"));
    EXPECT_THAT(Heard->LastError, HasSubstr("503"));
    EXPECT_EQ(Client->ConnectionState(), Disconnected);
}

TEST_F(HubClient, StaysAwayAfterALoginElsewhereAndWithoutASchedule)
{
    Connect();
    Push("before");
    Control("elsewhere last");
    // No "reconnecting" comes in between, although this client would otherwise retry without end.
    EXPECT_THAT(Hear(2), ElementsAre("before", "closed"));
    EXPECT_THAT(Heard->LastError, HasSubstr("another device"));

    // An empty schedule allows no attempt, so a loss closes the client directly.
    Connect(SignalRReconnectionConfig{.ReconnectionDelay = {}});
    Control("hub-drop");
    EXPECT_THAT(Hear(1), ElementsAre("closed"));
    // A minute of engine time, in which a hidden attempt would have had its turn.
    StepFor(60);
    EXPECT_EQ(Client->ConnectionState(), Disconnected);
    AwaitConnections(0);
}

TEST_F(HubClient, ACallFailsWhenItsConnectionIsLost)
{
    Connect();
    Control("hub-freeze on");
    const auto unanswered = Client->Invoke(EchoRequest{});
    // Waits until the server has the call, so that the drop hits one that is unanswered and not
    // one that is unsent.
    StepUntil([&] { return Backend->Calls("EchoRequest") == 1; });
    Control("hub-drop");
    EXPECT_TRUE(Await(unanswered).Fail());
}

TEST_F(HubClient, NoticesASilentServerButNotASkippedHour)
{
    Connect();
    // Jumps the engine's time by an hour. The watch on the server must not take that for an hour
    // of silence.
    Engine::Current().Step(TimeSpan::FromHours(1));
    EXPECT_TRUE(Await(Client->Invoke(EchoRequest{{"still there"}})).Ok());
    EXPECT_THAT(Hear(1), ElementsAre("still there"));

    Options.ServerTimeout = TimeSpan::FromSeconds(0.2);
    Options.KeepAliveInterval = TimeSpan::FromSeconds(0.01); // the server would close at a ping that it can't read
    // Without a schedule the silence shows as "closed" and not as a reconnection.
    Connect(SignalRReconnectionConfig{.ReconnectionDelay = {}});
    Control("hub-freeze on");
    EXPECT_THAT(Hear(1), ElementsAre("closed"));
    EXPECT_THAT(Heard->LastError, HasSubstr("silent"));
}

TEST_F(HubClient, PingsWhileNoFrameRuns)
{
    Options.KeepAliveInterval = TimeSpan::FromSeconds(0.01);
    Connect();
    // No step is made in this loop, so the pings can't depend on the frames of the engine.
    while (Backend->Calls("ping") < 3)
        std::this_thread::yield();
    EXPECT_TRUE(Await(Client->Invoke(EchoRequest{})).Ok());
}

TEST_F(HubClient, AStartThatFailsSaysWhy)
{
    // Each fault comes with a part of the message it should cause. The empty part fits any
    // message, so there only the failure itself is checked.
    const std::pair<const char*, const char*> faults[] = {
        {"hub-refuse 1", "503"},
        {"fault front/negotiate drop times 1", "connection to the hub failed"},
        {"fault front/negotiate cut times 1", "connection to the hub failed"},
        {"fault front/negotiate empty times 1", ""},
        {"fault front http 500 times 1", "declined"},
    };
    for (const auto& [fault, reason] : faults) {
        Control(fault);
        EXPECT_THAT(WhyTheStartFails(), testing::AllOf(HasSubstr(reason), Not("it doesn't"))) << fault;
    }

    Control("hub-freeze on");
    Build();
    const auto unanswered = Client->Start(TestCode::Start);
    // The server holds the connection but doesn't complete the start, so the client has to remain
    // in Connecting.
    AwaitConnections(1);
    EXPECT_EQ(Client->ConnectionState(), Connecting);
    // The limit for connecting does follow the engine's time, so one step is enough to reach it.
    Engine::Current().Step(Options.ConnectTimeout);
    EXPECT_THAT(MessageOf(Await(unanswered).Exception), HasSubstr("in time"));
    Control("clear");

    Token = Guid::New();
    EXPECT_THAT(WhyTheStartFails(), HasSubstr("401"));
    Options.Url = "http://" + Backend->Host() + ":15000/front";
    EXPECT_THAT(WhyTheStartFails(), HasSubstr("https"));
    // A failed start is told through its answer alone; the listener hears nothing of it.
    EXPECT_THAT(Heard->Entries, IsEmpty());
}

TEST_F(HubClient, TrustsOnlyTheRightAuthorityForTheRightHost)
{
    const HubOptions sound = Options;
    // Used only for its authority file, which did not sign the certificate of the fixture's
    // backend.
    const LocalBackend stranger;
    for (const std::string& authority : {stranger.AuthorityFile(), std::string()}) {
        Options.TrustedAuthority = authority;
        EXPECT_THAT(WhyTheStartFails(), HasSubstr("certificate verify failed"));
    }

    // The same server by a name that the system knows and its certificate doesn't: the address as one number.
    std::uint32_t number = 0;
    for (const std::string_view part : Split(Backend->Host(), '.'))
        number = number * 256 + ParseNumber<int>(part).value();
    // Brings back the right authority, so that the name is the only thing left to object to.
    Options = sound;
    Options.Url = fmt::format("https://{}:15000/front", number);
    EXPECT_THAT(WhyTheStartFails(), HasSubstr("certificate verify failed"));
    EXPECT_EQ(Backend->Calls("front/negotiate"), 0) << "the token must not have left";
}

TEST_F(HubClient, PassesOverFramesThatItCannotUse)
{
    Control("hub-mute on"); // a push would land inside the frame that comes in pieces
    Connect();
    Heard->Reactions["throw"] = [] { throw Error("The listener is broken."); };
    // A bar ends a frame in these texts. In turn: an unknown target; no argument and two where one
    // is needed; an answer to no known call, an unknown type, a ping and an empty object; an
    // argument of the wrong kind; a listener that throws, followed by half a frame; and its other
    // half.
    for (const char* const text : {
             R"({"type":1,"target":"Unknown","arguments":[{}]}|)",
             R"({"type":1,"target":"EchoResponse","arguments":[]}|{"type":1,"target":"EchoResponse","arguments":[{},{}]}|)",
             R"({"type":3,"invocationId":"77"}|{"type":99}|{"type":6}|{}|)",
             R"({"type":1,"target":"EchoResponse","arguments":[[7]]}|)",
             R"({"type":1,"target":"EchoResponse","arguments":[{"message":"throw"}]}|{"type":1,"target":"Echo)",
             R"(Response","arguments":[{"message":"in two pieces"}]}|)",
         })
        Control(std::string("hub-raw all ") + text);
    // No "reconnecting" among the entries: none of these frames may cost the connection.
    EXPECT_THAT(Hear(2), ElementsAre("throw", "in two pieces"));
    // The first error comes from the argument that can't be read as an EchoResponse, the second
    // from the listener.
    EXPECT_THAT(TakeErrors(), ElementsAre(testing::_, HasSubstr("The listener is broken.")));
    EXPECT_EQ(CountLines("[SignalR] Erro ao invocar listener do método EchoResponse"), 2);
}

TEST_F(HubClient, TakesANewConnectionAfterABrokenFrame)
{
    Control("hub-mute on");
    Connect();
    // Unlike unknown frames these can't be understood at all: an empty one, plain text, missing
    // members, cut JSON, a type too large for a number and 20,000 nested brackets.
    const std::string broken[]
        = {"|", "nonsense|", R"({"type":1}|)", R"({"type":3}|)", R"({"type":1,"target":"EchoResponse","arguments":[{|)",
            R"({"type":99999999999999999999}|)", R"({"arguments":)" + std::string(20'000, '[') + '|'};
    for (const std::string& text : broken) {
        // A good frame goes ahead of the broken one and must still be delivered before the
        // connection is given up.
        Control(R"(hub-raw all {"type":1,"target":"EchoResponse","arguments":[{"message":"before"}]}|)" + text);
        EXPECT_THAT(Hear(3), ElementsAre("before", "reconnecting", "reconnected")) << text.substr(0, 60);
        // Still readable after "reconnected", because a notice without an error leaves LastError
        // alone.
        EXPECT_THAT(Heard->LastError, HasSubstr("malformed"));
    }

    // A ping of the server may end the endless frame early; then it begins anew.
    const std::string piece = "hub-raw all " + std::string(50'000, '{');
    // Each check sends another 50,000 characters without an end of frame, until the client gives
    // up on the length.
    StepUntil([&] { return Control(piece), Heard->LastError.find("too long") != std::string::npos; }, Pace::Real);
}

TEST_F(HubClient, WhatWasSentBeforeAStopStillArrivesAndTheClientIsSpent)
{
    Connect();
    for (int number = 0; number < 20; number++)
        Client->Send(Nothing{}).Forget();
    // Read without a step in between, so Stop has to be complete when it returns.
    EXPECT_EQ(Client->Stop(TestCode::Stop).Result().Code, TestCode::Stop);
    // The server counts calls it has no method for as "other". The 20 sends were queued before the
    // stop and have to reach it after.
    StepUntil([&] { return Backend->Calls("other") == 20; }, Pace::Real);
    AwaitConnections(0);
    EXPECT_THAT(Hear(1), ElementsAre("closed"));

    EXPECT_TRUE(Await(Client->Send(EchoRequest{})).Fail());
    // A stopped client can't be built again, while sends and starts answer with a failure; going
    // on takes a new client.
    EXPECT_THROW(Client->BuildHub(SignalRLogLevel::All, Token, "en", "1.0.0"), InvalidOperationError);
    EXPECT_TRUE(Await(Client->Start(TestCode::Start)).Fail());
}

TEST_F(HubClient, AListenerMayStopItOrLetGoOfIt)
{
    for (const std::string moment : {"first", "reconnecting", "reconnected"}) {
        for (const bool stops : {true, false}) {
            Connect();
            // Runs inside a call made by the client itself, so letting go of the last Ref here
            // must not pull the client away beneath its own code.
            Heard->Reactions = {{moment, [&] { stops ? Client->Stop(TestCode::Stop).Forget() : void(Client = nullptr); }}};
            // In the "first" case up to 49 more pushes follow the one that ends the client, and
            // none of them may be heard.
            Control(moment == "first" ? R"(flood 50 all EchoResponse {"message":"first"})" : "hub-drop");
            StepUntil([&] { return std::ranges::count(Heard->Entries, moment) > 0; }, Pace::Real);
            StepFor(1);
            AwaitConnections(0);
            // A count of 0 takes what is there without waiting.
            const auto heard = Hear(0);
            EXPECT_EQ(std::ranges::count(heard, moment), 1);
            // Stop is followed by a "closed" notice; a client that is merely let go says nothing
            // more.
            EXPECT_EQ(heard.back(), stops ? "closed" : moment);
        }
    }
}

TEST_F(HubClient, RefusesMisuse)
{
    EXPECT_THROW(MakeRef<SignalRClient>(HubOptions(), *Heard), ArgumentError);
    Client = MakeRef<SignalRClient>(Options, *Heard);
    EXPECT_THROW(Client->BuildHub(SignalRLogLevel(3), Token, "en", "1.0.0"), ArgumentError);
    // Before BuildHub, registering, sending and stopping throw, but Start answers with a failed
    // response.
    EXPECT_THROW(Client->RegisterHubListener<ITestHub>(Heard), InvalidOperationError);
    EXPECT_THROW(Await(Client->Send(EchoRequest{})), InvalidOperationError);
    EXPECT_THROW(Await(Client->Stop(TestCode::Stop)), InvalidOperationError);
    EXPECT_TRUE(Await(Client->Start(TestCode::Start)).Fail());

    Connect();
    // A second start isn't just refused: it costs the connection that was there, as the count of 0
    // shows.
    EXPECT_TRUE(Await(Client->Start(TestCode::Start)).Fail());
    AwaitConnections(0);
    // Building again is allowed here, in contrast to a client that was stopped.
    Client->BuildHub(SignalRLogLevel::ErrorOnly, Token, "en", "1.0.0");
    const int informed = CountLines("[SignalR][Information]");
    EXPECT_TRUE(Await(Client->Start(TestCode::Start)).Ok());
    // With ErrorOnly a successful start adds no information lines to those of the former client.
    EXPECT_EQ(CountLines("[SignalR][Information]"), informed);
}

TEST(HubNegotiation, TakesTheTokenOrAnOlderServersIdAndNeedsAWebSocket)
{
    // Wraps the given members into an answer that offers WebSockets, so each case differs only in
    // what it passes.
    const auto read = [](std::string_view members) {
        return HubNegotiation::Read(fmt::format(R"({{{},"availableTransports":[{{"transport":"WebSockets"}}]}})", members));
    };
    // The token goes before the id and is encoded for a query: + becomes %2B, / becomes %2F, the
    // space %20 and the line end %0D%0A.
    EXPECT_EQ(read(R"("connectionId":"a","connectionToken":"b+/ \r\n")").Query, "?id=b%2B%2F%20%0D%0A");
    EXPECT_EQ(read(R"("connectionId":"a")").Query, "?id=a");
    // An error in the answer counts even when an id comes with it.
    EXPECT_THROW(read(R"("connectionId":"a","error":"no")"), HubError);
    EXPECT_THROW(HubNegotiation::Read(R"({"connectionId":"a","availableTransports":[{"transport":"LongPolling"}]})"), HubError);
}

TEST(HubAddress, IsTakenApart)
{
    // The port of https is filled in and a lone slash at the end is dropped.
    EXPECT_EQ(HubAddress::Parse("https://hub.example/").ToString(), "https://hub.example:443");
    // Colons inside the brackets or in the path must not be taken for the start of a port.
    EXPECT_EQ(HubAddress::Parse("https://[::1]:15000/a:b").ToString(), "https://[::1]:15000/a:b");
    // Host comes without the brackets, which ToString puts back.
    EXPECT_EQ(HubAddress::Parse("https://[::1]/front").Host, "::1");
    EXPECT_THROW(HubAddress::Parse("https://:15000/front"), FormatError);
}

} // namespace
} // namespace Kwex::Realtime
