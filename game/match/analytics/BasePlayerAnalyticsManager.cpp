/*
 * Turns events of the round into analytics for the local player. Init subscribes to the pawn's
 * deaths and to both verdicts, qualified and eliminated. A death is reported at once with its
 * section and place, while a verdict only sets extra parameters on the analytics service. Values
 * without meaning for a player are sent as -1.
 */
#include "game/match/analytics/BasePlayerAnalyticsManager.h"

#include "framework/application/Lookups.h"
#include "game/match/GameWorldEssentials.h"
#include "game/match/PawnManager.h"
#include "game/match/analytics/KnockoutReport.h"
#include "game/match/analytics/SectionAnalyticsManager.h"
#include "game/match/players/BasePlayerManager.h"
#include "game/services/analytics/ExtraParams.h"
#include "game/services/analytics/IValdorAnalyticsService.h"
#include "game/session/components/RoundComponents.h"
#include "game/session/systems/IOrbisSyncSystem.h"

namespace Kwex::Valdor {

static constexpr int DoesNotApply = -1;

/// A half goes to the even neighbour.
static int NearestSecond(TimeSpan span)
{
    // In the default rounding mode 12.5 gives 12, and 13.5 gives 14.
    return static_cast<int>(std::nearbyint(span.TotalSeconds()));
}

void BasePlayerAnalyticsManager::Describe(TypeBuilder<BasePlayerAnalyticsManager>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Common.Analytics.BasePlayerAnalyticsManager");
    type.Base<Component>();
}

void BasePlayerAnalyticsManager::Init(Ref<IOrbisSyncSystem> orbisSyncSystem)
{
    // Stored before the subscriptions, since the handlers read it.
    OrbisSyncSystem = std::move(orbisSyncSystem);
    GameWorldEssentials::Essentials->PawnManager->OnLocalPawnDied.Subscribe(*this, &BasePlayerAnalyticsManager::OnLocalPawnDied);
    BasePlayerManager& players = *Owner().Find<BasePlayerManager>();
    players.OnLocalPlayerEliminated.Subscribe(*this, &BasePlayerAnalyticsManager::SetRoundCompleteExtraParams);
    players.OnLocalPlayerQualified.Subscribe(*this, &BasePlayerAnalyticsManager::SetRoundCompleteExtraParams);
}

int BasePlayerAnalyticsManager::CurrentSection() const
{
    const ObjectRef<SectionAnalyticsManager> sections = Owner().Find<SectionAnalyticsManager>();
    return sections ? sections->CurrentSection : NoSection;
}

void BasePlayerAnalyticsManager::OnLocalPawnDied(DeathType deathType, Vector3 position)
{
    // CurrentSection is virtual, so a derived manager can supply a section of its own.
    ReportKnockout(*OrbisSyncSystem, CurrentSection(), position, deathType);
}

int BasePlayerAnalyticsManager::RemainingSeconds() const
{
    const Ref<Ecs::EndgameCountdown> countdown = OrbisSyncSystem->FirstOrDefault<Ecs::EndgameCountdown>();
    if (!countdown)
        return DoesNotApply;
    const int remaining = NearestSecond(countdown->Countdown);
    // A countdown still at its full length counts as not started. With a total of 30 seconds, 29.7
    // rounds to 30 and gives -1, while 29.4 gives 29.
    const bool hasRun = remaining != static_cast<int>(countdown->TotalTime.TotalSeconds());
    return hasRun ? remaining : DoesNotApply;
}

void BasePlayerAnalyticsManager::SetRoundCompleteExtraParams(const BasePlayer& player)
{
    const TimeSpan time = OrbisSyncSystem->First<Ecs::ServerTime>()->TimeSinceStart;
    // An eliminated player gets -1 for both times, but the medal is sent either way. One who
    // qualifies after 83.4 seconds has a finish time of 83.
    GetService<IValdorAnalyticsService>()->SetRoundCompleteExtraParams({
        {"remaining_time", player.Eliminated ? DoesNotApply : RemainingSeconds()},
        {"finish_time", player.Eliminated ? DoesNotApply : NearestSecond(time)},
        {"medal_received", player.MedalType},
    });
}

} // namespace Kwex::Valdor
