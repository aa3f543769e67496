/*
 * Follows the start of the game from the first scene to the end of the boot, with a healthy
 * backend and with one told to fail. Faults are mostly set before the launch; the tests then step
 * until either the boot is done or an overlay shows, and answer that overlay. Where a restart is
 * involved, they hold a reference to the old application and wait for it to turn empty, because
 * the old state could otherwise pass for the new one. Counts of log lines and backend calls show
 * which steps really ran.
 */
#include "engine/assets/Assets.h"
#include "engine/tasks/OutsideWork.h"
#include "framework/design/bag/Bag.h"
#include "framework/locale/LocaleService.h"
#include "framework/phone/ports/AddressOpener.h"
#include "framework/threads/ZTask.h"
#include "game/application/Bootstrapper.h"
#include "game/audio/AudioManager.h"
#include "game/screens/launch/LaunchScene.h"
#include "game/screens/shell/asyncresponse/AsyncResponseCaller.h"
#include "game/screens/shell/maintenance/MaintenanceScene.h"
#include "game/screens/shell/needupdate/NeedUpdateScene.h"
#include "game/screens/shell/networkerror/NetworkErrorScene.h"
#include "game/services/ApplicationService.h"
#include "game/services/texts/ITextService.h"
#include "game/widgets/TextController.h"
#include "tests/support/ApplicationTest.h"

namespace Kwex::Valdor {
namespace {

using testing::AllOf, testing::Contains, testing::ContainsRegex, testing::Each, testing::MatchesRegex, testing::SizeIs;

class StartUp : public ApplicationTest {
protected:
    static std::string TextAt(std::string_view path) { return RunningGame::OnTop(path).Find<TextController>()->CurrentText(); }

    // Counts lines, not occurrences: a line that contains the part twice counts once.
    int TimesLogged(std::string_view part)
    {
        return static_cast<int>(
            std::ranges::count_if(Log.Lines(), [&](const std::string& line) { return line.find(part) != line.npos; }));
    }

