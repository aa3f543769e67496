/*
 * Checks how timelines turn the numbers of an animation file into values on objects. A table of
 * cases gives, for a property, the components, the words of its tween, a reader and the values
 * expected at the start, halfway and at the end; one test writes a file for each case, plays it
 * and compares. The other tests cover what a step may ignore, materials, blends of styles, loops
 * and the reading of files. Nearly all of them go through an animator, while the last one reads
 * the data directly.
 */
#include "engine/assets/Assets.h"
#include "engine/base/DataReader.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/LayoutElement.h"
#include "engine/graphics/Material.h"
#include "engine/text/Label.h"
#include "engine/text/WorldLabel.h"
#include "framework/design/elements/DsImage.h"
#include "framework/design/elements/DsImageSolid.h"
#include "framework/design/elements/DsSpriteRenderer.h"
#include "framework/motion/core/ObjInfoAndComponents.h"
#include "framework/motion/data/Kinomation.h"
#include "tests/framework/motion/MotionTest.h"

namespace Kwex::Tamber {
namespace {

using Timelines = MotionTest;
using Floats = std::vector<float>;
using Reader = std::function<Floats(SceneObject&)>;

// Makes one kind of reader out of member functions, data members and lambdas, which `std::invoke`
// calls alike. T may be a base class, as `Graphic` is for an `Image`. The component is used
// without a check, so a case has to put it on its object.
template <class T, class Get>
Reader Read(Get get)
{
    return [get](SceneObject& object) -> Floats {
        T* target = nullptr;
        if constexpr (std::is_same_v<T, SceneObject>)
            target = &object;
        else
            target = &*object.Find<T>();
        // A bool is arithmetic too, so a flag becomes 0 or 1 and can be compared like a number.
        // Vectors and colours are taken apart by `Numbers`.
        if constexpr (std::is_arithmetic_v<std::remove_cvref_t<std::invoke_result_t<Get, T&>>>)
            return {static_cast<float>(std::invoke(get, *target))};
        else
            return Numbers(std::invoke(get, *target));
    };
}

// `Words` goes into the braces of the property, ahead of its time, so it must be members of a JSON
// object without braces of their own. The sizes of the three lists must match what `Value` gives.
struct Case {
    std::string Components;
    std::string Property;
    std::string Words; // the tween takes a second
    Reader Value;
    Floats AtStart;
    Floats Halfway;
    Floats AtEnd;
};

const std::string Placed = R"({"_t": "Rectangle", "X": 50, "Y": 30, "Width": 200, "Height": 100})";
const std::string Group = R"({"_t": "CanvasGroup", "Alpha": 0.8})";
const std::string Picture = R"({"_t": "Image", "Colour": [1, 0, 0, 0.6]})";
const std::string Text = R"({"_t": "Label", "Colour": [0, 1, 0, 0.4]})";
const std::string WorldText = R"({"_t": "WorldLabel", "Colour": [0, 1, 0, 0.4]})";
const std::string WorldPicture = R"({"_t": "SpriteRenderer", "Colour": [0, 0, 1, 0.2], "Size": [2, 4]})";
const std::string Element = R"({"_t": "LayoutElement"})";
// Stands for an object without a rectangle or anything to draw, on which the position properties
// move the transform instead.
const std::string Nothing = R"({"_t": "KinomatorChildConfig"})";

// The object rests at (1, 2, 3), turned by -10 degrees and scaled (1, 2, 1). Before the play, it is moved by 100 on both
// axes and its anchors go to 0.25. The step doubles what is relative.
std::vector<Case> Cases()
{
    // Without `From`, a tween starts where the object is but ends relative to its rest:
    // `AnchoredPositionY` to 5 goes from 130 to 30 + 2 × 5 = 40, and x stays at 150. With `From`,
    // the start counts from rest too, and the other axis goes back to it: x from -5 starts at (40,
    // 30). Absolute numbers aren't doubled.
    const Reader anchored = Read<Rectangle>(&Rectangle::AnchoredPosition);
    // `Position` counts `To` from the start of the tween and not from rest: `From` 1 and `To` 1
    // give 1 + 2 = 3 and then 3 + 2 = 5. Without `From`, the start is the moved place, 101.
    const Reader local = Read<SceneObject>(&SceneObject::LocalPosition);
    // The angles as they were set and not brought into one turn, or 720 would read as 0.
    const Reader angles = Read<SceneObject>(&SceneObject::LocalAnglesAsSet);
    // Relative scales are factors of the resting scale: 0.5 × 2 on a resting y of 2 gives 2.
    const Reader scale = Read<SceneObject>(&SceneObject::LocalScale);
    // Anchors are taken as given, not doubled. Here too a `From` puts the other axis back to rest,
    // at 0.5, while without one it keeps its 0.25.
    const Reader low = Read<Rectangle>(&Rectangle::AnchorMin);
    const Reader high = Read<Rectangle>(&Rectangle::AnchorMax);
    // `From` is the alpha itself, but `To` is a share of the resting one: 0.5 of 0.8 ends at 0.4,
    // unless it is absolute. A group takes the fade for itself, and the picture beside it keeps
    // its 0.6.
    const Reader alpha = Read<CanvasGroup>(&CanvasGroup::Alpha);
    const Reader picture = Read<Graphic>(&Graphic::GetColour);
    const Reader text = Read<Lettering>(&Lettering::GetColour);
    const Reader sprite = Read<SpriteRenderer>(&SpriteRenderer::Colour);
    const Reader flags
        = Read<CanvasGroup>([](CanvasGroup& group) { return Vector2(group.IsInteractable(), group.BlocksRaycasts()); });
    const Reader least = Read<LayoutElement>([](LayoutElement& e) { return Vector2(e.MinWidth(), e.MinHeight()); });
    const Reader best = Read<LayoutElement>([](LayoutElement& e) { return Vector2(e.PreferredWidth(), e.PreferredHeight()); });
    const Reader share = Read<LayoutElement>([](LayoutElement& e) { return Vector2(e.FlexibleWidth(), e.FlexibleHeight()); });
    const Reader solid = Read<DsImageSolid>([](DsImageSolid& box) { return box.Look().Fill; });
    const std::string flat = R"("From": [0, 10], "To": [4, 20])";
    // The colours bring their own full alpha, so the 0.6 or 0.4 of the component doesn't stay.
    const std::string colours = R"("From": "#000000", "To": "#FF00FF")";
    // Switches don't blend: they hold their first value until the end, so halfway still shows the
    // start. `LayoutElementLayoutPriority` does the same and rounds halves to the even number, 2.5
    // to 2 and 3.5 to 4.
    return {
        {Placed, "AnchoredPosition", R"("From": [0, -5], "To": [5, 0])", anchored, {50, 20}, {55, 25}, {60, 30}},
        {Placed, "AnchoredPosition", R"("Absolute": true, "From": [0, -5], "To": [4, 1])", anchored, {0, -5}, {2, -2}, {4, 1}},
        {Nothing, "AnchoredPosition", R"("To": [0, 5])", local, {101, 102, 3}, {51, 57, 3}, {1, 12, 3}},
        {Placed, "AnchoredPositionX", R"("From": -5, "To": 5)", anchored, {40, 30}, {50, 30}, {60, 30}},
        {Placed, "AnchoredPositionY", R"("To": 5)", anchored, {150, 130}, {150, 85}, {150, 40}},
        {Nothing, "AnchoredPositionY", R"("Absolute": true, "From": 8, "To": 4)", local, {1, 8, 3}, {1, 6, 3}, {1, 4, 3}},
        {Nothing, "Position", R"("To": [0, 0, 5])", local, {101, 102, 3}, {101, 102, 8}, {101, 102, 13}},
        {Nothing, "Position", R"("From": [1, 0, 0], "To": [1, 0, 0])", local, {3, 2, 3}, {4, 2, 3}, {5, 2, 3}},
        {Nothing, "Rotation", R"("To": 2)", angles, {0, 0, -10}, {0, 0, -8}, {0, 0, -6}},
        {Nothing, "Rotation", R"("Absolute": true, "From": 0, "To": 720)", angles, {0, 0, 0}, {0, 0, 360}, {0, 0, 720}},
        {Nothing, "Scale", R"("From": 0, "To": [0.5, 0.5, 1])", scale, {0, 0, 0}, {0.5, 1, 1}, {1, 2, 2}},
        {Nothing, "Scale", R"("Absolute": true, "To": 3)", scale, {1, 2, 1}, {2, 2.5, 2}, {3, 3, 3}},
        {Group + "," + Picture, "Fade", R"("From": 0.5, "To": 0.5)", alpha, {0.5}, {0.45f}, {0.4f}},
        {Group + "," + Picture, "Fade", R"("From": 0.5, "To": 0.5)", picture, {1, 0, 0, 0.6f}, {1, 0, 0, 0.6f}, {1, 0, 0, 0.6f}},
        {Group, "Fade", R"("Absolute": true, "To": 0.5)", alpha, {0.8f}, {0.65f}, {0.5}},
        {Picture + "," + Text, "Fade", R"("From": 0.5, "To": 0.5)", picture, {1, 0, 0, 0.5}, {1, 0, 0, 0.4f}, {1, 0, 0, 0.3f}},
        {Text, "Fade", R"("From": 1, "To": 0.5)", text, {0, 1, 0, 1}, {0, 1, 0, 0.6f}, {0, 1, 0, 0.2f}},
        {WorldText, "Fade", R"("To": 0.5)", text, {0, 1, 0, 0.4f}, {0, 1, 0, 0.3f}, {0, 1, 0, 0.2f}},
        {WorldPicture, "Fade", R"("From": 0.5, "To": 0.5)", sprite, {0, 0, 1, 0.5}, {0, 0, 1, 0.3f}, {0, 0, 1, 0.1f}},
        {Picture, "ImageColor", colours, picture, {0, 0, 0, 1}, {0.5, 0, 0.5, 1}, {1, 0, 1, 1}},
        {WorldPicture, "ImageColor", colours, sprite, {0, 0, 0, 1}, {0.5, 0, 0.5, 1}, {1, 0, 1, 1}},
        {Text, "TextColor", colours, text, {0, 0, 0, 1}, {0.5, 0, 0.5, 1}, {1, 0, 1, 1}},
        {Nothing, "EngineObject", R"("From": false, "To": true)", Read<SceneObject>(&SceneObject::IsActiveSelf), {0}, {0}, {1}},
        {Group, "CanvasBlock", R"("To": false)", flags, {1, 1}, {1, 1}, {1, 0}},
        {Group, "Interactable", R"("From": false, "To": true)", flags, {0, 0}, {0, 0}, {1, 1}},
        {Placed, "SizeDelta", flat, Read<Rectangle>(&Rectangle::SizeDelta), {0, 10}, {2, 15}, {4, 20}},
        {WorldPicture, "SpriteSize", R"("To": [4, 0])", Read<SpriteRenderer>(&SpriteRenderer::Size), {2, 4}, {3, 2}, {4, 0}},
        {Placed, "AnchorMin", R"("To": [0.75, 0])", low, {0.25, 0.25}, {0.5, 0.125}, {0.75, 0}},
        {Placed, "AnchorMax", R"("From": 0, "To": 1)", high, {0, 0}, {0.5, 0.5}, {1, 1}},
        {Placed, "AnchorMinX", R"("From": 0, "To": 1)", low, {0, 0.5}, {0.5, 0.5}, {1, 0.5}},
        {Placed, "AnchorMinY", R"("To": 0.75)", low, {0.25, 0.25}, {0.25, 0.5}, {0.25, 0.75}},
        {Placed, "AnchorMaxX", R"("To": 0.75)", high, {0.25, 0.25}, {0.5, 0.25}, {0.75, 0.25}},
        {Placed, "AnchorMaxY", R"("From": 0, "To": 1)", high, {0.5, 0}, {0.5, 0.5}, {0.5, 1}},
        {Placed, "AnchorOffsetMin", flat, Read<Rectangle>(&Rectangle::OffsetMin), {0, 10}, {2, 15}, {4, 20}},
        {Placed, "AnchorOffsetMax", flat, Read<Rectangle>(&Rectangle::OffsetMax), {0, 10}, {2, 15}, {4, 20}},
        {Placed, "AnchorPivot", R"("To": [0, 1])", Read<Rectangle>(&Rectangle::Pivot), {0.5, 0.5}, {0.25, 0.75}, {0, 1}},
        {R"({"_t": "Image", "Material": "Dial.json"})", "MaterialPropertyFloat", R"("Property": "_Dial", "From": 2, "To": 4)",
            Read<Graphic>([](Graphic& image) { return image.GetMaterial()->GetFloat("_Dial"); }), {2}, {3}, {4}},
        {WorldPicture, "MaterialPropertyColor", R"("Property": "_Color", )" + colours,
            Read<SpriteRenderer>([](SpriteRenderer& own) { return own.SharedMaterial()->MainColour(); }), {0, 0, 0, 1},
            {0.5, 0, 0.5, 1}, {1, 0, 1, 1}},
        {Element, "LayoutElementIgnoreLayout", R"("To": true)", Read<LayoutElement>(&LayoutElement::IgnoresLayout), {0}, {0},
            {1}},
        {Element, "LayoutElementMinSize", flat, least, {0, 10}, {2, 15}, {4, 20}},
        {Element, "LayoutElementPreferredSize", flat, best, {0, 10}, {2, 15}, {4, 20}},
        {Element, "LayoutElementFlexibleSize", flat, share, {0, 10}, {2, 15}, {4, 20}},
        {Element, "LayoutElementLayoutPriority", R"("From": 2.5, "To": 3.5)", Read<LayoutElement>(&LayoutElement::LayoutPriority),
            {2}, {2}, {4}},
        {R"({"_t": "DsImage"})", "DsImageColor", colours, picture, {0, 0, 0, 1}, {0.5, 0, 0.5, 1}, {1, 0, 1, 1}},
        {Text + R"(, {"_t": "DsText"})", "DsTextColor", colours, text, {0, 0, 0, 1}, {0.5, 0, 0.5, 1}, {1, 0, 1, 1}},
        {WorldPicture + R"(, {"_t": "DsSpriteRenderer", "OverrideColor": true})", "DsSpriteColor", colours, sprite, {0, 0, 0, 1},
            {0.5, 0, 0.5, 1}, {1, 0, 1, 1}},
        {R"({"_t": "DsImageSolid", "Style": "plain ink"})", "DsImageSolidColor",
            R"("From": {"Fill": "#000000", "Outline": "ink"}, "To": {"Fill": "#FF00FF", "Outline": "ink"})", solid, {0, 0, 0, 1},
            {0.5, 0, 0.5, 1}, {1, 0, 1, 1}},
        {R"({"_t": "DsImageSolid", "Style": "card paper"})", "DsImageSolidPreset", R"("From": "button", "To": "modal")",
            Read<DsImageSolid>([](DsImageSolid& box) { return box.Look().Radii.x; }), {24}, {34}, {44}},
        {Text + R"(, {"_t": "DsText"})", "DsTextPreset", R"("From": "small", "To": "heading")",
            Read<Lettering>([](Lettering& label) { return label.Style().Size; }), {20}, {26}, {32}},
    };
}

TEST_F(Timelines, EachPropertyCountsFromWhatItShould)
{
    WriteContent(
        "shaders/Dial.glsl", "#include \"Layer.glsl\"\nuniform float _Dial; // = 1\nvec4 paint() { return vec4(_Dial); }\n");
    WriteContent("Dial.json", R"({"Shader": "Dial"})");
    int number = 0;
    for (const Case& one : Cases()) {
        SCOPED_TRACE(one.Property + ": " + one.Words + " on " + one.Components);
        const std::string key = fmt::format("Move{}.json", number++);
        // `Time` is 2 in the file, and `TimeScale` 2 in the step makes it the one second that the
        // two passes below add up to.
        WriteContent(key, fmt::format(R"({{"Main": {{"{}": {{{}, "Time": 2}}}}}})", one.Property, one.Words));
        const std::string preset
            = R"("Action": {"Steps": [{"Play": ")" + key + R"(", "Attrs": {"TransformScale": 2, "TimeScale": 2}}]})";
        SceneObject& object = Show(R"({"position": [1, 2, 3], "rotation": [0, 0, -10], "scale": [1, 2, 1], "components": [)"
            + one.Components + "," + Animating(preset) + "]}");
        Step();
        // Takes the object away from its rest, so that a value counted from rest differs from one
        // counted from where the object is now.
        object.SetLocalPosition(object.LocalPosition() + Vector3(100, 100, 0));
        if (Rectangle* const place = Rectangle::Of(object))
            place->SetAnchors(Vector2(0.25f), Vector2(0.25f));

        AnimatorOf(object).PlayAnimation(Action);
        // No frame has passed yet: the play itself sets the starting values.
        EXPECT_THAT(one.Value(object), IsAbout(one.AtStart));
        Pass(0.5);
        EXPECT_THAT(one.Value(object), IsAbout(one.Halfway));
        Pass(0.5);
        EXPECT_THAT(one.Value(object), IsAbout(one.AtEnd));
    }
    // The case with `_Dial` went up to 4 on a material of the image's own; the shared one keeps
    // the shader's 1.
    EXPECT_EQ(Assets::Current().Load<Material>("Dial.json")->GetFloat("_Dial"), 1);
}

// The sprite has no text, its material no `_None`, and the tree no Nobody, and none of these may
// stop the play. The fade to 0 shows that the rest of the step runs, and the unchanged material
// that a missing property makes no copy.
TEST_F(Timelines, AStepMayIgnoreWhatMovesAndPassesOverWhatIsMissing)
{
    WriteContent("Move.json", R"({"Main": {"TextColor": {"From": "ink", "To": "sun"}, "Position": {"From": [1, 1], "To": [2, 2]},
        "MaterialPropertyFloat": {"Property": "_None", "To": 1}, "Rotation": {"From": 1, "To": 2}, "Scale": {"From": 2, "To": 3},
        "Fade": {"To": 0}}, "Named": {"Nobody": {"Fade": {"To": 0}}}})");
    SceneObject& object = Build(R"({"components": [{"_t": "SpriteRenderer"},)" + Animating(R"("Action": {"Steps": [
        {"Play": "Move.json", "Attrs": {"IgnorePosition": true, "IgnoreRotation": true, "IgnoreScale": true}}]})")
        + "]}");
    const Ref<Material> shared = object.Find<SpriteRenderer>()->SharedMaterial();

    Await(AnimatorOf(object).PlayAndWait(Action));

    EXPECT_EQ(object.LocalToWorld(), Matrix(1));
    EXPECT_EQ(object.Find<SpriteRenderer>()->Colour.A, 0);
    EXPECT_EQ(object.Find<SpriteRenderer>()->SharedMaterial(), shared);
}

