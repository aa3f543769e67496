/*
 * Takes a small application through start, pause, address opening and reset, and checks what it
 * tells its parts and in which order. Appliances, Clockwork and the scenes note their calls in one
 * shared trace, which Happened.Take returns and empties, so a test discards earlier notes before
 * the stretch it compares. Happened.Scripts can make a noted call fail or take time. Services are
 * registered through SmallBootstrapper::MoreServices, which has to be set before Start.
 */
#include "framework/locale/PluralVariationResolver.h"
#include "framework/phone/ports/AddressOpener.h"
#include "framework/scenes/SceneLoadingProgress.h"
#include "framework/services/TolvoServiceCode.h"
#include "tests/framework/application/SmallApplication.h"
#include "tests/support/OwnPrograms.h"

namespace Kwex::Tamber {
namespace {

using testing::AllOf, testing::Contains, testing::ElementsAre, testing::EndsWith, testing::HasSubstr, testing::Not,
    testing::StartsWith, testing::ThrowsMessage;

// Empty on purpose: the interface serves as the key under which a service is registered. With two
// of them, tests can tell a registered key from an unregistered one.
class ILamp : public virtual IService {};
class IKettle : public virtual IService {};

struct Appliance final : Shared, ILamp, IKettle, IShutdownListener, IPauseListener {
    explicit Appliance(std::string name) : Name(std::move(name)) {}

    // Shutdown returns nothing, so the note is not awaited. A script for it can still make it
    // fail.
    void Shutdown() override { Trace::Note(Name + ".Shutdown").Forget(); }
    Task<> DidPause() override { return Trace::Note(Name + ".DidPause"); }
    Task<> DidResume() override { return Trace::Note(Name + ".DidResume"); }

    std::string Name;
};

// A listener that lives on a scene object and can therefore be destroyed while it is still
// registered.
struct Clockwork final : Component, IPauseListener {
    static void Describe(TypeBuilder<Clockwork>& type)
    {
        type.Name("Tests.Clockwork");
        type.Base<Component>();
    }

    Task<> DidPause() override { return Trace::Note(Owner().Name + ".DidPause"); }
    Task<> DidResume() override { return CompletedTask(); }
};

class TheApplication : public SmallApplicationTest {
protected:
    // Returns everything noted since the last Take, not just the pause, and steps no frames
    // between the two calls.
    std::string PauseAndResume()
    {
        Engine::Current().SetPaused(true);
        Engine::Current().SetPaused(false);
        return Happened.Take();
    }

    // The reference turns false once the old application is destroyed, so this waits for the end
    // of the reset and not merely its beginning.
    void AwaitNextApplication()
    {
        const ObjectRef<BaseApplication> old = App();
        StepUntil([&] { return !old; });
    }
};

TEST_F(TheApplication, TakesServicesOnlyBeforeItGivesThemOut)
{
    const auto lamp = MakeRef<Appliance>("lamp");
    // Captures lamp by reference, so the lambda adds no owner and the check after EndEngine counts
    // correctly.
    SmallBootstrapper::MoreServices = [&](BaseApplication& application) {
        application.RegisterService<ILamp>(lamp);
        EXPECT_THROW(application.RegisterService<ILamp>(MakeRef<Appliance>("second")), ArgumentError);
        EXPECT_THAT([&] { application.GetService<ILamp>(); }, ThrowsMessage<InvalidOperationError>(HasSubstr("antes do boot")));
    };
    Start();
    EXPECT_EQ(App().GetService<ILamp>(), lamp);
    EXPECT_THAT(
        [&] { App().RegisterService<IKettle>(lamp); }, ThrowsMessage<InvalidOperationError>(HasSubstr("Janela de registro")));
    EXPECT_THAT([] { App().GetService<IKettle>(); }, ThrowsMessage<NotFoundError>(EndsWith("IKettle' não foi registrado.")));
    EXPECT_THAT([] { App().GetService<Appliance>(); }, ThrowsMessage<NotFoundError>(EndsWith("Appliance' não é uma interface.")));

    // Ending the engine must release the application's hold on its services, which leaves the test
    // as the only owner.
    EndEngine();
    EXPECT_TRUE(lamp->HasOneOwner());
}

TEST_F(TheApplication, HandsOnPausesInOrderUnlessAKeyIsHeld)
{
    Start();
    const auto lamp = MakeRef<Appliance>("lamp");
    App().RegisterPauseListener(lamp);
    App().RegisterPauseListener(MakeRef<Appliance>("kettle"));
    // Registering twice is reported as an error but still counts: the lamp hears each pause twice,
    // before and after the kettle.
    App().RegisterPauseListener(lamp);
    EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr("Registrando pause listener já registrado")));
    Await(Navigation().PushOverlay(Data("A")));
    Await(Navigation().PushOverlay(Data("B")));
    Happened.Take();
    // The application comes first, then the listeners as registered, then Home, and last the
    // overlays from the top down, B before A.
    EXPECT_THAT(PauseAndResume(),
        StartsWith("app.DidPause lamp.DidPause kettle.DidPause lamp.DidPause Home.DidPause B.DidPause A.DidPause app.DidResume"));

