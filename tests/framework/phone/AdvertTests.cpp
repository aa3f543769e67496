/*
 * Drives the rewarded, interstitial and banner managers against a simulated mediation and checks
 * when adverts are made, what analytics they log and which waterfall tier follows. Phone switches
 * decide how the mediation behaves, so one that is meant for the first load is thrown before the
 * manager begins. Time then moves only as the test steps it, until the awaited state comes. Every
 * advert a manager makes is gathered in the fixture, while the analytics lines collect in
 * LoggerSink, from which a test takes them.
 */
#include "engine/base/Finally.h"
#include "engine/base/Lists.h"
#include "framework/analytics/AnalyticsService.h"
#include "framework/analytics/LoggerSink.h"
#include "framework/phone/ads/PlacementServices.h"
#include "framework/phone/ports/AdMediation.h"
#include "framework/phone/steering/PhoneSwitches.h"
#include "framework/services/InternetService.h"
#include "framework/storage/DatabaseManager.h"
#include "tests/support/ServiceTest.h"

namespace Kwex::Tamber {
namespace {

using testing::Contains;
using testing::DoubleNear;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::Pointwise;

class Adverts : public ServiceTest {
protected:
    Adverts()
    {
        Start();
        const auto hub = Add<IAnalyticsService, AnalyticsService>(
            Application->GetService<IBaseApplicationService>(), std::vector<Ref<IAnalyticsSink>>{MakeRef<LoggerSink>()});
        hub->Enable();
        Analytics = MakeRef<AdAnalyticsService>(hub);
    }

    // The callback given in Begin holds this fixture, so the managers are stopped before its lists
    // go. Some tests have taken theirs down already, so a second TakeDown has to be harmless.
    ~Adverts() override
    {
        for (const auto& manager : Managers)
            manager->TakeDown();
    }

    // Sets a manager up and starts the mediation without waiting for a load. A test that begins
    // two managers initializes the mediation twice.
    template <class Manager>
    Ref<Manager> Begin(const std::string& unit, TimeSpan timeout = {})
    {
        AdTypeConfig config(true, unit, "server", timeout);
        config.WaterfallEnabled = true;
        // The thresholds are out of order here, yet the tier test expects the same tiers as from a
        // sorted list.
        config.CpmThresholdForTier = {10, 1, 5};
        const auto manager = MakeRef<Manager>(AdvertisementFactory(), Utils.DatabaseManager);
        manager->Setup(config, Analytics, [this](const Ref<Advertisement>& ad) {
            Made.push_back(ad);
            MadeAt.push_back(Clock::Current().RealTime().TotalSeconds());
        });
        Managers.push_back(manager);
        Mediation.Initialize({});
        return manager;
    }

    // Steps on for two frames after the load and then empties the log, so that a test sees only
    // the lines its own actions cause.
    template <class Manager>
    Ref<Manager> Ready(const std::string& unit)
    {
        const Ref<Manager> manager = Begin<Manager>(unit);
        StepUntil([&] { return manager->IsReady(); });
        Step(2);
        LoggerSink::Take();
        return manager;
    }

    // Keeps each line up to its first space, which is the event name without its parameters.
    // Taking also empties the sink, so the next call gives only what was logged since.
    static std::vector<std::string> TakeNames()
    {
        return Select(LoggerSink::Take(), [](const std::string& text) { return text.substr(0, text.find(' ')); });
    }

