#include "game/match/scene/BaseSinglePlayerGameScene.h"

#include "engine/tasks/Tasks.h"
#include "framework/motion/Kinomator.h"
#include "game/match/BaseMatchFlowController.h"
#include "game/match/GameStateManager.h"
#include "game/match/GameWorldEssentials.h"
#include "game/match/PawnManager.h"
#include "game/match/analytics/OnboardingAnalyticsManagers.h"
#include "game/match/camera/CameraManager.h"
#include "game/match/camera/TimelineCinematicController.h"
#include "game/match/input/InputManager.h"
#include "game/match/players/RoundNews.h"
#include "game/match/playfield/QualifyTrigger.h"
#include "game/pawns/PawnController.h"
#include "game/services/account/IAccountService.h"
#include "game/widgets/modes/GameModesConfigManager.h"

namespace Kwex::Valdor {

void BaseSinglePlayerGameScene::Describe(TypeBuilder<BaseSinglePlayerGameScene>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Common.BaseSinglePlayerGameScene");
    type.Base<BaseGameScene>();
    type.Required("GameConfigManager", &BaseSinglePlayerGameScene::GameConfigManager);
    type.Required("Managers", &BaseSinglePlayerGameScene::Managers);
    type.Member("QualificationTriggers", &BaseSinglePlayerGameScene::QualificationTriggers);
    type.Required("CanvasWhiteOut", &BaseSinglePlayerGameScene::CanvasWhiteOut);
}

const BaseSinglePlayerGameSceneData& BaseSinglePlayerGameScene::Round() const
{
    return *SceneData().As<BaseSinglePlayerGameSceneData>();
}

Task<> BaseSinglePlayerGameScene::ValdorWillAppear()
{
    GameModeConfig = GameConfigManager->GetGameModeConfig(Round().SessionType(), true);
    PlayMusic(*GameModeConfig);
    return CompletedTask();
}

Task<> BaseSinglePlayerGameScene::DidAppear()
{
    Managers->Find<OnboardingPlayerAnalyticsManager>()->Init(Round().SessionType());
    SetupCanvas();
    co_await SetupEssentials();
    CanvasWhiteOut->PlayAnimation(KinomationPreset::Outro);

    const ObjectRef<GameWorldEssentials> world = GameWorldEssentials::Essentials;
    LocalPawn = GameCreateLocalPlayer();
    world->InputManager->Disable(true);
    for (const ObjectRef<QualifyTrigger>& goal : QualificationTriggers)
        goal->Init([this](const PawnData&, PawnController& pawn) { OnQualifyTriggerReached(pawn); });

    co_await world->TimelineCinematicController->PlayIntro();
    world->GameStateManager->SetGameState(LocalGameState::Active);
    world->InputManager->Enable();
}

Task<> BaseSinglePlayerGameScene::SetupEssentials()
{
    const GameWorldEssentials& world = *GameWorldEssentials::Essentials;
    const Task<ObjectRef<SceneObject>> environment = LoadEnvironment(*GameModeConfig);
    world.PawnManager->Init(GameModeConfig);
    Publish(GameModeConfig);
    world.TimelineCinematicController->Init(*GameModeConfig, nullptr, nullptr, false);
    InitWidgets(*GameModeConfig);
    InitCameraAndInput(*GameModeConfig, {}); // this pawn has no abilities, and no server to ask for one
    world.GameStateManager->Owner().SetActive(false);
    return WithoutResult(environment);
}

PawnController& BaseSinglePlayerGameScene::GameCreateLocalPlayer()
{
    const Ref<PlayerLocal> player = GetService<IAccountService>()->PlayerLocal();
    return GameWorldEssentials::Essentials->PawnManager->CreateSinglePlayerLocalPawn(player->Profile->Username, player->Custom);
}

void BaseSinglePlayerGameScene::OnQualifyTriggerReached(PawnController& pawn)
{
    if (!std::exchange(HasEnded, true))
        StartRoutine(EndGame(pawn.IsLocalPlayer()));
}

Routine BaseSinglePlayerGameScene::EndGame(bool isLocalPlayer)
{
    const ObjectRef<GameWorldEssentials> world = GameWorldEssentials::Essentials;
    world->CameraManager->CameraCloseup();
    RoundNews::PlayQualifiedBanner(Round().FinalGame);
    world->GameStateManager->SetGameState(LocalGameState::EndGame);
    world->InputManager->Disable(true);
    co_await world->TimelineCinematicController->PlayOutro();

    if (isLocalPlayer)
        OnPlayerReachQualificationTrigger();
    GetPersistentObject<BaseMatchFlowController>()->OnEndedGame();
}

} // namespace Kwex::Valdor
