#include "engine/canvas/Rectangle.h"
#include "engine/platform/Screen.h"
#include "engine/text/Label.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/MainButton.h"
#include "engine/widgets/ScrollView.h"
#include "game/domain/DateTimeProvider.h"
#include "game/domain/onboarding/Onboardings.h"
#include "game/domain/ranking/PlayerRanking.h"
#include "game/screens/friends/FriendsScene.h"
#include "game/screens/home/HomePrompts.h"
#include "game/screens/home/HomeScene.h"
#include "game/screens/home/nags/RankingEventNagController.h"
#include "game/screens/profile/ProfileScene.h"
#include "game/screens/ranking/RankingEventEndModalScene.h"
#include "game/screens/ranking/RankingEventEntryModalScene.h"
#include "game/screens/ranking/RankingEventScene.h"
#include "game/screens/rewards/ProductReceivedScene.h"
#include "game/screens/shell/maintenance/MaintenanceScene.h"
#include "game/screens/shell/networkerror/NetworkErrorScene.h"
#include "game/services/onboarding/IOnboardingService.h"
#include "game/widgets/TextController.h"
#include "game/widgets/topbar/CurrencyBarController.h"
#include "game/widgets/topbar/TopBarController.h"
#include "tests/game/services/BootedGame.h"

namespace Kwex::Valdor {

namespace {

class RankingScreens : public GameServicesTest {
protected:
    static inline const std::string Action = "Frame/SafeArea/Panel/Action";
    static inline const std::string Board = "SafeArea/Board/";

    RankingScreens()
    {
        GoToMidweek();
        KeepEventOpen();
    }
    void KeepEventOpen() const { Backend.Control("ranking-ends 200000 220000"); }

