/*
 * Builds small scenes from JSON text, switches them between named layouts and compares what their
 * components hold afterwards. Scenes come from the fixture, either as a card whose layouts are
 * written in the test or as the Player template with layouts of its own. A test asks for a layout
 * through ChangeTo, by name or by index, directly on a changer or through a helper that drives
 * several changers and buttons. It then reads sizes, colours, activity or LayoutName. Mistakes do
 * not throw here: they are collected and read in order through TakeErrors.
 */
#include "engine/assets/Templates.h"
#include "engine/canvas/AspectFitter.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/ContentFitter.h"
#include "engine/canvas/GridGroup.h"
#include "engine/canvas/LayoutElement.h"
#include "engine/canvas/LinearGroup.h"
#include "engine/graphics/Sprite.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/text/Label.h"
#include "framework/design/elements/DsButton.h"
#include "framework/design/elements/DsImageSolid.h"
#include "framework/design/layouts/ConfigParameters.h"
#include "framework/design/layouts/DsLayoutChanger.h"
#include "framework/design/layouts/DsLayoutHelper.h"
#include "framework/design/layouts/DsLayoutProperty.h"
#include "tests/framework/design/DesignTest.h"

namespace Kwex::Tamber {
namespace {

class Layouts : public DesignTest {
protected:
    /// With a layout "A" that changes nothing, and "B".
    static DsLayoutChanger& Changer(std::string_view second, std::string_view children, std::string_view members = "")
    {
        // Doubled braces are literal JSON braces to fmt::format. The members text is pasted
        // straight after the Layouts object, so a non-empty one must begin with a comma, as in `,
        // "IgnoreWidth": false`. The children text lands inside an array and may be empty or hold
        // several objects parted by commas.
        return *OnCanvas(
            fmt::format(R"({{"components": [{{"_t": "Rectangle", "Size": [200, 100]}}, {{"_t": "DsImageSolid", "Style": "card"}},
            {{"_t": "DsLayoutChanger", "Layouts": {{"A": {{}}, "B": {}}}{}}}], "children": [{}]}})",
                second, members, children))
                    .Find<DsLayoutChanger>();
    }

    // The tests count on this template starting in its layout "Common".
    static SceneObject& Player() { return OnCanvas(R"({"template": "templates/toolkit/Player.json"})"); }
};

// Goes from every listed layout to Common and to Legend and compares the whole look, so a value
// that some layout changes and the next one fails to put back shows up, with the name of the
// layout that left it.
TEST_F(Layouts, WhatOneLayoutChangesTheOthersPutBack)
{
    SceneObject& card = Player();
    // std::tuple deduces plain value types, so the result holds copies. Were it made of
    // references, a look taken earlier would change along with the card and the comparisons below
    // would prove nothing.
    const auto look = [&] {
        const Label& name = Part<Label>(card, "Name");
        return std::tuple(card.Find<Box>()->Look(), Part<Box>(card, "Picture").Look(),
            Part<Image>(card, "Picture/Toy").GetSprite(), card.At("Picture/Toy").LocalScale(),
            Part<CanvasGroup>(card, "Picture/Toy").Alpha(), name.Style(), name.GetFont(), name.GetColour(),
            card.At("Star").IsActive(), card.At("Tag/Tick").IsActive(), Part(card, "Tag").Size(),
            Part<Box>(card, "Invite").Look());
    };
    // Taken before the first ChangeTo, so coming back to Common is measured against the template's
    // untouched state.
    const auto common = look();
    DsLayoutChanger& changer = *card.Find<DsLayoutChanger>();
    changer.ChangeTo("Legend");
    const auto legend = look();
    EXPECT_EQ(card.Find<Box>()->Look().Fill, Named("grape"));
    EXPECT_EQ(Part<Image>(card, "Picture/Toy").GetSprite(), AssetRef<Sprite>("toys/h_zoe").Get());
    EXPECT_EQ(Part<Label>(card, "Name").Style().Size, 32);
    EXPECT_EQ(Part(card, "Tag").Size(), Vector2(150, 36));
    EXPECT_EQ(Part<DsButton>(card, "Invite").SelectedPresetIndex, 2);

    // The layout is entered twice, once before each target, because the way back has to work from
    // the changed state and not just from the other target.
    for (const std::string& between : changer.GetLayoutNameList()) {
        changer.ChangeTo(between);
        changer.ChangeTo("Common");
        EXPECT_TRUE(look() == common) << between;
        changer.ChangeTo(between);
        changer.ChangeTo("Legend");
        EXPECT_TRUE(look() == legend) << between;
    }
}

