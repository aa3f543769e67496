#include "game/flow/states/BaseWaitableState.h"

#include "engine/tasks/Tasks.h"
#include "framework/logging/Log.h"
#include "game/flow/MatchStateMachine.h"
#include "game/flow/states/MatchStates.h"
#include "game/flow/states/WaitingStates.h"
#include "game/services/analytics/IValdorAnalyticsService.h"

namespace Kwex::Valdor {

void BaseWaitableState::Arm()
{
    IsArmed = true;
    TimeOut().Forget();
}

void BaseWaitableState::OnClickExitMatch()
{
    StateMachine.Replace<WaitingExitMatchState>(LastRound);
}

Task<> BaseWaitableState::TimeOut()
{
    co_await Delay(TimeSpan::FromSeconds(SecondsToTimeout), Lifetime());
    if (!IsArmed || HasEnded())
        co_return;
    Log::I(this, "Timed out.");
    Analytics()->MatchFlowTimeout(TimeoutType);
    TimeoutAction();
}

void BaseWaitableState::TimeoutAction()
{
    StateMachine.Replace<SendingPartyUpdateRequestState>(LastRound);
}

} // namespace Kwex::Valdor
