/*
 * Checks that moving between the layouts of a DsLayoutChanger over time ends where switching at
 * once does. Cards are built from JSON, and one is animated, by an Action step or a LayoutGlide,
 * while its twin is changed directly; then their visible values are compared as lists of numbers.
 * Other tests stop the clock midway to check delays, picture swaps and values in between. Sprites
 * in the world and sizes left to a group have tests of their own.
 */
#include "engine/canvas/LayoutElement.h"
#include "engine/graphics/Sprite.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/text/Label.h"
#include "framework/design/elements/DsImage.h"
#include "framework/design/elements/DsImageSolid.h"
#include "framework/design/layouts/DsLayoutChanger.h"
#include "tests/framework/motion/MotionTest.h"

namespace Kwex::Tamber {
namespace {

class LayoutAnimation : public MotionTest {
protected:
    /// `Action` leads from its first layout to the second.
    static SceneObject& Card(std::string_view step, std::string_view changer = "")
    {
        // The changer text goes in front of "LayoutName", so unless it is empty it has to end with
        // a comma. The step text passes through fmt::format, which is why the braces around it are
        // doubled.
        SceneObject& card = Show(
            R"({"components": [{"_t": "Rectangle", "Width": 300, "Height": 200}, {"_t": "DsImageSolid", "Style": "card paper"},
            {"_t": "DsLayoutChanger", )"
            + std::string(changer) + R"( "LayoutName": "Plain", "Layouts": {"Plain": {}, "Chosen": {
                ".": {"Solid": "modal mint", "Rectangle": {"X": 40, "Y": 8, "Width": 500, "Height": 260}},
                "Name": {"Text": {"Style": "heading", "Colour": "grape"}, "Rectangle": {"Left": 10, "Right": 30, "Top": 5, "Height": 60}, "Rotation": [0, 0, -8]},
                "Toy": {"Image": "toys/gem", "Colour": "pink", "Scale": 1.5, "Alpha": 0.5},
                "Row/Item": {"Rectangle": {"Width": 90}, "LayoutElement": {"MinHeight": 30, "LayoutPriority": 3}}}}},)"
            + Animating(fmt::format(
                R"("Action": {{"Steps": [{{"Type": "DsLayoutChanger", "DsLayoutChanger": ".", "LayoutIndex": 1, {}}}]}})", step))
            + R"(], "children": [
            {"name": "Name", "components": [{"_t": "Rectangle", "Left": 0, "Bottom": 0, "Size": 40}, {"_t": "Label", "Style": "small"}, {"_t": "DsText"}]},
            {"name": "Toy", "components": [{"_t": "Rectangle", "Size": 80}, {"_t": "DsImage", "Sprite": "toys/coin", "Colours": "white"}, {"_t": "CanvasGroup"}]},
            {"name": "Row", "components": [{"_t": "HorizontalGroup"}], "children": [
                {"name": "Item", "components": [{"_t": "Rectangle", "Width": 50}, {"_t": "LayoutElement", "MinHeight": 10}]}]}]})");
        Step(2);
        return card;
    }

    /// All that can be seen of it.
    static std::vector<float> PoseOf(SceneObject& card)
    {
        // The values are gathered in a fixed order, so the poses of two cards built alike can be
        // compared number by number. Pictures are no numbers and are compared through ToyOf.
        std::vector<float> pose;
        const auto add = [&](auto... values) { (std::ranges::copy(Numbers(values), std::back_inserter(pose)), ...); };
        for (const auto& place : card.FindAllBelow<Rectangle>())
            add(place->AnchoredPosition(), place->Size(), place->AnchorMin(), place->AnchorMax(), place->Pivot(),
                place->Owner().LocalScale(), place->Owner().LocalAnglesAsSet());
        for (const auto& graphic : card.FindAllBelow<Graphic>())
            add(graphic->GetColour());
        const BoxStyle& look = card.Find<Box>()->Look();
        const LayoutElement& item = *card.FindBelow<LayoutElement>();
        add(look.Fill, look.Radii, look.Inner, look.InnerOffset, look.Shadow, look.ShadowOffset);
        // Four single numbers travel as one vector, the form that Numbers takes apart.
        add(Vector4(card.FindBelow<Label>()->Style().Size, AlphaOf(card, "Toy"), item.MinHeight(), item.LayoutPriority()));
        return pose;
    }

    static Ref<Sprite> ToyOf(SceneObject& card) { return card.FindBelow<DsImage>()->GetSprite(); }
};

