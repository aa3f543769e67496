/*
 * Reports where and how the local player was knocked out, and asks the base to report the medal.
 * SendPlayerKnockout stands outside the class, so that a caller with a section of its own can pass
 * it.
 */
#include "game/modes/common/survival/SurvivalAnalyticsManager.h"

#include "engine/objects/SceneObject.h"
#include "game/match/analytics/KnockoutReport.h"
#include "game/match/players/BasePlayerManager.h"
#include "game/pawns/movement/NetworkPawnMovement.h"
#include "game/session/systems/IOrbisSyncSystem.h"

namespace Kwex::Valdor {

void SendPlayerKnockout(const IOrbisSyncSystem& round, const BasePlayer& player, int section, DeathType cause)
{
    if (player.NetworkPawnMovement)
        ReportKnockout(round, section, player.NetworkPawnMovement->GetCurrentSnapshot().Position, cause);
}

void SurvivalAnalyticsManager::Describe(TypeBuilder<SurvivalAnalyticsManager>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Common.Analytics.SurvivalAnalyticsManager");
    type.Base<BaseAnalyticsManager>();
}

void SurvivalAnalyticsManager::Init(Ref<IOrbisSyncSystem> orbisSyncSystem)
{
    BaseAnalyticsManager::Init(std::move(orbisSyncSystem));
    // Comes after the base's Init, as the handler reads the OrbisSyncSystem member. The position
    // is taken when the elimination is announced, not at subscription.
    Owner().Find<BasePlayerManager>()->OnLocalPlayerEliminated.Subscribe(
        *this, [this](const BasePlayer& player) { SendPlayerKnockout(*OrbisSyncSystem, player, NoSection, Cause); });
    ReportMedalAtVerdict();
}

} // namespace Kwex::Valdor
