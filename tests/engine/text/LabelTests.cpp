/*
 * Checks labels on canvases and in the world: where their style and colour come from, how they
 * size themselves, what they do with broken fonts, which link lies under a point and what they
 * look like. Scenes are built from JSON, changed through the label's setters and then stepped or
 * drawn. The Labels tests ask the objects themselves, while the LabelPictures tests compare or
 * count pixels of a rendered picture.
 */
#include "engine/base/Text.h"
#include "engine/canvas/CanvasSystem.h"
#include "engine/canvas/Rectangle.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/Material.h"
#include "engine/graphics/Renderer.h"
#include "engine/graphics/Texture.h"
#include "engine/input/Hand.h"
#include "engine/objects/Clone.h"
#include "engine/text/Label.h"
#include "engine/text/Typesetter.h"
#include "engine/text/WorldLabel.h"
#include "tests/support/PictureTest.h"

namespace Orbis {
namespace {

using Labels = EngineTest;
using LabelPictures = PictureTest;

TEST_F(Labels, TakeTheThemesStyleThenTheirOwnWordsAndTheGroundsColour)
{
    SceneObject& page = Build(R"({"components": [{"_t": "Canvas"}, {"_t": "Box", "Style": "button grape"}], "children": [
        {"name": "Title", "components": [{"_t": "Label", "Size": 50, "Style": "title"}]},
        {"name": "On", "components": [{"_t": "Label", "Style": "button"}]},
        {"name": "Own", "components": [{"_t": "Label", "Style": "button", "Colour": "ink"}]}]})");
    // The title is checked on a clone, so its own Size of 50 must survive both the copying and the
    // style, which still supplies the outline.
    const Label& title = *Clone(page.At("Title"), &page).Find<Label>();
    EXPECT_EQ(title.Style().Size, 50);
    EXPECT_GT(title.Style().OutlineWidth, 0);
    EXPECT_EQ(page.At("Own").Find<Label>()->GetColour(), Colour::Parse("ink"));
    Label& on = *page.At("On").Find<Label>();
    // No colour was given here, so the label takes the one that goes with the Box it stands on;
    // "Own" above keeps its ink on the same ground.
    EXPECT_EQ(on.GetColour(), Colour::White());

    on.SetColour(Colour::Black());
    // Switching the page off and on must not bring the ground's white back over a colour set by
    // code.
    page.SetActive(false);
    page.SetActive(true);
    EXPECT_EQ(on.GetColour(), Colour::Black());
    EXPECT_THROW(Build(R"({"components": [{"_t": "Label", "Style": "huge"}]})"), DataError);
    EXPECT_THROW(Build(R"({"components": [{"_t": "Icon", "Name": "no-such"}]})"), DataError);
}

TEST_F(Labels, GrowWithTheirTextAndCostNothingAtRest)
{
    SceneObject& page = Build(R"({"components": [{"_t": "Canvas"}], "children": [{"name": "Text",
        "components": [{"_t": "Rectangle", "Width": 100, "Fit": "Height"}, {"_t": "Label", "Text": "one"}]}]})");
    Label& label = *page.FindBelow<Label>();
    Step();
    // One line is 29 high. The longer text does not fit into the width of 100 and takes two lines,
    // so the fitted height becomes 58.
    EXPECT_EQ(label.Place().Size().y, 29);
    label.SetText("one two three");
    Step();
    EXPECT_EQ(label.Place().Size().y, 58);

    const CanvasSystem::Counts before = CanvasSystem::Current().Work();
    // Setting the same text again must not mark the label as changed: three frames later the
    // canvas system's counts of work are still equal.
    label.SetText("one two three");
    Step(3);
    EXPECT_EQ(CanvasSystem::Current().Work(), before);
}

