/*
 * Runs the modal that offers to save, ignore or cancel. DidLoad gives its three buttons their
 * handlers, and all of them end in CloseScene with a different option, which becomes the scene's
 * result.
 */
#include "game/screens/customization/UnsavedChangesCustomizationModalScene.h"

#include "engine/tasks/Tasks.h"
#include "game/widgets/ButtonController.h"

namespace Kwex::Valdor {

void UnsavedChangesCustomizationModalScene::Describe(TypeBuilder<UnsavedChangesCustomizationModalScene>& type)
{
    type.Name("Kwex.Valdor.Controller.UnsavedChangesCustomizationModalScene");
    type.Base<BaseValdorModal>();
    type.Required("SaveButton", &UnsavedChangesCustomizationModalScene::SaveButton);
    type.Required("IgnoreButton", &UnsavedChangesCustomizationModalScene::IgnoreButton);
    type.Required("CancelButtonIcon", &UnsavedChangesCustomizationModalScene::CancelButtonIcon);
}
LIST_TYPE(UnsavedChangesCustomizationModalScene);

Task<> UnsavedChangesCustomizationModalScene::DidLoad()
{
    SaveButton->SetDisableAfterClick([this] { CloseScene(UnsavedChangesOption::Save); });
    IgnoreButton->SetDisableAfterClick([this] { CloseScene(UnsavedChangesOption::Ignore); });
    CancelButtonIcon->SetDisableAfterClick([this] { CloseScene(UnsavedChangesOption::Cancel); });
    // Nothing here has to be awaited, so a finished task is handed back instead of making this a
    // coroutine.
    return CompletedTask();
}

void UnsavedChangesCustomizationModalScene::CloseScene(UnsavedChangesOption option)
{
    // The result has to be in place before Close, or the scene would start to close without the
    // player's answer.
    SceneResult = MakeRef<UnsavedChangesCustomizationSceneResult>(option);
    Close();
}

} // namespace Kwex::Valdor
