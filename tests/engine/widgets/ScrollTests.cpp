/*
 * Drives scroll views, a scroll bar and a recycling list with simulated touches and checks where
 * things come to rest. The Scrolling fixture builds a page with a sideways row in it and binds the
 * row to a NamingSource, which names cells after their items and records fills and take-downs.
 * Tests reach items by path through those names, let motion settle before they measure, and
 * compare the events noted since the last Take.
 */
#include "engine/base/TypeBuilder.h"
#include "engine/canvas/CanvasSystem.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Rectangle.h"
#include "engine/graphics/Sprite.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/RecyclingList.h"
#include "engine/widgets/ScrollBar.h"
#include "engine/widgets/ScrollView.h"
#include "tests/engine/input/TouchTest.h"

#include <fmt/format.h>

namespace Orbis {
namespace {

class NamingSource final : public Component, public IListSource {
public:
    static void Describe(TypeBuilder<NamingSource>& type)
    {
        type.Name("Tests.NamingSource");
        type.Base<Component>();
    }

    int GetItemCount() const override { return Count; }
    void SetCell(SceneObject& cell, int index) override
    {
        cell.Name = std::to_string(index);
        Filled++;
        if (ShowsPictures)
            cell.FindOrAdd<Image>().SetSpriteKey(PictureKey(index));
    }
    // Reads the index back from the name that SetCell gave, so it must run before the cell is
    // named for another item; std::stoi would throw on a cell still called Cell.
    void TakeDownCell(SceneObject& cell) override { TakenDown.push_back(std::stoi(cell.Name)); }

    static std::string PictureKey(int index) { return fmt::format("pictures/level{}.png", index); }

    int Count = 300;
    int Filled = 0;
    std::vector<int> TakenDown;
    bool ShowsPictures = false;
};

/// A page 400 high over 1400 of content, at whose top a row 400 wide shows items of 100.
class Scrolling : public TouchTest {
protected:
    // The list can be initialized once Show has built the row and Source exists. 300 items of 100
    // and the end margin of 180 make 30180, so in a row of 400 the furthest offset is 29780.
    // Foreign is a child that the list did not make and has to leave alone.
    Scrolling()
    {
        Show(R"(
            {"name": "View", "components": [{"_t": "Rectangle", "Size": 400}, {"_t": "TouchArea"}, {"_t": "RectangleMask"},
                {"_t": "ScrollView", "Content": "Page", "VerticalBar": "../Bar"}], "children": [
              {"name": "Page", "components": [{"_t": "Rectangle", "Left": 0, "Right": 0, "Top": 0, "Height": 1400}, {"_t": "Box"},
                {"_t": "Button"}], "children": [
                {"name": "Row", "components": [{"_t": "Rectangle", "Left": 0, "Right": 0, "Top": 0, "Height": 100}, {"_t": "TouchArea"},
                  {"_t": "ScrollView", "Content": "Items", "Horizontal": true, "Vertical": false},
                  {"_t": "RecyclingList", "Cell": "Items/Cell", "ContentEndMargin": 180}], "children": [
                  {"name": "Items", "components": [{"_t": "Rectangle", "Fill": true}], "children": [
                    {"name": "Cell", "active": false, "components": [{"_t": "Rectangle", "Size": 100}, {"_t": "Box"}]},
                    {"name": "Foreign", "components": [{"_t": "Rectangle", "Right": 0, "Size": 100}]}]}]}]}]},
            {"name": "Bar", "components": [{"_t": "Rectangle", "X": 300, "Size": [20, 400]}, {"_t": "Box"},
                {"_t": "ScrollBar", "Handle": "Handle"}], "children": [
                {"name": "Handle", "components": [{"_t": "Rectangle", "Fill": true}, {"_t": "Box"}]}]})");
        Source = Page->Add<NamingSource>();
        Row().Initialize(*Source);
        Note(At<Button>("View/Page").Clicked, "clicked");
    }

