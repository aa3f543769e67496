#pragma once
#include "engine/assets/AssetRef.h"
#include "framework/application/BootEngine.h"
#include "framework/application/IManager.h"
#include "framework/application/PauseListeners.h"
#include "framework/application/Registry.h"
#include "framework/phone/ports/IBackListener.h"
#include "framework/phone/ports/IHostedApplication.h"
#include "framework/services/ServiceUtils.h"

namespace Orbis {
class InputActions;
}

namespace Kwex::Tamber {

class BaseScene;
class CultureHandler;
class ISceneData;
class SceneManager;

/// The one object that outlives all scenes. Everything else is found through its registries; it holds the boot list, hands
/// on pause and resume, and starts the program anew on request. Main thread only.
class BaseApplication : public Component,
                        public IBackListener,
                        public IServiceProvider,
                        public IManagerProvider,
                        public IHostedApplication,
                        public IBaseApplicationServiceHandler {
    template <class Method>
    struct Declaring;
    template <class Signature, class Class>
    struct Declaring<Signature Class::*> {
        using Type = Class;
    };

public:
    static constexpr std::string_view ObjectName = "KwexApplication";
    static constexpr std::string_view DdolSceneRootName = "Ddol";
    static constexpr std::string_view StartSceneName = "Bootstrapper";

    static void Describe(TypeBuilder<BaseApplication>& type);

    /// Absent before the start-up, and for a moment in each reset.
    static ObjectRef<BaseApplication> Instance() { return Live; }

    // What the start-up calls, in this order.

    /// Without actions the event system takes the engine's own.
    BaseApplication& Init(Ref<CultureHandler> cultureHandler, Ref<InputActions> inputActions);
    void SetTamberSettings(Ref<ITamberSettings> settings) { Settings = std::move(settings); }
    void SetServiceUtils(ServiceUtils utils) { Utils = std::move(utils); }

    /// Name the interface: `RegisterService<ITextService>(MakeRef<TextService>(utils))`.
    template <std::derived_from<IService> T>
    void RegisterService(std::type_identity_t<Ref<T>> service)
    {
        AddService(typeid(T), service);
    }
    void ServicesRegistrationFinished() { AllServicesRegistered = true; }
    bool HasServices() const { return AllServicesRegistered; }

    template <std::derived_from<IManager> T>
    T& RegisterManager(T& manager)
    {
        AddManager(typeid(T), manager);
        return manager;
    }
    void SetSceneManager(SceneManager& sceneManager);

    template <std::derived_from<Component> T>
    T& RegisterPersistentObject(T& object)
    {
        PersistentObjects.Add(typeid(T), object);
        return object;
    }

    /// Ends when the first scene has been asked for; that scene runs the boot.
    Task<> StartApp(Ref<ISceneData> firstScene);

    // Look-ups. Services can be had only after all are registered, the others at any time.

    using IManagerProvider::GetManager;
    using IServiceProvider::GetService;
    Ref<IService> GetService(const std::type_info& type) const final;
    ObjectRef<Component> GetManager(const std::type_info& type) const final { return Managers.Get(type); }

    template <std::derived_from<Component> T>
    ObjectRef<T> GetPersistentObject() const
    {
        return GetPersistentObject(typeid(T)).template As<T>();
    }
    ObjectRef<Component> GetPersistentObject(const std::type_info& type) const { return PersistentObjects.Get(type); }

    const Ref<ITamberSettings>& GetTamberSettings() const { return Settings; }

    // The boot. A phase ends as cancelled where the application is reset meanwhile.

    Task<> StartBoot(BootState phase, Ref<IBootListener> listener);
    int BootablesSize(BootState phase) const { return Boot->Size(phase); }
    bool HasBooted() const { return IsBootFinished; }

    /// Ends all scenes and services and loads the start scene again, a moment after the call.
    void ResetApp() final;
    bool IsResetting() const { return ResettingApp; }

    /// The pause and resume that leaving for the browser causes are not handed on.
    void OpenUrl(const std::string& url) final;

    void RegisterPauseListener(Ref<IPauseListener> listener) final { Pauses.Register(std::move(listener)); }
    void UnRegisterPauseListener(Ref<IPauseListener> listener) final;
    [[nodiscard]] Ref<ISkipPauseKey> SkipPause(std::source_location caller = std::source_location::current()) final;
    void SkipPauseOnce(std::source_location caller = std::source_location::current()) final { Pauses.SkipOnce(caller); }

    /// The bottom of the back stack.
    void OnBackClick() override {}

    SceneObject& Home() final { return Owner(); }
    void GiveBackKey(IBackListener& listener, Canvas& canvas) final;
    void OnLinkOpened(const std::string& link) final { AbsoluteUrl = link; }
    void OnAddressCopied() override {}

    // The scene manager waits for each of these.
    virtual Task<> SceneWillLoad(Ref<BaseScene> scene);
    virtual Task<> SceneWillAppear(Ref<BaseScene> scene);
    virtual Task<> SceneDidAppear(Ref<BaseScene> scene);
    virtual Task<> SceneWillDisappear(Ref<BaseScene> scene);
    virtual Task<> SceneDidDisappear(Ref<BaseScene> scene);

    /// The link that opened the program; empty if none did.
    std::string AbsoluteUrl;

protected:
    BaseApplication();

    /// Whether numbers and dates are formatted the same whatever the device's language.
    virtual bool UseInvariantCulture() const { return true; }

    /// Fills the boot list: `AddLaunchBootable(CreateBootObject<&ITextService::LoadStrings>())`.
    virtual void SetupBoot() = 0;

    /// When it ends, the failed step runs again.
    virtual Task<> OnBootError(CallbackResponse response, BootState bootState) = 0;
    virtual void OnBootFinished(TimeSpan /*elapsed*/) {}

    virtual Task<> DidPause();
    virtual Task<> DidResume();
    virtual Task<> WillDestroyApp();

    /// A registered service or manager that is an IBootable.
    template <class T>
    Ref<T> GetBootable() const
    {
        return Bootables.Get(typeid(T)).template As<T>();
    }

    /// Name `Registered` where the method is declared by a base of the interface that its owner is registered under.
    template <auto Method, class Registered = typename Declaring<decltype(Method)>::Type>
    Ref<BootObject> CreateBootObject() const
    {
        return MakeRef<BootObject>(BootObject::Work::Of<Method>(GetBootable<Registered>()));
    }

    /// Runs beside the steps that follow it. Unless `manualCheck`, the end of PosConsent waits for it.
    template <auto Method, class Registered = typename Declaring<decltype(Method)>::Type>
    Ref<BootObject> CreateParallelizedBootObject(bool manualCheck = false)
    {
        const Ref<BootObject> step = MakeRef<ParallelizedBootObject>(BootObject::Work::Of<Method>(GetBootable<Registered>()));
        if (!manualCheck)
            Boot->JoinAtTheEnd(step);
        return step;
    }

    void AddLaunchBootable(Ref<BootObject> step) { Boot->Add(BootState::Launch, std::move(step)); }
    void AddPreConsentBootable(Ref<BootObject> step) { Boot->Add(BootState::PreConsent, std::move(step)); }
    void AddPosConsentBootable(Ref<BootObject> step) { Boot->Add(BootState::PosConsent, std::move(step)); }

private:
    void OnCreated() final;
    void OnPaused(bool isPaused) final;
    void OnDestroyed() final;

    void AddService(const std::type_info& type, const Ref<IService>& service);
    void AddManager(const std::type_info& type, Component& manager);
    Task<> Reset();
    Task<> Shutdown();
    Task<> ReleaseServicesSoon();
    void ReleaseServices();

    inline static ObjectRef<BaseApplication> Live;

    Ref<CultureHandler> Culture;
    Ref<ITamberSettings> Settings;
    std::optional<ServiceUtils> Utils;
    Registry<Ref<IService>> Services;
    Registry<ObjectRef<Component>> Managers;
    Registry<ObjectRef<Component>> PersistentObjects;
    Registry<Ref<IBootable>> Bootables;
    std::vector<Ref<IShutdownListener>> ShutdownListeners;
    PauseListeners Pauses;
    Ref<ISkipPauseKey> InitialSkipPauseKey;
    ObjectRef<SceneManager> Navigation;
    Ref<BootEngine> Boot;
    bool AllServicesRegistered = false;
    bool IsBootFinished = false;
    bool ResettingApp = false;
    bool HasShutDown = false;
};

} // namespace Kwex::Tamber
