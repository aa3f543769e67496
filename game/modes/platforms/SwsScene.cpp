/*
 * Registers the scene's data under its session type, and ties the loaded environment's scenery to
 * this scene's liquid before the base class goes on loading.
 */
#include "game/modes/platforms/SwsScene.h"

#include "game/domain/match/SessionType.h"
#include "game/match/GameSceneFactory.h"
#include "game/modes/platforms/SwsScenery.h"

namespace Kwex::Valdor {

static const GameSceneFactory::Row<SwsSceneData> SwsRow{SessionType::Sws};

void SwsScene::Describe(TypeBuilder<SwsScene>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Sws.SwsScene");
    type.Base<SeededGameScene>();
    type.Required("DeathLiquid", &SwsScene::DeathLiquid);
}
LIST_TYPE(SwsScene);

Task<> SwsScene::GameDidLoad()
{
    // The environment must hold an ObjectScrolling, as the result is used unchecked; followers may
    // be missing.
    EnvironmentLoaded->FindBelow<ObjectScrolling>()->Reference = DeathLiquid;
    for (const ObjectRef<SwsLiquidHeightFollower>& follower : EnvironmentLoaded->FindAllBelow<SwsLiquidHeightFollower>())
        follower->Target = DeathLiquid;
    return SeededGameScene::GameDidLoad();
}

} // namespace Kwex::Valdor
