/*
 * Registers one scene data class for both trivia session types and names its scene by the course.
 */
#include "game/modes/triviadoors/TrvScene.h"

#include "game/domain/match/SessionType.h"
#include "game/match/GameSceneFactory.h"
#include "game/modes/common/CourseName.h"

namespace Kwex::Valdor {

static const GameSceneFactory::Row<TrvSceneData> TrvRow{SessionType::Trv, SessionType::Trvs};

// The base takes over the setup first, so CourseName can already work from *this.
TrvSceneData::TrvSceneData(RoundSetup setup)
    : BaseMultiplayerGameSceneData(std::move(setup)), Course(CourseName(*this, {SessionType::Trv, SessionType::Trvs}))
{
}

void TrvScene::Describe(TypeBuilder<TrvScene>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Trv.TrvScene");
    type.Base<BaseMultiplayerGameScene>();
}
LIST_TYPE(TrvScene);

} // namespace Kwex::Valdor
