/*
 * Checks what the toy materials do by laying them on one flat floor and reading the brightness of
 * the pixels, mostly the middle one, where the world's origin lies. The camera looks straight down
 * from 10 m onto black, so a pixel without green means that the floor is open there. A test picks
 * a material with Use, sets its values through the reference it gets and draws again.
 */
#include "engine/graphics/Camera.h"
#include "engine/graphics/DebugLines.h"
#include "engine/graphics/MeshRenderer.h"
#include "engine/graphics/Renderer.h"
#include "tests/support/PictureTest.h"

namespace Orbis {
namespace {

/// A grey floor of 10 m, seen from above on black.
class ToyLooks : public PictureTest {
protected:
    ToyLooks() { Resize(100, 100); }

    static PackedColour Middle() { return Draw().At(50, 50); }

    // The floor's own material is asked for after the shared one is set, so that it comes from the
    // new key.
    Material& Use(const std::string& key)
    {
        Floor.SetSharedMaterial(AssetRef<Material>(key).Get());
        return *Floor.OwnMaterial();
    }

    Camera& Viewer = *Build(R"({"position": [0, 10, 0], "rotation": [90, 0, 0], "components": [{"_t": "Camera",
        "IsOrthographic": true, "Background": "Colour", "BackgroundColour": "#000000"}]})")
                          .Find<Camera>();
    MeshRenderer& Floor
        = *Build(R"({"scale": 10, "components": [{"_t": "MeshRenderer", "Mesh": "meshes/Quad", "TintA": "#808080"}]})")
               .Find<MeshRenderer>();
};

TEST_F(ToyLooks, AlphaBlendsWhereTheMaterialAllowsIt)
{
    const int solid = Middle().g;
    ASSERT_GT(solid, 80);
    Material& look = *Floor.OwnMaterial();
    look.SetFloat("_Alpha", 0.5f);
    // Over black, half the alpha leaves half the brightness. With transparency forbidden, the same
    // alpha must have no effect.
    EXPECT_NEAR(Middle().g, solid / 2, 2);
    look.SetInt("_CanBeTransparent", 0);
    EXPECT_EQ(Middle().g, solid);
}

TEST_F(ToyLooks, EmissionAndTeamColoursShow)
{
    const PackedColour plain = Middle();
    Floor.OwnMaterial()->SetColour("_EmissionColor", {0.5f, 0, 0});
    EXPECT_GT(Middle().r, plain.r + 50);
    EXPECT_EQ(Middle().g, plain.g);

    Use("materials/Team.json").SetColour("_FlagColor", {0, 0, 1});
    EXPECT_GT(Middle().b, Middle().r + 100);
}

TEST_F(ToyLooks, StripesMoveWithTheTexturesOffset)
{
    Material& belt = Use("materials/Belt.json");
    const int first = Middle().g;
    // Half a repeat brings another part of the stripes to the middle; a whole one has to look like
    // none.
    belt.SetTextureOffset("_MainTex", {0, 0.5f});
    EXPECT_GT(std::abs(Middle().g - first), 10);
    belt.SetTextureOffset("_MainTex", {0, 1});
    EXPECT_EQ(Middle().g, first);
}

TEST_F(ToyLooks, GrassOpensOnlyAroundThePlayer)
{
    Material& grass = Use("materials/TallGrass.json");
    grass.SetFloat("_FadeMaskRadius", 2);
    grass.SetVector("_PlayerInfo1", {0, 0, 0, 1});
    // The middle is right at the player and open, while pixel 80 lies outside the radius and keeps
    // its grass.
    EXPECT_EQ(Middle().g, 0);
    EXPECT_GT(Draw().At(80, 50).g, 80);
}

