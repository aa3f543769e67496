#include "game/modes/common/survival/SurvivalAnalyticsManager.h"

#include "engine/objects/SceneObject.h"
#include "framework/application/Lookups.h"
#include "game/match/players/BasePlayerManager.h"
#include "game/pawns/movement/NetworkPawnMovement.h"
#include "game/services/analytics/ExtraParams.h"
#include "game/services/analytics/IValdorAnalyticsService.h"
#include "game/session/components/RoundComponents.h"
#include "game/session/systems/IOrbisSyncSystem.h"

namespace Kwex::Valdor {

void SendPlayerKnockout(const IOrbisSyncSystem& round, const BasePlayer& player, int section, DeathType cause)
{
    if (!player.NetworkPawnMovement)
        return;
    const Vector3 place = player.NetworkPawnMovement->GetCurrentSnapshot().Position;
    GetService<IValdorAnalyticsService>()->PlayerKnockout(
        round.First<Ecs::ServerTime>()->TimeSinceStart, section, place.x, place.y, place.z, NameOf(cause));
}

void SurvivalAnalyticsManager::Describe(TypeBuilder<SurvivalAnalyticsManager>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Common.Analytics.SurvivalAnalyticsManager");
    type.Base<BaseAnalyticsManager>();
}

void SurvivalAnalyticsManager::Init(Ref<IOrbisSyncSystem> orbisSyncSystem)
{
    constexpr int NoSection = -1;
    BaseAnalyticsManager::Init(std::move(orbisSyncSystem));
    BasePlayerManager& players = *Owner().Find<BasePlayerManager>();
    players.OnLocalPlayerEliminated.Subscribe(
        *this, [this](const BasePlayer& player) { SendPlayerKnockout(*OrbisSyncSystem, player, NoSection, Cause); });
    players.OnLocalPlayerEliminated.Subscribe(*this, &SurvivalAnalyticsManager::SetRoundCompleteExtraParams);
    players.OnLocalPlayerQualified.Subscribe(*this, &SurvivalAnalyticsManager::SetRoundCompleteExtraParams);
}

void SurvivalAnalyticsManager::SetRoundCompleteExtraParams(const BasePlayer& player)
{
    AnalyticsService->SetRoundCompleteExtraParams({{"medal_received", player.MedalType}});
}

} // namespace Kwex::Valdor
