/*
 * Builds a set of game services around a TestApplication and signs it in to the local backend, so
 * that a test gets another player. The constructor works in stages that rest on each other: it
 * creates the utilities, makes the services from them, then boots those in order. Lookups go
 * through one map in the application, keyed by interface type. Tasks are stepped to their end on
 * the spot, so the constructor returns with a phone that is ready. The destructor goes the other
 * way, from the services down to the utilities.
 */
#pragma once
#include "framework/analytics/AnalyticsService.h"
#include "framework/locale/LocaleService.h"
#include "framework/phone/attribution/AppsFlyerManager.h"
#include "framework/phone/social/PlayGamesManager.h"
#include "framework/services/VersionService.h"
#include "game/services/Crypto.h"
#include "game/services/ValdorConfig.h"
#include "game/services/abilities/AbilityService.h"
#include "game/services/account/AccountService.h"
#include "game/services/analytics/AnalyticsEventsService.h"
#include "game/services/analytics/ValdorAnalyticsService.h"
#include "game/services/config/ConfigService.h"
#include "game/services/friends/FriendshipService.h"
#include "game/services/hub/EchoService.h"
#include "game/services/hub/SignalRService.h"
#include "game/services/match/MatchService.h"
#include "game/services/modes/MatchModeService.h"
#include "game/services/notifications/NotificationService.h"
#include "game/services/onboarding/OnboardingService.h"
#include "game/services/party/PartyInviteService.h"
#include "game/services/profile/ProfileService.h"
#include "game/services/social/SocialService.h"
#include "game/session/GameSessionService.h"
#include "game/session/replay/ReplayService.h"
#include "tests/support/ServiceTest.h"

namespace Kwex::Valdor {

/// The real services that a match needs, signed in as a player of their own, without application or screens. Several can
/// live in one engine, also beside the whole game. It must end before the engine does.
class SparePhone {
public:
    /// Steps until the hub has told the player and the party. The same name finds the same account again.
    SparePhone(const LocalBackend& backend, const std::string& name)
    {
        // Parsed anew for this phone, so the address, authority and name set below do not reach
        // the settings of another one.
        const std::string text = ReadFile(Engine::Current().Folders.Find("tamber/appsettings.json").value());
        const auto settings = Tamber::AppSettings(Tamber::PluxoConverter::ToPluxo(text)).Get<Tamber::ITamberSettings>();
        settings->BaseUrl = backend.BaseUrl();
        settings->TrustedAuthority = backend.AuthorityFile();
        settings->PrivateName = name;
        // Must be finished before AddServices, as Add passes Utils to the constructor of the
        // service it makes. The provider given here is still empty at this point.
        Utils = Finish(Tamber::ServiceUtils::Create({.Settings = settings,
            .ServiceProvider = Services,
            .Crypto = MakeRef<Crypto>(*settings),
            .PluginManagers = {{typeid(Tamber::IPlayGamesManager), MakeRef<Tamber::PlayGamesManager>()},
                {typeid(Tamber::IAppsFlyerManager), MakeRef<Tamber::AppsFlyerManager>(settings->AppleAppStoreId, "unused")}}}));
        AddServices();
        Boot();
    }

    // A copy would share Services, and its destructor would shut the same services down a second
    // time.
    SparePhone(const SparePhone&) = delete;

    ~SparePhone()
    {
        // The services hear of the end while the utilities still work and the map is still full,
        // so a listener can still look up another service. The order among them is that of the
        // map's type keys, not the order of adding.
        for (const auto& [type, service] : Services->Services)
            if (const auto listener = service.As<Tamber::IShutdownListener>())
                listener->Shutdown();
        Utils.Shutdown();
        Services->PauseListeners.clear();
        Services->Services.clear();
    }

    Ref<Tamber::IServiceProvider> Provider() const { return Services; }

