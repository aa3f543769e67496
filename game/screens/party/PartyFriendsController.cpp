/*
 * Keeps one card for each friend who could be invited, adding and removing cards rather than
 * rebuilding the list. Init registers for account, friendship and match updates; player and party
 * updates lead to Refresh, presence updates to ChangeStatus. Refresh drops stale cards first, then
 * starts an AddCard for each friend still lacking one. Those finish later, once the player's
 * summary has been looked up.
 */
#include "game/screens/party/PartyFriendsController.h"

#include "framework/application/Lookups.h"
#include "framework/scenes/SceneManager.h"
#include "game/domain/friends/Friendship.h"
#include "game/domain/party/PartyUpdate.h"
#include "game/domain/player/PlayerParts.h"
#include "game/screens/friends/FriendsSceneData.h"
#include "game/screens/party/PlayerCardPartyController.h"
#include "game/services/match/IMatchService.h"
#include "game/widgets/ButtonController.h"
#include "game/widgets/TooltipController.h"

#include <algorithm>

namespace Kwex::Valdor {

// True for a friend who holds no slot in the latest party update. With friends A, B and C and B in
// the party, A and C pass. It reads that update directly, so one must have arrived by then.
static bool CanBeInvited(Guid playerId)
{
    const auto& members = GetService<IMatchService>()->LastPartyUpdate()->Slots;
    return GetService<IAccountService>()->AreFriends(playerId)
        && std::ranges::none_of(members, [&](const Ref<PartySlot>& member) { return member->Player->IsSelf(playerId); });
}

void PartyFriendsController::Describe(TypeBuilder<PartyFriendsController>& type)
{
    type.Name("Kwex.Valdor.Controller.PartyFriendsController");
    type.Base<Component>();
    type.Required("CardPrefab", &PartyFriendsController::CardPrefab);
    type.Required("FriendsContent", &PartyFriendsController::FriendsContent);
    type.Required("NoFriendsContent", &PartyFriendsController::NoFriendsContent);
    type.Required("Tooltip", &PartyFriendsController::Tooltip);
    type.Required("NoFriendsButton", &PartyFriendsController::NoFriendsButton);
}
LIST_TYPE(PartyFriendsController);

void PartyFriendsController::Init(SourceScene sourceScene)
{
    NoFriendsButton->SetClick([sourceScene] {
        // Coming from the friends screen, it goes back there instead of stacking a second one on
        // top.
        if (sourceScene == SourceScene::Friends)
            GetManager<SceneManager>()->PopOverlay();
        else
            GetManager<SceneManager>()->OpenOverlay(MakeRef<FriendsSceneData>(SourceScene::Party)).Forget();
    });
    GetService<IAccountService>()->RegisterListener(Ref(this));
    GetService<IFriendshipService>()->RegisterListener(Ref(this));
    GetService<IMatchService>()->RegisterListener(Ref(this));
}

void PartyFriendsController::Refresh()
{
    const Ref<PlayerFriendship> friendship = GetService<IAccountService>()->PlayerLocal()->Friendship;
    // Depends on the friend list, not on the cards: if all friends are already in the party, the
    // list is empty but this content stays hidden.
    NoFriendsContent->SetActive(friendship->Friends.empty());
    // The card is removed from the scene before its map entry goes, as the entry holds the
    // reference used to reach it.
    std::erase_if(CurrentFriends, [](const auto& listed) {
        const bool hasGone = !CanBeInvited(listed.first);
        if (hasGone)
            listed.second->Remove();
        return hasGone;
    });
    for (const Guid playerId : friendship->Friends)
        if (!CurrentFriends.contains(playerId) && CanBeInvited(playerId))
            AddCard(playerId).Forget();
}

Task<> PartyFriendsController::AddCard(Guid playerId)
{
    const Ref<IPlayerSummary> summary = co_await LookUps->Find(playerId);
    // The wait may have outlasted this object, the friendship or the friend's absence from the
    // party, so all are checked again before a card is made.
    if (!summary || !IsAlive() || !CanBeInvited(playerId))
        co_return;
    const auto card = Instantiate(CardPrefab, FriendsContent.Get()).Find<PlayerCardPartyController>();
    // Presence is read after the wait, so a friend who connected during the lookup starts as
    // online.
    card->Init(summary, GetService<IFriendshipService>()->OnlineFriends().contains(playerId), *Tooltip);
    CurrentFriends[playerId] = card;
}

void PartyFriendsController::ChangeStatus(Guid playerId, bool online)
{
    // A friend without a card is passed over; AddCard reads the presence itself when it makes one.
    if (const auto listed = CurrentFriends.find(playerId); listed != CurrentFriends.end())
        listed->second->ChangeStatus(online);
}

} // namespace Kwex::Valdor
