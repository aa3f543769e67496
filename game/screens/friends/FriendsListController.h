/*
 * Declares the list of friends as a listener to two services: the account reports who is a friend,
 * and the friendship service reports who comes online or leaves. Both kinds of event meet in
 * CurrentFriends, which is filled by Init first and by detached lookups afterwards.
 */
#pragma once
#include "engine/assets/Templates.h"
#include "engine/objects/Component.h"
#include "game/screens/friends/cards/PlayerLookUps.h"
#include "game/services/account/IAccountService.h"
#include "game/services/friends/IFriendshipService.h"

namespace Kwex::Valdor {

class PlayerCardFriendController;
class TextController;

/// Follows the player's friends, and who of them is online.
class FriendsListController final : public Component, public IPlayerUpdateListener, public IFriendshipListener {
public:
    static void Describe(TypeBuilder<FriendsListController>& type);

    /// Nothing shows before.
    void Init(const std::vector<Ref<IPlayerSummary>>& friends);

    void OnPlayerUpdated(const Ref<IPlayerLocal>& player) override;
    void OnFriendConnected(Guid playerId) override { ChangeStatus(playerId, true); }
    void OnFriendDisconnected(Guid playerId) override { ChangeStatus(playerId, false); }

private:
    void UpdateCounter(std::size_t count);
    // Runs detached from OnPlayerUpdated, so the component may be gone when it resumes.
    Task<> AddFriend(Guid playerId);
    void CreateCard(const Ref<IPlayerSummary>& summary);
    void ChangeStatus(Guid playerId, bool online);

    ObjectRef<TextController> FriendsCounterText;
    ObjectRef<SceneObject> FriendsParent;
    Template CardTemplate;
    ObjectRef<SceneObject> NoFriendsHolder;
    // An id is present only once its card has been made, so a friend who is still being looked up
    // is missing here.
    std::map<Guid, ObjectRef<PlayerCardFriendController>> CurrentFriends;
    // Created with the controller and shared by all its lookups.
    Ref<PlayerLookUps> LookUps = MakeRef<PlayerLookUps>();
};

} // namespace Kwex::Valdor
