/*
 * Draws small scenes on a real device and compares single pixels, or whole pictures, with what
 * they should be. Most tests fill layers by hand with coloured quads, or build objects from JSON,
 * then call Draw() and look at places where only the right order, clipping or shader gives the
 * wanted colour. The fixture's camera maps world x and y from 0 to 100 onto the pixels, so an area
 * in a test can be read as pixel coordinates counted from the lower left.
 */
#include "engine/assets/Templates.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/Framebuffer.h"
#include "engine/graphics/Quality.h"
#include "engine/graphics/Renderer.h"
#include "engine/graphics/SortingGroup.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/platform/Window.h"
#include "tests/support/PictureTest.h"

#include <GLES3/gl3.h>
#include <SDL2/SDL.h>
#include <glm/ext/matrix_transform.hpp>

namespace Orbis {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

constexpr Colour Red{1, 0, 0};
constexpr Colour Green{0, 1, 0};
constexpr Colour Blue{0, 0, 1};
constexpr Colour Black = Colour::Black();
constexpr QualityLevel AllLevels[] = {QualityLevel::Low, QualityLevel::Middle, QualityLevel::High};

/// A screen of 100 by 100 before a flat camera, so that a metre of the world is a pixel.
class Drawing : public PictureTest {
protected:
    Drawing() { Resize(100, 100); }

    // The orthographic size is half the height, so 50 around the centre (50, 50) covers 0 to 100
    // both ways. The camera stands at depth 0, which makes a layer's distance its depth in the
    // world.
    static Camera& AddCamera()
    {
        return *Build(R"({"position": [50, 50, 0], "components": [{"_t": "Camera", "IsOrthographic": true,
            "OrthographicSize": 50, "Background": "Colour", "BackgroundColour": "#000000"}]})")
                    .Find<Camera>();
    }

    // Appends four vertices and a run of its own for them. The index of the quad is taken from the
    // vertex count, so the layer must hold nothing but quads: the third one gets vertices 8 to 11
    // and indices 12 to 17. The corners serve as texture coordinates too, so the whole texture
    // spans the area.
    static LayerRun& AddQuad(DrawnLayer& layer, Rect area, Colour colour, std::string_view shader = "Sprite")
    {
        const std::size_t quad = layer.Vertices().size() / 4;
        layer.ResizeVertices(quad * 4 + 4);
        layer.SetQuadIndices(quad + 1);
        const Vector2 corners[] = {{0, 0}, {0, 1}, {1, 1}, {1, 0}};
        std::ranges::transform(corners, layer.EditVertices(quad * 4, 4).begin(), [&](Vector2 corner) {
            return LayerVertex{{area.Corner() + corner * area.Size(), 0}, colour.ToBytes(), {{corner, 0, 0}}};
        });
        return layer.Runs.emplace_back(LayerRun{MakeRef<Material>(shader), std::uint32_t(quad * 6), 6});
    }

    DrawnLayer& AddLayer(float distance)
    {
        DrawnLayer& layer = Layers.emplace_back();
        layer.World = glm::translate(Matrix(1), Forward * distance);
        layer.SetShown(true);
        return layer;
    }

    DrawnLayer& AddSheet(float distance, Colour colour, Rect area = {0, 0, 100, 100})
    {
        DrawnLayer& layer = AddLayer(distance);
        AddQuad(layer, area, colour);
        return layer;
    }

    // Not smoothed, so that each half is one flat colour: red where u is below 0.5, blue above.
    static Ref<Texture> RedBesideBlue()
    {
        Picture picture(2, 1, Red.ToBytes());
        picture.At(1, 0) = Blue.ToBytes();
        return MakeRef<Texture>(picture, TextureSampling{.IsSmooth = false});
    }

    // Some tests destroy its owner to bring a camera of their own; they must not touch this
    // reference afterwards.
    Camera& Viewer = AddCamera();
    // A deque, because tests hold references to layers while adding more, and growing at the end
    // leaves those valid.
    std::deque<DrawnLayer> Layers;
};

