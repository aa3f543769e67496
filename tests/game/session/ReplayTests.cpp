#include "framework/json/PluxoConverter.h"
#include "game/session/replay/ReplayPlayback.h"
#include "realtime/transport/Packet.h"
#include "tests/support/Datagrams.h"
#include "tests/support/ScriptedPlayer.h"

#include <random>

namespace Kwex::Valdor {

namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::ThrowsMessage;

std::string BytesOf(std::string_view hex)
{
    const std::vector<std::uint8_t> bytes = Realtime::FromHex(hex);
    return {bytes.begin(), bytes.end()};
}

class Replays : public EngineTest {
protected:
    Ref<ReplayService> Replay() const { return Ana->Phone.Get<IReplayService>().As<ReplayService>(); }
    Ref<IGameSessionService> Sessions() const { return Ana->Phone.Get<IGameSessionService>(); }

    Ref<SessionConnectionInfo> Round(int number, SessionType type = SessionType::Cpr) const
    {
        return MakeRef<SessionConnectionInfo>(number, type, "127.0.0.1", Server.Port(), Guid(), Guid::New());
    }

    std::string Update(double delay, PartyState state, int round = 0) const
    {
        const auto update = MakeRef<PartyUpdate>(*Ana->Match()->LastPartyUpdate());
        update->State = state;
        update->ConnectionInfo = round > 0 ? Round(round) : nullptr;
        const std::string json = WriteRecord(update, Tamber::PluxoSettings::DomainSettings);
        return ReplayRecord{TimeSpan::FromSeconds(delay), ReplayTipo::DispatchPartyUpdateToListeners, json}.ToBytes();
    }

    static std::string SessionPacket(std::string_view hex)
    {
        return ReplayRecord{{}, ReplayTipo::OnSessionPacketReceived, '\1' + BytesOf(hex)}.ToBytes();
    }

    void Start(const std::string& recording, const std::string& name = "recording.rep") const
    {
        MakePrivateFolder(Replay()->Folder());
        std::ofstream(Replay()->Folder() / name, std::ios::binary) << recording;
        Replay()->Play();
    }

    void AwaitEnd() const
    {
        StepUntil([this] { return !Replay()->Playing(); });
    }

    LocalBackend Backend;
    Realtime::HandServer Server;
    std::optional<ScriptedPlayer> Ana{std::in_place, Backend, "Ana"};
};

TEST_F(Replays, ARecordingBeginsWithWhatIsKnownAndHoldsPacketsAsTheyCame)
{
    Replay()->Toggle();
    EXPECT_THAT([&] { Replay()->Play(); }, ThrowsMessage<Error>("Gravação em andamento."));
    PacketReader packet = PacketReader::FromMemory(PacketType::Reliable, Realtime::FromHex("03 FC FB F9"));
    packet.ReadByte();
    Replay()->OnGamePacketReceived(packet);
    Replay()->OnPacketError();
    Replay()->Toggle();
    Replay()->OnPacketError();

    const std::filesystem::path file = std::filesystem::directory_iterator(Replay()->Folder())->path();
    EXPECT_THAT(file.filename().string(), testing::MatchesRegex(R"([0-9]{4}-[0-9]{2}-[0-9]{2}_[0-9]{6}\.rep)"));
    const std::string bytes = ReadFile(file);
    EXPECT_EQ(bytes.substr(8, 1), "\x80");
    EXPECT_THAT(bytes, HasSubstr(R"("_t":"PartyUpdate")"));
    EXPECT_EQ(bytes.substr(bytes.size() - 22, 9), BytesOf("84 04 00 00 00 02 FC FB F9"));
    EXPECT_THAT(bytes, testing::EndsWith(BytesOf("87 00 00 00 00")));
}

TEST_F(Replays, MatchmakingIsShortenedAndTheRealPartyComesBack)
{
    Replay()->Play();
    EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr("Nenhuma gravação encontrada.")));
    const Ref<PartyUpdate> before = Ana->Match()->LastPartyUpdate();
    Start("", "z older.rep");
    StepUntil([&] { return Ana->Match()->LastPartyUpdate() != before; });
    std::this_thread::sleep_for(std::chrono::milliseconds(20)); // the files' times are coarse

    const TimeSpan start = Clock::Current().RealTime();
    std::vector<long> seconds;
    Ana->OnStep
        = [&](const std::string&) { seconds.push_back(std::lround((Clock::Current().RealTime() - start).TotalSeconds())); };
    Start(Update(1, PartyState::FindingMatch) + Update(40, PartyState::InGame) + Update(40, PartyState::Unknown), "a newer.rep");
    EXPECT_THROW(Replay()->Play(), InvalidOperationError);
    StepFor(10);
    EXPECT_EQ(Ana->Party(), PartyState::InGame);
    StepUntil([&] { return Ana->Party() == PartyState::Forming; });
    EXPECT_THAT(seconds, ElementsAre(1, 3, 43, testing::Ge(43)));
}

