#pragma once
#include "engine/assets/Templates.h"
#include "engine/objects/Event.h"
#include "framework/logging/Log.h"
#include "framework/scenes/BaseScene.h"

namespace Orbis {
class SceneLoad;
}

namespace Kwex::Tamber {

class BackManager;
class SceneLoadingProgress;

/// The last entry is the top.
using SceneDataList = std::vector<Ref<ISceneData>>;

/// Shows one main scene, with any number of overlays above it, and remembers the way back as a stack of stacks.
///
/// One transition runs at a time, with all touches blocked; what is asked for meanwhile is dropped with a line in the log. A
/// transition that fails is logged and taken back, as far as the old screen is still there. Main thread only.
class SceneManager final : public Component, public IManager {
public:
    using Progress = Ref<SceneLoadingProgress>;
    using Result = Ref<ISceneDataResult>;

    static constexpr float CanvasPlaneDistance = 10;

    static void Describe(TypeBuilder<SceneManager>& type);

    SceneManager& Init(BaseApplication& application, AlertManager& mainAlertManager, BackManager& backManager, Camera& mainCamera,
        BaseScene& ddolScene);

    /// Brings up the persistent scene. Ends when the first scene has been asked for, not when it shows.
    Task<> StartFirstScene(Ref<ISceneData> firstScene);

    // Main scenes; none while an overlay is open. These return at once. The forms with a list show its last entry.

    void Push(Ref<ISceneData> sceneData, Progress progress = nullptr) { Push(SceneDataList{sceneData}, progress); }
    void Push(SceneDataList sceneDatas, Progress progress = nullptr);
    void Pop(Result result = nullptr, Progress progress = nullptr);
    void PushStack(Ref<ISceneData> sceneData, Progress progress = nullptr) { PushStacks({{sceneData}}, progress); }
    void PushStacks(std::vector<SceneDataList> stacks, Progress progress = nullptr);
    void PopStack(Result result = nullptr, Progress progress = nullptr);

    /// Unlike the others, these throw to their caller where an overlay is open.
    void Replace(Ref<ISceneData> sceneData, Progress progress = nullptr) { Replace(SceneDataList{sceneData}, progress); }
    void Replace(SceneDataList sceneDatas, Progress progress = nullptr);
    void ReplaceStack(Ref<ISceneData> sceneData, Progress progress = nullptr) { ReplaceStacks({{sceneData}}, progress); }
    void ReplaceStacks(std::vector<SceneDataList> stacks, Progress progress = nullptr);

    /// The list becomes the only stack, whatever lay there.
    void ReplaceAll(SceneDataList sceneDatas, Result result = nullptr);

    /// A main scene couldn't be loaded, or one of its hooks up to DidAppear threw.
    Event<const Ref<ISceneData>&> MainSceneFailed;

    // Overlays

    /// PushOverlay for an opener that has no use for the controller's class.
    Task<Ref<BaseScene>> OpenOverlay(Ref<ISceneData> data, bool withVisibleOverlay = true, Progress progress = nullptr);

    /// The same, but it ends when the overlay has closed.
    Task<> ShowOverlay(Ref<ISceneData> data, bool withVisibleOverlay = true);

    /// Ends after the overlay's DidAppear, with a controller that stays readable after it has closed. Fails during a transition.
    template <class Data>
    Task<Ref<typename Data::Controller>> PushOverlay(
        Ref<Data> overlayData, bool withVisibleOverlay = true, Progress progress = nullptr)
    {
        const Ref<BaseScene> opened = co_await OpenOverlay(overlayData, withVisibleOverlay, progress);
        auto typed = opened.As<typename Data::Controller>();
        if (!typed)
            ThrowWrongOverlay(*opened, typeid(typename Data::Controller));
        co_return typed;
    }

    /// The same, as soon as no transition runs.
    template <class Data>
    Task<Ref<typename Data::Controller>> PushOverlayWhenIdle(Ref<Data> overlayData, bool withVisibleOverlay = true)
    {
        co_await WhenIdle();
        co_return co_await PushOverlay(overlayData, withVisibleOverlay);
    }

    /// Closes whichever is topmost. The scene below finds the result in OnOverlayExit.
    void PopOverlay(Result result = nullptr);
    Task<> PopOverlayAsync(Result result = nullptr);

    /// Closes this one, as soon as it is topmost and no transition runs. Does nothing where it is not open any more.
    Task<> CloseOverlay(Ref<BaseScene> overlay, Result result = nullptr);

    /// The scene below is told nothing.
    void ReplaceOverlay(Ref<ISceneData> overlayData, bool withVisibleOverlay = true, Progress progress = nullptr);

