/*
 * Describes a player's match result, from the whole match down to the single round, reward and
 * record, under fixed type and member names. PlayerMatchResult is the outermost type, and the
 * others are reached through its members. A field without a Member line here is no part of its
 * type's description, so a new field in the header needs one as well.
 */
#include "game/domain/match/PlayerMatchResult.h"

#include "engine/base/Type.h"

namespace Kwex::Valdor {

void Describe(TypeBuilder<RoundResultType>& type)
{
    // Enums are named without the Domain part that the structs and classes here carry, so the name
    // can't be derived from a common prefix.
    type.Name("Kwex.Valdor.RoundResultType");
    type.Value<RoundResultType::Unkwown>();
    type.Value<RoundResultType::Qualified>();
    type.Value<RoundResultType::Eliminated>();
}

void Describe(TypeBuilder<RecordType>& type)
{
    type.Name("Kwex.Valdor.RecordType");
    type.Value<RecordType::Unknown>();
    type.Value<RecordType::Weekly>();
    type.Value<RecordType::AllTime>();
    type.Value<RecordType::NoRecord>();
}

void RoundResultRecordScore::Describe(TypeBuilder<RoundResultRecordScore>& type)
{
    type.Name("Kwex.Valdor.Domain.RoundResultRecordScore");
    // The member string is written apart from the pointer, so renaming the C++ field leaves the
    // described name as it was.
    type.Member("RecordType", &RoundResultRecordScore::RecordType);
    type.Member("Score", &RoundResultRecordScore::Score);
}

void RoundResultRecordTime::Describe(TypeBuilder<RoundResultRecordTime>& type)
{
    type.Name("Kwex.Valdor.Domain.RoundResultRecordTime");
    type.Member("RecordType", &RoundResultRecordTime::RecordType);
    type.Member("Time", &RoundResultRecordTime::Time);
}

void MedalReward::Describe(TypeBuilder<MedalReward>& type)
{
    type.Name("Kwex.Valdor.Domain.MedalReward");
    type.Member("MedalType", &MedalReward::MedalType);
    type.Member("Label", &MedalReward::Label);
}

void EndRoundResult::Describe(TypeBuilder<EndRoundResult>& type)
{
    type.Name("Kwex.Valdor.Domain.EndRoundResult");
    type.Member("RoundNumber", &EndRoundResult::RoundNumber);
    type.Member("RoundResult", &EndRoundResult::RoundResult);
    type.Member("SessionType", &EndRoundResult::SessionType);
    // This and the two record members are optional in the class, so an absent record stays
    // distinct from a score of 0 or a zero time.
    type.Member("MedalReward", &EndRoundResult::MedalReward);
    type.Member("RecordScore", &EndRoundResult::RecordScore);
    type.Member("RecordTime", &EndRoundResult::RecordTime);
}

void PlayerReward::Describe(TypeBuilder<PlayerReward>& type)
{
    type.Name("Kwex.Valdor.Domain.PlayerReward");
    type.Member("Coins", &PlayerReward::Coins);
    type.Member("RankingPoints", &PlayerReward::RankingPoints);
}

void LevelResult::Describe(TypeBuilder<LevelResult>& type)
{
    type.Name("Kwex.Valdor.Domain.LevelResult");
    type.Member("XpEarned", &LevelResult::XpEarned);
}

void PlayerProgressResult::Describe(TypeBuilder<PlayerProgressResult>& type)
{
    type.Name("Kwex.Valdor.Domain.PlayerProgressResult");
    type.Member("MedalReceived", &PlayerProgressResult::MedalReceived);
    type.Member("CloudDrops", &PlayerProgressResult::CloudDrops);
}

void PlayerMatchResult::Describe(TypeBuilder<PlayerMatchResult>& type)
{
    type.Name("Kwex.Valdor.Domain.PlayerMatchResult");
    // Holds references whose entries may be null, so whoever reads the list has to test an entry
    // before using it, as MatchResult does.
    type.Member("RoundResults", &PlayerMatchResult::RoundResults);
    type.Member("Reward", &PlayerMatchResult::Reward);
    // Described on its own because it can't be had from the length of RoundResults, which may be
    // shorter than the match.
    type.Member("TotalRounds", &PlayerMatchResult::TotalRounds);
    type.Member("Winner", &PlayerMatchResult::Winner);
    type.Member("LevelResult", &PlayerMatchResult::LevelResult);
    type.Member("PlayerProgressResult", &PlayerMatchResult::PlayerProgressResult);
}

} // namespace Kwex::Valdor
