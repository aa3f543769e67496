#pragma once
#include "game/domain/match/SessionType.h"

namespace Kwex::Valdor {

/// Where the game server of a round waits.
class SessionConnectionInfo : public Shared {
public:
    static void Describe(TypeBuilder<SessionConnectionInfo>& type);

    SessionConnectionInfo() = default;
    SessionConnectionInfo(
        int sessionId, Valdor::SessionType sessionType, std::string serverIp, int serverPort, Guid matchId, Guid roundId);

    std::string ToString() const;

    int SessionId = 0; // also the number of the round
    Valdor::SessionType SessionType = Valdor::SessionType::Unknown;
    std::string ServerIp;
    int ServerPort = 0;
    Guid MatchId;
    Guid RoundId;
};
using ISessionConnectionInfo = SessionConnectionInfo;

} // namespace Kwex::Valdor
