#include "game/screens/friends/InvitesListController.h"

#include "engine/objects/SceneObject.h"
#include "framework/application/Lookups.h"
#include "game/screens/friends/cards/PlayerCardInviteController.h"
#include "game/widgets/TextController.h"

namespace Kwex::Valdor {

void InvitesListController::Describe(TypeBuilder<InvitesListController>& type)
{
    type.Name("Kwex.Valdor.Controller.InvitesListController");
    type.Base<Component>();
    type.Required("Content", &InvitesListController::Content);
    type.Required("CardTemplate", &InvitesListController::CardTemplate);
    type.Required("CounterText", &InvitesListController::CounterText);
    type.Required("NoInvitesHolder", &InvitesListController::NoInvitesHolder);
}
LIST_TYPE(InvitesListController);

void InvitesListController::Init()
{
    GetService<IAccountService>()->RegisterListener(Ref(this));
}

void InvitesListController::OnPlayerUpdated(const Ref<IPlayerLocal>& player)
{
    UpdateCounter(player->Friendship->Invites.size());
    for (const Guid id : player->Friendship->Invites)
        if (!Cards[id])
            CreateInviteCard(id).Forget();
    Arrange();
}

void InvitesListController::UpdateCounter(std::size_t count)
{
    NoInvitesHolder->SetActive(count == 0);
    CounterText->SetText(std::to_string(count));
    CounterText->Owner().Parent()->SetActive(count > 0);
}

Task<> InvitesListController::CreateInviteCard(Guid playerId)
{
    const Ref<IPlayerSummary> summary = co_await LookUps->Find(playerId);
    if (!summary || !IsAlive() || !GetService<IAccountService>()->HavePendingInvite(playerId))
        co_return;
    Cards[playerId] = Instantiate(CardTemplate, Content.Get()).Find<PlayerCardInviteController>();
    Cards[playerId]->Init(summary);
    Arrange();
}

void InvitesListController::Arrange()
{
    int place = 0;
    for (const Guid id : GetService<IAccountService>()->PlayerLocal()->Friendship->Invites)
        if (Cards[id])
            Cards[id]->Owner().SetSiblingIndex(place++);
}

} // namespace Kwex::Valdor
