/*
 * Puts together the application's boot list in three stages: launch, before consent and after
 * consent. SetupBoot runs none of the steps itself; it wraps service methods as boot objects and
 * queues them. The order of the lines is therefore the contract between the services, and moving
 * one can take away what a later step relies on. A step that fails ends up in OnBootError, and
 * OnBootFinished follows the list's completion.
 */
#include "framework/locale/LocaleService.h"
#include "framework/services/InternetService.h"
#include "framework/services/VersionService.h"
#include "game/application/Application.h"
#include "game/services/abilities/IAbilityService.h"
#include "game/services/account/IAccountService.h"
#include "game/services/ads/IAdService.h"
#include "game/services/analytics/IValdorAnalyticsService.h"
#include "game/services/config/IConfigService.h"
#include "game/services/consent/IConsentManagerPlatformService.h"
#include "game/services/consent/IConsentService.h"
#include "game/services/consent/ValdorAttService.h"
#include "game/services/friends/IFriendshipService.h"
#include "game/services/hub/ISignalRService.h"
#include "game/services/links/AppsFlyerListenerService.h"
#include "game/services/match/IMatchService.h"
#include "game/services/medals/IMedalService.h"
#include "game/services/modes/IMatchModeService.h"
#include "game/services/news/INewsService.h"
#include "game/services/notifications/INotificationService.h"
#include "game/services/onboarding/IOnboardingService.h"
#include "game/services/ranking/IRankingService.h"
#include "game/services/rateus/IRateUsService.h"
#include "game/services/road/ILumoRoadService.h"
#include "game/services/settings/ISettingsService.h"
#include "game/services/share/IShareService.h"
#include "game/services/skins/ICharacterAssetsLoadingService.h"
#include "game/services/skins/ICharacterSkinService.h"
#include "game/services/social/ISocialService.h"
#include "game/services/social/ValdorFacebookService.h"
#include "game/services/texts/ITextService.h"

namespace Kwex::Valdor {

/// In the order they run: each step may rely on all before it, except on parallel ones.
void Application::SetupBoot()
{
    // What needs no network.
    AddLaunchBootable(CreateBootObject<&IVersionService::SetCurrentSessionVersion>());
    // Analytics comes up in three steps: this one at launch, InitializeFirebase after consent, and
    // EnableAnalyticsAndSetUserId once the player has signed in.
    AddLaunchBootable(CreateBootObject<&IValdorAnalyticsService::Prepare>());
    AddLaunchBootable(CreateBootObject<&IInternetService::StartChecking>());
    AddLaunchBootable(CreateBootObject<&ILocaleService::CreateOfflineLocale>());
    // Comes after CreateOfflineLocale, so that there is a locale to load the texts for even
    // without a network.
    AddLaunchBootable(CreateBootObject<&ITextService::LoadStrings>());

    // What may be asked before the player has consented.
    AddPreConsentBootable(CreateBootObject<&ILocaleService::LoadOrCreatePlayerLocale>());
    // What is stored on the device is read here, well ahead of LoginOrRegister, which needs it to
    // tell a returning player from a new one.
    AddPreConsentBootable(CreateBootObject<&IAccountService::LoadLocalAccountData>());
    AddPreConsentBootable(CreateBootObject<&IConsentService::GetConsent>());

    // The player, and what is needed to understand the hub's messages.
    AddPosConsentBootable(CreateBootObject<&IConsentManagerPlatformService::Init>());
    AddPosConsentBootable(CreateBootObject<&IValdorAttService::ShowIdfaModalIfNecessary>());
    AddPosConsentBootable(CreateBootObject<&IValdorAnalyticsService::InitializeFirebase>());
    AddPosConsentBootable(CreateBootObject<&INotificationService::InitAndGetPushId>());
    AddPosConsentBootable(CreateBootObject<&ISocialService::Init>());
    // From here on the player is known. Steps that act for the player, such as setting the user id
    // or starting the hub, must stay below this line.
    AddPosConsentBootable(CreateBootObject<&IAccountService::LoginOrRegister>());
    AddPosConsentBootable(CreateBootObject<&IValdorAnalyticsService::EnableAnalyticsAndSetUserId>());
    AddPosConsentBootable(CreateBootObject<&IOnboardingService::LoadOnboardingData>());
    AddPosConsentBootable(CreateBootObject<&IMatchModeService::LoadMatchModes>());
    AddPosConsentBootable(CreateBootObject<&IAbilityService::LoadAbilities>());
    AddPosConsentBootable(CreateBootObject<&IConfigService::LoadConfig>());
    // Match modes, abilities and configuration are loaded above because the hub's messages can't
    // be understood without them. The service is named a second time since a pointer to an
    // inherited method carries the type of the base that declares it, from which the service
    // couldn't be told.
    AddPosConsentBootable(CreateBootObject<&ISignalRService::Start, ISignalRService>());
    // Waits for something the hub delivers, so it would wait in vain ahead of Start.
    AddPosConsentBootable(CreateBootObject<&IAccountService::WaitFirstAccountUpdate>());

    // What the screens show.
    AddPosConsentBootable(CreateParallelizedBootObject<&ILumoRoadService::LoadLumoRoadTrack>());
    // The parallel steps may overlap, so none of these four may count on another's result, nor may
    // a later step take it for granted that they are done.
    AddPosConsentBootable(CreateParallelizedBootObject<&IAdService::StartAtBoot>());
    AddPosConsentBootable(CreateParallelizedBootObject<&IMatchService::WaitFirstPartyUpdate>());
    AddPosConsentBootable(CreateParallelizedBootObject<&IMedalService::LoadMedals>());
    AddPosConsentBootable(CreateBootObject<&ICharacterAssetsLoadingService::InitializePad>());
    // The skin steps stay sequential: the pad first, then the collections, then the skins
    // themselves.
    AddPosConsentBootable(CreateBootObject<&ICharacterAssetsLoadingService::LoadSkinCollections>());
    AddPosConsentBootable(CreateBootObject<&ICharacterSkinService::LoadSkins>());
    // GetConsent asked before the sign-in; the answer is passed on only here, when there is an
    // account it can belong to.
    AddPosConsentBootable(CreateBootObject<&IConsentService::AcceptConsent>());
    AddPosConsentBootable(CreateBootObject<&ISettingsService::LoadOrCreateSettings>());
    AddPosConsentBootable(CreateBootObject<&IRankingService::LoadOrCreate>());
    AddPosConsentBootable(CreateBootObject<&INotificationService::LoadNotifications>());
    AddPosConsentBootable(CreateBootObject<&INewsService::LoadAllNews>());
    AddPosConsentBootable(CreateBootObject<&IShareService::Init>());
    AddPosConsentBootable(CreateBootObject<&IMatchService::RegisterPauseListener>());
    AddPosConsentBootable(CreateBootObject<&IValdorFacebookService::Init>());
    AddPosConsentBootable(CreateBootObject<&IRateUsService::LoadOrCreate>());
    AddPosConsentBootable(CreateBootObject<&IAppsFlyerListenerService::ListenToAppsFlyerLinks>());
    AddPosConsentBootable(CreateBootObject<&IFriendshipService::RegisterAsAccountListener>());

    // Not a boot step but a direct call: it takes effect while the list is being put together, so
    // an event system must exist by then.
    DisableEventSystem();
}

} // namespace Kwex::Valdor
