#pragma once
#include "framework/services/ServiceResponse.h"
#include "game/domain/friends/Friendship.h"
#include "game/widgets/BaseValdorOverlayScene.h"

#include <functional>

namespace Kwex::Valdor {

class ButtonController;
class PlayerCardController;

/// Shows a player, and asks before something changes between the two.
class FriendshipModal : public BaseValdorModal {
public:
    static void Describe(TypeBuilder<FriendshipModal>& type);

    void OnBackClick() override { CloseScene(/*isDone=*/false); }

protected:
    using ServiceCall = std::function<Task<ServiceResponse>()>;

    /// For DidLoad. A yes makes the call, and closes the modal whatever comes of it.
    void Ask(const IPlayerSummary& player, ButtonController& yes, const ServiceCall& call);

private:
    virtual void CloseScene(bool isDone) = 0;

    Task<> CallAndClose(ServiceCall call);

    ObjectRef<ButtonController> CancelButton;
    ObjectRef<ButtonController> OverlayButton;
    ObjectRef<PlayerCardController> PlayerCard;
};

} // namespace Kwex::Valdor
