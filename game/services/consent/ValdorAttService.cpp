/*
 * Shows the tracking prompt through the framework and reports the answer to analytics; a result
 * other than the two handled here reports nothing.
 */
#include "game/services/consent/ValdorAttService.h"

#include "framework/phone/consent/AttService.h"
#include "game/services/analytics/IValdorAnalyticsService.h"

namespace Kwex::Valdor {

Task<> ValdorAttService::ShowIdfaModalIfNecessary()
{
    // Taken before the wait, so the service isn't looked up again after the modal closes.
    const Ref<IValdorAnalyticsService> analytics = GetService<IValdorAnalyticsService>();
    const Tamber::AttResult result = co_await GetService<Tamber::IAttService>()->ShowAttModalIfNecessary();
    if (result == Tamber::AttResult::ShownAuthorized)
        analytics->NavModalIdfaAccepted();
    else if (result == Tamber::AttResult::ShownDenied)
        analytics->NavModalIdfaDeclined();
}

} // namespace Kwex::Valdor
