/*
 * Pushes the advert scene, waits until it closes and reduces its result to a bool.
 */
#include "game/screens/ad/WatchAdvert.h"

#include "framework/application/Lookups.h"
#include "framework/scenes/SceneManager.h"
#include "game/screens/ad/AdScene.h"
#include "game/services/ads/RewardedServices.h"

namespace Kwex::Valdor {

Task<bool> WatchAdvert(Ref<IValdorPlacementService> placement)
{
    const auto advert = co_await GetManager<SceneManager>()->PushOverlay(MakeRef<AdSceneData>(placement));
    const Ref<AdSceneDataResult> outcome = co_await advert->WaitForExit();
    // An exit without a result counts as not watched.
    co_return outcome && outcome->Watched;
}

} // namespace Kwex::Valdor