// In each pair the upper one loses on every weaker criterion, so only the one under test can lift
// it. The first wins by sorting layer despite a lower order, a greater distance and an earlier
// sequence. In the last pair the distances differ by only 0.00001, which has to count as equal and
// leave the choice to the sequence.
TEST_F(Drawing, LayersGoBySortingThenDistanceThenSequence)
{
    struct Stand {
        Orbis::Sorting Sorting;
        float Distance;
        int Sequence;
    };
    const std::pair<Stand, Stand> aboveAndBelow[] = {
        {{{SortingLayer::UI, 0}, 9, 0}, {{SortingLayer::Default, 5}, 1, 1}},
        {{{SortingLayer::UI, 1}, 9, 0}, {{SortingLayer::UI, 0}, 1, 1}},
        {{{}, 1, 0}, {{}, 9, 1}},
        {{{}, 5.00001f, 1}, {{}, 5, 0}},
    };
    for (const auto& [above, below] : aboveAndBelow) {
        // The pair before would otherwise still be drawn and could cover this one.
        Layers.clear();
        for (const auto& [stand, colour] : {std::pair(above, Green), std::pair(below, Red)}) {
            DrawnLayer& layer = AddSheet(stand.Distance, colour);
            layer.Sorting = stand.Sorting;
            layer.Sequence = stand.Sequence;
        }
        EXPECT_TRUE(HasColour(Draw(), 50, 50, Green)) << above.Distance;
    }
}

TEST_F(Drawing, ASolidThingStandsBetweenTwoLayersMirroredOrNot)
{
    // The body at depth 45 has to hide the far sheet and be hidden by the near strip, which covers
    // only rows 45 to 54. So row 50 shows the strip and row 70 the body.
    AddSheet(90, Red);
    AddSheet(1, Blue, {0, 45, 100, 55});
    SceneObject& ball
        = Build(R"({"position": [50, 0, 45], "components": [{"_t": "MeshRenderer", "Mesh": "meshes/Body", "A": "#00FF00"}]})");
    for (const QualityLevel level : AllLevels) {
        Engine::Get<Quality>().SetLevel(level);
        ball.SetLocalScale(Vector3(60));
        const Picture picture = Draw();
        EXPECT_TRUE(HasColour(picture, 3, 70, Red));
        EXPECT_TRUE(HasColour(picture, 50, 50, Blue));
        // Light changes the body's green, so it is only asked to stand out clearly from red.
        EXPECT_GT(picture.At(50, 70).g, picture.At(50, 70).r + 60);

        // A negative scale turns the winding of the triangles round. If culling didn't follow, the
        // inside would show and the colour would differ from the unmirrored one.
        ball.SetLocalScale({-60, 60, 60});
        EXPECT_TRUE(HasColour(Draw(), 50, 70, Colour::FromVector(Vector4(picture.At(50, 70)) / 255.0f), 8));
    }
}

TEST_F(Drawing, TransparentThingsAreSortedAmongLayersAndKeepTheirOwnPlaceAndTint)
{
    // The comment at the head is a setting that the engine reads. The shader writes alpha 1, so
    // whatever is drawn last covers the rest and the pixel tells the order. The tint comes in per
    // object, so things sharing mesh and material must still keep their own.
    WriteContent("shaders/Glass.glsl", R"(// blend: alpha
flat VARYING vec4 v_tint;
#ifdef VERTEX
in vec4 tintA;
void main() { v_tint = tintA, gl_Position = _ViewProjection * (model() * vec4(vertex, 1.0)); }
#else
void main() { fragment = vec4(v_tint.rgb, 1.0); }
#endif)");
    const auto add = [](std::string_view shader, int x, int distance, std::string_view tint) {
        Build(fmt::format(R"({{"position": [{}, 30, {}], "scale": [30, 30, 1], "components": [{{"_t": "MeshRenderer",
            "Mesh": "meshes/Body", "Material": "shaders/{}.glsl", "A": "{}", "B": "{}"}}]}})",
            x, distance, shader, tint, tint));
    };
    add("Glass", 20, 5, "#FF0000");
    add("Toy", 85, 3, "#FFFFFF");
    add("Glass", 35, 5, "#00FF00");
    add("Glass", 50, 9, "#FF0000");
    // Lies between the glass at 5 and the glass at 9 and ends at row 50. At x 58 the far glass is
    // therefore hidden in row 47 and seen in row 53.
    AddSheet(7, Blue, {0, 0, 100, 50});
    const Picture picture = Draw();
    EXPECT_TRUE(HasColour(picture, 10, 47, Red));
    EXPECT_TRUE(HasColour(picture, 28, 47, Green)) << "of equally far ones the later lies on top";
    EXPECT_TRUE(HasColour(picture, 58, 47, Blue));
    EXPECT_TRUE(HasColour(picture, 58, 53, Red));
    // The sheet behind has no green at all, so this much can only come from the solid toy in
    // front.
    EXPECT_GT(picture.At(85, 47).g, 100);
}

