#include "engine/canvas/CanvasGroup.h"
#include "engine/effects/Particles.h"
#include "framework/phone/ports/AddressOpener.h"
#include "game/screens/home/HomeScene.h"
#include "game/services/analytics/ReportWords.h"
#include "game/widgets/topbar/CurrencyBarController.h"
#include "game/widgets/topbar/TopBarController.h"
#include "tests/game/services/BootedGame.h"

namespace Kwex::Valdor {
namespace {

using testing::AllOf, testing::ElementsAre, testing::HasSubstr, testing::ThrowsMessage;

struct ShopLikeData final : IOverlaySceneData<class ShopLike> {
    std::string SceneName() const override { return "ShopLike"; }
};

class ShopLike final : public BaseValdorSceneOf<ShopLikeData> {
public:
    static void Describe(TypeBuilder<ShopLike>& type)
    {
        type.Name("Tests.ShopLike");
        type.Base<BaseValdorScene>();
    }

    int CoinClicks = 0;

private:
    Valdor::TopBarConfig TopBarConfig() const override { return {{}, {true, false, true}, true}; }
    void OnClickAddCoins() override { CoinClicks++; }
};

class SceneBases : public GameServicesTest {
protected:
    /// Later consents stay open: they are the modal of these tests.
    void SetUp() override
    {
        RunningGame::LoadStartScene();
        UnattendedPlayer::PassTutorials().Forget();
        AwaitScreen<ConsentScene>();
        Tap("Modal/Panel/Action");
        StepUntil(RunningGame::HasBooted);
        TakeReports();
    }

    Task<Ref<ShopLike>> Open(const std::string& onCanvas = "")
    {
        AddTypes<ShopLike>();
        WriteContent("scenes/ShopLike.json",
            R"({"children": [{"name": "ShopLike", "components": [{"_t": "ShopLike"}]},
            {"template": "templates/shell/ScreenCanvas.json", "children": [)"
                + onCanvas + "]}]}");
        return Navigation().PushOverlay(MakeRef<ShopLikeData>());
    }
};

TEST_F(SceneBases, TheTopBarBelongsToTheScreenThatIsLeftInView)
{
    SceneObject& purses = GetPersistentObject<TopBarController>()->CurrencyBarController->Owner();
    SceneObject& addCoins = purses.At("Coins/BuyButton");
    const Ref<ShopLike> shop = Await(Open());
    StepFor(0.5);
    EXPECT_TRUE(Hand::CanTap(addCoins));
    EXPECT_FALSE(purses.At("Gems/BuyButton").IsActive());

    const Ref<ConsentScene> modal = Await(Navigation().PushOverlay(MakeRef<ConsentSceneData>()));
    EXPECT_EQ(RunningGame::OnTop("Modal/Panel").LocalScale(), Vector3(1)) << "it has appeared only when its intro is over";
    EXPECT_EQ(modal->GetCanvas().SortingOrder(), shop->GetCanvas().SortingOrder() + 10);
    EXPECT_EQ(purses.Find<CanvasGroup>()->Alpha(), 0);

    Await(Navigation().PopOverlayAsync());
    for (int tap = 0; tap < 2; tap++) {
        StepFor(0.5);
        Await(Hand::Tap(addCoins));
    }
    EXPECT_EQ(shop->CoinClicks, 1) << "it fires once for each time it is bound";
}

TEST_F(SceneBases, CanvasesAndActiveParticlesAreRaisedIntoTheScreensOrders)
{
    const Ref<ShopLike> shop
        = Await(Open(R"({"name": "Hidden", "active": false, "components": [{"_t": "Canvas", "SortingOrder": 9}]},
        {"name": "Sparks", "components": [{"_t": "Particles", "SortingOrder": 3}]},
        {"name": "Asleep", "active": false, "components": [{"_t": "Particles", "SortingOrder": 12}]})"));
    const int root = shop->GetCanvas().SortingOrder();
    ASSERT_GT(root, 0);
    EXPECT_EQ(RunningGame::OnTop("Hidden").Find<Canvas>()->SortingOrder(), root + 9);
    EXPECT_EQ(RunningGame::OnTop("Sparks").Find<Particles>()->SortingOrder, root + 3);
    EXPECT_EQ(RunningGame::OnTop("Asleep").Find<Particles>()->SortingOrder, 12);

    shop->OpenUrl("https://site.example/", ExternalNavigationOrigin::Survey);
    EXPECT_THAT(TakeReports(), ElementsAre(AllOf(HasSubstr("Survey"), HasSubstr("site.example"))));
    EXPECT_THAT(Simulator::Of<IAddressOpener>().Opened, ElementsAre("https://site.example/"));
}

TEST_F(SceneBases, AnOrderBeyondItsOwnKeepsAScreenFromOpening)
{
    const auto opening = Open(R"({"name": "High", "components": [{"_t": "Canvas", "SortingOrder": 10}]})");
    const auto reason = HasSubstr("Elemento: Canvas/High tem um order maior que o espaço de layer reservado (10)");
    EXPECT_THAT([&] { Await(opening); }, ThrowsMessage<InvalidOperationError>(reason));
    EXPECT_TRUE(RunningGame::Showing<HomeScene>());
}

} // namespace
} // namespace Kwex::Valdor
