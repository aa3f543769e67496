/*
 * Leads the tab's button and the F1 key to one static method, which looks at the current scene to
 * choose what to do. A PanelToggle found there is folded or unfolded; otherwise the tools' screen
 * is pushed or popped through the match flow's screens. That second path does nothing while the
 * flow, its screens or the navigation are busy.
 */
#include "game/debug/DebugToolsTab.h"

#include "engine/assets/Scenes.h"
#include "engine/host/Engine.h"
#include "engine/input/Input.h"
#include "framework/application/Lookups.h"
#include "framework/scenes/SceneManager.h"
#include "game/debug/DebugToolsScene.h"
#include "game/debug/PanelToggle.h"
#include "game/flow/FlowScreens.h"
#include "game/flow/MatchFlowController.h"
#include "game/flow/MatchStateMachine.h"
#include "game/screens/launch/LaunchScene.h"
#include "game/widgets/ButtonController.h"

namespace Kwex::Valdor {

void DebugToolsTab::Describe(TypeBuilder<DebugToolsTab>& type)
{
    type.Name("Kwex.Valdor.Debug.DebugToolsTab");
    type.Base<Component>();
    type.Required("Button", &DebugToolsTab::Button);
}
LIST_TYPE(DebugToolsTab);

void DebugToolsTab::OnStarted()
{
    Button->SetClick([] { ToggleTools(); });
    Keys = Engine::Get<Input>().ControlChanged.Subscribe([](Control control) {
        // The event names just the control, so IsDown is asked as well, to act on the press and
        // not on the release.
        if (control == Control::F1 && Engine::Get<Input>().IsDown(control))
            ToggleTools();
    });
}

void DebugToolsTab::ToggleTools()
{
    // Comes before the checks below, so the panel still folds while a match is running.
    if (const ObjectRef<PanelToggle> roundPanel = Scenes::Current().Find<PanelToggle>())
        return roundPanel->MinimizeOrMaximizePanel();

    // The boot and a match lead from screen to screen by themselves, and must find the stack as they left it.
    const ObjectRef<MatchFlowController> flow = GetPersistentObject<MatchFlowController>();
    const ObjectRef<SceneManager> navigation = GetManager<SceneManager>();
    if (!flow->IsIdle() || Scenes::Current().Find<LaunchScene>() || navigation->IsTransitioning())
        return;
    FlowScreens& screens = flow->StateMachine()->Screens();
    if (!screens.IsIdle())
        return;
    if (navigation->CheckLoaded<DebugToolsScene>())
        screens.Pop();
    else
        screens.Push(MakeRef<DebugToolsSceneData>());
}

} // namespace Kwex::Valdor