TEST_F(Drawing, CamerasSeeTheirLayersInTheirOrderAndTheOverlayComesLast)
{
    Viewer.Layers = LayerMask::Only(0);
    Camera& second = AddCamera();
    // Keeps what the first camera drew; clearing here would wipe out the red half.
    second.Background = CameraBackground::Kept;
    second.Layers = LayerMask::Only(InterfaceLayer);
    second.Order = 1;
    AddSheet(1, Red, {0, 0, 100, 50}).Holder = Build("{}");
    // Farther away than the red sheet, yet seen above it at (25, 25), because the camera that sees
    // it draws later.
    AddSheet(9, Green, {0, 0, 50, 100}).Holder = Build(R"({"layer": 5})");
    DrawnLayer& overlay = AddSheet(0, Blue, {0, 0, 10, 10});
    overlay.Space = LayerSpace::Overlay;
    // A low order that would put it beneath the others if the overlay were sorted among them.
    overlay.Sorting.Order = -100;
    AddSheet(1, Blue).Space = LayerSpace::Camera; // for a camera that isn't there

    // At half scale the world is drawn with 50 by 50 pixels. The overlay must still end exactly
    // between pixels 9 and 10, so it can't go through the smaller picture.
    for (const float scale : {1.0f, 0.5f}) {
        Engine::Get<Quality>().SetPreset({.RenderScale = scale, .Samples = 4});
        const Picture picture = Draw();
        EXPECT_TRUE(HasColour(picture, 75, 25, Red));
        EXPECT_TRUE(HasColour(picture, 25, 25, Green));
        EXPECT_TRUE(HasColour(picture, 75, 75, Black));
        EXPECT_TRUE(HasColour(picture, 9, 9, Blue));
        EXPECT_TRUE(HasColour(picture, 10, 10, Green)) << "the overlay stays sharp";
    }
    // Now the second camera goes first, and the other one clears its green away with black.
    second.Order = -1;
    EXPECT_TRUE(HasColour(Draw(), 25, 75, Black));
}

TEST_F(Drawing, ACameraLeavesOutWholeTrees)
{
    const ObjectRef<SceneObject> fellow = Build(R"({"children": [{"name": "Name"}, {"position": [75, 50, 5], "scale": 40,
        "rotation": [-90, 0, 0], "components": [{"_t": "MeshRenderer", "Mesh": "meshes/Quad"}]}]})");
    // The layer belongs to one child and the quad to another, so leaving out their common root has
    // to reach both.
    AddSheet(1, Red, {0, 0, 40, 100}).Holder = fellow->At("Name");
    const Picture before = Draw();
    // Shows that both were there to begin with; without this, black afterwards would prove
    // nothing.
    ASSERT_TRUE(HasColour(before, 20, 50, Red));
    ASSERT_FALSE(HasColour(before, 75, 50, Black));
    Viewer.LeftOut = {fellow};
    const Picture after = Draw();
    EXPECT_TRUE(HasColour(after, 20, 50, Black));
    EXPECT_TRUE(HasColour(after, 75, 50, Black));
}

