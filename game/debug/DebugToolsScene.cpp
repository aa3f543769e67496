/*
 * Hooks the close button to OnBackClick, which pops the scene stack, so the button and the scene's
 * own back call take the same path.
 */
#include "game/debug/DebugToolsScene.h"

#include "engine/tasks/Tasks.h"
#include "framework/scenes/SceneManager.h"
#include "game/widgets/ButtonController.h"

namespace Kwex::Valdor {

void DebugToolsScene::Describe(TypeBuilder<DebugToolsScene>& type)
{
    type.Name("Kwex.Valdor.Controller.Debug.DebugToolsScene");
    type.Base<BaseValdorScene>();
    type.Required("CloseButton", &DebugToolsScene::CloseButton);
}
LIST_TYPE(DebugToolsScene);

Task<> DebugToolsScene::DidLoad()
{
    // There is nothing to wait for, so the task returned is already complete.
    CloseButton->SetClick([this] { OnBackClick(); });
    return CompletedTask();
}

void DebugToolsScene::OnBackClick()
{
    GetManager<SceneManager>()->Pop();
}

} // namespace Kwex::Valdor