// A request made while the object is inactive is kept instead of carried out, and a later request
// replaces it. LayoutName therefore still says Common after two calls, and waking applies Legend
// alone.
TEST_F(Layouts, OnAnInactiveObjectOnlyTheLastChangeWaits)
{
    SceneObject& card = Player();
    DsLayoutChanger& changer = *card.Find<DsLayoutChanger>();
    card.SetActive(false);
    changer.ChangeTo("Away");
    changer.ChangeTo("Legend");
    EXPECT_EQ(changer.LayoutName, "Common");
    card.SetActive(true);
    EXPECT_EQ(changer.LayoutName, "Legend");
    EXPECT_TRUE(card.At("Tag/Tick").IsActive());

    // The card is in Legend when it is cloned, so the copy has to undo Legend on its own children.
    // Its change is asked for before it has a parent and checked after it gets one. The last line
    // would fail if the copy's layouts still pointed at the original's objects.
    const Ref<SceneObject> copy = CloneAsleep(card);
    copy->Find<DsLayoutChanger>()->ChangeTo("Common");
    copy->SetParent(card.Parent());
    EXPECT_FALSE(copy->At("Tag/Tick").IsActive());
    EXPECT_TRUE(card.At("Tag/Tick").IsActive());
}

// Sets three kinds of wrong request side by side: an unknown name given to ChangeTo is stored in
// LayoutName without an error, while an index out of range and a lookup by an unknown name each
// report one.
TEST_F(Layouts, UnknownNamesAreSilentAndBadIndicesAreErrors)
{
    DsLayoutChanger& changer = Changer(R"({"X": false})", R"({"name": "X"})");
    changer.ChangeTo("Nobody");
    EXPECT_EQ(changer.LayoutName, "Nobody");
    // With the two layouts A and B the valid indices are 0 and 1, so these lie just outside at
    // either end.
    changer.ChangeTo(-1);
    changer.ChangeTo(2);
    EXPECT_FALSE(changer.GetConfigParameterByLayoutName("C"));
    EXPECT_THAT(TakeErrors(),
        ElementsAre(HasSubstr("em index -1..Solucoes para o problema:"), HasSubstr("index 2."), EndsWith("No layout name: C.")));

    // LayoutName reads B from here on although ChangeTo("B") was not called, and X, which B
    // switches off, is still active. The name alone is thus no proof that a layout has been
    // applied.
    EXPECT_EQ(changer.GetConfigParameterByLayoutName("B")->ObjectParameterList.size(), 1u);
    EXPECT_EQ(changer.LayoutName, "B");
    EXPECT_TRUE(changer.Owner().At("X").IsActive());
}

