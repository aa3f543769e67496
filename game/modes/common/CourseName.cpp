#include "game/modes/common/CourseName.h"

#include "engine/base/TypeBuilder.h"
#include "game/domain/match/SessionConnectionInfo.h"
#include "game/match/scene/BaseMultiplayerGameSceneData.h"
#include "game/session/IGameSession.h"
#include "game/session/connection/ISessionConnection.h"

#include <fmt/format.h>

#include <algorithm>

namespace Kwex::Valdor {

std::string CourseName(const RoundSetup& round, std::initializer_list<SessionType> courses)
{
    const SessionType sessionType = round.GameSession->Connection()->Info()->SessionType;
    if (std::ranges::count(courses, sessionType) == 0)
        throw ArgumentError(fmt::format("This mode has no course for the session type {}.", static_cast<int>(sessionType)));
    return std::string(NameOf(sessionType));
}

} // namespace Kwex::Valdor
