/*
 * Builds the running program from the start scene: application object, main camera, settings,
 * persistent scene, services and managers, and then hands over to the application with the first
 * scene's data. The order matters, as later stages read what earlier ones left in App and
 * TamberSettings. The game's hooks are called between these stages. The start-up is one coroutine
 * that nobody awaits, and it can be suspended while the services are created, so it checks
 * afterwards that the application and this component still exist.
 */
#include "framework/application/BaseBootstrapper.h"

#include "engine/assets/Assets.h"
#include "engine/assets/Scenes.h"
#include "engine/canvas/Canvas.h"
#include "engine/graphics/Camera.h"
#include "engine/host/Engine.h"
#include "engine/input/InputActions.h"
#include "framework/application/BackManager.h"
#include "framework/canvas/CanvasExtension.h"
#include "framework/canvas/KwexCanvasChecker.h"
#include "framework/locale/CultureHandler.h"
#include "framework/logging/Logger.h"
#include "framework/scenes/SceneManager.h"
#include "framework/scenes/loading/LoadingManager.h"
#include "framework/settings/AppSettings.h"
#include "framework/threads/ZTask.h"
#include "framework/utilities/FullTimeText.h"

#include <fmt/format.h>

#include <set>

namespace Kwex::Tamber {

static constexpr const char* SettingsKey = "tamber/appsettings.json";

/// What the build says of itself, in place of the settings file's entry. Tests may run without a built program.
static constexpr const char* BuildInfoKey = "tamber/build.json";

/// Above every screen and overlay.
static constexpr int PersistentCanvasOrder = 1000;

// Checks a type that the game's hook supplied before it is instantiated, so that a wrong one is
// reported with both class names instead of as a bare failed cast.
template <class Base>
static void RequireSubclass(const Type& type)
{
    if (!type.Is(TypeOf<Base>()))
        throw InvalidOperationError(fmt::format("{} nao eh subclasse de {}", type.ShortName(), TypeOf<Base>().ShortName()));
}

void BaseBootstrapper::Describe(TypeBuilder<BaseBootstrapper>& type)
{
    type.Name("Kwex.Tamber.Bootstrapper.BaseBootstrapper");
    type.Base<Component>();
    type.Member("InputActionAsset", &BaseBootstrapper::InputActionAsset);
    type.Required("LoadingManagerPrefab", &BaseBootstrapper::LoadingManagerPrefab);
    type.Required("SceneManagerPrefab", &BaseBootstrapper::SceneManagerPrefab);
    type.Required("MainCameraPrefab", &BaseBootstrapper::MainCameraPrefab);
}

// Prepares the scene before the start-up runs: its own camera goes, since CreateMainCamera brings
// the one that lives below the application object.
void BaseBootstrapper::OnCreated()
{
    const SceneObject& scene = Owner().HomeScene()->Top();
    if (const auto checker = scene.FindBelow<KwexCanvasChecker>())
        checker->SetEnabled(false); // until its canvas has the main camera
    if (const auto camera = scene.FindBelow<Camera>())
        camera->Owner().Destroy();
}

void BaseBootstrapper::OnStarted()
{
    StartUp().Forget();
}

Task<> BaseBootstrapper::StartUp()
{
    Logger::Setup();
    Logger::Instance()->RegisterLoggerSink(MakeRef<OrbisLoggerSink>());
    CultureHandler = MakeRef<Tamber::CultureHandler>();
    // Comes before the camera, the settings and the managers, which all hang their objects below
    // App's owner or store something in App.
    CreateApplication();
    const ObjectRef<Camera> mainCamera = CreateMainCamera();
    App->Init(CultureHandler, InputActionAsset.Get());
    ZTask::Init(App->Owner().AddChild("ZTask"));
    // Must precede SetupDdolScene, which takes its canvas size from TamberSettings.
    SetupAppSettings();
    const ObjectRef<BaseScene> ddolScene = SetupDdolScene(*mainCamera);
    Setup();
    co_await SetupAllServices();
    // Runs once the services are registered, but before the framework's own managers exist, so
    // this hook can't look up the AlertManager or the SceneManager.
    SetupConcreteManagers();
    SetupManagers(*ddolScene, *mainCamera);
    SetupPersistentObjects(*ddolScene);
    co_await App->StartApp(GetFirstSceneData());
}

void BaseBootstrapper::CreateApplication()
{
    const Type& type = ApplicationType();
    RequireSubclass<BaseApplication>(type);
    App = dynamic_cast<BaseApplication&>(NewObject({}).Add(type));
}

Camera& BaseBootstrapper::CreateMainCamera()
{
    Camera& camera = *Instantiate(MainCameraPrefab, &App->Owner()).Find<Camera>();
    camera.Owner().Name = "MainCamera";
    const SceneObject& scene = Owner().HomeScene()->Top();
    // The canvas gets its camera first and the checker is switched on after that, which ends the
    // pause begun in OnCreated.
    if (const auto canvas = scene.FindBelow<Canvas>())
        canvas->SetCamera(camera);
    if (const auto checker = scene.FindBelow<KwexCanvasChecker>())
        checker->SetEnabled(true);
    return camera;
}

// Loads the settings file, lays the build's own entry over it where there is one, and keeps the
// resulting TamberSettings for the canvases and the services.
void BaseBootstrapper::SetupAppSettings()
{
    Assets& assets = Assets::Current();
    AppSettings = MakeRef<Tamber::AppSettings>(Json::Parse(assets.Open(SettingsKey).Bytes(), SettingsKey));
    // The build file may be absent, and then the settings file's entry stands. The override comes
    // before the Get calls below, so that they ask the merged settings.
    if (const AssetFile build = assets.Open(BuildInfoKey); build.Exists())
        AppSettings->Override(Json::Parse(build.Bytes(), BuildInfoKey));
    TamberSettings = AppSettings->Get<ITamberSettings>();
    App->SetTamberSettings(TamberSettings);
    const Ref<IBuildInfoSettings> build = AppSettings->Get<IBuildInfoSettings>();
    Log::I(this, fmt::format("BuildInfo Hash: {} Date: {}+00:00", build->GitHash, FullTimeText(build->BuildDate)));
}

// Puts the persistent scene and its canvas side by side below one root, which is itself a child of
// the application object.
BaseScene& BaseBootstrapper::SetupDdolScene(Camera& mainCamera)
{
    const Type& type = DdolSceneType();
    RequireSubclass<BaseScene>(type);
    SceneObject& root = App->Owner().AddChild(std::string(BaseApplication::DdolSceneRootName));
    auto& scene = dynamic_cast<BaseScene&>(root.AddChild("DdolScene").Add(type));
    const Vector2 size{TamberSettings->CanvasWidth, TamberSettings->CanvasHeight};
    AddKwexCanvas(root.AddChild("CanvasRoot"), mainCamera, PersistentCanvasOrder, size);
    return scene;
}

// Gathers what the game's hooks supply, creates the shared service utilities from it, and
// registers the services in App.
Task<> BaseBootstrapper::SetupAllServices()
{
    ServiceUtils::Setup setup;
    setup.Settings = TamberSettings;
    setup.ServiceProvider = Ref<IServiceProvider>(&*App);
    setup.Crypto = GetCrypto();
    setup.FixedHeaders = GetApiCallerFixedHeaders();
    setup.Migrations = GetDatabaseMigrations();
    setup.PluginManagers = GetPluginManagers();
    const ServiceUtils utils = co_await ServiceUtils::Create(std::move(setup));
    // The application or this component may have gone during the wait. Throwing here ends StartUp
    // too, before anything below touches App.
    if (!App || !IsAlive())
        throw CancelledError();
    App->SetServiceUtils(utils);
    // RegisterServices may itself register services in App through the helper in the header, so
    // the registration is declared finished after it has returned.
    App->RegisterService<IBaseApplicationService>(RegisterServices(utils));
    App->ServicesRegistrationFinished();
}

// Creates the managers in the order of their dependencies: the BackManager goes into the Init of
// the three that follow, and the alerts into that of the SceneManager.
void BaseBootstrapper::SetupManagers(BaseScene& ddolScene, Camera& mainCamera)
{
    SceneObject& home = App->Owner();
    BackManager& back = App->RegisterManager(home.AddChild("BackManager").Add<BackManager>().Init());
    App->RegisterManager(Instantiate(LoadingManagerPrefab, &home).Find<LoadingManager>()->Init(back));

    const Vector2 canvasSize{TamberSettings->CanvasWidth, TamberSettings->CanvasHeight};
    AlertManager& alerts = home.AddChild("MainAlertManager").Add<AlertManager>();
    App->RegisterManager(alerts.Init(back, *App, *App, mainCamera, canvasSize));

    SceneManager& navigation = *Instantiate(SceneManagerPrefab, &home).Find<SceneManager>();
    App->RegisterManager(navigation.Init(*App, alerts, back, mainCamera, ddolScene));
    App->SetSceneManager(navigation);

    App->RegisterManager(home.AddChild("TooltipManager").Add<TooltipManager>());
    // These hooks come last because their helpers fetch the AlertManager and the TooltipManager
    // from App, and a lookup throws where a manager isn't registered yet.
    RegisterAlertControllers();
    RegisterTooltipControllers();
}

// The copy becomes a child of the object that carries the scene's canvas.
SceneObject& BaseBootstrapper::InstantiateOn(const BaseScene& scene, const Template& prefab)
{
    return Instantiate(prefab, &scene.GetCanvas().Owner());
}

void BaseBootstrapper::VerifyServiceCodeEnums() const
{
    const std::vector<const Type*> enumerations = GetServiceCodeEnumTypes();
    if (enumerations.empty())
        throw InvalidOperationError("There should be one or more service code enums to evaluate");
    if (enumerations.size() == 1)
        return;
    // Holds the codes of the enumerations visited so far. With codes 1 and 2 in the first and 2
    // and 3 in the second, inserting the second 2 fails, and the error names the second
    // enumeration and code 2.
    std::set<std::int64_t> taken;
    for (const Type* const enumeration : enumerations) {
        std::vector<EnumerationName> codes = enumeration->Names;
        // Sorted by value, so that the lowest conflicting code of an enumeration is the one
        // reported, whatever the order of its names.
        std::ranges::sort(codes, {}, &EnumerationName::Value);
        for (const EnumerationName& code : codes)
            if (!taken.insert(code.Value).second)
                throw InvalidOperationError(
                    fmt::format("Service enums have conflicting codes, enum:{}, code:{}", enumeration->ShortName(), code.Value));
    }
}

} // namespace Kwex::Tamber
