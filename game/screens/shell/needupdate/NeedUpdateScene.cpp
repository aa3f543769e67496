/*
 * Gives the update button the callback that the opener put into the scene data, so how the store
 * is reached is decided outside this scene.
 */
#include "game/screens/shell/needupdate/NeedUpdateScene.h"

#include "engine/tasks/Tasks.h"
#include "game/widgets/ButtonController.h"

namespace Kwex::Valdor {

void NeedUpdateScene::Describe(TypeBuilder<NeedUpdateScene>& type)
{
    type.Name("Kwex.Valdor.Engine.NeedUpdate.NeedUpdateScene");
    type.Base<ShellOverlayScene>();
    type.Required("UpdateButton", &NeedUpdateScene::UpdateButton);
}
LIST_TYPE(NeedUpdateScene);

Task<> NeedUpdateScene::Load()
{
    UpdateButton->SetClick(SceneData()->GoAppStore);
    return CompletedTask();
}

} // namespace Kwex::Valdor