// PopIn doesn't animate by material, so neither object gets one. Action gives one to the child
// alone, a second play uses the same one again, and a reset brings the shared one back.
TEST_F(Timelines, OnlyWhatIsAnimatedByMaterialGetsOne)
{
    SceneObject& object = Build(R"({"components": [{"_t": "SpriteRenderer"},)" + Animating(R"("Intro": "motion/moves/PopIn.json",
            "Action": {"FirstChild": {"MaterialPropertyColor": {"Property": "_Color", "To": "sun"}}})")
        + R"(], "children": [{"components": [{"_t": "SpriteRenderer"}]}]})");
    const auto records = object.Find<Kinomator>()->GetChildren();
    const Ref<Material> shared = records[1].SpriteRenderer->SharedMaterial();

    Await(AnimatorOf(object).PlayAndWait(Intro));
    EXPECT_FALSE(records[0].MaterialInstance || records[1].MaterialInstance);

    Await(AnimatorOf(object).PlayAndWait(Action));
    const Ref<Material> own = records[1].SpriteRenderer->SharedMaterial();
    Await(AnimatorOf(object).PlayAndWait(Action));
    EXPECT_FALSE(records[0].MaterialInstance);
    EXPECT_EQ(records[1].SpriteRenderer->SharedMaterial(), own);
    EXPECT_NE(own->MainColour(), shared->MainColour());

    records[1].ResetMaterial();
    EXPECT_EQ(records[1].SpriteRenderer->SharedMaterial(), shared);
}

