#include "game/modes/truthcannons/TrcScene.h"

#include "game/domain/match/SessionType.h"
#include "game/match/GameSceneFactory.h"

namespace Kwex::Valdor {

static const GameSceneFactory::Row<TrcSceneData> TrcRow{SessionType::Trc};

void TrcScene::Describe(TypeBuilder<TrcScene>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Trc.TrcScene");
    type.Base<BaseMultiplayerGameScene>();
}
LIST_TYPE(TrcScene);

} // namespace Kwex::Valdor
