/*
 * Registers the game's services one after another, each under the interface by which it is looked
 * up. Where a constructor needs more than the shared utils, the value is passed on the same line:
 * an earlier service, a manager that the Bootstrapper holds, or a piece of the settings. The order
 * of the lines is therefore part of the code, and a service may move up only as far as the last
 * one its constructor needs. The debug services come at the end, and only with the developer tools
 * on.
 */
#include "framework/analytics/AnalyticsService.h"
#include "framework/analytics/BackendAnalyticsSink.h"
#include "framework/analytics/LoggerSink.h"
#include "framework/locale/LocaleService.h"
#include "framework/phone/consent/AttService.h"
#include "framework/phone/firebase/FirebaseAnalyticsSink.h"
#include "framework/phone/firebase/FirebaseManager.h"
#include "framework/phone/social/FacebookService.h"
#include "framework/services/InternetService.h"
#include "framework/services/VersionService.h"
#include "framework/settings/AppSettings.h"
#include "framework/settings/DeveloperTools.h"
#include "game/application/Bootstrapper.h"
#include "game/services/ApplicationService.h"
#include "game/services/ValdorConfig.h"
#include "game/services/abilities/AbilityService.h"
#include "game/services/account/AccountService.h"
#include "game/services/ads/AdService.h"
#include "game/services/analytics/ValdorAnalyticsService.h"
#include "game/services/config/BuildInfoService.h"
#include "game/services/config/ConfigService.h"
#include "game/services/consent/ConsentManagerPlatformService.h"
#include "game/services/consent/ConsentService.h"
#include "game/services/consent/ValdorAttService.h"
#include "game/services/contact/ContactUsService.h"
#include "game/services/debug/DebugConfigService.h"
#include "game/services/debug/DebugLumoRoadService.h"
#include "game/services/debug/DebugRankingService.h"
#include "game/services/debug/DebugRewardService.h"
#include "game/services/friends/FriendshipService.h"
#include "game/services/hub/EchoService.h"
#include "game/services/hub/SignalRService.h"
#include "game/services/links/AppsFlyerListenerService.h"
#include "game/services/match/MatchService.h"
#include "game/services/medals/MedalService.h"
#include "game/services/modes/MatchModeService.h"
#include "game/services/news/NewsService.h"
#include "game/services/notifications/NotificationService.h"
#include "game/services/onboarding/OnboardingService.h"
#include "game/services/party/PartyInviteService.h"
#include "game/services/profile/AvatarService.h"
#include "game/services/profile/ImageFetcherService.h"
#include "game/services/profile/ProfileService.h"
#include "game/services/ranking/RankingService.h"
#include "game/services/rateus/RateUsService.h"
#include "game/services/rewards/RewardService.h"
#include "game/services/road/LumoRoadService.h"
#include "game/services/settings/SettingsService.h"
#include "game/services/share/ShareService.h"
#include "game/services/shop/ValdorShopService.h"
#include "game/services/skins/CharacterAssetsLoadingService.h"
#include "game/services/skins/CharacterSkinService.h"
#include "game/services/social/SocialService.h"
#include "game/services/social/ValdorFacebookService.h"
#include "game/services/texts/ChangeLocaleService.h"
#include "game/services/texts/TextDownloaderService.h"
#include "game/services/texts/TextService.h"
#include "game/session/GameSessionService.h"
#include "game/session/replay/ReplayService.h"

