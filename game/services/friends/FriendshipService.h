/*
 * Brings together three sources of news about friends: the game's own requests, messages pushed by
 * the hub, and updates of the local player. The last two meet in the set of online friends, and
 * changes to it are passed to the listeners. The hub reaches the service through the table in
 * IFriendshipHub, which pairs message names with handlers. RegisterHub and
 * RegisterAsAccountListener must be called before the service hears from either side.
 */
#pragma once
#include "framework/phone/attribution/AppsFlyerManager.h"
#include "game/services/GameService.h"
#include "game/services/ListenerSet.h"
#include "game/services/account/IAccountService.h"
#include "game/services/friends/IFriendshipService.h"
#include "game/services/hub/ISignalRService.h"
#include "game/wire/friends/Presence.h"

namespace Kwex::Valdor {

class IFriendshipHub : public virtual IHubListener {
public:
    static HubMethods<IFriendshipHub> Methods()
    {
        // A new message needs an entry here besides its pure virtual method: the entry is what
        // ties the hub's name for it to the handler.
        return {
            {"OnPlayerOnlineQuery", &IFriendshipHub::OnPlayerOnlineQuery},
            {"OnFriendConnected", &IFriendshipHub::OnFriendConnected},
            {"OnFriendDisconnected", &IFriendshipHub::OnFriendDisconnected},
        };
    }

    virtual void OnPlayerOnlineQuery(const Wire::PlayerOnlineQuery& query) = 0;
    virtual void OnFriendConnected(const Wire::PlayerOnlineNotification& notification) = 0;
    virtual void OnFriendDisconnected(const Wire::PlayerOfflineNotification& notification) = 0;
};

class FriendshipService final : public GameService,
                                public IFriendshipService,
                                public IFriendshipHub,
                                public IPlayerUpdateListener,
                                public virtual Tamber::IShutdownListener {
public:
    explicit FriendshipService(const Tamber::ServiceUtils& utils);

    // This is the live set, not a copy, and hub messages and player updates change it. Copy it
    // before a loop whose body could lead to TakeOffline, since erasing an element invalidates the
    // iterators to it.
    const std::set<Guid>& OnlineFriends() const override { return Online; }
    void RegisterListener(const Ref<IFriendshipListener>& listener) override { Listeners.Add(listener); }
    void RemoveListener(const Ref<IFriendshipListener>& listener) override { Listeners.Remove(listener); }
    void RegisterAsAccountListener() override;
    Task<ServiceResponseOf<Ref<GetPlayerResult>>> GetPlayer(Guid playerId) override;
    Task<ServiceResponseOf<Ref<Friendship>>> ListFriendship() override;
    Task<ServiceResponseOf<InvitePlayerStatus>> InvitePlayer(Guid playerId) override;
    Task<ServiceResponseOf<AcceptPlayerStatus>> AcceptFriend(Guid playerId) override;
    Task<ServiceResponse> DeclineFriend(Guid playerId) override;
    Task<ServiceResponse> RemoveFriend(Guid playerId) override;
    Task<ServiceResponseOf<Ref<GetPlayerResult>>> GetPlayerByCode(std::string friendCode) override;
    void RegisterHub() override;
    void AcceptInviteFromLink(std::map<std::string, std::string> metadata) override;
    Task<ServiceResponseOf<std::string>> GenerateLinkToInviteFriend() override;

    void OnPlayerOnlineQuery(const Wire::PlayerOnlineQuery& query) override;
    void OnFriendConnected(const Wire::PlayerOnlineNotification& notification) override;
    void OnFriendDisconnected(const Wire::PlayerOfflineNotification& notification) override;

    void OnPlayerUpdated(const Ref<IPlayerLocal>& playerLocal) override;
    // Lets go of the listeners only; Online keeps its entries.
    void Shutdown() override { Listeners.Clear(); }

private:
    Task<> AcceptByLink(std::map<std::string, std::string> metadata);
    // All removals from Online go through here, so that none happens without the listeners being
    // told.
    void TakeOffline(Guid playerId);

    const Ref<Tamber::IAppsFlyerManager> Manager;
    // Filled by OnFriendConnected alone, so it starts empty and says nothing of a friend for whom
    // no notification has come. ListFriendship does not touch it.
    std::set<Guid> Online;
    ListenerSet<IFriendshipListener> Listeners;
};

} // namespace Kwex::Valdor
