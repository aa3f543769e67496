#include "game/screens/friends/FriendshipModal.h"

#include "game/screens/profile/PlayerCardController.h"
#include "game/screens/shell/asyncresponse/AsyncResponseCaller.h"
#include "game/widgets/ButtonController.h"

namespace Kwex::Valdor {

void FriendshipModal::Describe(TypeBuilder<FriendshipModal>& type)
{
    type.Name("Kwex.Valdor.Controller.FriendshipModal");
    type.Base<BaseValdorModal>();
    type.Required("CancelButton", &FriendshipModal::CancelButton);
    type.Required("OverlayButton", &FriendshipModal::OverlayButton);
    type.Required("PlayerCard", &FriendshipModal::PlayerCard);
}

void FriendshipModal::Ask(const IPlayerSummary& player, ButtonController& yes, const ServiceCall& call)
{
    PlayerCard->Init(player);
    yes.SetClick([this, call] { CallAndClose(call).Forget(); });
    CancelButton->SetClick([this] { OnBackClick(); });
    OverlayButton->SetClick([this] { OnBackClick(); });
}

Task<> FriendshipModal::CallAndClose(ServiceCall call)
{
    const auto response = co_await AsyncResponseCaller::Call(call);
    if (IsAlive())
        CloseScene(response.Ok);
}

} // namespace Kwex::Valdor
