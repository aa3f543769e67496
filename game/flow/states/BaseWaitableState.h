#pragma once
#include "game/flow/MatchStateMachine.h"
#include "game/flow/states/BaseFlowState.h"
#include "game/services/analytics/ReportWords.h"

namespace Kwex::Valdor {

/// Waits for the server, but only so long. A pause calls the time-out off, and the resume sets a new one of full length.
class BaseWaitableState : public BaseFlowState {
public:
    BaseWaitableState(
        MatchStateMachine& stateMachine, Ref<PartyUpdate> lastRound, int secondsToTimeout, MatchFlowTimeoutType timeoutType)
        : BaseFlowState(stateMachine, AwaitsScreen::No), LastRound(std::move(lastRound)), SecondsToTimeout(secondsToTimeout),
          TimeoutType(timeoutType)
    {
    }

    void Init() override { Arm(); }
    void OnApplicationPause() override { CancelTimeout(); }
    void OnApplicationResume() override { Arm(); }
    void OnClickExitMatch() override; // whoever is out is offered it for as long as the last screen stands

protected:
    void CancelTimeout() { IsArmed = false; }

    /// Asks the server where the party stands.
    virtual void TimeoutAction();

    const Ref<PartyUpdate> LastRound; // the update that began it

private:
    void Arm();
    Task<> TimeOut();

    int SecondsToTimeout;
    MatchFlowTimeoutType TimeoutType;
    bool IsArmed = false; // one for all its waits: the first deadline outlives a pause that ends before it
};

} // namespace Kwex::Valdor
