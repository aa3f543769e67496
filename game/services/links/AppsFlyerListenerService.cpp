/*
 * Reads an opened link's JSON as a map of strings, finds its type and hands the whole map to the
 * party or the friends service. Both success callbacks of the plugin lead here, so they are
 * treated alike.
 */
#include "game/services/links/AppsFlyerListenerService.h"

#include "engine/base/Records.h"
#include "framework/logging/Log.h"
#include "game/services/analytics/IValdorAnalyticsService.h"
#include "game/services/friends/IFriendshipService.h"
#include "game/services/links/AppsFlyerMetadata.h"
#include "game/services/party/IPartyInviteService.h"

namespace Kwex::Valdor {

void AppsFlyerListenerService::ListenToAppsFlyerLinks()
{
    GetPluginManager<Tamber::IAppsFlyerManager>()->SetConversionDataListener(Ref(this));
}

void AppsFlyerListenerService::OnLinkOpened(const std::string& jsonData)
{
    // Covers reading as well as routing. AcceptInviteFromLink returns without waiting for its
    // request, so what fails in there later is not caught here.
    try {
        Route(ReadRecord<std::map<std::string, std::string>>(jsonData));
    } catch (const Error&) {
        Tamber::Log::E(this, std::current_exception());
    }
}

void AppsFlyerListenerService::Route(const std::map<std::string, std::string>& metadata)
{
    const std::optional<LinkType> type = AppsFlyerMetadata::TryGetLinkType(metadata);
    // Leaves before the analytics call, so that data without a type does not count as a link
    // session.
    if (!type)
        return;
    GetService<IValdorAnalyticsService>()->LinkSessionBegin(*type);
    // A GameShare link needs nothing beyond the session reported above. Unknown, or a number that
    // matches no member, ends in the throw, which OnLinkOpened catches.
    if (type == LinkType::PartyInvite)
        GetService<IPartyInviteService>()->InviteToPartyFromLink(metadata);
    else if (type == LinkType::FriendshipInvite)
        GetService<IFriendshipService>()->AcceptInviteFromLink(metadata);
    else if (type != LinkType::GameShare)
        throw ArgumentError("The game knows no link of the type " + NameOf(*type) + ".");
}

} // namespace Kwex::Valdor
