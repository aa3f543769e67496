/*
 * Checks three canvas helpers: SafeArea, the checker of canvas settings, and CenterTo. Each test
 * builds objects on the ScreenCanvas template, steps the engine so that they are laid out or
 * checked, and then compares screen positions or logged errors. Screen positions count from the
 * lower left.
 */
#include "engine/canvas/Rectangle.h"
#include "engine/platform/Screen.h"
#include "framework/canvas/RectangleExtensions.h"
#include "framework/canvas/SafeArea.h"
#include "tests/support/EngineTest.h"

#include <fmt/format.h>

namespace Kwex::Tamber {
namespace {

using testing::ElementsAreArray, testing::HasSubstr, testing::Matcher;

using CanvasHelpers = EngineTest;

TEST_F(CanvasHelpers, SafeAreaMakesRoomInCanvasUnits)
{
    Engine::Get<Screen>().Resize(2560, 1440); // two pixels a unit
    // Left 20, bottom 40, right 60 and top 100 pixels. The full case thus ends at 2560 - 60 = 2500
    // and 1440 - 100 = 1340. "Move" at half influence shifts both edges down by 100 * 0.5 = 50,
    // and "ScaleUp" widens by 60, 30 on each side.
    Engine::Get<Screen>().SetInsets({20, 40, 60, 100});
    const struct {
        std::string Options;
        Rect OnScreen;
    } cases[] = {
        {R"("VerticalOption": "FullHeight", "HorizontalOption": "FullWidth")", {20, 40, 2500, 1340}},
        {R"("VerticalOption": "TopOnly", "HorizontalOption": "LeftOnly")", {20, 0, 2560, 1340}},
        {R"("VerticalOption": "BottomOnly", "HorizontalOption": "RightOnly")", {0, 40, 2500, 1440}},
        {R"("VerticalOption": "TopOnly", "VerticalBehaviour": "Move", "VerticalInfluence": 0.5)", {0, -50, 2560, 1390}},
        {R"("HorizontalOption": "RightOnly", "HorizontalBehaviour": "ScaleUp")", {-30, 0, 2590, 1440}},
    };
    for (const auto& [options, onScreen] : cases) {
        SceneObject& canvas = Build(fmt::format(R"({{"template": "templates/shell/ScreenCanvas.json", "children": [
            {{"components": [{{"_t": "Rectangle", "Fill": true}}, {{"_t": "SafeArea", {}}}]}}]}})",
            options));
        Step(2);
        const Rectangle& place = *Rectangle::Of(canvas.Child(0));
        const Vector2 low = glm::round(place.LocalToScreen(place.Area().Corner()));
        // Size() is in canvas units, so it is doubled to match the pixels of LocalToScreen.
        EXPECT_EQ(Rect::At(low, glm::round(place.Size() * 2.f)), onScreen) << options;
    }
}

TEST_F(CanvasHelpers, TheCheckerNamesTheFirstThingThatIsWrong)
{
    // 100.4 passes and 100.6 does not, as if rounded first. The Overlay case changes two settings
    // but expects one error, for the mode. An empty list means that nothing may be logged.
    const struct {
        std::string Change;
        std::vector<Matcher<std::string>> Errors;
    } cases[] = {
        {R"("components": [{"_t": "ZCanvasScaler", "ReferencePixelsPerUnit": 100.4, "MatchMode": "Shrink"}])", {}},
        {R"("components": [{"_t": "ZCanvasScaler", "ReferencePixelsPerUnit": 100.6}])", {HasSubstr("precisa ser 100")}},
        {R"("components": [{"_t": "Canvas", "Mode": "Overlay", "PixelPerfect": true}])", {HasSubstr("ScreenSpaceCamera")}},
        {R"("layer": 0)", {HasSubstr("UI (5)")}},
    };
    for (const auto& [change, errors] : cases) {
        Build(R"({"template": "templates/shell/ScreenCanvas.json", )" + change + "}");
        Step();
        EXPECT_THAT(TakeErrors(), ElementsAreArray(errors)) << change;
    }
}

TEST_F(CanvasHelpers, CentringIgnoresPivots)
{
    SceneObject& canvas = Build(R"({"template": "templates/shell/ScreenCanvas.json", "children": [
        {"components": [{"_t": "Rectangle", "Left": 10, "Top": 10, "Size": 40}]},
        {"components": [{"_t": "Rectangle", "Right": 100, "Bottom": 50, "Size": 200}]}]})");
    Step();
    Rectangle& small = *Rectangle::Of(canvas.Child(0));
    CenterTo(small, *Rectangle::Of(canvas.Child(1)));
    // The large one ends 100 from the right and 50 from the bottom of a screen 1280 wide, so its
    // middle is at 1280 - 100 - 100 = 1080 and 50 + 100 = 150.
    EXPECT_EQ(glm::round(small.LocalToScreen(small.Area().Middle())), Vector2(1080, 150));
}

} // namespace
} // namespace Kwex::Tamber
