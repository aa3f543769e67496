/*
 * Keeps the best and weekly results for each session type, with a flag on each telling whether the
 * player has seen it. Round results flow in through UpdateRecords, which overwrites or adds
 * entries. When a fresh set meets a stored one, PutNewGamesLast must run before UpdateSeen, which
 * stops at the first game the stored set lacks. KeepUnseen then has no such need for order, as it
 * checks every entry.
 */
#include "game/domain/player/GameRecords.h"

#include "engine/base/Lists.h"
#include "engine/base/Require.h"
#include "engine/base/Type.h"
#include "framework/utilities/GuidExtensions.h"
#include "game/domain/match/PlayerMatchResult.h"

namespace Kwex::Valdor {

namespace {

// Does not compare values: the RecordType of the result alone decides what is overwritten. The
// whole record is replaced, including its HasSeen flag.
template <class Record>
void Beat(RecordType type, Record& best, Record& weekly, const Record& achieved)
{
    switch (type) {
    case RecordType::AllTime:
        best = achieved;
        // An all-time best is also the best of the week, so both fields are set.
        [[fallthrough]];
    case RecordType::Weekly:
        weekly = achieved;
        return;
    case RecordType::NoRecord:
        return;
    // Unknown would end up here, which is why Apply filters it out first.
    default:
        Require::ThrowOutOfRange("recordType");
    }
}

// Finds the entry for the session and lets it update itself, or adds one if there is none.
template <class SessionRecord, class Result, class Record>
void Apply(std::vector<SessionRecord>& records, SessionType session, const Result& result, const Record& achieved)
{
    if (result.RecordType == RecordType::Unknown)
        return;
    if (SessionRecord* const known = FindBy(records, &SessionRecord::SessionType, session))
        known->UpdateRecord(result);
    else
        records.push_back({session, achieved, achieved});
}

} // namespace

void RecordScore::Describe(TypeBuilder<RecordScore>& type)
{
    type.Name("Kwex.Valdor.Domain.Player.Stats.Record.RecordScore");
    type.Member("Score", &RecordScore::Score);
    type.Member("HasSeen", &RecordScore::HasSeen);
}

void RecordTime::Describe(TypeBuilder<RecordTime>& type)
{
    type.Name("Kwex.Valdor.Domain.Player.Stats.Record.RecordTime");
    type.Member("Time", &RecordTime::Time);
    type.Member("HasSeen", &RecordTime::HasSeen);
}

void ScoreSessionRecord::Describe(TypeBuilder<ScoreSessionRecord>& type)
{
    type.Name("Kwex.Valdor.Domain.Player.Stats.Record.ScoreSessionRecord");
    type.Member("SessionType", &ScoreSessionRecord::SessionType);
    type.Member("BestScore", &ScoreSessionRecord::BestScore);
    type.Member("BestWeeklyScore", &ScoreSessionRecord::BestWeeklyScore);
}

void ScoreSessionRecord::UpdateRecord(const RoundResultRecordScore& result)
{
    Beat(result.RecordType, BestScore, BestWeeklyScore, RecordScore{result.Score});
}

void TimeSessionRecord::Describe(TypeBuilder<TimeSessionRecord>& type)
{
    type.Name("Kwex.Valdor.Domain.Player.Stats.Record.TimeSessionRecord");
    type.Member("SessionType", &TimeSessionRecord::SessionType);
    type.Member("BestTime", &TimeSessionRecord::BestTime);
    type.Member("BestWeeklyTime", &TimeSessionRecord::BestWeeklyTime);
}

void TimeSessionRecord::UpdateRecord(const RoundResultRecordTime& result)
{
    Beat(result.RecordType, BestTime, BestWeeklyTime, RecordTime{result.Time});
}

void GameRecords::Describe(TypeBuilder<GameRecords>& type)
{
    type.Name("Kwex.Valdor.Domain.Player.Stats.Record.GameRecords");
    type.Base<Tamber::IRoot>();
    type.Member("Id", &GameRecords::Id);
    type.Member("TimeRecords", &GameRecords::TimeRecords);
    type.Member("ScoreRecords", &GameRecords::ScoreRecords);
}
LIST_TYPE(GameRecords);

// A fixed id instead of a generated one, so every instance has the same identity.
GameRecords::GameRecords() : BaseRoot(Tamber::GuidExtensions::One) {}

int GameRecords::AllUnseen() const
{
    // Adds up both kinds of record, so a session type present in both lists is counted in each.
    return Sum(TimeRecords, &TimeSessionRecord::CountUnseen) + Sum(ScoreRecords, &ScoreSessionRecord::CountUnseen);
}

void GameRecords::SetAllSeen()
{
    for (TimeSessionRecord& record : TimeRecords)
        record.BestTime.HasSeen = record.BestWeeklyTime.HasSeen = true;
    for (ScoreSessionRecord& record : ScoreRecords)
        record.BestScore.HasSeen = record.BestWeeklyScore.HasSeen = true;
}

void GameRecords::PutNewGamesLast(const GameRecords& stored)
{
    const auto sort = []<class Record>(std::vector<Record>& records, const std::vector<Record>& known) {
        // The key is false for known games and true for new ones, and false sorts first. With A
        // and B stored, the entries C, A, B end with C.
        SortBy(records, [&](const Record& record) { return !FindBy(known, &Record::SessionType, record.SessionType); });
    };
    sort(TimeRecords, stored.TimeRecords);
    sort(ScoreRecords, stored.ScoreRecords);
}

// Passes the stored values on to each record so that it can update its flag. Games new to this set
// keep the flag they have.
void GameRecords::UpdateSeen(const GameRecords& stored)
{
    for (TimeSessionRecord& record : TimeRecords) {
        const auto* const known = FindBy(stored.TimeRecords, &TimeSessionRecord::SessionType, record.SessionType);
        // Relies on PutNewGamesLast having run with the same stored set: all that follows is new
        // too. In the order C, A with only A stored, A would be skipped.
        if (!known)
            break;
        record.BestTime.UpdateHasSeen(known->BestTime.Time);
        record.BestWeeklyTime.UpdateHasSeen(known->BestWeeklyTime.Time);
    }
    for (ScoreSessionRecord& record : ScoreRecords) {
        const auto* const known = FindBy(stored.ScoreRecords, &ScoreSessionRecord::SessionType, record.SessionType);
        // Leaves this loop only; the time records above are handled on their own.
        if (!known)
            break;
        record.BestScore.UpdateHasSeen(known->BestScore.Score);
        record.BestWeeklyScore.UpdateHasSeen(known->BestWeeklyScore.Score);
    }
}

// Carries unseen marks over from the stored set, so that a result the player has not yet looked at
// stays unseen.
void GameRecords::KeepUnseen(const GameRecords& stored)
{
    for (TimeSessionRecord& record : TimeRecords) {
        if (const auto* const known = FindBy(stored.TimeRecords, &TimeSessionRecord::SessionType, record.SessionType)) {
            // The flag stays true only if both sides are true; a stored false wins over a new
            // true.
            record.BestTime.HasSeen &= known->BestTime.HasSeen;
            record.BestWeeklyTime.HasSeen &= known->BestWeeklyTime.HasSeen;
        }
        // An empty weekly record has nothing to show, so it counts as seen. This comes after the
        // merge, or a stored false would bring it back as unseen, and outside the if, so that new
        // games are covered.
        record.BestWeeklyTime.HasSeen |= record.BestWeeklyTime.Time == RecordTime::None;
    }
    for (ScoreSessionRecord& record : ScoreRecords) {
        if (const auto* const known = FindBy(stored.ScoreRecords, &ScoreSessionRecord::SessionType, record.SessionType)) {
            record.BestScore.HasSeen &= known->BestScore.HasSeen;
            record.BestWeeklyScore.HasSeen &= known->BestWeeklyScore.HasSeen;
        }
        // The same rule for scores; the all-time best gets no such exception.
        record.BestWeeklyScore.HasSeen |= record.BestWeeklyScore.Score == RecordScore::None;
    }
}

void GameRecords::UpdateRecords(const std::vector<Ref<EndRoundResult>>& rounds)
{
    // Order matters, since a later record for the same session overwrites an earlier one. Null
    // rounds are skipped, and a round may carry a score, a time, both or neither.
    for (const Ref<EndRoundResult>& round : rounds) {
        if (round && round->RecordScore)
            Apply(ScoreRecords, round->SessionType, *round->RecordScore, RecordScore{round->RecordScore->Score});
        if (round && round->RecordTime)
            Apply(TimeRecords, round->SessionType, *round->RecordTime, RecordTime{round->RecordTime->Time});
    }
}

} // namespace Kwex::Valdor