TEST_F(ToyLooks, ACrowdThinsOutBeforeTheFollowedOneAndLeavesTheWayNearTheCamera)
{
    Material& crowd = Use("materials/Crowd.json");
    // The floor is at height 0, so a followed one at -4 is behind it as the camera sees it, and
    // one at 0 or at 30, above the camera, is not. With w at 0.6 six pixels in ten go and 0.4
    // stay; at 0 or -1 all stay.
    const std::tuple<Vector4, double> cases[] = {{{0, 0, 0, 0}, 1}, {{3, -10, 0, 0.6f}, 0}, {{3, -4, 0, 0.6f}, 1},
        {{0, -4, 0, 0.6f}, 0.4}, {{0, 0, 0, 0.6f}, 1}, {{0, -1, 0, 0.99f}, 0}, {{0, 30, 0, 0.6f}, 1}, {{0, -4, 0, -1}, 1}};
    for (const auto& [followed, share] : cases) {
        crowd.SetVector("_Followed", followed);
        const auto picture = Draw();
        int seen = 0;
        // The crowd thins by leaving out whole pixels, so a share needs a block of them: 10 by 10,
        // from 45 to 54 both ways.
        for (int pixel = 0; pixel < 100; pixel++)
            seen += picture.At(45 + pixel % 10, 45 + pixel / 10).g > 80;
        EXPECT_NEAR(seen / 100.0, share, 0.05) << followed.x << ' ' << followed.y << ' ' << followed.w;
    }
}

TEST_F(ToyLooks, AWindowOpensBeforeTheFollowedOneButNotInItsGround)
{
    Material& pillar = Use("materials/Window.json");
    // True means that the floor is still seen. With w at -1 the window opens as well but is
    // narrower: 0.9 aside it leaves the middle closed, where 0.6 opens it.
    const std::tuple<Vector4, bool> cases[]
        = {{{0, -5, 0, 0}, true}, {{0, -5, 0, 0.6f}, false}, {{4, -5, 0, 0.6f}, true}, {{0, 1, 0, 0.6f}, true},
            {{0, 30, 0, 0.6f}, true}, {{0, -5, 0, -1}, false}, {{0.9f, -10, 0, 0.6f}, false}, {{0.9f, -10, 0, -1}, true}};
    for (const auto& [followed, isSeen] : cases) {
        pillar.SetVector("_Followed", followed);
        EXPECT_EQ(Middle().g > 80, isSeen) << followed.x << ' ' << followed.y << ' ' << followed.w;
    }
}

TEST_F(ToyLooks, FarThingsArePlainerAndThoseInTheFogLeftOut)
{
    Floor.Mesh = AssetRef<Mesh>("meshes/Body");
    // Triangles drawn for a shadow would be counted too.
    Floor.CastsShadow = false;
    Floor.Owner().SetLocalScale(Vector3(1));
    Viewer.Fog = FogRange{50, 100};
    Viewer.IsOrthographic = false;
    Resize(600, 600);
    const auto trianglesFrom = [&](float height) {
        Viewer.Owner().SetPosition(Up * height);
        Draw();
        return Engine::Get<Renderer>().Counts().Triangles;
    };
    const int whole = trianglesFrom(3);
    // Beyond the fog's end at 100, yet still drawn, because leaving things out has to be asked for
    // with SavesOnDistance.
    const int plain = trianglesFrom(110);
    EXPECT_THAT(plain, testing::AllOf(testing::Gt(0), testing::Lt(whole * 2 / 3)));
    Viewer.SavesOnDistance = true;
    EXPECT_EQ(trianglesFrom(3), whole);
    EXPECT_EQ(trianglesFrom(110), 0);
}

TEST_F(ToyLooks, ADebugLineShowsForItsTime)
{
    Floor.SetEnabled(false);
    Viewer.OrthographicSize = 0.5f;
    DebugLines::Line(-Right, Right, {0, 1, 0}, 0.5f);
    // 0.4 s is within the line's 0.5 s, and the further 0.2 s bring it to 0.6 s and past its end.
    StepFor(0.4);
    EXPECT_GT(Middle().g, 200);
    StepFor(0.2);
    EXPECT_EQ(Middle().g, 0);
}

} // namespace
} // namespace Orbis
