#pragma once
#include "engine/assets/Templates.h"
#include "framework/application/BaseApplication.h"
#include "framework/scenes/alerts/AlertManager.h"
#include "framework/scenes/tooltips/TooltipManager.h"

namespace Orbis {
class Camera;
}

namespace Kwex::Tamber {

class AppSettings;
class CultureHandler;

/// The component of the start scene. When it starts it builds the running program in one fixed order, and the game fills in
/// the hooks below, which stand in that order. A failure ends the start-up where it is, and goes to the log.
class BaseBootstrapper : public Component {
public:
    static void Describe(TypeBuilder<BaseBootstrapper>& type);

    /// Throws where two values of the game's service code enumerations are the same. For a test; the start-up doesn't ask.
    void VerifyServiceCodeEnums() const;

protected:
    virtual const Type& ApplicationType() const = 0;
    virtual const Type& DdolSceneType() const = 0;
    virtual void Setup() = 0;
    virtual Ref<ICrypto> GetCrypto() = 0;
    virtual HttpHeaders GetApiCallerFixedHeaders() { return {}; }
    virtual std::vector<Ref<IDatabaseMigration>> GetDatabaseMigrations() = 0;
    virtual PluginManagerMap GetPluginManagers() = 0;
    virtual Ref<IBaseApplicationService> RegisterServices(const ServiceUtils& utils) = 0;
    virtual void SetupConcreteManagers() = 0;
    virtual void RegisterAlertControllers() {}
    virtual void RegisterTooltipControllers() {}
    virtual void SetupPersistentObjects(BaseScene& /*ddolScene*/) {}
    virtual Ref<ISceneData> GetFirstSceneData() = 0;

    virtual std::vector<const Type*> GetServiceCodeEnumTypes() const = 0;

    /// Builds the service and registers it under the interface: `RegisterService<ITextService, TextService>(utils)`.
    template <class Interface, class Service, class... Arguments>
    Ref<Service> RegisterService(Arguments&&... arguments)
    {
        const Ref<Service> service = MakeRef<Service>(std::forward<Arguments>(arguments)...);
        App->RegisterService<Interface>(service);
        return service;
    }

    /// A copy of the template, which has a T on its top object, on the persistent canvas.
    template <class T>
    T& RegisterPersistentObject(const Template& prefab, const BaseScene& ddolScene)
    {
        return App->RegisterPersistentObject(*InstantiateOn(ddolScene, prefab).template Find<T>());
    }

    template <class T>
    void RegisterAlertControllerPrefab(Template prefab)
    {
        App->GetManager<AlertManager>()->RegisterAlertControllerPrefab<T>(std::move(prefab));
    }

    template <class T>
    void RegisterTooltipControllerPrefab(Template prefab)
    {
        App->GetManager<TooltipManager>()->RegisterTooltipControllerPrefab<T>(std::move(prefab));
    }

    ObjectRef<BaseApplication> App;
    Ref<Tamber::AppSettings> AppSettings;
    Ref<ITamberSettings> TamberSettings;
    Ref<Tamber::CultureHandler> CultureHandler;

private:
    void OnCreated() final;
    void OnStarted() final;

    static SceneObject& InstantiateOn(const BaseScene& scene, const Template& prefab);
    Task<> StartUp();
    void CreateApplication();
    Camera& CreateMainCamera();
    void SetupAppSettings();
    BaseScene& SetupDdolScene(Camera& mainCamera);
    Task<> SetupAllServices();
    void SetupManagers(BaseScene& ddolScene, Camera& mainCamera);

    AssetRef<InputActions> InputActionAsset;
    Template LoadingManagerPrefab;
    Template SceneManagerPrefab;
    Template MainCameraPrefab;
};

} // namespace Kwex::Tamber
