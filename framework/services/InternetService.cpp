#include "framework/services/InternetService.h"

#include "engine/tasks/Tasks.h"
#include "framework/http/IHttpCaller.h"
#include "framework/logging/Log.h"
#include "framework/services/TolvoServiceCode.h"
#include "framework/settings/Settings.h"

namespace Kwex::Tamber {

// In seconds, but for the step.
constexpr int InitialRetryDelay = 10;
constexpr int RetryStep = 2;
constexpr int MaxRetryDelay = 32;

static int NextDelay(int last, bool isConnected)
{
    if (isConnected)
        return InitialRetryDelay;
    return last == InitialRetryDelay || last == 0 ? 1 : std::min(last * RetryStep, MaxRetryDelay);
}

void InternetService::StartChecking()
{
    std::exchange(ConnectionChecker, {}).request_stop();
    StartConnectionCheckerRoutine(ConnectionChecker.get_token()).Forget();
}

Task<ServiceResponseOf<InternetState>> InternetService::CheckInternet()
{
    const auto response = co_await HttpCaller->Get204(TolvoServiceUriCode::GetNoContent204Url(TamberSettings->BaseUrl));
    State = response.Data ? Tamber::InternetState::Ok : Tamber::InternetState::NotOk;
    co_return {State, response};
}

Task<> InternetService::StartConnectionCheckerRoutine(std::stop_token cancel)
{
    for (int delay = 0; !cancel.stop_requested(); delay = NextDelay(delay, HasInternet())) {
        if (delay > 0)
            co_await Delay(TimeSpan::FromSeconds(delay), cancel);
        try {
            co_await CheckInternet();
        } catch (...) {
            Log::E(this, std::current_exception());
            State = Tamber::InternetState::NotOk;
        }
    }
}

} // namespace Kwex::Tamber
