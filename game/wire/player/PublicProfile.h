#pragma once
#include "game/domain/player/GameRecords.h"
#include "game/domain/player/Player.h"
#include "game/domain/player/PlayerStats.h"
#include "game/wire/player/Account.h"

#include <optional>

namespace Orbis {
class Sprite;
}

namespace Kwex::Valdor::Wire {

struct GameRecordScoreItem {
    static void Describe(TypeBuilder<GameRecordScoreItem>& type);

    int Score = 0;
    std::string MiniGameName;
};

struct GameRecordTimeItem {
    static void Describe(TypeBuilder<GameRecordTimeItem>& type);

    TimeSpan Time;
    std::string MiniGameName;
};

struct GameRecord {
    static void Describe(TypeBuilder<GameRecord>& type);

    /// A weekly record that is missing counts as seen; one without an all-time record is dropped.
    Ref<GameRecords> ToDomain() const;

    ListOrNull<GameRecordScoreItem> Score;
    ListOrNull<GameRecordTimeItem> Time;
    ListOrNull<GameRecordTimeItem> TimeWeekly;
    ListOrNull<GameRecordScoreItem> ScoreWeekly;
};

/// What the statistics of a profile and those of a push have in common.
struct StatsCounters {
    static void Describe(TypeBuilder<StatsCounters>& type);

    Ref<Valdor::PlayerStats> WithRecords(Ref<GameRecords> records) const;

    int TotalMatches = 0;
    int TotalWins = 0;
    int TotalDaysPlayed = 0;
    int TotalRounds = 0;
    int TotalFinalRounds = 0;
    int BronzeMedals = 0;
    int SilverMedals = 0;
    int GoldMedals = 0;
};

struct PlayerStats : StatsCounters {
    static void Describe(TypeBuilder<PlayerStats>& type);

    Ref<Valdor::PlayerStats> ToDomain() const;

    std::optional<Wire::GameRecord> GameRecord;
};

struct PublicProfile : PlayerBasic {
    static void Describe(TypeBuilder<PublicProfile>& type);

    /// The picture that ToDomain needs. Throws where the profile is not valid.
    std::string AvatarUrl() const;
    Ref<Valdor::PublicProfile> ToDomain(Ref<Orbis::Sprite> avatar) const;

    std::optional<PlayerStats> Stats;
    std::optional<PlayerPower> Power;
};

} // namespace Kwex::Valdor::Wire
