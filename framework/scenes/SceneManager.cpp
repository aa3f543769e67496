/*
 * Carries out navigation by editing the remembered stacks and overlays in Now, then taking the old
 * scene down and bringing the new one up. Changes of the main scene meet in ChangeMainScene, which
 * gets the edit of the stacks as a function. Overlays have their own paths, which also keep the
 * sorting order and settle the Exit that openers wait on. Each change first has to obtain the one
 * transition. The calls that return at once hand their task to LogFailure, and after ResetApp what
 * still runs ends as cancelled.
 */
#include "framework/scenes/SceneManager.h"

#include "engine/base/Checked.h"
#include "engine/base/CodeName.h"
#include "engine/canvas/Canvas.h"
#include "engine/graphics/Camera.h"
#include "engine/host/Engine.h"
#include "engine/tasks/Tasks.h"
#include "framework/application/BackManager.h"
#include "framework/application/BaseApplication.h"
#include "framework/logging/Log.h"
#include "framework/scenes/SceneLoadingProgress.h"
#include "framework/scenes/SceneTransition.h"
#include "framework/scenes/alerts/AlertManager.h"

#include <fmt/format.h>

namespace Kwex::Tamber {

// Serves both levels: the scenes of one stack, and the stacks themselves.
template <class List>
static void RemoveLast(List& list)
{
    if (list.empty())
        throw InvalidOperationError("There is no scene to take off the stack.");
    list.pop_back();
}

template <class List>
static void Append(List& list, const List& more)
{
    list.insert(list.end(), more.begin(), more.end());
}

static Ref<ISceneData> FirstOf(const SceneDataList& list)
{
    return list.empty() ? nullptr : list.front();
}

// Picks the destination named in the log, or null where there is none to name.
static Ref<ISceneData> TopOfFirst(const std::vector<SceneDataList>& stacks)
{
    return stacks.empty() || stacks.front().empty() ? nullptr : stacks.front().back();
}

static void RequireMainThread()
{
    if (!Scheduler::IsMainThread())
        throw InvalidOperationError("Alterações de cena (push, pop, replace) não podem ser feitos fora da main thread.");
}

void SceneManager::Describe(TypeBuilder<SceneManager>& type)
{
    type.Name("Kwex.Tamber.Engine.Scene.SceneManager");
    type.Base<Component>();
    type.Required("InputBlocker", &SceneManager::InputBlocker);
    type.Required("VisibleOverlayPrefab", &SceneManager::VisibleOverlayPrefab);
}
LIST_TYPE(SceneManager);

// Has to run once, before any navigation: StartFirstScene and the overlays use what is stored
// here. The persistent scene is set up directly, with neither data nor a result, since it isn't
// opened through a request.
SceneManager& SceneManager::Init(BaseApplication& application, AlertManager& mainAlertManager, BackManager& backManager,
    Camera& mainCamera, BaseScene& ddolScene)
{
    if (App)
        throw InvalidOperationError("SceneManager already initialized");
    Owner().Name = "SceneManager";
    App = application;
    MainAlertManager = mainAlertManager;
    Back = backManager;
    MainCamera = mainCamera;
    DdolScene = ddolScene;
    SetTransitioning(false);
    InputBlocker->SetCamera(mainCamera);
    ddolScene.Setup(SceneType::Scene, application, nullptr, nullptr, mainCamera, mainAlertManager);
    // The handler captures this, so the subscription is kept in a member and ended by ResetApp,
    // which OnDestroyed calls too.
    SceneLoaded = Scenes::Current().Loaded.Subscribe([this](Scene& scene, LoadMode mode) {
        Log::I(this, fmt::format("scene: {}, mode: {}", scene.Name(), mode == LoadMode::Single ? "Single" : "Additive"));
    });
    return *this;
}

// Runs the persistent scene through its appearing hooks one after another, so its loading is over
// before the first scene is asked for.
Task<> SceneManager::StartFirstScene(Ref<ISceneData> firstScene)
{
    for (const Hook hook : {&BaseScene::Load, &BaseScene::DidLoad, &BaseScene::WillAppear, &BaseScene::DidAppear})
        co_await UnlessReset(((*DdolScene).*hook)());
    PushStack(std::move(firstScene));
}

void SceneManager::Push(SceneDataList sceneDatas, Progress progress)
{
    const auto change = [sceneDatas](Stacks& stacks) { Append(Last(stacks), sceneDatas); };
    LogFailure(ChangeMainScene(change, nullptr, progress), FirstOf(sceneDatas)).Forget();
}

void SceneManager::Pop(Result result, Progress progress)
{
    // A stack that runs empty goes too, unless it is the last: {{A}, {B}} becomes {{A}} and shows
    // A. From {{A}} an empty stack is left, which ChangeMainScene refuses.
    const auto change = [](Stacks& stacks) {
        RemoveLast(Last(stacks));
        if (stacks.back().empty() && stacks.size() > 1)
            stacks.pop_back();
    };
    LogFailure(ChangeMainScene(change, result, progress), nullptr).Forget();
}

void SceneManager::Replace(SceneDataList sceneDatas, Progress progress)
{
    // Checked here as well as in ChangeMainScene, because what that throws ends in LogFailure and
    // wouldn't reach the caller.
    RequireReplace(FirstOf(sceneDatas));
    // Only the top entry gives way: {{A, B}} replaced with {C, D} becomes {{A, C, D}}, which shows
    // D and goes back to C.
    const auto change = [sceneDatas](Stacks& stacks) {
        RemoveLast(Last(stacks));
        Append(stacks.back(), sceneDatas);
    };
    LogFailure(ChangeMainScene(change, nullptr, progress), FirstOf(sceneDatas)).Forget();
}

void SceneManager::PushStacks(Stacks added, Progress progress)
{
    // The stacks below stay as they are: {{A, B}} with {{C}} added becomes {{A, B}, {C}}, and a
    // Pop from C returns to B.
    const auto change = [added](Stacks& stacks) { Append(stacks, added); };
    LogFailure(ChangeMainScene(change, nullptr, progress), TopOfFirst(added)).Forget();
}

void SceneManager::PopStack(Result result, Progress progress)
{
    // Drops the top stack whole: {{A, B}, {C, D}} becomes {{A, B}} and shows B.
    LogFailure(ChangeMainScene(RemoveLast<Stacks>, result, progress), nullptr).Forget();
}

void SceneManager::ReplaceStacks(Stacks added, Progress progress)
{
    RequireReplace(TopOfFirst(added));
    const auto change = [added](Stacks& stacks) {
        RemoveLast(stacks);
        Append(stacks, added);
    };
    LogFailure(ChangeMainScene(change, nullptr, progress), TopOfFirst(added)).Forget();
}

void SceneManager::ReplaceAll(SceneDataList sceneDatas, Result result)
{
    const auto change = [sceneDatas](Stacks& stacks) { stacks = {sceneDatas}; };
    LogFailure(ChangeMainScene(change, result, nullptr), TopOfFirst({sceneDatas})).Forget();
}

// The edit comes first and the old scene leaves only once there is something to show. The old
// scene has finished leaving before the new one is opened. A call during another transition ends
// here without a change.
Task<> SceneManager::ChangeMainScene(std::function<void(Stacks&)> change, Result result, Progress progress)
{
    RequireMainSceneChange();
    const Ref<Transition> transition = TryStartTransition();
    if (!transition)
        co_return;
    change(Now.SceneDataStack);
    // Thrown before the try, so this is logged but raises no MainSceneFailed.
    if (Now.SceneDataStack.empty() || Now.SceneDataStack.back().empty())
        throw InvalidOperationError("There is no scene on the stack to show.");
    const Request request{SceneType::Scene, Now.SceneDataStack.back().back(), result, false, progress};

    try {
        if (const Ref<BaseScene> old = TopScene()) {
            const std::string began = co_await BeginLeaving(old);
            const std::string finished = co_await FinishLeaving(old);
            LogDurations(*old, "Unload", {began, finished});
        }
        // Open brings the scene up within the transition; Announce follows once there is a
        // controller.
        co_await Announce(co_await Open(transition, request));
    } catch (const CancelledError&) {
        // A reset is no failure of the scene, so MainSceneFailed stays silent.
        throw;
    } catch (...) {
        MainSceneFailed(request.Data);
        throw;
    }
}

Task<> SceneManager::ShowOverlay(Ref<ISceneData> data, bool withVisibleOverlay)
{
    const Ref<BaseScene> overlay = co_await OpenOverlay(data, withVisibleOverlay);
    co_await overlay->Exited();
}

void SceneManager::DismissOverlay()
{
    const Ref<BaseScene> overlay = Last(Now.OverlayScenes);
    // Cancelled before the closing starts, so that the TrySet in PopOverlayAsync comes too late to
    // tell the opener of a normal exit.
    overlay->Exit.TryCancel();
    LogFailure(CloseOverlay(overlay), nullptr).Forget();
}

bool SceneManager::MayDismissOverlays() const
{
    // Also true where no overlay is open.
    return std::ranges::all_of(Now.OverlayScenes, &BaseScene::MayBeDismissed);
}

bool SceneManager::HasScene(std::string_view sceneName)
{
    return bool(Engine::Current().Folders.Find(Scenes::KeyOf(sceneName)));
}

// Throws during a transition, where other calls are dropped, because the caller waits for a
// controller and there would be none to return.
Task<Ref<BaseScene>> SceneManager::OpenOverlay(Ref<ISceneData> data, bool withVisibleOverlay, Progress progress)
{
    const Ref<Transition> transition = TryStartTransition();
    if (!transition)
        throw InvalidOperationError(std::string(TransitionIsRunning));
    const Ref<BaseScene> below = TopScene();
    if (!below)
        throw InvalidOperationError("An overlay needs a main scene below it.");
    // Adds the space of the scene below, which PopOverlayAsync subtracts again. From 0, a main
    // scene that needs 1 puts the first overlay at 1; if that needs 3, the next stands at 4. A
    // scene therefore has to answer the same at opening and closing, or the order drifts.
    Now.SortingOrder += below->SortingOrderRequiredSpace();
    GiveBackKeyTo(nullptr);

    const Request request{SceneType::Overlay, data, nullptr, withVisibleOverlay, progress};
    const Opened opened = co_await Open(transition, request);
    co_await Announce(opened);
    // The scene below may have gone while the overlay appeared, for instance by a reset.
    if (below->IsAlive())
        co_await UnlessReset(below->OnOverlayEnter());
    co_return opened.Controller;
}

void SceneManager::PopOverlay(Result result)
{
    LogFailure(PopOverlayAsync(std::move(result)), nullptr).Forget();
}

Task<> SceneManager::PopOverlayAsync(Result result)
{
    RequireMainThread();
    const Ref<Transition> transition = TryStartTransition();
    if (!transition)
        co_return;
    // The overlay has to be off the list before TopScene is asked, or that would return the
    // overlay itself.
    const Ref<BaseScene> overlay = TakeTopOverlay();
    const Ref<BaseScene> below = TopScene();
    Now.SortingOrder -= below->SortingOrderRequiredSpace();
    const std::string began = co_await BeginLeaving(overlay);

    // Set before the unload, which removes the objects: OnRemoved would otherwise cancel Exit and
    // the opener would never see a normal end.
    overlay->IsClosing = true;
    try {
        co_await UnlessReset(Scenes::Current().Unload(Ref<Scene>(overlay->Owner().HomeScene())));
        // The transition ends before DidDisappear and OnOverlayExit, so these hooks may navigate.
        transition->End();
        ReturnToTopScene();
        const std::string finished = co_await FinishLeaving(overlay);

        // Stored before OnOverlayExit is called, since that is where the scene below looks for it.
        below->OverlaySceneDataResult = result;
        const Task<> notice = below->IsAlive() ? below->OnOverlayExit() : CompletedTask();
        overlay->Exit.TrySet(); // only now, so that the opener finds the scene below awake again
        co_await UnlessReset(notice);
        LogDurations(*overlay, "Unload", {began, finished});
    } catch (...) {
        // Whatever went wrong, the overlay is gone, and nobody may be left waiting for that.
        WasReset ? overlay->Exit.TryCancel() : overlay->Exit.TrySet();
        throw;
    }
}

Task<> SceneManager::CloseOverlay(Ref<BaseScene> overlay, Result result)
{
    // Also true once the overlay has been closed by someone else, or this wait would never end.
    const std::function<bool()> isUncovered
        = [this, overlay] { return TopScene() == overlay || !Contains(Now.OverlayScenes, overlay); };
    co_await WhenIdle(isUncovered);
    // Asked again after the wait, as PopOverlayAsync closes whatever is on top and could take
    // another overlay.
    if (Contains(Now.OverlayScenes, overlay))
        co_await PopOverlayAsync(result);
}

void SceneManager::ReplaceOverlay(Ref<ISceneData> overlayData, bool withVisibleOverlay, Progress progress)
{
    LogFailure(SwapOverlay(overlayData, withVisibleOverlay, progress), overlayData).Forget();
}

// The sorting order is left alone, as the scene below stays the same. The old overlay has its
// leaving hooks and its Exit before the new one opens, but its objects are unloaded only after
// that, so that it can come back.
Task<> SceneManager::SwapOverlay(Ref<ISceneData> data, bool withVisibleOverlay, Progress progress)
{
    const Ref<Transition> transition = TryStartTransition();
    if (!transition)
        co_return;
    const Ref<BaseScene> old = TakeTopOverlay();
    const Ref<Scene> oldScene(old->Owner().HomeScene());
    const std::string began = co_await BeginLeaving(old);
    const std::string finished = co_await FinishLeaving(old);
    LogDurations(*old, "Unload", {began, finished});
    old->Exit.TrySet();
    old->Exit = {}; // it comes back if the new one fails to open

    const Request request{SceneType::Overlay, data, nullptr, withVisibleOverlay, progress};
    const Task<> appearing = Announce(co_await Open(transition, request));

    // Not only after the new one's DidAppear, which may take for ever or fail.
    const Task<> unloading = Scenes::Current().Unload(oldScene);
    old->Exit.TrySet();
    co_await appearing;
    co_await unloading;
}

// Takes it out of Now at once; a failed transition puts the list back.
Ref<BaseScene> SceneManager::TakeTopOverlay()
{
    if (Now.OverlayScenes.empty())
        throw InvalidOperationError("No overlay is open.");
    Ref<BaseScene> top = std::move(Now.OverlayScenes.back());
    Now.OverlayScenes.pop_back();
    return top;
}

void SceneManager::RequireMainSceneChange() const
{
    RequireMainThread();
    if (!Now.OverlayScenes.empty())
        throw InvalidOperationError("Não pode carregar cena em cima de overlays.");
}

// Logs the error itself, since it goes straight to the caller and past LogFailure. The default
// operation is the place of the call, so the log names the method that was asked.
void SceneManager::RequireReplace(const Ref<ISceneData>& destination, Log::Place operation) const
{
    try {
        RequireMainSceneChange();
    } catch (...) {
        const InvalidOperationError error = SceneChangeError(std::current_exception(), destination);
        Log::E(this, std::make_exception_ptr(error), operation);
        throw error;
    }
}

// Swallows cancellation and logs any other error, so that its callers can forget the task.
Task<> SceneManager::LogFailure(Task<> change, Ref<ISceneData> destination, Log::Place operation)
{
    try {
        co_await change;
    } catch (const CancelledError&) {
    } catch (...) {
        Log::E(this, SceneChangeError(std::current_exception(), destination), operation);
    }
}

InvalidOperationError SceneManager::SceneChangeError(const std::exception_ptr& cause, const Ref<ISceneData>& destination) const
{
    std::string way;
    // The current scene is read on the main thread only, as this also reports calls made from
    // another thread. Without one, the destination is left out too.
    if (const Ref<BaseScene> current = Scheduler::IsMainThread() ? TopScene() : nullptr) {
        way = "cena atual " + current->SceneData()->SceneName();
        if (destination)
            way += ", cena destino, " + destination->SceneName();
    }
    return InvalidOperationError(fmt::format("Excecão ao trocar de cena, {}: {}", way, MessageOf(cause)));
}

void SceneManager::ThrowWrongOverlay(const BaseScene& opened, const std::type_info& requested)
{
    throw InvalidOperationError(
        fmt::format("Tipo da cena do overlay aberto não é a mesma do requisitado.Atual: {}, requisitado: {}",
            ShortCodeNameOf(typeid(opened)), ShortCodeNameOf(requested)));
}

// Looks again once a frame, and returns without waiting a frame where it is already idle. A reset
// wins even if the condition holds.
Task<> SceneManager::WhenIdle(std::function<bool()> condition)
{
    while (!WasReset && (Transitioning || (condition && !condition())))
        co_await NextFrame();
    if (WasReset)
        throw CancelledError();
}

Ref<BaseScene> SceneManager::TopScene() const
{
    const Ref<BaseScene>& top = Now.OverlayScenes.empty() ? MainScene : Now.OverlayScenes.back();
    // A top scene whose objects have gone gives null, not the scene below it.
    return top && top->IsAlive() ? top : nullptr;
}

/// The persistent one, the main one, then the overlays from the top down.
std::vector<Ref<BaseScene>> SceneManager::OpenScenes() const
{
    std::vector<Ref<BaseScene>> scenes{Ref<BaseScene>(DdolScene.Get()), MainScene};
    scenes.insert(scenes.end(), Now.OverlayScenes.rbegin(), Now.OverlayScenes.rend());
    // MainScene is null before the first scene, and a scene may have lost its objects while it is
    // still listed.
    std::erase_if(scenes, [](const Ref<BaseScene>& scene) { return !scene || !scene->IsAlive(); });
    return scenes;
}

// Starts the hook on all of them before waiting for any, so a slow scene doesn't hold up the
// others. The list is a copy, so a hook may close an overlay without disturbing the loop. Before
// the first main scene nobody is told, not even the persistent scene.
Task<> SceneManager::TellOpenScenes(Hook hook)
{
    std::vector<Task<>> started;
    if (MainScene)
        for (const Ref<BaseScene>& scene : OpenScenes())
            started.push_back(((*scene).*hook)());
    return WhenAll(std::move(started));
}

void SceneManager::ResetApp()
{
    // Set first, because WhenIdle and the error path of PopOverlayAsync read it to tell a reset
    // from a normal end.
    WasReset = true;
    SceneLoaded.End();
    // Cuts the loading screen off from the load, so that a later ActivateScene can't undo the ban
    // below.
    if (CurrentProgress)
        CurrentProgress->SetAsyncOperation(nullptr);
    if (CurrentLoad)
        CurrentLoad->AllowActivation = false; // or it would take the place of the start scene
    CurrentProgress = nullptr;
    CurrentLoad = nullptr;
    Now = {};
    MainScene = nullptr;
    BackKeyOwner = nullptr;
}

} // namespace Kwex::Tamber
