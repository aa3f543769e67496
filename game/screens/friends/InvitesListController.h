#pragma once
#include "engine/assets/Templates.h"
#include "engine/objects/Component.h"
#include "game/screens/friends/cards/PlayerLookUps.h"
#include "game/services/account/IAccountService.h"

namespace Kwex::Valdor {

class PlayerCardInviteController;
class TextController;

/// The requests that the player has received, in the player's order.
class InvitesListController final : public Component, public IPlayerUpdateListener {
public:
    static void Describe(TypeBuilder<InvitesListController>& type);

    /// Nothing shows before.
    void Init();
    void OnPlayerUpdated(const Ref<IPlayerLocal>& player) override;

private:
    void UpdateCounter(std::size_t count);
    Task<> CreateInviteCard(Guid playerId);
    void Arrange();

    ObjectRef<SceneObject> Content;
    Template CardTemplate;
    ObjectRef<TextController> CounterText; // on its badge
    ObjectRef<SceneObject> NoInvitesHolder;
    std::map<Guid, ObjectRef<PlayerCardInviteController>> Cards;
    Ref<PlayerLookUps> LookUps = MakeRef<PlayerLookUps>();
};

} // namespace Kwex::Valdor