// Two plays in a row must look the same at each moment. Had the first changed the animation's data
// or the presets it blends, the second would start or end elsewhere.
TEST_F(Timelines, ABlendChangesNeitherItsAnimationNorThePresets)
{
    SceneObject& object = Show(R"({"components": [{"_t": "DsImageSolid", "Style": "card shop"},)"
        + Animating(R"("Action": {"Reset": true, "Main": {
        "DsImageSolidColor": {"To": {"Fill": "friends", "Outline": "ink"}, "Time": 1}, "DsImageSolidPreset": {"To": "badge", "Time": 1}}})")
        + "]}");
    const DsImageSolid& box = *object.Find<DsImageSolid>();
    const auto lookOf = [](const DsImageSolid& solid) {
        const CornerColours corners = solid.GetFillColorComponent().GetCorners();
        return std::tuple(solid.Look(), corners.TopLeft, corners.BottomLeft);
    };
    const auto rest = lookOf(box);
    const auto play = [&] {
        std::vector<std::remove_const_t<decltype(rest)>> looks;
        AnimatorOf(object).PlayAnimation(Action);
        // The looks are taken at 0, 0.5 and 1 s. `Pass` stands in the loop's last part, so it runs
        // after each look, and another half second goes by after the last.
        for (int moment = 0; moment < 3; moment++, Pass(0.5))
            looks.push_back(lookOf(box));
        return looks;
    };

    const auto first = play();

    EXPECT_EQ(play(), first);
    EXPECT_EQ(first[0], rest);
    EXPECT_NE(std::get<1>(first[1]), std::get<2>(first[1])) << "a gradient stays one on the way";
    EXPECT_EQ(first[2],
        lookOf(*Show(R"({"components": [{"_t": "DsImageSolid", "Style": "badge friends", "OutlineColorComponent": "ink"}]})")
                .Find<DsImageSolid>()));
}

