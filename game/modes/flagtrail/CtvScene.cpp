#include "game/modes/flagtrail/CtvScene.h"

#include "game/domain/match/SessionType.h"
#include "game/match/GameSceneFactory.h"

namespace Kwex::Valdor {

static const GameSceneFactory::Row<CtvSceneData> CtvRow{SessionType::Ctv};

void CtvScene::Describe(TypeBuilder<CtvScene>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Ctv.CtvScene");
    type.Base<BaseMultiplayerGameScene>();
}
LIST_TYPE(CtvScene);

} // namespace Kwex::Valdor
