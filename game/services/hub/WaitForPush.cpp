/*
 * Races a push against a timer and answers with success or failure, depending on which ends first.
 */
#include "game/services/hub/WaitForPush.h"

#include "framework/threads/WorkScope.h"

namespace Kwex::Valdor {

Task<ServiceResponse> WaitForPush(Task<> pushed, TimeSpan timeout, Tamber::ServiceCode code)
{
    const OutsideWork serverIsAsked;
    std::stop_source waitEnded;
    const Task<> timedOut = Delay(timeout, waitEnded.get_token());
    const bool isInTime = co_await WhenAny(pushed, timedOut) == 0;
    // Ends the timer when the push came first, so that it does not run on for the rest of the
    // timeout.
    waitEnded.request_stop();
    // A cancelled task has ended too and could win the race, so without this check a shutdown
    // might pass for a success.
    if (pushed.IsCancelled())
        co_await Tamber::WorkScope::Abandon();
    co_return isInTime ? ServiceResponse::CreateSuccessEmptyServiceResponse(code)
                       : ServiceResponse::CreateFailEmptyServiceResponse(code);
}

} // namespace Kwex::Valdor
