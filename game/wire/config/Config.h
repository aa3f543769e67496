#pragma once
#include "game/domain/config/Config.h"
#include "game/domain/config/DailyMedalBarConfig.h"
#include "game/wire/config/AdsConfig.h"
#include "game/wire/config/NotificationConfig.h"
#include "game/wire/ranking/RankingConfig.h"
#include "game/wire/shop/Cost.h"
#include "game/wire/shop/Spin.h"

#include <optional>

namespace Kwex::Valdor::Wire {

struct RateUsConfig {
    static void Describe(TypeBuilder<RateUsConfig>& type);

    Valdor::RateUsConfig ToDomain() const;

    // The three counts are passed on as they are; zero and negative values aren't refused.
    int RatingMatchesCompleted = 0;
    int RatingDaysPlayed = 0;
    int RatingMatchesInterval = 0;
    bool Enabled = false;
};

struct SocialNetworkModel {
    static void Describe(TypeBuilder<SocialNetworkModel>& type);

    SocialNetwork ToDomain() const;

    std::string Discord;
    std::string TikTok;
    std::string Instagram;
    std::string Twitter;
    std::string Youtube;
};

struct FriendshipConfigModel {
    static void Describe(TypeBuilder<FriendshipConfigModel>& type);

    FriendshipConfig ToDomain() const;

    int MaxFriendship = 0;
    int MaxInviteFriendship = 0;
};

struct AppsFlyerConfigModel {
    static void Describe(TypeBuilder<AppsFlyerConfigModel>& type);

    AppsFlyerConfig ToDomain() const;

    std::string Id;
};

struct GlobalConfig {
    static void Describe(TypeBuilder<GlobalConfig>& type);

    Valdor::GlobalConfig ToDomain() const;

    // A full Cost, not a bare number, and it is required: null throws, so a free change of name
    // can't be expressed by leaving it out.
    std::optional<Cost> NameChangeCost;
    // Not optional, so it is carried over without a test.
    TimeSpan HomeButtonDelay;
    std::optional<RateUsConfig> RateUs;
    std::optional<SocialNetworkModel> SocialNetwork;
    std::optional<FriendshipConfigModel> Friendship;
    std::optional<AppsFlyerConfigModel> AppsFlyerGame;
};

struct EnvironmentConfig {
    static void Describe(TypeBuilder<EnvironmentConfig>& type);

    Valdor::EnvironmentConfig ToDomain() const;

    // Neither address may be empty. They are plain strings, so the test is for empty text and not
    // for null.
    std::string ManageDataUrl;
    std::string FaqUrl;
};

struct TimedRewardConfig {
    static void Describe(TypeBuilder<TimedRewardConfig>& type);

    Valdor::TimedRewardConfig ToDomain() const;

    std::optional<TimedReward> ShopDailySpin;
};

struct CtfConfig {
    static void Describe(TypeBuilder<CtfConfig>& type);

    Valdor::CtfConfig ToDomain() const;

    // The spans below are handed to the domain by position, in this order. Moving one here doesn't
    // move it there.
    TimeSpan TeamTagDuration;
    TimeSpan FlagTooltipDuration;
    TimeSpan FlagHintDuration;
    TimeSpan FlagHintCountdown;
    TimeSpan BaseTooltipDuration;
    TimeSpan BaseHintDuration;
    TimeSpan BaseHintCountdown;
    TimeSpan HandHintCountdown;
};

struct JkpConfig {
    static void Describe(TypeBuilder<JkpConfig>& type);

    Valdor::JkpConfig ToDomain() const;

    TimeSpan TagInstructionDuration;
};

struct TrvConfig {
    static void Describe(TypeBuilder<TrvConfig>& type);

    Valdor::TrvConfig ToDomain() const;

    // Reaches the domain under another name, DoorHighlightInterval.
    TimeSpan TriviaHintCountdown;
};

struct DailyMedalItem {
    static void Describe(TypeBuilder<DailyMedalItem>& type);

    Valdor::DailyMedalItem ToDomain() const;

    // Negative or repeated milestones aren't refused when mapped.
    int MedalMilestone = 0;
    bool HasCloudDrop = false;
};

struct DailyMedalBarConfig {
    static void Describe(TypeBuilder<DailyMedalBarConfig>& type);

    Ref<Valdor::DailyMedalBarConfig> ToDomain() const;

    // Null throws at mapping; an empty list is accepted.
    ListOrNull<DailyMedalItem> Milestones;
    // A point in time, unlike the durations in the other shapes, and copied without being compared
    // to the present.
    DateTime ResetTime;
};

struct Config {
    static void Describe(TypeBuilder<Config>& type);

    /// The support address doesn't come from the backend.
    Ref<Valdor::Config> ToDomain(std::string contactEmail) const;

    std::optional<GlobalConfig> Global;
    std::optional<EnvironmentConfig> Env;
    std::optional<TimedRewardConfig> TimedReward;
    std::optional<AdsConfig> Ads;
    std::optional<CtfConfig> Ctf;
    std::optional<TrvConfig> Tvr; // the backend's spelling
    std::optional<JkpConfig> Jkp;
    // The namespace is spelled out because the member has the same name as its type.
    std::optional<Wire::RankingConfig> RankingConfig;
    std::optional<NotificationConfig> Notification;
    std::optional<DailyMedalBarConfig> DailyMedalBar;
};

} // namespace Kwex::Valdor::Wire
