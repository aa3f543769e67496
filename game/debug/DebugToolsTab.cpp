#include "game/debug/DebugToolsTab.h"

#include "engine/assets/Scenes.h"
#include "engine/host/Engine.h"
#include "engine/input/Input.h"
#include "game/debug/PanelToggle.h"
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
        if (control == Control::F1 && Engine::Get<Input>().IsDown(control))
            ToggleTools();
    });
}

void DebugToolsTab::ToggleTools()
{
    if (const ObjectRef<PanelToggle> roundPanel = Scenes::Current().Find<PanelToggle>())
        roundPanel->MinimizeOrMaximizePanel();
}

} // namespace Kwex::Valdor