TEST_F(Layouts, TheOwnRectangleFollowsOnlyWhereItsFlagsAreOff)
{
    // The key "." stands for the changer's own object, where other keys are paths to its children.
    constexpr std::string_view Moved
        = R"({".": {"Rectangle": {"Left": 5, "Top": 5, "Size": [300, 50]}, "Scale": 2, "Colour": "mint"}})";
    // Without flags the own rectangle keeps its 200 by 100. Turning off IgnoreWidth lets through
    // the width of 300 and nothing else: the height of 50, the anchors, the position and the scale
    // stay as they were. The colour belongs to no rectangle and arrives in both cases.
    const std::pair<std::string_view, Vector2> cases[] = {{"", {200, 100}}, {R"(, "IgnoreWidth": false)", {300, 100}}};
    for (const auto& [flags, size] : cases) {
        DsLayoutChanger& changer = Changer(Moved, "", flags);
        changer.ChangeTo("B");
        const Rectangle& place = *changer.Owner().Find<Rectangle>();
        EXPECT_EQ(place.Size(), size);
        EXPECT_EQ(place.AnchorMin(), Vector2(0.5f));
        EXPECT_EQ(place.AnchoredPosition(), Vector2(0));
        EXPECT_EQ(changer.Owner().LocalScale(), Vector3(1));
        EXPECT_EQ(changer.Owner().Find<Box>()->Look().Fill, Named("mint"));
    }
}

// Runs both layouts at two sizes of the parent, because offsets that were turned into fixed
// positions at one size would be wrong at the other.
TEST_F(Layouts, AnchoredPlacesHoldAtEverySizeOfTheParent)
{
    DsLayoutChanger& changer = Changer(R"({"X": {"Rectangle": {"Left": 10, "Right": 30, "Top": 5}}})",
        R"({"name": "X", "components": [{"_t": "Rectangle", "Right": 8, "Bottom": 8, "Size": 20}]})");
    const Rectangle& child = Part(changer.Owner(), "X");
    for (const Vector2 size : {Vector2{200, 100}, Vector2{500, 700}}) {
        Rectangle& own = *changer.Owner().Find<Rectangle>();
        own.SetSize(size);
        // Measured after SetSize, so that the expected edges belong to the current size.
        const Rect frame = OnScreen(own);
        changer.ChangeTo("B");
        // Left and Right together stretch the child: at a parent width of 200 it is 200 - 10 - 30
        // = 160 wide, at 500 it is 460. The height of 20 comes from the child's own Size, so it
        // spans from 5 to 25 below the top. Rect lists left, lower, right and upper edge, with y
        // growing upwards.
        EXPECT_THAT(OnScreen(child), IsNear(Rect{frame.Left + 10, frame.Top - 25, frame.Right - 30, frame.Top - 5}));
        changer.ChangeTo("A");
        // Layout A names nothing, so the child must regain its anchoring to the lower right: 8
        // from both edges and 20 wide, hence 28 and 8.
        EXPECT_THAT(OnScreen(child), IsNear(Rect{frame.Right - 28, frame.Bottom + 8, frame.Right - 8, frame.Bottom + 28}));
    }
}

TEST_F(Layouts, MarkersButtonsAndOtherChangersKeepALayoutOut)
{
    // Alpha 0 serves as the trace a layout leaves, and the two flags say on which of the nested
    // objects it should be found.
    struct Case {
        std::string_view Outer; // the components of "O", and of its child "I"
        std::string_view Inner;
        std::string_view Layout;
        bool ReachesOuter;
        bool ReachesInner;
    };
    constexpr std::string_view Both = R"({"O": {"Alpha": 0}, "O/I": {"Alpha": 0}})";
    constexpr std::string_view Children = R"({"_t": "DsLayoutIgnore", "IgnoreChildren": true})";
    const Case cases[] = {
        {"", "", Both, true, true},
        {R"({"_t": "DsLayoutIgnore", "IgnoreSelf": true})", "", Both, false, true},
        {Children, "", Both, true, false},
        {Children, "", R"({"O/I": {"Alpha": 0}})", false, true},
        {Children, R"({"_t": "DsLayoutIgnore"})", Both, true, true},
        {R"({"_t": "DsLayoutChanger"})", "", Both, true, false},
        {R"({"_t": "DsLayoutChanger", "IgnoreByParentDsLayoutChanger": true})", "", Both, false, false},
        {R"({"_t": "DsButton", "Presets": {"Only": {}}})", "", R"({"O": {"Alpha": 0, "Button": "Only"}, "O/I": {"Alpha": 0}})",
            false, true},
        {"", "", R"({"O": {"Alpha": 0, "Active": false}})", false, false},
    };
    for (const Case& one : cases) {
        DsLayoutChanger& changer = Changer(one.Layout,
            fmt::format(R"({{"name": "O", "components": [{}], "children": [{{"name": "I", "components": [{}]}}]}})", one.Outer,
                one.Inner));
        changer.ChangeTo("B");
        // FindOrAdd is needed since an object that was not reached may have no CanvasGroup. A
        // newly added one does not have alpha 0, so it counts as not reached.
        const auto isReached
            = [&](std::string_view path) { return changer.Owner().At(path).FindOrAdd<CanvasGroup>().Alpha() == 0; };
        EXPECT_EQ(isReached("O"), one.ReachesOuter) << one.Outer << one.Inner << one.Layout;
        EXPECT_EQ(isReached("O/I"), one.ReachesInner) << one.Outer << one.Inner << one.Layout;
    }
}

