/*
 * Shows a panel and turns its buttons into a single yes or no. The scene awaits ShowAndWaitOption
 * for the answer, and PlayOutro when it leaves.
 */
#include "game/screens/settings/account/DataManagementPanel.h"

#include "engine/objects/SceneObject.h"
#include "engine/tasks/Tasks.h"
#include "game/widgets/ButtonController.h"

namespace Kwex::Valdor {

void DataManagementPanel::Describe(TypeBuilder<DataManagementPanel>& type)
{
    type.Name("Kwex.Valdor.Controller.DataManagementPanel");
    type.Base<Component>();
    type.Required("Kinomator", &DataManagementPanel::Kinomator);
    type.Required("ConfirmButton", &DataManagementPanel::ConfirmButton);
    type.Member("CloseButtons", &DataManagementPanel::CloseButtons);
}
LIST_TYPE(DataManagementPanel);

Task<bool> DataManagementPanel::ShowAndWaitOption()
{
    // Each showing gets its own source, so an answer from an earlier one can't settle it.
    const TaskSource<bool> option = NewSource<bool>();
    ConfirmButton->SetClick([option] { option.TrySet(true); });
    for (const ObjectRef<ButtonController>& button : CloseButtons)
        button->SetClick([option] { option.TrySet(false); });
    Owner().SetActive(true);
    // An answer given during the Intro waits in the source, so the next panel never cuts the
    // animation short.
    co_await Kinomator->PlayAndWait(KinomationPreset::Intro);
    co_return co_await option.Task();
}

Task<> DataManagementPanel::PlayOutro()
{
    return Owner().IsActive() ? Kinomator->PlayAndWait(KinomationPreset::Outro) : CompletedTask();
}

} // namespace Kwex::Valdor
