#pragma once
#include "framework/storage/BaseRoot.h"
#include "game/domain/match/SessionType.h"

#include <limits>

namespace Kwex::Valdor {

class EndRoundResult;
struct RoundResultRecordScore;
struct RoundResultRecordTime;

struct RecordScore {
    static void Describe(TypeBuilder<RecordScore>& type);

    static constexpr int None = -1;

    void UpdateHasSeen(int score) { HasSeen = score == Score; }

    int Score = 0;
    bool HasSeen = false;
};

struct RecordTime {
    static void Describe(TypeBuilder<RecordTime>& type);

    static constexpr TimeSpan None = {std::numeric_limits<std::int64_t>::min()};

    void UpdateHasSeen(TimeSpan time) { HasSeen = time == Time; }

    TimeSpan Time;
    bool HasSeen = false;
};

/// The best scores in one mini-game. The weekly one may be RecordScore::None.
struct ScoreSessionRecord {
    static void Describe(TypeBuilder<ScoreSessionRecord>& type);

    int CountUnseen() const { return !BestScore.HasSeen + !BestWeeklyScore.HasSeen; }
    void UpdateRecord(const RoundResultRecordScore& result);

    Valdor::SessionType SessionType = Valdor::SessionType::Unknown;
    RecordScore BestScore;
    RecordScore BestWeeklyScore;
};

/// The best times in one mini-game. The weekly one may be RecordTime::None.
struct TimeSessionRecord {
    static void Describe(TypeBuilder<TimeSessionRecord>& type);

    int CountUnseen() const { return !BestTime.HasSeen + !BestWeeklyTime.HasSeen; }
    void UpdateRecord(const RoundResultRecordTime& result);

    Valdor::SessionType SessionType = Valdor::SessionType::Unknown;
    RecordTime BestTime;
    RecordTime BestWeeklyTime;
};

/// A player's records. The device keeps a copy of the signed-in player's, to tell which ones are new.
class GameRecords : public Tamber::BaseRoot {
public:
    static void Describe(TypeBuilder<GameRecords>& type);

    GameRecords();

    int AllUnseen() const;
    void SetAllSeen();

    /// The hub names the games by the alphabet. This puts those that the stored copy doesn't know behind the others, so that
    /// UpdateSeen reaches all that it does.
    void PutNewGamesLast(const GameRecords& stored);

    /// A record is seen where the stored copy holds the same value. Each list is compared up to the first mini-game that the
    /// copy doesn't know.
    void UpdateSeen(const GameRecords& stored);

    /// After UpdateSeen, which goes by the values alone: what was new in the stored copy still is. A week without a record is
    /// nothing new.
    void KeepUnseen(const GameRecords& stored);

    /// Takes in the records that the rounds of a match set.
    void UpdateRecords(const std::vector<Ref<EndRoundResult>>& rounds);

    std::vector<TimeSessionRecord> TimeRecords;
    std::vector<ScoreSessionRecord> ScoreRecords;
};

} // namespace Kwex::Valdor
