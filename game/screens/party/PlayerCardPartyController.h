#pragma once
#include "game/screens/friends/cards/ListedPlayerCard.h"

namespace Kwex::Valdor {

class TooltipController;

/// A friend on the party screen. One invitation is all: after it, a tap only tells that it was sent.
class PlayerCardPartyController final : public ListedFriendCard {
public:
    static void Describe(TypeBuilder<PlayerCardPartyController>& type);

    void Init(Ref<IPlayerSummary> summary, bool online, TooltipController& tooltip);

private:
    void OnClickInviteToParty();
    void OnClickTooltipButton();

    ObjectRef<ButtonController> TooltipButton;
    ObjectRef<TooltipController> Tooltip;
};

} // namespace Kwex::Valdor
