/*
 * Covers sprites whose key starts with "toys/", which the engine draws itself instead of loading
 * them from a picture. Such a sprite is filled when something shows it on a working device, then
 * kept as a PNG in the private folder for the next run. The tests therefore draw a sheet first and
 * read the texture afterwards. To learn where a picture came from they overwrite the kept file
 * with plain blue: blue on the screen means the file, gold means drawn anew.
 */
#include "engine/assets/Assets.h"
#include "engine/canvas/Image.h"
#include "engine/graphics/Quality.h"
#include "engine/graphics/Renderer.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/platform/Window.h"
#include "engine/toys/ToyRecipes.h"
#include "engine/toys/ToyTexture.h"
#include "tests/support/PictureTest.h"

#include <SDL2/SDL_events.h>

namespace Orbis {
namespace {

class ToySprites : public PictureTest {
protected:
    /// Draws the sprites side by side, 40 pixels each.
    static Picture DrawSheet(const std::vector<std::string>& keys)
    {
        // A height of 0.4 m on 40 pixels gives 100 pixels to the metre, so the steps of 0.4 m are
        // 40 pixels. The first centre at -1.4 m falls on pixel 20 and the eighth on 300, so no
        // more than eight keys fit.
        Resize(320, 40);
        SceneObject& sheet = Build(R"({"components": [
            {"_t": "Camera", "IsOrthographic": true, "OrthographicSize": 0.2, "BackgroundColour": "#FFF3DC"}]})");
        for (std::size_t index = 0; index < keys.size(); index++) {
            SceneObject& place = sheet.AddChild(keys[index]);
            place.SetPosition({float(index) * 0.4f - 1.4f, 0, 1});
            place.Add<SpriteRenderer>().Sprite = AssetRef<Sprite>(keys[index]);
        }
        const Picture picture = Draw();
        sheet.Destroy();
        return picture;
    }

    // Waits first, since the file is written by work outside the main thread. It returns whichever
    // PNG it meets first, so a test should have had only one toy drawn.
    static std::filesystem::path KeptFile()
    {
        StepUntil([] { return !OutsideWork::IsUnderWay(); });
        for (const auto& entry : std::filesystem::recursive_directory_iterator(Engine::Current().Folders.Private))
            if (entry.path().extension() == ".png")
                return entry.path();
        throw NotFoundError("No picture was kept.");
    }

    // After the restart nothing is left in memory, so the coin comes from the kept file or has to
    // be drawn again.
    Picture DrawCoinInTheNextRun()
    {
        RestartEngine();
        Engine::Get<Window>().OpenUnseen();
        return DrawSheet({"toys/coin@40"});
    }
};

TEST_F(ToySprites, EveryMotifCanBeTaken)
{
    // The recipes are held by the loop itself, because the motifs it walks through belong to them.
    for (const auto recipes = ToyRecipes::Current(); const auto& [name, motif] : recipes->Motifs) {
        const std::string key = "toys/" + name + "@16";
        DrawSheet({key});
        const Picture picture = Assets::Current().Load<Sprite>(key)->Texture()->Read();
        EXPECT_GT(std::ranges::count(picture.Pixels(), 255, [](PackedColour pixel) { return pixel.a; }), 10) << key;
        // The upper left corner must stay clear, or a picture filled from edge to edge would pass
        // as well.
        EXPECT_EQ(picture.At(0, 15).a, 0) << key;
    }
}

TEST_F(ToySprites, LookAsTheyShould)
{
    EXPECT_TRUE(LooksLike(DrawSheet({"toys/coin@36", "toys/chest@32+shadow", "toys/moon@36", "toys/cloud@36", "toys/h_you@36",
                              "toys/f_duck@36", "toys/Royal@36", "toys/Cannon@36"}),
        "Toys"));
}

TEST_F(ToySprites, AreKeptForTheNextRunUnlessDamagedOrOutOfDate)
{
    const Colour gold = Colour::FromVector(Vector4(DrawSheet({"toys/coin@40"}).At(20, 20)) / 255.0f);
    const Colour mark{0, 0, 1};
    const auto markKept = [&] { WriteFileWhole(KeptFile(), Picture(40, 40, mark.ToBytes()).ToPng()); };
    markKept();
    EXPECT_TRUE(HasColour(DrawCoinInTheNextRun(), 20, 20, mark));

    WriteFileWhole(KeptFile(), "\x89PNG and no more");
    EXPECT_TRUE(HasColour(DrawCoinInTheNextRun(), 20, 20, gold));

    markKept();
    // Any change to the toys' content makes kept pictures out of date, even a file that describes
    // nothing.
    WriteContent("toys/pictures/More.json", "{}");
    EXPECT_TRUE(HasColour(DrawCoinInTheNextRun(), 20, 20, gold));
}

