#include "game/screens/friends/TabNavController.h"

#include "engine/widgets/Toggle.h"

namespace Kwex::Valdor {

void TabNavController::Tab::Describe(TypeBuilder<Tab>& type)
{
    type.Name("Kwex.Valdor.Controller.TabNavController.Tab");
    type.Required("tabToggle", &Tab::TabToggle);
    type.Required("tabContent", &Tab::TabContent);
}

void TabNavController::Describe(TypeBuilder<TabNavController>& type)
{
    type.Name("Kwex.Valdor.Controller.TabNavController");
    type.Base<Component>();
    type.Required("Tabs", &TabNavController::Tabs);
    type.Member("AutoInitialize", &TabNavController::AutoInitialize);
    type.Member("CurrentTabIndex", &TabNavController::CurrentTabIndex);
}
LIST_TYPE(TabNavController);

void TabNavController::OnStarted()
{
    if (AutoInitialize)
        Init();
}

void TabNavController::Init()
{
    for (int index = 0; index < std::ssize(Tabs); ++index)
        Tabs[index].TabToggle->ValueChanged.Subscribe(*this, [this, index](bool isOn) {
            if (isOn)
                SwitchTab(index);
        });
    ShowTab(CurrentTabIndex, true);
}

void TabNavController::SwitchTab(int index)
{
    if (index == CurrentTabIndex)
        return;
    ShowTab(std::exchange(CurrentTabIndex, index), false);
    ShowTab(index, true);
    Tabs[index].TabToggle->SetIsOn(true); // where it wasn't the toggle that asked
}

void TabNavController::ShowTab(int index, bool isOpen)
{
    Tabs.at(index).TabContent->PlayAnimation(isOpen ? KinomationPreset::Intro : KinomationPreset::Outro);
    Tabs.at(index).TabToggle->SetInteractable(!isOpen);
}

} // namespace Kwex::Valdor
