/*
 * Asks which object a point on the screen meets, and checks the answer against what is drawn
 * there. Most checks reduce a hit to the name of its object, so each scene gives distinct names to
 * the things that compete. The tests go from masks, groups and nested canvases within one canvas,
 * through the order between several canvases, to a canvas standing in the world. The last one
 * looks at what nested groups pass down rather than at hits.
 */
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Raycaster.h"
#include "engine/graphics/Camera.h"
#include "tests/engine/canvas/CanvasTesting.h"

namespace Orbis {

namespace {

using RaycasterTest = EngineTest;

std::string NameAt(Vector2 point)
{
    const CanvasHit hit = Raycaster::TopmostAt(point);
    return hit ? hit.Object->Name : "";
}

} // namespace

TEST_F(RaycasterTest, ATouchMeetsWhatIsDrawnOnTop)
{
    struct Case {
        std::string_view Frame; // components of an object of 100 by 100 in the lower left corner
        std::string_view Child; // and of its child, which reaches 50 further
        Vector2 Point;
        std::string_view Wanted;
    };
    constexpr std::string_view Area = R"({"_t": "TouchArea"})";
    // The child spans -50 to 150, so 120 lies outside the frame but inside the child, and 155 is
    // reached only through a padding of -10. For the round mask, 95, 95 is about 64 from the
    // centre with a radius of 50: the child is cut away there, while the frame still answers with
    // its whole rectangle.
    const Case cases[] = {
        {Area, Area, {50, 50}, "Child"},
        {Area, R"({"_t": "Box", "RaycastTarget": false})", {50, 50}, "Frame"},
        {Area, R"({"_t": "Box", "RaycastPadding": -10})", {155, 50}, "Child"},
        {Area, R"({"_t": "Box", "Enabled": false})", {120, 50}, "Ground"},
        {R"({"_t": "RectangleMask"})", Area, {120, 50}, "Ground"},
        {R"({"_t": "RectangleMask"})", R"({"_t": "Box", "Maskable": false})", {120, 50}, "Child"},
        {R"({"_t": "Box", "Radius": 50}, {"_t": "ShapeMask"})", Area, {95, 95}, "Frame"},
        {R"({"_t": "CanvasGroup", "Alpha": 0})", Area, {50, 50}, "Child"},
        {R"({"_t": "CanvasGroup", "BlocksRaycasts": false})", Area, {50, 50}, "Ground"},
        {R"({"_t": "CanvasGroup", "BlocksRaycasts": false})",
            R"({"_t": "Box"}, {"_t": "CanvasGroup", "IgnoreParentGroups": true})", {50, 50}, "Child"},
        {R"({"_t": "Canvas"})", Area, {50, 50}, "Ground"},
        {R"({"_t": "Canvas"}, {"_t": "Raycaster"})", Area, {50, 50}, "Child"},
        {R"({"_t": "Canvas", "Enabled": false}, {"_t": "Raycaster"})", Area, {50, 50}, "Ground"},
        {R"({"_t": "Canvas", "OverrideSorting": true, "SortingOrder": -1}, {"_t": "Raycaster"})", Area, {50, 50}, "Ground"},
        {R"({"_t": "RectangleMask"})", R"({"_t": "Box"}, {"_t": "Canvas", "OverrideSorting": true}, {"_t": "Raycaster"})",
            {120, 50}, "Child"},
    };
    for (const Case& one : cases) {
        SceneObject& canvas = Build(CanvasText(fmt::format(R"({{"name": "Ground", "components": [{{"_t": "Box"}}]}},
            {{"name": "Frame", "components": [{{"_t": "Rectangle", "Left": 0, "Bottom": 0}}, {}],
              "children": [{{"name": "Child", "components": [{{"_t": "Rectangle", "Fill": -50}}, {}]}}]}})",
            one.Frame, one.Child)));
        Step();
        EXPECT_EQ(NameAt(one.Point), one.Wanted) << one.Frame << " / " << one.Child;
        // Clears the scene at once, so that nothing from this case can be hit in the next.
        canvas.DestroyNow();
    }
}

