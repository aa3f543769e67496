/*
 * Checks where rectangles on a canvas end up, from scene text through layout to screen
 * coordinates. Most tests build a small scene, find a part by its path and compare its area,
 * written as left, bottom, right, top with y growing upwards, with numbers for a canvas of 1280 by
 * 720 units. Others write to a rectangle or its object, change its parent, resize the screen or
 * let canvases come to life in an unusual order, and then ask for the place again.
 */
#include "engine/canvas/CanvasScaler.h"
#include "engine/graphics/Camera.h"
#include "engine/objects/Clone.h"
#include "engine/platform/Screen.h"
#include "tests/engine/canvas/CanvasTesting.h"

namespace Orbis {

using RectangleTest = EngineTest;

TEST_F(RectangleTest, FilesPlaceItAsAStyleSheetDoes)
{
    // Edges count inwards from the parent's sides: Top 20 with Height 100 on a canvas 720 high
    // gives 700 down to 600. An axis that names no edge stays centred, so Size [200, 100] spans
    // 640 ± 100 and 360 ± 50. Fill lists top, right, bottom, left, so [1, 2, 3, 4] ends at x =
    // 1280 - 2. The Pivot moves no edge here, and a SizeDelta of -20 takes 10 off each side of the
    // anchored area, 640 to 1280 by 0 to 360.
    const std::pair<std::string_view, Rect> cases[] = {
        {R"("Left": 24, "Top": 20, "Width": 140, "Height": 100)", {24, 600, 164, 700}},
        {R"("Right": 10, "Bottom": 30, "Size": 50)", {1220, 30, 1270, 80}},
        {R"("Left": 10, "Right": 30, "Y": 100, "Height": 20)", {10, 450, 1250, 470}},
        {R"("Size": [200, 100])", {540, 310, 740, 410}},
        {R"("Fill": [1, 2, 3, 4])", {4, 3, 1278, 719}},
        {R"("Fill": true, "Top": 0, "Height": 68)", {0, 652, 1280, 720}},
        {R"("Right": 0, "Top": 0, "Size": 40, "Pivot": [0, 1])", {1240, 680, 1280, 720}},
        {R"("AnchorMin": [0.5, 0], "AnchorMax": [1, 0.5], "SizeDelta": -20)", {650, 10, 1270, 350}},
    };
    for (const auto& [words, wanted] : cases) {
        SceneObject& canvas
            = Build(CanvasText(fmt::format(R"({{"name": "A", "components": [{{"_t": "Rectangle", {}}}]}})", words)));
        EXPECT_THAT(OnScreen(Part(canvas, "A")), IsNear(wanted)) << words;
    }
}

TEST_F(RectangleTest, WhoUsesATemplateOnlySaysWhatDiffers)
{
    WriteContent("Card.json", R"({"components": [{"_t": "Rectangle", "Right": 10, "Top": 10, "Size": [100, 40]}]})");
    SceneObject& canvas = Build(CanvasText(R"(
        {"template": "Card.json", "name": "Moved", "components": [{"_t": "Rectangle", "Left": 5}]},
        {"template": "Card.json", "name": "Wider", "components": [{"_t": "Rectangle", "Width": 300}]},
        {"name": "Bare", "children": [{"name": "Face", "components": [{"_t": "Box"}]}]})"));
    // Left replaces the template's Right instead of stretching the card between both, so the width
    // stays 100.
    EXPECT_THAT(OnScreen(Part(canvas, "Moved")), IsNear(Rect{5, 670, 105, 710}));
    // Right still holds from the template, so the new width grows to the left: 1270 - 300 = 970.
    EXPECT_THAT(OnScreen(Part(canvas, "Wider")), IsNear(Rect{970, 670, 1270, 710}));
    // Neither Bare nor Face states a Rectangle, yet the Box has one that covers the whole canvas.
    EXPECT_THAT(OnScreen(Part(canvas, "Bare/Face")), IsNear(Rect{0, 0, 1280, 720}));
}

TEST_F(RectangleTest, EveryWriteKeepsTheOtherValuesAndTheObjectInStep)
{
    SceneObject& canvas = Build(CanvasText(R"({"name": "A", "components": [{"_t": "Rectangle"}],
        "children": [{"name": "B", "components": [{"_t": "Rectangle", "Fill": 10}]}]})"));
    Rectangle& place = Part(canvas, "A");
    place.SetPivot({0, 1});
    place.SetAnchorMax({1, 1});
    place.SetAnchorMin({0.5f, 0});
    place.SetOffsetMax({-10, -20});
    place.SetOffsetMin({30, 40});
    // The anchors span 640 by 720. The offsets leave 670 to 1270 by 40 to 700, which is 600 by
    // 660, so 40 and 60 less.
    EXPECT_EQ(place.SizeDelta(), Vector2(-40, -60));
    // Counted from the anchored area's top left corner (640, 720), as the pivot is (0, 1), to the
    // same corner of the rectangle at (670, 700).
    EXPECT_EQ(place.AnchoredPosition(), Vector2(30, -20));
    // The object's position counts from the middle of the canvas instead: (670 - 640, 700 - 360).
    EXPECT_EQ(place.Owner().LocalPosition(), Vector3(30, 340, 0));
    EXPECT_THAT(OnScreen(Part(canvas, "A/B")), IsNear(Rect{680, 50, 1260, 690}));

    // Moving the object must write back to the rectangle. The pivot is now at (640 + 40, 360 +
    // 300) = (680, 660), which is (40, -60) from the anchored corner.
    place.Owner().SetLocalPosition({40, 300, 5});
    EXPECT_EQ(place.AnchoredPosition3D(), Vector3(40, -60, 5));
    place.SetSize(Horizontal, 100);
    // The anchors are 640 wide, so a width of 100 is stored as 100 - 640. The pivot lies on the
    // left edge, which therefore stays at 680.
    EXPECT_EQ(place.SizeDelta(), Vector2(-540, -60));
    // The order is bottom left, top left, top right, bottom right.
    const std::array<Vector3, 4> corners{{{680, 0, 5}, {680, 660, 5}, {780, 660, 5}, {780, 0, 5}}};
    EXPECT_EQ(place.WorldCorners(), corners);
}

TEST_F(RectangleTest, AnotherParentKeepsTheAnchoredOrTheSeenPlace)
{
    SceneObject& canvas
        = Build(CanvasText(R"({"name": "A", "components": [{"_t": "Rectangle", "Left": 10, "Right": 70, "Top": 10}]},
        {"name": "Home", "components": [{"_t": "Rectangle", "Left": 200, "Bottom": 100, "Size": 300}]})"));
    SceneObject& copy = Clone(canvas.At("A"), canvas.FindAt("Home"));
    // Cloning keeps the distances to the edges, now those of Home, which spans 200 to 500 by 100
    // to 400: 200 + 10, 500 - 70, 400 - 10.
    EXPECT_THAT(OnScreen(*Rectangle::Of(copy)), IsNear(Rect{210, 290, 430, 390}));
    // Kept distances would stretch it over the wide canvas, from 10 to 1210. WorldPlace has to
    // work out new ones, so that nothing moves on the screen.
    copy.SetParent(&canvas, Keep::WorldPlace);
    EXPECT_THAT(OnScreen(*Rectangle::Of(copy)), IsNear(Rect{210, 290, 430, 390}));
}

TEST_F(RectangleTest, ARootCanvasFillsItsCamerasViewOnAnyScreen)
{
    SceneObject& top = Build(R"({"children": [
        {"name": "Eye", "position": [3, 2, 1], "rotation": [20, 50, 0], "components": [{"_t": "Camera", "FieldOfView": 40}]},
        {"name": "Canvas", "components": [{"_t": "Canvas", "Camera": "../Eye", "PlaneDistance": 0.4}, {"_t": "CanvasScaler"}]}]})");
    // The smaller of the two ratios to 1280 by 720 sets the scale. 640 by 480 gives 0.5 and 0.67,
    // so 0.5, and the canvas becomes 1280 by 960 units.
    const std::pair<Vector2Int, Vector2> cases[]
        = {{{2560, 1440}, {1280, 720}}, {{640, 480}, {1280, 960}}, {{2000, 720}, {2000, 720}}};
    for (const auto& [pixels, units] : cases) {
        Engine::Get<Screen>().Resize(pixels.x, pixels.y);
        // The camera moves as well, so a canvas that only took on the new size would miss its
        // corner.
        top.At("Eye").SetLocalPosition({pixels.x / 100, 0, 0});
        Step();
        const Rectangle& place = Part(top, "Canvas");
        EXPECT_EQ(place.Size(), units);
        // Corner 2 is the top right one. It must land on the last pixel both ways, with the
        // plane's distance as its depth.
        const Vector3 corner = Part<Camera>(top, "Eye").WorldToScreen(place.WorldCorners()[2]);
        EXPECT_LT(glm::distance(Vector2(corner), Vector2(pixels)), 0.1f);
        EXPECT_NEAR(corner.z, 0.4f, 1e-4f);
    }
}

TEST_F(RectangleTest, WhoIsCreatedBeforeACanvasFindsItReady)
{
    struct Early final : Component {
        static void Describe(TypeBuilder<Early>& type)
        {
            type.Name("Early");
            type.Base<Component>();
        }
        void OnCreated() override
        {
            // Early sits on the parent and is created before the canvas below it, which must have
            // its full size even so.
            SceneObject& page = Owner().At("Canvas");
            EXPECT_EQ(Rectangle::Of(page)->Size(), Vector2(1280, 720));
            EXPECT_FALSE(page.AddChild("Nested").Add<Canvas>().IsRoot());
        }
    };
    AddTypes<Early>();
    SceneObject& top = Build(fmt::format(R"({{"components": [{{"_t": "Early"}}], "children": [{}]}})", CanvasText("")));
    // Nested exists only if OnCreated has run, so this also guards against the checks above being
    // skipped.
    EXPECT_THAT(OnScreen(Part(top, "Canvas/Nested")), IsNear(Rect{0, 0, 1280, 720}));
}

TEST_F(RectangleTest, APixelPerfectCanvasPutsEdgesOnPixels)
{
    SceneObject& canvas = Build(
        CanvasText(R"({"name": "A", "components": [{"_t": "Rectangle", "Left": 10.3, "Bottom": 0, "Size": 10, "Pivot": 0}]})",
            R"(, "PixelPerfect": true, "ScaleFactor": 2)"));
    // At scale 2 the left edge is at 20.6 pixels and goes to 21, which is 10.5 units or 0.2
    // further right. The area counts from the pivot, here the lower left corner.
    EXPECT_THAT(Part(canvas, "A").PixelAdjustedArea(), IsNear(Rect{0.2f, 0, 10.2f, 10}));
}

TEST_F(RectangleTest, ANestedCanvasIsDrawnInItsPlaceThoughItWasThereBeforeTheOuterOne)
{
    // An inactive outer object keeps Nested from running before the outer canvas is there. An
    // active one lets it run as a root first.
    for (const bool isActive : {false, true}) {
        SceneObject& outer = Build(fmt::format(R"({{"active": {}, "children": [{{"name": "Nested", "components": [
            {{"_t": "Rectangle", "Left": 10, "Bottom": 20, "Size": 100}}, {{"_t": "Canvas", "OverrideSorting": true}}, {{"_t": "Box"}}]}}]}})",
            isActive));
        Step();
        outer.Add<Canvas>();
        outer.SetActive(true);
        Step();
        // One that has run as a root has been as large as the screen, and stays so.
        EXPECT_THAT(OnScreen(Part(outer, "Nested")), IsNear(isActive ? Rect{0, 0, 1280, 720} : Rect{10, 20, 110, 120}));
        EXPECT_TRUE(Part<Canvas>(outer, "Nested").Drawing()->IsShown());
    }
}

} // namespace Orbis
