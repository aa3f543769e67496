#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Graphic.h"
#include "engine/canvas/Rectangle.h"
#include "engine/platform/Screen.h"
#include "framework/locale/LocaleService.h"
#include "framework/phone/ports/AddressOpener.h"
#include "framework/scenes/loading/LoadingManager.h"
#include "game/screens/shell/asyncresponse/AsyncResponseScene.h"
#include "game/screens/shell/maintenance/MaintenanceScene.h"
#include "game/screens/shell/networkerror/NetworkErrorScene.h"
#include "game/services/account/IAccountService.h"
#include "game/widgets/ButtonController.h"
#include "tests/support/ApplicationTest.h"
#include "tests/support/TracedScene.h"

#include <deque>

namespace Kwex::Valdor {
namespace {

using testing::Contains, testing::ElementsAre, testing::EndsWith, testing::HasSubstr, testing::Not;

constexpr std::string_view Action = "Modal/Panel/Action";

/// Over a screen "Below" with one button in its lower left corner.
class ShellOverlays : public ApplicationTest {
protected:
    ShellOverlays()
    {
        AddTypes<TracedScene>();
        WriteContent("scenes/Above.json", TracedScene::FileOf("Above"));
        WriteContent("scenes/Below.json",
            TracedScene::FileOf("Below",
                R"({"template": "templates/shell/IconButton.json", "components": [{"_t": "Rectangle", "Left": 0, "Bottom": 0, "Size": 68}]})"));
        LaunchAndBoot();
        Await(Navigation().WhenIdle());
        Navigation().ReplaceStack(MakeRef<TracedData>("Below"));
        AwaitScreen<TracedScene>();
        RunningGame::OnTop("Button").Find<ButtonController>()->SetClick([this] { TapsBelow++; });
        Happened.Take();
    }

    ~ShellOverlays() override { EndEngine(); }

    /// Each attempt waits for its entry in Attempts.
    Task<CallbackResponseOf<int>> Call(AsyncResponseOptions options = {})
    {
        const auto call = AsyncResponseCaller::Call([this] { return Attempts.emplace_back().Task(); }, options);
        AwaitAttempt(Attempts.size() + 1);
        return call;
    }
    void AwaitAttempt(std::size_t number)
    {
        StepUntil([&] { return Attempts.size() == number; });
    }
    void Answer(bool ok, int data = 0) { Attempts.back().TrySet(ok, MakeRef<SupportCode>("0501--0-1"), data); }

    static bool IsLoading() { return GetManager<LoadingManager>()->IsShowing(); }

    bool ATapReachesBelow()
    {
        const int before = TapsBelow;
        Await(Hand::TapAt({20, 20}));
        return TapsBelow > before;
    }