// An Open run adds its shape to the mask at the given depth, and a Draw run shows only where that
// many shapes lie over each other. Left half and lower half together leave the lower left quarter
// for depth 2. The Close run with the same area takes the inner shape away again, so the green
// strip at depth 1 is bounded by the left half alone. Blue is never wanted, as mask shapes must
// not show.
TEST_F(Drawing, RunsAreClippedByRectanglesAndNestedShapes)
{
    DrawnLayer& layer = AddLayer(1);
    const auto add = [&](Rect area, Colour colour, MaskStep step, std::uint8_t depth) {
        LayerRun& run = AddQuad(layer, area, colour);
        run.Mask = step;
        run.MaskDepth = depth;
    };
    add({0, 0, 50, 100}, Blue, MaskStep::Open, 0);
    add({0, 0, 100, 50}, Blue, MaskStep::Open, 1);
    add({0, 0, 100, 100}, Red, MaskStep::Draw, 2);
    add({0, 0, 100, 50}, Blue, MaskStep::Close, 1);
    add({0, 0, 100, 10}, Green, MaskStep::Draw, 1);
    add({0, 0, 50, 100}, Blue, MaskStep::Close, 0);
    LayerRun& scrolled = AddQuad(layer, {0, 0, 100, 20}, Green);
    // Moves the quad from rows 0 to 20 up to rows 80 to 100, while the clip is given in the place
    // where it ends up.
    scrolled.Offset = {0, 80};
    scrolled.RoundClip = {80, 80, 100, 100};
    scrolled.ClipRadius = 10;

    const Picture picture = Draw();
    // Pixel (81, 81) is inside the clip's rectangle but outside its rounding: its centre is about
    // 12 from the corner's centre at (90, 90), and the radius is 10.
    const std::tuple<int, int, Colour> wanted[] = {{25, 25, Red}, {25, 75, Black}, {75, 25, Black}, {25, 5, Green},
        {75, 5, Black}, {90, 90, Green}, {81, 81, Black}, {70, 90, Black}};
    for (const auto& [x, y, colour] : wanted)
        EXPECT_TRUE(HasColour(picture, x, y, colour));
}

TEST_F(Drawing, ChangesToVerticesAndTexturesReachTheDevice)
{
    DrawnLayer& layer = AddLayer(1);
    const Ref<Texture> texture = RedBesideBlue();
    AddQuad(layer, {0, 0, 100, 30}, Colour::White()).MainTexture = texture;
    // Shares the first run's material but has no texture, so a texture left bound from that run
    // would show here.
    AddQuad(layer, {0, 30, 100, 60}, Red).Look = layer.Runs[0].Look;
    AddQuad(layer, {0, 60, 100, 100}, Red);
    // Drawn once before the changes, so that the device already holds the old data and has to be
    // given the new.
    EXPECT_TRUE(HasColour(Draw(), 75, 15, Blue));

    texture->Write(1, 0, 1, 1, std::array<std::uint8_t, 4>{0, 255, 0, 255});
    // Vertices 4 to 7 are the second quad. The third must stay red, which shows that the edit
    // touches only its range.
    for (LayerVertex& vertex : layer.EditVertices(4, 4))
        vertex.Colour = Blue.ToBytes();
    const Picture picture = Draw();
    EXPECT_TRUE(HasColour(picture, 75, 15, Green));
    EXPECT_TRUE(HasColour(picture, 25, 45, Blue)) << "the run before leaves no texture behind";
    EXPECT_TRUE(HasColour(picture, 25, 80, Red));
}

TEST_F(Drawing, ASortingGroupLiftsAllBelowItWhileItIsThere)
{
    // Above the sprites as long as they sort by themselves; only the group's layer can bring them
    // over it. Within the group their own orders still count, so green with 2 covers blue with 1.
    AddSheet(1, Red).Sorting = {SortingLayer::UI, 50};
    SceneObject& group = Build(R"({"position": [50, 50, 5], "scale": 9000})");
    for (const auto& [colour, order] : {std::pair(Green, 2), std::pair(Blue, 1)}) {
        SpriteRenderer& sprite = group.AddChild("Sprite").Add<SpriteRenderer>();
        sprite.Sprite = MakeRef<Sprite>(MakeRef<Texture>(Picture(1, 1, PackedColour(255))));
        sprite.Colour = colour;
        sprite.SortingOrder = order;
    }
    group.Add<SortingGroup>().SortingLayer = SortingLayer::Onboarding;
    EXPECT_TRUE(HasColour(Draw(), 50, 50, Green));
    group.Find<SortingGroup>()->Destroy();
    EXPECT_TRUE(HasColour(Draw(), 50, 50, Red));
}