    SimulatedAdMediation& Mediation = Simulator::Of<IAdMediation>();
    Ref<AdAnalyticsService> Analytics;
    std::vector<Ref<AdvertisementManager>> Managers;
    // In order of making across all managers of the test, so with two managers the index depends
    // on which began first.
    std::vector<Ref<Advertisement>> Made;
    // Seconds of real time, one entry for each in Made at the same index.
    std::vector<double> MadeAt;
};

TEST_F(Adverts, FailedLoadsAreRetriedAfterGrowingWaitsAndASuccessResetsThem)
{
    RunPhoneSwitch("ad-no-fill on");
    const auto manager = Begin<RewardedManager>("unit");
    // Six failed adverts have five waits between them, which double from 3 seconds and stay at 24.
    // The tolerance of 0.3 allows for the length of a step.
    StepUntil([&] { return Made.size() == 6; });
    std::vector<double> waits;
    for (std::size_t i = 1; i < MadeAt.size(); i++)
        waits.push_back(MadeAt[i] - MadeAt[i - 1]);
    EXPECT_THAT(waits, Pointwise(DoubleNear(0.3), {3, 6, 12, 24, 24}));
    EXPECT_EQ(Made[0]->AdInfo.ErrorInfo.Code, ErrorCode::NoFill);
    EXPECT_FALSE(manager->Show("shop", {}));

    RunPhoneSwitch("ad-no-fill off");
    StepUntil([&] { return manager->IsReady(); });
    Step(2);
    const std::size_t count = Made.size();
    EXPECT_TRUE(manager->Show("shop", {}));
    // Half a second is far less than the shortest wait of 3, so a new advert in that time shows
    // that no wait is left over from the failures.
    StepFor(0.5);
    EXPECT_EQ(Made.size(), count + 1);
    EXPECT_TRUE(manager->IsReady());
}

TEST_F(Adverts, OfATimeOutAndALateLoadOnlyTheFirstCounts)
{
    // The load comes after 11 seconds, the timeout after 10. Stepping 12 passes both, and the log
    // must hold the request alone, with no success from the late load.
    RunPhoneSwitch("ad-late 11000");
    const auto manager = Begin<InterstitialManager>("unit", TimeSpan::FromSeconds(10));
    StepFor(12);
    EXPECT_TRUE(Made.at(0)->TimedOut);
    EXPECT_THAT(TakeNames(), ElementsAre("wf_inter_request_adunit"));

    RunPhoneSwitch("ad-late 0");
    // The retry falls due about 3 seconds after the timeout, thus between 12 and 14 seconds, when
    // the delay is already gone.
    StepFor(2);
    EXPECT_TRUE(manager->IsReady());
    EXPECT_THAT(TakeNames(), ElementsAre("wf_inter_request_adunit", "wf_inter_request_adunit_success"));
}

TEST_F(Adverts, ARewardCountsOnlyBeforeTheClose)
{
    using enum AdReport::Kind;
    const auto manager = Ready<RewardedManager>("unit");
    // Keeps the simulation from finishing the advert by itself, so that the test can send the
    // reports in an order of its choosing.
    RunPhoneSwitch("ad-outcome held");
    std::vector<bool> watched;
    manager->Show("shop", [&](bool, bool isWatched) { watched.push_back(isWatched); });
    Step(2);
    // A reward for a unit that is not on show is logged as an error and must not count for this
    // one.
    Mediation.Reports(AdType::Rwd)({RewardReceived, "another unit"});
    EXPECT_THAT(TakeErrors(), ElementsAre("Isto não deveria acontecer"));
    // The close settles the outcome as not watched. The reward behind it may neither call back a
    // second time nor log the rewarded event.
    Mediation.Reports(AdType::Rwd)({Hidden, "unit"});
    Mediation.Reports(AdType::Rwd)({RewardReceived, "unit"});
    Step();
    EXPECT_THAT(watched, ElementsAre(false));
    EXPECT_THAT(TakeNames(), testing::Not(Contains("wf_rwd_rewarded")));
}

TEST_F(Adverts, NothingLoadsAfterTheTakeDown)
{
    RunPhoneSwitch("ad-no-fill on");
    const auto manager = Begin<RewardedManager>("unit");
    StepFor(1);
    manager->TakeDown();
    // Without the take-down the first retry would come after 3 seconds, well within these 30.
    StepFor(30);
    EXPECT_EQ(Made.size(), 1);
}

TEST_F(Adverts, TheTierFollowsTheRevenueAndIsStored)
{
    PlayerWaterfall waterfall(AdType::Rwd);
    AdTypeConfig config;
    config.WaterfallEnabled = true;
    config.CpmThresholdForTier = {1, 5, 10};
    waterfall.Init(config);
    // Revenue is per advert and thresholds are per thousand: 0.0049 makes 4.9, which reaches 1 but
    // not 5 and gives tier 2, while 0.012 makes 12, passes all three and gives 4. Below the first
    // threshold the tier is 1, and a negative revenue gives 0.
    for (const auto& [revenue, tier] : {std::pair{-1.0, 0}, {0.0005, 1}, {0.001, 2}, {0.0049, 2}, {0.012, 4}}) {
        waterfall.Update(revenue);
        EXPECT_EQ(waterfall.CurrentTier, tier) << revenue;
    }
    EXPECT_EQ(waterfall.RelevantCpmOfTheDay, 1);
    // On a later day the count of CPMs starts again at 0, and four no-fills leave the value at 1.
    Clock::Current().SetDate(Clock::UtcNow() + TimeSpan::FromDays(2));
    for (int failure = 0; failure < 4; failure++)
        waterfall.UpdateOnNoFill();
    EXPECT_EQ(waterfall.GetCurrentSegment()->ToAnalyticsString(), "seg:2_value:1");
    EXPECT_EQ(waterfall.CpmsObtainedOnADay, 0);

    // 0.006 makes 6 per thousand, which reaches 1 and 5 but not 10, so tier 3. The second rewarded
    // manager can know it only from the database, as the first is taken down. The interstitial
    // one, of another type and unit, begins at 0.
    RunPhoneSwitch("ad-revenue 0.006");
    Ready<RewardedManager>("unit")->TakeDown();
    EXPECT_EQ(Begin<RewardedManager>("unit")->GetWaterfallSegments().second->Value, 3);
    EXPECT_EQ(Begin<InterstitialManager>("other")->GetWaterfallSegments().second->Value, 0);
}

TEST_F(Adverts, SomeAreWorthMoreThanOthers)
{
    std::set<int> tiers;
    const auto manager = Ready<RewardedManager>("unit");
    // No revenue is set by a switch, so the spread comes from the simulation itself. The tier is
    // read before each showing.
    for (int advert = 0; advert < 60; advert++) {
        tiers.insert(manager->GetWaterfallSegments().second->Value);
        manager->Show("shop", {});
        StepUntil([&] { return manager->IsReady(); });
        Step(2);
    }
    EXPECT_GT(tiers.size(), 1);
}

TEST_F(Adverts, ABannerRefreshesWhileShownAndIsMadeAnewAfterItsEnd)
{
    const auto manager = Ready<BannerManager>("strip");
    std::vector<bool> refreshes;
    EXPECT_TRUE(manager->Show("home", [&](bool refresh) { refreshes.push_back(refresh); }));
    // Long enough for one refresh, which is the single true among the callbacks.
    StepFor(31);
    manager->Pause();
    EXPECT_EQ(Simulator::Journal().back(), "hide banner strip");
    manager->Resume();
    manager->Destroy();
    // The second call finds nothing left to end: only one new banner may follow, which makes two
    // in all.
    manager->Destroy();
    EXPECT_THAT(refreshes, ElementsAre(false, true, false));
    EXPECT_THAT(TakeNames(), Contains("wf_banner_show_rfsh").Times(2));
    StepFor(1);
    EXPECT_EQ(Made.size(), 2);
    EXPECT_TRUE(manager->IsReady());
}

TEST_F(Adverts, AFailedBannerIsLeftToTheMediation)
{
    RunPhoneSwitch("ad-no-fill on");
    Begin<BannerManager>("strip");
    // A rewarded manager would have tried again after 3 seconds. Here no second advert is made in
    // 10, though a refresh request is logged.
    StepFor(10);
    EXPECT_EQ(Made.size(), 1);
    EXPECT_THAT(TakeNames(), ElementsAre("wf_banner_request_adunit", "wf_banner_request_adunit_rfsh"));
}

TEST_F(Adverts, TheEnvironmentCanStandInForTheMediation)
{
    // The flags are static and would reach into later tests, so they are cleared even when an
    // assertion throws or returns early.
    const Finally off([] {
        AdvertisementFactory::SetSimulateNoFillStatus(false);
        AdvertisementFactory::SetSimulateSdkFailStatus(false);
    });
    AdvertisementFactory::SetSimulateNoFillStatus(true);
    const auto manager = Begin<InterstitialManager>("unit");
    StepFor(1);
    EXPECT_EQ(Made.at(0)->AdInfo.ErrorInfo.ToString(),
        "ErrorInfo: {Code: 204 NoFill, Message: Simulated Interstitial No Fill, AdLoadFailureInfo: Forced Interstitial Failure}");

    AdvertisementFactory::SetSimulateNoFillStatus(false);
    AdvertisementFactory::SetSimulateSdkFailStatus(true);
    // The retry after the forced no-fill loads, since only showing fails now.
    StepUntil([&] { return manager->IsReady(); });
    bool hasFailed = false;
    manager->Show("break", [&](bool failedToShow) { hasFailed = failedToShow; });
    StepUntil([&] { return hasFailed; });
}

struct AnyPlacement final : IRewardedPlacement {
    std::string Name() const override { return "shop"; }
    void OnMediationShowCallback(bool, bool) override {}
};

// Answers yes to both conditions, which leaves the choice to the comparison of revenues, and opens
// InternalTryShow to the test.
struct SwitchingService final : BaseSwitchRewardedService {
    SwitchingService(const Parts& parts, Ref<InterstitialManager> manager, Ref<Advertisement> alternate)
        : BaseSwitchRewardedService(parts, MakeRef<AnyPlacement>(), manager, alternate)
    {
    }

