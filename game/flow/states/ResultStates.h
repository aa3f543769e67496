#pragma once
#include "game/flow/MatchStateMachine.h"
#include "game/flow/states/BaseFlowState.h"
#include "game/flow/states/BaseShowState.h"

namespace Kwex::Valdor {

class PartyUpdate;
class PlayerMatchResult;
class RoundResult;

/// After a round that was not the last.
class QualificationState final : public BaseShowState {
public:
    QualificationState(MatchStateMachine& stateMachine, Ref<RoundResult> roundResult, Ref<PartyUpdate> lastRound)
        : BaseShowState(stateMachine, AwaitsScreen::No), Outcome(std::move(roundResult)), LastRound(std::move(lastRound))
    {
    }

    void Init() override;
    void OnEndedAnimation() override;
    void OnClickExitMatch() override;

private:
    Ref<RoundResult> Outcome;
    Ref<PartyUpdate> LastRound;
};

class MatchPodiumState final : public BaseShowState {
public:
    MatchPodiumState(MatchStateMachine& stateMachine, Ref<RoundResult> roundResult, Ref<PartyUpdate> lastRound)
        : BaseShowState(stateMachine, AwaitsScreen::Yes), Outcome(std::move(roundResult)), LastRound(std::move(lastRound))
    {
    }

    void Init() override;
    void OnEndedAnimation() override;

private:
    void PassOver() override;
    Task<> EndInTime();

    Ref<RoundResult> Outcome;
    Ref<PartyUpdate> LastRound;
};

struct MatchResultStateResult final : BaseStateResult {
    Ref<Valdor::RoundResult> RoundResult; // null for who left in the first round
    Ref<Valdor::PlayerMatchResult> PlayerMatchResult;
    Ref<PartyUpdate> PartyUpdateInitializedGame;
};

/// Goes straight home where the server has sent no result.
class MatchResultState final : public BaseShowState {
public:
    MatchResultState(MatchStateMachine& stateMachine, Ref<PartyUpdate> lastRound);

    void Init() override;
    Ref<BaseStateResult> Clear() override { return Outcome; }
    void OnEndedAnimation() override;

private:
    Ref<MatchResultStateResult> Outcome = MakeRef<MatchResultStateResult>();
};

} // namespace Kwex::Valdor
