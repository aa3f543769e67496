/*
 * Changes scenes through coroutines that run under a Transition, which is the right to do so and
 * keeps the input blocker on. Open loads a scene, wires its controller to canvas and camera, runs
 * the hooks Load, DidLoad and WillAppear, and then ends the transition. Announce, BeginLeaving and
 * FinishLeaving run the hooks for the scene's arrival and departure. If the transition is dropped
 * before End, its destructor puts the saved state back. Hooks and application notices are awaited
 * through UnlessReset, so a reset surfaces as a CancelledError once the current step is done.
 */
#include "framework/scenes/SceneTransition.h"

#include "engine/canvas/Canvas.h"
#include "engine/canvas/Rectangle.h"
#include "engine/canvas/TouchArea.h"
#include "engine/graphics/Camera.h"
#include "framework/application/BackManager.h"
#include "framework/application/BaseApplication.h"
#include "framework/logging/Log.h"
#include "framework/motion/KinomatorBase.h"
#include "framework/scenes/SceneLoadingProgress.h"
#include "framework/scenes/alerts/AlertManager.h"

#include <fmt/format.h>
#include <fmt/ranges.h>

#include <chrono>

namespace Kwex::Tamber {

SceneManager::Transition::Transition(SceneManager& manager) : Manager(manager), Before(manager.Now)
{
    manager.SetTransitioning(true);
}

SceneManager::Transition::~Transition()
{
    // Manager is absent after End, which makes the normal path a no-op. After a reset nothing may
    // be put back, as the saved state belongs to scenes from before it.
    if (!Manager || Manager->WasReset)
        return;
    Guard([this] {
        // The state goes back first, because ReturnToTopScene has to find the scene that was on
        // top before the attempt, not the one that failed.
        Manager->Now = std::move(Before);
        if (NewOverlay)
            Scenes::Current().Unload(NewOverlay).Forget();
        Manager->SetTransitioning(false);
        Manager->ReturnToTopScene();
    });
}

void SceneManager::Transition::NoteLoaded(SceneType type, Ref<Scene> scene)
{
    // An overlay is only remembered, so that the destructor can unload it. For a main scene the
    // saved state is taken anew, so that the destructor's restore leaves the present state as it
    // is instead of bringing back scenes that were replaced.
    if (type == SceneType::Overlay)
        NewOverlay = std::move(scene);
    else
        Before = Manager->Now;
}

void SceneManager::Transition::End()
{
    // Lets go of the scenes that the saved state refers to; they need not outlive the transition.
    Before = {};
    // Manager is emptied before the blocker is lifted, so the destructor finds nothing to undo.
    std::exchange(Manager, nullptr)->SetTransitioning(false);
}

// Null means that another transition is running and the request has to be dropped or retried by
// the caller; a reset throws instead.
Ref<SceneManager::Transition> SceneManager::TryStartTransition()
{
    if (WasReset)
        throw CancelledError();
    if (!Transitioning)
        return MakeRef<Transition>(*this);
    Log::I(this, TransitionIsRunning);
    return nullptr;
}

void SceneManager::SetTransitioning(bool isTransitioning)
{
    // The flag and the blocker change together, so the player can't press anything for as long as
    // TryStartTransition refuses.
    Transitioning = isTransitioning;
    InputBlocker->Owner().SetActive(isTransitioning);
}

static Ref<BaseScene> ControllerOf(const Scene& scene)
{
    // Among the top objects the last match wins: with controllers on roots 1 and 3, the one on 3
    // is taken. One level lower the first match wins, and that level counts only if no root had
    // one.
    ObjectRef<BaseScene> last;
    for (const ObjectRef<SceneObject>& root : scene.RootObjects())
        if (const auto controller = root->Find<BaseScene>())
            last = controller;
    // A scene that is one copy of a template has it a level lower, beside its canvas.
    for (const ObjectRef<SceneObject>& root : scene.RootObjects())
        for (const ObjectRef<SceneObject>& child : root->Children())
            if (!last)
                last = child->Find<BaseScene>();
    if (!last)
        throw InvalidOperationError(fmt::format("The scene {} needs a BaseScene on one of its top objects.", scene.Name()));
    return Ref<BaseScene>(last.Get());
}

/// Up to the end of the transition.
Task<SceneManager::Opened> SceneManager::Open(Ref<Transition> transition, Request request)
{
    const Ref<Scene> scene = co_await LoadScene(request);
    // Must come before ControllerOf, which throws for a scene without a controller: the overlay
    // just loaded is then already known and gets unloaded.
    transition->NoteLoaded(request.Type, scene);
    Scenes::Current().SetActive(*scene);
    const Ref<BaseScene> controller = ControllerOf(*scene);
    // An overlay joins the list only now, after the state was saved, so a failing hook takes it
    // off again. MainScene must be set before SetUp, where ChooseCamera may read its CustomCamera.
    if (request.Type == SceneType::Overlay)
        Now.OverlayScenes.push_back(controller);
    else
        MainScene = controller;
    SetUp(*controller, request);

    Durations lines;
    co_await UnlessReset(App->SceneWillLoad(controller));
    lines.push_back(co_await Fire(controller, &BaseScene::Load, "Load"));
    lines.push_back(co_await Fire(controller, &BaseScene::DidLoad, "DidLoad"));
    co_await UnlessReset(App->SceneWillAppear(controller));
    lines.push_back(co_await Fire(controller, &BaseScene::WillAppear, "WillAppear"));
    // From here on a failure no longer undoes the scene. The back key follows only now, so that
    // the scene can't receive it while its loading hooks still run.
    transition->End();
    GiveBackKeyTo(controller);
    co_return Opened{controller, std::move(lines)};
}

/// Only the members hold the load, so that a reset can call it off by letting go of it.
Task<Ref<Scene>> SceneManager::LoadScene(Request request)
{
    const LoadMode mode = request.Type == SceneType::Overlay ? LoadMode::Additive : LoadMode::Single;
    CurrentLoad = Scenes::Current().Load(request.Data->SceneName(), mode);
    CurrentProgress = request.Progress;
    if (CurrentProgress)
        CurrentProgress->SetAsyncOperation(CurrentLoad);
    // The task is kept outside the try block because its result, or its error, is fetched only
    // after the members are cleared. They are thus cleared on success and failure alike, and
    // OnUpdate stops reporting.
    const Task<Ref<Scene>> load = CurrentLoad->Completion();
    try {
        co_await load;
    } catch (...) { // thrown again below
    }
    CurrentLoad = nullptr;
    CurrentProgress = nullptr;
    // Checked before the result is read, so a load that failed because of a reset is reported as
    // cancelled and not with its own error.
    if (WasReset)
        throw CancelledError();
    co_return load.Result();
}

void SceneManager::OnUpdate()
{
    // Set only while LoadScene waits, and only if the request brought a progress object.
    if (CurrentProgress)
        CurrentProgress->OnReportProgress();
}

void SceneManager::SetUp(BaseScene& controller, const Request& request)
{
    controller.Setup(request.Type, *App, request.Data, request.Result, *MainCamera, *MainAlertManager);
    if (request.Type == SceneType::Overlay) {
        controller.GetCanvas().SetSortingOrder(Now.SortingOrder);
        CoverScenesBelow(controller, request.WithVisibleOverlay);
    } else {
        controller.GetCanvas().SetPlaneDistance(CanvasPlaneDistance);
        // The main camera is on exactly when the main scene brings none of its own. Overlays leave
        // this alone and so share the camera of the main scene below them.
        MainCamera->Owner().SetActive(!controller.UseCustomCamera());
    }
    // Has to be last: it reads from the main camera's active flag which camera is in use.
    ChooseCamera(controller);
}

/// Nobody waits for it, and a backdrop needs no animator.
static void PlayBackdrop(const BaseScene& overlay, KinomationPreset preset)
{
    const ObjectRef<Graphic> backdrop = overlay.CanvasBackgroundImage();
    if (const auto animator = backdrop ? backdrop->Owner().Find<KinomatorBase>() : nullptr)
        animator->PlayAnimation(preset);
}

void SceneManager::CoverScenesBelow(BaseScene& overlay, bool withVisibleOverlay)
{
    SceneObject& canvas = overlay.GetCanvas().Owner();
    if (withVisibleOverlay) {
        SceneObject& backdrop = Instantiate(VisibleOverlayPrefab, &canvas);
        backdrop.SetSiblingIndex(0);
        overlay.Backdrop = backdrop.Find<Graphic>();
        PlayBackdrop(overlay, KinomationPreset::Intro);
    }
    // Added after the backdrop and also moved to index 0, so the order becomes blocker 0, backdrop
    // 1, then the overlay's own content.
    SceneObject& blocker = canvas.AddChild("OverlayInputBlocker");
    Rectangle::Require(blocker).Fill();
    blocker.Add<TouchArea>();
    blocker.SetSiblingIndex(0);
}

void SceneManager::ChooseCamera(BaseScene& controller)
{
    // All three canvases get the same camera. The persistent scene and the input blocker would
    // otherwise stay on a camera that may just have been switched off.
    const ObjectRef<Camera> camera = MainCamera->Owner().IsActiveSelf() ? MainCamera : MainScene->CustomCamera;
    controller.GetCanvas().SetCamera(camera);
    DdolScene->GetCanvas().SetCamera(camera);
    InputBlocker->SetCamera(camera);
}

/// The scene may be gone after its DidAppear: it has closed itself, or gone on to another.
Task<> SceneManager::Announce(Opened opened)
{
    // Set before the hook, so that DidAppear already sees it.
    opened.Controller->IsThere = true;
    // Fourth line, after those of Load, DidLoad and WillAppear from Open.
    opened.Lines.push_back(co_await Fire(opened.Controller, &BaseScene::DidAppear, "DidAppear"));
    co_await UnlessReset(App->SceneDidAppear(opened.Controller));
    LogDurations(*opened.Controller, "Load", opened.Lines);
}

Task<std::string> SceneManager::BeginLeaving(Ref<BaseScene> scene)
{
    // The key is taken away first, so a press during the outro can't reach a scene that is already
    // leaving.
    GiveBackKeyTo(nullptr);
    co_await UnlessReset(App->SceneWillDisappear(scene));
    // Not awaited: the outro runs alongside WillDisappear.
    PlayBackdrop(*scene, KinomationPreset::Outro);
    co_return co_await Fire(scene, &BaseScene::WillDisappear, "WillDisappear");
}

Task<std::string> SceneManager::FinishLeaving(Ref<BaseScene> scene)
{
    // The application hears of a finished step after the scene's own hook, but of a coming one
    // before it.
    const std::string line = co_await Fire(scene, &BaseScene::DidDisappear, "DidDisappear");
    co_await UnlessReset(App->SceneDidDisappear(scene));
    co_return line;
}

void SceneManager::LogDurations(const BaseScene& scene, std::string_view kind, const Durations& lines) const
{
    Log::I(this, fmt::format("Scene {} {} Durations\n{}", scene.OwnerName(), kind, fmt::join(lines, "\n")));
}

void SceneManager::ReturnToTopScene()
{
    // There is none if the failed transition was the first.
    const Ref<BaseScene> top = TopScene();
    if (!top)
        return;
    Scenes::Current().SetActive(*top->Owner().HomeScene());
    GiveBackKeyTo(top);
}

void SceneManager::GiveBackKeyTo(const Ref<BaseScene>& scene)
{
    // At most one scene is registered at a time. The same owner keeps its registration untouched,
    // and null only takes the key away.
    if (BackKeyOwner == scene)
        return;
    if (BackKeyOwner)
        Back->Unregister(*BackKeyOwner);
    BackKeyOwner = scene;
    if (scene)
        Back->Register(*scene, scene->GetCanvas());
}

/// Timed by the machine's clock: the engine's stands still while a hook works.
Task<std::string> SceneManager::Fire(Ref<BaseScene> scene, Hook hook, const char* name)
{
    const auto begin = std::chrono::steady_clock::now();
    // The scene is held by value, so it stays referenced while its hook is suspended. A hook that
    // throws yields no line.
    co_await UnlessReset(((*scene).*hook)());
    const std::chrono::duration<double> elapsed = std::chrono::steady_clock::now() - begin;
    co_return fmt::format("duracao do {} foi de {}", name, TimeSpan::FromSeconds(elapsed.count()).ToString());
}

Task<> SceneManager::UnlessReset(Task<> step)
{
    // The step is never interrupted; the reset is noticed after it. If the step itself throws,
    // that error goes out instead.
    co_await step;
    if (WasReset)
        throw CancelledError();
}

} // namespace Kwex::Tamber