TEST_F(Layouts, WhatIsDestroyedIsPassedOverAndTheRestApplies)
{
    DsLayoutChanger& changer
        = Changer(R"({"Gone": false, "Row": {"Alpha": 0, "Group": {"Spacing": 7}, "LayoutElement": {"FlexibleWidth": 2}}})",
            R"({"name": "Gone"}, {"name": "Row", "components": [{"_t": "HorizontalGroup", "Padding": 3}]})");
    SceneObject& row = changer.Owner().At("Row");
    changer.Owner().At("Gone").Destroy();
    // The JSON of Row lists no CanvasGroup. It exists before any ChangeTo because a layout names
    // Alpha for Row, and the same goes for the LayoutElement read below.
    row.Find<CanvasGroup>()->Destroy();
    Step();
    changer.ChangeTo("B");
    EXPECT_EQ(row.Find<LinearGroup>()->Spacing(), 7);
    // Group names Spacing alone, so the padding from the file has to survive the switch.
    EXPECT_EQ(row.Find<LinearGroup>()->Padding(), Edges::All(3));
    EXPECT_EQ(row.Find<LayoutElement>()->FlexibleWidth(), 2);
}

// Errors appear on building, without any ChangeTo. X yields two of them and "." is still read
// afterwards, so one bad entry does not end the reading, and the order is that of the text.
TEST_F(Layouts, MistakesInAFileAreToldWithTheirPlaces)
{
    Changer(R"({"Nobody": true, "X": {"Solid": "card", "Shape": 1}, ".": {"Solid": "card mauve"}})", R"({"name": "X"})");
    EXPECT_THAT(TakeErrors(),
        ElementsAre(
            HasSubstr("\"Nobody\""), HasSubstr("a DsImageSolid on \"X\""), HasSubstr("\"Shape\""), HasSubstr("card mauve")));
}

TEST_F(Layouts, AHelperSwitchesChangersAndButtonsTogether)
{
    SceneObject& top = OnCanvas(
        R"({"components": [{"_t": "DsLayoutHelper", "Presets": {"A": {}, "B": {"P/Tag": "Ready", "P/Invite": "Main"}}}],
        "children": [{"template": "templates/toolkit/Player.json", "name": "P"}]})");
    DsLayoutHelper& helper = *top.Find<DsLayoutHelper>();
    const auto shown = [&] {
        return std::pair(Part<DsLayoutChanger>(top, "P/Tag").LayoutName, std::string(Part<Box>(top, "P/Invite").Role()));
    };
    top.SetActive(false);
    helper.ChangeTo("B");
    // Out of range for two presets. It neither reports an error nor pushes out the waiting B,
    // which is applied on waking.
    helper.ChangeTo(3);
    EXPECT_THAT(shown(), Pair("Waiting", "sky"));
    top.SetActive(true);
    EXPECT_THAT(shown(), Pair("Ready", "sun"));
    // The numbers given to this ChangeTo count presets from 1: 0 leaves things as they are, and 1
    // below brings the first preset, PresetsList[0].
    helper.ChangeTo(0);
    EXPECT_THAT(shown(), Pair("Ready", "sun"));

    // Gives preset A one entry more than the helper has fields. The surplus entry is reported, but
    // the two real fields are still set. A names no layouts itself, and they return to Waiting and
    // sky, the state they had at the start.
    helper.PresetsList[0].DsBaseFieldIndexList.push_back(0);
    helper.ChangeTo(1);
    EXPECT_THAT(shown(), Pair("Waiting", "sky"));
    EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr("objeto não existente em index 1.")));
}