    Trace Happened;
    std::deque<TaskSource<CallbackResponseOf<int>>> Attempts;
    int TapsBelow = 0;
};

struct TracingListener final : Shared, ISceneListener {
    void OnSceneAppeared() override { Trace::Note("appeared").Forget(); }
    void OnSceneDisappeared() override { Trace::Note("disappeared").Forget(); }
};

TEST_F(ShellOverlays, AModalAndItsBackdropComeAndGoWithinTheirTransitions)
{
    const Ref<NetworkErrorScene> error = Await(Navigation().PushOverlay(MakeRef<NetworkErrorSceneData>(true, true)));
    const ObjectRef<CanvasGroup> panel = RunningGame::OnTop("Modal/Panel").Find<CanvasGroup>();
    const ObjectRef<Graphic> backdrop = error->CanvasBackgroundImage();
    const float dim = backdrop->GetColour().A;
    EXPECT_EQ(panel->Alpha(), 1);
    EXPECT_EQ(panel->Owner().LocalScale(), Vector3(1));
    EXPECT_NEAR(dim, 0.74, 0.01);

    const Task<> close = Navigation().CloseOverlay(error);
    StepUntil([&] { return !panel || panel->Alpha() < 0.7f; });
    ASSERT_TRUE(panel && !close.IsDone());
    EXPECT_LT(backdrop->GetColour().A, dim);
    Await(close);
}

TEST_F(ShellOverlays, FailRetryAndSlowSuccess)
{
    const auto listener = MakeRef<TracingListener>();
    Application::Current().RegisterSceneListener(listener);
    Application::Current().RegisterSceneListener(listener);
    const auto call = Call();
    EXPECT_EQ(Happened.Take(), "back:AsyncResponse");
    EXPECT_FALSE(ATapReachesBelow());
    EXPECT_FALSE(IsLoading());

    Answer(false);
    AwaitScreen<NetworkErrorScene>();
    EXPECT_EQ(Happened.Take(), "back:NetworkError appeared");
    Tap(Action);
    AwaitAttempt(2);
    EXPECT_EQ(Happened.Take(), "back:AsyncResponse disappeared");

    StepFor(0.46);
    EXPECT_FALSE(IsLoading());
    StepFor(0.08);
    EXPECT_TRUE(IsLoading());
    Answer(true, 7);
    EXPECT_FALSE(IsLoading());
    EXPECT_EQ(Await(call).Data, 7);
    EXPECT_EQ(Happened.Take(), "back:Below disappeared Below.OnOverlayExit appeared Below.OnOverlayEnter");
    EXPECT_TRUE(ATapReachesBelow());
}

TEST_F(ShellOverlays, EveryWayToCloseTheErrorGivesTheFailedResponse)
{
    const std::function<void()> close = [] { Tap("Modal/Panel/Picture/Close"); };
    const std::function<void()> beside = [] { Await(Hand::TapAt({20, 20})); };
    const std::function<void()> back = [] { Await(Hand::Push(Control::Escape)); };
    for (const auto& way : {close, beside, back}) {
        const auto call = Call();
        Answer(false);
        AwaitScreen<NetworkErrorScene>();
        way();
        EXPECT_EQ(Await(call).SupportCode->Code(), "0501--0-1");
    }
    EXPECT_EQ(TapsBelow, 0);

    const auto insisting = Call({.CanClose = false});
    Answer(false);
    AwaitScreen<NetworkErrorScene>();
    StepFor(1);
    beside();
    back();
    StepFor(1);
    Tap(Action);
    AwaitAttempt(5);
    Answer(true);
    EXPECT_TRUE(Await(insisting).Ok);

    const auto quiet = Call({.ShowErrorModal = false});
    Answer(false);
    EXPECT_FALSE(Await(quiet).Ok);
}

TEST_F(ShellOverlays, ContactUsWritesWithThePlayersIdAndLeavesTheErrorOpen)
{
    const std::string playerId = GetService<IAccountService>()->PlayerLocal()->Id.ToString();
    const auto call = Call({.HasContactUs = true});
    Answer(false);
    const Ref<NetworkErrorScene> error = AwaitScreen<NetworkErrorScene>();
    Tap("Modal/Panel/Picture/ContactUs");
    Step(5);
    EXPECT_THAT(Simulator::Of<IAddressOpener>().Opened, ElementsAre(HasSubstr(playerId)));
    EXPECT_EQ(RunningGame::Showing(), error);
}

TEST_F(ShellOverlays, ACallThatThrowsReleasesTheScreenFirst)
{
    const auto call = Call();
    StepUntil(IsLoading);
    Attempts.back().TryFail(std::make_exception_ptr(FormatError("broken on purpose")));
    EXPECT_THROW(Await(call), FormatError);
    EXPECT_FALSE(IsLoading());
    EXPECT_THAT(Happened.Take(), EndsWith("Below.OnOverlayExit Below.OnOverlayEnter"));
    EXPECT_TRUE(ATapReachesBelow());
}

TEST_F(ShellOverlays, ACallClosesNoOverlayButItsOwn)
{
    const auto call = Call();
    const Ref<TracedScene> above = Await(Navigation().PushOverlay(MakeRef<TracedData>("Above")));
    Answer(true);
    StepFor(1);
    EXPECT_EQ(RunningGame::Showing(), above);
    Navigation().PopOverlay();
    Await(call);
    EXPECT_TRUE(ATapReachesBelow());
}

TEST_F(ShellOverlays, MaintenanceComesOnceAndAfterTheCallerHasItsResponse)
{
    Backend.Control("fault api/* status 3");
    const Ref<ILocaleService> locale = GetService<ILocaleService>();
    const auto call = AsyncResponseCaller::Call([locale] { return locale->GetCountries(); });
    Application::Current().AppInMaintenance(); // during the transition
    EXPECT_TRUE(Await(call).IsHandledCentrally);
    EXPECT_FALSE(Navigation().CheckLoaded<MaintenanceScene>());

    AwaitScreen<MaintenanceScene>();
    Await(locale->GetLanguages());
    StepFor(1);
    EXPECT_EQ(Scenes::Current().All().size(), 2u);
    EXPECT_THAT(Log.Lines(), Not(Contains(HasSubstr("scene: NetworkError"))));
    EXPECT_FALSE(ATapReachesBelow());
}

TEST_F(ShellOverlays, TheErrorFitsInsideTheSafeAreaOfAnyScreen)
{
    const struct {
        int Width;
        int Height;
        Vector4 Insets;
        float Scale;
    } screens[] = {
        {1280, 720, {0, 0, 0, 0}, 1}, {720, 1280, {0, 30, 0, 90}, 1}, {2400, 1080, {200, 20, 0, 0}, 1.5f}, {768, 1024, {}, 0.8f}};
    Screen& screen = Engine::Get<Screen>();
    for (const auto& [width, height, insets, scale] : screens) {
        SCOPED_TRACE(width);
        screen.Resize(width, height);
        screen.SetInsets(insets);
        const auto data = MakeRef<NetworkErrorSceneData>(true, true, MakeRef<SupportCode>("0501-500-0-1"));
        const Task<NetworkErrorModalOption> option = Await(Navigation().PushOverlay(data))->WaitOption();
        StepFor(1);

        const SceneObject& panel = RunningGame::OnTop("Modal/Panel");
        const Vector2 low = Hand::PointOf(panel, {0, 0});
        const Rect bounds = Rect::At(low, Hand::PointOf(panel, {1, 1}) - low);
        EXPECT_EQ(bounds.Cut(screen.SafeArea()), bounds);
        EXPECT_LT(glm::distance(bounds.Middle(), screen.SafeArea().Middle()), 1);
        EXPECT_NEAR(bounds.Size().x, Rectangle::Of(panel)->Size().x * scale, 1);

        Tap("Modal/Panel/Title");
        Step(5);
        EXPECT_FALSE(option.IsDone()) << "the panel is not beside itself";
        Tap(Action);
        EXPECT_EQ(Await(option), NetworkErrorModalOption::Retry);
    }
}

} // namespace
} // namespace Kwex::Valdor