TEST_F(Labels, NameABrokenFontOnceAndStillShowTheirText)
{
    // Three ways to fail: JSON that breaks off, a key without a file (fonts/gone.json is not
    // written), and a sound description that names a file which is no font.
    WriteContent("fonts/cut.json", R"({"Faces": [)");
    WriteContent("fonts/noise.json", R"({"Faces": ["fonts/Noise.ttf"]})");
    WriteContent("fonts/Noise.ttf", "no font at all");
    const std::pair<const char*, const char*> cases[] = {{"fonts/cut.json", "fonts/cut.json:1"},
        {"fonts/gone.json", "fonts/gone.json"}, {"fonts/noise.json", "fonts/Noise.ttf is left out: it is no TrueType"}};
    for (const auto& [key, told] : cases) {
        Label& label = *Build(R"({"components": [{"_t": "Canvas"}, {"_t": "Label"}]})").Find<Label>();
        label.SetFont(AssetRef<Font>(key));
        // Two texts are laid out with the same broken font, yet a single error is expected below,
        // so the second layout must not report it again.
        for (const char* text : {"One", "Two"}) {
            label.SetText(text);
            Step();
        }
        // Glyph 0 is the one a TrueType font shows for missing characters; any other index means
        // that another face has stepped in.
        EXPECT_NE(label.UpdateNow().Placed()[0].Index, 0u) << key;
        EXPECT_THAT(TakeErrors(), testing::ElementsAre(testing::HasSubstr(told)));
    }
}

TEST_F(Labels, FindLinksUnderScreenPoints)
{
    SceneObject& top = Build(R"({"children": [
        {"name": "Eye", "position": [0, 0, -5], "components": [{"_t": "Camera"}]},
        {"name": "Sign", "components": [{"_t": "WorldLabel", "Text": "<link=left>mmmm</link>mmmm", "Alignment": "Centre"}]},
        {"components": [{"_t": "Canvas", "Camera": "../Eye"}], "children": [{"name": "Text", "scale": 2, "components": [
            {"_t": "Rectangle", "Size": [200, 60]},
            {"_t": "Label", "Text": "<link=\"a=1\">first</link>\n<link=b>second</link> not"}]}]}]})");
    Label& label = *top.FindBelow<Label>();
    // The points are fractions of the rectangle with y upwards, so 0.75 meets the first line and
    // 0.25 the second. The quoted link may contain an equals sign. Halfway across the second line
    // the point is already past the link.
    EXPECT_EQ(label.LinkAt(Hand::PointOf(label.Owner(), {0.1f, 0.75f})), "a=1");
    EXPECT_EQ(label.LinkAt(Hand::PointOf(label.Owner(), {0.1f, 0.25f})), "b");
    EXPECT_EQ(label.LinkAt(Hand::PointOf(label.Owner(), {0.5f, 0.25f})), std::nullopt);

    const Camera& camera = *top.FindBelow<Camera>();
    // The text is centred on the origin and made of two equal halves, of which the left one is the
    // link. Points 0.3 to either side therefore fall into different halves.
    EXPECT_EQ(top.FindBelow<WorldLabel>()->LinkAt(camera.WorldToScreen({-0.3f, 0, 0}), camera), "left");
    EXPECT_EQ(top.FindBelow<WorldLabel>()->LinkAt(camera.WorldToScreen({0.3f, 0, 0}), camera), std::nullopt);
}

TEST_F(LabelPictures, LookTheSameAfterTheAtlasHasGrownForChinese)
{
    Resize(400, 200);
    SceneObject& top = Build(R"({"children": [
        {"position": [0, 0, -2], "components": [{"_t": "Camera", "Background": "Colour", "BackgroundColour": "sky"}]},
        {"position": [0, -0.65, 0], "rotation": [0, 20, 0], "components": [
            {"_t": "WorldLabel", "Text": "In the world", "Style": "title", "Alignment": "Centre"}]},
        {"components": [{"_t": "Canvas"}], "children": [
            {"components": [{"_t": "Rectangle", "Left": 12, "Top": 6, "Size": [300, 56]}, {"_t": "Label", "Text": "Sí! 勝利", "Style": "title"}]},
            {"components": [{"_t": "Rectangle", "Right": 12, "Top": 10, "Size": 48}, {"_t": "Icon", "Name": "gear-six", "Colour": "ink"}]},
            {"components": [{"_t": "Rectangle", "Left": 12, "Top": 70, "Size": [380, 40]},
                {"_t": "Label", "Text": "<b>bold</b> <i>italic</i> <u>under</u> <s>gone</s> <color=#FFFFFF>white</color>", "Style": "body"}]},
            {"name": "Chat", "components": [{"_t": "Rectangle", "X": 5000, "Size": 1000}, {"_t": "Label"}]}]}]})");
    // Processors' drivers draw edges a little darker or lighter; one wrong letter changes a few pixels by far more.
    const PictureTolerance edges{.Difference = 64, .ShareOfPixels = 0.0001f};
    // The share allows 8 of the 400 by 200 pixels to differ by more than the tolerance.
    EXPECT_TRUE(LooksLike(Draw(), "Lettering", edges));

    std::string chat;
    // 1500 different characters need far more glyphs than the page had before and force the atlas
    // to grow.
    for (char32_t character = U'一'; character < U'一' + 1500; character++)
        AppendUtf8(chat, character);
    // This relies on Chat being the last label in the tree. It lies at X 5000, outside the
    // picture, so its text fills the atlas without changing what should be seen.
    top.FindAllBelow<Label>().back()->SetText(chat);
    Step(2);
    const GlyphAtlas& atlas = Typesetter::Current().Atlas;
    EXPECT_EQ(atlas.Picture()->Width(), 4096);
    EXPECT_FALSE(atlas.IsFull());
    // The same reference picture is used again: letters placed before the growth must still be
    // found at their new share of the larger texture.
    EXPECT_TRUE(LooksLike(Draw(), "Lettering", edges));
}

