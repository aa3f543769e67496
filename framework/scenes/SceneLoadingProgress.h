#pragma once
#include "engine/assets/Scenes.h"
#include "framework/Tamber.h"

namespace Kwex::Tamber {

/// Lets a loading screen follow the load of the next scene, and hold that scene back until the screen is ready.
class SceneLoadingProgress final : public Shared {
public:
    /// `onUpdate` is called once a frame while the load runs, and only while its owner lives.
    SceneLoadingProgress(bool activateSceneOnComplete, const Object& owner, std::function<void(SceneLoadingProgress&)> onUpdate);

    /// From 0 to 1, which means ready to be activated.
    float CurrentProgress() const;
    bool Done() const { return CurrentProgress() >= 1; }

    bool ActivateSceneOnComplete() const { return MayActivate; }
    void SetActivateSceneOnComplete(bool mayActivate);
    void ActivateScene() { SetActivateSceneOnComplete(true); }

private:
    friend class SceneManager;

    void SetAsyncOperation(Ref<SceneLoad> operation);
    void OnReportProgress();

    Ref<SceneLoad> AsyncOperation;
    Event<SceneLoadingProgress&> Updated;
    bool MayActivate;
};

} // namespace Kwex::Tamber