    void JoinWith(int points)
    {
        LaunchAndBoot();
        ASSERT_TRUE(Await(Service<IRankingService>()->RankingJoin()).Ok);
        Set(fmt::format(R"({{"RankingPoints": {}, "Name": "<color=#FF0000>x", "Features": ["Ranking"]}})", points));
        AwaitPush([] { return Player()->Feature->IsRankingUnlocked(); });
    }

    /// Home asks when it appears.
    void WinAndComeHome()
    {
        JoinWith(9000);
        Backend.Control("ranking-ends 0 0");
        ASSERT_TRUE(Await(Service<IRankingService>()->RankingGet()).Data->Completed());
        Service<IOnboardingService>()->CompleteOnboarding<FirstMatchOnboarding>();
        Navigation().ReplaceAll({MakeRef<HomeSceneData>(false)});
        AwaitScreen<RankingEventEndModalScene>();
    }

    static void OpenBoard()
    {
        Navigation().OpenOverlay(MakeRef<RankingSceneData>()).Forget();
        AwaitRows();
    }

    static void AwaitRows()
    {
        StepUntil([] { return RunningGame::Showing<RankingEventScene>() && RunningGame::OnTop(Board + "ListPanel").IsActive(); });
        StepFor(0.8);
    }

    template <class T>
    static void GoBackTo()
    {
        StepFor(0.5); // two presses in quick succession count as one
        Await(Hand::Push(Control::Escape));
        AwaitScreen<T>();
    }
};

TEST_F(RankingScreens, HomeLeadsFromThePrizeThroughTheNextEventToAProfileAndBack)
{
    WinAndComeHome();
    const int gems = Player()->Bank->Gems;
    Backend.Control("fault ranking/result cut times 1");
    StepFor(MainButton::RestSeconds + 0.1);
    Await(Hand::Push(Control::Escape)); // without effect: the prize is to be collected
    Await(Hand::Push(Control::Enter));
    AwaitScreen<NetworkErrorScene>();
    Tap("Modal/Panel/Action");
    AwaitScreen<ProductReceivedScene>();
    AwaitPush([&] { return Player()->Bank->Gems == gems + 50; });
    KeepEventOpen();
    GoBackTo<RankingEventEntryModalScene>();

    Set(R"({"RankingPoints": 9000})");
    Tap(Action);
    AwaitRows();
    Tap("SafeArea/PlayerTooltip");
    StepFor(0.5);
    Await(Hand::Tap(RunningGame::OnTop(Board + "ListPanel/List/Content").Children()[1]->At("ProfileButton")));
    AwaitScreen<ProfileScene>();
    GoBackTo<RankingEventScene>();
    GoBackTo<HomeScene>();
    EXPECT_EQ(Player()->Bank->Gems, gems + 50);
}

TEST_F(RankingScreens, APrizeIsNotGivenUpInMaintenance)
{
    WinAndComeHome();
    Backend.Control("fault ranking/result status 3");
    Tap(Action);
    AwaitScreen<MaintenanceScene>();
    StepFor(2);
    EXPECT_TRUE(Service<IRankingService>()->PlayerRanking()->HasPrize);
}

TEST_F(RankingScreens, TheOwnRowIsPinnedToTheEdgeItLeftByInBothShapes)
{
    JoinWith(1);
    const auto others = Await(Service<IRankingService>()->RankingList()).Data->PlayerRankingProfiles;
    Set(fmt::format(R"({{"RankingPoints": {}}})", std::max(1, others.at(14)->Points)));
    Service<IRankingService>()->SetFirstShowRankingList(false);
    for (const auto [width, height] : {std::pair(1280, 720), std::pair(720, 1280)}) {
        Engine::Get<Screen>().Resize(width, height);
        OpenBoard();
        const SceneObject& list = RunningGame::OnTop(Board + "ListPanel/List");
        SceneObject& pinned = RunningGame::OnTop(Board + "ListPanel/Pin/FixedRow");
        const auto drag = [&](float from, float to, int times) {
            for (int i = 0; i < times; i++)
                Await(Hand::Drag(Hand::PointOf(list, {0.4f, from}), Hand::PointOf(list, {0.4f, to})));
            StepFor(0.6);
        };
        const auto isShown = [&] { return Rectangle::Of(pinned)->InheritedAlpha() > 0.5f; };
        const Label& name = *pinned.At("NameText").Find<Label>();
        EXPECT_EQ(name.Text(), "<color=#FF0000>x");
        EXPECT_FALSE(isShown());
        drag(0.3f, 0.7f, 1);
        EXPECT_TRUE(isShown());
        EXPECT_GT(Hand::PointOf(pinned).y, Hand::PointOf(list, {0.5f, 0.8f}).y);
        drag(0.7f, 0.3f, 2);
        EXPECT_FALSE(isShown());
        drag(0.7f, 0.3f, 3);
        EXPECT_TRUE(isShown());
        EXPECT_LT(Hand::PointOf(pinned).y, Hand::PointOf(list, {0.5f, 0.2f}).y);
        GoBackTo<HomeScene>();
    }
}

TEST_F(RankingScreens, WhoIsOneCoinShortDoesNotJoin)
{
    Backend.Control(R"(ranking-price {"Coins":5000})");
    LaunchAndBoot();
    for (const int coins : {4999, 5000}) {
        Set(fmt::format(R"({{"Coins": {}}})", coins));
        AwaitPush([&] { return Player()->Bank->Coins == coins; });
        const auto modal = Await(Navigation().PushOverlay(MakeRef<RankingEventEntryModalSceneData>(), false));
        Tap(Action);
        if (coins < 5000) {
            StepFor(0.5);
            EXPECT_EQ(Backend.Control("calls ranking/join"), "0");
            Await(Hand::Push(Control::Escape));
        }
        EXPECT_EQ(Await(modal->WaitForExit())->IsJoined, coins == 5000);
    }
}

TEST_F(RankingScreens, WhoPaidToJoinButLostTheAnswerIsLetInWithoutPayingAgain)
{
    Backend.Control(R"(ranking-price {"Coins":500})");
    LaunchAndBoot();
    Set(R"({"Coins": 600})");
    AwaitPush([] { return Player()->Bank->Coins == 600; });
    Backend.Control("fault ranking/join empty times 1");
    const auto openAndJoin = [] {
        const auto modal = Await(Navigation().PushOverlay(MakeRef<RankingEventEntryModalSceneData>(), false));
        Tap(Action);
        return modal;
    };
    openAndJoin();
    AwaitScreen<NetworkErrorScene>();
    GoBackTo<RankingEventEntryModalScene>();
    GoBackTo<HomeScene>();
    AwaitPush([] { return Player()->Bank->Coins == 100; });
    EXPECT_TRUE(Await(openAndJoin()->WaitForExit())->IsJoined);
    EXPECT_EQ(Player()->Bank->Coins, 100);
}

TEST_F(RankingScreens, TheNagLeadsToTheEntryWhichClosesAtItsLimitAndLeadsOnToTheShop)
{
    LaunchAndBoot();
    Set(R"({"Features": ["Ranking"]})");
    AwaitPush([] { return Player()->Feature->IsRankingUnlocked(); });
    Service<IRankingService>()->SetRankingSeen();
    Service<IOnboardingService>()->CompleteOnboarding<FirstMatchOnboarding>();
    Navigation().ReplaceAll({MakeRef<HomeSceneData>(false)});
    StepFor(2);
    SceneObject& nag = Scenes::Current().Find<RankingEventNagController>()->Owner();
    Service<IConfigService>()->Config()->RankingConfig->JoinLimit = DateTimeProvider::UtcNow() + TimeSpan::FromSeconds(1);
    Await(Hand::Tap(nag));
    AwaitScreen<RankingEventEntryModalScene>();
    StepUntil([] { return !RunningGame::OnTop(Action).Find<Button>()->IsInteractable(); }, Pace::Real);

    Await(Hand::Tap(GetPersistentObject<TopBarController>()->CurrencyBarController->Owner().At("Gems/BuyButton")));
    StepUntil([] { return UnattendedPlayer::HasReached("Shop"); });
    EXPECT_EQ(Backend.Calls("ranking/join"), 0);
}

TEST_F(RankingScreens, AnEventThatBeginsWhileTheMachineSleepsIsOfferedAsItWakes)
{
    LaunchAndBoot();
    Set(R"({"Features": ["Ranking"]})");
    AwaitPush([] { return Player()->Feature->IsRankingUnlocked(); });
    Service<IOnboardingService>()->CompleteOnboarding<FirstMatchOnboarding>();
    Service<IRankingService>()->PlayerRanking()->Reset();
    const Ref<RankingConfig> event = Service<IConfigService>()->Config()->RankingConfig;
    event->Start = DateTimeProvider::UtcNow() + TimeSpan::FromHours(9);
    event->JoinLimit = event->End = event->Start + TimeSpan::FromDays(1);
    Navigation().ReplaceAll({MakeRef<HomeSceneData>(false)});
    AwaitScreen<HomeScene>();
    StepFor(2);
    Clock::Current().SetDate(event->Start);
    AwaitScreen<RankingEventEntryModalScene>();
}

TEST_F(RankingScreens, WhoJoinsFromAboveAnotherOverlayIsLedToTheBoard)
{
    LaunchAndBoot();
    Navigation().ReplaceAll({MakeRef<HomeSceneData>(false)});
    AwaitScreen<HomeScene>();
    Navigation().OpenOverlay(MakeRef<FriendsSceneData>(SourceScene::Home)).Forget();
    AwaitScreen<FriendsScene>();
    const auto prompts = MakeRef<HomePrompts>(*Scenes::Current().Find<HomeScene>(), [] { return true; });
    prompts->OpenRankingModal().Forget();
    AwaitScreen<RankingEventEntryModalScene>();
    Tap(Action);
    AwaitScreen<RankingEventScene>();
}

TEST_F(RankingScreens, ABoardThatIsGivenUpOnLeadsBackHome)
{
    JoinWith(1);
    Backend.Control("fault ranking/list http 500");
    Navigation().OpenOverlay(MakeRef<RankingSceneData>()).Forget();
    AwaitScreen<NetworkErrorScene>();
    GoBackTo<HomeScene>();
}

} // namespace

} // namespace Kwex::Valdor
