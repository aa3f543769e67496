/*
 * Ties the one button of the maintenance overlay to ResetApp; the lambda looks the service up at
 * the click, so Load itself needs nothing but the button.
 */
#include "game/screens/shell/maintenance/MaintenanceScene.h"

#include "engine/tasks/Tasks.h"
#include "framework/services/IBaseApplicationService.h"
#include "game/widgets/ButtonController.h"

namespace Kwex::Valdor {

void MaintenanceScene::Describe(TypeBuilder<MaintenanceScene>& type)
{
    type.Name("Kwex.Valdor.Engine.Maintenance.MaintenanceScene");
    type.Base<ShellOverlayScene>();
    type.Required("ResetButton", &MaintenanceScene::ResetButton);
}
LIST_TYPE(MaintenanceScene);

Task<> MaintenanceScene::Load()
{
    ResetButton->SetClick([this] { GetService<IBaseApplicationService>()->ResetApp(); });
    return CompletedTask();
}

} // namespace Kwex::Valdor
