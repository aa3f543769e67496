/*
 * Plays through what the shell lays over a scene: errors, the loading indicator, alerts, tooltips,
 * maintenance and a needed update. OverlayMenu is a scene with one button for each case, and
 * OverlaysSteps taps these buttons and checks what appears. The menu reaches the backend through a
 * function in its scene data, which spoils a request on demand. It counts finished errors and
 * calls in Answers, and the steps wait for that running total, so their order matters.
 */
#include "engine/tasks/Tasks.h"
#include "framework/locale/LocaleService.h"
#include "framework/scenes/alerts/AlertManager.h"
#include "framework/scenes/loading/LoadingManager.h"
#include "framework/scenes/tooltips/TooltipManager.h"
#include "game/screens/shell/asyncresponse/AsyncResponseCaller.h"
#include "game/screens/shell/maintenance/MaintenanceScene.h"
#include "game/screens/shell/needupdate/NeedUpdateScene.h"
#include "game/screens/shell/networkerror/NetworkErrorScene.h"
#include "game/widgets/ButtonController.h"
#include "tests/scenes/ApplicationSteps.h"

namespace Kwex::Valdor {
namespace {

// The same path leads to the main button of the sample alert and of the error and maintenance
// scenes, so the steps can tap them all with it.
constexpr std::string_view Action = "Modal/Panel/Action";

class SampleAlert final : public BaseAlertController {
public:
    static void Describe(TypeBuilder<SampleAlert>& type)
    {
        type.Name("Tests.SampleAlert");
        type.Base<BaseAlertController>();
    }

private:
    Task<> InnerShow() override
    {
        // The button lies inside the alert itself, so the click must end the alert that owns it.
        Owner().At(Action).Find<ButtonController>()->SetClick([this] { HideAndDestroy().Forget(); });
        return CompletedTask();
    }
    // There is nothing to animate, so the alert is gone by the time the tap ends, as PlayPopUps
    // expects.
    Task<> Hide() override { return CompletedTask(); }
};

class SampleTooltip final : public BaseTooltipController {
public:
    static void Describe(TypeBuilder<SampleTooltip>& type)
    {
        type.Name("Tests.SampleTooltip");
        type.Base<BaseTooltipController>();
    }
};

struct OverlayMenuData final : ISceneData {
    std::string SceneName() const override { return "shell/OverlayMenu"; }

    // Must be set before the scene is shown, because the buttons that make calls use it without a
    // check.
    std::function<void(const std::string&)> ControlBackend;
};

class OverlayMenu final : public BaseSceneOf<OverlayMenuData> {
public:
    static void Describe(TypeBuilder<OverlayMenu>& type)
    {
        type.Name("Tests.OverlayMenu");
        type.Base<BaseScene>();
    }

    int Answers = 0; // of errors and calls

private:
    Task<> Load() override
    {
        // Prefabs are registered before the clicks are set, so Create finds them when a button is
        // tapped.
        GetManager<AlertManager>()->RegisterAlertControllerPrefab<SampleAlert>(Template("templates/shell/Alert.json"));
        GetManager<TooltipManager>()->RegisterTooltipControllerPrefab<SampleTooltip>(Template("templates/shell/Tooltip.json"));

        On("NetworkError", [this] { ShowError(true).Forget(); });
        On("BootError", [this] { ShowError(false).Forget(); });
        On("SlowCall", [this] { Call("late 2500").Forget(); });
        On("FailingCall", [this] { Call("http 500").Forget(); });
        On("Maintenance", [this] { Call("status 3").Forget(); });
        On("NeedUpdate", [this] { Call("status 5").Forget(); });
        On("Alert", [this] { GetManager<AlertManager>()->Create<SampleAlert>().Show().Forget(); });
        On("Tooltip", [this] {
            // Create may give no tooltip, and then nothing is shown.
            if (const auto tooltip = GetManager<TooltipManager>()->Create<SampleTooltip>(Entry("Tooltip")))
                tooltip->Show().Forget();
        });
        return CompletedTask();
    }

    SceneObject& Entry(const std::string& name) const { return GetCanvas().Owner().At("Menu/" + name); }
    void On(const std::string& name, std::function<void()> action) const
    {
        Entry(name).Find<ButtonController>()->SetClick(action);
    }

    // Counts an answer only when the player has chosen, be it by closing or by retrying. With
    // canClose false, the steps leave the scene by its action button.
    Task<> ShowError(bool canClose)
    {
        const auto data = MakeRef<NetworkErrorSceneData>(canClose, true, MakeRef<SupportCode>("0501--0-1"));
        const Ref<NetworkErrorScene> error = co_await GetManager<SceneManager>()->PushOverlay(data);
        co_await error->WaitOption();
        Answers++;
    }

