#pragma once
#include "game/domain/friends/Friendship.h"
#include "game/widgets/BaseValdorOverlayScene.h"

namespace Kwex::Valdor {

class ButtonController;
class PlayerCardController;
class RemoveFriendScene;

struct RemoveFriendSceneData final : IOverlaySceneData<RemoveFriendScene> {
    explicit RemoveFriendSceneData(Ref<IPlayerSummary> summary) : PlayerSummary(std::move(summary)) {}
    std::string SceneName() const override { return "RemoveFriend"; }

    Ref<IPlayerSummary> PlayerSummary;
};

struct RemoveFriendSceneDataResult final : ISceneDataResult {
    bool Removed = false;
};

/// Asks before a friendship ends.
class RemoveFriendScene final : public BaseValdorOverlayScene<RemoveFriendSceneData, RemoveFriendSceneDataResult> {
public:
    static void Describe(TypeBuilder<RemoveFriendScene>& type);

    void OnBackClick() override { CloseScene(false); }

private:
    Task<> DidLoad() override;
    Task<> OnClickRemove();
    void CloseScene(bool removed);

    ObjectRef<ButtonController> RemoveButton;
    ObjectRef<ButtonController> CancelButton;
    ObjectRef<ButtonController> OverlayButton;
    ObjectRef<PlayerCardController> PlayerCard;
};

} // namespace Kwex::Valdor
