/*
 * Ties the session type Mmd to MmdSceneData through a static row, and describes MmdScene as a kind
 * of SeededGameScene.
 */
#include "game/modes/memorydoors/MmdScene.h"

#include "game/domain/match/SessionType.h"
#include "game/match/GameSceneFactory.h"

namespace Kwex::Valdor {

static const GameSceneFactory::Row<MmdSceneData> MmdRow{SessionType::Mmd};

void MmdScene::Describe(TypeBuilder<MmdScene>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Mmd.MmdScene");
    type.Base<SeededGameScene>();
}
LIST_TYPE(MmdScene);

} // namespace Kwex::Valdor