// After 2.25 s the fade is a quarter into its third round. The switch has no time of its own and
// must neither lengthen the round of one second nor end the loop.
TEST_F(Timelines, ASwitchedSegmentLeavesAPresetLooping)
{
    SceneObject& object = Show(R"({"components": [{"_t": "CanvasGroup"},)"
        + Animating(R"("Idle": {"Loop": true, "Main": {"Fade": {"From": 0, "To": 1, "Time": 1}, "CanvasBlock": {"To": false}}})")
        + "]}");
    const Task<> play = AnimatorOf(object).PlayAndWait(Idle);

    Pass(2.25);

    EXPECT_NEAR(AlphaOf(object), 0.25, 1e-3);
    EXPECT_FALSE(play.IsDone());
}

TEST_F(Timelines, FilesGiveTimesAndEases)
{
    // A key without `At` begins where the one before it ends: the second runs from 0.2 to 0.5 s.
    // The third goes back to 0 and ends at 0.4 s, so the whole takes 0.5 s.
    WriteContent("Move.json", R"({"Loops": 2, "Main": {"AnchoredPositionY": {"Overshoot": 0.09,
        "Keys": [{"To": 1, "At": 0.1, "Time": 0.1}, {"To": 2, "Time": 0.3}, {"To": 3, "At": 0, "Time": 0.4, "Ease": "InBack"}]}}})");
    const auto move = Assets::Current().Load<KinomationBase>("Move.json").As<Kinomation>();
    const auto& segments = move->ObjectAnimationDataList[0].TimelineDataList[0].TimelineSegmentList;
    float highest = 0;
    // Looks for the top of the curve in small steps, since an overshoot of 0.09 should take it to
    // 1.09 on the way.
    for (float time = 0; time < 1; time += 0.001f)
        highest = std::max(highest, segments[1].AnimationCurve.Evaluate(time));

    EXPECT_NEAR(highest, 1.09, 1e-3);
    EXPECT_EQ(segments[2].EaseType, Ease::InBack);
    // Two loops from the file make 1 s, three asked for make 1.5 s, and -1 counts as a single
    // round.
    EXPECT_THAT(
        (Floats{move->GetTotalDuration(), move->GetTotalDuration(3), move->GetTotalDuration(-1)}), IsAbout({1, 1.5, 0.5}));
    EXPECT_TRUE(move->HasTransformPositionAnimation() && move->HasTransformAnimation() && !move->HasTransformScaleAnimation());

    WriteContent("Count.json", R"({"_t": "DynamicValueKinomation", "Id": "7f", "Name": "Coins", "MinLoops": 1, "MaxLoops": 5})");
    const auto step = ReadAs<KinomationSetup>(Authored::Parse(
        R"({"Kinomation": "Count.json", "SelectedKinomationIndex": 3, "SelectedKinomationId": "7f", "Attrs": {"ShowTransformScale": true}})",
        "step"));
    EXPECT_EQ(step.Kinomation.Get()->Name, "Coins") << "what only authors' tools read is kept";

    // In turn an unknown property, an unknown member, a list where `Fade` takes one number, and a
    // file that isn't there. Each must be refused on reading, not passed over in the play.
    for (const char* wrong : {R"({"Main": {"Size": {}}})", R"({"Main": {"Fade": {"Too": 1}}})",
             R"({"Main": {"Fade": {"To": [1, 2]}}})", R"({"Steps": ["Nowhere.json"]})"})
        EXPECT_THROW(ReadAs<KinomationPresetSetup>(Authored::Parse(wrong, "preset")), DataError) << wrong;
}

} // namespace
} // namespace Kwex::Tamber
