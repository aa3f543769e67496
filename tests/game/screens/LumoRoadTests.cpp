#include "engine/canvas/Image.h"
#include "engine/canvas/Rectangle.h"
#include "engine/platform/Screen.h"
#include "engine/widgets/RecyclingList.h"
#include "engine/widgets/ScrollView.h"
#include "framework/phone/steering/PhoneSwitches.h"
#include "game/screens/home/HomeScene.h"
#include "game/screens/lumoroad/LumoPointsIndicatorController.h"
#include "game/screens/lumoroad/LumoRoadScene.h"
#include "game/screens/rewards/ProductReceivedScene.h"
#include "game/services/road/ILumoRoadService.h"
#include "game/services/skins/ICharacterAssetsLoadingService.h"
#include "game/services/skins/SkinDefinition.h"
#include "game/widgets/TextController.h"
#include "tests/game/services/BootedGame.h"

namespace Kwex::Valdor {

namespace {

class LumoRoadScreen : public BootedGame {
protected:
    static inline const std::string Collect = "RewardRect/Status/Front/Collect";
    static inline const std::string Outfit = "RewardRect/Status/Stand/Toy/RewardSkinIcon";

    void OpenWith(const std::string& members) const
    {
        const Ref<PlayerProgress> before = Player()->Level;
        Set(members);
        AwaitPush([&] { return Player()->Level != before; });
        AwaitScreen<HomeScene>();
        Navigation().Push(MakeRef<LumoRoadSceneData>(SourceScene::Home));
        AwaitScreen<LumoRoadScene>();
        StepFor(0.3);
    }

    static RecyclingList& List() { return *RunningGame::OnTop("Road/List").Find<RecyclingList>(); }
    static SceneObject& CellOfLevel(int level) { return *List().CellOf(level - 1); }

    static void FlingTo(float position)
    {
        const Vector2 left{100, 500};
        const Vector2 right{600, 500};
        for (int flings = 0; flings < 20 && std::abs(List().View().Position().x - position) > 0.001f; flings++) {
            Await(position > 0 ? Hand::Swipe(right, left, 0.1) : Hand::Swipe(left, right, 0.1));
            StepUntil([] { return !List().View().IsMoving(); });
        }
        ASSERT_NEAR(List().View().Position().x, position, 0.001f);
    }

