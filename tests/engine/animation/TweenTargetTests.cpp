/*
 * Starts one tween for each of eleven properties of rectangles, groups, scroll views, sprites and
 * labels, and checks that each arrives at its own end value. All of them run together for longer
 * than they last, so a tween that wrote to a neighbouring property would spoil another
 * expectation. Objects are built from JSON, and tweens that would write the same value are given
 * separate objects.
 */
#include "engine/animation/CanvasTweens.h"
#include "engine/animation/PictureTweens.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Rectangle.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/text/WorldLabel.h"
#include "engine/widgets/ScrollView.h"
#include "tests/support/EngineTest.h"

namespace Orbis {
namespace {

using TweenTargets = EngineTest;

TEST_F(TweenTargets, EachReachesItsOwnProperty)
{
    // The page is five times as high as the view but no wider, so there is something to scroll
    // only along Y.
    SceneObject& canvas = Build(R"({"components": [{"_t": "Canvas"}], "children": [
        {"name": "View", "components": [{"_t": "Rectangle", "Size": 100}, {"_t": "CanvasGroup"}, {"_t": "ScrollView", "Content": "Page"}],
         "children": [{"name": "Page", "components": [{"_t": "Rectangle", "Width": 100, "Height": 500}]}]},
        {"name": "Anchored", "components": [{"_t": "Rectangle"}]}, {"name": "Cornered", "components": [{"_t": "Rectangle"}]}]})");
    // Alpha and colour tweens both write the alpha, so they get separate objects. The label here
    // starts white because the check below expects white with only its alpha changed.
    const SceneObject& faded = Build(R"({"components": [{"_t": "SpriteRenderer"}, {"_t": "WorldLabel", "Colour": "#FFFFFF"}]})");
    const SceneObject& tinted = Build(R"({"components": [{"_t": "SpriteRenderer"}, {"_t": "WorldLabel"}]})");
    Rectangle& anchored = *Rectangle::Of(canvas.At("Anchored"));
    // The offsets are tweened on a rectangle of their own, whose anchors stay put.
    Rectangle& cornered = *Rectangle::Of(canvas.At("Cornered"));
    ScrollView& view = *canvas.FindBelow<ScrollView>();
    const Colour red{1, 0, 0, 1};

    TweenAnchorMin(anchored, {0, 0.25f}, 0.2f);
    TweenAnchorMax(anchored, {0.75f, 1}, 0.2f);
    TweenPivot(anchored, {1, 0}, 0.2f);
    TweenOffsetMin(cornered, {-8, -4}, 0.2f);
    TweenOffsetMax(cornered, {16, 32}, 0.2f);
    TweenAlpha(*canvas.FindBelow<CanvasGroup>(), 0.5f, 0.2f);
    TweenScroll(view, Axis::Y, 0.25f, 0.2f);
    TweenAlpha(*faded.Find<SpriteRenderer>(), 0.25f, 0.2f);
    TweenAlpha(*faded.Find<WorldLabel>(), 0.75f, 0.2f);
    TweenColour(*tinted.Find<SpriteRenderer>(), red, 0.2f);
    TweenColour(*tinted.Find<WorldLabel>(), red, 0.2f);
    // Five times the length of the tweens, so all of them have ended.
    StepFor(1);

    EXPECT_EQ(Vector4(anchored.AnchorMin(), anchored.AnchorMax()), Vector4(0, 0.25f, 0.75f, 1));
    EXPECT_EQ(anchored.Pivot(), Vector2(1, 0));
    // One distance over all four numbers puts both corners under a single tolerance, which allows
    // for rounding in the offsets.
    EXPECT_LT(glm::distance(Vector4(cornered.OffsetMin(), cornered.OffsetMax()), Vector4(-8, -4, 16, 32)), 1e-3f);
    EXPECT_EQ(canvas.FindBelow<CanvasGroup>()->Alpha(), 0.5f);
    // The position is a fraction of the way the page can scroll, not a length.
    EXPECT_NEAR(view.Position().y, 0.25f, 1e-3f);
    EXPECT_EQ(faded.Find<SpriteRenderer>()->Colour, Colour::White().WithAlpha(0.25f));
    EXPECT_EQ(faded.Find<WorldLabel>()->GetColour(), Colour::White().WithAlpha(0.75f));
    EXPECT_EQ(tinted.Find<SpriteRenderer>()->Colour, red);
    EXPECT_EQ(tinted.Find<WorldLabel>()->GetColour(), red);
}

} // namespace
} // namespace Orbis
