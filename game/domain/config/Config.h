#pragma once
#include "game/domain/ads/AdsConfig.h"
#include "game/domain/config/DailyMedalBarConfig.h"
#include "game/domain/ranking/RankingConfig.h"
#include "game/domain/shop/Cost.h"
#include "game/domain/shop/DailySpin.h"

namespace Kwex::Valdor {

class NotificationConfig;

struct RateUsConfig {
    int RatingMatchesCompleted = 0;
    int RatingDaysPlayed = 0;
    int RatingMatchesInterval = 0; // between the first prompt and the second
    bool Enabled = false;
};

/// Links to the game's pages; empty where it has none.
struct SocialNetwork {
    std::string Discord;
    std::string TikTok;
    std::string Instagram;
    std::string Twitter;
    std::string Youtube;
};

struct AppsFlyerConfig {
    std::string Id; // of the template for invite links
};

struct FriendshipConfig {
    int MaxFriendship = 0;
    int MaxInviteFriendship = 0;
};

struct GlobalConfig {
    Cost NameChangeCost;
    TimeSpan HomeButtonDelay;
    RateUsConfig RateUs;
    Valdor::SocialNetwork SocialNetwork;
    Valdor::AppsFlyerConfig AppsFlyerConfig;
    Valdor::FriendshipConfig FriendshipConfig;
};

struct EnvironmentConfig {
    std::string ManageDataUrl;
    std::string FaqUrl;
};

struct TimedRewardConfig {
    Ref<DailySpin> ShopDailySpin;
};

/// The timing of the hints in the flag-capture tutorial.
struct CtfConfig {
    TimeSpan TeamTagDuration;
    TimeSpan FlagTooltipDuration;
    TimeSpan FlagHintDuration;
    TimeSpan FlagHintCountdown;
    TimeSpan BaseTooltipDuration;
    TimeSpan BaseHintDuration;
    TimeSpan BaseHintCountdown;
    TimeSpan HandHintCountdown;
};

struct TrvConfig {
    TimeSpan DoorHighlightInterval;
};

struct JkpConfig {
    TimeSpan TagInstructionDuration;
};

/// The settings that the backend gives at boot. Nothing in them changes but the state of the daily spin.
class Config : public Shared {
public:
    GlobalConfig Global;
    EnvironmentConfig Env;
    TimedRewardConfig TimedReward;
    Valdor::AdsConfig AdsConfig;
    CtfConfig Ctf;
    TrvConfig Trv;
    JkpConfig Jkp;
    Ref<Valdor::RankingConfig> RankingConfig;
    Ref<NotificationConfig> Notification;
    std::string ContactEmail; // from the game's own settings
    Ref<DailyMedalBarConfig> DailyMedalBar;
};
using IConfig = Config;

} // namespace Kwex::Valdor
