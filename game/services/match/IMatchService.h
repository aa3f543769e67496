#pragma once
#include "game/services/Service.h"
#include "game/services/analytics/ReportWords.h"
#include "game/services/match/IMatchUpdateListener.h"

namespace Kwex::Valdor {

class MatchModeConfig;
class MatchResult;
class PartySlot;

/// The client's end of the party and its matches. Requests get no answer of their own: a party update tells what came of
/// them, and one that is sent while the hub is away is lost.
class IMatchService : public virtual Tamber::IService {
public:
    /// The largest party.
    virtual int PartySize() const = 0;

    // Null before the first of each.
    virtual Ref<PartyUpdate> LastPartyUpdate() const = 0;
    virtual Ref<RoundResult> LastRoundResult() const = 0;
    virtual Ref<Valdor::PlayerMatchResult> PlayerMatchResult() const = 0;

    virtual Task<ServiceResponse> WaitFirstPartyUpdate() = 0;

    /// Fails where no update is passed on within 8 seconds.
    virtual Task<ServiceResponse> SendRequestAndWaitPartyUpdate() = 0;

    virtual void RegisterPauseListener() = 0;
    virtual void RegisterHub() = 0;

    virtual void SendJoin(std::string code, PartyJoinSource joinSource) = 0;
    virtual void SendLeave(bool sentFromGame) = 0;
    virtual void SendReady() = 0;
    virtual void SendNotReady() = 0;
    virtual void SendKick(const PartySlot& partySlot) = 0;
    virtual void SetMatchMode(const MatchModeConfig& matchMode) = 0;
    /// Who plays the first match alone plays it in the tutorial's mode, and nobody else does. Home asks for that as it opens.
    virtual void ChooseFirstMode() = 0;

    /// Tells it the last party update, match result and round result at once, in this order.
    virtual void RegisterListener(const Ref<IMatchUpdateListener>& updateListener) = 0;
    virtual void RemoveListener(const Ref<IMatchUpdateListener>& updateListener) = 0;

    virtual void ResetLastRewardAndLastRoundResult() = 0;

    // Also for a replay. All but the join response are kept as the last, until the hub sends the next.
    virtual void DispatchPartyUpdateToListeners(Ref<PartyUpdate> partyUpdate) = 0;
    virtual void DispatchPartyJoinToListeners(Ref<PartyJoinResponse> partyJoinResponse) = 0;
    virtual void DispatchMatchResultToListeners(Ref<Valdor::PlayerMatchResult> matchResult) = 0;
    virtual void DispatchRoundResultToListeners(Ref<RoundResult> roundResult) = 0;

    /// A new record at each call. Throws before the first party update.
    virtual Ref<MatchResult> GetMatchResult() const = 0;
};

} // namespace Kwex::Valdor
