#include "game/screens/launch/LaunchScene.h"

#include "engine/assets/Scenes.h"
#include "engine/canvas/Canvas.h"
#include "framework/application/BaseApplication.h"
#include "framework/motion/KinomatorSequencer.h"
#include "framework/scenes/SceneManager.h"
#include "framework/services/VersionService.h"
#include "framework/settings/DeveloperTools.h"
#include "game/audio/AudioManager.h"
#include "game/flow/MatchFlowController.h"
#include "game/quality/GlobalQualitySettings.h"
#include "game/screens/consent/ConsentScene.h"
#include "game/screens/debug/DebugGameInfoManager.h"
#include "game/screens/launch/DebugBootProgressController.h"
#include "game/screens/onboarding/OnboardingController.h"
#include "game/services/account/IAccountService.h"
#include "game/services/analytics/IValdorAnalyticsService.h"
#include "game/services/config/BuildInfoService.h"
#include "game/services/consent/IConsentService.h"
#include "game/services/settings/ISettingsService.h"
#include "game/widgets/ProgressBarController.h"
#include "game/widgets/TextController.h"
#include "game/widgets/debug/DebugSwitches.h"
#include "game/widgets/topbar/TopBarController.h"

namespace Kwex::Valdor {

static constexpr float BarSeconds = 0.25f;

void LaunchScene::Describe(TypeBuilder<LaunchScene>& type)
{
    type.Name("Kwex.Valdor.Controller.LaunchScene");
    type.Base<BaseBootableScene>();
    type.Required("ProgressBarController", &LaunchScene::ProgressBarController);
    type.Required("LoadingBarKinomatorSequencer", &LaunchScene::LoadingBarKinomatorSequencer);
    type.Required("StatusText", &LaunchScene::StatusText);
    type.Required("PlayerIdText", &LaunchScene::PlayerIdText);
    type.Required("AppVersionText", &LaunchScene::AppVersionText);
    type.Required("GlobalQualitySettings", &LaunchScene::GlobalQualitySettings);
    type.Required("DebugBootProgress", &LaunchScene::DebugBootProgress);
    type.Method("EnableDebugBootProgress", &LaunchScene::EnableDebugBootProgress);
    type.Method("DebugSetAppVersion", &LaunchScene::DebugSetAppVersion);
    type.Method("StartUpdateGameInfo", &LaunchScene::StartUpdateGameInfo);
}
LIST_TYPE(LaunchScene);

bool LaunchScene::HasFinished()
{
    const ObjectRef<BaseApplication> application = BaseApplication::Instance();
    if (!application || !application->HasBooted())
        return false;
    const ObjectRef<LaunchScene> launch = Scenes::Current().Find<LaunchScene>();
    return !launch || launch->IsFinished;
}

Task<> LaunchScene::DidLoad()
{
    GetCanvas().SetPlaneDistance(1); // the garden reaches nearer to the camera than a screen's canvas stands
    return CompletedTask();
}

/// A reset cancels whatever it is waiting for.
Task<> LaunchScene::DidAppear()
{
    LoadingBarKinomatorSequencer->PlayAnimation(KinomationPreset::Intro);
    if (DeveloperTools::AreOn())
        DebugSetAppVersion();
    else
        SetAppVersion();
    StartMusic();
    co_await StartBootLaunch();
    co_await StartBootPreConsent();
    co_await ShowConsentIfNecessary();
    co_await StartBootPosConsent();
    co_await ProgressAnimationTask;
    if (const auto lastStep = LastStep)
        co_await lastStep();
    if (!IsAlive() || GetApplication().IsResetting())
        throw CancelledError();
    Finish();
}

void LaunchScene::SetAppVersion()
{
    AppVersionText->SetText(GetService<IBaseApplicationService>()->GetVersionAndBuildNumber());
}

/// The boot comes to the settings late, and who has switched the sound off must not hear any until then.
void LaunchScene::StartMusic() const
{
    GetService<ISettingsService>()->ApplyStoredVolumes();
    AudioManager::Instance()->PlayMusic(Music::Launch);
}

Task<> LaunchScene::ShowConsentIfNecessary()
{
    if (!GetService<IConsentService>()->Consent()->Show)
        co_return;
    const Ref<ConsentScene> modal = co_await GetManager<SceneManager>()->PushOverlayWhenIdle(MakeRef<ConsentSceneData>());
    co_await modal->WaitForExit();
}

void LaunchScene::Finish()
{
    RegisterCurrencyBarToAccountService();
    GetService<IVersionService>()->UpdateLastBootedVersion();
    RemoveDebugUpdater();
    GetPersistentObject<MatchFlowController>()->Init();
    GetPersistentObject<OnboardingController>()->Init();
    GlobalQualitySettings->Init();
    GetService<IValdorAnalyticsService>()->RegisterGlobalQualitySettings(
        GlobalQualitySettings.Get()); // after Init: that is no change
    StatusText->SetTextKey(TextKey::party_slot_ready);
    IsFinished = true;
}

void LaunchScene::RegisterCurrencyBarToAccountService() const
{
    const ObjectRef<TopBarController> topBar = GetPersistentObject<TopBarController>();
    topBar->RegisterListeners();
    topBar->SetPositionToInScreen();
}

/// A development build may bring its platform's own debug overlay, which would take touches from the game.
void LaunchScene::RemoveDebugUpdater() const
{
    if (const ObjectRef<SceneObject> updater = Scenes::Current().FindNamed("[Debug Updater]"))
        updater->Destroy();
}

Task<> LaunchScene::OnBootableStarted(Ref<BootObject> bootObject, BootState)
{
    if (DeveloperTools::AreOn() && GetPersistentObject<DebugScreenManager>()->ScreenDebugEnabled())
        EnableDebugBootProgress();
    DebugBootProgress->UpdateText(*bootObject);
    return CompletedTask();
}

Task<> LaunchScene::OnBootableLoadCompleted(Ref<BootObject> bootObject, BootState, bool success, float posLaunchProgress)
{
    if (success && bootObject->Method() == "LoginOrRegister") {
        PlayerIdText->Owner().SetActive(true);
        PlayerIdText->SetText(GetService<IAccountService>()->PlayerLocal()->Id.ToString());
    }
    ProgressAnimationTask = ProgressBarController->AnimateProgress(posLaunchProgress, BarSeconds);
    return CompletedTask();
}

void LaunchScene::EnableDebugBootProgress()
{
    DebugBootProgress->Owner().SetActive(true);
}

void LaunchScene::DebugSetAppVersion()
{
    const Ref<IBuildInfoService> build = GetService<IBuildInfoService>();
    const std::string version = GetService<IBaseApplicationService>()->GetVersionAndBuildNumber();
    AppVersionText->SetText(fmt::format("{} - {} - {}", version, build->BuildDate().ToString(), build->CommitHash()));
}

void LaunchScene::StartUpdateGameInfo()
{
    GetPersistentObject<DebugGameInfoManager>()->StartUpdating();
}

} // namespace Kwex::Valdor
