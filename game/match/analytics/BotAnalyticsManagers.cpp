/*
 * Passes each bot takeover on to the analytics service, through one function that both managers
 * subscribe. The first manager does so by itself on creation and finds the bot manager on its own
 * object; the other waits for Init and uses the bot manager it was given.
 */
#include "game/match/analytics/BotAnalyticsManagers.h"

#include "engine/objects/SceneObject.h"
#include "framework/application/Lookups.h"
#include "game/match/bots/BaseBotManager.h"
#include "game/match/players/BasePlayerManager.h"
#include "game/services/analytics/ExtraParams.h"
#include "game/services/analytics/IValdorAnalyticsService.h"

namespace Kwex::Valdor {

static void ReportBotAssignment(std::uint8_t playerIndex)
{
    GetService<IValdorAnalyticsService>()->BotAssignment(playerIndex);
}

void BotAnalyticsManager::Describe(TypeBuilder<BotAnalyticsManager>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Common.Analytics.BotAnalyticsManager");
    type.Base<Component>();
}
LIST_TYPE(BotAnalyticsManager);

void BotAnalyticsManager::OnCreated()
{
    Owner().Find<BaseBotManager>()->OnBotTakeControl.Subscribe(*this, &ReportBotAssignment);
}

void BaseAnalyticsManager::Describe(TypeBuilder<BaseAnalyticsManager>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Common.Analytics.BaseAnalyticsManager");
    type.Base<Component>();
    type.Member("BotManager", &BaseAnalyticsManager::BotManager);
}

void BaseAnalyticsManager::Init(Ref<IOrbisSyncSystem> orbisSyncSystem)
{
    AnalyticsService = GetService<IValdorAnalyticsService>();
    OrbisSyncSystem = std::move(orbisSyncSystem);
    // BotManager must be set by now, as it is used without a check.
    BotManager->OnBotTakeControl.Subscribe(*this, &ReportBotAssignment);
}

void BaseAnalyticsManager::ReportMedalAtVerdict()
{
    BasePlayerManager& players = *Owner().Find<BasePlayerManager>();
    // The list holds pointers so that the handler joins the players' own events and not copies of
    // them. The service is looked up in the member only when a verdict comes.
    for (Event<BasePlayer&>* const verdict : {&players.OnLocalPlayerQualified, &players.OnLocalPlayerEliminated})
        verdict->Subscribe(*this, [this](const BasePlayer& player) {
            AnalyticsService->SetRoundCompleteExtraParams({{"medal_received", player.MedalType}});
        });
}

} // namespace Kwex::Valdor