    /// Closes the topmost over the player's head: who waits for its exit is cancelled, and so takes no next step.
    void DismissOverlay();
    bool MayDismissOverlays() const;

    // The state

    static bool HasScene(std::string_view sceneName);
    bool HasOverlay() const { return !Now.OverlayScenes.empty(); }
    const std::vector<SceneDataList>& SceneDataStacks() const { return Now.SceneDataStack; }
    bool IsTransitioning() const { return Transitioning; }

    /// Ends, at once if it can, at a moment when no transition runs and the condition holds. Cancelled by a reset.
    Task<> WhenIdle(std::function<bool()> condition = nullptr);

    /// The topmost overlay, or else the main scene; null before the first.
    Ref<BaseScene> TopScene() const;
    int CurrentSortingOrder() const { return Now.SortingOrder; }

    /// Is the main scene, the persistent one or an open overlay a T?
    template <class T>
    bool CheckLoaded() const
    {
        return std::ranges::any_of(OpenScenes(), [](const Ref<BaseScene>& scene) { return bool(scene.As<T>()); });
    }

    // For the application

    Task<> DidPause() { return TellOpenScenes(&BaseScene::DidPause); }
    Task<> DidResume() { return TellOpenScenes(&BaseScene::DidResume); }

    /// The end of all navigation: what is under way ends as cancelled, and calls no further hook.
    void ResetApp();

private:
    class Transition;
    using Hook = Task<> (BaseScene::*)();
    using Stacks = std::vector<SceneDataList>;
    using Durations = std::vector<std::string>;

    /// What a failed transition puts back.
    struct State {
        Stacks SceneDataStack;
        std::vector<Ref<BaseScene>> OverlayScenes;
        int SortingOrder = 0;
    };

    struct Request {
        SceneType Type = SceneType::Scene;
        Ref<ISceneData> Data;
        Ref<ISceneDataResult> Result;
        bool WithVisibleOverlay = false;
        Ref<SceneLoadingProgress> Progress;
    };

    struct Opened {
        Ref<BaseScene> Controller;
        Durations Lines;
    };

    void OnUpdate() override;
    void OnDestroyed() override { ResetApp(); }

    // SceneManager.cpp: what can be asked for
    Task<> ChangeMainScene(std::function<void(Stacks&)> change, Result result, Progress progress);
    Task<> SwapOverlay(Ref<ISceneData> data, bool withVisibleOverlay, Progress progress);
    Ref<BaseScene> TakeTopOverlay();
    void RequireMainSceneChange() const;
    void RequireReplace(const Ref<ISceneData>& destination, Log::Place operation = Log::Place::current()) const;
    Task<> LogFailure(Task<> change, Ref<ISceneData> destination, Log::Place operation = Log::Place::current());
    InvalidOperationError SceneChangeError(const std::exception_ptr& cause, const Ref<ISceneData>& destination) const;
    [[noreturn]] static void ThrowWrongOverlay(const BaseScene& opened, const std::type_info& requested);
    std::vector<Ref<BaseScene>> OpenScenes() const;
    Task<> TellOpenScenes(Hook hook);

    // SceneTransition.cpp: the stretches that they are made of
    Ref<Transition> TryStartTransition();
    void SetTransitioning(bool isTransitioning);
    Task<Opened> Open(Ref<Transition> transition, Request request);
    Task<Ref<Scene>> LoadScene(Request request);
    void SetUp(BaseScene& controller, const Request& request);
    void CoverScenesBelow(BaseScene& overlay, bool withVisibleOverlay);
    void ChooseCamera(BaseScene& controller);
    Task<> Announce(Opened opened);
    Task<std::string> BeginLeaving(Ref<BaseScene> scene);
    Task<std::string> FinishLeaving(Ref<BaseScene> scene);
    void LogDurations(const BaseScene& scene, std::string_view kind, const Durations& lines) const;
    void ReturnToTopScene();
    void GiveBackKeyTo(const Ref<BaseScene>& scene);
    Task<std::string> Fire(Ref<BaseScene> scene, Hook hook, const char* name);
    Task<> UnlessReset(Task<> step);

    ObjectRef<Canvas> InputBlocker;
    Template VisibleOverlayPrefab;

    ObjectRef<BaseApplication> App;
    ObjectRef<AlertManager> MainAlertManager;
    ObjectRef<BackManager> Back;
    ObjectRef<Camera> MainCamera;
    ObjectRef<BaseScene> DdolScene;
    Subscription SceneLoaded;

    State Now;
    Ref<BaseScene> MainScene;
    Ref<BaseScene> BackKeyOwner;
    Ref<SceneLoad> CurrentLoad;
    Progress CurrentProgress;
    bool Transitioning = false;
    bool WasReset = false;
};

} // namespace Kwex::Tamber
