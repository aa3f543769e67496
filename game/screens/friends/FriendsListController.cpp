/*
 * Keeps one card for each friend in step with the player's list of friends. Init makes the first
 * cards from summaries that are already loaded and then listens to the account and friendship
 * services. A later update of the player brings only ids, so a new friend's summary is looked up
 * before a card is made, while the card of a friend who has gone is removed at once.
 * CurrentFriends holds the cards by id and decides what is new, gone or already listed.
 */
#include "game/screens/friends/FriendsListController.h"

#include "engine/objects/SceneObject.h"
#include "framework/application/Lookups.h"
#include "game/screens/friends/cards/PlayerCardFriendController.h"
#include "game/services/config/IConfigService.h"
#include "game/widgets/TextController.h"

namespace Kwex::Valdor {

void FriendsListController::Describe(TypeBuilder<FriendsListController>& type)
{
    type.Name("Kwex.Valdor.Controller.FriendsListController");
    type.Base<Component>();
    type.Required("FriendsCounterText", &FriendsListController::FriendsCounterText);
    type.Required("FriendsParent", &FriendsListController::FriendsParent);
    type.Required("CardTemplate", &FriendsListController::CardTemplate);
    type.Required("NoFriendsHolder", &FriendsListController::NoFriendsHolder);
}
LIST_TYPE(FriendsListController);

void FriendsListController::Init(const std::vector<Ref<IPlayerSummary>>& friends)
{
    // The cards are made before the listeners are registered, so the updates that follow find
    // these friends listed and look up only the others.
    for (const Ref<IPlayerSummary>& summary : friends)
        CreateCard(summary);
    GetService<IAccountService>()->RegisterListener(Ref(this));
    GetService<IFriendshipService>()->RegisterListener(Ref(this));
}

void FriendsListController::OnPlayerUpdated(const Ref<IPlayerLocal>& player)
{
    // The set drops repeated ids, so the counter counts each friend once, and it makes the search
    // for removed friends below quick.
    const std::set<Guid> ids(player->Friendship->Friends.begin(), player->Friendship->Friends.end());
    UpdateCounter(ids.size());
    // The lookups run on their own, and an id stays out of CurrentFriends until its card exists. A
    // second update in the meantime can therefore start another lookup for the same friend, which
    // CreateCard ignores.
    for (const Guid id : ids)
        if (!CurrentFriends.contains(id))
            AddFriend(id).Forget();
    // If A and B are listed and the player now has B and C, C is looked up above and A is removed
    // here. The entry goes even if its card reference is empty.
    std::erase_if(CurrentFriends, [&ids](const auto& listed) {
        const bool hasGone = !ids.contains(listed.first);
        if (hasGone && listed.second)
            listed.second->Remove();
        return hasGone;
    });
}

// The count comes from the player's ids and not from the cards, so it is right even while lookups
// are still under way.
void FriendsListController::UpdateCounter(std::size_t count)
{
    NoFriendsHolder->SetActive(count == 0);
    const int most = GetService<IConfigService>()->Config()->Global.FriendshipConfig.MaxFriendship;
    FriendsCounterText->SetTextKey(TextKey::friends_counter, {std::to_string(count), std::to_string(most)});
}

Task<> FriendsListController::AddFriend(Guid playerId)
{
    const Ref<IPlayerSummary> summary = co_await LookUps->Find(playerId);
    // During the wait the lookup may have found nobody, this component may have been destroyed or
    // the friendship may have ended, so all three are checked before a card is made.
    if (summary && IsAlive() && GetService<IAccountService>()->AreFriends(playerId))
        CreateCard(summary);
}

void FriendsListController::CreateCard(const Ref<IPlayerSummary>& summary)
{
    if (CurrentFriends.contains(summary->Id))
        return;
    const auto card = Instantiate(CardTemplate, FriendsParent.Get()).Find<PlayerCardFriendController>();
    // The online state is read when the card is made, which covers a friend who connected during
    // the lookup. Later changes arrive through ChangeStatus.
    card->Init(summary, GetService<IFriendshipService>()->OnlineFriends().contains(summary->Id));
    CurrentFriends[summary->Id] = card;
}

void FriendsListController::ChangeStatus(Guid playerId, bool online)
{
    // The search uses find because the index operator would add an empty entry for an unknown id,
    // and that friend would then count as listed and never get a card.
    if (const auto listed = CurrentFriends.find(playerId); listed != CurrentFriends.end() && listed->second)
        listed->second->ChangeStatus(online);
}

} // namespace Kwex::Valdor