    // T has to be the interface that Add was given, not the class behind it; for a type that was
    // not added the application throws NotFoundError.
    template <class T>
    Ref<T> Get() const
    {
        return Services->GetService<T>();
    }

private:
    struct PlainApplicationService final : Tamber::BaseApplicationService {
        PlainApplicationService(const Tamber::ServiceUtils& utils, Ref<Tamber::TestApplication> application)
            : BaseApplicationService(utils, application)
        {
        }
    };

    // Turns a task into a plain call by stepping until it is done, with two minutes as the limit.
    // A failed ServiceResponse becomes an exception here, so Boot stops at the first step that
    // fails; other result types have no such check and are returned as they are.
    template <class T>
    static T Finish(Task<T> task)
    {
        StepUntil([&] { return task.IsDone(); }, TimeSpan::FromMinutes(2));
        if constexpr (std::is_same_v<T, ServiceResponse>)
            if (task.Result().Fail())
                throw Error("A spare phone could not boot.");
        return task.Result();
    }

    // Files the service under its interface, so adding the same interface again replaces the
    // earlier entry.
    template <class Interface, class Service, class... Arguments>
    Ref<Service> Add(Arguments&&... arguments)
    {
        const auto service = MakeRef<Service>(Utils, std::forward<Arguments>(arguments)...);
        Services->Services[typeid(Interface)] = service;
        return service;
    }

    void AddServices()
    {
        const auto application = Add<Tamber::IBaseApplicationService, PlainApplicationService>(Services);
        Add<IAccountService, AccountService>();
        Add<Tamber::IVersionService, Tamber::VersionService>();
        Add<Tamber::ILocaleService, Tamber::LocaleService>(ValdorConfig::LocalLanguages());
        Add<IConfigService, ConfigService>();
        Add<ISignalRService, SignalRService>();
        Add<IEchoService, EchoService>();
        Add<IMatchService, MatchService>();
        Add<IProfileService, ProfileService>();
        Add<IOnboardingService, OnboardingService>();
        // Takes the application service made first in this method, and an empty list of sinks, so
        // there is none for events to go to.
        Add<Tamber::IAnalyticsService, Tamber::AnalyticsService>(application, std::vector<Ref<Tamber::IAnalyticsSink>>());
        Add<IAnalyticsEventsService, AnalyticsEventsService>()->LoadAnalytics();
        Add<IValdorAnalyticsService, ValdorAnalyticsService>();
        Add<ISocialService, SocialService>();
        Add<INotificationService, NotificationService>();
        Add<IMatchModeService, MatchModeService>();
        Add<IPartyInviteService, PartyInviteService>();
        Add<IFriendshipService, FriendshipService>();
        Add<IAbilityService, AbilityService>();
        Add<IGameSessionService, GameSessionService>();
        Add<IReplayService, ReplayService>();
    }

    // The order matters: the locally stored account is loaded before the login, and the login
    // comes before the hub is started.
    void Boot() const
    {
        Get<Tamber::IVersionService>()->SetCurrentSessionVersion();
        Get<Tamber::ILocaleService>()->CreateOfflineLocale();
        Finish(Get<Tamber::ILocaleService>()->LoadOrCreatePlayerLocale());
        Get<IAccountService>()->LoadLocalAccountData();
        Finish(Get<IAccountService>()->LoginOrRegister());
        Get<IOnboardingService>()->LoadOnboardingData();
        Finish(Get<IMatchModeService>()->LoadMatchModes());
        Finish(Get<IAbilityService>()->LoadAbilities());
        Finish(Get<IConfigService>()->LoadConfig());
        Finish(Get<ISignalRService>()->Start());
        // The account update may already have come while Start was being stepped. Bank is set in
        // that case, and the wait is skipped.
        if (!Get<IAccountService>()->PlayerLocal()->Bank)
            Finish(Get<IAccountService>()->WaitFirstAccountUpdate());
        Finish(Get<IMatchService>()->WaitFirstPartyUpdate());
    }

    // Made before the constructor's body runs, which hands it to the utilities as their provider.
    const Ref<Tamber::TestApplication> Services = MakeRef<Tamber::TestApplication>();
    Tamber::ServiceUtils Utils;
};

} // namespace Kwex::Valdor
