/*
 * Runs the tutorial's scene by setting up the scripted runner as the scene appears, and lets the
 * script open the first question without the player reaching it.
 */
#include "game/modes/common/tutorial/GuidedTutorialScene.h"

#include "game/match/GameCanvasEssentials.h"
#include "game/match/display/trivia/TriviaViewManager.h"
#include "game/pawns/PawnController.h"
#include "game/pawns/bots/RunnerNPCController.h"

namespace Kwex::Valdor {

void GuidedTutorialScene::Describe(TypeBuilder<GuidedTutorialScene>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Common.GuidedTutorialScene");
    type.Base<BaseSinglePlayerGameScene>();
    type.Required("NpcController", &GuidedTutorialScene::NpcController);
    type.Method("ShowFirstTrivia", &GuidedTutorialScene::ShowFirstTrivia);
}

Task<> GuidedTutorialScene::DidAppear()
{
    // This is no coroutine, so the runner is set up before the base's DidAppear begins.
    NpcController->Init(GameModeConfig);
    return BaseSinglePlayerGameScene::DidAppear();
}

void GuidedTutorialScene::ShowFirstTrivia()
{
    // LocalPawn is used without a test, so the pawn must exist before the script calls this.
    GameCanvasEssentials::Essentials->TriviaViewManager->ForceShow(LocalPawn->PawnPlayer.ServerID, 1);
}

} // namespace Kwex::Valdor
