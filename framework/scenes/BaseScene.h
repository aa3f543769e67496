#pragma once
#include "framework/application/IManager.h"
#include "framework/phone/ports/IBackListener.h"
#include "framework/scenes/SceneData.h"
#include "framework/services/IService.h"

namespace Orbis {
class Camera;
class Canvas;
class Graphic;
} // namespace Orbis

namespace Kwex::Tamber {

class AlertManager;
class BaseApplication;
class SceneManager;

/// The controller of a screen or overlay: one on a top object of its scene, which also has exactly one canvas there.
///
/// The scene manager waits for each hook. Load to WillAppear, and WillDisappear, run inside the transition, where further
/// navigation is dropped; from DidAppear on the scene may navigate. A closed overlay gets DidDisappear after its objects are
/// gone: its own members can still be read, nothing else.
class BaseScene : public Component, public IBackListener, public IServiceProvider, public IManagerProvider {
public:
    static void Describe(TypeBuilder<BaseScene>& type);

    using IManagerProvider::GetManager;
    using IServiceProvider::GetService;
    Ref<IService> GetService(const std::type_info& type) const final;

    /// The application's, but for the AlertManager: each scene has its own, whose alerts go with it.
    ObjectRef<Component> GetManager(const std::type_info& type) const final;

    template <std::derived_from<Component> T>
    ObjectRef<T> GetPersistentObject() const
    {
        return PersistentObjectOf(typeid(T)).template As<T>();
    }

    void OpenUrl(const std::string& url) const;

    /// Set up, and so ready for all of the above and below.
    bool DidInit() const { return IsSetUp; }

    /// From the start of its DidAppear.
    bool HasArrived() const { return IsThere; }

    BaseApplication& GetApplication() const;
    SceneType GetSceneType() const { return Kind; }
    const Ref<ISceneData>& SceneData() const { return Data; }
    Canvas& GetCanvas() const;
    ObjectRef<Camera> MainCamera() const { return ApplicationCamera; }
    bool UseCustomCamera() const { return bool(CustomCamera); }

    /// The backdrop of an overlay that was opened with one.
    ObjectRef<Graphic> CanvasBackgroundImage() const { return Backdrop; }

    /// What the screen above handed over when it was popped. Null where that is nothing, or no T.
    template <class T>
    Ref<T> TryGetSceneDataResult() const
    {
        return SceneDataResult.As<T>();
    }

    /// The same for the overlay that closed last above this scene.
    template <class T>
    Ref<T> TryGetOverlaySceneDataResult() const
    {
        return OverlaySceneDataResult.As<T>();
    }

    /// How many sorting orders, from its canvas's own on, an overlay above leaves to this scene.
    virtual int SortingOrderRequiredSpace() const { return 1; }

    /// Whether something more pressing may close this overlay. Not one that can only end in a restart.
    virtual bool MayBeDismissed() const { return true; }

    void OnBackClick() override {}

    /// Takes the main camera's place while this screen shows.
    ObjectRef<Camera> CustomCamera;

protected:
    virtual Task<> Load();
    virtual Task<> DidLoad();
    virtual Task<> WillAppear();
    virtual Task<> DidAppear();
    virtual Task<> DidPause();
    virtual Task<> DidResume();
    virtual Task<> WillDisappear();
    virtual Task<> DidDisappear();

    /// Once the overlay above has appeared. For one that closes itself in DidAppear, that is after OnOverlayExit.
    virtual Task<> OnOverlayEnter();
    virtual Task<> OnOverlayExit();

    /// Of an overlay: ends when it has closed and the scene below has been told; as cancelled where it goes in another way.
    Task<> Exited() const { return Exit.Task(); }

private:
    friend class SceneManager;

    void OnRemoved() final;
    void Setup(SceneType type, BaseApplication& application, Ref<ISceneData> data, Ref<ISceneDataResult> result,
        Camera& mainCamera, const AlertManager& mainAlertManager);
    ObjectRef<Canvas> FindRootCanvas() const;
    ObjectRef<Component> PersistentObjectOf(const std::type_info& type) const;

    Ref<ISceneData> Data;
    Ref<ISceneDataResult> SceneDataResult;
    Ref<ISceneDataResult> OverlaySceneDataResult;
    ObjectRef<BaseApplication> App;
    ObjectRef<AlertManager> OwnAlerts;
    ObjectRef<Canvas> RootCanvas;
    ObjectRef<Graphic> Backdrop;
    ObjectRef<Camera> ApplicationCamera;
    TaskSource<> Exit;
    SceneType Kind = SceneType::Scene;
    bool IsSetUp = false;
    bool IsThere = false;
    bool IsClosing = false; // the scene manager sees to Exit, after the objects have gone
};

/// A scene that knows the class of its data. Describe the class below it with `type.Base<Base>()`.
template <class TData, std::derived_from<BaseScene> Base = BaseScene>
class BaseSceneOf : public Base {
public:
    /// Throws where the scene was opened with data of another class.
    Ref<TData> SceneData() const
    {
        const Ref<ISceneData>& any = BaseScene::SceneData();
        Ref<TData> typed = any.As<TData>();
        if (any && !typed)
            throw InvalidOperationError(
                "The scene " + any->SceneName() + " was opened with data of another class than it takes.");
        return typed;
    }
};

} // namespace Kwex::Tamber
