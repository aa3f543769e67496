#include "game/screens/friends/cards/PlayerCardFriendController.h"

#include "framework/application/Lookups.h"
#include "framework/scenes/SceneManager.h"
#include "game/domain/party/PartyUpdate.h"
#include "game/screens/friends/RemoveFriendScene.h"
#include "game/widgets/ButtonController.h"

namespace Kwex::Valdor {

void PlayerCardFriendController::Describe(TypeBuilder<PlayerCardFriendController>& type)
{
    type.Name("Kwex.Valdor.Controller.PlayerCardFriendController");
    type.Base<ListedFriendCard>();
    type.Required("RemoveButton", &PlayerCardFriendController::RemoveButton);
}
LIST_TYPE(PlayerCardFriendController);

void PlayerCardFriendController::Init(Ref<IPlayerSummary> summary, bool online)
{
    Show(std::move(summary));
    RemoveButton->SetClick([this] { OnClickRemove().Forget(); });
    InviteToPartyButton->SetClick([this] { InviteToParty(); });
    ChangeStatus(online);
    GetService<IMatchService>()->RegisterListener(Ref(this));
}

void PlayerCardFriendController::ChangeStatus(bool online)
{
    ListedFriendCard::ChangeStatus(online);
    UpdateInviteToParty();
}

void PlayerCardFriendController::OnPartyUpdated(const Ref<PartyUpdate>& update)
{
    PartyJoined = std::ranges::any_of(
        update->Slots, [this](const Ref<PartySlot>& slot) { return slot->Player->IsSelf(PlayerSummary->Id); });
    UpdateInviteToParty();
}

void PlayerCardFriendController::UpdateInviteToParty()
{
    InviteToPartyButton->SetActive(Online && !PartyJoined);
}

Task<> PlayerCardFriendController::OnClickRemove()
{
    const auto modal = co_await GetManager<SceneManager>()->PushOverlay(MakeRef<RemoveFriendSceneData>(PlayerSummary));
    const auto result = co_await modal->WaitForExit();
    if (result && result->Removed && IsAlive()) // the player's push may have taken the card already
        Remove();
}

} // namespace Kwex::Valdor