    App().OpenUrl("https://valdor.example");
    EXPECT_THAT(Simulator::Of<IAddressOpener>().Opened, ElementsAre("https://valdor.example"));
    // Opening an address swallows exactly one pause, the one caused by leaving for the other
    // program.
    EXPECT_EQ(PauseAndResume(), "");
    EXPECT_NE(PauseAndResume(), "");
    App().OpenUrl("file:///etc/passwd");
    EXPECT_NE(PauseAndResume(), "") << "what wasn't opened has caused no pause";

    // Unlike an opened address, a held key suppresses every pause until it is given back.
    Ref<ISkipPauseKey> key = App().SkipPause();
    EXPECT_EQ(PauseAndResume() + PauseAndResume(), "");
    EXPECT_THAT(key->ToString(), AllOf(StartsWith("(SkipPauseKey) caller:'TestBody' file:'"), EndsWith("' unskipped:False")));
    key->Unskip();
    key->Unskip();
    key = App().SkipPause();
    EXPECT_EQ(PauseAndResume(), "");
    // Dropping the last reference also ends the skipping, but logs a warning. It appears once, so
    // the key that was unskipped properly, even twice, caused none.
    key = nullptr;
    EXPECT_NE(PauseAndResume(), "");
    EXPECT_THAT(Log.Lines(), Contains(HasSubstr("registrou um SkipPause, mas não chamou Unskip")).Times(1));
}

TEST_F(TheApplication, APauseListenerThatWasDestroyedKeepsNobodyFromHearing)
{
    Start();
    Clockwork& gone = NewObject("gone").Add<Clockwork>();
    App().RegisterPauseListener(Ref(&gone));
    App().RegisterPauseListener(Ref(&NewObject("kept").Add<Clockwork>()));
    // Destroyed but still registered: it must be passed over, and the listener after it still
    // hears the pause.
    gone.Owner().DestroyNow();
    EXPECT_THAT(PauseAndResume(), StartsWith("app.DidPause kept.DidPause Home.DidPause"));
}

TEST_F(TheApplication, ResetsOnceAndToTheEndWhateverGoesWrong)
{
    SmallBootstrapper::MoreServices = [](BaseApplication& application) {
        application.RegisterService<ILamp>(MakeRef<Appliance>("lamp"));
        application.RegisterService<IKettle>(MakeRef<Appliance>("kettle"));
    };
    Start();
    // Somebody is waiting for the overlay to close, and the reset has to cancel that wait.
    const Task<Ref<TracedResult>> exit = Await(Navigation().PushOverlay(Data("A")))->WaitForExit();
    Happened.Take();
    // The first service fails to shut down, and the kettle must get its turn all the same.
    Happened.Scripts["lamp.Shutdown"] = Fail;
    // Asks for another reset in the middle of this one and then takes a second, which the reset
    // has to wait for.
    Happened.Scripts["app.WillDestroy"] = [] {
        App().ResetApp();
        return Delay(TimeSpan::FromSeconds(1));
    };

    App().ResetApp();
    App().ResetApp();
    AwaitNextApplication();
    // Three requests for a reset, yet each step is noted once.
    EXPECT_EQ(Happened.Take(), "lamp.Shutdown kettle.Shutdown app.WillDestroy");
    EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr("broken on purpose")));
    EXPECT_TRUE(exit.IsCancelled());
    // Otherwise the next application would run into the same scripts.
    Happened.Scripts.clear();
    AwaitHome();
}

