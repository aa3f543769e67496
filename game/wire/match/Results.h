#pragma once
#include "game/domain/match/PlayerMatchResult.h"
#include "game/domain/match/RoundResult.h"
#include "game/wire/rewards/CloudDrops.h"

#include <optional>

namespace Kwex::Valdor::Wire {

struct RoundResultPlayer {
    static void Describe(TypeBuilder<RoundResultPlayer>& type);

    Ref<Valdor::RoundResultPlayer> ToDomain() const;

    Guid PlayerId;
    // Optional, so a missing name stays distinct from an empty one.
    std::optional<std::string> PlayerName;
    int Power = 0;
    int SkinId = 0;
    int SkinColorId = 0;
};

/// Pushed after each round.
struct RoundResult {
    static void Describe(TypeBuilder<RoundResult>& type);

    // The return type is qualified because, inside this struct, the bare name RoundResult means
    // the wire type itself.
    Ref<Valdor::RoundResult> ToDomain() const;

    int SessionId = 0;
    bool IsFinal = false;
    ListOrNull<RoundResultPlayer> Qualified;
    ListOrNull<RoundResultPlayer> Eliminated;
};

struct GameRecordScore {
    static void Describe(TypeBuilder<GameRecordScore>& type);

    RoundResultRecordScore ToDomain() const;

    std::string RecordType;
    int Score = 0;
};

struct GameRecordTime {
    static void Describe(TypeBuilder<GameRecordTime>& type);

    RoundResultRecordTime ToDomain() const;

    std::string RecordType;
    int Time = 0; // milliseconds
};

struct GameRecordResult {
    static void Describe(TypeBuilder<GameRecordResult>& type);

    std::optional<GameRecordScore> RecordScore;
    std::optional<GameRecordTime> RecordTime;
};

struct MedalReward {
    static void Describe(TypeBuilder<MedalReward>& type);

    Valdor::MedalReward ToDomain() const;

    std::string MedalType;
    std::string Label;
};

struct EndRoundResult {
    static void Describe(TypeBuilder<EndRoundResult>& type);

    Ref<Valdor::EndRoundResult> ToDomain() const;

    int RoundNumber = 0;
    // A plain string, which hides the struct of the same name within this scope.
    std::string RoundResult;
    std::string SessionType;
    // Wire:: is needed because the member bears the name of its own type, and the bare name would
    // change its meaning inside the struct.
    std::optional<Wire::MedalReward> MedalReward;
    std::optional<Wire::GameRecordResult> GameRecordResult;
};

struct PlayerReward {
    static void Describe(TypeBuilder<PlayerReward>& type);

    Valdor::PlayerReward ToDomain() const;

    int Coins = 0;
    int Stars = 0;
};

struct LevelResult {
    static void Describe(TypeBuilder<LevelResult>& type);

    Valdor::LevelResult ToDomain() const;

    int XpEarned = 0;
};

struct PlayerProgressResult {
    static void Describe(TypeBuilder<PlayerProgressResult>& type);

    Valdor::PlayerProgressResult ToDomain() const;

    int MedalReceived = 0;
    ListOrNull<CloudDropResult> CloudDrops;
};

/// Pushed when the match is over for the local player.
struct PlayerMatchResult {
    static void Describe(TypeBuilder<PlayerMatchResult>& type);

    Ref<Valdor::PlayerMatchResult> ToDomain() const;

    // Each entry is optional by itself, so a list that is present can still contain empty entries.
    ListOrNull<std::optional<EndRoundResult>> RoundResults;
    std::optional<PlayerReward> Reward;
    int TotalRounds = 0;
    bool Winner = false;
    std::optional<Wire::LevelResult> LevelResult;
    std::optional<Wire::PlayerProgressResult> PlayerProgressResult;
};

} // namespace Kwex::Valdor::Wire
