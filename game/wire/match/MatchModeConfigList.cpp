#include "game/wire/match/MatchModeConfigList.h"

#include "game/domain/match/SessionType.h"
#include "game/wire/Mapping.h"
#include "game/wire/Words.h"

namespace Kwex::Valdor::Wire {

namespace {

// A single Unknown rules out the whole mode, not just its round. With two rounds, where the first
// allows two known types and the second allows one known type and Unknown, the result is false,
// since the second might come up as the unknown one. A mode without rounds passes, because none_of
// is true for an empty range.
bool IsPlayable(const Ref<Valdor::MatchModeConfig>& mode)
{
    return std::ranges::none_of(
        mode->Rounds, [](const auto& round) { return Contains(round.AllowedSessionTypeNames, SessionType::Unknown); });
}

} // namespace

void MatchModeReward::Describe(TypeBuilder<MatchModeReward>& type)
{
    type.Name("Kwex.Valdor.Wire.MatchModeReward");
    type.Member("Coins", &MatchModeReward::Coins);
}

Valdor::MatchModeReward MatchModeReward::ToDomain() const
{
    return {Coins};
}

void MatchModeImage::Describe(TypeBuilder<MatchModeImage>& type)
{
    type.Name("Kwex.Valdor.Wire.MatchModeImage");
    type.Member("Url", &MatchModeImage::Url);
}

Valdor::MatchModeImage MatchModeImage::ToDomain() const
{
    return {Url};
}

void MatchModeRound::Describe(TypeBuilder<MatchModeRound>& type)
{
    type.Name("Kwex.Valdor.Wire.MatchModeRound");
    type.Member("RewardEliminated", &MatchModeRound::RewardEliminated);
    type.Member("AllowedSessionTypeNames", &MatchModeRound::AllowedSessionTypeNames);
    type.Member("NumberOfPlayersToQualify", &MatchModeRound::NumberOfPlayersToQualify);
}

Valdor::MatchModeRound MatchModeRound::ToDomain() const
{
    // The names become enum values here, one for each entry. An Unknown among them has to stay in
    // the list, because IsPlayable relies on finding it later; filtering it out here would let the
    // mode through.
    return {Mapped(RewardEliminated), Select(Present(AllowedSessionTypeNames), ParseSessionType), NumberOfPlayersToQualify};
}

void MatchModeConfig::Describe(TypeBuilder<MatchModeConfig>& type)
{
    type.Name("Kwex.Valdor.Wire.MatchModeConfig");
    type.Member("MatchMode", &MatchModeConfig::MatchMode);
    type.Member("MatchModeTitle", &MatchModeConfig::MatchModeTitle);
    type.Member("Hidden", &MatchModeConfig::Hidden);
    type.Member("Default", &MatchModeConfig::Default);
    type.Member("Tutorial", &MatchModeConfig::Tutorial);
    type.Member("RewardWinner", &MatchModeConfig::RewardWinner);
    type.Member("MinimumMatchPlayers", &MatchModeConfig::MinimumMatchPlayers);
    type.Member("MaximumMatchPlayers", &MatchModeConfig::MaximumMatchPlayers);
    type.Member("Permanent", &MatchModeConfig::Permanent);
    type.Member("Start", &MatchModeConfig::Start);
    type.Member("End", &MatchModeConfig::End);
    type.Member("Rounds", &MatchModeConfig::Rounds);
    type.Member("InfoHint", &MatchModeConfig::InfoHint);
    type.Member("UsePushNotification", &MatchModeConfig::UsePushNotification);
    type.Member("UseRanking", &MatchModeConfig::UseRanking);
    type.Member("Image", &MatchModeConfig::Image);
    type.Member("CardColor", &MatchModeConfig::CardColor);
    type.Member("FakeCooldown", &MatchModeConfig::FakeCooldown);
    type.Member("GiveMedal", &MatchModeConfig::GiveMedal);
}

Ref<Valdor::MatchModeConfig> MatchModeConfig::ToDomain() const
{
    const auto mode = MakeRef<Valdor::MatchModeConfig>();
    mode->MatchMode = MatchMode;
    mode->MatchModeTitle = MatchModeTitle;
    mode->Hidden = Hidden;
    mode->Default = Default;
    mode->Tutorial = Tutorial;
    mode->RewardWinner = Mapped(RewardWinner);
    // The domain shortens Minimum and Maximum to Min and Max. Neither bound is checked against the
    // other here.
    mode->MinMatchPlayers = MinimumMatchPlayers;
    mode->MaxMatchPlayers = MaximumMatchPlayers;
    mode->Permanent = Permanent;
    mode->Start = Start;
    mode->End = End;
    mode->Rounds = Mapped(Rounds);
    mode->InfoHint = InfoHint;
    mode->UsePushNotification = UsePushNotification;
    mode->UseRanking = UseRanking;
    mode->Image = Mapped(Image);
    mode->CardColor = CardColor;
    mode->FakeCooldown = FakeCooldown;
    // The wire's GiveMedal is called UseMedal in the domain.
    mode->UseMedal = GiveMedal;
    return mode;
}

void MatchModeConfigList::Describe(TypeBuilder<MatchModeConfigList>& type)
{
    type.Name("Kwex.Valdor.Wire.MatchModeConfigList");
    type.Member("GameModes", &MatchModeConfigList::GameModes);
}

Ref<Valdor::MatchModeConfigList> MatchModeConfigList::ToDomain() const
{
    // Mapping has to come before the filter, as IsPlayable takes domain modes. Modes that are left
    // out have therefore been converted in full, so a failure in converting one of them isn't
    // avoided by the filter.
    return MakeRef<Valdor::MatchModeConfigList>(Where(Mapped(GameModes), IsPlayable));
}

} // namespace Kwex::Valdor::Wire