TEST_F(ToySprites, AndTheWorldDoNotDisturbEachOtherThoughTheyShareAMesh)
{
    Engine::Get<Quality>().SetLevel(QualityLevel::High); // there the world asks for the same detail as small pictures do
    Build(R"({"components": [{"_t": "Camera", "IsOrthographic": true, "OrthographicSize": 2}], "children": [
        {"position": [2, 0, 9], "components": [{"_t": "MeshRenderer", "Mesh": "meshes/Body", "Detail": 1.5}]}]})");
    const Picture before = Draw();
    const Ref<Sprite> toy = Assets::Current().Load<Sprite>("toys/Body@40");
    SceneObject& shown = NewObject("Shown");
    shown.SetPosition({0, 0, 1});
    shown.Add<SpriteRenderer>().Sprite = toy;
    // Only drawn so that the toy's picture gets taken; the result itself doesn't matter.
    Draw();
    shown.SetActive(false);
    EXPECT_EQ(toy->Texture()->Read().At(20, 20).a, 255);
    // The same mesh was drawn for the toy in between, and the world must come out the same to the
    // pixel.
    EXPECT_TRUE(std::ranges::equal(Draw().Pixels(), before.Pixels()));
}

TEST_F(ToySprites, AreNotTakenOnADeviceThatWasResetButAfterwards)
{
    const auto middle = [] { return Assets::Current().Load<Sprite>("toys/coin@40")->Texture()->Read().At(20, 20); };
    SDL_Event reset{SDL_RENDER_DEVICE_RESET};
    SDL_PushEvent(&reset);
    // Keeps the sprite loaded throughout, so the failed attempt must not count as done and the
    // second sheet has to fill it.
    const Ref<Sprite> held = Assets::Current().Load<Sprite>("toys/coin@40");
    DrawSheet({"toys/coin@40"});
    // The reset is still waiting in the queue here, so the picture has to stay empty until Poll
    // has dealt with it.
    EXPECT_EQ(middle().a, 0);

    Engine::Get<Window>().Poll();
    DrawSheet({"toys/coin@40"});
    EXPECT_EQ(middle().a, 255);
}

TEST_F(ToySprites, ThatWereKeptReachAWindowWithoutDecodingOnTheMainThread)
{
    DrawSheet({"toys/coin@40"});
    const PackedColour mark{0, 0, 255, 255};
    WriteFileWhole(KeptFile(), Picture(40, 40, mark).ToPng());
    RestartEngine();
    Engine::Get<Window>().OpenUnseen();
    Resize(40, 40);
    Engine::Get<Renderer>().DrawsUnseen = true;

    // Read after the restart and before the key is set, so that any decoding on this thread from
    // there on shows as a difference.
    const int decoded = Picture::DecodedOnThisThread();
    Image& image = *Build(R"({"components": [{"_t": "Canvas"}, {"_t": "Image"}]})").Find<Image>();
    image.SetSpriteKey("toys/coin@40");
    StepUntil([&] { return image.MainTexture() && image.MainTexture()->Read().At(20, 20).a > 0; });
    // The mark proves that the kept file was used, as a newly drawn coin wouldn't be blue.
    EXPECT_EQ(image.MainTexture()->Read().At(20, 20), mark);
    EXPECT_EQ(Picture::DecodedOnThisThread(), decoded);
}

using ToySpritesWithoutADisplay = EngineTest;

TEST_F(ToySpritesWithoutADisplay, HaveTheirSizeAndRefuseWrongKeys)
{
    // The number is the height, and the width follows from the motif. Both have to be known
    // without a device to draw on.
    EXPECT_EQ(Assets::Current().Load<Sprite>("toys/f_duck@64+shadow")->Size(), Vector2(56, 64));
    // An unknown motif, no motif, a size that is no number, one that is too large, and a path
    // leading out of the folder.
    for (const char* key : {"toys/con", "toys/", "toys/coin@big", "toys/coin@9000", "toys/../coin"})
        EXPECT_THROW(Assets::Current().Load<Sprite>(key), UnknownAssetError) << key;
}

} // namespace
} // namespace Orbis
