#pragma once
#include "game/screens/friends/cards/ListedPlayerCard.h"
#include "game/services/match/IMatchService.h"

namespace Kwex::Valdor {

class PlayerCardFriendController final : public ListedFriendCard, public IMatchUpdateListener {
public:
    static void Describe(TypeBuilder<PlayerCardFriendController>& type);

    void Init(Ref<IPlayerSummary> summary, bool online);
    void ChangeStatus(bool online) override;
    void OnPartyUpdated(const Ref<PartyUpdate>& update) override;

private:
    void UpdateInviteToParty();
    Task<> OnClickRemove();

    ObjectRef<ButtonController> RemoveButton;
    bool PartyJoined = false;
};

} // namespace Kwex::Valdor
