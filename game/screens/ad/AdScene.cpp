/*
 * Runs a rewarded advert once the scene has appeared, records whether it was watched, and closes
 * itself however the advert ends.
 */
#include "game/screens/ad/AdScene.h"

#include "engine/tasks/Tasks.h"
#include "framework/logging/Log.h"
#include "framework/scenes/SceneManager.h"
#include "game/services/ads/RewardedServices.h"

namespace Kwex::Valdor {

void AdScene::Describe(TypeBuilder<AdScene>& type)
{
    type.Name("Kwex.Valdor.Controller.AdScene");
    type.Base<BaseValdorScene>();
}
LIST_TYPE(AdScene);

Task<> AdScene::DidAppear()
{
    // Made before the wait, so a cancelled or failed advert still leaves a result, with Watched
    // false.
    SceneResult = MakeRef<AdSceneDataResult>();
    try {
        SceneResult->Watched = co_await SceneData()->PlacementService->ShowAsync();
    } catch (const CancelledError&) {
    } catch (...) { // it has no button to close it with
        Log::E(this, std::current_exception());
    }
    // The scene may have gone away during the wait.
    if (IsAlive())
        GetManager<SceneManager>()->CloseOverlay(Ref(this)).Forget();
}

} // namespace Kwex::Valdor
