/*
 * Holds what a match brought the signed-in player: one entry per reported round, the reward, the
 * experience and the progress of the daily medals. PlayerMatchResult owns the small structs by
 * value, so they exist even when nothing was filled in and then read as zero or empty. MatchResult
 * reads its answers from here.
 */
#pragma once
#include "game/domain/match/Medal.h"
#include "game/domain/match/SessionType.h"
#include "game/domain/rewards/CloudDrop.h"

#include <optional>

namespace Kwex::Valdor {

enum class RoundResultType { Unkwown, Qualified, Eliminated };
void Describe(TypeBuilder<RoundResultType>& type);

// Unknown is what a record starts with before it is filled in, whereas NoRecord is an outcome that
// has to be set.
enum class RecordType { Unknown, Weekly, AllTime, NoRecord };
void Describe(TypeBuilder<RecordType>& type);

struct RoundResultRecordScore {
    static void Describe(TypeBuilder<RoundResultRecordScore>& type);

    // The type is qualified because the field bears the same name and hides the enum inside the
    // struct.
    Valdor::RecordType RecordType = Valdor::RecordType::Unknown;
    int Score = 0;
};

struct RoundResultRecordTime {
    static void Describe(TypeBuilder<RoundResultRecordTime>& type);

    Valdor::RecordType RecordType = Valdor::RecordType::Unknown;
    TimeSpan Time;
};

struct MedalReward {
    static void Describe(TypeBuilder<MedalReward>& type);

    Valdor::MedalType MedalType = Valdor::MedalType::None;
    std::string Label;
};

/// How one round went for the signed-in player.
class EndRoundResult : public Shared {
public:
    static void Describe(TypeBuilder<EndRoundResult>& type);

    int RoundNumber = 0;
    RoundResultType RoundResult = RoundResultType::Unkwown;
    Valdor::SessionType SessionType = Valdor::SessionType::Unknown;
    // Empty means that no medal reward is held, which is not the same as a reward whose type is
    // None.
    std::optional<Valdor::MedalReward> MedalReward;
    std::optional<RoundResultRecordScore> RecordScore;
    std::optional<RoundResultRecordTime> RecordTime;
};

struct PlayerReward {
    static void Describe(TypeBuilder<PlayerReward>& type);

    int Coins = 0;
    int RankingPoints = 0;
};

struct LevelResult {
    static void Describe(TypeBuilder<LevelResult>& type);

    int XpEarned = 0;
};

/// What a match added to the daily medal bar, and what the bar paid for it.
struct PlayerProgressResult {
    static void Describe(TypeBuilder<PlayerProgressResult>& type);

    int MedalReceived = 0;
    std::vector<Ref<CloudDropContent>> CloudDrops;
};

class PlayerMatchResult : public Shared {
public:
    static void Describe(TypeBuilder<PlayerMatchResult>& type);

    std::vector<Ref<EndRoundResult>> RoundResults; // an entry may be absent
    PlayerReward Reward;                           // all zero where the backend gave none
    // MatchResult takes the final round from this and not from the list: with 3 rounds, index 2 is
    // final even if only one result was reported.
    int TotalRounds = 0;
    bool Winner = false;
    Valdor::LevelResult LevelResult;
    Valdor::PlayerProgressResult PlayerProgressResult;
};
using IPlayerMatchResult = PlayerMatchResult;

} // namespace Kwex::Valdor
