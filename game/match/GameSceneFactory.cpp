#include "game/match/GameSceneFactory.h"

#include "game/domain/match/SessionConnectionInfo.h"
#include "game/session/IGameSession.h"

#include <fmt/format.h>

#include <map>

namespace Kwex::Valdor {

std::map<SessionType, GameSceneFactory::Maker>& GameSceneFactory::Rows()
{
    static std::map<SessionType, Maker> rows; // filled before main, in no known order
    return rows;
}

bool GameSceneFactory::Plays(SessionType sessionType)
{
    return Rows().contains(sessionType);
}

Ref<ISceneData> GameSceneFactory::GetSceneDataFromConnectionInfo(Ref<IGameSession> gameSession,
    Ref<GameModeConfig> gameModeConfig, Ref<PartyUpdate> partyUpdate, Ref<MiniGameMedal> medalCriteria)
{
    const SessionType sessionType = gameSession->Connection()->Info()->SessionType;
    if (!Plays(sessionType))
        throw ArgumentError(fmt::format("sessionType: no mode plays {}.", NameOf(sessionType)));
    return Rows()[sessionType](
        {std::move(gameSession), std::move(gameModeConfig), std::move(partyUpdate), std::move(medalCriteria)});
}

} // namespace Kwex::Valdor
