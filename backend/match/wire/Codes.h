#pragma once

#include <cstdint>
#include <string_view>

// The numbers of a round's wire. They are typed here a second time on purpose: were they the game's own, a wrong one would
// agree with itself.
namespace Kwex::Backend {

using EntityId = std::uint32_t;

inline constexpr int TicksPerSecond = 30;

/// The first byte of every payload.
enum class Channel : std::uint8_t { Session = 2, Game = 3 };

enum class SessionCode : std::uint8_t {
    JoinRequest = 1,
    JoinResponse = 2,
    JoinRequired = 3,
    PingRequest = 5,
    PingResponse = 6,
    JoinDenied = 8,
};

enum class Marker : std::uint8_t {
    EndOfMessage = 249,
    EndOfEntity = 250,
    EndOfEntities = 251,
    BeginOfEntities = 252,
    BeginOfEntity = 253,
    EndOfPlayerSpecificData = 254,
    BeginOfPlayerSpecificData = 255,
};

enum class ComponentCode : std::uint8_t {
    Player = 1,
    Team = 3,
    Flag = 6,
    Dizzy = 9,
    Invincible = 10,
    GameState = 18,
    Position = 22,
    ServerTime = 24,
    Eliminated = 30,
    Command = 33,
    AnimationFlags = 34,
    Heading = 35,
    Velocity = 36,
    Version = 38,
    Qualified = 39,
    WlfBoard = 40,
    Spectator = 42,
    RoundRules = 43,
    TrvTrivia = 44,
    EndgameCountdown = 45,
    SupTurn = 46,
    GamePlayerScore = 47,
    JkpTagged = 48,
    Symbol = 49,
    JkpTurn = 50,
    Medal = 51,
    Seed = 52,
    PlayerTag = 53,
    GameTeamScore = 54,
    GameWinningScore = 55,
    PindoCategories = 56,
    PindoRemainingAnswers = 57,
    PindoLettersPool = 58,
    SwsMonster = 61,
    TimeRecord = 63,
    ScoreRecord = 64,
    TrcTrivia = 65,
    Bot = 66,
    CtvTrivia = 67,
    GoldenScore = 68,
    Banana = 69,
    VfxFlags = 71,
    Tornado = 72,
    Snowman = 73,
};

/// What a client's game packet is.
enum class OutputCode : std::uint8_t {
    Command = 11,
    MovementFrame = 12,
    CommandWithByte = 13,
    CommandWithByteAndText = 14,
    CreateBanana = 16,
    CreateTornado = 18,
    DestroyEntity = 19,
    CreateSnowman = 20,
};

/// An ability that is left standing in the playfield.
struct AbilityKind {
    std::string_view Name;
    OutputCode Request;
    ComponentCode Component;
};

inline constexpr AbilityKind AbilityKinds[] = {
    {"Banana", OutputCode::CreateBanana, ComponentCode::Banana},
    {"Tornado", OutputCode::CreateTornado, ComponentCode::Tornado},
    {"Snowman", OutputCode::CreateSnowman, ComponentCode::Snowman},
};

enum class CommandCode : std::uint8_t {
    Destroy = 1,
    Eliminate = 2,
    Qualify = 3,
    GetCoin = 4,
    CrossDoor = 5,
    CrossPortal = 6,
    Tag = 7,
    Score = 8,
    PindoAnswer = 9,
    Capture = 10,
    Grab = 11,
    Tackle = 12,
    Correct = 13,
    Wrong = 14,
    CaptureConfirmation = 17,
    On = 19,
    Off = 20,
};

/// There is a 2, a countdown, which is never sent: a client could start its intro twice.
enum class RoundState : std::uint8_t { Connecting = 1, Intro = 5, Ongoing = 3, Ended = 4 };

} // namespace Kwex::Backend
