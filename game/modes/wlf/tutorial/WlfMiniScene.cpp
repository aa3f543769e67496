#include "game/modes/wlf/tutorial/WlfMiniScene.h"

#include "game/match/GameCanvasEssentials.h"
#include "game/match/display/trivia/TriviaViewManager.h"
#include "game/modes/wlf/tutorial/WlfMiniConfig.h"
#include "game/pawns/PawnController.h"
#include "game/pawns/bots/RunnerNPCController.h"

namespace Kwex::Valdor {

void WlfMiniScene::Describe(TypeBuilder<WlfMiniScene>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.WlfMini.WlfMiniScene");
    type.Base<BaseSinglePlayerGameScene>();
    type.Required("NpcController", &WlfMiniScene::NpcController);
    type.Method("ShowFirstTrivia", &WlfMiniScene::ShowFirstTrivia);
}
LIST_TYPE(WlfMiniScene);

Task<> WlfMiniScene::DidAppear()
{
    NpcController->Init(GameModeConfig);
    co_await BaseSinglePlayerGameScene::DidAppear();
    Managers->Find<WlfBoardsManager>()->Init(GameModeConfig.As<WlfMiniConfig>()->BuildSections());
}

void WlfMiniScene::ShowFirstTrivia()
{
    GameCanvasEssentials::Essentials->TriviaViewManager->ForceShow(LocalPawn->PawnPlayer.ServerID, 1);
}

} // namespace Kwex::Valdor
