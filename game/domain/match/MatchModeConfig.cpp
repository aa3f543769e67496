/*
 * Describes the match mode configuration to the type system and picks the modes that are valid at
 * the moment. A mode's description refers to its rounds, rewards and image, which have
 * descriptions of their own here. The filter reads the clock at each call and stores nothing, so
 * its answer can change from one call to the next.
 */
#include "game/domain/match/MatchModeConfig.h"

#include "engine/base/Lists.h"
#include "engine/base/Type.h"
#include "engine/tasks/Clock.h"

namespace Kwex::Valdor {

// Unlike the enums of the abilities, this one describes None, not Unknown, as its value for no
// choice.
void Describe(TypeBuilder<MatchModeCardColorType>& type)
{
    type.Name("Kwex.Valdor.MatchModeCardColorType");
    type.Value<MatchModeCardColorType::None>();
    type.Value<MatchModeCardColorType::Blue>();
    type.Value<MatchModeCardColorType::Yellow>();
    type.Value<MatchModeCardColorType::Purple>();
    type.Value<MatchModeCardColorType::Orange>();
}

MatchModeConfigList::MatchModeConfigList(std::vector<Ref<MatchModeConfig>> configs) : Configs(std::move(configs)) {}

std::vector<Ref<MatchModeConfig>> MatchModeConfigList::GetValidModes() const
{
    // Read once, before the filter, so that the modes are judged at the same instant. Otherwise
    // one mode could count as ended and another as not yet begun within a single answer.
    const DateTime now = Clock::UtcNow();
    // IsValidAt alone decides. Hidden, Default and Tutorial are not looked at here, so a caller
    // that cares must test them itself. If no mode is valid, the list is empty.
    return Where(Configs, [&](const auto& mode) { return mode->IsValidAt(now); });
}

// A type of its own for a single number, so a reward is described as an object with a Coins member
// and not as a bare number.
void MatchModeReward::Describe(TypeBuilder<MatchModeReward>& type)
{
    type.Name("Kwex.Valdor.Domain.MatchModeReward");
    type.Member("Coins", &MatchModeReward::Coins);
}

void MatchModeImage::Describe(TypeBuilder<MatchModeImage>& type)
{
    type.Name("Kwex.Valdor.Domain.MatchModeImage");
    type.Member("Url", &MatchModeImage::Url);
}

// A mode holds its rounds under Rounds, so this describes the parts of that member.
void MatchModeRound::Describe(TypeBuilder<MatchModeRound>& type)
{
    type.Name("Kwex.Valdor.Domain.MatchModeRound");
    type.Member("RewardEliminated", &MatchModeRound::RewardEliminated);
    type.Member("AllowedSessionTypeNames", &MatchModeRound::AllowedSessionTypeNames);
    type.Member("NumberOfPlayersToQualify", &MatchModeRound::NumberOfPlayersToQualify);
}

// Each line ties a name to a field through a member pointer. The compiler checks the field but not
// the string, so renaming a field leaves its described name unchanged, and a new field stays
// undescribed until it gets a line.
void MatchModeConfig::Describe(TypeBuilder<MatchModeConfig>& type)
{
    type.Name("Kwex.Valdor.Domain.MatchModeConfig");
    type.Member("MatchMode", &MatchModeConfig::MatchMode);
    type.Member("MatchModeTitle", &MatchModeConfig::MatchModeTitle);
    type.Member("Hidden", &MatchModeConfig::Hidden);
    type.Member("Default", &MatchModeConfig::Default);
    type.Member("Tutorial", &MatchModeConfig::Tutorial);
    type.Member("RewardWinner", &MatchModeConfig::RewardWinner);
    type.Member("MinMatchPlayers", &MatchModeConfig::MinMatchPlayers);
    type.Member("MaxMatchPlayers", &MatchModeConfig::MaxMatchPlayers);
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
    type.Member("UseMedal", &MatchModeConfig::UseMedal);
}

} // namespace Kwex::Valdor
