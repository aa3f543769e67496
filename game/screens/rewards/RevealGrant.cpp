#include "game/screens/rewards/RevealGrant.h"

#include "framework/application/Lookups.h"
#include "framework/scenes/SceneManager.h"
#include "game/domain/rewards/GameContent.h"
#include "game/screens/productreceivedcontainer/ProductReceivedContainerSceneData.h"
#include "game/screens/rewards/Purse.h"
#include "game/widgets/topbar/CurrencyBarController.h"

namespace Kwex::Valdor {

Task<> RevealGrant(Ref<GameContent> grant, ProductReceivedOrigin origin)
{
    Ref<ISceneData> reveal = MakeRef<ProductReceivedSceneData>(grant, origin);
    if (grant->HasContainer())
        reveal = MakeRef<ProductReceivedContainerSceneData>(grant);
    // The push with it is often faster than the screen.
    Purse::Bar().ResetToOldBank(grant->TotalCoinsReceived(), grant->TotalGemsReceived());
    const ObjectRef<SceneManager> scenes = GetManager<SceneManager>();
    co_await scenes->WhenIdle();
    co_await scenes->ShowOverlay(reveal);
}

} // namespace Kwex::Valdor
