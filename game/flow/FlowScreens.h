#pragma once
#include "framework/scenes/SceneData.h"
#include "framework/scenes/SceneManager.h"
#include "game/Valdor.h"

#include <deque>
#include <functional>

namespace Kwex::Valdor {

/// The flow's changes of screen. The scene manager drops a change during a transition and refuses one under an overlay, and
/// state and screen would part. So they wait here, in order; overlays are closed first, but for those that must stay.
///
/// A match always stands directly on home, and its changes say so: whatever failed before, they end at the same stack.
class FlowScreens final : public Shared {
public:
    void ShowAboveHome(Ref<ISceneData> sceneData);
    void ShowHome(Ref<ISceneDataResult> result = nullptr);
    void ShowHomeAfterLaunch();

    // For the tutorial and the developers' tools, which stand on any screen.
    void Push(Ref<ISceneData> sceneData);
    void Replace(Ref<ISceneData> sceneData);
    void Pop(Ref<ISceneDataResult> result = nullptr);

    bool IsIdle() const { return Waiting.empty(); }

private:
    using Change = std::function<void(SceneManager&)>;

    void Enqueue(Change change);
    Task<> WorkOff();

    std::deque<Change> Waiting;
};

} // namespace Kwex::Valdor
