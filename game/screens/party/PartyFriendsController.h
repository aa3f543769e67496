/*
 * Declares the list of invitable friends and the listeners that keep it current. Changes to the
 * account or the party go through a full comparison in Refresh, while a friend's connection only
 * touches that friend's card.
 */
#pragma once
#include "engine/assets/Templates.h"
#include "engine/base/Guid.h"
#include "engine/objects/Component.h"
#include "engine/objects/SceneObject.h"
#include "game/Valdor.h"
#include "game/domain/SourceScene.h"
#include "game/domain/player/Player.h"
#include "game/screens/friends/cards/PlayerLookUps.h"
#include "game/services/account/IAccountService.h"
#include "game/services/friends/IFriendshipService.h"
#include "game/services/match/IMatchUpdateListener.h"

#include <map>
#include <set>

namespace Kwex::Valdor {

class ButtonController;
class PartyUpdate;
class PlayerCardPartyController;
class TooltipController;

/// Lists the friends who aren't in the party, as friends, members and presence come and go.
class PartyFriendsController final : public Component,
                                     public IPlayerUpdateListener,
                                     public IFriendshipListener,
                                     public IMatchUpdateListener {
public:
    static void Describe(TypeBuilder<PartyFriendsController>& type);

    /// Nothing shows before. `sourceScene` is what opened the party screen.
    void Init(SourceScene sourceScene);

    // The update's content is ignored, since Refresh reads the current state from the services.
    // That lets both kinds of update share one path.
    void OnPlayerUpdated(const Ref<IPlayerLocal>&) override { Refresh(); }
    void OnPartyUpdated(const Ref<PartyUpdate>&) override { Refresh(); }
    void OnFriendConnected(Guid playerId) override { ChangeStatus(playerId, true); }
    void OnFriendDisconnected(Guid playerId) override { ChangeStatus(playerId, false); }

private:
    void Refresh();
    // Adds the card only after an asynchronous lookup, and may end without adding one. Refresh
    // starts it and doesn't wait.
    Task<> AddCard(Guid playerId);
    void ChangeStatus(Guid playerId, bool online);

    // The pattern for each card, instantiated under FriendsContent.
    Template CardPrefab;
    ObjectRef<SceneObject> FriendsContent;
    ObjectRef<SceneObject> NoFriendsContent;
    ObjectRef<TooltipController> Tooltip;
    ObjectRef<ButtonController> NoFriendsButton;

    // The cards on show by player id. Refresh uses the keys to tell who is already listed, so a
    // card must enter and leave together with its entry.
    std::map<Guid, ObjectRef<PlayerCardPartyController>> CurrentFriends;
    // Shared by all of this list's AddCard calls.
    Ref<PlayerLookUps> LookUps = MakeRef<PlayerLookUps>();
};

} // namespace Kwex::Valdor
