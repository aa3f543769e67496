#include "game/screens/rewards/RevealGrant.h"

#include "framework/application/Lookups.h"
#include "framework/scenes/SceneManager.h"
#include "game/screens/productreceivedcontainer/ProductReceivedContainerSceneData.h"

namespace Kwex::Valdor {

Task<> RevealGrant(Ref<GameContent> grant, ProductReceivedOrigin origin)
{
    Ref<ISceneData> reveal = MakeRef<ProductReceivedSceneData>(grant, origin);
    if (grant->HasContainer())
        reveal = MakeRef<ProductReceivedContainerSceneData>(grant);
    const ObjectRef<SceneManager> scenes = GetManager<SceneManager>();
    co_await scenes->WhenIdle();
    co_await scenes->ShowOverlay(reveal);
}

} // namespace Kwex::Valdor
