/*
 * Supplies the base bootstrapper with what is particular to this game: the application and scene
 * types, the plugin managers, the persistent objects and the first scene's data. Setup creates the
 * managers that GetPluginManagers later hands out. SetupPersistentObjects instantiates the prefabs
 * named in the scene file and then connects them to the services and the application as listeners.
 */
#include "game/application/Bootstrapper.h"

#include "framework/assets/AddressablesManager.h"
#include "framework/design/bag/Bag.h"
#include "framework/phone/attribution/AppsFlyerManager.h"
#include "framework/phone/firebase/CrashlyticsManager.h"
#include "framework/phone/firebase/FireMessagingManager.h"
#include "framework/phone/firebase/FirebaseManager.h"
#include "framework/phone/notifications/NotificationManager.h"
#include "framework/phone/review/ReviewManager.h"
#include "framework/phone/social/KeychainManager.h"
#include "framework/phone/social/PlayGamesManager.h"
#include "framework/services/TolvoServiceCode.h"
#include "framework/settings/AppSettings.h"
#include "framework/settings/DeveloperTools.h"
#include "game/application/Application.h"
#include "game/audio/AudioManager.h"
#include "game/debug/DebugToolsTab.h"
#include "game/debug/round/DebugRoundTools.h"
#include "game/flow/MatchFlowController.h"
#include "game/screens/debug/DebugGameInfoManager.h"
#include "game/screens/friends/FriendshipManager.h"
#include "game/screens/launch/LaunchScene.h"
#include "game/screens/onboarding/OnboardingController.h"
#include "game/screens/party/PartyManager.h"
#include "game/screens/persistent/DontDestroyOnLoadScene.h"
#include "game/screens/persistent/TouchKeyboard.h"
#include "game/services/Crypto.h"
#include "game/services/ValdorServiceCode.h"
#include "game/services/match/IMatchService.h"
#include "game/widgets/debug/DebugSwitches.h"
#include "game/widgets/popups/PopupManager.h"
#include "game/widgets/topbar/TopBarController.h"
#include "game/wire/hub/SignalRCode.h"

