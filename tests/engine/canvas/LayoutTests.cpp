/*
 * Tests how groups, fitters and layout elements place and size rectangles, and how little work
 * they do when nothing needs it. Scenes are built from text with a group of known size in the
 * lower left corner, stepped, and then compared in screen coordinates, where y grows upwards. A
 * test part whose height depends on its width stands in for text, which forces widths to be
 * settled before heights. The later tests change a group after its first layout and check either
 * the new places or the counters of work done.
 */
#include "engine/canvas/LayoutElement.h"
#include "engine/canvas/LinearGroup.h"
#include "engine/objects/Clone.h"
#include "tests/engine/canvas/CanvasTesting.h"

namespace Orbis {

namespace {

/// Like a text: so much length, broken into lines of 10 units.
class Wrapping final : public CanvasPart {
public:
    static void Describe(TypeBuilder<Wrapping>& type)
    {
        type.Name("Wrapping");
        type.Base<CanvasPart>();
    }

    bool HeightFollowsWidth() const override { return true; }
    // The height reads the width the rectangle has at that moment, so it is right only once the
    // width is settled. A length of 250 gives 3 lines, or 30, at a width of 100, and 5 lines, or
    // 50, at a width of 50.
    Sizes Measure(int axis) override
    {
        return {.Preferred = axis == Horizontal ? Length : 10 * std::ceil(Length / Place().Size().x)};
    }

    float Length = 250;
};

class LayoutTest : public EngineTest {
protected:
    // The type must be known by name before a scene text that uses it is read.
    LayoutTest() { AddTypes<Wrapping>(); }

    /// An object "Group" of 300 by 100 in the screen's lower left corner, with a child for each list of components.
    static SceneObject& BuildGroup(std::string_view components, const std::vector<std::string>& children)
    {
        std::vector<std::string> texts;
        for (const std::string& child : children)
            texts.push_back(fmt::format(R"({{"components": [{}]}})", child));
        // The pivot of 0 and the two zero edges put the group's corner at the screen's origin, so
        // places inside the group are screen places too.
        const std::string group = fmt::format(
            R"({{"name": "Group", "components": [{{"_t": "Rectangle", "Left": 0, "Bottom": 0, "Size": [300, 100], "Pivot": 0}}, {}], "children": [{}]}})",
            components, fmt::join(texts, ","));
        return Build(CanvasText(group)).At("Group");
    }

    // Allows one step for the layout, so a change that needs a second frame fails. Children beyond
    // the wanted list are not looked at, which is why some cases with four children name only
    // three places.
    static void ExpectChildrenAt(SceneObject& group, const std::vector<Rect>& wanted)
    {
        Step();
        for (std::size_t i = 0; i < wanted.size(); i++)
            EXPECT_THAT(OnScreen(*Rectangle::Of(group.Child(int(i)))), IsNear(wanted[i])) << "child " << i;
    }

