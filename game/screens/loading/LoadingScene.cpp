/*
 * Shows the coming round on a loading overlay while that round's scene loads, then gives way to
 * it. ValdorWillAppear fills the overlay and starts its entrance; DidAppear frees memory, builds
 * the round's scene data from the session's connection info and starts the replacement; OnProgress
 * moves the bar and activates the new scene when it is ready. The mode is read from the match
 * service's last party update, whereas the overlay and the round receive the party update kept in
 * the scene data.
 */
#include "game/screens/loading/LoadingScene.h"

#include "engine/assets/Assets.h"
#include "engine/objects/SceneObject.h"
#include "engine/platform/Allocator.h"
#include "engine/tasks/Tasks.h"
#include "framework/scenes/SceneManager.h"
#include "game/match/GameSceneFactory.h"
#include "game/match/display/loading/LoadingOverlayController.h"
#include "game/services/match/IMatchService.h"
#include "game/services/medals/IMedalService.h"
#include "game/session/connection/ISessionConnection.h"
#include "game/widgets/TextController.h"
#include "game/widgets/modes/GameModesConfigManager.h"

namespace Kwex::Valdor {

void LoadingScene::Describe(TypeBuilder<LoadingScene>& type)
{
    type.Name("Kwex.Valdor.Controller.Loading.LoadingScene");
    type.Base<BaseValdorScene>();
    type.Required("LoadingOverlay", &LoadingScene::LoadingOverlay);
    type.Required("GameModesConfigManager", &LoadingScene::GameModesConfigManager);
    type.Required("MedalLabel", &LoadingScene::MedalLabel);
    type.Required("MedalContent", &LoadingScene::MedalContent);
}
LIST_TYPE(LoadingScene);

Task<> LoadingScene::ValdorWillAppear()
{
    // A party update with a mode config must have arrived by now, because both are dereferenced at
    // once.
    const MatchModeConfig& matchMode = *GetService<IMatchService>()->LastPartyUpdate()->MatchModeConfig;
    MedalLabel->Owner().SetActive(matchMode.UseMedal);
    MedalContent->SetActive(matchMode.Default);
    LoadingOverlay->Init(0, *SceneData()->GameSession->Connection()->Info(), SceneData()->PartyUpdate);
    // Handing back the entrance's task makes this step last as long as the animation.
    return LoadingOverlay->AnimateEntrance();
}

Task<> LoadingScene::DidAppear()
{
    // What the last round left, and the screens before this one.
    Assets::Current().UnloadUnused();
    // Follows the unload, so that memory the dropped assets held can be given back too.
    Allocator::GiveBackFreedMemory();

    const SessionConnectionInfo& connection = *SceneData()->GameSession->Connection()->Info();
    const MatchModeConfig& matchMode = *GetService<IMatchService>()->LastPartyUpdate()->MatchModeConfig;
    const Ref<ISceneData> round = GameSceneFactory::GetSceneDataFromConnectionInfo(SceneData()->GameSession,
        GameModesConfigManager->GetGameModeConfig(connection.SessionType, false), SceneData()->PartyUpdate,
        GetService<IMedalService>()->GetMedal(connection, matchMode));
    // Loading goes on after this method returns, and control comes back through OnProgress.
    GetManager<SceneManager>()->Replace(
        round, MakeRef<SceneLoadingProgress>(false, *this, [this](SceneLoadingProgress& progress) { OnProgress(progress); }));
    return CompletedTask();
}

void LoadingScene::OnProgress(SceneLoadingProgress& progress)
{
    // Loading the scene fills just this share of the bar: were the share 0.8, a half-loaded scene
    // would put it at 0.4.
    LoadingOverlay->SetProgress(LoadingOverlayController::SceneLoadShare * progress.CurrentProgress());
    if (progress.Done())
        progress.ActivateScene();
}

} // namespace Kwex::Valdor
