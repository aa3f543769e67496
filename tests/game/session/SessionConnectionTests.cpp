#include "game/session/GameSession.h"
#include "game/session/connection/SessionConnection.h"
#include "game/session/output/ServerOutputSystem.h"
#include "game/session/systems/IEcsListener.h"
#include "tests/support/Datagrams.h"
#include "tests/support/EngineTest.h"

#include <random>

namespace Kwex::Valdor {

namespace {

using testing::ElementsAre;
using testing::EndsWith;
using testing::HasSubstr;
using testing::IsEmpty;
using enum SessionConnectionState;

struct ConnectionDiary final : Shared, ISessionConnectionListener, IEcsListener {
    void OnPing(std::int64_t roundTrip) override { Ping = roundTrip; }
    void OnConnectionChanged(SessionConnectionState state) override
    {
        States.push_back(state);
        if (IsBroken)
            throw Error("The listener is broken.");
    }
    void Sync(Entity&, bool) override {}
    void Sync() override { Syncs++; }

    std::atomic<std::int64_t> Ping = -1;
    std::vector<SessionConnectionState> States;
    int Syncs = 0;
    bool IsBroken = false;
};

const std::string JoinDatagram = "15 00 01 02 01 33 22 11 00 55 44 77 66 88 99 AA BB CC DD EE FF";
const std::string Welcome = "02 02 14 88 13 C8 00"; // 20 ticks a second
const std::string JoinRequired = "02 03";
const std::string JoinDenied = "02 08";
const std::string EmptyGamePacket = "03 00 00 FF 00 00 05 00 00 00 00 FE FC FB F9";

class RoundLink : public EngineTest {
protected:
    RoundLink() { Create(); }
    ~RoundLink() override
    {
        Link->SetAborted();
        Step();
    }

    void Create()
    {
        Diary = MakeRef<ConnectionDiary>();
        Link = MakeRef<SessionConnection>(
            MakeRef<SessionConnectionInfo>(1, SessionType::Cpr, "127.0.0.1", Server->Port(), Guid(), Guid()),
            SessionConnection::Surroundings{
                .Token = [] { return *Guid::Parse("00112233-4455-6677-8899-aabbccddeeff"); },
                .OnEnd = [this](const ISessionConnection&) { Ends++; },
                .NetworkTime = [] { return TimeSpan::FromMilliseconds(0x1000); },
            });
        Session = MakeRef<GameSession>(Link);
        Link->RegisterListener(Diary);
        Session->Ecs()->RegisterListener(Diary);
    }

    void Start()
    {
        Link->StartConnection();
        ASSERT_EQ(Server->Hear(), JoinDatagram);
    }

    void Join()
    {
        Start();
        BeWelcomed();
    }

    void BeWelcomed()
    {
        Server->SendPayload(Welcome);
        AwaitReader([this] { return Link->State() == Connected; });
    }

