/*
 * Ties the Mvw session type to its scene data with a static row, and describes the scene type to
 * the engine.
 */
#include "game/modes/snakes/MvwScene.h"

#include "game/domain/match/SessionType.h"
#include "game/match/GameSceneFactory.h"

namespace Kwex::Valdor {

static const GameSceneFactory::Row<MvwSceneData> MvwRow{SessionType::Mvw};

void MvwScene::Describe(TypeBuilder<MvwScene>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Mvw.MvwScene");
    type.Base<SeededGameScene>();
}
LIST_TYPE(MvwScene);

} // namespace Kwex::Valdor
