#pragma once
#include "game/screens/friends/FriendshipModal.h"

namespace Kwex::Valdor {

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
class RemoveFriendScene final : public BaseOverlayScene<RemoveFriendSceneData, RemoveFriendSceneDataResult, FriendshipModal> {
public:
    static void Describe(TypeBuilder<RemoveFriendScene>& type);

private:
    Task<> DidLoad() override;
    Task<ServiceResponse> OnClickRemove();
    void CloseScene(bool isRemoved) override;

    ObjectRef<ButtonController> RemoveButton;
};

} // namespace Kwex::Valdor
