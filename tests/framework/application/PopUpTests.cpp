/*
 * Checks who gets the back key when alerts, loading keys and scenes overlap, how long the loading
 * indicator stays up, and how tooltips replace one another. The fixture writes a template for each
 * slow controller, starts the small application on Home and registers the alert. Tests then press
 * keys or tap, and read the outcome from the trace or from whether an ObjectRef still finds its
 * object. Because hiding takes two seconds, a test can look at a pop-up that has been told to go
 * but is still there.
 */
#include "engine/canvas/Canvas.h"
#include "engine/input/Hand.h"
#include "engine/input/Input.h"
#include "framework/scenes/loading/LoadingManager.h"
#include "tests/framework/application/SmallApplication.h"

namespace Kwex::Tamber {
namespace {

using testing::SizeIs, testing::ThrowsMessage;

class SlowAlert final : public BaseAlertController {
public:
    static void Describe(TypeBuilder<SlowAlert>& type)
    {
        type.Name("Tests.SlowAlert");
        type.Base<BaseAlertController>();
    }

private:
    // Showing ends at once but hiding takes two seconds, far longer than the 0.4 that PressBack
    // steps, so a second press can come while the alert still exists.
    Task<> InnerShow() override { return CompletedTask(); }
    Task<> Hide() override { return Delay(TimeSpan::FromSeconds(2)); }
};

class SlowTooltip final : public BaseTooltipController {
public:
    static void Describe(TypeBuilder<SlowTooltip>& type)
    {
        type.Name("Tests.SlowTooltip");
        type.Base<BaseTooltipController>();
    }

private:
    Task<> InternalHide() override { return Delay(TimeSpan::FromSeconds(2)); }
};

class PopUps : public SmallApplicationTest {
protected:
    PopUps()
    {
        AddTypes<SlowAlert, SlowTooltip>();
        WriteContent("Alert.json", R"({"components": [{"_t": "SlowAlert"}]})");
        WriteContent("Tooltip.json", R"({"components": [{"_t": "SlowTooltip"}]})");
        // App() needs a running application, so registering the alert has to wait until after
        // this. The tooltip stays unregistered, since its test first expects the error.
        Start();
        App().GetManager<AlertManager>()->RegisterAlertControllerPrefab<SlowAlert>(Template("Alert.json"));
    }

    /// Who of the scenes has heard it, once the key would count again.
    std::string PressBack()
    {
        Happened.Take();
        Await(Hand::Push(Control::Escape));
        StepFor(0.4);
        const std::string trace = Happened.Take();
        // "A.OnBackClick" gives "A"; an empty trace, as when a pop-up took the key, gives "".
        return trace.ends_with(".OnBackClick") ? trace.substr(0, trace.find('.')) : "";
    }

