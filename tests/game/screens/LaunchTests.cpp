#include "engine/graphics/Quality.h"
#include "engine/text/Label.h"
#include "framework/device/Device.h"
#include "framework/phone/ports/DeviceFacts.h"
#include "framework/settings/Settings.h"
#include "framework/utilities/Hashes.h"
#include "game/audio/AudioManager.h"
#include "game/domain/player/AuthData.h"
#include "game/quality/GlobalQualitySettings.h"
#include "game/screens/shell/networkerror/NetworkErrorScene.h"
#include "game/screens/webview/WebViewScene.h"
#include "game/services/settings/ISettingsService.h"
#include "game/widgets/ProgressBarView.h"
#include "tests/game/services/BootedGame.h"

#include <fstream>

namespace Kwex::Valdor {
namespace {

using testing::Contains, testing::Each, testing::ElementsAre, testing::HasSubstr, testing::MatchesRegex, testing::Not;

constexpr std::string_view Action = "Modal/Panel/Action";

class LaunchScreen : public GameServicesTest {
protected:
    static SceneObject& OnLaunch(std::string_view path)
    {
        return Scenes::Current().Find<LaunchScene>()->GetCanvas().Owner().At(path);
    }
    static float Progress() { return OnLaunch("SafeArea/Bar").Find<ProgressBarView>()->Progress(); }
    static std::string TextOf(const SceneObject& object) { return object.Find<Label>()->Text(); }