    bool Enabled() const override { return true; }
    bool ShouldShow() const override { return true; }
    using BaseSwitchRewardedService::InternalTryShow;
};

TEST_F(Adverts, AnInterstitialThatPaysMoreStandsInForTheRewardedOne)
{
    RunPhoneSwitch("ad-revenue 0.5");
    const auto rewarded = Ready<RewardedManager>("rewarded");
    RunPhoneSwitch("ad-revenue 0.75");
    const auto interstitial = Ready<InterstitialManager>("interstitial");
    // Made[0] is the rewarded advert and Made[1] the interstitial, because their managers were
    // made ready in that order.
    const auto service
        = MakeRef<SwitchingService>(BaseRewardedService::Parts{rewarded, nullptr, Made[0], Analytics}, interstitial, Made[1]);
    service->ShowAlternativeIfCpmIsLow = true;
    bool isEarned = false;
    EXPECT_TRUE(service->InternalTryShow([&](bool earned) { isEarned = earned; }));
    StepUntil([&] { return isEarned; });
    // The logged gain is 0.75 - 0.5 = 0.25. The rewarded advert was not used up and stays ready.
    EXPECT_THAT(LoggerSink::Take(),
        Contains(testing::AllOf(HasSubstr("wf_inter_show "), HasSubstr("substitution_flag=1 delta_revenue=0.25"))));
    EXPECT_TRUE(rewarded->IsReady());
}

} // namespace
} // namespace Kwex::Tamber