    // Alerts made here go with their scene, unlike those from the manager of the application.
    static AlertManager& AlertsOfTopScene() { return *Navigation().TopScene()->GetManager<AlertManager>(); }
};

TEST_F(PopUps, TheBackKeyGoesToOneAfterAnother)
{
    Await(Navigation().PushOverlay(Data("A")));
    const ObjectRef<SlowAlert> alert = AlertsOfTopScene().Create<SlowAlert>();
    Await(alert->Show());
    const Ref<LoadingKey> key = App().GetManager<LoadingManager>()->Show();
    // The loading key swallows this press: the alert is still topmost afterwards and has not begun
    // to hide.
    EXPECT_EQ(PressBack(), "");
    key->Hide();
    EXPECT_EQ(App().GetManager<BackManager>()->Topmost().As<SlowAlert>().Get(), alert.Get());

    EXPECT_EQ(PressBack(), "");
    EXPECT_TRUE(alert) << "it is still hiding";
    // An alert that is hiding no longer takes the key, so the scene below it hears this press.
    EXPECT_EQ(PressBack(), "A");
    StepUntil([&] { return !alert; });
    Await(Navigation().PopOverlayAsync());
    EXPECT_EQ(PressBack(), "Home");
}

TEST_F(PopUps, TheBackKeyGoesToWhatLiesTopmostHoweverLateTheOthersCome)
{
    // Made in the order high, key, low, A, yet served in the order key, high, low, A.
    const ObjectRef<SlowAlert> high = App().GetManager<AlertManager>()->CreateAboveAll<SlowAlert>();
    const Ref<LoadingKey> key = App().GetManager<LoadingManager>()->Show();
    const ObjectRef<SlowAlert> low = App().GetManager<AlertManager>()->Create<SlowAlert>();
    Await(Navigation().PushOverlay(Data("A")));
    const auto topmost = [] { return App().GetManager<BackManager>()->Topmost(); };
    EXPECT_EQ(topmost(), key);
    key->Hide();
    EXPECT_EQ(topmost().As<SlowAlert>().Get(), high.Get());
    EXPECT_EQ(PressBack(), "");
    EXPECT_EQ(topmost().As<SlowAlert>().Get(), low.Get());
    EXPECT_EQ(PressBack(), "");
    EXPECT_EQ(PressBack(), "A");
}

TEST_F(PopUps, TheBackKeyRestsAndSurvivesItsListeners)
{
    // Two presses with no pause between them leave one note, as the second falls into the rest.
    Await(Hand::Push(Control::Escape));
    Await(Hand::Push(Control::Escape));
    EXPECT_EQ(Happened.Take(), "Home.OnBackClick");
    StepFor(0.4);

    // A listener that throws costs one logged error; later presses must still arrive.
    Happened.Scripts["Home.OnBackClick"] = Fail;
    PressBack();
    EXPECT_THAT(TakeErrors(), SizeIs(1));
    Happened.Scripts.clear();

    Await(Navigation().PushOverlay(Data("A")));
    int calls = 0;
    const ObjectRef<SlowAlert> alert = AlertsOfTopScene().CreateAboveAll<SlowAlert>([&](BaseAlertController&) { calls++; });
    EXPECT_EQ(alert->Owner().FindAbove<Canvas>()->SortingOrder(), 60);
    // With a callback the alert stays and takes both presses, so calls reaches 2 and A hears
    // nothing.
    EXPECT_EQ(PressBack() + PressBack(), "");
    Await(Navigation().PopOverlayAsync());
    EXPECT_FALSE(alert) << "it goes with its scene";
    Navigation().Push(Data("B"));
    // The callback must not run again now that its alert is gone, so calls stays at 2.
    PressBack();
    EXPECT_EQ(calls, 2);
    EXPECT_EQ(PressBack(), "B");
}

TEST_F(PopUps, TheIndicatorShowsWhileAnyKeyIsOut)
{
    LoadingManager& loading = *App().GetManager<LoadingManager>();
    const SceneObject& indicator = loading.Owner().At("Indicator");
    EXPECT_FALSE(indicator.IsActive());
    int shown = 0;
    // Adds one if the indicator is already visible when the key is handed over; two calls must
    // give 2.
    const auto count = [&](const Ref<LoadingKey>&) { shown += indicator.IsActive(); };
    const Ref<LoadingKey> first = loading.Show(count);
    const Ref<LoadingKey> second = loading.Show(count);
    EXPECT_EQ(shown, 2);

    first->Hide();
    // Hiding a key twice throws and must not use up the hold of the second key.
    EXPECT_THAT([&] { first->Hide(); }, ThrowsMessage<InvalidOperationError>("invalid loading key"));
    EXPECT_TRUE(indicator.IsActive());
    second->Hide();
    EXPECT_FALSE(indicator.IsActive());
}

TEST_F(PopUps, OneTooltipIsOpenUntilTheNextPress)
{
    TooltipManager& tooltips = *App().GetManager<TooltipManager>();
    SceneObject& left = NewObject("Left");
    SceneObject& right = NewObject("Right");
    EXPECT_THAT(
        [&] { tooltips.Create<SlowTooltip>(left); }, ThrowsMessage<ArgumentError>("Tooltip \"SlowTooltip\" não registrada."));
    tooltips.RegisterTooltipControllerPrefab<SlowTooltip>(Template("Tooltip.json"));

    const ObjectRef<SlowTooltip> first = tooltips.Create<SlowTooltip>(left);
    // A target that already has a tooltip gets an empty reference, and the open one stays.
    EXPECT_FALSE(tooltips.Create<SlowTooltip>(left));
    EXPECT_TRUE(first);
    // Another target replaces the open tooltip at once, without its slow hiding.
    const ObjectRef<SlowTooltip> second = tooltips.Create<SlowTooltip>(right);
    EXPECT_FALSE(first);

    Await(second->Show());
    Await(Hand::TapAt({5, 5}));
    EXPECT_TRUE(second) << "it is still hiding";
    // A tooltip that is still hiding keeps its target occupied.
    EXPECT_FALSE(tooltips.Create<SlowTooltip>(right));
    StepUntil([&] { return !second; });
    EXPECT_TRUE(tooltips.Create<SlowTooltip>(right));
}

} // namespace
} // namespace Kwex::Tamber