    int TimesLogged(std::string_view part)
    {
        return static_cast<int>(
            std::ranges::count_if(Log.Lines(), [&](const std::string& line) { return line.find(part) != line.npos; }));
    }
};

TEST_F(LaunchScreen, NoAccountIsMadeBeforeTheConsentWhichIsAskedForOnce)
{
    RunningGame::LoadStartScene();
    const Ref<ConsentScene> consent = AwaitScreen<ConsentScene>();
    EXPECT_THAT(TextOf(RunningGame::OnTop("Modal/Panel/Details/Description/Text")), HasSubstr("Welcome to Valdor"));
    Await(Hand::Push(Control::Escape));
    Await(Hand::TapAt({20, 20}));
    StepFor(5);
    EXPECT_EQ(RunningGame::Showing(), consent);
    EXPECT_EQ(Backend.Calls("player/register"), 0);
    EXPECT_FALSE(OnLaunch("SafeArea/PlayerId").IsActive());

    Tap(Action);
    StayAtLaunch();
    EXPECT_EQ(Progress(), 1);
    EXPECT_EQ(TextOf(OnLaunch("SafeArea/PlayerId")), Player()->Id.ToString());
    EXPECT_THAT(TextOf(OnLaunch("SafeArea/Version")), MatchesRegex(R"(v[0-9.]+ \([0-9]+\))"));

    Quit();
    RunningGame::LoadStartScene();
    StepUntil(RunningGame::HasBooted);
    EXPECT_EQ(TimesLogged("Scene Consent Load"), 1);
}

TEST_F(LaunchScreen, APageThatFailsSaysSoAndCanBeTriedAgain)
{
    Backend.Control("fault pages/privacy http 500 times 1");
    RunningGame::LoadStartScene();
    AwaitScreen<ConsentScene>();
    Tap("Modal/Panel/Details/Links/Privacy");
    AwaitScreen<WebViewScene>();
    const SceneObject& failure = RunningGame::OnTop("Modal/Panel/Failure");
    StepUntil([&] { return failure.IsActive(); });
    StepFor(1);
    Tap("Modal/Panel/Failure/Retry");
    StepUntil([] { return bool(RunningGame::OnTop("Modal/Panel/Frame").FindBelow<Label>()); });
    EXPECT_FALSE(failure.IsActive() || RunningGame::OnTop("Modal/Panel/Loading").IsActive());
}

TEST_F(LaunchScreen, ALostBackendIsToldInThePlayersLanguageAndRetryGoesOnWhereItStopped)
{
    Simulator::Of<IDeviceFacts>().Facts.Language = "de";
    RunningGame::LoadStartScene();
    AwaitScreen<ConsentScene>();
    Backend.Kill();
    Tap(Action);
    AwaitScreen<NetworkErrorScene>();
    EXPECT_THAT(TextOf(RunningGame::OnTop("Modal/Panel/Message")), HasSubstr("Verbindung"));
    EXPECT_THAT(TextOf(RunningGame::OnTop("Modal/Panel/Details/ErrorCode")), MatchesRegex("[0-9]{4}-.*"));
    EXPECT_FALSE(OnLaunch("SafeArea/PlayerId").IsActive());
    EXPECT_EQ(TimesLogged("The start has stopped: " + Backend.BaseUrl()), 1);

    Backend.Start();
    Tap(Action);
    StayAtLaunch();
    EXPECT_EQ(TimesLogged("method 'GetConsent'"), 1);
    EXPECT_EQ(TimesLogged("method 'LoginOrRegister'"), 2);
    EXPECT_EQ(Progress(), 1);
}

TEST_F(LaunchScreen, AFullDiskStopsOnlyTheStartThatMakesAnAccountAndThatSaysWhy)
{
    RunningGame::LoadStartScene();
    AwaitScreen<ConsentScene>();
    {
        const FullDisk disk;
        Tap(Action);
        AwaitScreen<NetworkErrorScene>();
        EXPECT_THAT(TextOf(RunningGame::OnTop("Modal/Panel/Message")), HasSubstr("space"));
    }
    Tap(Action);
    StepUntil(RunningGame::HasBooted);

    Quit();
    const FullDisk disk;
    LaunchAndBoot();
    TakeErrors();
}

TEST_F(LaunchScreen, WhatANewerBuildHasStoredBeginsAnewButNeverAnAccount)
{
    LaunchAndBoot();
    const Guid id = Player()->Id;
    const std::filesystem::path store = Engine::Current().Folders.Private / "valdor/dm";
    const std::filesystem::path account = store / Md5::ComputeHash(TypeOf<AuthData>().Name);
    const std::filesystem::path device = store / Md5::ComputeHash(TypeOf<Device>().Name);
    const std::string unreadable = "pk10j01lYqg=\n"; // {"Id":7}
    Quit();
    for (const auto& collection : std::filesystem::directory_iterator(store))
        if (collection != account && collection != device)
            std::ofstream(collection.path()) << unreadable;
    LaunchAndBoot();
    EXPECT_EQ(Player()->Id, id);

    Quit();
    std::ofstream(account) << unreadable;
    Launch();
    AwaitScreen<NetworkErrorScene>();
    EXPECT_THAT(TextOf(RunningGame::OnTop("Modal/Panel/Message")), HasSubstr("account"));
    EXPECT_EQ(Backend.Calls("player/register"), 1);
    TakeErrors();
}

TEST_F(LaunchScreen, TheBarWaitsWhereAStepIsSlowWithThePlayersIdShown)
{
    Backend.Control("fault config/get silent");
    Launch();
    StepUntil([&] { return TimesLogged("method 'LoadConfig'") == 1; });
    StepFor(0.5);
    const float waitingAt = Progress();
    StepFor(0.5);
    EXPECT_EQ(Progress(), waitingAt);
    EXPECT_TRUE(waitingAt > 0.2f && waitingAt < 0.8f) << waitingAt;
    EXPECT_TRUE(OnLaunch("SafeArea/PlayerId").IsActive());

    EXPECT_FALSE(OnLaunch("SafeArea/BootStep").IsActive());
    Scenes::Current().Find<LaunchScene>()->EnableDebugBootProgress();
    EXPECT_TRUE(OnLaunch("SafeArea/BootStep").IsActive());
    EXPECT_THAT(TextOf(OnLaunch("SafeArea/BootStep")), HasSubstr("LoadConfig")) << "it follows the boot while it is hidden too";
}

TEST_F(LaunchScreen, AResetEndsTheOldScreenWhereverItWaits)
{
    RunningGame::LoadStartScene();
    AwaitScreen<ConsentScene>();
    const auto reset = [] {
        const ObjectRef<BaseApplication> old = Application::Instance();
        old->ResetApp();
        StepUntil([&] { return !old; });
    };
    reset();
    AwaitScreen<ConsentScene>();
    EXPECT_EQ(TimesLogged("Starting pos consent boot"), 0);

    Tap(Action);
    StepUntil([] { return Application::Instance()->HasBooted(); });
    Engine::Get<Quality>().SetLevel(QualityLevel::High);
    reset(); // while the bar runs its last stretch
    EXPECT_EQ(Engine::Get<Quality>().Level(), QualityLevel::High) << "the finish would have applied Low";
    StepUntil(RunningGame::HasBooted);
    EXPECT_EQ(Engine::Get<Quality>().Level(), QualityLevel::Low);
}

TEST_F(LaunchScreen, TheBootEndsThePlatformsDebugOverlayAndOnlyLaterChangesOfTheQualityAreReported)
{
    Launch();
    Scenes::Current().KeepAcrossLoads(NewObject("[Debug Updater]"));
    StepUntil(RunningGame::HasBooted);
    EXPECT_FALSE(Scenes::Current().FindNamed("[Debug Updater]"));
    EXPECT_THAT(TakeReports(), Each(Not(HasSubstr("quality_changed"))));
    AssetRef<GlobalQualitySettings>(std::string("settings/GlobalQuality.json"))->SetGlobalQuality(GlobalQuality::High);
    EXPECT_THAT(TakeReports(), ElementsAre("quality_changed new_value=High old_value=Low"));
}

TEST_F(LaunchScreen, PlaysMusicButNotANoteForWhoHasSwitchedItOff)
{
    const auto isHeard = [] {
        const ObjectRef<AudioManager> audio = AudioManager::Instance();
        const auto sounds = [](const AudioSource& track) { return track.IsPlaying() && !track.Mute && track.Volume > 0; };
        return audio && (sounds(audio->MainMusicTrack()) || sounds(audio->AuxMusicTrack()));
    };
    LaunchAndBoot();
    StepUntil(isHeard);
    Service<ISettingsService>()->SetMusicVolume(0);

    Quit();
    Backend.Stop(); // so that the boot never comes to the settings
    Launch();
    AwaitScreen<NetworkErrorScene>();
    StepFor(2);
    EXPECT_FALSE(isHeard());
}

TEST_F(LaunchScreen, TheLogHoldsNoSecret)
{
    LaunchAndBoot();
    Restart();
    const std::string token = Player()->AuthData->Token.ToString();
    for (const std::string& secret : {token.substr(0, 8), Application::Current().GetTamberSettings()->ResponseKey})
        EXPECT_THAT(Log.Lines(), Not(Contains(HasSubstr(secret))));
}

} // namespace
} // namespace Kwex::Valdor