TEST_F(LayoutAnimation, EndsWhereADirectChangeDoes)
{
    for (const char* changer : {"", R"("IgnoreWidth": false,)", R"("IgnorePosition": false, "IgnoreWidth": false,)",
             R"("IgnorePosition": false, "IgnoreWidth": false, "IgnoreHeight": false,)"})
        for (const char* step :
            {R"("SpDuration": 0)", R"("SpDuration": 0.3, "Delay": 0.1, "Ease": "OutBack", "ForceSetInitialState": true)"}) {
            SCOPED_TRACE(std::string(changer) + step);
            SceneObject& animated = Card(step, changer);
            SceneObject& direct = Card(step, changer);
            const std::vector<float> before = PoseOf(direct);

            direct.Find<DsLayoutChanger>()->ChangeTo("Chosen");
            const Task<> play = AnimatorOf(animated).PlayAndWait(Action);
            // The changer names the new layout as soon as the animation starts, not when it ends.
            EXPECT_EQ(animated.Find<DsLayoutChanger>()->GetCurrentLayoutName(), "Chosen");
            Await(play);
            EXPECT_THAT(PoseOf(animated), IsAbout(PoseOf(direct)));
            // Without this the comparison above would also pass if neither card had moved.
            EXPECT_NE(PoseOf(direct), before);
            EXPECT_EQ(ToyOf(animated), ToyOf(direct));

            // Plain lists no values, so the pose from before can only come back if the animation
            // left the remembered starting values alone.
            animated.Find<DsLayoutChanger>()->ChangeTo("Plain");
            Step();
            EXPECT_THAT(PoseOf(animated), IsAbout(before)) << "no layout was written to";
        }
}

TEST_F(LayoutAnimation, StaggersItsObjectsAndSwapsAPictureWhileItCannotBeSeen)
{
    for (const std::string way : {"Scale", "Fade"}) {
        // The time scale of 2 halves the times on the clock, and the delay counts once more for
        // each object. Name, the second, starts at 0.1 seconds and runs for 0.4, so at 0.2 it is a
        // quarter on its way. Toy, the third, starts at 0.2, is halfway at 0.4 and ends at 0.6.
        SceneObject& card
            = Card(R"("SpDuration": 0.8, "Delay": 0.2, "Attrs": {"TimeScale": 2}, "ImageChangeType": ")" + way + '"');
        const auto shown = [&] { return way == "Scale" ? card.At("Toy").LocalScale().x : AlphaOf(card, "Toy"); };
        const Ref<Sprite> coin = ToyOf(card);

        AnimatorOf(card).PlayAnimation(Action);
        Pass(0.2);
        EXPECT_NEAR(card.FindBelow<Label>()->Style().Size, 23, 0.01) << "the second object is a quarter on its way";
        EXPECT_NEAR(shown(), 1, 1e-3);
        // At 0.39 seconds, just before the middle, the old picture must still be there; at 0.4
        // nothing can be seen of it and the new one is in place.
        Pass(0.19);
        EXPECT_EQ(ToyOf(card), coin);
        Pass(0.01);
        EXPECT_NEAR(shown(), 0, 1e-3);
        EXPECT_NE(ToyOf(card), coin);
        Pass(0.2);
        EXPECT_NEAR(shown(), way == "Scale" ? 1.5 : 0.5, 1e-3);
    }
}

TEST_F(LayoutAnimation, AChangerThatGlidesEndsWhereADirectChangeDoes)
{
    // The glide component is added to the list after the changer; with an empty text the card
    // changes at once.
    const auto card = [](std::string_view glide) -> SceneObject& {
        SceneObject& made = Show(
            R"({"components": [{"_t": "Rectangle", "Size": 100}, {"_t": "DsImageSolid", "Style": "small paper"},
            {"_t": "DsLayoutChanger", "Layouts": {"Off": {"Badge": {"Alpha": 0}, "Only": false}, "On": {".": {"Solid": "small sun"}, "Only": true}}})"
            + std::string(glide)
            + R"(], "children": [{"name": "Badge", "components": [{"_t": "Image"}, {"_t": "CanvasGroup"}]}, {"name": "Only"}]})");
        Step(2);
        return made;
    };
    SceneObject& gliding = card(R"(, {"_t": "LayoutGlide", "Seconds": 0.4, "Ease": "Linear"})");
    SceneObject& direct = card("");
    const auto fillOf = [](SceneObject& object) { return Numbers(object.Find<Box>()->Look().Fill); };

    gliding.Find<DsLayoutChanger>()->ChangeTo("On");
    direct.Find<DsLayoutChanger>()->ChangeTo("On");
    EXPECT_EQ(gliding.Find<DsLayoutChanger>()->GetCurrentLayoutName(), "On");
    EXPECT_TRUE(gliding.At("Only").IsActive()) << "what can't glide changes at once";
    EXPECT_NEAR(AlphaOf(gliding, "Badge"), 0, 1e-3);
    // Half of the 0.4 seconds with a linear ease puts the alpha, going from 0 to 1, at 0.5.
    Pass(0.2);
    EXPECT_NEAR(AlphaOf(gliding, "Badge"), 0.5, 0.01);
    EXPECT_THAT(fillOf(gliding), testing::Not(IsAbout(fillOf(direct))));
    // Two changes without a frame between them, in the middle of a glide: the last one decides
    // where it ends, and 0.45 seconds are enough for a whole new glide.
    gliding.Find<DsLayoutChanger>()->ChangeTo("Off");
    gliding.Find<DsLayoutChanger>()->ChangeTo("On");
    Pass(0.45);
    EXPECT_NEAR(AlphaOf(gliding, "Badge"), 1, 1e-3);
    EXPECT_THAT(fillOf(gliding), IsAbout(fillOf(direct)));
}

