/*
 * Builds, prints and describes the address of a round's game server together with the ids of its
 * match and round. The values are checked on construction through Require, while a
 * default-constructed object starts with port 0 and an unknown session type until its fields are
 * set.
 */
#include "game/domain/match/SessionConnectionInfo.h"

#include "engine/base/Require.h"
#include "engine/base/Type.h"

#include <fmt/format.h>

namespace Kwex::Valdor {

// The checks stand in the initialiser list, so each one sees its argument before the field is set.
// Session 0 is allowed, but port 0 is not.
SessionConnectionInfo::SessionConnectionInfo(
    int sessionId, Valdor::SessionType sessionType, std::string serverIp, int serverPort, Guid matchId, Guid roundId)
    : SessionId(Require::NotNegative(sessionId, "sessionId")), SessionType(Require::Known(sessionType, "sessionType")),
      ServerIp(std::move(serverIp)), ServerPort(Require::Positive(serverPort, "serverPort")), MatchId(matchId), RoundId(roundId)
{
}

std::string SessionConnectionInfo::ToString() const
{
    return fmt::format(R"(SessionId: "{}" SessionType: "{}" ServerIp: "{}" ServerPort: "{}" MatchId: "{}" RoundId: "{}")",
        SessionId, NameOf(SessionType), ServerIp, ServerPort, MatchId.ToString(), RoundId.ToString());
}

void SessionConnectionInfo::Describe(TypeBuilder<SessionConnectionInfo>& type)
{
    type.Name("Kwex.Valdor.Domain.SessionConnectionInfo");
    type.Member("SessionId", &SessionConnectionInfo::SessionId);
    type.Member("SessionType", &SessionConnectionInfo::SessionType);
    type.Member("ServerIp", &SessionConnectionInfo::ServerIp);
    type.Member("ServerPort", &SessionConnectionInfo::ServerPort);
    type.Member("MatchId", &SessionConnectionInfo::MatchId);
    type.Member("RoundId", &SessionConnectionInfo::RoundId);
}

} // namespace Kwex::Valdor