    // Call it right after a reset, while the old application can still be noted. HasBooted alone
    // could still be answering for the boot before.
    static void AwaitNextBoot()
    {
        const ObjectRef<BaseApplication> old = Application::Instance();
        StepUntil([&] { return !old && RunningGame::HasBooted(); });
    }
};

TEST_F(StartUp, LeadsFromTheStartSceneThroughTheBoot)
{
    Launch();
    // Has to come before the boot ends, as the Bootstrapper is gone by then.
    Scenes::Current().Find<Bootstrapper>()->VerifyServiceCodeEnums();
    AwaitScreen<LaunchScene>();
    StepUntil(RunningGame::HasBooted);

    EXPECT_TRUE(GetService<ITextService>()->IsLoaded());
    // Both interfaces must lead to the same service object.
    EXPECT_EQ(GetService<IApplicationService>(), GetService<IBaseApplicationService>());
    EXPECT_FALSE(Scenes::Current().Named("Bootstrapper"));
    EXPECT_THAT(Log.Lines(), Contains(ContainsRegex("BuildInfo Hash: .* Date: [-0-9]{10}T[:0-9]{8}[.][0-9]{7}[+]00:00")));
    EXPECT_TRUE(Application::Instance()->Owner().Holds(Bag::Instance()->Owner())) << "flying icons need it on every screen";
}

class SpoiltStartUp : public StartUp, public testing::WithParamInterface<std::string> {};

INSTANTIATE_TEST_SUITE_P(Faults, SpoiltStartUp, testing::Values("status 2", "http 500", "cut", "missing Record"));

TEST_P(SpoiltStartUp, ABackendThatFailsEveryCallOnceStillLetsThePlayerIn)
{
    Backend.Control("fault api/* " + GetParam() + " each 1");
    Launch();
    int retries = 0;
    while (true) {
        StepUntil([] { return RunningGame::HasBooted() || RunningGame::Showing<NetworkErrorScene>(); });
        if (RunningGame::HasBooted())
            break;
        // The bound turns a fault that does not wear off into a failure instead of an endless
        // loop.
        ASSERT_LT(retries++, 50);
        // Held so that the loop can wait for this very overlay to go. Otherwise the next round
        // would find it still showing, and count and tap it again.
        const Ref<BaseScene> error = RunningGame::Showing();
        EXPECT_THAT(TextAt("Modal/Panel/Details/ErrorCode"), MatchesRegex("[0-9]+-.*"));
        EXPECT_FALSE(RunningGame::OnTop("Modal/Panel/Picture/Close").IsActive());
        Tap("Modal/Panel/Action");
        StepUntil([&] { return !error->IsAlive(); });
    }
    EXPECT_GE(retries, 1);
    // However many retries it took, the strings step may be logged only once.
    EXPECT_EQ(TimesLogged("method 'LoadStrings'"), 1);
}

TEST_F(StartUp, TheErrorIsReadableWhenTheTextsAreWhatFailed)
{
    // The overlay cannot take its words from this file, so the English texts expected below must
    // come from elsewhere.
    WriteContent("strings/strings_en.json", "{ broken");
    Launch();
    AwaitScreen<NetworkErrorScene>();
    Step(2);
    EXPECT_EQ(TextAt("Modal/Panel/Title"), "Something went wrong");
    EXPECT_EQ(TextAt("Modal/Panel/Action/Text"), "Try again");
    // The broken file is expected to leave errors in the log, so they are taken out here.
    TakeErrors();
}

TEST_F(StartUp, MaintenanceStopsTheBootUntilThePlayerStartsAnew)
{
    Backend.Control("fault language/list status 3");
    Launch();
    AwaitScreen<MaintenanceScene>();
    // Gives a retry or a second overlay time to appear; the single call and the two scenes below
    // show that neither did.
    StepFor(5);
    EXPECT_EQ(Backend.Calls("language/list"), 1);
    EXPECT_EQ(Scenes::Current().All().size(), 2u) << "no network error beside it";

    Backend.Control("clear");
    Await(Hand::Push(Control::Enter));
    StepUntil(RunningGame::HasBooted);
}

TEST_F(StartUp, NoStepTakesMaintenanceForAnError)
{
    for (const std::string call :
        {"country/list", "consent/get", "player/register", "gamemode/list", "ability/list", "config/get", "level/list",
            "minigamemedal/list", "characterskin/list", "characterskincolor/list", "consent/accept", "ranking/get", "news/feed"})
        Backend.Control("fault " + call + " status 3 times 1");
    Launch();
    int notices = 0;
    while (true) {
        StepUntil([] { return RunningGame::HasBooted() || RunningGame::Showing<MaintenanceScene>(); });
        if (RunningGame::HasBooted())
            break;
        // Counts the notices and stops a run that keeps returning to maintenance.
        ASSERT_LT(notices++, 20);
        StepFor(1);
        const ObjectRef<BaseApplication> old = Application::Instance();
        Tap("Modal/Panel/Action");
        StepUntil([&] { return !old; });
    }
    // Thirteen calls are set to fail, but the bound is lower, so not every one of them has to
    // bring a notice of its own.
    EXPECT_GE(notices, 8);
    EXPECT_EQ(TimesLogged("scene: NetworkError"), 0);
}

TEST_F(StartUp, AResetDuringAnyStepIsTheEndOfIt)
{
    Launch();
    for (int steps = 1;; steps++) {
        const int before = TimesLogged("Booting '");
        StepUntil([&] { return TimesLogged("Booting '") >= before + steps || RunningGame::HasBooted(); });
        if (RunningGame::HasBooted())
            break;
        const ObjectRef<BaseApplication> old = Application::Instance();
        old->ResetApp();
        StepUntil([&] { return !old; });
    }
    EXPECT_EQ(TimesLogged("scene: NetworkError"), 0);
}

TEST_F(StartUp, ARequiredUpdateLeadsToTheStoreAndStays)
{
    Backend.Control("fault language/list status 5");
    Launch();
    AwaitScreen<NeedUpdateScene>();
    Tap("Modal/Panel/Action");
    StepFor(1);
    // The second tap shows that the button still works after the store has been opened once.
    Tap("Modal/Panel/Action");
    EXPECT_THAT(Simulator::Of<IAddressOpener>().Opened, AllOf(SizeIs(2), Each("https://valdor.example/store")));
    EXPECT_TRUE(RunningGame::Showing<NeedUpdateScene>());
}

// The count goes up only if the awaited task completes normally; one that is cancelled or throws
// never reaches that line. The pointer must outlive the coroutine, which nobody waits for.
template <class T>
Task<> CountIfItGoesOn(Task<T> task, int* late)
{
    (void)co_await task;
    ++*late;
}

TEST_F(StartUp, ResetsInTheMiddleOfEverythingLeaveNothingBehind)
{
    // Brings the game to rest before counting. Assets are unloaded after navigation and outside
    // work are done, since work under way could still be using them, and two more steps pass
    // before the census.
    const auto settle = [] {
        Await(Navigation().WhenIdle());
        StepFor(3);
        StepUntil([] { return !OutsideWork::IsUnderWay(); });
        Assets::Current().UnloadUnused();
        Step(2);
        return Engine::Current().TakeCensus();
    };
    LaunchAndBoot();
    Application::Current().ResetApp(); // the first start is the only one of a new player
    AwaitNextBoot();
    const Census before = settle();

    int late = 0;
    for (int reset = 0; reset < 3; reset++) {
        const Ref<ILocaleService> locale = GetService<ILocaleService>();
        const int calls = Backend.Calls("country/list");
        // The call gets no answer, so the reset below meets a request that is still waiting.
        Backend.Control("fault country/list silent times 1");
        AudioManager::Instance()->PlayMusic(Music::Home);
        CountIfItGoesOn(AsyncResponseCaller::Call([locale] { return locale->GetCountries(); }), &late).Forget();
        // Without this wait the reset could come before the request has reached the backend.
        StepUntil([&] { return Backend.Calls("country/list") > calls; });
        StepFor(0.3 * reset); // with and without the loading indicator

        AudioManager::Instance()->PlayMusic(Music::Matchmaking);
        CountIfItGoesOn(locale->GetLanguages(), &late).Forget();
        // One second is shorter than the three that settle lets pass, so a wait that survived the
        // reset would show in the count.
        CountIfItGoesOn(ZTask::Wait(TimeSpan::FromSeconds(1)), &late).Forget();
        Application::Current().ResetApp();
        AwaitNextBoot();
        EXPECT_EQ(settle(), before);
    }
    EXPECT_EQ(late, 0);
}

} // namespace
} // namespace Kwex::Valdor