TEST_F(TheApplication, AResetCallsOffTheSceneThatIsLoading)
{
    Start();
    // With false the scene loads but waits for ActivateScene, which leaves a gap for the reset.
    const auto progress = MakeRef<SceneLoadingProgress>(false, App(), nullptr);
    Navigation().Push(Data("A"), progress);
    StepUntil([&] { return progress->Done(); });
    App().ResetApp();
    AwaitNextApplication();
    // Comes too late, since the application that wanted the scene is gone. The ten steps below
    // give it the chance to appear wrongly.
    progress->ActivateScene();
    AwaitHome();
    Step(10);
    EXPECT_EQ(Top(), "Home");
    EXPECT_THAT(Log.Lines(), Not(Contains(HasSubstr("scene: A"))));
    EXPECT_FALSE(Engine::Current().TakeCensus().contains("waiting tasks"));
}

TEST_F(TheApplication, SaysWhenAndFromWhatItWasBuilt)
{
    WriteContent("tamber/build.json", R"({"Kwex.Tamber.Core.Interface.IBuildInfoSettings":
        {"_t": "BuildInfoSettings", "BuildDate": "2026-03-01T12:30:00+00:00", "GitHash": "1a2b3c4"}})");
    Start();
    EXPECT_THAT(Log.Lines(), Contains(EndsWith("BuildInfo Hash: 1a2b3c4 Date: 2026-03-01T12:30:00.0000000+00:00")));
}

TEST_F(TheApplication, RefusesAResetFromAnotherThread)
{
    Start();
    // The pointer is taken here, so the worker thread touches nothing but ResetApp.
    SmallApplication* const application = &App();
    EXPECT_THROW(Await(RunOnWorker([application] { application->ResetApp(); })), InvalidOperationError);
    EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr("fora da main thread")));
    EXPECT_FALSE(App().IsResetting());
}

TEST_F(TheApplication, ServiceCodesMustNotRepeat)
{
    // Loads the scene without starting the application, so the list of codes can be replaced
    // before it is verified.
    Scenes::Current().LoadNow("Bootstrapper");
    SmallBootstrapper& bootstrapper = *Scenes::Current().Find<SmallBootstrapper>();
    bootstrapper.Codes = {&TypeOf<TolvoServiceCode>(), &TypeOf<StringsFetcherServiceCode>(), &TypeOf<TolvoServiceCode>()};
    EXPECT_THAT([&] { bootstrapper.VerifyServiceCodeEnums(); },
        ThrowsMessage<InvalidOperationError>("Service enums have conflicting codes, enum:TolvoServiceCode, code:10000"));
}

TEST_F(TheApplication, ADesktopHandsAnAddressOverAsItIs)
{
    const OwnPrograms programs;
    const std::filesystem::path heard = programs.Add("xdg-open", "printf '%s|' \"$@\" > \"$0.heard\"").string() + ".heard";
    // Holds characters that a shell would act on. Just one bar at the very end proves that the
    // address arrived unchanged, as a single argument.
    const std::string address = "https://valdor.example/?a=$(exit) b;c";
    ASSERT_TRUE(IAddressOpener::ForDesktop()->Open(address));
    // Another process does the work, so real time has to pass. The file can exist before it is
    // filled, hence the check for content.
    StepUntil([&] { return std::filesystem::exists(heard) && !ReadFile(heard).empty(); }, Pace::Real);
    EXPECT_EQ(ReadFile(heard), address + "|");
}

} // namespace
} // namespace Kwex::Tamber
