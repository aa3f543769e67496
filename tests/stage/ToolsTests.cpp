#include "engine/assets/StoredSettings.h"
#include "engine/base/Authored.h"
#include "engine/base/Files.h"
#include "engine/base/TypeBuilder.h"
#include "engine/host/Engine.h"
#include "engine/widgets/Toggle.h"
#include "framework/phone/desktop/CrashRecorder.h"
#include "framework/phone/ports/CrashReports.h"
#include "framework/settings/DeveloperTools.h"
#include "game/debug/DebugToolsScene.h"
#include "game/debug/DebugToolsTab.h"
#include "game/debug/launchers/DebugOpenMatchResultMockData.h"
#include "game/debug/launchers/MockContainers.h"
#include "game/domain/abilities/PlayerAbilities.h"
#include "game/domain/player/Player.h"
#include "game/domain/player/PlayerParts.h"
#include "game/domain/rewards/GameContent.h"
#include "game/domain/skins/CharacterSkin.h"
#include "game/screens/customization/CustomizationScene.h"
#include "game/screens/debug/DebugProductReceivedReportController.h"
#include "game/screens/debug/DebugSkipMiniGamesScene.h"
#include "game/screens/home/HomeScene.h"
#include "game/screens/onboarding/flows/OnboardingFlowController.h"
#include "game/services/abilities/IAbilityService.h"
#include "game/services/account/IAccountService.h"
#include "game/services/debug/DebugConfigService.h"
#include "game/services/debug/DebugLumoRoadService.h"
#include "game/services/debug/DebugRankingService.h"
#include "game/services/debug/DebugRewardService.h"
#include "game/services/onboarding/IOnboardingService.h"
#include "game/widgets/ButtonController.h"
#include "game/widgets/debug/DebugSwitches.h"
#include "tests/scenes/tools/LauncherTour.h"
#include "tests/support/ApplicationTest.h"
#include "tests/support/RoundTest.h"

#include <gmock/gmock.h>

namespace Kwex::Valdor {

namespace {

using testing::HasSubstr;

class ToolsOff : public RoundTest {
protected:
    static void ExpectNothingOfTheTools()
    {
        EXPECT_THROW(GetService<IDebugConfigService>(), Error);
        EXPECT_THROW(GetService<IDebugRankingService>(), Error);
        EXPECT_THROW(GetService<IDebugLumoRoadService>(), Error);
        EXPECT_THROW(GetService<IDebugRewardService>(), Error);
        EXPECT_THROW(GetPersistentObject<DebugScreenManager>(), Error);
        EXPECT_THROW(GetPersistentObject<DebugPawnStateManager>(), Error);

        const Ref<BaseScene> before = Navigation().TopScene();
        Await(Hand::Push(Control::F1));
        StepFor(0.5);
        EXPECT_EQ(Navigation().TopScene(), before);
        for (const char* const name : {"ToolsTab", "Debug", "DebugStep", "RoundPanel"})
            EXPECT_FALSE(Scenes::Current().FindNamed(name)) << name;
    }

    ToolsOff()
    {
        for (const std::string_view key : {DebugScreenManager::ScreenDebugKey, DebugPawnStateManager::PawnDebugKey})
            StoredSettings::Current().SetText(key, "True");
    }
};

TEST_F(ToolsOff, HomeHasNoneWhateverIsStoredAndTheHooksDoNothing)
{
    LaunchAndBoot();
    ExpectNothingOfTheTools();

    const Ref<IAccountService> account = GetService<IAccountService>();
    account->DebugPlayerInfoNotification(MakeRef<PlayerInfoNotification>(PlayerParts{.Bank = MakeRef<PlayerBank>(777, 0)}));
    EXPECT_NE(account->PlayerLocal()->Bank->Coins, 777);
    Await(GetService<IAbilityService>()->DebugGiveMeCards(AbilityName::Banana, 5));
    EXPECT_EQ(Backend.Calls("ability/givemecards"), 0);
}

TEST_F(ToolsOff, NorHasARound)
{
    Begin({.Round = "Cpr", .Seed = 1, .Players = 4});
    ExpectNothingOfTheTools();
}

class Tools : public ApplicationTest {
protected:
    Tools() { DeveloperTools::TurnOn(); }

    static void OpenTools()
    {
        std::stop_source end;
        RunningGame::LoadStartScene();
        UnattendedPlayer::PassTutorials(/*withFirstMatch=*/true, end.get_token()).Forget();
        UnattendedPlayer::PlayAsNewcomer({}, end.get_token()).Forget();
        StepUntil(RunningGame::HasBooted);
        end.request_stop();
        Await(Hand::Push(Control::F1));
        AwaitScreen<DebugToolsScene>();
    }

