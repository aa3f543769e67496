/*
 * Sends the friend requests to the API, reads the results as the domain's types and tells the
 * listeners how invites and acceptances went. Separately it keeps the set of online friends: hub
 * notifications add and remove players, and a player update takes out those who are no longer
 * friends. Invites and acceptances that the game asks for are reported to analytics before the
 * listeners hear of them. An invite that comes by link reaches the listeners too, but has no
 * caller who waits for its response.
 */
#include "game/services/friends/FriendshipService.h"

#include "game/services/Answers.h"
#include "game/services/analytics/IValdorAnalyticsService.h"
#include "game/services/hub/LogHubMessage.h"
#include "game/services/party/InviteText.h"
#include "game/wire/friends/Friendship.h"

namespace Kwex::Valdor {

using Tamber::HttpData;
using Wire::FriendshipResult;

namespace {

// GenerateLinkToInviteFriend writes this key and AcceptByLink looks it up. Links that are already
// shared carry it, so a new spelling would make them fail.
constexpr const char* PlayerIdKey = "PlayerId";

HttpData About(Guid playerId)
{
    return HttpData().AddField("player", playerId);
}

/// What the answer says when read in this way; after a failure null, or Unknown.
template <class Data>
ServiceResponseOf<Data> ReadAs(Data (FriendshipResult::*read)() const, const Tamber::ApiResponseOf<FriendshipResult>& response)
{
    // Record is dereferenced only after Ok. Otherwise a value-initialised Data takes its place,
    // which for a status is the member with the value 0. The response goes along in both cases, so
    // the caller can still tell a failure.
    return {response.Ok ? ((*response.Record).*read)() : Data(), response};
}

} // namespace

FriendshipService::FriendshipService(const Tamber::ServiceUtils& utils)
    : GameService(utils), Manager(GetPluginManager<Tamber::IAppsFlyerManager>())
{
}

void FriendshipService::RegisterAsAccountListener()
{
    GetService<IAccountService>()->RegisterListener(Ref(this));
}

Task<ServiceResponseOf<Ref<GetPlayerResult>>> FriendshipService::GetPlayer(Guid playerId)
{
    const auto answer = co_await ApiCaller->Call<FriendshipResult>(EndPoints::Friendship_Get, About(playerId));
    co_return ReadAs(&FriendshipResult::ToGetPlayerResult, answer);
}

Task<ServiceResponseOf<Ref<GetPlayerResult>>> FriendshipService::GetPlayerByCode(std::string friendCode)
{
    const auto answer = co_await ApiCaller->Call<FriendshipResult>(
        EndPoints::Friendship_GetByCode, HttpData().AddField("friendCode", friendCode));
    co_return ReadAs(&FriendshipResult::ToGetPlayerResult, answer);
}

Task<ServiceResponseOf<Ref<Friendship>>> FriendshipService::ListFriendship()
{
    co_return Mapped(co_await ApiCaller->Call<Wire::Friendship>(EndPoints::Friendship_List));
}

Task<ServiceResponseOf<InvitePlayerStatus>> FriendshipService::InvitePlayer(Guid playerId)
{
    const auto answer = co_await ApiCaller->Call<FriendshipResult>(EndPoints::Friendship_Invite, About(playerId));
    const auto response = ReadAs(&FriendshipResult::ToInvitePlayerStatus, answer);
    // Every status but InvitedNewPlayer is reported as a failed invite, including the one that
    // stands for a failed call.
    if (response.Data == InvitePlayerStatus::InvitedNewPlayer)
        GetService<IValdorAnalyticsService>()->FriendInviteSent(playerId);
    else
        GetService<IValdorAnalyticsService>()->FriendInviteFail(playerId, response.Data);
    // The listeners are told after a failure as well, and before the awaiting caller gets the
    // response.
    Listeners.Tell(&IFriendshipListener::OnInviteSent, response.Data);
    co_return response;
}

Task<ServiceResponseOf<AcceptPlayerStatus>> FriendshipService::AcceptFriend(Guid playerId)
{
    const auto answer = co_await ApiCaller->Call<FriendshipResult>(EndPoints::Friendship_Accept, About(playerId));
    const auto response = ReadAs(&FriendshipResult::ToAcceptPlayerStatus, answer);
    // As with invites, only the one status counts as a success for analytics; a failed call is
    // reported as a failed acceptance.
    if (response.Data == AcceptPlayerStatus::InviteAccepted)
        GetService<IValdorAnalyticsService>()->FriendInviteAccept(playerId);
    else
        GetService<IValdorAnalyticsService>()->FriendInviteAcceptFail(playerId, response.Data);
    Listeners.Tell(&IFriendshipListener::OnInviteAccept, response.Data);
    co_return response;
}

Task<ServiceResponse> FriendshipService::DeclineFriend(Guid playerId)
{
    const auto answer = co_await ApiCaller->Call<FriendshipResult>(EndPoints::Friendship_Decline, About(playerId));
    // Reported without a look at the answer. No listener is told, so the caller learns the outcome
    // from the response alone.
    GetService<IValdorAnalyticsService>()->FriendInviteRefuse(playerId);
    co_return ServiceResponse(answer);
}

Task<ServiceResponse> FriendshipService::RemoveFriend(Guid playerId)
{
    // Online is left as it is: a removed friend stays in it until a disconnect, or until a player
    // update whose friend list lacks them.
    co_return ServiceResponse(co_await ApiCaller->Call<FriendshipResult>(EndPoints::Friendship_Remove, About(playerId)));
}

void FriendshipService::RegisterHub()
{
    GetService<ISignalRService>()->RegisterHub<IFriendshipHub>(Ref(this));
}

void FriendshipService::AcceptInviteFromLink(std::map<std::string, std::string> metadata)
{
    // This method is no coroutine and awaits nothing, so what AcceptByLink throws does not come
    // back to the caller.
    AcceptByLink(std::move(metadata)).Forget();
}

Task<> FriendshipService::AcceptByLink(std::map<std::string, std::string> metadata)
{
    // Checked before the lookup, since operator[] below would add a missing key instead of
    // reporting it.
    if (!metadata.contains(PlayerIdKey))
        throw InvalidOperationError("Não existe código de amizade no link.");
    const std::optional<Guid> inviter = Guid::Parse(metadata[PlayerIdKey]);
    if (!inviter)
        throw FormatError("The link's PlayerId is no identifier.");
    const auto answer = co_await ApiCaller->Call<FriendshipResult>(EndPoints::Friendship_AcceptByLink, About(*inviter));
    // The task carries no result, so the listeners are the one way by which the outcome leaves
    // this method.
    Listeners.Tell(&IFriendshipListener::OnInviteAccept, ReadAs(&FriendshipResult::ToAcceptPlayerStatus, answer).Data);
}

Task<ServiceResponseOf<std::string>> FriendshipService::GenerateLinkToInviteFriend()
{
    // The local player's id travels in the link, so whoever opens it accepts an invite from this
    // player.
    const InviteText invite{
        .Type = LinkType::FriendshipInvite,
        .Metadata = {{PlayerIdKey, GetService<IAccountService>()->PlayerLocal()->Id.ToString()}},
        .Campaign = "FriendshipInvite",
        .Message = TextKey::friends_request_external_message,
    };
    co_return co_await GenerateInviteText(invite, Manager, ServiceProvider);
}

void FriendshipService::OnPlayerOnlineQuery(const Wire::PlayerOnlineQuery& query)
{
    LogHubMessage(this, "Player online query:", query);
    // The reply carries the asker's id back from the query. Nothing here waits for the send.
    GetService<ISignalRService>()->Send(Wire::PlayerOnlineResponse{query.FromPlayerId}).Forget();
}

void FriendshipService::OnFriendConnected(const Wire::PlayerOnlineNotification& notification)
{
    LogHubMessage(this, "Friend connected:", notification);
    // Stored before the listeners are told, so one that reads OnlineFriends finds the player
    // there. A repeated notification adds no second entry, but is told again.
    Online.insert(notification.PlayerId);
    Listeners.Tell(&IFriendshipListener::OnFriendConnected, notification.PlayerId);
}

void FriendshipService::OnFriendDisconnected(const Wire::PlayerOfflineNotification& notification)
{
    LogHubMessage(this, "Friend disconnected:", notification);
    TakeOffline(notification.PlayerId);
}

void FriendshipService::OnPlayerUpdated(const Ref<IPlayerLocal>& playerLocal)
{
    // Without a friend list there is nothing to compare with, so everyone stays online.
    if (!playerLocal->Friendship)
        return;
    // Starts from all who are online and strikes out the current friends. With A, B and C online
    // and A, C and D as friends, B is left and goes offline; D is not added. The copy also keeps
    // the last loop sound, as TakeOffline erases from Online while it runs.
    std::set<Guid> removed = Online;
    for (const Guid& stillAFriend : playerLocal->Friendship->Friends)
        removed.erase(stillAFriend);
    for (const Guid& playerId : removed)
        TakeOffline(playerId);
}

void FriendshipService::TakeOffline(Guid playerId)
{
    // Erased before the listeners are told, so that OnlineFriends already lacks the player. An id
    // that is not in the set changes nothing there, yet the listeners are still told.
    Online.erase(playerId);
    Listeners.Tell(&IFriendshipListener::OnFriendDisconnected, playerId);
}

} // namespace Kwex::Valdor
