#include "game/wire/match/Results.h"

#include "game/domain/match/Medal.h"
#include "game/wire/Mapping.h"
#include "game/wire/Words.h"

namespace Kwex::Valdor::Wire {

namespace {

// Knows just these two words and has no entry for an unknown one, so ParseWord throws at any other
// and the conversion of the round ends there.
RoundResultType ParseRoundResult(const std::string& word)
{
    using enum RoundResultType;
    static constexpr Word<RoundResultType> Words[] = {{"Qualified", Qualified}, {"Eliminated", Eliminated}};
    return ParseWord(Words, word);
}

} // namespace

void RoundResultPlayer::Describe(TypeBuilder<RoundResultPlayer>& type)
{
    type.Name("Kwex.Valdor.Wire.RoundResultPlayer");
    type.Member("PlayerId", &RoundResultPlayer::PlayerId);
    type.Member("PlayerName", &RoundResultPlayer::PlayerName);
    type.Member("Power", &RoundResultPlayer::Power);
    type.Member("SkinId", &RoundResultPlayer::SkinId);
    type.Member("SkinColorId", &RoundResultPlayer::SkinColorId);
}

Ref<Valdor::RoundResultPlayer> RoundResultPlayer::ToDomain() const
{
    // The name goes through Present, labelled "playerName"; the other values are passed on
    // unchanged.
    return MakeRef<Valdor::RoundResultPlayer>(PlayerId, Present(PlayerName, "playerName"), Power, SkinId, SkinColorId);
}

void RoundResult::Describe(TypeBuilder<RoundResult>& type)
{
    type.Name("Kwex.Valdor.Wire.RoundResult");
    type.Member("SessionId", &RoundResult::SessionId);
    type.Member("IsFinal", &RoundResult::IsFinal);
    type.Member("Qualified", &RoundResult::Qualified);
    type.Member("Eliminated", &RoundResult::Eliminated);
}

Ref<Valdor::RoundResult> RoundResult::ToDomain() const
{
    // Qualified comes before Eliminated and IsFinal goes last, unlike in Describe, where IsFinal
    // comes second. Both lists go through the same mapping, so mixing them up could go unnoticed.
    return MakeRef<Valdor::RoundResult>(SessionId, Mapped(Qualified), Mapped(Eliminated), IsFinal);
}

void GameRecordScore::Describe(TypeBuilder<GameRecordScore>& type)
{
    type.Name("Kwex.Valdor.Wire.GameRecordScore");
    type.Member("RecordType", &GameRecordScore::RecordType);
    type.Member("Score", &GameRecordScore::Score);
}

RoundResultRecordScore GameRecordScore::ToDomain() const
{
    return {ParseRecordType(RecordType), Score};
}

void GameRecordTime::Describe(TypeBuilder<GameRecordTime>& type)
{
    type.Name("Kwex.Valdor.Wire.GameRecordTime");
    type.Member("RecordType", &GameRecordTime::RecordType);
    type.Member("Time", &GameRecordTime::Time);
}

RoundResultRecordTime GameRecordTime::ToDomain() const
{
    // The wire gives the time as a number of milliseconds: 1500 becomes a TimeSpan of one and a
    // half seconds.
    return {ParseRecordType(RecordType), TimeSpan::FromMilliseconds(Time)};
}

void GameRecordResult::Describe(TypeBuilder<GameRecordResult>& type)
{
    type.Name("Kwex.Valdor.Wire.GameRecordResult");
    type.Member("RecordScore", &GameRecordResult::RecordScore);
    type.Member("RecordTime", &GameRecordResult::RecordTime);
}

void MedalReward::Describe(TypeBuilder<MedalReward>& type)
{
    type.Name("Kwex.Valdor.Wire.MedalReward");
    type.Member("MedalType", &MedalReward::MedalType);
    type.Member("Label", &MedalReward::Label);
}

Valdor::MedalReward MedalReward::ToDomain() const
{
    return {ParseNamed<Valdor::MedalType>(MedalType), Label};
}

void EndRoundResult::Describe(TypeBuilder<EndRoundResult>& type)
{
    type.Name("Kwex.Valdor.Wire.EndRoundResult");
    type.Member("RoundNumber", &EndRoundResult::RoundNumber);
    type.Member("RoundResult", &EndRoundResult::RoundResult);
    type.Member("SessionType", &EndRoundResult::SessionType);
    type.Member("MedalReward", &EndRoundResult::MedalReward);
    type.Member("GameRecordResult", &EndRoundResult::GameRecordResult);
}

Ref<Valdor::EndRoundResult> EndRoundResult::ToDomain() const
{
    const auto round = MakeRef<Valdor::EndRoundResult>();
    round->RoundNumber = RoundNumber;
    // Here RoundResult is the member with the status word, not the struct of that name.
    round->RoundResult = ParseRoundResult(RoundResult);
    round->SessionType = ParseSessionType(SessionType);
    // Without a medal the domain field keeps the state in which MakeRef left it.
    if (MedalReward)
        round->MedalReward = Mapped(MedalReward);
    // The outer test has to come first, since RecordScore may be read only once GameRecordResult
    // is known to hold a value. Score and time are tested separately, so a round can bring both,
    // either or neither.
    if (GameRecordResult && GameRecordResult->RecordScore)
        round->RecordScore = Mapped(GameRecordResult->RecordScore);
    if (GameRecordResult && GameRecordResult->RecordTime)
        round->RecordTime = Mapped(GameRecordResult->RecordTime);
    return round;
}

void PlayerReward::Describe(TypeBuilder<PlayerReward>& type)
{
    type.Name("Kwex.Valdor.Wire.PlayerReward");
    type.Member("Coins", &PlayerReward::Coins);
    type.Member("Stars", &PlayerReward::Stars);
}

Valdor::PlayerReward PlayerReward::ToDomain() const
{
    // Stars on the wire are RankingPoints in the domain. Naming the fields makes the change
    // visible, but C++ still requires them in the order in which the domain struct declares them.
    return {.Coins = Coins, .RankingPoints = Stars};
}

void LevelResult::Describe(TypeBuilder<LevelResult>& type)
{
    type.Name("Kwex.Valdor.Wire.LevelResult");
    type.Member("XpEarned", &LevelResult::XpEarned);
}

Valdor::LevelResult LevelResult::ToDomain() const
{
    return {XpEarned};
}

void PlayerProgressResult::Describe(TypeBuilder<PlayerProgressResult>& type)
{
    type.Name("Kwex.Valdor.Wire.PlayerProgressResult");
    type.Member("MedalReceived", &PlayerProgressResult::MedalReceived);
    type.Member("CloudDrops", &PlayerProgressResult::CloudDrops);
}

Valdor::PlayerProgressResult PlayerProgressResult::ToDomain() const
{
    return {MedalReceived, Mapped(CloudDrops)};
}

void PlayerMatchResult::Describe(TypeBuilder<PlayerMatchResult>& type)
{
    type.Name("Kwex.Valdor.Wire.PlayerMatchResult");
    type.Member("RoundResults", &PlayerMatchResult::RoundResults);
    type.Member("Reward", &PlayerMatchResult::Reward);
    type.Member("TotalRounds", &PlayerMatchResult::TotalRounds);
    type.Member("Winner", &PlayerMatchResult::Winner);
    type.Member("LevelResult", &PlayerMatchResult::LevelResult);
    type.Member("PlayerProgressResult", &PlayerMatchResult::PlayerProgressResult);
}

Ref<Valdor::PlayerMatchResult> PlayerMatchResult::ToDomain() const
{
    const auto result = MakeRef<Valdor::PlayerMatchResult>();
    // Adds exactly one entry for each one received, even where a round is empty, so positions are
    // kept: three entries with an empty one in the middle still give three, and the last stays at
    // index 2.
    for (const std::optional<EndRoundResult>& round : Present(RoundResults))
        result->RoundResults.push_back(MappedOrNone(round));
    result->Reward = MappedOrNone(Reward);
    // Copied as received rather than counted from the list above, so the two numbers can differ.
    result->TotalRounds = TotalRounds;
    result->Winner = Winner;
    result->LevelResult = Mapped(LevelResult);
    result->PlayerProgressResult = Mapped(PlayerProgressResult);
    return result;
}

} // namespace Kwex::Valdor::Wire
