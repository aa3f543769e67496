#pragma once
#include "game/screens/friends/FriendshipModal.h"

namespace Kwex::Valdor {

class InviteFriendScene;

struct InviteFriendSceneData final : IOverlaySceneData<InviteFriendScene> {
    explicit InviteFriendSceneData(Ref<IPlayerSummary> summary) : PlayerSummary(std::move(summary)) {}
    std::string SceneName() const override { return "InviteFriend"; }

    Ref<IPlayerSummary> PlayerSummary;
};

/// Asks before a friend request goes to the player who was found. FriendshipManager tells how it went.
class InviteFriendScene final : public BaseOverlayScene<InviteFriendSceneData, void, FriendshipModal> {
public:
    static void Describe(TypeBuilder<InviteFriendScene>& type);

private:
    Task<> DidLoad() override;
    Task<ServiceResponse> OnClickInvite();
    void CloseScene(bool) override { Close(); }

    ObjectRef<ButtonController> InviteButton;
};

} // namespace Kwex::Valdor