TEST_F(Drawing, ASpritesBorderKeepsItsWidthWhileTheMiddleStretchesOrRepeats)
{
    Picture stripes(4, 1, Red.ToBytes());
    stripes.At(1, 0) = Green.ToBytes();
    stripes.At(2, 0) = Blue.ToBytes();
    const auto sprite = MakeRef<Sprite>(MakeRef<Texture>(stripes, TextureSampling{.IsSmooth = false}));
    sprite->Border = {1, 0, 1, 0};
    // One pixel of the picture becomes 10 units and so 10 pixels of the screen.
    sprite->PixelsPerUnit = 0.1f;
    SpriteRenderer& shown = Build(R"({"position": [50, 50, 5]})").Add<SpriteRenderer>();
    shown.Sprite = sprite;
    shown.Size = {90, 10};
    // Simple ignores the size and covers 30 to 70. The other two cover 5 to 95 with borders of 10.
    // Sliced stretches the two middle pixels to 35 each, and Tiled repeats the pair every 20 and
    // cuts the last one off at 85, after its green.
    const std::pair<SpriteDrawMode, std::string> cases[]
        = {{SpriteDrawMode::Simple, "...rgbr.."}, {SpriteDrawMode::Sliced, "rggggbbbr"}, {SpriteDrawMode::Tiled, "rgbgbgbgr"}};
    for (const auto& [mode, wanted] : cases) {
        shown.DrawMode = mode;
        const Picture picture = Draw();
        std::string seen;
        // Samples at 8, 18 and so on to 88, which keeps clear of the edges between colours at
        // multiples of 5.
        for (int x = 8; x < 95; x += 10) {
            const PackedColour pixel = picture.At(x, 50);
            seen += pixel.r ? 'r' : pixel.g ? 'g' : pixel.b ? 'b' : '.';
        }
        EXPECT_EQ(seen, wanted);
    }
}

TEST_F(Drawing, ATargetIsDrawnIntoResizedAndReadBackWithItsAlpha)
{
    AddSheet(1, Red.WithAlpha(0.5f), {0, 50, 100, 100});
    Viewer.BackgroundColour = Colour::Clear();
    Viewer.Target = MakeRef<RenderTarget>(32, 32, 16);
    // Keeps the camera out of the ordinary drawing, so the target changes only through DrawNow.
    Viewer.SetEnabled(false);
    for (const QualityLevel level : {QualityLevel::Low, QualityLevel::High}) {
        Engine::Get<Quality>().SetLevel(level);
        // A different size for each level, so that the target really is made anew; the read that
        // follows must find it empty and not with the picture before.
        Viewer.Target->Resize(20 + int(level), 20 + int(level));
        EXPECT_TRUE(HasColour(Viewer.Target->Read(), 10, 15, Colour::Clear()));
        Viewer.DrawNow();
        const Picture picture = Viewer.Target->Read();
        EXPECT_EQ(picture.Width(), 20 + int(level));
        EXPECT_TRUE(HasColour(picture, 10, 15, Red.WithAlpha(0.5f)));
        EXPECT_TRUE(HasColour(picture, 10, 5, Colour::Clear()));
    }
}

