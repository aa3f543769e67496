/*
 * Draws a two-coloured square through effect shaders and compares single pixels, or whole
 * pictures, with what the shader values should give. The fixture sets up the screen and the image,
 * and DrawWith puts a material on it and returns the drawn picture. One test fixes the look for
 * given values, with movement stopped or left out of the probes. The other lets game time run and
 * stand still.
 */
#include "engine/canvas/Image.h"
#include "engine/graphics/Material.h"
#include "engine/graphics/Sprite.h"
#include "tests/support/PictureTest.h"

namespace Kwex::Tamber {
namespace {

using namespace Orbis;

constexpr Colour Red{1, 0, 0};
constexpr Colour Blue{0, 0, 1};
constexpr Colour Black = Colour::Black();
constexpr Colour White = Colour::White();

/// On a black screen of 96 pixels, a square from 24 to 72: red on the left, blue on the right.
class EffectShaderTest : public PictureTest {
protected:
    using Values = std::vector<std::pair<const char*, float>>;

    EffectShaderTest()
    {
        // Screen and picture have the same size, so the pixel numbers used to paint the square are
        // also those of the probes.
        Resize(96, 96);
        Picture picture(96, 96);
        for (int y = 24; y < 72; y++)
            for (int x = 24; x < 72; x++)
                picture.At(x, y) = (x < 48 ? Red : Blue).ToBytes();
        Shown
            = Build(R"({"components": [{"_t": "Canvas"}], "children": [{"components": [{"_t": "Image"}]}]})").FindBelow<Image>();
        Shown->SetSprite(MakeRef<Sprite>(MakeRef<Texture>(std::move(picture))));
    }

    Picture DrawWith(const char* shader, const Values& values)
    {
        // A new material for each drawing, so values set for one case cannot leak into the next.
        const auto material = MakeRef<Material>(shader);
        for (const auto& [name, value] : values)
            material->SetFloat(name, value);
        Shown->SetMaterial(material);
        return Draw();
    }

    ObjectRef<Image> Shown;
};

// Many probes lie just inside and outside an edge. With a width of 8 the outline reaches from 24
// to 16, so 17 is white and 14 black. Near the corner (20, 20) is about 5.7 away and white, while
// (17, 17) is 9.9 away and black, which shows rounded corners. A map strength of 10 shifts the
// square to 14 up to 62.
TEST_F(EffectShaderTest, EachDoesToThePictureWhatItsValuesSay)
{
    struct Probe {
        int X, Y;
        Colour Expected;
    };
    // Colour rows can be worked out too. A hue of 120 turns red to green and blue to red. Without
    // saturation red is a grey of about 0.21, and brightness adds 0.3 to make 0.51. Half contrast
    // turns (1, 0, 0) into (0.75, 0.25, 0.25), and inverting gives (0.25, 0.75, 0.75).
    const struct {
        const char* Shader;
        Values Set;
        std::vector<Probe> Probes;
    } cases[] = {
        {"Outline", {{"_Width", 8}}, {{17, 48, White}, {14, 48, Black}, {48, 78, White}, {20, 20, White}, {17, 17, Black}}},
        {"Displace", {{"_Strength", 6}, {"_WaveLength", 48}, {"_Speed", 0}}, {{44, 60, Blue}, {52, 36, Red}}},
        {"Displace", {{"_Strength", 0}, {"_MapStrength", 10}}, {{16, 16, Red}, {66, 48, Black}}}, // no map is a white one
        {"FishEye", {{"_Strength", 0.6f}}, {{18, 48, Red}, {77, 48, Blue}, {4, 48, Black}}},
        {"FishEye", {{"_Strength", -0.6f}}, {{27, 48, Black}, {40, 48, Red}}},
        {"HologramFx", {{"_LineStrength", 0}, {"_Glitch", 0}}, {{36, 48, {0.143f, 0.393f, 0.463f}}, {10, 48, Black}}},
        {"HologramFade", {{"_Fade", 0}}, {{36, 70, Red}, {60, 26, Blue}}},
        {"HologramFade", {{"_Fade", 0.5f}, {"_Band", 0.2f}}, {{36, 70, Black}, {36, 26, Red}}},
        {"HologramFade", {{"_Fade", 1}}, {{36, 26, Black}}},
        {"Blur", {{"_Radius", 8}}, {{36, 48, Red}, {47, 48, {0.55f, 0, 0.45f}}, {23, 48, {0.45f, 0, 0}}, {14, 48, Black}}},
        {"Shine", {{"_Speed", 0}, {"_Angle", 0}}, {{48, 48, {0.75f, 0.75f, 0.75f}}, {64, 48, Black}, {48, 80, Black}}},
        {"ColorAdjustment", {}, {{36, 48, Red}, {60, 48, Blue}}},
        {"ColorAdjustment", {{"_Hue", 120}}, {{36, 48, {0, 1, 0}}, {60, 48, Red}}},
        {"ColorAdjustment", {{"_Saturation", 0}, {"_Brightness", 0.3f}}, {{36, 48, {0.51f, 0.51f, 0.51f}}, {10, 48, Black}}},
        {"ColorAdjustment", {{"_Contrast", 0.5f}, {"_Invert", 1}}, {{36, 48, {0.25f, 0.75f, 0.75f}}}},
        {"RoadItem", {}, {{36, 48, Red}}},
        {"RoadItem", {{"_Lerp", 0.5f}}, {{36, 48, {1, 0.5f, 0.5f}}, {10, 48, Black}}},
    };
    for (const auto& one : cases) {
        // The cases share one loop, so a failure has to name its shader and values.
        SCOPED_TRACE(one.Shader + testing::PrintToString(one.Set));
        const Picture picture = DrawWith(one.Shader, one.Set);
        for (const Probe& probe : one.Probes)
            EXPECT_TRUE(HasColour(picture, probe.X, probe.Y, probe.Expected, 12));
    }
}

TEST_F(EffectShaderTest, ThoseThatMoveDoSoInGameTime)
{
    for (const char* const shader : {"Displace", "HologramFx", "Shine"}) {
        const Values values{{"_Speed", 0.1f}, {"_Pause", 0}};
        const Picture first = DrawWith(shader, values);
        StepFor(0.2);
        // Stops game time before the second drawing. The step further down then passes without
        // moving the clock, so the third drawing must match the second exactly.
        Clock::Current().Scale = 0;
        const Picture later = DrawWith(shader, values);
        EXPECT_FALSE(std::ranges::equal(first.Pixels(), later.Pixels())) << shader;
        StepFor(0.2);
        EXPECT_TRUE(std::ranges::equal(later.Pixels(), DrawWith(shader, values).Pixels())) << shader;
        // The clock outlives the round. Left at 0, the next shader would not move between its
        // first two drawings and would fail.
        Clock::Current().Scale = 1;
    }
}

} // namespace
} // namespace Kwex::Tamber
