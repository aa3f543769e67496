/*
 * Sends each event to the analytics hub, which LoadAnalytics has to fetch before the first Send,
 * and logs one that fails.
 */
#include "game/services/analytics/AnalyticsEventsService.h"

#include "framework/analytics/AnalyticsService.h"
#include "framework/logging/Log.h"

#include <fmt/format.h>

namespace Kwex::Valdor {

void AnalyticsEventsService::LoadAnalytics()
{
    Hub = GetService<Tamber::IAnalyticsService>();
}

void AnalyticsEventsService::Send(const char* name, Events::Sinks sinks, Tamber::AnalyticsParameters parameters)
{
    try {
        // Each call is refused only by the opposite sink: Bi gives false and true, Both gives true
        // twice.
        Hub->TrackEvent(MakeRef<Tamber::AnalyticsEvent>(name, std::move(parameters))
                ->ToAppsflyer(sinks != Events::Sinks::Bi)
                ->ToBi(sinks != Events::Sinks::AppsFlyer));
    } catch (const Error& error) {
        Tamber::Log::E(this, InvalidOperationError(fmt::format("{} is lost: {}", name, error.what())));
    }
}

} // namespace Kwex::Valdor
