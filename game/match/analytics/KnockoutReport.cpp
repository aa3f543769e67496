/*
 * Sends a knockout to the analytics service, with the time since the round's start, the place as
 * three separate coordinates and the cause by its name.
 */
#include "game/match/analytics/KnockoutReport.h"

#include "framework/application/Lookups.h"
#include "game/services/analytics/IValdorAnalyticsService.h"
#include "game/session/components/RoundComponents.h"
#include "game/session/systems/IOrbisSyncSystem.h"

namespace Kwex::Valdor {

void ReportKnockout(const IOrbisSyncSystem& round, int section, Vector3 place, DeathType cause)
{
    GetService<IValdorAnalyticsService>()->PlayerKnockout(
        round.First<Ecs::ServerTime>()->TimeSinceStart, section, place.x, place.y, place.z, NameOf(cause));
}

} // namespace Kwex::Valdor
