#include "game/modes/trv/TrvScene.h"

#include "game/domain/match/SessionType.h"
#include "game/match/GameSceneFactory.h"
#include "game/session/IGameSession.h"
#include "game/session/connection/ISessionConnection.h"

namespace Kwex::Valdor {

static const GameSceneFactory::Row<TrvSceneData> TrvRow{SessionType::Trv, SessionType::Trvs};

TrvSceneData::TrvSceneData(RoundSetup setup) : BaseMultiplayerGameSceneData(std::move(setup))
{
    const SessionType type = GameSession->Connection()->Info()->SessionType;
    if (type != SessionType::Trv && type != SessionType::Trvs)
        throw ArgumentError("The session is none of the trivia doors.");
    Course = type == SessionType::Trv ? "Trv" : "Trvs";
}

void TrvScene::Describe(TypeBuilder<TrvScene>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Trv.TrvScene");
    type.Base<BaseMultiplayerGameScene>();
}
LIST_TYPE(TrvScene);

} // namespace Kwex::Valdor
