#pragma once
#include "game/domain/Record.h"

namespace Kwex::Valdor {

class PartyJoinResponse;
class PartyUpdate;
class PlayerMatchResult;
class RoundResult;

/// Override what concerns you.
class IMatchUpdateListener {
public:
    virtual ~IMatchUpdateListener() = default;

    virtual void OnRoundResult(const Ref<RoundResult>& /*roundResult*/) {}

    /// The same update comes again whenever the connection is lost, back or closed.
    virtual void OnPartyUpdated(const Ref<PartyUpdate>& /*partyUpdate*/) {}
    virtual void OnPartyPlayerJoinResponse(const Ref<PartyJoinResponse>& /*partyJoinResponse*/) {}
    virtual void OnMatchResult(const Ref<PlayerMatchResult>& /*playerMatchResult*/) {}

    /// The list of modes was loaded again, at the server's request.
    virtual void OnMatchModeUpdated() {}
    virtual void OnLocalPlayerKicked() {}
};

} // namespace Kwex::Valdor