TEST_F(LabelPictures, OnACanvasAndInTheWorldFollowTheSameWrites)
{
    Resize(200, 200);
    // The shader paints plain green whatever the label's colour, so green pixels prove that the
    // material is in use.
    WriteContent("shaders/Green.glsl",
        "#include \"Layer.glsl\"\n#ifndef VERTEX\nvec4 paint() { return vec4(0.0, 1.0, 0.0, 1.0); }\n#endif\n");
    Build(R"({"position": [0, 0, -2], "components": [{"_t": "Camera", "IsOrthographic": true, "OrthographicSize": 1}]})");
    // Both kinds of label go through the same writes by way of their common type Lettering.
    for (const char* components : {R"({"_t": "Canvas"}, {"_t": "Label"})", R"({"_t": "WorldLabel", "Room": [200, 200]})"}) {
        SCOPED_TRACE(components);
        SceneObject& object = Build(std::string(R"({"components": [)") + components + "]}");
        Lettering& label = *object.Find<Lettering>();
        // In the lower right quarter, and nowhere else.
        const auto shows = [](PackedColour colour) {
            const Picture picture = Draw();
            int count = 0;
            for (int y = 0; y < 100; y++)
                for (int x = 100; x < 200; x++)
                    count += glm::distance(Vector4(picture.At(x, y)), Vector4(colour)) < 3;
            // More than 20 pixels of the quarter must come close to the colour, and the whole
            // picture may hold no more exact matches than that. Text that stood elsewhere would
            // push the second number above the first.
            return count > 20 && std::ranges::count(picture.Pixels(), colour) <= count;
        };
        // The label exists before any of these writes, so each has to reach a label that is
        // already set up. The bottom right alignment brings the letter into the quarter that is
        // counted.
        label.SetText("H");
        label.Set(&TextStyle::Size, 70);
        label.SetColour({1, 0, 0});
        label.SetAlignment(VerticalAlignment::Bottom);
        label.SetAlignment(HorizontalAlignment::Right);
        EXPECT_TRUE(shows({255, 0, 0, 255}));
        // At a fifth of its strength the red mixes with the background and no longer comes within
        // 3 of full red.
        label.SetAlpha(0.2f);
        EXPECT_FALSE(shows({255, 0, 0, 255}));
        label.SetAlpha(1);
        label.Set(&TextStyle::OutlineWidth, 0.1f);
        label.SetOutlineColour(Colour::FromHex(0x2040C0));
        EXPECT_TRUE(shows({0x20, 0x40, 0xC0, 255}));
        label.SetMaterial(MakeRef<Material>("Green"));
        EXPECT_TRUE(shows({0, 255, 0, 255}));
        // The next kind of label must have the picture to itself, or the counts would include this
        // one's pixels.
        object.Destroy();
    }
}

TEST_F(LabelPictures, InTheWorldShowInAPictureThatIsTakenAtOnce)
{
    Build(
        R"({"children": [{"position": [0, 0, -2], "components": [{"_t": "Camera"}]}, {"components": [{"_t": "WorldLabel", "Text": "New"}]}]})");
    // No frame runs between Build and this call, so taking the picture must itself lay out the new
    // text. Draw then serves as the measure.
    const Picture atOnce = Engine::Get<Renderer>().TakePicture();
    EXPECT_TRUE(std::ranges::equal(atOnce.Pixels(), Draw().Pixels()));
}

} // namespace
} // namespace Orbis
