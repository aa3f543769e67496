#include "engine/base/CodeName.h"
#include "engine/base/Lists.h"
#include "game/session/SessionEcs.h"
#include "game/session/components/AbilityComponents.h"
#include "game/session/components/Command.h"
#include "game/session/components/MovementComponents.h"
#include "game/session/components/PlayerComponents.h"
#include "game/session/components/ResultComponents.h"
#include "game/session/components/RoundComponents.h"
#include "game/session/input/Deserializer.h"
#include "game/session/modes/CtfComponents.h"
#include "game/session/modes/JkpComponents.h"
#include "game/session/modes/SupComponents.h"
#include "game/session/modes/SwsComponents.h"
#include "game/session/modes/TriviaComponents.h"
#include "game/session/modes/WlfComponents.h"
#include "game/session/output/IOutputProvider.h"
#include "game/session/output/Serializer.h"
#include "game/session/output/ServerOutputSystem.h"
#include "game/session/systems/AnalyticsSystem.h"
#include "game/session/systems/GameStateSystem.h"
#include "game/session/systems/IOrbisSyncSystem.h"
#include "realtime/transport/PacketQueue.h"
#include "tests/support/Datagrams.h"
#include "tests/support/ErrorLog.h"
#include "tests/support/ScriptedPawn.h"

#include <gmock/gmock.h>

#include <random>

namespace Kwex::Valdor {

// All bytes here are written by hand: a mistake that reader and writer share would cancel itself out in a round trip.
namespace {

using Realtime::FromHex;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::Pair;
using testing::StartsWith;

struct Surroundings final : Shared, IEcsListener, IOutputProvider, IAnalyticsSystemListener {
    void Sync() override {}
    void Sync(Entity& entity, bool destroy) override
    {
        Heard.push_back(fmt::format("{} {}", destroy ? "destroy" : "sync", entity.GetComponent<Ecs::ServerId>().Value));
    }
    void OnRoundOpen() override { Heard.emplace_back("open"); }
    void SendGamePacket(const IOutputPacket& output, std::uint32_t id) override { Note("once", output, id); }
    void SendGamePacketReliably(const IOutputPacket& output, std::uint32_t id) override { Note("reliably", output, id); }

    void Note(std::string_view how, const IOutputPacket& output, std::uint32_t id)
    {
        PacketWriter writer({PacketType::Unreliable}, *Pool);
        output.ToPacket(writer);
        Sent.push_back(fmt::format("{} for {}: {}", how, id, Realtime::ToHex(writer.Written().subspan(3))));
    }

    std::shared_ptr<Realtime::PacketPool> Pool = std::make_shared<Realtime::PacketPool>(1200);
    std::vector<std::string> Heard;
    std::vector<std::string> Sent;
};

class RoundEntities : public testing::Test {
protected:
    RoundEntities() { Open(SessionType::Cpr); }
    void TearDown() override { EXPECT_THAT(Log.TakeErrors(), IsEmpty()); }

    void Open(SessionType type)
    {
        Packets = MakeRef<PacketQueue>();
        Round = MakeRef<SessionEcs>(type, Packets, Scene);
        Round->RegisterListener(Scene);
        Round->SetConnected(true);
    }

    static std::string Record(int serverId, std::string_view components)
    {
        return fmt::format(" FD {:02X} 00 00 00 {} FA ", serverId, components);
    }

    static std::string Identity(int index) { return fmt::format("01 03 'Ana' {:02X} 00 00 00 00 35 ", index); }

    void Tick() const { Round->Registry().UpdateSystems({}); }

    void Receive(PacketType type, const std::string& payload) const
    {
        Packets->Enqueue(PacketReader::FromMemory(type, FromHex(payload)));
        Tick();
    }

    void Reliable(const std::string& records) const { Receive(PacketType::Reliable, "FC" + records + "FB F9"); }

    /// The local player is number 5.
    void Snapshot(const std::string& records, std::string_view bots = "00")
    {
        const int number = NextNumber++;
        Receive(PacketType::Unreliable,
            fmt::format("{:02X} {:02X} FF 00 00 05 00 00 00 {} FE FC {} FB F9", number % 256, number / 256, bots, records));
    }

    template <class T>
    const T& The() const
    {
        return *Round->SyncSystem()->First<T>();
    }

