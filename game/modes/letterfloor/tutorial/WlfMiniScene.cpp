#include "game/modes/letterfloor/tutorial/WlfMiniScene.h"

#include "engine/objects/SceneObject.h"
#include "game/modes/letterfloor/tutorial/WlfMiniConfig.h"

namespace Kwex::Valdor {

void WlfMiniScene::Describe(TypeBuilder<WlfMiniScene>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.WlfMini.WlfMiniScene");
    type.Base<GuidedTutorialScene>();
}
LIST_TYPE(WlfMiniScene);

Task<> WlfMiniScene::DidAppear()
{
    co_await GuidedTutorialScene::DidAppear();
    Managers->Find<WlfBoardsManager>()->Init(GameModeConfig.As<WlfMiniConfig>()->BuildSections());
}

} // namespace Kwex::Valdor
