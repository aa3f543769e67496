/*
 * Supplies the smallest game the framework can boot, and the fixture that runs it. Start loads the
 * Bootstrapper scene, whose SmallBootstrapper names SmallApplication as the application and Home
 * as the first scene. Scene and lifecycle callbacks are noted in the trace, which tests take from
 * Happened. Whatever the boot should pick up, such as MoreServices or extra content, has to be in
 * place before Start.
 */
#pragma once
#include "framework/api/BaseCrypto.h"
#include "framework/application/BaseBootstrapper.h"
#include "framework/logging/Logger.h"
#include "framework/services/BaseApplicationService.h"
#include "tests/support/EngineTest.h"
#include "tests/support/TracedScene.h"

namespace Kwex::Tamber {

/// The least that a game must write, with all that is asked of it going to the trace.
class SmallApplication final : public BaseApplication {
public:
    static void Describe(TypeBuilder<SmallApplication>& type)
    {
        type.Name("Tests.SmallApplication");
        type.Base<BaseApplication>();
    }

    using BaseApplication::AddLaunchBootable, BaseApplication::AddPreConsentBootable, BaseApplication::AddPosConsentBootable;
    using BaseApplication::CreateBootObject, BaseApplication::CreateParallelizedBootObject;

    // These four leave no note, so the trace cannot show that they were called.
    void OnMessageReceived(const std::string&) override {}
    void OnNeedToUpdateApp() override {}
    void InvalidPlayer() override {}
    void AppInMaintenance() override {}

    // The scene is not part of the note: "app.WillLoad" reads the same for Home and for A.
    Task<> SceneWillLoad(Ref<BaseScene>) override { return Trace::Note("app.WillLoad"); }
    Task<> SceneWillAppear(Ref<BaseScene>) override { return Trace::Note("app.WillAppear"); }
    Task<> SceneDidAppear(Ref<BaseScene>) override { return Trace::Note("app.DidAppear"); }
    Task<> SceneWillDisappear(Ref<BaseScene>) override { return Trace::Note("app.WillDisappear"); }
    Task<> SceneDidDisappear(Ref<BaseScene>) override { return Trace::Note("app.DidDisappear"); }

    // Keeps its initial value until OnBootFinished has run.
    TimeSpan BootTime;

private:
    void SetupBoot() override {}
    Task<> OnBootError(CallbackResponse response, BootState) override
    {
        // A response without a support code is noted as "error:none"; the boot state is not
        // recorded.
        return Trace::Note("error:" + (response.SupportCode ? response.SupportCode->Code() : "none"));
    }
    void OnBootFinished(TimeSpan elapsed) override { BootTime = elapsed; }
    Task<> DidPause() override { return Trace::Note("app.DidPause"); }
    Task<> DidResume() override { return Trace::Note("app.DidResume"); }
    Task<> WillDestroyApp() override { return Trace::Note("app.WillDestroy"); }
};

class SmallBootstrapper final : public BaseBootstrapper {
public:
    static void Describe(TypeBuilder<SmallBootstrapper>& type)
    {
        type.Name("Tests.SmallBootstrapper");
        type.Base<BaseBootstrapper>();
    }

    // Static because the scene file creates the bootstrapper, so a test has no instance to set it
    // on before Start.
    inline static std::function<void(BaseApplication&)> MoreServices;
    std::vector<const Type*> Codes;

private:
    struct Service final : BaseApplicationService {
        Service(const ServiceUtils& utils, Ref<BaseApplication> application) : BaseApplicationService(utils, application) {}
    };

    const Type& ApplicationType() const override { return TypeOf<SmallApplication>(); }
    const Type& DdolSceneType() const override { return TypeOf<BaseScene>(); }
    void Setup() override {}
    // Each call uses a new Guid, so two results do not share one.
    Ref<ICrypto> GetCrypto() override { return MakeRef<BaseCrypto>(Guid::New()); }
    std::vector<Ref<IDatabaseMigration>> GetDatabaseMigrations() override { return {}; }
    PluginManagerMap GetPluginManagers() override { return {}; }
    void SetupConcreteManagers() override {}
    // AwaitHome waits for this scene by name, so the two must change together.
    Ref<ISceneData> GetFirstSceneData() override { return MakeRef<TracedData>("Home"); }
    std::vector<const Type*> GetServiceCodeEnumTypes() const override { return Codes; }

    Ref<IBaseApplicationService> RegisterServices(const ServiceUtils& utils) override
    {
        // Calling an empty std::function would throw, and most tests set none. The hook runs
        // before the service is made.
        if (MoreServices)
            MoreServices(*App);
        return MakeRef<Service>(utils, Ref(&*App));
    }
};

/// The framework without the game. Its scenes are Home, A, B and C, and it starts on Home.
class SmallApplicationTest : public EngineTest {
protected:
    SmallApplicationTest()
    {
        // The scene files below refer to these types by name, so they are added before anything is
        // loaded.
        AddTypes<SmallBootstrapper, TracedScene>();
        for (const std::string name : {"Home", "A", "B", "C"})
            WriteContent("scenes/" + name + ".json", TracedScene::FileOf(name));
        // "." is the object itself, which carries both components; "Indicator" is the child whose
        // canvas is shown and hidden.
        WriteContent("Loading.json", R"({
            "components": [{"_t": "LoadingManager", "LoadingController": "."}, {"_t": "CanvasLoadingController", "Canvas": "Indicator"}],
            "children": [{"name": "Indicator", "components": [{"_t": "Canvas", "SortingLayer": "Onboarding"}]}]})");
        WriteContent("scenes/Bootstrapper.json", R"({"children": [{"components": [{"_t": "SmallBootstrapper",
            "MainCameraPrefab": "templates/shell/MainCamera.json", "SceneManagerPrefab": "templates/shell/SceneManager.json",
            "LoadingManagerPrefab": "Loading.json"}]}]})");
    }

    ~SmallApplicationTest() override
    {
        // Ends the engine while Happened still exists, since members are destroyed after this body
        // and the shutdown may still write notes.
        EndEngine();
        // Being static, the hook would otherwise carry over into the next test.
        SmallBootstrapper::MoreServices = nullptr;
        Logger::Reset();
    }

    void Start()
    {
        Scenes::Current().LoadNow("Bootstrapper");
        AwaitHome();
    }

    void AwaitHome()
    {
        // The order matters: Navigation() needs the application, which is there once Home is. Home
        // also exists before its transition has ended, so its name alone is not enough.
        StepUntil([] { return Scenes::Current().Named("Home") && !Navigation().IsTransitioning(); });
        // Drops the notes of the boot, so that a test starts with an empty trace.
        Happened.Take();
    }

    /// The trace, once no transition runs.
    std::string Settled()
    {
        Await(Navigation().WhenIdle());
        // Two more steps give notes that come just after the transition a chance to arrive.
        Step(2);
        return Happened.Take();
    }

    static SmallApplication& App() { return *BaseApplication::Instance().As<SmallApplication>(); }
    static SceneManager& Navigation() { return *App().GetManager<SceneManager>(); }
    static std::string Top() { return Navigation().TopScene()->OwnerName(); }
    static Ref<TracedData> Data(std::string name) { return MakeRef<TracedData>(std::move(name)); }
    // Throws during the call itself instead of returning a failed task, as this is no coroutine.
    static Task<> Fail() { throw Error("broken on purpose"); }

    Trace Happened;
};

} // namespace Kwex::Tamber
