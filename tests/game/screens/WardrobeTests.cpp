#include "engine/cameras/CameraBrain.h"
#include "engine/cameras/VirtualCamera.h"
#include "engine/platform/Screen.h"
#include "game/pawns/characters/CharacterCustomize.h"
#include "game/screens/abilities/AbilityAttributeManager.h"
#include "game/screens/abilityupgrade/AbilityUpgradeScene.h"
#include "game/screens/customization/CustomizationScene.h"
#include "game/screens/customization/UnsavedChangesCustomizationModalScene.h"
#include "game/screens/customization/ability/AbilityCardManager.h"
#include "game/screens/customization/ability/AbilityExhibitionController.h"
#include "game/screens/customization/looks/SkinCardController.h"
#include "game/screens/home/HomeScene.h"
#include "game/screens/shell/maintenance/MaintenanceScene.h"
#include "game/screens/shell/networkerror/NetworkErrorScene.h"
#include "game/screens/shop/ShopScene.h"
#include "game/services/abilities/IAbilityService.h"
#include "game/widgets/ButtonController.h"
#include "game/widgets/TextController.h"
#include "tests/game/services/BootedGame.h"

namespace Kwex::Valdor {
namespace {

class Wardrobe : public BootedGame {
protected:
    static inline const std::string Menu = "SafeArea/Menu/Panel/";
    static inline const std::string Detail = "SafeArea/Detail/Window/";
    static inline const std::string Back = "SafeArea/Head/CloseButton";

    void OpenWith(const std::string& members)
    {
        const Ref<PlayerBank> before = Player()->Bank;
        Set(members);
        AwaitPush([&] { return Player()->Bank != before; });
        Press("SafeArea/Left/Menus/CustomizationButton");
        StepUntil([] { return RunningGame::Showing<CustomizationScene>() && Figure().PawnLoaded(); });
        StepFor(0.5);
    }

    static CharacterCustomize& Figure() { return *Scenes::Current().Find<CharacterCustomize>(); }
    static std::string TextAt(const std::string& path) { return RunningGame::OnTop(path).Find<TextController>()->CurrentText(); }

    static void Press(SceneObject& target)
    {
        StepUntil([&] { return Hand::CanTap(target); });
        Await(Hand::Tap(target));
        StepFor(0.5);
        StepUntil([] { return RunningGame::Showing() && RunningGame::Showing()->SceneData()->SceneName() != "AsyncResponse"; });
    }

    static void Press(const std::string& path) { Press(RunningGame::OnTop(path)); }
    static void OpenDetail(const std::string& ability) { Press(Menu + "SkillContainer/AbilityActiveContentRoot/" + ability); }
    static SceneObject& Colour(int index) { return RunningGame::OnTop(Menu + "ColorContainer").Child(index); }

    static SceneObject& Outfit(int index)
    {
        return RunningGame::OnTop(Menu + "SkinContainer/List/Content/OwnedSkinsHolder").Child(index);
    }

