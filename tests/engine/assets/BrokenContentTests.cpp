/*
 * Feeds damaged pictures, shaders, sounds and JSON to a running engine and checks that drawing
 * goes on and that each fault is reported exactly once under the name of the file at fault. The
 * tests write broken content, build or load objects that use it, draw, and then compare the
 * collected errors. A green box on a canvas of its own serves as the witness: if it is still
 * drawn, the damage has not spread. Content has to be written before the objects that use it are
 * built.
 */
#include "engine/assets/Templates.h"
#include "engine/graphics/Quality.h"
#include "tests/support/PictureTest.h"

namespace Orbis {
namespace {

using testing::AllOf;
using testing::HasSubstr;

// The colour looked for at pixel 10, 10, which lies inside the box of 40 in the corner.
constexpr Colour Green{0, 1, 0};

/// Something whole, above whatever a test breaks.
constexpr std::string_view GreenCorner = R"({"components": [{"_t": "Canvas", "SortingOrder": 9}], "children": [
    {"components": [{"_t": "Rectangle", "Left": 0, "Bottom": 0, "Size": 40}, {"_t": "Box", "Fill": "#00FF00"}]}]})";

using BrokenContent = PictureTest;

TEST_F(BrokenContent, IsNamedOnceEachAndTheRestOfItsSceneIsDrawn)
{
    // Begins like a PNG and then breaks off, while the next file is not a PNG at all. The two give
    // different messages.
    WriteContent("image.png", "\x89PNG and no more");
    WriteContent("sprite.png", "GIF89a");
    // This file is sound and only names a missing picture, so the report has to name the picture.
    // The same goes for rope.json and its empty rope.png.
    WriteContent("spark.json", R"({"Picture": "absent.png"})");
    WriteContent("paint.json", R"({"Shader": "Toy", "_Colr": 1})");
    WriteContent("rope.json", R"({"Shader": "Ribbon", "_MainTex": "rope.png"})");
    WriteContent("rope.png", "");
    WriteContent("shaders/Empty.glsl", "");
    WriteContent("tune.ogg", "OggS");
    WriteContent("moves.json", R"({"States": {)");
    WriteContent("scenes/Damaged.json", R"({"children": [
        {"position": [0, 0, -5], "components": [{"_t": "Camera"}]},
        {"components": [{"_t": "Canvas"}], "children": [
            {"components": [{"_t": "Rectangle"}, {"_t": "Image", "Sprite": "image.png"}]},
            {"components": [{"_t": "Rectangle"}, {"_t": "Image", "Material": "shaders/Empty.glsl"}]}]},
        {"components": [{"_t": "SpriteRenderer", "Sprite": "sprite.png"}]},
        {"components": [{"_t": "Particles", "Rate": 100, "Sprite": "spark.json"}]},
        {"components": [{"_t": "MeshRenderer", "Mesh": "meshes/Coin", "Material": "paint.json"}]},
        {"components": [{"_t": "Line", "Points": [[0, 0, 0], [1, 0, 0]], "Material": "rope.json"}]},
        {"components": [{"_t": "AudioSource", "Clip": "tune.ogg", "PlayOnEnabled": true}]},
        {"components": [{"_t": "Animator", "Machine": "moves.json"}]}]})");
    Await(Scenes::Current().Load("Damaged")->Completion());
    Build(GreenCorner);

    // Several frames, because a fault reported anew in each would show only from the second one
    // on.
    for (int frame = 0; frame < 3; frame++)
        EXPECT_TRUE(HasColour(Draw(), 10, 10, Green));
    // The order of loading does not matter, but the number does: eight faults, eight reports.
    EXPECT_THAT(TakeErrors(),
        testing::UnorderedElementsAre(HasSubstr("image.png: a broken picture"), HasSubstr("sprite.png: neither a PNG"),
            HasSubstr("absent.png: no content folder"), AllOf(HasSubstr("paint.json:1:"), HasSubstr("_Colr")),
            HasSubstr("rope.png: neither a PNG"), AllOf(HasSubstr("shaders/Empty.glsl"), HasSubstr("main")),
            HasSubstr("tune.ogg: the sound is cut off"), HasSubstr("moves.json:1:")));
}

TEST_F(BrokenContent, AShaderIsNamedItselfAndByItsErrorWhateverElseTheDriverSays)
{
    // The first shader lacks the function paint. The second returns an unset variable, which a
    // driver may warn about, and also has a real error, the unknown name colur, which the report
    // must contain.
    const std::tuple<std::string, const char*, const char*> cases[] = {
        {"Unpainted", "// blend: alpha\n#include \"Layer.glsl\"\n", "paint"},
        {"Warned",
            "#include \"Layer.glsl\"\n#ifndef VERTEX\nvec4 unset() { vec4 some; return some; }\n"
            "vec4 paint() { return colur; }\n#endif\n",
            "colur"},
    };
    Build(R"({"position": [0, 0, -5], "components": [{"_t": "Camera"}]})");
    // Lines from the first case stay in the scene, so the single error expected in the second also
    // shows that the first is not reported again.
    for (const auto& [name, text, reason] : cases) {
        const std::string key = "shaders/" + name + ".glsl";
        WriteContent(key, text);
        Build(R"({"components": [{"_t": "Line", "Points": [[0, 0, 0], [1, 0, 0]], "Material": ")" + key + "\"}]}");
        Draw();
        EXPECT_THAT(TakeErrors(), testing::ElementsAre(AllOf(HasSubstr(key), HasSubstr(reason))));
    }
}

class BrokenEngineShader : public PictureTest, public testing::WithParamInterface<std::string> {};

TEST_P(BrokenEngineShader, IsNamedOnceAndTheInterfaceIsStillDrawn)
{
    const std::string key = "shaders/" + GetParam() + ".glsl";
    // Takes the place of the engine's own shader of that name.
    WriteContent(key, "nonsense");
    Engine::Get<Quality>().SetLevel(QualityLevel::High);
    // The garden at high quality must make use of each of the four shaders, or the expected error
    // would not appear.
    Instantiate("templates/sceneries/Garden.json");
    Build(GreenCorner);
    // The first picture brings up the fault; the second shows that it is neither repeated nor in
    // the way of the interface.
    Draw();
    EXPECT_TRUE(HasColour(Draw(), 10, 10, Green));
    EXPECT_THAT(TakeErrors(), testing::ElementsAre(HasSubstr(key + ":1: ")));
}

// Names each case after its shader. GoogleTest allows only letters, digits and underscores there,
// and the names must differ.
INSTANTIATE_TEST_SUITE_P(Each, BrokenEngineShader, testing::Values("Toy", "Sky", "ShadowCaster", "Contact"),
    [](const auto& shader) { return shader.param; });

} // namespace
} // namespace Orbis
