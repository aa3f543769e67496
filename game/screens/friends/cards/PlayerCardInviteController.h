#pragma once
#include "game/screens/friends/cards/ListedPlayerCard.h"

namespace Kwex::Valdor {

/// Someone who asks to be a friend. It stays until it is answered.
class PlayerCardInviteController final : public ListedPlayerCard {
public:
    static void Describe(TypeBuilder<PlayerCardInviteController>& type);

    void Init(Ref<IPlayerSummary> summary);

private:
    Task<> OnClickAccept();
    Task<> OnClickDecline();

    ObjectRef<ButtonController> AcceptButton;
    ObjectRef<ButtonController> DeclineButton;
};

} // namespace Kwex::Valdor