TEST_F(LayoutAnimation, AnIndexBeyondTheLayoutsChangesNothing)
{
    SceneObject& card = Card(R"("SpDuration": 0)");
    // The card has layouts 0 and 1, so 2 is the first index past the end. The animation must still
    // finish, or the wait below would not return.
    card.Find<Kinomator>()->Presets[Action].KinomationSetupList[0].LayoutIndex = 2;
    Await(AnimatorOf(card).PlayAndWait(Action));
    EXPECT_EQ(card.Find<DsLayoutChanger>()->GetCurrentLayoutName(), "Plain");
}

TEST_F(LayoutAnimation, MovesSpritesInTheWorld)
{
    SceneObject& top = Build(R"({"components": [{"_t": "DsLayoutChanger", "Layouts": {"A": {}, "B": {"X":
        {"Position": [0, 4, 0], "Scale": 3, "Colour": "#0000FF", "Sprite": {"ImageComponent": "toys/gem", "Size": [6, 2]}}}}},)"
        + Animating(
            R"("Action": {"Steps": [{"Type": "DsLayoutChanger", "DsLayoutChanger": ".", "LayoutIndex": 1, "SpDuration": 1}]})")
        + R"(], "children": [{"name": "X", "components": [
            {"_t": "SpriteRenderer", "Sprite": "toys/coin", "Colour": "#FF0000", "DrawMode": "Sliced", "Size": [2, 2]}, {"_t": "DsSpriteRenderer"}]}]})");
    const SpriteRenderer& sprite = *top.FindBelow<SpriteRenderer>();
    const auto pose = [&] {
        return std::vector{sprite.Owner().LocalPosition().y, sprite.Owner().LocalScale().x, sprite.Colour.B, sprite.Size.x};
    };
    AnimatorOf(top).PlayAnimation(Action);
    Pass(0.5);
    // Halfway, height goes from 0 to 4 and is 2, scale from 1 to 3 is 2, blue from 0 to 1 is 0.5,
    // and width from 2 to 6 is 4. The picture has already been swapped by then.
    EXPECT_THAT(pose(), IsAbout({2, 2, 0.5, 4}));
    EXPECT_EQ(sprite.Sprite.Get(), AssetRef<Sprite>("toys/gem").Get());
    Pass(0.5);
    EXPECT_THAT(pose(), IsAbout({4, 3, 1, 6}));
}

TEST_F(LayoutAnimation, ASizeThatIsLeftToAGroupEndsAsTheGroupsNumber)
{
    SceneObject& top = Show(R"({"components": [{"_t": "Rectangle"}, {"_t": "DsLayoutChanger", "Layouts": {"Shut": {},
        "Open": {"Row": {"Group": {}, "LayoutElement": {"PreferredWidth": -1}}}}},)"
        + Animating(
            R"("Action": {"Steps": [{"Type": "DsLayoutChanger", "DsLayoutChanger": ".", "LayoutIndex": 1, "SpDuration": 1}]})")
        + R"(], "children": [{"name": "Row", "components": [{"_t": "HorizontalGroup"}, {"_t": "LayoutElement", "PreferredWidth": 10}],
            "children": [{"components": [{"_t": "Rectangle", "Size": 90}]}]}]})");
    Step();
    AnimatorOf(top).PlayAnimation(Action);
    Pass(0.5);
    // A preferred width of -1 leaves the size to the group, whose child is 90 wide. The animation
    // therefore heads from 10 to 90 and is at 50 halfway; heading for -1 itself would give 4.5.
    EXPECT_NEAR(top.At("Row").Find<LayoutElement>()->PreferredWidth(), 50, 0.01);
}

} // namespace
} // namespace Kwex::Tamber
