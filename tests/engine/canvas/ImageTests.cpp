/*
 * Checks which quads an image writes and when its sprite arrives. The geometry tests call
 * WriteMesh by hand on a known area and compare the last quad, while the loading test steps frames
 * until outside work has ended and then looks at the drawn canvas. The remaining tests cover
 * native sizes, for plain textures and for sprites.
 */
#include "engine/canvas/Image.h"
#include "engine/canvas/MeshWriter.h"
#include "engine/canvas/RawImage.h"
#include "engine/graphics/Sprite.h"
#include "tests/engine/canvas/CanvasTesting.h"

namespace Orbis {

using ImageTest = EngineTest;

TEST_F(ImageTest, EachTypeCoversItsPartOfTheRectangleAndTheSprite)
{
    struct Case {
        std::string_view Members;
        Vector4 Border;
        Vector4 Padding;
        // The number of quads comes from how the type cuts the area. Tiles of 40 by 20 over 100 by
        // 60 need three columns and three rows, so 9, the last one cut to half its width.
        std::size_t Quads;
        Rect LastPlace; // in an area of 100 by 60, for a texture of 40 by 20
        Rect LastUv;
    };
    constexpr Rect Whole{0, 0, 1, 1};
    // Borders and paddings go left, bottom, right, top. Padding adds to the texture: 10 on the
    // left of 40 makes 50, so a fifth of the width, 20 of 100, stays clear; 10 above 20 makes 30,
    // so a third of the height does.
    const Case cases[] = {
        {R"("PreserveAspect": true)", {}, {}, 1, {0, 5, 100, 55}, Whole},
        {R"("Type": "Simple")", {}, {10, 0, 0, 10}, 1, {20, 0, 100, 40}, Whole},
        {R"("Type": "Sliced")", {}, {}, 1, {0, 0, 100, 60}, Whole},
        {R"("Type": "Sliced", "FillCentre": false)", {4, 5, 10, 5}, {}, 8, {90, 55, 100, 60}, {0.75f, 0.75f, 1, 1}},
        // Borders of 100 and 50 have room for 60 in height, and shrink alike in width.
        {R"("Type": "Sliced", "PixelsPerUnitMultiplier": 0.1)", {2, 10, 2, 5}, {}, 6, {92, 40, 100, 60}, {0.95f, 0.75f, 1, 1}},
        // A padding that is wider than its border stays clear.
        {R"("Type": "Sliced")", {4, 0, 4, 0}, {0, 0, 10, 0}, 2, {4, 0, 90, 60}, {0.1f, 0, 1, 1}},
        {R"("Type": "Tiled")", {}, {}, 9, {80, 40, 100, 60}, {0, 0, 0.5f, 1}},
        {R"("Type": "Filled", "FillAmount": 0.25, "FillMethod": "FromRight")", {}, {}, 1, {75, 0, 100, 60}, {0.75f, 0, 1, 1}},
        {R"("Type": "Filled", "FillAmount": 0.5, "FillMethod": "FromBottom")", {}, {}, 1, {0, 0, 100, 30}, {0, 0, 1, 0.5f}},
        {R"("UseSpriteMesh": true)", {}, {}, 2, {}, {}},
        {R"("Type": "Filled", "FillAmount": 0)", {}, {}, 0, {}, {}},
    };
    for (const Case& one : cases) {
        SCOPED_TRACE(one.Members);
        const auto sprite = MakeRef<Sprite>(MakeRef<Texture>(40, 20));
        sprite->Border = one.Border;
        sprite->Padding = one.Padding;
        Image& image = *Build(fmt::format(R"({{"components": [{{"_t": "Image", {}}}]}})", one.Members)).Find<Image>();
        image.SetSprite(sprite);
        MeshWriter mesh({0, 0, 100, 60});
        image.WriteMesh(mesh);
        // Has to stop the test on a mismatch, because taking the last four vertices needs at least
        // one quad.
        ASSERT_EQ(mesh.Vertices().size(), one.Quads * 4);
        // An empty place means that only the count is checked. The case without quads depends on
        // this skip too, as it has no last quad to read.
        if (one.LastPlace == Rect{})
            continue;
        // Vertices 0 and 2 are opposite corners, so the two of them give the whole rectangle, both
        // in place and in the texture.
        const MeshWriter::Quad last = mesh.Vertices().last<4>();
        EXPECT_THAT(
            (Rect{last[0].Position.x, last[0].Position.y, last[2].Position.x, last[2].Position.y}), IsNear(one.LastPlace));
        EXPECT_THAT((Rect{last[0].Uv[0].x, last[0].Uv[0].y, last[2].Uv[0].x, last[2].Uv[0].y}), IsNear(one.LastUv));
    }
}

TEST_F(ImageTest, ASpriteByKeyComesLaterUnlessAnotherWasSetMeanwhileOrItIsBroken)
{
    WriteContent("pictures/good.png", Picture(3, 3).ToPng());
    WriteContent("pictures/bad.png", "\x89PNG and no more");
    // Gives each image a canvas of its own, so that the vertices of that canvas are the image's
    // alone and can be counted as its quads.
    const auto imageOf = [](const char* key) -> Image& {
        Image& image = *Build(R"({"components": [{"_t": "Canvas"}, {"_t": "Image"}]})").Find<Image>();
        image.SetSpriteKey(key);
        return image;
    };
    const auto quadsOf = [](const Image& image) { return image.Owner().Find<Canvas>()->Drawing()->Vertices().size() / 4; };
    Image& good = imageOf("pictures/good.png");
    Image& broken = imageOf("pictures/bad.png");
    Image& overtaken = imageOf("pictures/good.png");
    const auto own = MakeRef<Sprite>(MakeRef<Texture>(40, 20));
    // Sets a sprite while the key is still loading; the late arrival must not replace it. The
    // image destroyed below covers a load whose receiver has gone.
    overtaken.SetSprite(own);
    imageOf("pictures/good.png").Owner().DestroyNow();
    StepUntil([] { return !OutsideWork::IsUnderWay(); });
    Step(3);
    EXPECT_EQ(quadsOf(good), 1u);
    EXPECT_EQ(quadsOf(broken), 0u);
    EXPECT_EQ(overtaken.GetSprite(), own);
    // The exact list also proves that neither the overtaken nor the destroyed image caused an
    // error.
    EXPECT_THAT(TakeErrors(), testing::ElementsAre(testing::HasSubstr("pictures/bad.png")));

    broken.SetSpriteKey("pictures/good.png");
    EXPECT_EQ(broken.GetSprite(), good.GetSprite()) << "what is loaded shows at once";
}

TEST_F(ImageTest, ARawImageShowsAPartOfItsTextureInThatPartsNativeSize)
{
    SceneObject& canvas = Build(CanvasText(R"({"name": "A", "components": [{"_t": "RawImage"}]})"));
    RawImage& image = Part<RawImage>(canvas, "A");
    // Draws one time without a texture, so the texture, the part and the size set afterwards have
    // to reach a canvas that was already built.
    Step();
    const auto texture = MakeRef<Texture>(40, 20);
    image.SetTexture(texture);
    // Shows the right half of the texture: half of 40 by all of 20 makes the 20 by 20 measured
    // between opposite corners.
    image.SetUv({0.5f, 0, 1, 1});
    image.SetNativeSize();
    Step();
    const DrawnLayer& drawing = *canvas.Find<Canvas>()->Drawing();
    EXPECT_EQ(drawing.Runs.at(0).MainTexture, texture);
    EXPECT_EQ(drawing.Vertices()[0].Uv[0].x, 0.5f);
    EXPECT_EQ(drawing.Vertices()[2].Position - drawing.Vertices()[0].Position, Vector3(20, 20, 0));
}

TEST_F(ImageTest, NativeSizeCountsPixelsPerUnitAndDrawsTheAnchorsTogether)
{
    Image& image = Part<Image>(Build(CanvasText(R"({"name": "A", "components": [{"_t": "Image"}]})")), "A");
    const auto sprite = MakeRef<Sprite>(MakeRef<Texture>(40, 20));
    sprite->PixelsPerUnit = 200;
    image.SetSprite(sprite);
    image.SetNativeSize();
    // 40 by 20 pixels at 200 per unit come out as 20 by 10, half of the texture's size. It is read
    // without a step, so the new size must hold at once.
    EXPECT_EQ(image.Place().Size(), Vector2(20, 10));
}

} // namespace Orbis