    /// While the engine's clock stands still.
    static void AwaitReader(const std::function<bool()>& condition)
    {
        for (int waited = 0; !condition(); waited++) {
            if (waited > 20'000)
                throw Error("The reader never got there.");
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
    }

    /// Returns when the reader has handled it.
    void Say(const std::string& payload)
    {
        const std::size_t queued = Link->GetPackets()->Count();
        Server->SendPayload(payload);
        Server->SendPayload(EmptyGamePacket);
        AwaitReader([&] { return Link->GetPackets()->Count() > queued; });
    }

    void Play(double seconds) const
    {
        const TimeSpan end = Clock::Current().RealTime() + TimeSpan::FromSeconds(seconds);
        while (Clock::Current().RealTime() < end) {
            Step();
            Session->OnOrbisUpdate(Clock::Current().GameFrame());
        }
    }

    std::optional<Realtime::HandServer> Server{std::in_place};
    std::atomic<int> Ends = 0;
    Ref<ConnectionDiary> Diary;
    Ref<SessionConnection> Link;
    Ref<GameSession> Session;
};

TEST_F(RoundLink, JoinsASilentServerEveryFiveSecondsAndGivesUpAtTheSixthTime)
{
    Start();
    for (int join = 2; join <= 5; join++) {
        Play(4.98);
        EXPECT_TRUE(Server->HearsNothing());
        Play(0.02);
        EXPECT_EQ(Server->Hear(), JoinDatagram);
    }
    Play(5.02);
    EXPECT_THAT(Diary->States, ElementsAre(Connecting, Aborted));
    EXPECT_TRUE(Server->HearsNothing());
    EXPECT_THAT(Log.Lines(), testing::Each(testing::Not(HasSubstr("00112233"))));
}

TEST_F(RoundLink, AnswersPingsAndKeepsTheirFigures)
{
    Start();
    Say("02 05 01 00 00 00 00 00 00 00"); // not yet joined
    Say(Welcome);
    Say("02 02 3C 00 00 00 00"); // joined already
    Say("02 05 11 22 33 44 55 66 77 88");
    EXPECT_EQ(Server->Hear(), "15 00 01 02 06 11 22 33 44 55 66 77 88 00 10 00 00 00 00 00 00");
    Say("02 06 88 0F 00 00 00 00 00 00 00 00 00 00 00 00 00 00");
    EXPECT_EQ(Diary->Ping, 120);
    EXPECT_EQ(Link->SessionState().ToString(),
        "CurrentPing: 120, CurrentJitter: 380, MaxPing: 120, \nMinPing 120, TickRate: 20, TickTime: 50");
    EXPECT_EQ(Link->SessionState().GetMaxTicksDelay({}), 7);
    EXPECT_THAT(Diary->States, IsEmpty()); // never inline
    Step();
    EXPECT_THAT(Diary->States, ElementsAre(Connecting, Connected));
}

TEST_F(RoundLink, ALongFrameIsNoSilence)
{
    Join();
    Play(1);
    Say("02 02"); // while the main thread loads
    Engine::Current().Step(TimeSpan::FromSeconds(8));
    Play(4.9);
    EXPECT_EQ(Link->State(), Connected);
    Play(0.2);
    EXPECT_EQ(Server->Hear(), JoinDatagram);
}

TEST_F(RoundLink, OneThatTurnsADeafEarJoinsAgain)
{
    Join();
    Link->DebugStopReadingPackets();
    for (int packet = 0; packet < 3; packet++)
        Server->SendPayload(EmptyGamePacket);
    Play(4.8);
    EXPECT_LE(Link->SnapshotCount(), 1); // it may have been waiting for one, from which it then counts its five seconds
    Play(5.2);
    EXPECT_EQ(Server->Hear(), JoinDatagram);
    BeWelcomed();
}

TEST_F(RoundLink, RejoinsWhenToldToButOnlyOnceInFiveSeconds)
{
    Join();
    Say(JoinRequired);
    EXPECT_EQ(Link->State(), Connected);
    StepFor(5);
    Say(JoinRequired);
    Say(JoinRequired);
    EXPECT_EQ(Server->Hear(), JoinDatagram);
    EXPECT_TRUE(Server->HearsNothing());
    EXPECT_EQ(Link->State(), Connecting);
}

TEST_F(RoundLink, TheHundredAndFirstGamePacketAsksForALostJoinResponse)
{
    Start();
    StepFor(5);
    for (int count = 0; count < 100; count++)
        Say("02 05");
    EXPECT_TRUE(Server->HearsNothing());
    Say("02 05");
    EXPECT_EQ(Server->Hear(), JoinDatagram);
}

TEST_F(RoundLink, ABadPacketMeansANewSocketAndANewJoin)
{
    Join();
    const std::vector<std::pair<std::string, std::string>> cases{
        {"04", "Não sabe lidar com pacote que não seja game ou session"},
        {"02 04", "4 (sessionPacketType)"},
        {"02 02 00 00 00 00 00", "tickRate"},
        {"02 02 1E", "invalid read from packet 2"},
    };
    for (const auto& [payload, message] : cases) {
        StepFor(5);
        const Realtime::Endpoint before = Server->Client();
        Server->SendPayload(payload);
        EXPECT_EQ(Server->Hear(), JoinDatagram);
        EXPECT_NE(Server->Client(), before);
        EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr(message)));
    }
    Say(Welcome);
    EXPECT_EQ(Link->State(), Connected);
}

TEST_F(RoundLink, ADenialClosesItForGood)
{
    Join();
    StepFor(5);
    Server->SendPayload(JoinDenied);
    AwaitReader([this] { return Link->State() == Closed; });
    Link->OnSocketError();
    Link->SetAborted();
    Play(30);
    EXPECT_THAT(Diary->States, ElementsAre(Connecting, Connected, Closed));
    EXPECT_EQ(Ends, 1);
    EXPECT_TRUE(Server->HearsNothing());
    EXPECT_TRUE(Diary->HasOneOwner());
}

TEST_F(RoundLink, AListenersErrorEndsOnlyThatNotice)
{
    const auto later = MakeRef<ConnectionDiary>();
    Link->RegisterListener(later);
    Diary->IsBroken = true;
    Start();
    Step();
    Diary->IsBroken = false;
    Link->SetClosed();
    Step();
    EXPECT_THAT(later->States, ElementsAre(Closed));
}

TEST_F(RoundLink, TicksAtMostOnceAFrameUntilTheGameEnds)
{
    const auto frame
        = [this](int milliseconds) { return Session->OnOrbisUpdate(TimeSpan::FromMilliseconds(milliseconds)) ? "x" : "."; };
    std::string ticks = frame(500);
    Join();
    for (const int milliseconds : {16, 16, 16, 16, 120, 49, 1})
        ticks += frame(milliseconds);
    EXPECT_EQ(ticks, "....xx.x");

    Say("03 00 00 FF 00 00 05 00 00 00 00 FE FC FD 01 00 00 00 12 04 00 00 00 00 FA FB F9");
    EXPECT_STREQ(frame(50), "x");
    EXPECT_STREQ(frame(50), ".");
    EXPECT_EQ(Link->State(), Closed);
    EXPECT_EQ(Diary->Syncs, 4);
}

TEST_F(RoundLink, ACommandThatCannotBeWrittenFailsAlone)
{
    Join();
    const auto output = Session->Ecs()->GetSystem<ServerOutputSystem>();
    output->SendCommand(CommandType::PindoAnswer, 0, std::string(256, 'a'), 7);
    EXPECT_EQ(TakeErrors().size(), 1U);
    output->SendCommand(CommandType::Qualify, 7);
    EXPECT_EQ(Server->Hear(), "0F 00 02 03 00 00 00 03 07 00 00 00 0B 01 03");
}

TEST_F(RoundLink, WhoArrivedOrFellOutIsToldAgainAfterABreak)
{
    Join();
    Play(0.1);
    const auto output = Session->Ecs()->GetSystem<ServerOutputSystem>();
    output->SendCommand(CommandType::Qualify, 8);
    output->SendCommand(CommandType::Eliminate, 7);
    output->SendCommand(CommandType::Capture, 8);
    for (const char* const command : {"08 00 00 00 0B 01 03", "07 00 00 00 0B 01 02", "08 00 00 00 0B 01 0A"})
        EXPECT_THAT(Server->Hear(), EndsWith(command));
    Play(1);
    EXPECT_TRUE(Server->HearsNothing());

    for (int count = 0; count < 2; count++) {
        Play(5);
        EXPECT_EQ(Server->Hear(), JoinDatagram);
        BeWelcomed();
        Play(0.1);
        EXPECT_THAT(Server->Hear(), EndsWith("08 00 00 00 0B 01 03"));
        EXPECT_THAT(Server->Hear(), EndsWith("07 00 00 00 0B 01 02"));
        EXPECT_TRUE(Server->HearsNothing());
    }
}

/// The reader restarts or kills itself while the main thread ends the link, or the engine. Best run under the sanitizers.
TEST_F(RoundLink, WhateverMeetsTheEndThereIsOneEnd)
{
    std::mt19937 random(2);
    const std::array<std::string, 5> troubles{"04", JoinRequired, JoinDenied, Welcome, "02 06" + std::string(32, 'F')};
    for (int attempt = 1; attempt <= 150; attempt++) {
        if (attempt % 2 == 0)
            Join();
        else
            Start();
        Engine::Current().Step(TimeSpan::FromSeconds(5));
        for (int count = 0; count < 3; count++)
            Server->SendPayload(troubles[random() % troubles.size()]);
        std::this_thread::sleep_for(std::chrono::microseconds(random() % 200));
        Link->Update();
        Link->SetAborted();
        ASSERT_EQ(Ends, attempt);
        Session = nullptr;
        if (attempt % 25 == 0) {
            RestartEngine();
        } else {
            Step();
            EXPECT_EQ(std::ranges::count_if(Diary->States, IsFinal), 1);
            EXPECT_EQ(Diary->States.back(), Link->State());
        }
        EXPECT_TRUE(Diary->HasOneOwner() || attempt % 25 == 0);
        ASSERT_TRUE(Link->HasOneOwner());

        Server.emplace(); // the last one may still hold joins
        Create();
    }
    TakeErrors();
}

} // namespace

} // namespace Kwex::Valdor
