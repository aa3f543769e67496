#pragma once
#include "game/widgets/BaseValdorOverlayScene.h"

namespace Orbis {
class Toggle;
}

namespace Kwex::Valdor {

class ButtonController;
class DebugSkipMiniGamesScene;

struct DebugSkipMiniGamesSceneData final : IOverlaySceneData<DebugSkipMiniGamesScene> {
    std::string SceneName() const override { return "DebugSkipMiniGames"; }
};

struct DebugSkipMiniGamesSceneResult final : ISceneDataResult {
    explicit DebugSkipMiniGamesSceneResult(bool skip) : Skip(skip) {}

    const bool Skip;
};

/// With the developers' tools, it comes in place of the first tutorial game that is due.
class DebugSkipMiniGamesScene final : public BaseValdorOverlayScene<DebugSkipMiniGamesSceneData, DebugSkipMiniGamesSceneResult> {
public:
    static void Describe(TypeBuilder<DebugSkipMiniGamesScene>& type);

    /// The launch can't go on without an answer.
    bool MayBeDismissed() const override { return false; }

private:
    Task<> DidLoad() override;
    void OnButtonClick(bool skip);

    ObjectRef<ButtonController> YesButton;
    ObjectRef<ButtonController> NoButton;
    ObjectRef<Toggle> RememberToggle;
};

} // namespace Kwex::Valdor
