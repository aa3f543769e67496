#pragma once
#include "game/domain/friends/Friendship.h"
#include "game/widgets/BaseValdorOverlayScene.h"

namespace Kwex::Valdor {

class ButtonController;
class PlayerCardController;
class InviteFriendScene;

struct InviteFriendSceneData final : IOverlaySceneData<InviteFriendScene> {
    explicit InviteFriendSceneData(Ref<IPlayerSummary> summary) : PlayerSummary(std::move(summary)) {}
    std::string SceneName() const override { return "InviteFriend"; }

    Ref<IPlayerSummary> PlayerSummary;
};

/// Asks before a friend request goes to the player who was found. FriendshipManager tells how it went.
class InviteFriendScene final : public BaseValdorOverlayScene<InviteFriendSceneData> {
public:
    static void Describe(TypeBuilder<InviteFriendScene>& type);

    void OnBackClick() override { Close(); }

private:
    Task<> DidLoad() override;
    Task<> OnClickInvite();

    ObjectRef<ButtonController> InviteButton;
    ObjectRef<ButtonController> CancelButton;
    ObjectRef<ButtonController> OverlayButton;
    ObjectRef<PlayerCardController> PlayerCard;
};

} // namespace Kwex::Valdor