TEST_F(RaycasterTest, CanvasesLieByLayerThenOrderThenHierarchyAndOverlaysOnTop)
{
    const ObjectRef<Camera> camera = Build(R"({"components": [{"_t": "Camera"}]})").Find<Camera>();
    // Members are appended to those of the canvas, hence their leading comma. Each canvas gets the
    // same full-size box, so only the sorting decides which one is hit.
    const auto add = [&](std::string_view name, std::string_view members) -> Canvas& {
        Canvas& canvas = *Build(CanvasText(fmt::format(R"({{"name": "{}", "components": [{{"_t": "Box"}}]}})", name), members))
                              .Find<Canvas>();
        canvas.SetCamera(camera);
        Step();
        return canvas;
    };
    Canvas& first = add("First", R"(, "SortingLayer": "UI", "SortingOrder": 10)");
    // Its order of 1000 does not help against an order of 10 in a higher layer, because the layer
    // is compared first.
    Canvas& low = add("Low", R"(, "SortingOrder": 1000)");
    add("Early", R"(, "SortingLayer": "UI", "SortingOrder": 9)");
    EXPECT_EQ(NameAt({5, 5}), "First");
    EXPECT_EQ(Raycaster::TopmostAt({5, 5}).Camera, camera);
    add("Second", R"(, "SortingLayer": "UI", "SortingOrder": 10)");
    EXPECT_EQ(NameAt({5, 5}), "Second");
    // Layer and order are equal for First and Second, so the later sibling wins. No step comes
    // before the check, so the hit must follow the new order directly.
    first.Owner().SetAsLastSibling();
    EXPECT_EQ(NameAt({5, 5}), "First");
    // Without a camera the canvas becomes an overlay and beats the others in spite of its layer.
    low.SetCamera(nullptr);
    EXPECT_EQ(NameAt({5, 5}), "Low");
    // A scale of zero shrinks the box to a point in the middle of the screen, and even a touch
    // exactly there has to pass through to the next canvas.
    low.Owner().Child(0).SetLocalScale(Vector3(0));
    EXPECT_EQ(NameAt({640, 360}), "First");
}

TEST_F(RaycasterTest, ACanvasInTheWorldIsTouchedThroughTheCamera)
{
    SceneObject& top = Build(R"({"children": [{"name": "Eye", "components": [{"_t": "Camera"}]},
        {"name": "Sign", "position": [2, 0, 5], "rotation": [0, 40, 0], "scale": 0.01,
         "components": [{"_t": "Rectangle", "X": 2}, {"_t": "Canvas", "Mode": "World"}, {"_t": "Raycaster"}, {"_t": "Box"}]}]})");
    Step();
    // The sign is about one unit wide, 100 scaled by 0.01, and stands 2 units to the side. Its
    // projected middle is hit, while the centre of the screen, straight ahead of the camera,
    // passes it by.
    const Vector2 middle = Part<Camera>(top, "Eye").WorldToScreen({2, 0, 5});
    EXPECT_EQ(NameAt(middle), "Sign");
    EXPECT_EQ(NameAt({640, 360}), "");
}

TEST_F(RaycasterTest, GroupsHandDownAlphaAndLocksUnlessIgnored)
{
    SceneObject& canvas = Build(CanvasText(R"({"name": "A", "components": [{"_t": "CanvasGroup", "Alpha": 0.001}],
        "children": [{"name": "B", "components": [{"_t": "CanvasGroup", "Alpha": 0.5}]}]})"));
    int told = 0;
    // Subscribes after building, so only the two setters below are counted, one signal each.
    const Subscription listening = CanvasSystem::Current().GroupsChanged.Subscribe([&] { told++; });
    Part<CanvasGroup>(canvas, "A").SetInteractable(false);
    // Alphas multiply down the tree, 0.001 by 0.5, and such tiny values are kept rather than cut
    // to zero. Ignoring the parents drops both their alpha and their lock, which leaves the
    // group's own 0.5.
    EXPECT_FLOAT_EQ(Part(canvas, "A/B").InheritedAlpha(), 0.0005f);
    EXPECT_FALSE(CanvasGroup::AllowsInteraction(canvas.At("A/B")));
    Part<CanvasGroup>(canvas, "A/B").SetIgnoreParentGroups(true);
    EXPECT_FLOAT_EQ(Part(canvas, "A/B").InheritedAlpha(), 0.5f);
    EXPECT_TRUE(CanvasGroup::AllowsInteraction(canvas.At("A/B")));
    EXPECT_EQ(told, 2);
}

} // namespace Orbis