    /// A real call, which the backend spoils once.
    Task<> Call(std::string fault)
    {
        // The fault must be in place before the request goes out. As it holds for one request, a
        // retry gets a proper reply, and the failing call then ends and counts as an answer.
        SceneData()->ControlBackend("fault country/list " + fault + " times 1");
        const auto call = AsyncResponseCaller::Call([locale = GetService<ILocaleService>()] { return locale->GetCountries(); });
        co_await call;
        Answers++;
    }
};

class OverlaysSteps final : public ApplicationSteps {
public:
    static void Describe(TypeBuilder<OverlaysSteps>& type)
    {
        type.Name("Tests.OverlaysSteps");
        type.Base<ApplicationSteps>();
    }

private:
    // Waits until navigation is idle before it replaces the stack, so that the boot's own scene
    // changes do not mix with it. PlayDeadEnds calls it again, because the restarted game comes up
    // without the menu.
    Task<> Arrange() override
    {
        const auto data = MakeRef<OverlayMenuData>();
        data->ControlBackend = [this](const std::string& line) { Backend->Control(line); };
        co_await Navigation().WhenIdle();
        Navigation().ReplaceStack(data);
        co_await Shown<OverlayMenu>();
    }

    // PlayErrors brings Answers to 1 and 2 and PlayCalls to 3 and 4, so these two cannot change
    // places. The dead ends come last, since they restart the game and finish on a scene that is
    // not left again.
    Task<> Play() override
    {
        co_await Booted();
        co_await PlayErrors();
        co_await PlayCalls();
        co_await PlayPopUps();
        co_await PlayDeadEnds();
    }

    Task<> PlayErrors()
    {
        co_await Step("a network error");
        co_await Tap("Menu/NetworkError");
        co_await Shown<NetworkErrorScene>();
        co_await Step("close it");
        co_await Tap("Modal/Panel/Picture/Close");
        co_await Answered(1);

        co_await Step("one that can only be retried");
        co_await Tap("Menu/BootError");
        co_await Shown<NetworkErrorScene>();
        co_await Step("retry");
        co_await Tap(Action);
        co_await Answered(2);
    }

    Task<> PlayCalls()
    {
        co_await Step("a slow call");
        co_await Tap("Menu/SlowCall");
        // The reply is delayed, which leaves time to see the indicator before the answer comes.
        co_await WaitUntil([] { return GetManager<LoadingManager>()->IsShowing(); }, "the indicator shows");
        co_await Answered(3);

        co_await Step("a call that fails");
        co_await Tap("Menu/FailingCall");
        co_await Shown<NetworkErrorScene>();
        co_await Step("and then succeeds");
        co_await Tap(Action);
        co_await Answered(4);
    }

    Task<> PlayPopUps()
    {
        co_await Step("an alert");
        co_await Tap("Menu/Alert");
        // An ObjectRef turns false once its object is destroyed, which is how the checks below see
        // that the alert and the tooltip have gone.
        const ObjectRef<SampleAlert> alert = Scenes::Current().Find<SampleAlert>();
        co_await Step("confirm it");
        co_await Hand::Tap(alert->Owner().At(Action));
        Expect(!alert, "the alert has gone");

        co_await Step("a tooltip");
        co_await Tap("Menu/Tooltip");
        const ObjectRef<SampleTooltip> tooltip = Scenes::Current().Find<SampleTooltip>();
        co_await Step("touch anywhere");
        // Checked after a further step, to show that the tooltip does not leave by itself before
        // the touch.
        Expect(bool(tooltip), "the tooltip has stayed");
        co_await Hand::TapAt({10, 10});
        Expect(!tooltip, "the tooltip has gone");
    }

    Task<> PlayDeadEnds()
    {
        co_await Step("maintenance");
        co_await Tap("Menu/Maintenance");
        co_await Shown<MaintenanceScene>();
        co_await Step("start anew");
        // Taken before the tap, because HasBooted alone could still speak of the old game. The
        // wait ends only when the old application is destroyed and a new one has booted.
        const ObjectRef<BaseApplication> old = Application::Instance();
        co_await Tap(Action);
        co_await WaitUntil([old] { return !old && RunningGame::HasBooted(); }, "the game has booted again");
        co_await Arrange();

        co_await Step("an update is needed");
        co_await Tap("Menu/NeedUpdate");
        co_await Shown<NeedUpdateScene>();
        co_await Step("the end");
    }

    // The count is the total since the menu was made, not since the last step. The menu must also
    // be the scene on show, so an error still lying over it keeps the wait going.
    Task<> Answered(int count)
    {
        const auto isBack = [count] {
            const Ref<OverlayMenu> menu = RunningGame::Showing<OverlayMenu>();
            return menu && menu->Answers == count;
        };
        return WaitUntil(isBack, "the menu has its answer");
    }
};

LIST_TYPE(SampleAlert, SampleTooltip, OverlayMenu, OverlaysSteps);

} // namespace
} // namespace Kwex::Valdor