    static std::string Element(std::string_view members) { return fmt::format(R"({{"_t": "LayoutElement", {}}})", members); }
    const std::string Small = R"({"_t": "Rectangle", "Size": [40, 20]})";
};

} // namespace

TEST_F(LayoutTest, GroupsAndFittersPlaceTheirChildren)
{
    struct Case {
        std::string Group;
        std::vector<std::string> Children;
        std::vector<Rect> Wanted;
    };
    // Left without its closing brace on purpose of the cases, which either close it or add further
    // members first.
    const std::string grid = R"({"_t": "GridGroup", "CellSize": [90, 40], "Spacing": 10)";
    const std::vector<std::string> four(4, Small);
    // Padding goes top, right, bottom, left. In the flexible case 60 of 300 are taken by preferred
    // widths and the other 240 are split 1 to 3, giving 60 and 180. Short of room, 500 are wanted
    // and 300 there: above the minimum of 100 remain 200 for a wish of 400, so each gets half and
    // both end at 150. A grid fits three cells of 90 with gaps of 10 into 300, and the fourth
    // wraps.
    const Case cases[] = {
        {R"({"_t": "HorizontalGroup", "Spacing": 10, "Padding": [5, 0, 0, 20]})", {Small, Small},
            {{20, 75, 60, 95}, {70, 75, 110, 95}}},
        {R"({"_t": "HorizontalGroup", "ChildAlignment": "LowerRight", "ReverseArrangement": true})", {Small, Small},
            {{260, 0, 300, 20}, {220, 0, 260, 20}}},
        {R"({"_t": "HorizontalGroup", "ChildForceExpandHeight": true})",
            {Small, Element(R"("FlexibleWidth": 1)"), Element(R"("PreferredWidth": 20, "FlexibleWidth": 3)")},
            {{0, 0, 40, 100}, {40, 0, 100, 100}, {100, 0, 300, 100}}},
        // Short of room, all give up the same share of what they have above their minimum.
        {R"({"_t": "HorizontalGroup"})",
            {Element(R"("MinWidth": 100, "PreferredWidth": 200)"), Element(R"("PreferredWidth": 300)")},
            {{0, 100, 150, 100}, {150, 100, 300, 100}}},
        {R"({"_t": "VerticalGroup", "ChildAlignment": "MiddleCenter", "ChildControlHeight": false, "ChildForceExpandHeight": true})",
            {Small, Small}, {{130, 65, 170, 85}, {130, 15, 170, 35}}},
        {R"({"_t": "VerticalGroup"})", {Small + "," + Element(R"("IgnoreLayout": true)"), Small},
            {{130, 40, 170, 60}, {0, 80, 40, 100}}},
        {R"({"_t": "VerticalGroup"})",
            {Small + "," + Element(R"("PreferredWidth": 70)") + "," + Element(R"("PreferredWidth": 50, "LayoutPriority": 2)")},
            {{0, 80, 50, 100}}},
        {grid + "}", four, {{0, 60, 90, 100}, {100, 60, 190, 100}, {200, 60, 290, 100}, {0, 10, 90, 50}}},
        {grid + R"(, "StartAxis": "Vertical", "StartCorner": "LowerRight", "ChildAlignment": "LowerLeft"})", four,
            {{100, 0, 190, 40}, {100, 50, 190, 90}, {0, 0, 90, 40}}},
        {grid + R"(, "Constraint": "FixedColumnCount", "ChildAlignment": "UpperCenter"})", four,
            {{55, 60, 145, 100}, {155, 60, 245, 100}, {55, 10, 145, 50}}},
        {grid + R"(, "Constraint": "FixedRowCount", "ConstraintCount": 1})", four,
            {{0, 60, 90, 100}, {100, 60, 190, 100}, {200, 60, 290, 100}, {300, 60, 390, 100}}},
        {R"({"_t": "TouchArea"})",
            {R"({"_t": "AspectFitter", "AspectMode": "FitInParent", "AspectRatio": 2})",
                R"({"_t": "AspectFitter", "AspectMode": "EnvelopeParent", "AspectRatio": 2})",
                Small + R"(, {"_t": "AspectFitter", "AspectMode": "WidthControlsHeight", "AspectRatio": 0.5})",
                Small + R"(, {"_t": "AspectFitter", "AspectMode": "HeightControlsWidth", "AspectRatio": 3})"},
            {{50, 0, 250, 100}, {0, -25, 300, 125}, {130, 10, 170, 90}, {120, 40, 180, 60}}},
    };
    for (const Case& one : cases) {
        SCOPED_TRACE(one.Group);
        ExpectChildrenAt(BuildGroup(one.Group, one.Children), one.Wanted);
    }
}

TEST_F(LayoutTest, AGroupFollowsItsChildrenAsTheyComeGoAndScale)
{
    SceneObject& group = BuildGroup(R"({"_t": "HorizontalGroup", "ChildScaleWidth": true})", {Small, Small, Small});
    Step();
    // The scale counts in the layout because of ChildScaleWidth: the first child takes 80 instead
    // of 40, and the second starts there.
    group.Child(0).SetLocalScale({2, 1, 1});
    ExpectChildrenAt(group, {{0, 80, 80, 100}, {80, 80, 120, 100}});

    // What is marked for destruction counts no more, in the same frame.
    group.Child(0).Destroy();
    group.Child(0).SetActive(false);
    // No step follows the clone, so both checks ask for values of the same frame: the remaining
    // child and the copy, 40 each, make 80, and the copy stands second.
    const Rectangle& added = *Rectangle::Of(Clone(group.Child(1), &group));
    EXPECT_EQ(group.Find<HorizontalGroup>()->PreferredSize(), Vector2(80, 20));
    EXPECT_THAT(OnScreen(added), IsNear(Rect{40, 80, 80, 100}));

    added.Owner().SetSiblingIndex(0);
    Step();
    EXPECT_THAT(OnScreen(added), IsNear(Rect{0, 80, 40, 100}));
}

TEST_F(LayoutTest, ChangesWhileInactiveApplyWhenItIsShown)
{
    SceneObject& group = BuildGroup(R"({"_t": "HorizontalGroup"})", {Element(R"("MinWidth": 10)"), Small});
    Step();
    group.SetActive(false);
    // Both changes and a whole frame pass while the group sleeps. After waking, one step must
    // bring the width of 30 and the gap of 5 together, so the second child starts at 35.
    group.Find<HorizontalGroup>()->SetSpacing(5);
    group.Child(0).Find<LayoutElement>()->SetMinWidth(30);
    Step();
    group.SetActive(true);
    ExpectChildrenAt(group, {{0, 100, 30, 100}, {35, 80, 75, 100}});
}

TEST_F(LayoutTest, HeightsFollowWidthsThroughNestedFittersInOnePass)
{
    SceneObject& canvas = Build(CanvasText(R"({"name": "List",
        "components": [{"_t": "Rectangle", "Left": 0, "Top": 0, "Width": 100, "Fit": "Height"},
                       {"_t": "VerticalGroup", "ChildControlHeight": false, "Spacing": 4}],
        "children": [
            {"name": "Card", "components": [{"_t": "ContentFitter", "VerticalFit": "PreferredSize"}, {"_t": "VerticalGroup", "Padding": [1, 0]}],
             "children": [{"name": "Text", "components": [{"_t": "Wrapping"}]}]},
            {"components": [{"_t": "Rectangle", "Size": 8}]}]})"));
    Rectangle& list = Part(canvas, "List");
    int told = 0;
    const Subscription listening = list.Resized.Subscribe([&] { told++; });
    // Lays out without a frame. The text needs 30 at a width of 100, its card adds 1 above and
    // below, and with the gap of 4 and the last child of 8 the list is 44 high.
    list.LayOutNow();
    EXPECT_THAT(OnScreen(list), IsNear(Rect{0, 720 - 44, 100, 720}));
    Step();

    list.SetSize(Horizontal, 50);
    Step(3);
    // At a width of 50 the text needs 50, so 52 for the card, plus 4 and 8. The count of 2 covers
    // the first layout and the narrowing together, so a signal repeated while the heights settle
    // would fail.
    EXPECT_EQ(list.Size().y, 64);
    EXPECT_EQ(told, 2);
}

TEST_F(LayoutTest, RestAndMovesCostNoLayoutAndNoNewVertices)
{
    const std::string face = Small + R"(, {"_t": "Box"})";
    SceneObject& group = BuildGroup(R"({"_t": "HorizontalGroup", "ChildForceExpandWidth": true})", {face, face});
    Rectangle& place = *Rectangle::Of(group);
    // Fills the canvas in place of the fixed 300 by 100, so that its size now depends on the
    // anchors moved below.
    place.Fill();
    Step();
    const CanvasSystem::Counts before = CanvasSystem::Current().Work();
    Step(3);
    EXPECT_EQ(CanvasSystem::Current().Work(), before);

    // A pager moves one anchor after the other.
    for (const float page : {0.1f, 1.37f, 7.77f}) {
        // Between these two calls the width is wrong for a moment: with the lower anchor at -0.1
        // and the upper still at 1 it is 1.1 times the canvas. Reacting to each call would cost a
        // layout, though the final width is unchanged.
        place.SetAnchorMin({-page, 0});
        place.SetAnchorMax({1 - page, 1});
        group.SetLocalScale(Vector3(page));
        Step();
    }
    const CanvasSystem::Counts after = CanvasSystem::Current().Work();
    // Compares only measuring, arranging and writing. Other counters may rise, since the moved
    // group still has to be drawn in its new place.
    EXPECT_EQ(after.Measured + after.Arranged, before.Measured + before.Arranged);
    EXPECT_EQ(after.Written, before.Written);
}

} // namespace Orbis