namespace Kwex::Valdor {

/// A constructor can't look up other services yet: it gets those it needs from the lines above its own.
Ref<IBaseApplicationService> Bootstrapper::RegisterServices(const ServiceUtils& utils)
{
    // Comes first and is kept in a variable, because AnalyticsService takes it further down and
    // the caller gets it as the result. `&*App` turns the handle into a plain pointer, from which
    // the Ref is made.
    const auto application = RegisterService<IApplicationService, ApplicationService>(utils, Ref(&*App));
    RegisterService<IAccountService, AccountService>(utils);
    RegisterService<IVersionService, VersionService>(utils);
    RegisterService<IInternetService, InternetService>(utils);
    // The framework's service is given the game's list of languages here, so a new language
    // belongs in ValdorConfig and not in this call.
    RegisterService<ILocaleService, LocaleService>(utils, ValdorConfig::LocalLanguages());
    // Kept for RankingService, which takes it as a constructor argument and so has to stay below
    // this line.
    const auto config = RegisterService<IConfigService, ConfigService>(utils);
    RegisterService<ISettingsService, SettingsService>(utils);
    RegisterService<ITextService, TextService>(utils);
    // The framework's service for this interface. The game's ValdorAttService is registered
    // further down under an interface of its own, so a lookup has to name the one it means.
    RegisterService<IAttService, AttService>(utils);
    RegisterService<IImageFetcherService, ImageFetcherService>(utils);
    RegisterService<IGameSessionService, GameSessionService>(utils);
    RegisterService<ISignalRService, SignalRService>(utils);
    RegisterService<IEchoService, EchoService>(utils);
    RegisterService<IMatchService, MatchService>(utils);
    RegisterService<IProfileService, ProfileService>(utils);
    RegisterService<IConsentService, ConsentService>(utils);
    RegisterService<IFacebookService, FacebookService>(utils);
    // Stands beside the framework's FacebookService, not in its place: the two have separate
    // interfaces, and both are registered.
    RegisterService<IValdorFacebookService, ValdorFacebookService>(utils);
    RegisterService<IContactUsService, ContactUsService>(utils);
    RegisterService<IRateUsService, RateUsService>(utils);
    RegisterService<IOnboardingService, OnboardingService>(utils);
    // The sinks have to be complete before AnalyticsService is built from them. Three are made on
    // the spot, while AppsFlyerManager is itself a sink and goes in as the object the Bootstrapper
    // already holds. FirebaseManager is dereferenced here, so it must have been set by now.
    const std::vector<Ref<IAnalyticsSink>> sinks{MakeRef<FirebaseAnalyticsSink>(*FirebaseManager),
        MakeRef<BackendAnalyticsSink>(utils), MakeRef<LoggerSink>(), AppsFlyerManager};
    // Takes the application service from the first line along with the sinks, so neither may move
    // below it.
    RegisterService<IAnalyticsService, AnalyticsService>(utils, application, sinks);
    RegisterService<IAnalyticsEventsService, AnalyticsEventsService>(utils);
    RegisterService<ITextDownloaderService, TextDownloaderService>(utils);
    RegisterService<IAvatarService, AvatarService>(utils);
    RegisterService<IValdorShopService, ValdorShopService>(utils);
    RegisterService<IRewardService, RewardService>(utils);
    RegisterService<IReplayService, ReplayService>(utils);
    // The manager comes from the Bootstrapper's field and not from a lookup, so it has to be set
    // before the services are registered.
    RegisterService<ICharacterAssetsLoadingService, CharacterAssetsLoadingService>(utils, AddressablesManager);
    RegisterService<ICharacterSkinService, CharacterSkinService>(utils);
    RegisterService<IValdorAnalyticsService, ValdorAnalyticsService>(utils);
    RegisterService<IChangeLocaleService, ChangeLocaleService>(utils);
    RegisterService<IAdService, AdService>(utils);
    RegisterService<IConsentManagerPlatformService, ConsentManagerPlatformService>(utils);
    RegisterService<ISocialService, SocialService>(utils);
    RegisterService<INotificationService, NotificationService>(utils);
    // Gets the config service directly, for in its constructor it couldn't look it up yet.
    RegisterService<IRankingService, RankingService>(utils, config);
    RegisterService<IMatchModeService, MatchModeService>(utils);
    RegisterService<INewsService, NewsService>(utils);
    RegisterService<IShareService, ShareService>(utils);
    // The result of Get is dereferenced at once, so the settings must be in place and hold an
    // IBuildInfoSettings before this runs.
    RegisterService<IBuildInfoService, BuildInfoService>(utils, *AppSettings->Get<IBuildInfoSettings>());
    RegisterService<IValdorAttService, ValdorAttService>(utils);
    RegisterService<ILumoRoadService, LumoRoadService>(utils);
    RegisterService<IMedalService, MedalService>(utils);
    RegisterService<IPartyInviteService, PartyInviteService>(utils);
    RegisterService<IAppsFlyerListenerService, AppsFlyerListenerService>(utils);
    RegisterService<IFriendshipService, FriendshipService>(utils);
    RegisterService<IAbilityService, AbilityService>(utils);
    // Asked once, at registration: turning the tools on later adds none of these services.
    // ValdorProgram::Prepare turns them on for a run with tools. With the tools off the debug
    // interfaces aren't registered here, so code that looks one up has to allow for that.
    if (DeveloperTools::AreOn())
        RegisterDebugServices(utils);
    // The same object that was registered first, seen through the framework's interface.
    return application;
}

// Runs after the whole list above, so a constructor here can be given any service of the game. The
// reverse doesn't hold: no service of the game can get one of these in its constructor.
void Bootstrapper::RegisterDebugServices(const ServiceUtils& utils)
{
    RegisterService<IDebugConfigService, DebugConfigService>(utils);
    RegisterService<IDebugRewardService, DebugRewardService>(utils);
    RegisterService<IDebugRankingService, DebugRankingService>(utils);
    RegisterService<IDebugLumoRoadService, DebugLumoRoadService>(utils);
}

} // namespace Kwex::Valdor
