/*
 * Holds what an invitation does beyond a plain text popup: it loads the inviting player, checks
 * that the party is still forming, and reports and sends the answer. Running out of time goes
 * through OnDismissClick, and so is reported as a refusal.
 */
#include "game/widgets/popups/Popups.h"

#include "engine/tasks/Tasks.h"
#include "framework/application/Lookups.h"
#include "game/domain/party/PartyUpdate.h"
#include "game/services/analytics/IValdorAnalyticsService.h"
#include "game/services/analytics/ReportWords.h"
#include "game/services/match/IMatchService.h"
#include "game/services/profile/IProfileService.h"
#include "game/widgets/popups/TellIfOffline.h"

namespace Kwex::Valdor {

Task<bool> BasePopup::Init()
{
    return CompletedTask(true);
}

InvitePartyPopup::InvitePartyPopup(Guid playerId, TextKey message, std::string partyCode)
    : BasePopup(message), PlayerId(playerId), PartyCode(std::move(partyCode))
{
    Duration = 8;
    InputBlock = true;
    InputBlockDuration = 1; // a tap that was meant for the screen must not refuse it
}

bool InvitePartyPopup::IsTimely() const
{
    const Ref<PartyUpdate> party = GetService<IMatchService>()->LastPartyUpdate();
    return party && party->State == PartyState::Forming;
}

Task<bool> InvitePartyPopup::Init()
{
    const auto response = co_await GetService<IProfileService>()->Get(PlayerId);
    // Stored even on failure, but the false result then keeps the popup from being shown.
    Player = response.Data;
    co_return response.Ok;
}

void InvitePartyPopup::OnClick()
{
    // Reported before the connection is checked, so it counts even when no join is sent.
    GetService<IValdorAnalyticsService>()->PartyInviteAccept(PlayerId);
    if (!TellIfOffline())
        GetService<IMatchService>()->SendJoin(PartyCode, PartyJoinSource::PartyInvite);
}

void InvitePartyPopup::OnDismissClick()
{
    GetService<IValdorAnalyticsService>()->PartyInviteRefuse(PlayerId);
}

} // namespace Kwex::Valdor