TEST_F(Drawing, ATextureGoesThroughEveryPassOfAMaterial)
{
    WriteContent("shaders/Twice.glsl", R"(// blend: add
// passes: 2
#include "Layer.glsl"
#ifndef VERTEX
uniform sampler2D _MainTex, _GradientTex;
vec4 paint() { return PASS == 0 ? texture(_MainTex, v_uv0.xy) : texture(_GradientTex, v_uv0.xy) / vec4(4, 4, 4, 1); }
#endif)");
    // Half floats hold the 2, which bytes would cut to 1. The second pass divides by 4, so green
    // comes out as 0.5 and not as 0.25.
    const auto gradient = MakeRef<Texture>(512, 2, TextureFormat::RgbaHalf);
    gradient->Write(std::vector(1024, Vector4(0, 2, 0, 1)));
    Material twice("Twice");
    twice.SetTexture("_GradientTex", gradient);
    RenderTarget buffer(8, 8, 0);
    RenderTarget shown(8, 8, 0);
    // The material adds to what is there, so the buffer has to start black. The first pass then
    // brings red or blue and the second the green on top.
    buffer.Copy(*MakeRef<Texture>(Picture(1, 1, Black.ToBytes())));
    buffer.Draw(*RedBesideBlue(), twice);
    shown.Copy(buffer);
    EXPECT_TRUE(HasColour(shown.Read(), 1, 4, {1, 0.5f, 0}));
    EXPECT_TRUE(HasColour(shown.Read(), 6, 4, {0, 0.5f, 1}));
}

TEST_F(Drawing, AMaterialsOffsetKeywordsAndTheGlobalValuesReachItsShader)
{
    // One keyword is set on the material and the other follows the quality level. The level is
    // asked first, so at High the blue branch wins although _GREEN is still on.
    WriteContent("shaders/Dimmed.glsl", R"(// keywords: _GREEN _QUALITYLEVEL_HIGH
#include "Layer.glsl"
#ifndef VERTEX
uniform float _AnimationScale;
#if defined(_QUALITYLEVEL_HIGH)
vec4 paint() { return vec4(0, 0, _AnimationScale, 1); }
#elif defined(_GREEN)
vec4 paint() { return vec4(0, _AnimationScale, 0, 1); }
#else
vec4 paint() { return vec4(_AnimationScale, 0, 0, 1); }
#endif
#endif)");
    DrawnLayer& layer = AddLayer(1);
    const Ref<Material> shifted = AddQuad(layer, {0, 0, 100, 50}, Colour::White()).Look;
    const Ref<Material> dimmed = AddQuad(layer, {0, 50, 100, 100}, Colour::White(), "Dimmed").Look;
    shifted->SetTexture("_MainTex", RedBesideBlue());
    Picture picture = Draw();
    EXPECT_TRUE(HasColour(picture, 25, 25, Red));
    EXPECT_TRUE(HasColour(picture, 25, 75, Red));

    // Pixel 25 has u = 0.25, which the offset moves to 0.75 and so from the red half to the blue.
    shifted->SetTextureOffset("_MainTex", {0.5f, 0});
    dimmed->SetKeyword("_GREEN", true);
    Material::Globals().SetFloat("_AnimationScale", 0.5f);
    picture = Draw();
    EXPECT_TRUE(HasColour(picture, 25, 25, Blue));
    EXPECT_TRUE(HasColour(picture, 25, 75, {0, 0.5f, 0}));

    Engine::Get<Quality>().SetLevel(QualityLevel::High);
    EXPECT_TRUE(HasColour(Draw(), 25, 75, {0, 0, 0.5f}));
}

TEST_F(Drawing, ABrokenShaderIsNamedOnceAndTheRestIsDrawn)
{
    WriteContent("shaders/Typo.glsl", "#include \"Layer.glsl\"\n#ifndef VERTEX\nvec4 paint() { return colur; }\n#endif\n");
    WriteContent("shaders/Odd.glsl", "\n// blend: milk\n");
    DrawnLayer& layer = AddLayer(1);
    for (const char* shader : {"Odd", "Absent", "Typo"})
        AddQuad(layer, {0, 0, 100, 100}, Red, shader);
    AddQuad(layer, {0, 0, 50, 100}, Green);
    // Drawn twice to show that a shader which failed isn't reported again with every picture.
    Draw();
    const Picture picture = Draw();
    EXPECT_TRUE(HasColour(picture, 25, 50, Green));
    EXPECT_TRUE(HasColour(picture, 75, 50, Black));
    EXPECT_THAT(TakeErrors(),
        ElementsAre(HasSubstr("shaders/Odd.glsl:2: expected alpha"), HasSubstr("shaders/Absent.glsl"),
            testing::AllOf(HasSubstr("shaders/Typo.glsl:3: "), HasSubstr("colur"))));
}

TEST_F(Drawing, ShadowsFallAwayFromTheSunAtEveryQuality)
{
    // Otherwise the fixture's camera would draw into the same picture.
    Viewer.Owner().Destroy();
    Build(R"({"children": [
        {"position": [0, 10, 0], "rotation": [90, 0, 0], "components": [{"_t": "Camera", "IsOrthographic": true, "OrthographicSize": 2.5}]},
        {"rotation": [45, 90, 0], "components": [{"_t": "Light", "ShadowDistance": 10}]},
        {"components": [{"_t": "MeshRenderer", "Mesh": "meshes/Platform", "A": "white", "B": "white"}]},
        {"name": "Body", "position": [0, 0.6, 0], "components": [{"_t": "MeshRenderer", "Mesh": "meshes/Body"}]}]})");
    // 5 m fall on 100 pixels, so 26 pixels are 1.3 m to either side of the body. The sun shines
    // towards the right, which makes the left side minus the right positive when a shadow falls.
    const auto shade = [] {
        const Picture picture = Draw();
        return picture.At(50 - 26, 50).g - picture.At(50 + 26, 50).g;
    };
    for (const QualityLevel level : AllLevels) {
        Engine::Get<Quality>().SetLevel(level);
        EXPECT_GT(shade(), 30) << NameOf(level);
    }
    Drawable& body = *Scenes::Current().FindNamed("Body")->Find<Drawable>();
    body.CastsShadow = false;
    EXPECT_NEAR(shade(), 0, 3);
    body.CastsShadow = true;
    Engine::Get<Quality>().SetPreset({.ShadowSize = 0});
    EXPECT_NEAR(shade(), 0, 3);
}