    ScrollView& View() const { return At<ScrollView>("View"); }
    RecyclingList& Row() const { return At<RecyclingList>("View/Page/Row"); }
    void Settle() const
    {
        // Either view can still glide or spring, and a position read before both rest would depend
        // on the frame.
        StepUntil([&] { return !View().IsMoving() && !Row().View().IsMoving(); });
    }

    ObjectRef<NamingSource> Source;
};

TEST_F(Scrolling, FollowsAFingerWithoutLayoutOrVerticesAndTellsItsBar)
{
    EXPECT_EQ(View().Position().y, 1);
    Vector2 told{0};
    View().Scrolled.Subscribe(*Page, [&](Vector2 position) { told = position; });
    // A button's transition and a moving handle would cause drawing work of their own, so both are
    // off, and a step gets that change done before the counts are taken.
    At<Button>("View/Page").HasTransition = false;
    At<ScrollBar>("Bar").SetEnabled(false);
    Step();
    const CanvasSystem::Counts before = CanvasSystem::Current().Work();
    Await(Hand::Drag(On("View", 0.5f, 0.1f), On("View", 0.5f, 0.6f)));
    Settle();
    // The drag covers half of 400, so 200 of the 1000 that the page can move: 1 - 0.2 = 0.8, with
    // 1 being the top.
    EXPECT_NEAR(told.y, 0.8f, 0.001);
    EXPECT_EQ(At<ScrollBar>("Bar").Value(), told.y);
    EXPECT_EQ(CanvasSystem::Current().Work().Arranged, before.Arranged);
    EXPECT_EQ(CanvasSystem::Current().Work().Written, before.Written);
    EXPECT_EQ(Take(), "");

    At<ScrollBar>("Bar").SetValue(0);
    EXPECT_EQ(On("View/Page", 0, 0), On("View", 0, 0));
    At<Rectangle>("View/Page").SetSize(Vertical, 300);
    Step();
    EXPECT_EQ(On("View/Page", 0, 1), On("View", 0, 1)) << "content that has shrunk leaves no gap";
}

TEST_F(Scrolling, GivesWayAtAnEndAndSpringsBack)
{
    Await(Hand::Press(On("View", 0.5f, 0.7f)));
    Await(Hand::Slide(On("View", 0.5f, 0.7f), On("View", 0.5f, 0.2f)));
    // The finger went down by 200 with the page already at its top, so pulling past an end meets
    // resistance. It is still held here, hence nothing has sprung back yet.
    EXPECT_THAT(View().Offset().y, testing::AllOf(testing::Lt(-30), testing::Gt(-100)));
    Await(Hand::Lift(On("View", 0.5f, 0.2f)));
    Settle();
    EXPECT_NEAR(On("View/Page", 0, 1).y, On("View", 0, 1).y, 0.01);
}

TEST_F(Scrolling, ATouchStopsAGlideWithoutClicking)
{
    Await(Hand::Swipe(On("View", 0.5f, 0.1f), On("View", 0.5f, 0.6f)));
    Step(3);
    Tap("View");
    // The finger itself brought 200, so more than 220 shows that the page glided on. Take runs
    // once, at the end, so a single click there also proves that the stopping tap made none.
    EXPECT_GT(View().Offset().y, 220);
    EXPECT_FALSE(View().IsMoving());
    Tap("View");
    EXPECT_EQ(Take(), "clicked ");
}

TEST_F(Scrolling, ATouchOnARowStopsThePageAroundItToo)
{
    // Tall enough to lie under the middle of the view even after the page has scrolled, so the tap
    // meets the row's own scroll view.
    At<Rectangle>("View/Page/Row").SetSize(Vertical, 2800);
    Await(Hand::Swipe(On("View", 0.5f, 0.1f), On("View", 0.5f, 0.6f)));
    ASSERT_TRUE(View().IsMoving());
    Tap("View");
    EXPECT_FALSE(View().IsMoving());
    EXPECT_EQ(Take(), "");
}

TEST_F(Scrolling, APositionThatIsNoNumberMovesNothing)
{
    View().SetPosition(Vertical, 0.5f);
    // Comparisons with NaN are false, so clamping alone could let it through into the offset.
    View().SetPosition(Vertical, std::nanf(""));
    Step();
    EXPECT_EQ(View().Position().y, 0.5f);
}

TEST_F(Scrolling, ARowLeavesUprightDragsToItsPageAndSwitchedOffOnlyCodeMovesIt)
{
    // Goes 200 left and 20 up, which the row takes alone. The next drag goes 40 up and 20 right
    // and moves the page alone.
    Await(Hand::Drag(On("View", 0.9f, 0.8f), On("View", 0.4f, 0.85f)));
    Await(Hand::Drag(On("View", 0.5f, 0.8f), On("View", 0.55f, 0.9f), 0.04));
    Settle();
    EXPECT_NEAR(Row().View().Offset().x, 200, 1);
    EXPECT_NEAR(View().Offset().y, 40, 1);

    Row().View().SetEnabled(false);
    // The page is 40 further up now, so the row begins at 0.85 of the view's height and a drag at
    // 0.8 would miss it.
    Await(Hand::Drag(On("View", 0.9f, 0.95f), On("View", 0.4f, 0.95f)));
    EXPECT_NEAR(Row().View().Offset().x, 200, 1);
    Row().ScrollToIndex(50);
    EXPECT_TRUE(Row().CellOf(50));
}

TEST_F(Scrolling, RevealingAnItemShowsTheNextOneTooWhereThereIsRoom)
{
    const auto reveal = [&](int index) {
        Row().View().Reveal(Rectangle::Require(*Row().CellOf(index)));
        Settle();
    };
    // Item 3 ends at 400 and is in view already, but item 4 ends at 500: that takes an offset of
    // 100, and the view goes 16 beyond it.
    reveal(3);
    EXPECT_NEAR(Row().View().Offset().x, 116, 0.01) << "else a held key would select what is still out of view";

    // A width of 160 has no room for two items of 100, so item 2 is centred instead.
    Rectangle::Require(At("View")).SetSizeDelta({160, 400});
    Step();
    reveal(2);
    EXPECT_NEAR(On("View/Page/Row/Items/2").x, On("View").x, 0.1);
}

TEST_F(Scrolling, AListCentresItemsAsFarAsItsEndsAllow)
{
    // Item 2 has its middle at 250 and the row at 200, so the content moves by -50. Item 0 would
    // need +150 and is held at 0. Index 300 is one past the last item; its -29850 is held at the
    // end, -29780.
    const struct {
        int Index;
        float Position;
    } cases[] = {{0, 0}, {2, -50}, {150, -14850}, {299, -29750}, {300, -29780}};
    for (const auto& [index, position] : cases) {
        EXPECT_EQ(Row().GetTargetCenteredPosition(index), position);
        Row().SnapToIndex(index);
        EXPECT_NEAR(Row().View().Content()->AnchoredPosition().x, position, 0.01);
        EXPECT_TRUE(Row().IsIndexVisible(index));
    }
    Row().ScrollToIndex(150);
    Settle();
    EXPECT_NEAR(On("View/Page/Row/Items/150").x, On("View").x, 0.1);
    // The row shows 14850 to 15250. Item 148 ends at 14900 and item 152 starts at 15200, so being
    // partly in view counts, while 147 ends at 14800.
    EXPECT_TRUE(Row().IsIndexVisible(148) && Row().IsIndexVisible(152));
    EXPECT_FALSE(Row().IsIndexVisible(147) || Row().IsIndexVisible(153));
}

TEST_F(Scrolling, AListFillsEachItemOnceFromAConstantNumberOfCells)
{
    const SceneObject& items = At("View/Page/Row/Items");
    const int children = items.ChildCount();
    EXPECT_LT(children, 12);
    // Steps of 70 are narrower than an item, so none is jumped over, and 300 fills in all mean
    // that no item was filled again.
    for (float offset = 0; offset < 30000; offset += 70) {
        Row().View().JumpTo(Horizontal, offset);
        ASSERT_EQ(items.ChildCount(), children);
    }
    EXPECT_EQ(Source->Filled, 300);

    // Two items and the margin take 380, less than the row, so the list must come back to its
    // start from the far end.
    Source->Count = 2;
    Row().Reload();
    Step();
    EXPECT_EQ(Row().LiveCellCount(), 2);
    EXPECT_NEAR(On("View/Page/Row/Items/0", 0).x, On("View", 0).x, 0.01);
    Row().TakeDown();
    Step();
    EXPECT_EQ(items.ChildCount(), 2) << "the pattern and the foreign child stay";
}

TEST_F(Scrolling, AListTakesDownEachItemThatItHasFilledOnce)
{
    Row().SnapToIndex(150);
    EXPECT_THAT(Source->TakenDown, testing::UnorderedElementsAre(0, 1, 2, 3, 4, 5, 6, 7, 8));
    Source->Count = 2;
    Row().Reload();
    // Whatever was filled has been given back, apart from the two items that are live now.
    EXPECT_EQ(int(Source->TakenDown.size()), Source->Filled - 2);
    Row().TakeDown();
    EXPECT_EQ(int(Source->TakenDown.size()), Source->Filled);
}

TEST_F(Scrolling, CellsGetThePicturesOfTheirItemsWithoutDecodingOnTheMainThread)
{
    // The width tells the pictures apart: item 299 gets one 300 wide. A picture that arrives late
    // for an earlier item would show up in the widths checked at the end.
    for (int index = 0; index < Source->Count; index++)
        WriteContent(NamingSource::PictureKey(index), Picture(1 + index, 1).ToPng());
    const int decoded = Picture::DecodedOnThisThread();
    Source->ShowsPictures = true;
    Row().Reload();
    const int cells = Row().LiveCellCount();
    for (int index = 0; index <= Source->Count; index++) {
        Row().SnapToIndex(index);
        if (index % 20 == 0) // in between, cells are given other items while their pictures are still on the way
            Step();
        ASSERT_EQ(Row().LiveCellCount(), cells);
    }
    StepUntil([] { return !OutsideWork::IsUnderWay(); });
    Step(3);
    for (int index = Source->Count - cells; index < Source->Count; index++)
        EXPECT_EQ(Row().CellOf(index)->Find<Image>()->GetSprite()->Size().x, 1 + index);
    EXPECT_EQ(Picture::DecodedOnThisThread(), decoded);
}

TEST_F(Scrolling, AListWithoutACellIsRefusedOnceAndStaysEmpty)
{
    SceneObject& broken
        = Build(R"({"components": [{"_t": "Rectangle"}, {"_t": "ScrollView", "Content": "Items"}, {"_t": "RecyclingList"}],
        "children": [{"name": "Items", "components": [{"_t": "Rectangle"}]}]})");
    RecyclingList& list = *broken.Find<RecyclingList>();
    // The list names no Cell, so it has nothing to copy. The steps afterwards check that updates
    // neither throw again nor add cells.
    EXPECT_THROW(list.Initialize(*Source), InvalidOperationError);
    Step(2);
    EXPECT_EQ(list.LiveCellCount(), 0);
}

TEST_F(Scrolling, AListMayBeTakenDownWhileItsScreenIsDestroyed)
{
    RecyclingList& row = Row();
    At("View").Destroy();
    row.StopMovement();
    row.TakeDown();
    EXPECT_EQ(row.LiveCellCount(), 0);
}

} // namespace
} // namespace Orbis
