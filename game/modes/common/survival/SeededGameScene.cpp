/*
 * Copies the manager's StepText into the developers' label after an ECS update. The cast means
 * that this scene needs a SeededGameManager.
 */
#include "game/modes/common/survival/SeededGameScene.h"

#include "game/modes/common/survival/SeededGameManager.h"
#include "game/widgets/TextController.h"

namespace Kwex::Valdor {

void SeededGameScene::Describe(TypeBuilder<SeededGameScene>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Common.SeededGameScene");
    type.Base<BaseMultiplayerGameScene>();
    type.Required("DebugStep", &SeededGameScene::DebugStep);
}

void SeededGameScene::GameDebugSync() const
{
    // The text is built just while the label is running.
    if (DebugStep->IsRunning())
        DebugStep->SetText(GameManager.As<SeededGameManager>()->StepText());
}

} // namespace Kwex::Valdor