    static void TapTool(const std::string& path) { Tap("SafeArea/List/Content/" + path); }

    static void Visit(const std::string& launcher)
    {
        Await(LauncherTour::Open(launcher));
        StepFor(1);
        Await(LauncherTour::Leave());
    }

    static Ref<PlayerLocal> Player() { return GetService<IAccountService>()->PlayerLocal(); }
};

TEST_F(Tools, TheReplacementsLeaveTheRealServicesAndTheBackendAlone)
{
    OpenTools();
    const auto calls = [this] {
        int sum = 0;
        for (const char* const call :
            {"ranking/get", "ranking/join", "ranking/list", "ranking/result", "level/list", "level/redeem"})
            sum += Backend.Calls(call);
        return sum;
    };
    const auto realState = [] {
        const Ref<RankingConfig> event = GetService<IConfigService>()->Config()->RankingConfig;
        const Ref<IRankingService> ranking = GetService<IRankingService>();
        return std::tuple(event, event->Join.Offer, ranking->PlayerRanking(), ranking->PlayerRanking()->State,
            ranking->PlayerRanking()->IsJoined, ranking->GetFirstShowRankingList(), ranking->CanShowRankingEvent(),
            GetService<ILumoRoadService>()->TrackLevels()->Levels.size());
    };
    const int callsBefore = calls();
    const auto before = realState();
    ASSERT_GT(callsBefore, 0); // the boot's

    for (const char* const launcher :
        {"RankingEventEntryModal", "RankingEvent", "RankingEventEndModal", "RankingEventInfoModal", "LumoRoad", "MatchResult"})
        Visit(launcher);
    EXPECT_EQ(calls(), callsBefore);
    EXPECT_TRUE(realState() == before);
    EXPECT_EQ(GetService<IDebugConfigService>()->Config()->RankingConfig->Join.Offer, 25);
}

TEST_F(Tools, TheMadeUpBoardAndRoadAnswerAsTheyAreSet)
{
    LaunchAndBoot();
    const Ref<IDebugRankingService> ranking = GetService<IDebugRankingService>();
    for (const auto& [position, length] : {std::pair{1, 10}, {4, 10}, {12, 12}}) {
        ranking->SetLocalPlayerPosition(position);
        const auto board = Await(ranking->RankingList()).Data->PlayerRankingProfiles;
        ASSERT_EQ(std::ssize(board), length);
        EXPECT_EQ(board[position - 1]->Id, Player()->Id);
    }

    const Ref<IDebugLumoRoadService> road = GetService<IDebugLumoRoadService>();
    for (int level = 1; level <= 29; level++) // a skin that we lack would be logged
        EXPECT_EQ(Await(road->RedeemReward(level)).Data->Features, std::vector{Feature::Ranking});
    EXPECT_EQ(Await(road->RedeemReward(1)).Data->CardsRewards.at(0)->Amount, 10);
    EXPECT_EQ(Await(road->RedeemReward(14)).Data->TotalCoinsReceived(), 5);
    EXPECT_EQ(Await(road->RedeemReward(16)).Data->SpinContents.at(0)->RewardType(), ProductType::Skin);
    EXPECT_THROW(Await(road->RedeemReward(30)), Error);
}

TEST_F(Tools, ContainersAndTheirBonusReachThePlayerOnThisClientOnly)
{
    OpenTools();
    const auto snowmen = [] { return GetService<IAccountService>()->GetAbility(AbilityName::Snowman)->CurrentLevelCards; };
    const int coins = Player()->Bank->Coins;
    const int cards = snowmen();
    Await(LauncherTour::Open("ProductReceivedContainer"));
    EXPECT_EQ(Player()->Bank->Coins, coins + 100 + 600 + 40);
    EXPECT_EQ(snowmen(), cards + 12);

    for (const char* const name : {"Open", "Button", "Buy"}) {
        ObjectRef<SceneObject> button;
        StepUntil([&] {
            for (const auto& each : RunningGame::OnTop("Screen").FindAllBelow<ButtonController>())
                if (each->Owner().Name == name && Hand::CanTap(each->Owner()))
                    button = each->Owner();
            return bool(button);
        });
        StepFor(1);
        Await(Hand::Tap(button));
    }
    StepUntil([&] { return snowmen() == cards + 12 + 4; });
    EXPECT_EQ(Backend.Calls("reward/redeemclouddropbonus"), 0);
    EXPECT_GT(RunningGame::OnTop("Report/Panel/List/Content")
                  .FindAllBelow<DebugProductReceivedReportController>(Inactive::Include)
                  .size(),
        4);
}

TEST_F(Tools, RowsSetTutorialsBothWaysAndStartTheirOwn)
{
    OpenTools();
    const Ref<IOnboardingService> onboarding = GetService<IOnboardingService>();
    TapTool("Tutorials/SecondMiniGame/Done");
    EXPECT_TRUE(onboarding->ShouldStartSecondMiniGame());
    TapTool("Tutorials/SkipAll");
    EXPECT_FALSE(onboarding->ShouldStartSecondMiniGame());

    TapTool("Tutorials/Result");
    StepUntil([] { return UnattendedPlayer::HasReached("MatchResultOnboarding"); });
    Await(LauncherTour::Leave());
    TapTool("Tutorials/SecondMiniGame/Play");
    StepUntil([] { return UnattendedPlayer::HasReached("TrvMini"); });
}

TEST_F(Tools, ATutorialOfTheMenusPlaysAtHomeAndEndsAtItsButton)
{
    OpenTools();
    const Ref<IOnboardingService> onboarding = GetService<IOnboardingService>();
    for (const OnboardingFlowType flowType : {OnboardingFlowType::LumoRoadTooltip, OnboardingFlowType::LumoRoadFirstRedeem,
             OnboardingFlowType::LumoRoadSecondOpen, OnboardingFlowType::Nickname}) {
        onboarding->DebugSetOnboardingCompleted(flowType, true);
        TapTool("Tutorials/" + NameOf(flowType) + "/Play");
        ObjectRef<OnboardingFlowController> tutorial;
        StepUntil([&] { return bool(tutorial = Scenes::Current().Find<OnboardingFlowController>()); });
        StepFor(1);
        ASSERT_TRUE(tutorial && tutorial->FlowType == flowType) << NameOf(flowType);
        onboarding->DebugSetOnboardingCompleted(flowType, false);
        Await(Hand::Tap(tutorial->Owner().At("SafeArea/End")));
        StepUntil([&] { return !tutorial; });
        EXPECT_TRUE(onboarding->DebugIsOnboardingCompleted(flowType));
        AwaitScreen<HomeScene>();
        Await(Hand::Push(Control::F1));
        AwaitScreen<DebugToolsScene>();
    }
}

TEST_F(Tools, TheCardPanelGoesThroughTheBackend)
{
    OpenTools();
    Navigation().Push(MakeRef<CustomizationSceneData>(SourceScene::Home));
    AwaitScreen<CustomizationScene>();
    const Ref<IAccountService> account = GetService<IAccountService>();
    const AbilityName first = GetService<IAbilityService>()->Config()->GetActiveAbilities().at(0)->AbilityName;
    const int cards = account->GetAbility(first)->CurrentLevelCards;
    Tap("DebugCards/Fold");
    Tap("DebugCards/Panel/List/Content/Active/Card");
    StepUntil([&] { return account->GetAbility(first)->CurrentLevelCards == cards + 50; });
    Tap("DebugCards/Panel/List/Content/Slot/Unlock");
    StepUntil([] { return !Player()->Abilities->IsSlotBlocked(2); });
    Tap("DebugCards/Panel/List/Content/Slot/Lock");
    StepUntil([] { return Player()->Abilities->IsSlotBlocked(2); });
    EXPECT_TRUE(Await(GetService<IAbilityService>()->DebugSetCardLevel(first, 3)).Ok);
    StepUntil([&] { return account->GetAbility(first)->Level == 3; });
}

struct SkipAnswer {
    bool Skips;
    bool Remembers;
    const char* Next;
    bool IsStillDue;
};

class SkipQuestion : public Tools, public testing::WithParamInterface<SkipAnswer> {};

TEST_P(SkipQuestion, ComesWhenATutorialIsDue)
{
    IsNewcomer = true;
    Launch();
    AwaitScreen<DebugSkipMiniGamesScene>();
    if (!GetParam().Remembers)
        Tap("Choice/Modal/Panel/Details/Remember");
    Tap(GetParam().Skips ? "Choice/Modal/Panel/Action" : "Choice/Modal/Panel/Other");
    StepUntil([] { return UnattendedPlayer::HasReached(GetParam().Next); });
    EXPECT_EQ(GetService<IOnboardingService>()->HasToPlayMiniGamesOnboarding(), GetParam().IsStillDue);
}

INSTANTIATE_TEST_SUITE_P(Tools, SkipQuestion,
    testing::Values(SkipAnswer{true, true, "Home", false}, SkipAnswer{true, false, "Home", true},
        SkipAnswer{false, true, "LoadingOnboarding", true}));

TEST_F(Tools, ANonFatalErrorIsReportedAndTheGameGoesOn)
{
    OpenTools();
    TapTool("Qa/NonFatal");
    Step(3);
    EXPECT_THAT(TakeErrors(), testing::ElementsAre(HasSubstr("Fake Exception: debug purpose only")));
    EXPECT_THAT(Simulator::Journal(), testing::Contains(HasSubstr("non-fatal Fake Exception")).Times(1));
    Await(Hand::Push(Control::F1));
    AwaitScreen<HomeScene>();
}

class ForcedCrash : public Tools {
public:
    void TestBody() override
    {
        OpenTools();
        CrashRecorder::Install(Engine::Current().Folders.Private / "crashes");
        TapTool("Qa/Crash");
        Step(5);
    }
};

TEST(ToolsDeathTest, TheForcedCrashLeavesAReportWithItsLine)
{
    GTEST_FLAG_SET(death_test_style, "threadsafe"); // a forked game would wait for locks of threads that it lacks
    const TemporaryFolder own;
    setenv("TMPDIR", own.Path().c_str(), 1); // what that program leaves behind lies in here
    EXPECT_DEATH(ForcedCrash().TestBody(), "");
    unsetenv("TMPDIR");

    std::vector<std::string> reports;
    for (const auto& entry : std::filesystem::recursive_directory_iterator(own.Path()))
        if (entry.path().filename().string().starts_with("crash-"))
            reports.push_back(ReadFile(entry.path()));
    EXPECT_THAT(reports, testing::ElementsAre(HasSubstr("[QA] Exception fatal gerada pelo debug")));
}

TEST(MockMatch, TheFirstRoundWithoutAMedalIsTheLast)
{
    using enum MedalType;
    const DailyMedalBarConfig bar({{0, false}, {1, false}, {2, false}, {3, true}, {4, false}, {5, false}}, DateTime());
    DebugOpenMatchResultMockData data{.TotalRounds = 5, .MedalList = {Gold, Silver, None}};
    const Ref<PlayerMatchResult> result = data.CreateMatchResult(bar, 5);
    EXPECT_FALSE(result->Winner);
    ASSERT_EQ(result->RoundResults.size(), 3);
    EXPECT_EQ(result->RoundResults[2]->RoundResult, RoundResultType::Eliminated);
    EXPECT_EQ(result->PlayerProgressResult.CloudDrops.size(), 1);
    EXPECT_TRUE(data.CreateMatchResult(bar, 3)->PlayerProgressResult.CloudDrops.empty());

    data.MedalList = {Gold};
    EXPECT_THROW(data.CreateMatchResult(bar, 5), ArgumentError);
}

TEST(MockContainers, AreNeverEmptyAndHoldEitherCoinsOrCards)
{
    DebugCloudDropConfig bare;
    bare.ValidateData();
    EXPECT_EQ(bare.Coins, 1);
    EXPECT_EQ(bare.BonusCardReward, AbilityName::Banana);
    EXPECT_EQ(bare.BonusCardQuantity, 1);

    DebugCloudDropConfig torn{.Coins = {100}, .CardReward = AbilityName::Tornado, .BonusCoins = {5}};
    torn.ValidateData();
    EXPECT_EQ(torn.Coins, 0);
    EXPECT_EQ(torn.CardQuantity, 1);
    EXPECT_EQ(torn.BonusCoins, 5);
    EXPECT_EQ(torn.BonusCardQuantity, 0);

    DebugChestConfig chest{.Cards = {{}}};
    chest.ValidateConfig();
    EXPECT_EQ(chest.Create()->Cards.at(0)->Amount, 1);
}

TEST(MockMatch, ANegativeAmountIsNamedWithItsPlace)
{
    DebugOpenMatchResultMockData data;
    const auto read = [&data](std::string_view coins) {
        const std::string text = fmt::format("{{\"TotalRounds\": 1,\n\"RewardCoins\": {}}}", coins);
        ReadAuthored(Authored::Parse(text, "Tools.json"), TypeOf<DebugOpenMatchResultMockData>(), &data);
    };
    read("7");
    EXPECT_EQ(data.RewardCoins, 7);
    EXPECT_THAT([&] { read("-7"); }, testing::ThrowsMessage<DataError>(testing::HasSubstr("Tools.json:2:")));
}

} // namespace

} // namespace Kwex::Valdor