TEST_F(Layouts, ASnapshotGivesAnotherObjectItsPlaceAndGroup)
{
    Rectangle& source = *OnCanvas(R"({"components": [{"_t": "Rectangle", "Size": 30}, {"_t": "VerticalGroup", "Spacing": 9}]})")
                             .Find<Rectangle>();
    SceneObject& other = OnCanvas(R"({"components": [{"_t": "Rectangle", "Size": 70}, {"_t": "VerticalGroup"}]})");
    DsLayoutProperty snapshot;
    snapshot.SaveObjectProperty(source, "id");
    // The last argument holds back the place: with true the size stays 70, with false, further
    // down, it becomes 30. The group is carried over both times.
    snapshot.SetObjectProperty(*other.Find<Rectangle>(), true);
    EXPECT_EQ(other.Find<LinearGroup>()->Spacing(), 9);
    EXPECT_EQ(other.Find<Rectangle>()->Size(), Vector2(70));

    // Saving again into the same snapshot replaces what it held, and whether the group is enabled
    // is part of the record.
    source.Owner().Find<LinearGroup>()->SetEnabled(false);
    snapshot.SaveObjectProperty(source, "id");
    snapshot.SetObjectProperty(*other.Find<Rectangle>(), false);
    EXPECT_FALSE(other.Find<LinearGroup>()->IsEnabled());
    EXPECT_EQ(other.Find<Rectangle>()->Size(), Vector2(30));
}

// Sends one property of each kind through B and back through the empty layout A, reading it as a
// single number so that unlike components fit into one table.
TEST_F(Layouts, EachKindGoesThereAndBack)
{
    struct Case {
        std::string_view Components;
        std::string_view Words;
        // A plain function pointer suffices because the lambdas capture nothing. Yes-or-no results
        // are returned as 1 or 0.
        float (*Read)(SceneObject&);
        float Before;
        float After;
    };
    constexpr std::string_view Flat
        = R"({"_t": "SpriteRenderer", "Sprite": "toys/coin", "Colour": "#FF0000"}, {"_t": "DsSpriteRenderer"})";
    // The rotation row checks two properties in one number: -8 * 2 = -16 after, 0 * 1 = 0 before.
    // The angle is read as it was set, so it is not wrapped to 352.
    const Case cases[] = {
        {"", R"("Position": [0, 3, 0])", [](SceneObject& x) { return x.LocalPosition().y; }, 0, 3},
        {"", R"("Rotation": [0, 0, -8], "Scale": 2)", [](SceneObject& x) { return x.LocalAnglesAsSet().z * x.LocalScale().x; }, 0,
            -16},
        {Flat, R"("Colour": "#0000FF")", [](SceneObject& x) { return x.Find<SpriteRenderer>()->Colour.R; }, 1, 0},
        {Flat, R"("Sprite": "toys/gem")",
            [](SceneObject& x) { return float(x.Find<SpriteRenderer>()->Sprite.Get() == AssetRef<Sprite>("toys/coin").Get()); },
            1, 0},
        {R"({"_t": "AspectFitter", "AspectRatio": 2})", R"("AspectFitter": {"AspectRatio": 3})",
            [](SceneObject& x) { return x.Find<AspectFitter>()->AspectRatio(); }, 2, 3},
        {R"({"_t": "ContentFitter"})", R"("ContentFitter": {"VerticalFit": "MinSize"})",
            [](SceneObject& x) { return float(x.Find<ContentFitter>()->VerticalFit() == FitMode::MinSize); }, 0, 1},
        {R"({"_t": "GridGroup", "CellSize": [10, 20]})", R"("Grid": {"CellSize": [10, 50]})",
            [](SceneObject& x) { return x.Find<GridGroup>()->CellSize().y; }, 20, 50},
        {R"({"_t": "Canvas", "SortingOrder": 1})", R"("Canvas": {"SortingOrder": 9})",
            [](SceneObject& x) { return float(x.Find<Canvas>()->SortingOrder()); }, 1, 9},
    };
    for (const Case& one : cases) {
        SceneObject& top
            = Build(fmt::format(R"({{"components": [{{"_t": "DsLayoutChanger", "Layouts": {{"A": {{}}, "B": {{"X": {{{}}}}}}}}}],
            "children": [{{"name": "X", "components": [{}]}}]}})",
                one.Words, one.Components));
        // B has to come first, since A changes nothing and can be judged only by what it puts
        // back.
        for (const auto& [layout, wanted] : {std::pair("B", one.After), std::pair("A", one.Before)}) {
            top.Find<DsLayoutChanger>()->ChangeTo(layout);
            EXPECT_EQ(one.Read(top.Child(0)), wanted) << layout << " of " << one.Words;
        }
    }
}

