/*
 * Checks how a scene works through the boot steps registered with the application: their order,
 * retries, progress and the wait for a reset. Workshop supplies the steps and draws its answers
 * from a queue for each method, while BootScreen runs the three phases and records every report.
 * The fixture starts the application, registers the steps and finds the screen. A test sets
 * Outcomes and DeliveryTime before it calls Boot.
 */
#include "framework/application/BaseBootableScene.h"
#include "tests/framework/application/SmallApplication.h"

#include <deque>

namespace Kwex::Tamber {
namespace {

using testing::AllOf, testing::Contains, testing::Each, testing::ElementsAre, testing::HasSubstr, testing::Not, testing::SizeIs;

// Refused and Central both give a failed response, but Central marks it as handled elsewhere.
// Throws gives no response at all.
enum class Outcome { Ok, Refused, Throws, Central };

/// Its methods answer as they are told, then with success.
class Workshop final : public Shared, public virtual IService, public IBootable {
public:
    void Sweep() { Answer("Sweep"); }
    Task<> Air()
    {
        co_await Delay(TimeSpan::FromSeconds(1));
        Answer("Air");
    }
    Task<CallbackResponse> Order() { co_return Answer("Order"); }
    // Answers before it waits, so the trace shows when the step began and not when it ended. An
    // outcome that throws skips the wait.
    Task<CallbackResponse> Deliver()
    {
        const CallbackResponse response = Answer("Deliver");
        co_await Delay(DeliveryTime);
        co_return response;
    }

    // Used up from the front, one for each run. Two entries of Refused mean two failures and then
    // success on the third run.
    std::map<std::string, std::deque<Outcome>> Outcomes;
    TimeSpan DeliveryTime;

private:
    // Notes the call before anything can fail, so every attempt appears in the trace.
    CallbackResponse Answer(const std::string& method)
    {
        Trace::Note(method).Forget();
        if (Outcomes[method].empty())
            return CallbackResponse::Success();
        const Outcome outcome = Outcomes[method].front();
        Outcomes[method].pop_front();
        if (outcome == Outcome::Throws)
            throw Error("broken on purpose");
        // The method's name becomes the support code, which is why the trace says "error:Order"
        // after a refusal but "error:none" after an exception.
        CallbackResponse response(outcome == Outcome::Ok, MakeRef<SupportCode>(method));
        response.IsHandledCentrally = outcome == Outcome::Central;
        return response;
    }
};

class BootScreen final : public BaseBootableScene {
public:
    static void Describe(TypeBuilder<BootScreen>& type)
    {
        type.Name("Tests.BootScreen");
        type.Base<BaseBootableScene>();
    }

    /// With a minute on the consent screen.
    Task<> Boot()
    {
        co_await StartBootLaunch();
        co_await StartBootPreConsent();
        co_await Delay(TimeSpan::FromSeconds(60));
        co_await StartBootPosConsent();
    }

    std::vector<std::string> Reports;
    std::vector<float> Progress;

private:
    // Called for failed attempts as well, which are kept with " failed" behind the name.
    Task<> OnBootableLoadCompleted(Ref<BootObject> step, BootState, bool success, float progress) override
    {
        Reports.push_back(step->Name() + "." + step->Method() + (success ? "" : " failed"));
        Progress.push_back(progress);
        return CompletedTask();
    }
};

/// Launch: Sweep. PreConsent: Order. PosConsent: Deliver in parallel, Air.
class Booting : public SmallApplicationTest {
protected:
    // The type and the changed Home scene must be in place before Start, which loads that scene.
    // The steps can be added only afterwards, when there is an application to take them.
    Booting()
    {
        AddTypes<BootScreen>();
        WriteContent("scenes/Home.json",
            R"({"children": [{"name": "Home", "components": [{"_t": "BootScreen"}]}, {"template": "templates/shell/ScreenCanvas.json"}]})");
        SmallBootstrapper::MoreServices = [this](BaseApplication& application) { application.RegisterService<Workshop>(Shop); };
        Start();
        App().AddLaunchBootable(App().CreateBootObject<&Workshop::Sweep>());
        App().AddPreConsentBootable(App().CreateBootObject<&Workshop::Order>());
        App().AddPosConsentBootable(App().CreateParallelizedBootObject<&Workshop::Deliver>());
        App().AddPosConsentBootable(App().CreateBootObject<&Workshop::Air>());
        Screen = Navigation().TopScene().As<BootScreen>();
    }

    const Ref<Workshop> Shop = MakeRef<Workshop>();
    Ref<BootScreen> Screen;
};

TEST_F(Booting, AParallelStepRunsOnceAndReportsTwice)
{
    Shop->DeliveryTime = TimeSpan::FromSeconds(3);
    Await(Screen->Boot());
    EXPECT_EQ(Happened.Take(), "Sweep Order Deliver Air");
    // Deliver reports once when it is under way and again when it is done, after Air, so four
    // steps give five reports.
    EXPECT_THAT(
        Screen->Reports, ElementsAre("Workshop.Sweep", "Workshop.Order", "Workshop.Deliver", "Workshop.Air", "Workshop.Deliver"));
    EXPECT_THAT(Screen->Progress, ElementsAre(0, 1 / 3.f, 0.5f, 0.75f, 1));
    // Deliver's three seconds and Air's one overlap, so the total is 3 and not 4. The minute on
    // the consent screen is not counted.
    EXPECT_NEAR(App().BootTime.TotalSeconds(), 3, 0.1);
    EXPECT_THAT(Log.Lines(), Contains(HasSubstr("[QA] Boot object \"Workshop.Deliver\" took: 2")).Times(1));
}

TEST_F(Booting, OnlyTheStepThatFailedRunsAgain)
{
    // Sweep fails once and Order twice, and each runs again without repeating the steps before it.
    // Deliver and Air both throw in the last phase, yet only one "error:none" follows before they
    // run again.
    Shop->Outcomes = {{"Sweep", {Outcome::Throws}}, {"Order", {Outcome::Refused, Outcome::Refused}}, {"Air", {Outcome::Throws}},
        {"Deliver", {Outcome::Throws, Outcome::Refused}}};
    Await(Screen->Boot());
    EXPECT_EQ(Happened.Take(),
        "Sweep error:none Sweep Order error:Order Order error:Order Order Deliver Air error:none Air Deliver error:Deliver "
        "Deliver");
    EXPECT_THAT(Screen->Reports, Contains("Workshop.Order failed").Times(2));
    EXPECT_EQ(Screen->Progress.back(), 1);
    // One for each exception, from Sweep, Deliver and Air; refusals are not reported as errors.
    EXPECT_THAT(TakeErrors(), AllOf(SizeIs(3), Each(HasSubstr("broken on purpose"))));
}

TEST_F(Booting, AfterMaintenanceItOnlyWaitsForTheReset)
{
    Shop->Outcomes = {{"Deliver", {Outcome::Central}}};
    const Task<> boot = Screen->Boot();
    // Long enough for the minute of consent and the steps after it, so a boot that could finish
    // would have done so.
    StepFor(100);
    // No error is shown and Deliver is not tried again, because the failure is already being
    // handled.
    EXPECT_EQ(Happened.Take(), "Sweep Order Deliver Air");
    EXPECT_FALSE(boot.IsDone());

    App().ResetApp();
    // The reset ends the waiting boot by cancelling it, without running Deliver once more.
    EXPECT_THROW(Await(boot), CancelledError);
    EXPECT_THAT(Happened.Take(), Not(HasSubstr("Deliver")));
}

} // namespace
} // namespace Kwex::Tamber