    static int NumberOf(const SceneObject& outfit) { return outfit.Find<SkinCardController>()->CharacterSkin->Custom->SkinId; }
};

TEST_F(Wardrobe, TheFirstTapTriesOnAndTheSecondWears)
{
    OpenWith(R"({"Skins": [0, 1, 2], "Colour": 1})");
    Press(Menu + "Tabs/TabSkin");
    const int picked = NumberOf(Outfit(2));
    Press(Outfit(2));
    EXPECT_EQ(Figure().LoadedSkinId, picked);
    EXPECT_EQ(Player()->Custom->SkinId, 0);
    Press(Outfit(2));
    AwaitPush([&] { return Player()->Custom->SkinId == picked; });
    EXPECT_TRUE(Outfit(2).At("IconEquipped").IsActive());
    EXPECT_FALSE(Outfit(0).At("IconEquipped").IsActive());

    Press(Menu + "Tabs/TabColor");
    Press(Colour(3));
    EXPECT_EQ(Player()->Custom->SkinColorId, 1);
    Press(Colour(3));
    AwaitPush([] { return Player()->Custom->SkinColorId == 4; });
    EXPECT_TRUE(Colour(3).At("IconEquipped").IsActive());

    Press(Back);
    AwaitScreen<HomeScene>();
}

TEST_F(Wardrobe, LeavingAsksAndSavesBothPicks)
{
    OpenWith(R"({"Skins": [0, 1, 2]})");
    Backend.Control("hub-order before");
    Press(Menu + "Tabs/TabSkin");
    const int picked = NumberOf(Outfit(1));
    Press(Outfit(1));
    Press(Menu + "Tabs/TabColor");
    Press(Colour(5));

    Press(Back);
    AwaitScreen<UnsavedChangesCustomizationModalScene>()->OnBackClick();
    AwaitScreen<CustomizationScene>();
    EXPECT_EQ(Figure().LoadedSkinId, picked);

    Press(Back);
    AwaitScreen<UnsavedChangesCustomizationModalScene>();
    Press("Choice/Modal/Panel/Action");
    AwaitScreen<HomeScene>();
    AwaitPush([&] { return Player()->Custom->SkinId == picked && Player()->Custom->SkinColorId == 6; });
}

TEST_F(Wardrobe, AnOutfitWithColoursOfItsOwnLocksTheColourTab)
{
    OpenWith(R"({"Skins": [0, 9]})");
    Press(Menu + "Tabs/TabSkin");
    Press(Outfit(1));
    Press(Menu + "Tabs/TabColor");
    EXPECT_FALSE(RunningGame::OnTop(Menu + "ColorContainer").IsActive());
    Press("SafeArea/PopupLocked/CloseArea");

    Press(Menu + "SkinContainer/SkinRarityFilter/Common");
    EXPECT_FALSE(Outfit(1).IsActive());
    Press(Outfit(0));
    Press(Menu + "Tabs/TabColor");
    EXPECT_TRUE(RunningGame::OnTop(Menu + "ColorContainer").IsActive());
}

TEST_F(Wardrobe, OnlyThePickedOutfitHasARimAlsoAfterAFilterHidTheFormerOne)
{
    OpenWith(R"({"Skins": [0, 9]})");
    Press(Menu + "Tabs/TabSkin");
    const auto rims = [] {
        const auto hasRim = [](int index) { return Outfit(index).At("Picture/OverlayImagesHolder-Back").IsActive(); };
        return std::pair(hasRim(0), hasRim(1));
    };
    Press(Outfit(1));
    EXPECT_EQ(rims(), std::pair(false, true));
    Press(Menu + "SkinContainer/SkinRarityFilter/Common");
    Press(Outfit(0));
    Press(Menu + "SkinContainer/SkinRarityFilter/Common");
    EXPECT_EQ(rims(), std::pair(true, false));
}

TEST_F(Wardrobe, AnAbilityIsUnlockedRaisedAndPutIntoTheChosenSlot)
{
    OpenWith(
        R"({"Coins": 1000, "SecondSlotOpen": true, "Abilities": {"Banana": {"Level": 1, "Cards": 0}, "Snowman": {"Level": 0, "Cards": 7}}})");
    OpenDetail("Snowman");
    EXPECT_FALSE(RunningGame::OnTop(Detail + "Buttons/EquipButton").IsActive());
    for (const auto& [button, level] : {std::pair("PurchaseButton", 1), std::pair("UpgradeButton", 2)}) {
        Press(Detail + "Buttons/" + button);
        const auto reveal = AwaitScreen<AbilityUpgradeScene>();
        EXPECT_EQ(reveal->SceneData()->CurrentLevel, level);
        Press(reveal->GetCanvas().Owner().FindBelow<ButtonController>()->Owner());
        AwaitScreen<CustomizationScene>();
        AwaitPush([&] { return Service<IAccountService>()->GetAbility(AbilityName::Snowman)->Level == level; });
    }
    EXPECT_EQ(Player()->Bank->Coins, 700);
    EXPECT_EQ(TextAt(Detail + "CardView/State/Bar/TextBarProgress"), "1/8");
    const SceneObject& cooldown = RunningGame::OnTop(Detail + "AttributeListRoot").Child(0);
    EXPECT_EQ(cooldown.Child(1).Find<TextController>()->CurrentText(), "11.4s");
    Press(Detail + "NotCardEnough");
    EXPECT_EQ(TextAt(Detail + "NotCardEnoughPopup/Body/Bubble/Text"), "Cards still needed: 7");

    Press(Detail + "Buttons/EquipButton");
    Press("SafeArea/Dimming");
    EXPECT_FALSE(Player()->Abilities->HasAbilityEquippedOnSlot(2));
    EXPECT_TRUE(RunningGame::OnTop("SafeArea/BesideDetail").IsActive()) << "a tap there closes the detail";
    Press(Detail + "Buttons/EquipButton");
    EXPECT_FALSE(RunningGame::OnTop("SafeArea/BesideDetail").IsActive());
    Press("SafeArea/Slots/Column/Slot2/Select");
    AwaitPush([] { return Player()->Abilities->HasAbilityEquippedOnSlot(2); });
    EXPECT_EQ(Player()->Abilities->GetAbilitySlot(2)->Ability, AbilityName::Snowman);
    EXPECT_TRUE(RunningGame::OnTop("SafeArea/Slots/Column/Slot2/ImageSkill").IsActive());
    EXPECT_TRUE(Hand::CanTap(RunningGame::OnTop(Back)));
}

TEST_F(Wardrobe, WhoeverKeepsTappingWhereContinueWasPaysForNoFurtherLevel)
{
    OpenWith(R"({"Coins": 5000, "Abilities": {"Snowman": {"Level": 1, "Cards": 500}}})");
    for (const auto [width, height] : {std::pair(1280, 720), std::pair(720, 1280)}) {
        Engine::Get<Screen>().Resize(width, height);
        OpenDetail("Snowman");
        const int paid = Backend.Calls("ability/levelup");
        const Vector2 finger = Hand::PointOf(RunningGame::OnTop(Detail + "Buttons/UpgradeButton"));
        Press(Detail + "Buttons/UpgradeButton");
        AwaitScreen<AbilityUpgradeScene>();
        for (int taps = 0; taps < 25; ++taps) {
            Await(Hand::TapAt(finger));
            StepFor(0.3);
        }
        EXPECT_EQ(Backend.Calls("ability/levelup"), paid + 1) << "at " << width;
        AwaitScreen<CustomizationScene>();
        Press(Detail + "CloseButton");
    }
}

TEST_F(Wardrobe, WithOneSlotEquippingAsksNothingAndClosingInMidFlightLeavesNothing)
{
    OpenWith(R"({"Abilities": {"Banana": {"Level": 1, "Cards": 0}, "Tornado": {"Level": 1, "Cards": 0}}})");
    const SceneObject& exhibits = Scenes::Current().Find<AbilityExhibitionController>()->Owner();
    OpenDetail("Tornado");
    Press(Detail + "Buttons/EquipButton");
    AwaitPush([] { return Player()->Abilities->GetAbilitySlot(1)->Ability == AbilityName::Tornado; });

    StepUntil([&] { return exhibits.ChildCount() == 0; });
    StepUntil([&] { return exhibits.ChildCount() == 1; });
    Tap(Detail + "CloseButton");
    StepFor(2);
    EXPECT_EQ(exhibits.ChildCount(), 0);
    EXPECT_EQ(Scenes::Current().Find<CameraBrain>()->LiveCamera()->OwnerName(), "RestingView");
}

TEST_F(Wardrobe, EveryAbilityOfTheCatalogueHasTheDataForItsDetail)
{
    OpenWith("{}");
    for (const Ref<IAbility>& ability : Service<IAbilityService>()->Config()->Abilities) {
        Scenes::Current().Find<AbilityCardManager>()->OpenAbilityDetails(ability);
        StepFor(1);
        const auto rows = RunningGame::OnTop(Detail + "AttributeListRoot").Find<AbilityAttributeManager>()->GetPoolAttributes();
        EXPECT_EQ(rows.size(), ability->GetFirstLevelModifiers().size()) << NameOf(ability->AbilityName);
    }
}

TEST_F(Wardrobe, ADragTurnsTheFigure)
{
    OpenWith("{}");
    const SceneObject& turntable = Figure().Owner().At("Actor/Turntable");
    const SceneObject& area = RunningGame::OnTop("SafeArea/PawnDragArea");
    Await(Hand::Drag(Hand::PointOf(area, {0.6f, 0.5f}), Hand::PointOf(area, {0.5f, 0.5f})));
    EXPECT_GT(turntable.LocalAngles().y, 10);
}

TEST_F(Wardrobe, DiscardingLeavesInTheOldLook)
{
    OpenWith(R"({"Skins": [0, 1, 2]})");
    Press(Menu + "Tabs/TabSkin");
    Press(Outfit(1));
    Press(Back);
    AwaitScreen<UnsavedChangesCustomizationModalScene>();
    Press("Choice/Modal/Panel/Other");
    AwaitScreen<HomeScene>();
    EXPECT_EQ(Backend.Calls("characterskin/equip"), 0);
}

TEST_F(Wardrobe, ALockedOutfitLeadsToTheShopAndIsOwnedOnTheWayBack)
{
    OpenWith(R"({"Skins": [0]})");
    Press(Menu + "Tabs/TabSkin");
    SceneObject& locked = RunningGame::OnTop(Menu + "SkinContainer/List/Content/LockedSkinsHolder").Child(0);
    const int picked = NumberOf(locked);
    Press(locked);
    Press(*Scenes::Current().FindNamed("LockedIcon"));
    Press(*Scenes::Current().FindNamed("ViewShopButton"));
    EXPECT_EQ(AwaitScreen<ShopScene>()->SceneData()->SourceElement, ShopAnalyticsSourceElement::SeeOnShop);
    Set(fmt::format(R"({{"Skins": [0, {}]}})", picked));
    StepFor(2);
    AwaitScreen<ShopScene>()->OnBackClick();
    StepUntil([] { return RunningGame::Showing<CustomizationScene>() && Figure().PawnLoaded(); });
    EXPECT_EQ(NumberOf(Outfit(1)), picked);
}

TEST_F(Wardrobe, GivingUpOnTheOutfitsLeadsHomeAndMaintenanceStaysAboveIt)
{
    const auto open = [] { Navigation().Push(MakeRef<CustomizationSceneData>(SourceScene::Home)); };
    Backend.Control("fault characterskin/list http 500");
    open();
    AwaitScreen<NetworkErrorScene>();
    Press("Modal/Panel/Picture/Close");
    AwaitScreen<HomeScene>();

    Backend.Control("clear");
    Backend.Control("fault characterskin/list status 3");
    open();
    AwaitScreen<MaintenanceScene>();
    StepFor(2);
    EXPECT_TRUE(RunningGame::Showing<MaintenanceScene>());
}

} // namespace
} // namespace Kwex::Valdor