TEST_F(Replays, PacketsWaitForTheirRoundsStartAndLeftoversAreSkipped)
{
    const std::string welcome = SessionPacket("02 1E 00 00 00 00");
    Ana->LoadingTime = TimeSpan::FromSeconds(3);
    Start(Update(0, PartyState::InGame, 1) + welcome + SessionPacket("08") + SessionPacket("04")
        + Update(0, PartyState::InGame, 2) + welcome + Update(1, PartyState::InGame, 3) + welcome);
    StepUntil([&] { return Ana->Road.size() == 2 && Ana->Session->Connection()->State() == SessionConnectionState::Connected; });
    EXPECT_THAT(Ana->Road, ElementsAre("round 1", "round 2"));
    EXPECT_TRUE(Server.HearsNothing());

    StepFor(2);
    const Ref<ReplayService> replay = Replay();
    const Ref<IGameSession> loading = Sessions()->GetCurrentSession();
    Ana.reset();
    Step(2);
    EXPECT_FALSE(replay->Playing());
    EXPECT_EQ(loading->Connection()->State(), SessionConnectionState::Aborted);
}

TEST_F(Replays, NeitherLengthsNorDelaysAreTrusted)
{
    const std::string noNumber = BytesOf("FF FF FF FF FF FF FF 7F 87 00 00 00 00");
    const std::string negative = BytesOf("00 00 00 00 00 00 F0 FE 87 00 00 00 00");
    for (const char* const last : {"00 00 00", "0000000000000000 84 FF FF FF FF", "0000000000000000 84 FF FF FF 7F 01"}) {
        Start(noNumber + negative + BytesOf(last));
        Step(2);
        EXPECT_FALSE(Replay()->Playing());
        EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr("read e count diferentes")));
    }
}

TEST_F(Replays, BrokenFilesEndInAnErrorAtWorst)
{
    const std::string whole
        = Update(0, PartyState::InGame, 1) + SessionPacket("02 1E 00 00 00 00") + SessionPacket("06" + std::string(32, '0'));
    std::mt19937 random(3);
    const TemporaryFolder folder;
    int refused = 0;
    for (int attempt = 0; attempt < 300; attempt++) {
        std::string broken = whole.substr(0, attempt % 3 == 0 ? random() % whole.size() : whole.size());
        for (int count = attempt % 5; count > 0 && !broken.empty(); count--)
            broken[random() % 2 ? random() % broken.size()
                                : broken.size() - 1 - random() % std::min<std::size_t>(60, broken.size())]
                = static_cast<char>(random());
        std::ofstream(folder.Path() / "broken", std::ios::binary) << broken;

        // A delay may be years now, and a packet may wait for a round that is never announced.
        std::stop_source end;
        const Task<> played
            = MakeRef<ReplayPlayback>(ReplayReader(folder.Path() / "broken"), Ana->Match(), Sessions(), end.get_token())->Run();
        Step(6);
        end.request_stop();
        Step();
        ASSERT_TRUE(played.IsDone());
        try {
            played.Result();
        } catch (const Error&) {
            refused++;
        }
    }
    EXPECT_GT(refused, 100);
    TakeErrors();
}

TEST_F(Replays, TheServiceHoldsOneSessionAndAnEndedOneCannotEvictTheNext)
{
    EXPECT_THAT([&] { Sessions()->CreateSession(Round(1, static_cast<SessionType>(10))); },
        ThrowsMessage<Error>(HasSubstr("Não é capaz")));
    EXPECT_THAT([&] { Sessions()->GetCurrentSession(); }, ThrowsMessage<Error>("Não existe sessão em andamento."));
    const Ref<IGameSession> first = Sessions()->CreateSession(Round(1));
    EXPECT_THAT([&] { Sessions()->CreateSession(Round(2)); },
        ThrowsMessage<Error>(R"(Já existe uma sessão em andamento: "GameSession".)"));
    first->Connection()->SetClosed();
    const Ref<IGameSession> second = Sessions()->CreateSession(Round(2));
    first->Connection()->SetClosed();
    EXPECT_EQ(Sessions()->GetCurrentSession(), second);
}

} // namespace

} // namespace Kwex::Valdor
