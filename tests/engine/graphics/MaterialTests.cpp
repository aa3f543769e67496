/*
 * Checks what a material answers when several places could set a value, when a renderer gets a
 * copy of its own, and how quality levels reach the rest of the engine. Values fall back from the
 * material to the globals to the shader. Renderers share a material until one of them asks for its
 * own, and a quality level sets the frame cap, the physics step and a global keyword together.
 */
#include "engine/assets/Assets.h"
#include "engine/graphics/MeshRenderer.h"
#include "engine/graphics/Quality.h"
#include "engine/objects/Clone.h"
#include "tests/support/EngineTest.h"

namespace Orbis {
namespace {

using Materials = EngineTest;

TEST_F(Materials, TakeTheirOwnValueThenTheGlobalOneThenTheShaders)
{
    // The comment behind the uniforms is read too: it supplies the 2 that _Power has as long as
    // nobody sets it.
    WriteContent("shaders/Deep/Glow.glsl", "uniform float _Power, _Reach; // = 2\nuniform highp vec4 _Color;\n");
    WriteContent("materials/Hot.json", R"({"Shader": "Deep/Glow", "Keywords": ["_HOT"], "_Color": "#FF0000", "_Reach": 7})");
    const Ref<Material> hot = Assets::Current().Load<Material>("materials/Hot.json");
    EXPECT_TRUE(hot->Has("_Power") && hot->HasKeyword("_HOT"));
    EXPECT_FALSE(hot->Has("_Alpha"));
    EXPECT_EQ(hot->MainColour(), Colour::FromHex(0xFF0000));
    EXPECT_EQ(hot->GetFloat("_Power"), 2);

    Material::Globals().SetFloat("_Power", 3);
    Material::Globals().SetFloat("_Reach", 3);
    EXPECT_EQ(hot->GetFloat("_Power"), 3);
    // The material's own 7 still wins over the global 3, while _Power, which its file leaves out,
    // follows the global value.
    EXPECT_EQ(hot->GetFloat("_Reach"), 7);

    WriteContent("materials/Typo.json", R"({"Shader": "Deep/Glow", "_Powr": 1})");
    // Column 34 is where the value 1 begins, not the misspelt name before it.
    EXPECT_THAT([] { Assets::Current().Load<Material>("materials/Typo.json"); },
        testing::ThrowsMessage<DataError>(testing::HasSubstr("materials/Typo.json:1:34: expected a property of the shader")));
}

TEST_F(Materials, AreCopiedOnceForWhoeverWritesAndNeverForAnother)
{
    SceneObject& first = Build(R"({"components": [{"_t": "MeshRenderer", "Mesh": "meshes/Coin"}]})");
    MeshRenderer& written = *first.Find<MeshRenderer>();
    MeshRenderer& bystander = *Clone(first, nullptr).Find<MeshRenderer>();
    EXPECT_EQ(written.SharedMaterial(), bystander.SharedMaterial());

    written.OwnMaterial()->SetMainColour(Colour::Black());
    // Asking again must not copy again: the first call has put the copy in the renderer's place.
    EXPECT_EQ(written.OwnMaterial(), written.SharedMaterial());
    EXPECT_EQ(bystander.SharedMaterial()->MainColour(), Colour::White());

    // Made after the copy, so it starts with the black of the written renderer, not with the
    // original white.
    MeshRenderer& clone = *Clone(first, nullptr).Find<MeshRenderer>();
    EXPECT_EQ(clone.SharedMaterial()->MainColour(), Colour::Black());
    clone.OwnMaterial()->SetMainColour(Colour::Clear());
    EXPECT_EQ(written.SharedMaterial()->MainColour(), Colour::Black());

    // Now the original writes and the clone looks on. That written once got its own copy is not
    // enough, for cloning has made it shared again.
    written.OwnMaterial()->SetMainColour(Colour::Black());
    MeshRenderer& laterClone = *Clone(first, nullptr).Find<MeshRenderer>();
    written.OwnMaterial()->SetMainColour(Colour::White());
    EXPECT_EQ(laterClone.SharedMaterial()->MainColour(), Colour::Black());
}

using Qualities = EngineTest;

TEST_F(Qualities, SetFrameCapPhysicsStepAndKeyword)
{
    Quality& quality = Engine::Get<Quality>();
    const std::tuple<QualityLevel, int, std::int64_t, const char*> cases[]
        = {{QualityLevel::High, 60, 166'600, "_QUALITYLEVEL_HIGH"}, {QualityLevel::Middle, 30, 200'000, "_QUALITYLEVEL_MID"},
            {QualityLevel::Low, 30, 200'000, "_QUALITYLEVEL_LOW"}};
    for (const auto& [level, cap, stepTicks, keyword] : cases) {
        // Each keyword must be absent before its level is set, or finding it afterwards would
        // prove nothing. Low is left out of this check.
        EXPECT_FALSE(level != QualityLevel::Low && Material::Globals().HasKeyword(keyword));
        quality.SetLevel(level);
        EXPECT_EQ(quality.FrameCap, cap);
        EXPECT_EQ(Engine::Current().PhysicsStep.Ticks, stepTicks);
        EXPECT_TRUE(Material::Globals().HasKeyword(keyword));
    }
    // Going on to another level has to take the former keyword away.
    EXPECT_FALSE(Material::Globals().HasKeyword("_QUALITYLEVEL_HIGH"));
    EXPECT_THROW(quality.SetLevel(QualityLevel(3)), ArgumentError);

    // A forced level outlasts later calls of SetLevel.
    quality.Force(QualityLevel::High);
    quality.SetLevel(QualityLevel::Low);
    EXPECT_EQ(quality.Level(), QualityLevel::High);
}

} // namespace
} // namespace Orbis
