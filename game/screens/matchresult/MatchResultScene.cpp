/*
 * Ties the finished match to its screen: loading hands the result and the ranking theme to the
 * controller, and appearing starts the show. The same DidAppear also serves the return from the
 * road scene, where the result is laid out without the show. A watched ad is noted on the match
 * result itself, which lives in the scene data.
 */
#include "engine/assets/AssetRef.h"
#include "engine/tasks/Tasks.h"
#include "framework/scenes/SceneManager.h"
#include "game/Valdor.h"
#include "game/audio/AudioManager.h"
#include "game/audio/Sounds.h"
#include "game/domain/SourceScene.h"
#include "game/domain/match/MatchResult.h"
#include "game/domain/ranking/PlayerRanking.h"
#include "game/domain/ranking/RankingTheme.h"
#include "game/screens/lumoroad/LumoRoadSceneData.h"
#include "game/screens/matchresult/MatchResultController.h"
#include "game/screens/matchresult/MatchResultSceneData.h"
#include "game/screens/matchresult/WatchAdController.h"
#include "game/widgets/BaseValdorScene.h"
#include "game/widgets/ranking/RankingEventTheme.h"
#include "game/widgets/topbar/TopBarConfig.h"

namespace Kwex::Valdor {

/// Closes a match. It has appeared only when its whole show is over.
class MatchResultScene final : public BaseValdorSceneOf<MatchResultSceneData> {
public:
    static void Describe(TypeBuilder<MatchResultScene>& type);

private:
    Valdor::TopBarConfig TopBarConfig() const override
    {
        // Reads ShowsRoadBar anew at each call: the bar is off until the first DidAppear and on
        // from then.
        return {{.Enabled = ShowsRoadBar, .DisableOpenLumoRoad = true}, {}, /*enabled=*/true};
    }

    Task<> DidLoad() override
    {
        const Ref<PlayerRanking> ranking = SceneData()->RankingService->PlayerRanking();
        // The player may have no ranking; the theme is then looked up under Unknown, so the
        // controllers still receive one.
        const RankingEventTheme& theme = RankingThemeManager->GetTheme(ranking ? ranking->Theme : RankingTheme::Unknown);
        MatchResultController->Init(SceneData()->MatchResult, theme);
        // Subscribed at load, before the scene appears and the offer can be used.
        WatchAdController->OnWatchedAds.Subscribe(*this, &MatchResultScene::UpdateMarkedWatched);
        return CompletedTask();
    }

    Task<> ValdorWillAppear() override
    {
        AudioManager::Instance()->PlayMusic(Music::Matchmaking);
        return CompletedTask();
    }

    Task<> DidAppear() override
    {
        // Set before the show starts, so a config asked for while it runs already has the bar
        // enabled.
        ShowsRoadBar = true;
        // The presence of a road result decides, not what it holds. On the first appearance there
        // is none and the full show runs; with one, everything is laid out at once. The returned
        // task is the whole show, and so DidAppear lasts as long.
        return MatchResultController->Show(/*isShowImmediately=*/bool(TryGetSceneDataResult<LumoRoadSceneResult>()));
    }

    void OnClickLumoRoad() override { GetManager<SceneManager>()->Push(MakeRef<LumoRoadSceneData>(SourceScene::Reward)); }
    void UpdateMarkedWatched() { SceneData()->MatchResult->SetWatchedAds(); }

    ObjectRef<Valdor::MatchResultController> MatchResultController;
    ObjectRef<Valdor::WatchAdController> WatchAdController;
    AssetRef<RankingEventThemeManager> RankingThemeManager;
    bool ShowsRoadBar = false; // the show brings it in, and it stays when an overlay closes
};

void MatchResultScene::Describe(TypeBuilder<MatchResultScene>& type)
{
    type.Name("Kwex.Valdor.Controller.MatchResultScene");
    type.Base<BaseValdorScene>();
    type.Required("MatchResultController", &MatchResultScene::MatchResultController);
    type.Required("WatchAdController", &MatchResultScene::WatchAdController);
    type.Required("RankingThemeManager", &MatchResultScene::RankingThemeManager);
}
LIST_TYPE(MatchResultScene);

} // namespace Kwex::Valdor
