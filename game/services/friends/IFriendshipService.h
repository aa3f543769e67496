#pragma once
#include "game/domain/friends/Friendship.h"
#include "game/services/Service.h"

#include <map>
#include <set>

namespace Kwex::Valdor {

/// Override what concerns you. A status is Unknown where the call failed.
class IFriendshipListener {
public:
    virtual ~IFriendshipListener() = default;
    virtual void OnInviteSent(InvitePlayerStatus /*status*/) {}
    virtual void OnInviteAccept(AcceptPlayerStatus /*status*/) {}
    virtual void OnFriendConnected(Guid /*playerId*/) {}
    virtual void OnFriendDisconnected(Guid /*playerId*/) {}
};

/// The friend list, its invites, and who of the friends is online.
class IFriendshipService : public virtual Tamber::IService {
public:
    virtual const std::set<Guid>& OnlineFriends() const = 0;

    /// Nothing is replayed.
    virtual void RegisterListener(const Ref<IFriendshipListener>& listener) = 0;
    virtual void RemoveListener(const Ref<IFriendshipListener>& listener) = 0;

    /// From then on, who is no friend any more goes offline with the next player update.
    virtual void RegisterAsAccountListener() = 0;

    virtual Task<ServiceResponseOf<Ref<GetPlayerResult>>> GetPlayer(Guid playerId) = 0;
    virtual Task<ServiceResponseOf<Ref<Friendship>>> ListFriendship() = 0;
    virtual Task<ServiceResponseOf<InvitePlayerStatus>> InvitePlayer(Guid playerId) = 0;
    virtual Task<ServiceResponseOf<AcceptPlayerStatus>> AcceptFriend(Guid playerId) = 0;
    virtual Task<ServiceResponse> DeclineFriend(Guid playerId) = 0;
    virtual Task<ServiceResponse> RemoveFriend(Guid playerId) = 0;
    virtual Task<ServiceResponseOf<Ref<GetPlayerResult>>> GetPlayerByCode(std::string friendCode) = 0;

    virtual void RegisterHub() = 0;

    /// The listeners hear the outcome. A link without a sound "PlayerId" is only logged.
    virtual void AcceptInviteFromLink(std::map<std::string, std::string> metadata) = 0;

    /// The whole text to share, with the link in it.
    virtual Task<ServiceResponseOf<std::string>> GenerateLinkToInviteFriend() = 0;
};

} // namespace Kwex::Valdor