    static void CollectAndCloseReveal(SceneObject& item)
    {
        Await(Hand::Tap(item.At(Collect)));
        AwaitScreen<ProductReceivedScene>();
        Await(Hand::Push(Control::Escape));
        AwaitScreen<LumoRoadScene>();
        StepFor(0.2);
    }
};

TEST_F(LumoRoadScreen, CellsKeepNothingOfTheirLastLevel)
{
    OpenWith(R"({"Level": 4, "Xp": 30, "PendingRewards": [1, 3]})");
    FlingTo(1);
    EXPECT_THAT(List().Owner().FindAllBelow<LumoPointsIndicatorController>(), testing::IsEmpty());
    EXPECT_FALSE(CellOfLevel(18).At(Outfit).IsActive());
    EXPECT_FALSE(CellOfLevel(17).At(Collect).IsActive());
    FlingTo(0);
    EXPECT_EQ(List().Owner().FindAllBelow<LumoPointsIndicatorController>().size(), 1u);
    EXPECT_TRUE(CellOfLevel(3).At(Outfit).IsActive());
    StepUntil([] { return bool(CellOfLevel(3).At(Outfit).Find<Image>()->GetSprite()); });

    CollectAndCloseReveal(CellOfLevel(1));
    EXPECT_EQ(Backend.Control("player last PendingRewards"), "[3]");
    EXPECT_FALSE(CellOfLevel(1).At(Collect).IsActive());
    Await(Hand::Push(Control::Escape));
    EXPECT_TRUE(AwaitScreen<HomeScene>()->TryGetSceneDataResult<LumoRoadSceneResult>());
}

TEST_F(LumoRoadScreen, CoinsWhosePushIsLateTakeNothingOutOfThePurse)
{
    OpenWith(R"({"Level": 2, "Coins": 300, "PendingRewards": [1]})");
    int fewest = 300;
    const auto stepToButton = [&](const std::string& button) {
        StepUntil([&] {
            fewest = std::min(fewest, CoinsInPurse());
            return RunningGame::Showing<ProductReceivedScene>() && Hand::CanTap(RunningGame::OnTop(button));
        });
    };
    const std::string buttons = "Screen/Front/SafeArea/Foot/Buttons/";
    RunPhoneSwitch("ad-outcome watched");
    Backend.Control("hub-delay 500");
    Await(Hand::Tap(CellOfLevel(1).At(Collect)));
    stepToButton(buttons + "Multiply");
    EXPECT_EQ(fewest, 300);
    AwaitPush([] { return Player()->Bank->Coins == 400; });
    StepFor(3);

    fewest = CoinsInPurse();
    EXPECT_EQ(fewest, 400);
    Tap(buttons + "Multiply");
    StepFor(0.5);
    stepToButton(buttons + "Others/Continue");
    EXPECT_EQ(fewest, 400);
    StepFor(3);
    EXPECT_EQ(CoinsInPurse(), 500);
}

TEST_F(LumoRoadScreen, AnOutfitWithoutItsPictureIsNamedInTheLog)
{
    const int outfit = Service<ILumoRoadService>()->TrackLevels()->Levels.at(2)->Reward->SkinId;
    Service<ICharacterAssetsLoadingService>()->GetSkinDefinition(outfit)->SpriteAssetReference
        = AssetRef<Sprite>(std::string("toys/nothing"));
    OpenWith(R"({"Level": 4, "Xp": 30})");
    EXPECT_FALSE(CellOfLevel(3).At(Outfit).Find<Image>()->IsEnabled());
    EXPECT_THAT(Log.TakeErrors(), testing::Contains(testing::HasSubstr("carregar a skin " + std::to_string(outfit) + ".")));
}

TEST_F(LumoRoadScreen, UprightTheOwnLevelIsWhollyInViewAndTheSideIndicatorLeadsBackToIt)
{
    Engine::Get<Screen>().Resize(720, 1280);
    OpenWith(R"({"Level": 10, "Xp": 130})");
    const float start = List().View().Offset().x;
    EXPECT_GE(Hand::PointOf(CellOfLevel(10), {0, 0.5f}).x, 0);
    SceneObject& sides = RunningGame::OnTop("SafeArea/SideIndicadorParent");
    EXPECT_THAT(sides.Children(), testing::IsEmpty());

    for (const auto& [end, arrow] : {std::pair(1.f, "Left"), std::pair(0.f, "Right")}) {
        FlingTo(end);
        EXPECT_TRUE(sides.At("SideIndicator").At(arrow).IsActive());
        Await(Hand::Tap(sides.At("SideIndicator")));
        StepUntil([&] { return !List().View().IsMoving() && sides.Children().empty(); });
        EXPECT_NEAR(List().View().Offset().x, start, 1);
    }
}

TEST_F(LumoRoadScreen, TheLoopItemPaysEachTimeItsBarIsFull)
{
    for (int time = 0; time < 2; time++) {
        OpenWith(R"({"Level": 20, "Xp": 300, "PendingRewards": [20]})");
        EXPECT_FALSE(CellOfLevel(20).At("RewardRect").IsActive());
        SceneObject& loop = RunningGame::OnTop("Road/List/Content/LoopItem");
        const int wealth = Player()->Bank->Coins + Player()->Bank->Gems;
        CollectAndCloseReveal(loop);
        AwaitPush([&] { return Player()->Bank->Coins + Player()->Bank->Gems > wealth; });
        EXPECT_EQ(loop.At("ProgressBar/IndicatorParent/Indicator/XpText").Find<TextController>()->CurrentText(), "0/300");
        EXPECT_FALSE(loop.At(Collect).IsActive());
        Tap("SafeArea/Head/CloseButton");
    }
}

} // namespace

} // namespace Kwex::Valdor