namespace Kwex::Valdor {

// The names are those the scene file uses for the prefabs, so renaming one here means changing the
// scene as well. The debug prefabs are declared as required too, although they are instantiated
// only while the developer tools are on.
void Bootstrapper::Describe(TypeBuilder<Bootstrapper>& type)
{
    type.Name("Kwex.Valdor.Bootstrapper.Bootstrapper");
    type.Base<BaseBootstrapper>();
    type.Required("AudioManagerPrefab", &Bootstrapper::AudioManagerPrefab);
    type.Required("PopupManagerPrefab", &Bootstrapper::PopupManagerPrefab);
    type.Required("TopBarPrefab", &Bootstrapper::TopBarPrefab);
    type.Required("OnboardingControllerPrefab", &Bootstrapper::OnboardingControllerPrefab);
    type.Required("PartyManagerPrefab", &Bootstrapper::PartyManagerPrefab);
    type.Required("FriendshipManagerPrefab", &Bootstrapper::FriendshipManagerPrefab);
    type.Required("MatchFlowPrefab", &Bootstrapper::MatchFlowPrefab);
    type.Required("TouchKeyboardPrefab", &Bootstrapper::TouchKeyboardPrefab);
    type.Required("DebugScreenManagerPrefab", &Bootstrapper::DebugScreenManagerPrefab);
    type.Required("DebugPawnStateManagerPrefab", &Bootstrapper::DebugPawnStateManagerPrefab);
    type.Required("DebugGameInfoManagerPrefab", &Bootstrapper::DebugGameInfoManagerPrefab);
    type.Required("DebugRoundToolsPrefab", &Bootstrapper::DebugRoundToolsPrefab);
    type.Required("DebugToolsTabPrefab", &Bootstrapper::DebugToolsTabPrefab);
}
LIST_TYPE(Bootstrapper);

// Application::Current casts the running instance to this class and throws if it is another, so
// the two must agree.
const Type& Bootstrapper::ApplicationType() const
{
    return TypeOf<Application>();
}

const Type& Bootstrapper::DdolSceneType() const
{
    return TypeOf<DontDestroyOnLoadScene>();
}

// Has to run before GetPluginManagers, which puts the three managers made here into its map and
// dereferences FirebaseManager.
void Bootstrapper::Setup()
{
    App->AbsoluteUrl = Simulator::Of<IAttribution>().OpenedLink;
    // The member has the same name as its class, so the class must be qualified with its namespace
    // here and below.
    AppsFlyerManager = MakeRef<Tamber::AppsFlyerManager>(TamberSettings->AppleAppStoreId, TamberSettings->AttributionKey);
    AddressablesManager
        = MakeRef<Tamber::AddressablesManager>(AppSettings->Get<IAddressablesSettings>(), TamberSettings->TrustedAuthority);
    FirebaseManager = MakeRef<Tamber::FirebaseManager>(TamberSettings->FirebaseProjectId);
}

Ref<ICrypto> Bootstrapper::GetCrypto()
{
    return MakeRef<Crypto>(*TamberSettings);
}

// Each manager is filed under its interface, which is the key it is looked up by. Crashlytics and
// messaging are built on the same FirebaseManager that is listed itself, so all three share one
// instance. The others are made anew at each call.
PluginManagerMap Bootstrapper::GetPluginManagers()
{
    return {
        {typeid(IAddressablesManager), AddressablesManager},
        {typeid(IAppsFlyerManager), AppsFlyerManager},
        {typeid(IFirebaseManager), FirebaseManager},
        {typeid(ICrashlyticsManager), MakeRef<CrashlyticsManager>(*FirebaseManager)},
        {typeid(IPlayGamesManager), MakeRef<PlayGamesManager>()},
        {typeid(IKeychainManager), MakeRef<KeychainManager>()},
        {typeid(IReviewManager), MakeRef<ReviewManager>()},
        {typeid(INotificationManager), MakeRef<NotificationManager>()},
        {typeid(IFireMessagingManager), MakeRef<FireMessagingManager>(*FirebaseManager)},
    };
}

// The audio manager becomes a child of the application's own object rather than of the persistent
// scene. What gets registered is the result of Init, not the bare component.
void Bootstrapper::SetupConcreteManagers()
{
    App->RegisterManager(Instantiate(AudioManagerPrefab, &App->Owner()).Find<AudioManager>()->Init());
}

// Objects are registered first and connected afterwards, since the listeners below refer to the
// instances made above. The services must already be available from the application at this point.
void Bootstrapper::SetupPersistentObjects(BaseScene& ddolScene)
{
    RegisterPersistentObject<PopupManager>(PopupManagerPrefab, ddolScene);
    // The popup manager was added first, so without the index the top bar would come after it
    // among the siblings and be drawn over the popups.
    RegisterPersistentObject<TopBarController>(TopBarPrefab, ddolScene).Owner().SetSiblingIndex(0); // popups cover it
    OnboardingController& onboarding = RegisterPersistentObject<OnboardingController>(OnboardingControllerPrefab, ddolScene);
    // The same instance is registered a second time under its base class, not a second object.
    // Code that knows only the base finds it that way; the match flow below is handled alike.
    App->RegisterPersistentObject<OnboardingFlowStarter>(onboarding); // as the rounds know it
    FriendshipManager& friendship = RegisterPersistentObject<FriendshipManager>(FriendshipManagerPrefab, ddolScene);
    PartyManager& party = RegisterPersistentObject<PartyManager>(PartyManagerPrefab, ddolScene);
    MatchFlowController& flow = RegisterPersistentObject<MatchFlowController>(MatchFlowPrefab, ddolScene);
    App->RegisterPersistentObject<BaseMatchFlowController>(flow); // as the rounds know it
    RegisterPersistentObject<TouchKeyboard>(TouchKeyboardPrefab, ddolScene);

    App->GetService<IFriendshipService>()->RegisterListener(Ref(&friendship));
    // The party manager listens to two services, for invitations and for matches, and needs both
    // registrations.
    App->GetService<IPartyInviteService>()->RegisterListener(Ref(&party));
    App->GetService<IMatchService>()->RegisterListener(Ref(&party));
    // The flow gets a function instead of knowing the Application class. The application is looked
    // up at each call, not when the function is stored.
    flow.RegisterSceneListener = [](Ref<ISceneListener> listener) { Application::Current().RegisterSceneListener(listener); };
    Application::Current().RegisterSceneListener(Ref(&onboarding));
    // The bag is created in code, without a prefab, and hangs below the application's object.
    Bag::Create().Owner().SetParent(&App->Owner());
    if (DeveloperTools::AreOn())
        RegisterDebugObjects(ddolScene);
}

// Called only while the developer tools are on, so code that looks up one of these objects must
// expect it to be absent otherwise.
void Bootstrapper::RegisterDebugObjects(BaseScene& ddolScene)
{
    RegisterPersistentObject<DebugScreenManager>(DebugScreenManagerPrefab, ddolScene);
    RegisterPersistentObject<DebugPawnStateManager>(DebugPawnStateManagerPrefab, ddolScene);
    RegisterPersistentObject<DebugGameInfoManager>(DebugGameInfoManagerPrefab, ddolScene);
    RegisterPersistentObject<DebugRoundTools>(DebugRoundToolsPrefab, ddolScene);
    RegisterPersistentObject<DebugToolsTab>(DebugToolsTabPrefab, ddolScene);
}

Ref<ISceneData> Bootstrapper::GetFirstSceneData()
{
    return MakeRef<LaunchSceneData>();
}

// Gathers the code enums of three sources: the game's services, the hub and the framework's
// services. A new enum of such codes has to be added here to be included.
std::vector<const Type*> Bootstrapper::GetServiceCodeEnumTypes() const
{
    return {&TypeOf<ValdorServiceCode>(), &TypeOf<Wire::SignalRCode>(), &TypeOf<TolvoServiceCode>()};
}

} // namespace Kwex::Valdor
