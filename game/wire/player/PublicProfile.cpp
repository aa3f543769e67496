#include "game/wire/player/PublicProfile.h"

#include "game/wire/Mapping.h"
#include "game/wire/Words.h"

namespace Kwex::Valdor::Wire {

void GameRecordScoreItem::Describe(TypeBuilder<GameRecordScoreItem>& type)
{
    type.Name("Kwex.Valdor.Wire.GameRecordScoreItem");
    type.Member("Score", &GameRecordScoreItem::Score);
    type.Member("MiniGameName", &GameRecordScoreItem::MiniGameName);
}

void GameRecordTimeItem::Describe(TypeBuilder<GameRecordTimeItem>& type)
{
    type.Name("Kwex.Valdor.Wire.GameRecordTimeItem");
    type.Member("Time", &GameRecordTimeItem::Time);
    type.Member("MiniGameName", &GameRecordTimeItem::MiniGameName);
}

void GameRecord::Describe(TypeBuilder<GameRecord>& type)
{
    type.Name("Kwex.Valdor.Wire.GameRecord");
    type.Member("Score", &GameRecord::Score);
    type.Member("Time", &GameRecord::Time);
    type.Member("TimeWeekly", &GameRecord::TimeWeekly);
    type.Member("ScoreWeekly", &GameRecord::ScoreWeekly);
}

Ref<GameRecords> GameRecord::ToDomain() const
{
    const auto& weeklyScores = Present(ScoreWeekly);
    const auto& weeklyTimes = Present(TimeWeekly);
    const auto records = MakeRef<GameRecords>();
    // The all-time list leads and the records keep its order. A best of 900 with a weekly entry of
    // 400 gives {400, false}; without a weekly entry it gives {None, true}, where the flag means
    // seen. The test is on the entry being there and not on its value, so a weekly score of 0 is
    // kept as 0, unlike in the push.
    for (const GameRecordScoreItem& best : Present(Score)) {
        const auto* const weekly = FindBy(weeklyScores, &GameRecordScoreItem::MiniGameName, best.MiniGameName);
        records->ScoreRecords.push_back(
            {ParseSessionType(best.MiniGameName), {best.Score}, {weekly ? weekly->Score : RecordScore::None, !weekly}});
    }
    // The same pairing for times. They are TimeSpan values already, so there is no conversion from
    // milliseconds as in the push.
    for (const GameRecordTimeItem& best : Present(Time)) {
        const auto* const weekly = FindBy(weeklyTimes, &GameRecordTimeItem::MiniGameName, best.MiniGameName);
        records->TimeRecords.push_back(
            {ParseSessionType(best.MiniGameName), {best.Time}, {weekly ? weekly->Time : RecordTime::None, !weekly}});
    }
    return records;
}

void StatsCounters::Describe(TypeBuilder<StatsCounters>& type)
{
    type.Name("Kwex.Valdor.Wire.StatsCounters");
    type.Member("TotalMatches", &StatsCounters::TotalMatches);
    type.Member("TotalWins", &StatsCounters::TotalWins);
    type.Member("TotalDaysPlayed", &StatsCounters::TotalDaysPlayed);
    type.Member("TotalRounds", &StatsCounters::TotalRounds);
    type.Member("TotalFinalRounds", &StatsCounters::TotalFinalRounds);
    type.Member("BronzeMedals", &StatsCounters::BronzeMedals);
    type.Member("SilverMedals", &StatsCounters::SilverMedals);
    type.Member("GoldMedals", &StatsCounters::GoldMedals);
}

// Used for the statistics of a profile and of a push alike. The records are taken by value and
// moved into the result, and they are stored without a check, so a null that the caller passes
// stays null.
Ref<Valdor::PlayerStats> StatsCounters::WithRecords(Ref<GameRecords> records) const
{
    const auto stats = MakeRef<Valdor::PlayerStats>();
    stats->TotalMatches = TotalMatches;
    stats->TotalWins = TotalWins;
    stats->TotalDaysPlayed = TotalDaysPlayed;
    stats->TotalRounds = TotalRounds;
    stats->TotalFinalRounds = TotalFinalRounds;
    stats->BronzeMedals = BronzeMedals;
    stats->SilverMedals = SilverMedals;
    stats->GoldMedals = GoldMedals;
    stats->GameRecords = std::move(records);
    return stats;
}

void PlayerStats::Describe(TypeBuilder<PlayerStats>& type)
{
    type.Name("Kwex.Valdor.Wire.PlayerStats");
    type.Base<StatsCounters>();
    type.Member("GameRecord", &PlayerStats::GameRecord);
}

Ref<Valdor::PlayerStats> PlayerStats::ToDomain() const
{
    // The inherited counters are filled in by WithRecords; this shape contributes just the
    // records.
    return WithRecords(Mapped(GameRecord));
}

void PublicProfile::Describe(TypeBuilder<PublicProfile>& type)
{
    type.Name("Kwex.Valdor.Wire.PublicProfile");
    type.Base<PlayerBasic>();
    type.Member("Stats", &PublicProfile::Stats);
    type.Member("Power", &PublicProfile::Power);
}

std::string PublicProfile::AvatarUrl() const
{
    // Maps the whole profile to read one field, so an invalid profile fails here, before the
    // caller spends time on fetching a picture.
    return Mapped(Profile)->AvatarUrl;
}

Ref<Valdor::PublicProfile> PublicProfile::ToDomain(Ref<Sprite> avatar) const
{
    // Designated initializers have to follow the order in which PlayerParts declares its members,
    // and they are evaluated in that order. The profile is mapped again here, as AvatarUrl keeps
    // nothing from its own conversion.
    const PlayerParts parts{.Profile = Mapped(Profile),
        .Custom = Mapped(Custom),
        .Power = Mapped(Power),
        .Level = Mapped(Level),
        .Stats = Mapped(Stats)};
    // The sprite is moved, as this function owns its copy of the reference and does not use it
    // again.
    return MakeRef<Valdor::PublicProfile>(Id, parts, std::move(avatar));
}

} // namespace Kwex::Valdor::Wire
