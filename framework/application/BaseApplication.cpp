/*
 * Carries the program from start-up to reset: it gathers services, managers and boot steps, starts
 * the first scene, hands on pause and resume, and on request takes everything down and loads the
 * start scene again. StartApp needs the back and scene managers, and services can be looked up
 * only once their registration is closed. Reset and OnDestroyed both lead to Shutdown, which does
 * its work once; ReleaseServices then lets go of services and bootables.
 */
#include "framework/application/BaseApplication.h"

#include "engine/assets/Assets.h"
#include "engine/assets/Scenes.h"
#include "engine/base/Checked.h"
#include "engine/base/Finally.h"
#include "engine/canvas/Canvas.h"
#include "engine/host/Engine.h"
#include "engine/input/EventSystem.h"
#include "engine/tasks/Tasks.h"
#include "framework/application/BackManager.h"
#include "framework/locale/CultureHandler.h"
#include "framework/logging/Log.h"
#include "framework/phone/ports/AddressOpener.h"
#include "framework/scenes/SceneManager.h"

#include <fmt/format.h>

#include <cctype>

namespace Kwex::Tamber {

/// By the house rule for their names: the language has no other mark for one.
static bool IsInterface(const std::type_info& type)
{
    const std::string name = ShortCodeNameOf(type);
    return name.size() > 1 && name[0] == 'I' && std::isupper(static_cast<unsigned char>(name[1]));
}

void BaseApplication::Describe(TypeBuilder<BaseApplication>& type)
{
    type.Name("Kwex.Tamber.Engine.BaseApplication");
    type.Base<Component>();
    type.Base<IHostedApplication>();
}

// The lambda puts off the call of OnBootError, which is pure virtual here and cannot be reached
// until the derived class is built.
BaseApplication::BaseApplication()
    : Boot(MakeRef<BootEngine>([this](CallbackResponse response, BootState state) { return OnBootError(response, state); }))
{
}

void BaseApplication::OnCreated()
{
    if (Live)
        Live->Owner().DestroyNow();
    Live = *this;
    Scenes::Current().KeepAcrossLoads(Owner());
    Owner().Name = ObjectName;
    // Held until StartApp, so that a pause during the start-up is not handed on.
    InitialSkipPauseKey = SkipPause();
}

BaseApplication& BaseApplication::Init(Ref<CultureHandler> cultureHandler, Ref<InputActions> inputActions)
{
    Culture = std::move(cultureHandler);
    Culture->UseInvariantCulture(UseInvariantCulture());
    Owner().AddChild("EventSystem").Add<EventSystem>().SetActions(std::move(inputActions));
    return *this;
}

void BaseApplication::AddService(const std::type_info& type, const Ref<IService>& service)
{
    if (AllServicesRegistered)
        throw InvalidOperationError("Janela de registro de serviços finalizada.");
    if (!service)
        throw ArgumentError("No service was given for " + CodeNameOf(type) + ".");
    Services.Add(type, service);
    // One object may be registered under several interfaces, yet is told to shut down once.
    if (const auto listener = service.As<IShutdownListener>(); listener && !Contains(ShutdownListeners, listener))
        ShutdownListeners.push_back(listener);
    // Boot steps find their owner by the type it was registered under, not by its own class.
    if (const auto bootable = service.As<IBootable>())
        Bootables.Add(type, bootable);
}

void BaseApplication::AddManager(const std::type_info& type, Component& manager)
{
    Managers.Add(type, manager);
    if (const auto bootable = Ref<Component>(&manager).As<IBootable>())
        Bootables.Add(type, bootable);
}

void BaseApplication::SetSceneManager(SceneManager& sceneManager)
{
    Navigation = sceneManager;
}

Ref<IService> BaseApplication::GetService(const std::type_info& type) const
{
    if (!AllServicesRegistered)
        throw InvalidOperationError("Os serviços não estão disponíveis antes do boot.");
    if (const Ref<IService>* const service = Services.Find(type))
        return *service;
    throw NotFoundError(
        fmt::format("O serviço '{}' {}.", CodeNameOf(type), IsInterface(type) ? "não foi registrado" : "não é uma interface"));
}

Task<> BaseApplication::StartApp(Ref<ISceneData> firstScene)
{
    SetupBoot();
    GetManager<BackManager>()->Register(*this);
    InitialSkipPauseKey->Unskip();
    co_await GetManager<SceneManager>()->StartFirstScene(std::move(firstScene));
}

Task<> BaseApplication::StartBoot(BootState phase, Ref<IBootListener> listener)
{
    co_await Boot->Run(phase, std::move(listener));
    if (phase != BootState::PosConsent)
        co_return;
    // Set first, so that HasBooted already answers true inside OnBootFinished.
    IsBootFinished = true;
    OnBootFinished(Boot->TotalBootTime());
}

void BaseApplication::OpenUrl(const std::string& url)
{
    // A key for a pause that never comes would swallow the next real one.
    const Ref<IAddressOpener> opener = GetPort<IAddressOpener>();
    if (opener->Open(url) && opener->PausesTheGame())
        SkipPauseOnce();
}

void BaseApplication::UnRegisterPauseListener(Ref<IPauseListener> listener)
{
    if (!HasShutDown) // the list was emptied before the screens that are on it go
        Pauses.Unregister(listener);
}

Ref<ISkipPauseKey> BaseApplication::SkipPause(std::source_location caller)
{
    return Pauses.Skip(caller);
}

void BaseApplication::GiveBackKey(IBackListener& listener, Canvas& canvas)
{
    if (const auto back = Owner().FindBelow<BackManager>()) // it comes after the services
        back->Register(listener, canvas);
}

void BaseApplication::OnPaused(bool isPaused)
{
    Log::I(this, fmt::format("{} absoluteUrl: '{}'", isPaused ? "Pausing" : "Resuming", AbsoluteUrl));
    // Read before the once-only keys go, or the resume that belongs to a skipped pause would be
    // handed on. With SkipPauseOnce, the pause leaves the key in place and the resume uses it up.
    const bool isSkipped = Pauses.AreSkipped();
    if (!isPaused)
        Pauses.ReleaseSkipOnceKeys();
    if (isSkipped)
        return;
    std::vector<Task<>> started{isPaused ? DidPause() : DidResume()};
    Pauses.Tell(isPaused, started);
    if (Navigation)
        started.push_back(isPaused ? Navigation->DidPause() : Navigation->DidResume());
    WhenAll(std::move(started)).Forget();
}

void BaseApplication::ResetApp()
{
    if (!Scheduler::IsMainThread()) {
        const InvalidOperationError error("Reset app não podem ser realizado fora da main thread.");
        Log::E(this, std::make_exception_ptr(error));
        throw error;
    }
    // A second request while one is under way is dropped. The flag is set only on a living
    // application.
    if (IsAlive() && !std::exchange(ResettingApp, true))
        Reset().Forget();
}

Task<> BaseApplication::Reset()
{
    co_await NextPost(); // whoever asked is still in the middle of something
    // Each wait gives others the chance to destroy the application, so its life is checked after
    // both.
    if (!IsAlive())
        co_return;
    co_await Shutdown();
    if (!IsAlive())
        co_return;
    Culture->RestoreOriginalCulture();

    // Within one call, and the screens first: none of them ever runs, or says farewell, without its application.
    Scenes& scenes = Scenes::Current();
    // Copied, since destroying roots may change the engine's list; a root can also have gone with
    // one destroyed before it.
    for (const Ref<Scene>& scene : std::vector(scenes.All()))
        for (const ObjectRef<SceneObject>& root : scene->RootObjects())
            if (root)
                root->DestroyNow();
    Owner().DestroyNow();
    // OnDestroyed has only put the release off until after a wait, but the services must be gone
    // before the start scene loads.
    ReleaseServices();
    Assets::Current().UnloadUnused();
    scenes.LoadNow(std::string(StartSceneName));
}

Task<> BaseApplication::Shutdown()
{
    // The flag goes up before the first wait, so that OnDestroyed, coming in the middle of a
    // reset's shutdown, does not start a second.
    if (std::exchange(HasShutDown, true))
        co_return;

    // First, so that nothing takes the failures that the shutdown causes for a reason to try again or to show an error.
    Boot->Stop();
    if (SceneManager* const navigation = Navigation.Readable())
        navigation->ResetApp();

    for (const Ref<IShutdownListener>& listener : std::exchange(ShutdownListeners, {}))
        Guard([&] { listener->Shutdown(); });
    if (Utils)
        Guard([this] { Utils->Shutdown(); });
    // A failure here is reported and goes no further, so the pause list is still cleared and a
    // reset carries on.
    try {
        co_await WillDestroyApp();
    } catch (...) {
        Console::Report(std::current_exception());
    }
    Pauses.Clear();
}

// After a reset's shutdown the call returns at once; otherwise the shutdown starts here. The key
// is let go too, as StartApp may never have run.
void BaseApplication::OnDestroyed()
{
    Shutdown().Forget();
    InitialSkipPauseKey->Unskip();
    ReleaseServicesSoon().Forget();
}

/// What lives below this object parts after it, and may still ask for services. Also where the engine ends first.
Task<> BaseApplication::ReleaseServicesSoon()
{
    const Finally release([this] { ReleaseServices(); });
    co_await NextPost();
}

/// The services own this object in turn, so it must let go of them.
void BaseApplication::ReleaseServices()
{
    Pauses.Clear();
    Utils.reset();
    Bootables.Clear();
    Services.Clear();
}

// The hooks return a finished task, so that whoever awaits one without an override goes straight
// on.
Task<> BaseApplication::SceneWillLoad(Ref<BaseScene>)
{
    return CompletedTask();
}
Task<> BaseApplication::SceneWillAppear(Ref<BaseScene>)
{
    return CompletedTask();
}
Task<> BaseApplication::SceneDidAppear(Ref<BaseScene>)
{
    return CompletedTask();
}
Task<> BaseApplication::SceneWillDisappear(Ref<BaseScene>)
{
    return CompletedTask();
}
Task<> BaseApplication::SceneDidDisappear(Ref<BaseScene>)
{
    return CompletedTask();
}
Task<> BaseApplication::DidPause()
{
    return CompletedTask();
}
Task<> BaseApplication::DidResume()
{
    return CompletedTask();
}
// Runs after the shutdown listeners; in a reset the services can still be looked up until it ends.
Task<> BaseApplication::WillDestroyApp()
{
    return CompletedTask();
}

} // namespace Kwex::Tamber
