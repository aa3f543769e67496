#pragma once
#include "engine/tasks/Task.h"
#include "game/session/replay/ReplayFile.h"

#include <stop_token>

namespace Kwex::Valdor {

class IGameSessionService;
class IMatchService;
class ISessionConnection;
class PartyUpdate;

/// Hands each record of one recording to where the live one arrived, at its time. It runs on the main thread and the
/// engine's clock, as does the flow that it drives.
class ReplayPlayback final : public Shared {
public:
    ReplayPlayback(ReplayReader file, Ref<IMatchService> match, Ref<IGameSessionService> sessions, std::stop_token end);

    /// Ends with the file, with the first error, or as cancelled.
    Task<> Run();

private:
    TimeSpan WaitBefore(const ReplayRecord& record);
    void DispatchPartyUpdate(const Ref<PartyUpdate>& update);
    Task<> DeliverPacket(ReplayRecord record);

    /// The connection of the round announced last, if that has one and it is started.
    Ref<ISessionConnection> StartedConnection() const;
    bool HasRoundEnded() const;

    ReplayReader File;
    const Ref<IMatchService> Match;
    const Ref<IGameSessionService> Sessions;
    const std::stop_token End;

    TimeSpan Due; // of the last record; counting on from it keeps the frames' rounding from adding up
    bool ShortensNextLongDelay = false;
    std::optional<Guid> Round;
    int SessionsBeforeRound = 0;
};

} // namespace Kwex::Valdor