    /// The server ids of those who have one.
    template <class T>
    std::vector<std::uint32_t> With() const
    {
        return Select(Round->SyncSystem()->ListComponents<T>(),
            [](const Ref<BaseComponent>& each) { return each->GetComponent<Ecs::ServerId>().Value; });
    }

    ServerOutputSystem& Output() const { return *Round->GetSystem<ServerOutputSystem>(); }

    ErrorLog Log;
    const Ref<Surroundings> Scene = MakeRef<Surroundings>();
    Ref<PacketQueue> Packets;
    Ref<SessionEcs> Round;
    int NextNumber = 0;
};

const std::string WholeRound
    = "18 10 27 00 00  12 03 E8 03 00 00  2B 0A 03 01  34 2A  2D 20 4E 00 00 60 EA 00 00  36 01 01 01 05  37 07  25 99";
const std::string WholePlayer = "01 03 'Ana' 03 0B 02 A2 91  35  03 02  42 33  16 00 00 FF FF 00 C0  24 7F 7C FF  23 FF  22 01 20"
                                "47 01 00 00 00 01 00 00 00  26 C8  27  33 1E 03 'Top'  3F B8 0B 00 00 02  40 09 01";

TEST_F(RoundEntities, ReadsEveryCommonComponent)
{
    Snapshot(Record(1, WholeRound) + Record(5, WholePlayer) + Record(9, "48 03 FF FF 00 00 00 00 F4 01 00 00"));

    EXPECT_EQ(The<Ecs::ServerTime>().TimeSinceStart.TotalSeconds(), 10);
    EXPECT_EQ(The<Ecs::GameState>().Value, GameStateValue::Ongoing);
    EXPECT_EQ(The<Ecs::GameState>().ElapsedTimeAfterLastStateChange.TotalSeconds(), 1);
    EXPECT_EQ(The<Ecs::RoundRules>().TotalInGamePlayers, 10);
    EXPECT_TRUE(The<Ecs::RoundRules>().IsFinalRound);
    EXPECT_EQ(The<Ecs::Seed>().Value, 42);
    EXPECT_EQ(The<Ecs::EndgameCountdown>().Countdown.TotalSeconds(), 20);
    EXPECT_THAT(The<Ecs::GameTeamScore>().Scores, ElementsAre(Pair(TeamDefinition::TeamA, 5), Pair(TeamDefinition::TeamB, 0)));
    EXPECT_EQ(The<Ecs::GameWinningScore>().Value, 7);

    EXPECT_THAT(With<Ecs::LocalPlayerTag>(), ElementsAre(5));
    EXPECT_EQ(The<Ecs::Player>().Nickname, "Ana");
    EXPECT_EQ(The<Ecs::Index>().Value, 3);
    EXPECT_EQ(The<Ecs::Custom>().Value->ToString(), R"(Skin Id: "11" Skin Color Id: "2")");
    EXPECT_THAT(The<Ecs::Abilities>().AbilitiesNames, ElementsAre(AbilityName::Snowman, AbilityName::Tornado));
    EXPECT_EQ(The<Ecs::Abilities>().GetAbilityLevel(AbilityName::Snowman), 2);
    EXPECT_THROW(The<Ecs::Abilities>().GetAbilityLevel(AbilityName::Banana), ArgumentError);
    EXPECT_EQ(The<Ecs::Team>().Value, TeamDefinition::TeamB);
    EXPECT_FLOAT_EQ(The<Ecs::Bot>().Dumbness, 0.2f);
    EXPECT_LT(distance(The<Ecs::ServerPosition3>().Value, Vector3(-1024, 256, 512.0234f)), 0.001f);
    EXPECT_LT(distance(The<Ecs::Velocity>().Value, Vector3(0, -1.098f, 40)), 0.001f);
    EXPECT_NEAR(The<Ecs::Heading>().Value, 360, 0.001);
    EXPECT_EQ(The<Ecs::AnimationFlags>().Flags, AnimationType::Grounded | AnimationType::Thinking);
    EXPECT_EQ(The<Ecs::VfxFlags>().Flags, EcsVfxType::Respawn | EcsVfxType::SkillInvulnerable);
    EXPECT_EQ(The<Ecs::Version>().Value, 200);
    EXPECT_EQ(The<Ecs::Medal>().ResultType, MedalType::Gold);
    EXPECT_EQ(The<Ecs::TimeRecord>().Value.TotalSeconds(), 3);
    EXPECT_EQ(The<Ecs::TimeRecord>().RecordType, RecordType::AllTime);
    EXPECT_EQ(The<Ecs::ScoreRecord>().Value, 9);

    EXPECT_EQ(The<Ecs::Tornado>().PlayerIndex, 3);
    EXPECT_EQ(The<Ecs::Tornado>().Position, Vector3(1024, -256, -1024));
    EXPECT_EQ(The<Ecs::Tornado>().CreationTime.TotalSeconds(), 0.5);
}

const std::vector<std::pair<SessionType, std::string>> ModeSamples{
    {SessionType::Wlfn, "28 02 03 'pet' 02 03 43 00 41 00 58 00 C7 00 54 00 5A 00 03 00 01 11 03 'CAT'"},
    {SessionType::Trvs, "2C 01 '?' 01 'a' 01 'b' 01 'c' 01 'd' 04"},
    {SessionType::Trc, "41 02 'so' 01"},
    {SessionType::Ctv, "43 01 '?' 02 'BR' 02 'DE' 02"},
    {SessionType::Sws, "3D 07 01"},
    {SessionType::Sup, "2E 02 04 01 03 E8 03 D0 07 02 05 09 02 00 02 01 01 01 00 02 01 00"},
    {SessionType::Jkp, "30  31 01  32 03 02 E8 03 D0 07"},
    {SessionType::Ctfs, "06 01 'K'  09  0A  38 02 01 'x' 01 'y'  39 02 04 00  3A 01 01 'Q'  44"},
};

TEST_F(RoundEntities, ReadsEachModesComponents)
{
    const auto read = [this](SessionType type) {
        Open(type);
        const std::string record = Record(7, FindBy(ModeSamples, &std::pair<SessionType, std::string>::first, type)->second);
        Snapshot(record);
        Snapshot(record); // lists must not grow
    };
    read(SessionType::Wlfn);
    const auto& board = The<Ecs::WlfBoard>();
    EXPECT_EQ(std::tie(board.Order, board.Hint, board.Word), std::tuple(2, "pet", "CAT"));
    EXPECT_EQ(board.Tiles.At(1, 0).Letra, u'Ç');
    EXPECT_THAT(Select(board.Tiles.Cells, &WlfBoardTile::Answer), ElementsAre(true, true, false, false, true, false));

    read(SessionType::Trvs);
    EXPECT_THAT(The<Ecs::TrvTrivia>().Doors, ElementsAre("a", "b", "c", "d"));
    EXPECT_EQ(The<Ecs::TrvTrivia>().Correct, 4);
    read(SessionType::Trc);
    EXPECT_EQ(std::tie(The<Ecs::TrcTrivia>().Affirmation, The<Ecs::TrcTrivia>().IsCorrect), std::tuple("so", 1));
    read(SessionType::Ctv);
    EXPECT_THAT(The<Ecs::CtvTrivia>().Flags, ElementsAre("BR", "DE"));
    EXPECT_EQ(The<Ecs::CtvTrivia>().CorrectAnswer, 2);
    read(SessionType::Sws);
    EXPECT_EQ(std::tie(The<Ecs::SwsMonster>().Id, The<Ecs::SwsMonster>().Alive), std::tuple(7, true));

    read(SessionType::Sup);
    const auto& turn = The<Ecs::SupTurn>();
    EXPECT_EQ(std::tie(turn.TurnNumber, turn.Layout, turn.LayoutRotation, turn.Step),
        std::tuple(2, 4, 1, SupTurnStep::CollectingCoins));
    EXPECT_EQ(std::pair(turn.StepRemainingTime.TotalSeconds(), turn.StepTotalTime.TotalSeconds()), std::pair(1., 2.));
    EXPECT_THAT(turn.CoinValues, ElementsAre(5, 9));
    EXPECT_THAT(turn.CoinStates, ElementsAre(SupCoinState::Collected, SupCoinState::Hidden));
    EXPECT_THAT(turn.DoorStates, ElementsAre(SupDoorState::Open));
    EXPECT_THAT(turn.PortalStates, ElementsAre(SupPortalState::Closed));
    EXPECT_THAT(turn.CoinsVisibility, ElementsAre(SupCoinsVisibility::Hidden, SupCoinsVisibility::Visible));

    read(SessionType::Jkp);
    EXPECT_THAT(With<Ecs::JkpTagged>(), ElementsAre(7));
    EXPECT_EQ(The<Ecs::Symbol>().Value, SymbolType::Paper);
    EXPECT_EQ(std::tie(The<Ecs::JkpTurn>().TurnNumber, The<Ecs::JkpTurn>().Step), std::tuple(3, JkpTurnStep::Tag));
    EXPECT_EQ(The<Ecs::JkpTurn>().StepTotalTime.TotalSeconds(), 2);

    read(SessionType::Ctfs);
    EXPECT_EQ(The<Ecs::Flag>().Value, "K");
    EXPECT_THAT(The<Ecs::PindoCategories>().Values, ElementsAre("x", "y"));
    EXPECT_THAT(The<Ecs::PindoCategoriesRemainingAnswers>().Values, ElementsAre(4, 0));
    EXPECT_THAT(The<Ecs::PindoLettersPool>().Pool, ElementsAre("Q"));
    EXPECT_THAT(With<Ecs::GoldenScore>(), ElementsAre(7));
}

TEST_F(RoundEntities, EachOfTheSixteenGamesHasItsSystemsInOrder)
{
    const std::map<std::string, std::vector<int>> games{
        {"QualificationProgress RunEndGameCountdown SingleOrbisSync", {7, 8, 11, 14, 17, 18, 19, 20, 22}},
        {"EliminationProgress SingleOrbisSync", {13, 16, 21}},
        {"GameScore OrbisSync", {9, 12}},
        {"SingleOrbisSync", {15}},
        {"ScoreEndGameCountdown SingleOrbisSync", {23}},
    };
    for (const auto& [own, types] : games) {
        for (const int type : types) {
            Open(static_cast<SessionType>(type));
            const auto names = Select(Round->Registry().Systems(), [](const Ref<BaseSystem>& each) {
                const BaseSystem& system = *each;
                return ReplaceAll(ShortCodeNameOf(typeid(system)), "System", "");
            });
            EXPECT_EQ(Join(names, " "), "ServerInput GameState Analytics Abilities " + own + " ServerOutput") << type;
        }
    }
    EXPECT_THAT(
        [&] { Open(static_cast<SessionType>(10)); }, testing::ThrowsMessage<Error>("Não é capaz de construir sessão de 10"));
}

TEST_F(RoundEntities, WhatMeansNothingIsRefused)
{
    using enum SessionType;
    const std::vector<std::tuple<SessionType, std::string, std::string>> cases{
        {Cpr, "12 06 00 00 00 00", "Código de GameState inválido"},
        {Cpr, "33 05 00", "Código de Tipo de Medalha inválido"},
        {Cpr, "36 02 01 01 02 00 00", "listed twice"},
        {Cpr, "2F 00 00", "GamePlayerScore is not registered"},
        {Wlf, "3D 00 00", "WlfServerInputSystem não sabe interpretar esse component code"},
        {Ctf2, "44", "Ctf2ServerInputSystem não sabe interpretar esse código de componente."},
        {Wlf, "28 00 00 01 01 41 00 01 01 00", "outside the grid"},
        {Jkp, "31 04", "Código de símbolo inválido"},
        {Jkp, "32 00 03", "Código de Joken Pega Step inválido"},
        {Sup, "2E 00 00 00 04", "Código de Split Up Step inválido"},
        {Sup, "2E 00 00 00 00 00 00 00 00 00 01 03", "Split Up Coin State inválido"},
        {Sup, "2E 00 00 00 00 00 00 00 00 00 00 01 02", "Split Up Door State inválido"},
    };
    for (const auto& [type, component, message] : cases) {
        Open(type);
        Reliable(Record(1, component));
        EXPECT_THAT(Log.TakeErrors(), ElementsAre(HasSubstr(message)));
    }
}

TEST_F(RoundEntities, ABadPacketKeepsWhatWasReadAndLeavesTheRestForTheNextTick)
{
    Packets->Enqueue(PacketReader::FromMemory(PacketType::Reliable, FromHex("FC" + Record(1, "34 01") + "FB 00")));
    Reliable(Record(1, "34 02"));
    EXPECT_THAT(Log.TakeErrors(), ElementsAre(HasSubstr("Não sabe lidar com final de mensagem que não é 249")));
    EXPECT_EQ(The<Ecs::Seed>().Value, 1);
    Tick();
    EXPECT_EQ(The<Ecs::Seed>().Value, 2);
}

TEST_F(RoundEntities, OlderSnapshotsAreSkippedUnlessTheNumberHasWrapped)
{
    Reliable(Record(1, "34 00"));
    int seed = 0;
    for (const auto& [number, isTaken] : std::vector<std::pair<int, bool>>{
             {32768, false}, {12, true}, {10, false}, {12, true}, {65530, true}, {32763, false}, {5, true}}) {
        NextNumber = number;
        Snapshot(Record(1, fmt::format("34 {:02X}", ++seed)));
        EXPECT_EQ(The<Ecs::Seed>().Value == seed, isTaken) << number;
    }
}

TEST_F(RoundEntities, OnlySnapshotsSayWhomThisClientDrives)
{
    Reliable(Record(5, "") + Record(6, "") + Record(7, ""));
    Snapshot("", "02 06 00 00 00 07 00 00 00");
    Reliable("");
    EXPECT_THAT(With<Ecs::LocalPlayerTag>(), IsEmpty()); // its record wasn't in the snapshot
    EXPECT_THAT(With<Ecs::LocalBotTag>(), ElementsAre(6, 7));
    Snapshot(Record(5, ""), "01 07 00 00 00");
    EXPECT_THAT(With<Ecs::LocalPlayerTag>(), ElementsAre(5));
    EXPECT_THAT(With<Ecs::LocalBotTag>(), ElementsAre(7));
}

TEST_F(RoundEntities, OnlySnapshotsRemoveWhatTheyOmit)
{
    Open(SessionType::Ctf2);
    Snapshot(Record(5, "06 01 'K' 09 0A"));
    Reliable(Record(5, ""));
    Snapshot(Record(5, "09"));
    EXPECT_EQ(
        std::tuple(With<Ecs::Flag>().size(), With<Ecs::Dizzy>().size(), With<Ecs::Invincible>().size()), std::tuple(0, 1, 0));

    Open(SessionType::Sws);
    Snapshot(Record(1, "") + Record(2, "3D 00 01") + Record(3, "3D 01 01"));
    Reliable("");
    Snapshot(Record(3, ""));
    Snapshot(Record(2, "3D 00 01") + Record(3, "")); // it doesn't come back
    EXPECT_THAT(With<Ecs::ServerId>(), ElementsAre(1, 3));
}

TEST_F(RoundEntities, ANewcomerDisplacesTheHolderOfItsIndexAndNobodyInheritsTheDestroy)
{
    Open(SessionType::Sup);
    Reliable(Record(1, Identity(3)));
    Reliable(Record(2, Identity(3)));
    EXPECT_THAT(Scene->Heard, ElementsAre("sync 1", "destroy 1", "sync 2"));

    Reliable(Record(2, "21 01 0D") + Record(2, "21 01 0E") + Record(1, "34 00"));
    EXPECT_THAT(With<Ecs::ServerId>(), ElementsAre(2));
    EXPECT_THAT(The<Ecs::Command>().Commands, ElementsAre(CommandType::Correct, CommandType::Wrong));
}

TEST_F(RoundEntities, ProgressLeavesOutWhoHasLeftAndEndedAbilitiesGo)
{
    const std::string field = Record(1, "2B 0A 03 00") + Record(2, Identity(0) + "27") + Record(3, Identity(1) + "1E")
        + Record(4, Identity(2) + "1E 27 21 01 01") + Record(9, "45 00 000000000000 00000000 21 01 01")
        + Record(10, "45 00 000000000000 00000000");
    Reliable(field);
    EXPECT_EQ(std::pair(The<Ecs::QualificationProgress>().Qualified, The<Ecs::QualificationProgress>().TotalToQualify),
        std::pair(1, 3));
    EXPECT_THAT(With<Ecs::Banana>(), ElementsAre(10));
    Open(SessionType::Mmd);
    Reliable(field);
    EXPECT_EQ(std::pair(The<Ecs::EliminationProgress>().Eliminated, The<Ecs::EliminationProgress>().TotalToEliminated),
        std::pair(1, 7));
}

TEST_F(RoundEntities, TheCountdownShowsInItsLastThirdOrToWhoHasQualified)
{
    const std::string at21Of60 = Record(1, "2D 08 52 00 00 60 EA 00 00");
    Snapshot(at21Of60 + Record(5, ""));
    EXPECT_THAT(With<Ecs::VisibleTag>(), IsEmpty());
    Snapshot(Record(1, "2D 20 4E 00 00 60 EA 00 00"));
    EXPECT_THAT(With<Ecs::VisibleTag>(), ElementsAre(1));
    for (const auto& [type, player] : {std::pair(SessionType::Cpr, "27"), std::pair(SessionType::Ctfs, "")}) {
        Open(type);
        Snapshot(at21Of60 + Record(5, player));
        EXPECT_THAT(With<Ecs::VisibleTag>(), ElementsAre(1));
    }
}

TEST_F(RoundEntities, PlayersGetTheirLineOfTheScoresUpToOneWhoIsMissing)
{
    Open(SessionType::Jkp);
    Reliable(Record(1, "2F 02 04 02 02 2C 01 07 00") + Record(2, Identity(9) + "2A") + Record(3, Identity(2))
        + Record(4, Identity(8)) + Record(5, Identity(4)));
    const auto& line = The<Ecs::PlayerScore>();
    EXPECT_EQ(std::tie(line.Score, line.Position, line.Index), std::tuple(7, 1, 2));
    EXPECT_THAT(With<Ecs::PlayerScore>(), ElementsAre(3, 4));
    EXPECT_EQ(Log.TakeErrors().size(), 1U);
}

TEST_F(RoundEntities, EachPhaseAndTheOpeningAreAnnouncedOnce)
{
    const auto analytics = Round->GetSystem<AnalyticsSystem>();
    analytics->RegisterListener(Scene);
    const Subscription phases = Round->GetSystem<GameStateSystem>()->OnGameStateChanged.Subscribe(
        [&](GameStateValue state) { Scene->Heard.push_back(NameOf(state)); });
    for (const char* const state : {"01", "05", "05", "03"})
        Snapshot(Record(1, fmt::format("12 {} 00000000", state)) + Record(5, Identity(0) + "2A")
            + Record(6, Identity(1) + "2A 1E") + Record(7, Identity(2)));
    EXPECT_THAT(Scene->Heard, ElementsAre("open", "PlayingIntro", "Ongoing"));
    EXPECT_TRUE(analytics->LocalPlayerStartedAsSpectator());
    EXPECT_EQ(std::tuple(analytics->GetCurrentActivePlayersAmount(), analytics->GetPlayersStartedPlaying(),
                  analytics->GetSpectatorsAmount()),
        std::tuple(1, 1, 1));
}

TEST_F(RoundEntities, TheOpeningWaitsForWhoeverReportsIt)
{
    const auto analytics = Round->GetSystem<AnalyticsSystem>();
    Snapshot(Record(1, "12 01 00000000") + Record(5, Identity(0)));
    analytics->RegisterListener(Scene);
    Snapshot(Record(1, "12 05 00000000") + Record(5, Identity(0) + "2A"));
    Tick();
    EXPECT_THAT(Scene->Heard, ElementsAre("open"));
    EXPECT_FALSE(analytics->LocalPlayerStartedAsSpectator());
}

TEST_F(RoundEntities, AMovementFrameTruncatesItsNumbers)
{
    const auto pawn = MakeRef<ScriptedPawn>();
    Output().SetEcsLocalPlayerInputs(pawn);
    Snapshot(Record(5, "35"));
    pawn->Position = {1024, -256, 1};
    pawn->Velocity = {-40, 40, 1};
    pawn->Heading = 360;
    pawn->Animation = AnimationType::Thinking;
    pawn->Effects = EcsVfxType::None;
    Tick();
    EXPECT_THAT(Scene->Sent,
        ElementsAre("once for 5: 00 00 0C FF 7F FF 7F FF 7F 7F 7F 7F 00 00 00 00 00 00 00 00 00 00 00 01 00 00",
            "once for 5: 01 00 0C FF FF 00 00 1F 80 00 FF 82 FE 00 20 00 00 00 00 02 00 00 00 02 00 00"));
}

TEST_F(RoundEntities, BotsAreReportedOnlyToOthersAndAFallenOneSilencesNobody)
{
    const auto fallen = MakeRef<ScriptedPawn>();
    fallen->Position.y = -300;
    Output().AddBot(6, fallen);
    Output().AddBot(7, MakeRef<ScriptedPawn>());
    const std::string bots = "02 06 00 00 00 07 00 00 00";
    Snapshot(Record(5, "35") + Record(6, "35") + Record(7, "35"), bots);
    EXPECT_THAT(Scene->Sent, IsEmpty());

    Snapshot(Record(8, "35"), bots);
    fallen->Position.y = std::nanf("");
    Tick();
    EXPECT_THAT(Scene->Sent, ElementsAre(StartsWith("once for 7: 01 00 0C"), StartsWith("once for 7: 02 00 0C")));
    EXPECT_THAT(Log.Lines(), testing::Contains(HasSubstr("The pawn 6 is outside")).Times(1));
}

TEST_F(RoundEntities, CommandsLeaveAtOnceWithoutANumber)
{
    Output().SendCommand(CommandType::Qualify, 42);
    Output().SendCommand(CommandType::GetCoin, 9, 42);
    Output().SendCommand(CommandType::PindoAnswer, 1, "é", 42);
    for (const AbilityName ability : {AbilityName::Banana, AbilityName::Tornado, AbilityName::Snowman})
        Output().SendCreateAbilityCommand(ability, {-1024, 0, 1024}, 42);
    Output().SendDestroyEntity(7, 42);
    EXPECT_THROW(Output().SendCreateAbilityCommand(AbilityName::ForceDive, {}, 42), ArgumentError);
    EXPECT_EQ(ReplaceAll(Join(Scene->Sent, ", "), "reliably for 42: ", ""),
        "0B 01 03, 0D 04 09, 0E 09 01 02 C3 A9, 10 00 00 FF 7F FF FF, 12 00 00 FF 7F FF FF, 14 00 00 FF 7F FF FF, 13 07 00 00 "
        "00");
}

TEST_F(RoundEntities, BrokenBytesAreErrorsAndTheRoundGoesOn)
{
    std::mt19937 random(1);
    for (const auto& [type, sample] : ModeSamples) {
        Open(type);
        const std::vector<std::uint8_t> whole = FromHex("00 00 FF 00 00 05 00 00 00 01 07 00 00 00 FE FC" + Record(1, WholeRound)
            + Record(5, WholePlayer) + Record(7, sample + "21 01 0D") + "FB F9");
        for (std::size_t length = 0; length < whole.size(); length++) {
            Receive(PacketType::Unreliable, Realtime::ToHex(std::span(whole).first(length)));
            ASSERT_EQ(Log.TakeErrors().size(), 1U) << length;
        }
        for (int attempt = 0; attempt < 500; attempt++) {
            std::vector<std::uint8_t> broken = whole;
            for (int count = 1 << (attempt % 8); count > 0; count--)
                broken[2 + random() % (broken.size() - 2)] = static_cast<std::uint8_t>(random());
            Receive(PacketType::Unreliable, Realtime::ToHex(broken));
        }
        Reliable("FD 78 56 34 12 01 05 'Fresh' FF 00 00 00 00 FA");
        EXPECT_EQ(Round->SyncSystem()->ListComponents<Ecs::Player>().back()->Nickname, "Fresh");
        Log.TakeErrors();
    }
}

TEST(WireFields, LieAsTheServerHasThem)
{
    std::array<std::uint8_t, 64> room{};
    FieldWriter writer(room);
    Serializer::SerializeVector3(writer, {1, -2, 0.5f});
    Serializer::SerializeQuaternion(writer, FromAngles({0, 0, 0}));
    Serializer::SerializeRadiansQuantized(writer, -1);
    Serializer::SerializeShortTimeSpan(writer, TimeSpan::FromSeconds(66));
    for (const float heading : {90.f, -90.f})
        Serializer::SerializeQuaternionQuantized(writer, FromAngles({0, heading, 0}));
    EXPECT_THAT(Realtime::ToHex(writer.Written()),
        testing::MatchesRegex("00 00 80 3F 00 00 00 C0 00 00 00 3F (00 ){10}80 3F (00 ){5}D0 01 00 F[EF] 00 3F 00 F[EF] 00 BF"));

    const auto bytes = FromHex("00 00 80 3F  00 00 00 C0  00 00 00 3F  00 FF 00 40  7F 7C FF");
    FieldReader reader(bytes);
    EXPECT_EQ(Deserializer::DeserializeColor(reader).G, -2);
    const Vector4 turn = Deserializer::DeserializeQuantizedQuaternion(reader);
    EXPECT_EQ(Vector3(turn), Up);
    EXPECT_NEAR(turn.w, glm::half_pi<float>(), 0.01);
    EXPECT_EQ(Deserializer::DeserializeVelocityQuantized(reader).x, 0);
}

} // namespace

} // namespace Kwex::Valdor
