#include "game/modes/bumpers/CprScene.h"

#include "game/domain/match/SessionType.h"
#include "game/match/GameSceneFactory.h"

namespace Kwex::Valdor {

static const GameSceneFactory::Row<CprSceneData> CprRow{SessionType::Cpr};

void CprScene::Describe(TypeBuilder<CprScene>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Cpr.CprScene");
    type.Base<BaseMultiplayerGameScene>();
}
LIST_TYPE(CprScene);

} // namespace Kwex::Valdor
