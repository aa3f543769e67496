#include "engine/assets/StoredSettings.h"
#include "engine/assets/Templates.h"
#include "engine/effects/Particles.h"
#include "engine/effects/Trail.h"
#include "engine/graphics/Material.h"
#include "engine/graphics/MeshRenderer.h"
#include "game/modes/common/flags/FlagCarriedVfx.h"
#include "game/modes/common/flags/FlagPlacedVfxHolder.h"
#include "game/widgets/debug/DebugTrail.h"
#include "game/widgets/scenery/CheckerPatternSwitcher.h"
#include "game/widgets/scenery/GrassShaderManager.h"
#include "game/widgets/scenery/QualityPresets.h"
#include "game/widgets/teams/TeamColorPalette.h"
#include "tests/support/EngineTest.h"

namespace Kwex::Valdor {
namespace {

class Scenery : public EngineTest {
protected:
    Scenery() { Engine::Current().Types.AddListed(); }
};

TEST_F(Scenery, ASkyTurnsAtTwiceItsRotationAlsoOverThePole)
{
    const SceneObject& sky = Build(R"({"components": [{"_t": "SkyboxRotate", "Rotation": [10, 0, 0]}]})");
    StepFor(6);
    EXPECT_LT(glm::distance(sky.Rotation() * Forward, FromAngles({120, 0, 0}) * Forward), 0.02);
}

TEST_F(Scenery, AStoredPresetOutsideTheListGivesTheDefaultAndTheCycleBeginsAtTheFirst)
{
    StoredSettings::Current().SetInt("ctf_quality", 7);
    const SceneObject& holder = Build(
        R"({"components": [{"_t": "QualityPresets", "Presets": [{"ShadowSize": 256}, {"ShadowSize": 512}, {"ShadowSize": 2048}]}]})");
    EXPECT_EQ(Engine::Get<Quality>().Preset().ShadowSize, 512);
    holder.Find<QualityPresets>()->CycleQuality();
    EXPECT_EQ(Engine::Get<Quality>().Preset().ShadowSize, 256);
    EXPECT_EQ(StoredSettings::Current().GetInt("ctf_quality", -1), 0);
}

TEST_F(Scenery, TilesAlternateOnBothSidesOfTheOrigin)
{
    SceneObject& tile = Build(R"({"components": [{"_t": "CheckerPatternSwitcher", "OddObject": "Odd", "EvenObject": "Even"}],
        "children": [{"name": "Odd"}, {"name": "Even"}]})");
    for (const auto& [place, shown] :
        {std::pair{Vector3(1.5, 0, 2.7), "Even"}, {Vector3(-0.5, 0, 0.5), "Odd"}, {Vector3(-3, 0, 0), "Even"}}) {
        tile.SetPosition(place);
        tile.Find<CheckerPatternSwitcher>()->ApplyPattern();
        EXPECT_TRUE(tile.At(shown).IsActive());
        EXPECT_NE(tile.At("Odd").IsActive(), tile.At("Even").IsActive());
    }
}

TEST_F(Scenery, TheGrassThinsAroundThePlayerAndIsLeftClean)
{
    const AssetRef<Material> material("materials/TallGrass.json");
    SceneObject& holder = Build(
        R"({"components": [{"_t": "GrassShaderManager", "GrassMaterial": "materials/TallGrass.json", "GrassVisibilityAreaTransparency": 0.5}]})");
    GrassShaderManager& grass = *holder.Find<GrassShaderManager>();
    grass.Init(3);
    grass.SetPosition({1, 2, 3});
    grass.EnableGrassTransparency();
    StepFor(0.2);
    EXPECT_EQ(material->GetVector("_PlayerInfo1"), Vector4(1, 2, 3, 0.5));
    holder.DestroyNow();
    EXPECT_EQ(material->GetVector("_PlayerInfo1"), Vector4(0));
    EXPECT_EQ(material->GetFloat("_FadeMaskRadius"), 0);
}

TEST_F(Scenery, ACarriedFlagTakesItsTeamsColourAndHidesWithItsCarrier)
{
    SceneObject& flag = Build(R"({"components": [{"_t": "Animator"}, {"_t": "Vfx"}, {"_t": "Trail"},
        {"_t": "MeshRenderer", "Material": "materials/Team.json"},
        {"_t": "FlagCarriedVfx", "Animator": ".", "VfxSpawn": ".", "VfxDrop": ".", "VfxDeliveryFlagFade": ".", "FlagTrail": ".",
            "Renderer": ".", "MatchColors": "pawns/TeamColors.json"}]})");
    FlagCarriedVfx& looks = *flag.Find<FlagCarriedVfx>();
    const MeshRenderer& cloth = *flag.Find<MeshRenderer>();
    looks.SwitchTeamColor(TeamDefinition::TeamB);
    EXPECT_EQ(cloth.SharedMaterial()->GetColour("_FlagColor").ToString(),
        AssetRef<TeamColorPalette>("pawns/TeamColors.json")->GetFlagColor(TeamDefinition::TeamB).ToString());
    EXPECT_THROW(looks.SwitchTeamColor(TeamDefinition(3)), ArgumentError);

    for (const float transparency : {1.f, 0.5f, 0.f}) {
        looks.SetTransparency(0.2f); // overtaken
        StepFor(0.1);
        looks.SetTransparency(transparency);
        StepFor(0.6);
        EXPECT_EQ(cloth.SharedMaterial()->GetFloat("_Alpha"), 1 - transparency);
        EXPECT_EQ(cloth.CastsShadow, transparency == 0);
        EXPECT_EQ(flag.Find<Trail>()->IsEmitting, transparency != 1);
    }
}

TEST_F(Scenery, APlacedFlagFailsOnlyOutOfAnAnswer)
{
    SceneObject& flag = Build(R"({"components": [{"_t": "Animator"}, {"_t": "MeshRenderer"}, {"_t": "Particles"},
        {"_t": "FlagPlacedVfxHolder", "VfxPlace": ".", "VfxComplete": ".", "VfxFail": "Fail", "FlagRenderer": ".", "Animator": ".",
            "StringAnswering": "a", "StringCompleted": "c", "StringForceCompleted": "n", "StringFail": "f", "MatchColors": "pawns/TeamColors.json"}],
        "children": [{"name": "Fail", "components": [{"_t": "Particles", "PlayOnEnabled": false}]}]})");
    Particles& fail = *flag.At("Fail").Find<Particles>();
    for (const FlagPlacedState before : {FlagPlacedState::Completed, FlagPlacedState::Answering}) {
        flag.Find<FlagPlacedVfxHolder>()->ChangeFlagState(before);
        fail.Stop();
        flag.Find<FlagPlacedVfxHolder>()->ChangeFlagState(FlagPlacedState::NotFound);
        EXPECT_EQ(fail.IsPlaying(), before == FlagPlacedState::Answering);
    }
}

TEST(DebugTrail, ItsPiecesGoThroughFourShadesOfTheStatesHue)
{
    DebugTrail trail;
    for (const Vector3 shade : {Vector3(1, 0.5, 0.5), Vector3(0.15, 0.015, 0.015), Vector3(1, 0.15, 0.15),
             Vector3(0.15, 0.015, 0.015), Vector3(1, 0.5, 0.5)})
        EXPECT_LT(glm::distance(Vector3(trail.GetColor(DebugTrail::Linear).ToVector()), shade), 1e-5);
}

} // namespace
} // namespace Kwex::Valdor