TEST_F(Layouts, AWaitingChangeGivesWayToWhatAParentAsksOnWaking)
{
    SceneObject& card = Player();
    card.SetActive(false);
    // Tag has a changer of its own, so two requests for it are pending on waking: its own for
    // Waiting, and the Ready that the card's Legend asks of it. The parent's must win whatever the
    // order of waking.
    Part<DsLayoutChanger>(card, "Tag").ChangeTo("Waiting");
    card.Find<DsLayoutChanger>()->ChangeTo("Legend");
    card.SetActive(true);
    EXPECT_EQ(Part<DsLayoutChanger>(card, "Tag").LayoutName, "Ready");
}

TEST_F(Layouts, EditingGoesByTheFirstOfAName)
{
    DsLayoutChanger& changer = Changer(R"({"X": false})", R"({"name": "X"})");
    // Index 1 is B, so both layouts are now called A. The next call passes 1 again, yet "First"
    // ends up at the front: the index leads to a name, and the first layout with that name is
    // renamed.
    changer.RenameLayout("A", 1);
    changer.RenameLayout("First", 1);
    // A is already in the list, so the list does not grow and the empty layout takes the old one's
    // place. That is why X is gone as soon as First is deleted. C is new and goes to the end.
    changer.AddToConfigParameterList({"A", {}});
    changer.AddToConfigParameterList({"C", {}});
    EXPECT_THAT(changer.GetLayoutNameList(), ElementsAre("First", "A", "C"));
    EXPECT_TRUE(changer.HasObject(changer.Owner().Child(0)));
    changer.DeleteFromConfigParameterList("First");
    changer.DeleteFromConfigParameterList("Nobody");
    EXPECT_FALSE(changer.HasObject(changer.Owner().Child(0)));

    DsLayoutHelper& helper = changer.Owner().Add<DsLayoutHelper>();
    // A and C are left, so 1 stands for C. CreatePreset takes that number into the preset, and
    // ChangeTo hands it on to the changer.
    helper.DsBaseFieldList = {{"Own", changer, 1}};
    helper.CreatePreset("New");
    helper.RenamePreset(0, "Last");
    helper.ChangeTo("Last");
    EXPECT_EQ(changer.LayoutName, "C");
}

} // namespace
} // namespace Kwex::Tamber
