#pragma once
#include "game/flow/MatchStateMachine.h"
#include "game/flow/states/BaseFlowState.h"

namespace Kwex::Valdor {

class BaseStateResult;
class PartyUpdate;

/// Spans all from Play until home is back, and keeps the display awake meanwhile.
class InFlowState final : public BaseFlowState {
public:
    InFlowState(MatchStateMachine& stateMachine, Ref<PartyUpdate> partyUpdate)
        : BaseFlowState(stateMachine, AwaitsScreen::No), Party(std::move(partyUpdate))
    {
    }

    void Init() override;
    void GotBackOnTop(const Ref<BaseStateResult>& result) override;

private:
    Ref<PartyUpdate> Party;
};

class MatchmakingState final : public BaseFlowState {
public:
    MatchmakingState(MatchStateMachine& stateMachine, Ref<PartyUpdate> partyUpdate)
        : BaseFlowState(stateMachine, AwaitsScreen::Yes), Party(std::move(partyUpdate))
    {
    }

    void Init() override;
    void OnPartyUpdate(const Ref<PartyUpdate>& partyUpdate) override;

private:
    void BeginMatch(const Ref<PartyUpdate>& partyUpdate);

    Ref<PartyUpdate> Party;
};

/// How the player comes into a round.
enum class MatchEntry {
    InTurn, // from matchmaking or the round before
    Rejoin, // into a match that is running, after a restart or from home
};

/// Spans one match. The steps of its rounds replace each other above it.
class InMatchState final : public BaseFlowState {
public:
    InMatchState(MatchStateMachine& stateMachine, Ref<PartyUpdate> partyUpdate, MatchEntry entry)
        : BaseFlowState(stateMachine, AwaitsScreen::No), Party(std::move(partyUpdate)), Entry(entry)
    {
    }

    void Init() override;
    void GotBackOnTop(const Ref<BaseStateResult>& result) override;

private:
    Ref<PartyUpdate> Party;
    MatchEntry Entry;
};

enum class RoundServer { Reached, NeverAnswered };

/// The flow has lost track of the party: a screen asks the server, and it goes on from the answer. Whoever was away as the match
/// ended sees its podium and result.
class SendingPartyUpdateRequestState final : public BaseFlowState {
public:
    SendingPartyUpdateRequestState(
        MatchStateMachine& stateMachine, Ref<PartyUpdate> lastRound, RoundServer lastRoundServer = RoundServer::Reached)
        : BaseFlowState(stateMachine, AwaitsScreen::Yes), LastRound(std::move(lastRound)), LastRoundServer(lastRoundServer)
    {
    }

    void Init() override;
    void OnSynchronousPartyUpdate(const Ref<PartyUpdate>& partyUpdate) override;

private:
    void GoOn(const Ref<PartyUpdate>& partyUpdate);
    Task<> AskWhetherToGoOn();

    Ref<PartyUpdate> LastRound; // the update that began it
    RoundServer LastRoundServer;
    bool IsAsking = false;
};

} // namespace Kwex::Valdor