TEST_F(Drawing, ADeviceWithFewerSamplesThanAskedForGivesThese)
{
    Framebuffer film;
    // GL_SAMPLES tells of the framebuffer that is bound, hence the Bind.
    film.Prepare({.Width = 100, .Height = 100, .Samples = 1000}).Bind();
    int samples = 0;
    glGetIntegerv(GL_SAMPLES, &samples);
    EXPECT_GT(samples, 1);
}

TEST_F(Drawing, ALostDisplayIsTakenUpAgainWithAllThatWasOnIt)
{
    Viewer.Owner().Destroy();
    Instantiate("templates/sceneries/Dressing.json");
    DrawnLayer& overlay = AddSheet(0, Colour::White(), {0, 0, 20, 20});
    overlay.Space = LayerSpace::Overlay;
    // Made in memory with no file behind it, so it can't simply be loaded again after the loss.
    overlay.Runs[0].MainTexture = RedBesideBlue();
    Engine::Get<Quality>().SetLevel(QualityLevel::High);
    const Picture before = Draw();

    // Stands in for a real loss: the event waits in the queue until Poll handles it.
    SDL_Event loss{SDL_RENDER_DEVICE_RESET};
    SDL_PushEvent(&loss);
    Engine::Get<Window>().Poll();
    EXPECT_THAT(Log.Lines(), testing::Contains(HasSubstr("taken up again")));
    EXPECT_TRUE(std::ranges::equal(Engine::Get<Renderer>().TakePicture().Pixels(), before.Pixels()));
    // Looks at the picture before the loss, to make sure that the overlay's texture was part of
    // what has just been compared.
    EXPECT_TRUE(HasColour(before, 15, 10, Blue));
}

using Sceneries = PictureTest;

TEST_F(Sceneries, LookAsTheyShould)
{
    const std::pair<const char*, QualityLevel> cases[] = {{"Course", QualityLevel::Low}, {"Home", QualityLevel::High}};
    Resize(256, 144);
    for (const auto& [name, level] : cases) {
        Engine::Get<Quality>().SetLevel(level);
        SceneObject& scenery = Instantiate(fmt::format("templates/sceneries/{}.json", name));
        EXPECT_TRUE(LooksLike(Draw(), name, {.Difference = 16, .ShareOfPixels = 0.02f}));
        EXPECT_LT(Engine::Get<Renderer>().Counts().Draws, 70) << "equal things are drawn together";
        // The next scenery must neither show this one nor have its draws counted.
        scenery.Destroy();
    }
}

} // namespace
} // namespace Orbis
