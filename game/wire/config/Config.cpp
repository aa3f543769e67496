#include "game/wire/config/Config.h"

#include "game/wire/Mapping.h"

namespace Kwex::Valdor::Wire {

void RateUsConfig::Describe(TypeBuilder<RateUsConfig>& type)
{
    type.Name("Kwex.Valdor.Wire.RateUsConfig");
    type.Member("RatingMatchesCompleted", &RateUsConfig::RatingMatchesCompleted);
    type.Member("RatingDaysPlayed", &RateUsConfig::RatingDaysPlayed);
    type.Member("RatingMatchesInterval", &RateUsConfig::RatingMatchesInterval);
    type.Member("Enabled", &RateUsConfig::Enabled);
}

Valdor::RateUsConfig RateUsConfig::ToDomain() const
{
    // Filled by position. The first three are all integers, so swapping two would compile and
    // quietly change when the player is asked for a rating.
    return {RatingMatchesCompleted, RatingDaysPlayed, RatingMatchesInterval, Enabled};
}

void SocialNetworkModel::Describe(TypeBuilder<SocialNetworkModel>& type)
{
    type.Name("Kwex.Valdor.Wire.SocialNetworkModel");
    type.Member("Discord", &SocialNetworkModel::Discord);
    type.Member("TikTok", &SocialNetworkModel::TikTok);
    type.Member("Instagram", &SocialNetworkModel::Instagram);
    type.Member("Twitter", &SocialNetworkModel::Twitter);
    type.Member("Youtube", &SocialNetworkModel::Youtube);
}

SocialNetwork SocialNetworkModel::ToDomain() const
{
    // Five strings in a row: their order has to follow the domain's members, as the compiler can't
    // tell one network from another.
    return {Discord, TikTok, Instagram, Twitter, Youtube};
}

void FriendshipConfigModel::Describe(TypeBuilder<FriendshipConfigModel>& type)
{
    type.Name("Kwex.Valdor.Wire.FriendshipConfigModel");
    type.Member("MaxFriendship", &FriendshipConfigModel::MaxFriendship);
    type.Member("MaxInviteFriendship", &FriendshipConfigModel::MaxInviteFriendship);
}

FriendshipConfig FriendshipConfigModel::ToDomain() const
{
    // The overall limit comes first, then the limit on invitations. Neither is checked for sign or
    // size.
    return {MaxFriendship, MaxInviteFriendship};
}

void AppsFlyerConfigModel::Describe(TypeBuilder<AppsFlyerConfigModel>& type)
{
    type.Name("Kwex.Valdor.Wire.AppsFlyerConfigModel");
    type.Member("Id", &AppsFlyerConfigModel::Id);
}

AppsFlyerConfig AppsFlyerConfigModel::ToDomain() const
{
    return {Id};
}

void GlobalConfig::Describe(TypeBuilder<GlobalConfig>& type)
{
    type.Name("Kwex.Valdor.Wire.GlobalConfig");
    type.Member("NameChangeCost", &GlobalConfig::NameChangeCost);
    type.Member("HomeButtonDelay", &GlobalConfig::HomeButtonDelay);
    type.Member("RateUs", &GlobalConfig::RateUs);
    type.Member("SocialNetwork", &GlobalConfig::SocialNetwork);
    type.Member("Friendship", &GlobalConfig::Friendship);
    type.Member("AppsFlyerGame", &GlobalConfig::AppsFlyerGame);
}

Valdor::GlobalConfig GlobalConfig::ToDomain() const
{
    // The order follows the domain, not the shape: AppsFlyerGame goes before Friendship, though it
    // is declared after it. The four shapes around the delay must be present, and the first null
    // one throws.
    return {Mapped(NameChangeCost), HomeButtonDelay, Mapped(RateUs), Mapped(SocialNetwork), Mapped(AppsFlyerGame),
        Mapped(Friendship)};
}

void EnvironmentConfig::Describe(TypeBuilder<EnvironmentConfig>& type)
{
    type.Name("Kwex.Valdor.Wire.EnvironmentConfig");
    type.Member("ManageDataUrl", &EnvironmentConfig::ManageDataUrl);
    type.Member("FaqUrl", &EnvironmentConfig::FaqUrl);
}

Valdor::EnvironmentConfig EnvironmentConfig::ToDomain() const
{
    // An empty address throws with the name given here. The text isn't tested for being a
    // well-formed address.
    return {Require::NotEmpty(ManageDataUrl, "manageDataUrl"), Require::NotEmpty(FaqUrl, "faqUrl")};
}

void TimedRewardConfig::Describe(TypeBuilder<TimedRewardConfig>& type)
{
    type.Name("Kwex.Valdor.Wire.TimedRewardConfig");
    type.Member("ShopDailySpin", &TimedRewardConfig::ShopDailySpin);
}

Valdor::TimedRewardConfig TimedRewardConfig::ToDomain() const
{
    // The daily spin is the only timed reward, and it must be present.
    return {Mapped(ShopDailySpin)};
}

void CtfConfig::Describe(TypeBuilder<CtfConfig>& type)
{
    type.Name("Kwex.Valdor.Wire.CtfConfig");
    type.Member("TeamTagDuration", &CtfConfig::TeamTagDuration);
    type.Member("FlagTooltipDuration", &CtfConfig::FlagTooltipDuration);
    type.Member("FlagHintDuration", &CtfConfig::FlagHintDuration);
    type.Member("FlagHintCountdown", &CtfConfig::FlagHintCountdown);
    type.Member("BaseTooltipDuration", &CtfConfig::BaseTooltipDuration);
    type.Member("BaseHintDuration", &CtfConfig::BaseHintDuration);
    type.Member("BaseHintCountdown", &CtfConfig::BaseHintCountdown);
    type.Member("HandHintCountdown", &CtfConfig::HandHintCountdown);
}

Valdor::CtfConfig CtfConfig::ToDomain() const
{
    // Eight time spans in a row, so a swapped pair would compile and show a hint for the wrong
    // time. Keep this list in step with the domain's members when one is added.
    return {TeamTagDuration, FlagTooltipDuration, FlagHintDuration, FlagHintCountdown, BaseTooltipDuration, BaseHintDuration,
        BaseHintCountdown, HandHintCountdown};
}

void JkpConfig::Describe(TypeBuilder<JkpConfig>& type)
{
    type.Name("Kwex.Valdor.Wire.JkpConfig");
    type.Member("TagInstructionDuration", &JkpConfig::TagInstructionDuration);
}

Valdor::JkpConfig JkpConfig::ToDomain() const
{
    return {TagInstructionDuration};
}

void TrvConfig::Describe(TypeBuilder<TrvConfig>& type)
{
    type.Name("Kwex.Valdor.Wire.TrvConfig");
    type.Member("TriviaHintCountdown", &TrvConfig::TriviaHintCountdown);
}

Valdor::TrvConfig TrvConfig::ToDomain() const
{
    // Named because the two sides differ: the countdown on the wire is the door highlight interval
    // in the domain. Other members of the domain's record, if it has them, keep their defaults.
    return {.DoorHighlightInterval = TriviaHintCountdown};
}

void DailyMedalItem::Describe(TypeBuilder<DailyMedalItem>& type)
{
    type.Name("Kwex.Valdor.Wire.DailyMedalItem");
    type.Member("MedalMilestone", &DailyMedalItem::MedalMilestone);
    type.Member("HasCloudDrop", &DailyMedalItem::HasCloudDrop);
}

Valdor::DailyMedalItem DailyMedalItem::ToDomain() const
{
    return {MedalMilestone, HasCloudDrop};
}

void DailyMedalBarConfig::Describe(TypeBuilder<DailyMedalBarConfig>& type)
{
    type.Name("Kwex.Valdor.Wire.DailyMedalBarConfig");
    type.Member("Milestones", &DailyMedalBarConfig::Milestones);
    type.Member("ResetTime", &DailyMedalBarConfig::ResetTime);
}

Ref<Valdor::DailyMedalBarConfig> DailyMedalBarConfig::ToDomain() const
{
    // The list is unwrapped first and then mapped item by item. Null throws, while an empty list
    // gives a bar without milestones. Neither the order nor the uniqueness of the milestones is
    // checked.
    return MakeRef<Valdor::DailyMedalBarConfig>(Mapped(Milestones), ResetTime);
}

void Config::Describe(TypeBuilder<Config>& type)
{
    type.Name("Kwex.Valdor.Wire.Config");
    type.Member("Global", &Config::Global);
    type.Member("Env", &Config::Env);
    type.Member("TimedReward", &Config::TimedReward);
    type.Member("Ads", &Config::Ads);
    type.Member("Ctf", &Config::Ctf);
    // The key has to keep this spelling to match the JSON, although the domain's member is Trv.
    type.Member("Tvr", &Config::Tvr);
    type.Member("Jkp", &Config::Jkp);
    type.Member("RankingConfig", &Config::RankingConfig);
    type.Member("Notification", &Config::Notification);
    type.Member("DailyMedalBar", &Config::DailyMedalBar);
}

Ref<Valdor::Config> Config::ToDomain(std::string contactEmail) const
{
    // Nothing outside sees this record until the return, so a section that throws halfway leaves
    // no half-filled config behind.
    const auto config = MakeRef<Valdor::Config>();
    // Sections are mapped in this order. If both Global and Ads are null, the error comes from
    // Global and Ads is never reached.
    config->Global = Mapped(Global);
    config->Env = Mapped(Env);
    config->TimedReward = Mapped(TimedReward);
    config->AdsConfig = Mapped(Ads);
    config->Ctf = Mapped(Ctf);
    // The spelling changes here, from the wire's Tvr to the domain's Trv.
    config->Trv = Mapped(Tvr);
    config->Jkp = Mapped(Jkp);
    config->RankingConfig = Mapped(RankingConfig);
    config->Notification = Mapped(Notification);
    // Taken by value and moved in, so a caller that passes a temporary pays for no copy. It isn't
    // checked for being empty.
    config->ContactEmail = std::move(contactEmail);
    config->DailyMedalBar = Mapped(DailyMedalBar);
    return config;
}

} // namespace Kwex::Valdor::Wire
