/*
 * Encodes a small two-coloured picture with stb, then feeds it whole, cut short or altered to the
 * decoder and the sprite loader. The bytes go in directly, or by key after WriteContent has put
 * them where Assets looks. Bad input has to end in a DataError, or through an AssetRef in an empty
 * reference and one logged error naming the key.
 */
#include "engine/assets/AssetRef.h"
#include "engine/assets/Assets.h"
#include "engine/graphics/Sprite.h"
#include "tests/support/EngineTest.h"

#include <stb/stb_image_write.h>

namespace Orbis {
namespace {

using testing::AllOf;
using testing::HasSubstr;
using testing::StartsWith;
using testing::ThrowsMessage;

constexpr PackedColour Red(255, 0, 0, 255);
constexpr PackedColour Blue(0, 0, 255, 255);

/// 16 by 32, red above blue, written by the library itself so that a mistake of ours can't cancel out.
std::string RedAboveBlue(bool asJpeg)
{
    // stb takes rows from the top down, so the first 16 * 16 = 256 pixels are the upper half.
    std::vector<PackedColour> fromTop(16 * 32, Blue);
    std::fill_n(fromTop.begin(), 16 * 16, Red);
    std::string file;
    // Captures nothing, since stb wants a plain function pointer, and appends because stb may hand
    // over the file in several pieces.
    const auto append
        = [](void* to, void* bytes, int count) { static_cast<std::string*>(to)->append(static_cast<char*>(bytes), count); };
    if (asJpeg)
        stbi_write_jpg_to_func(append, &file, 16, 32, 4, fromTop.data(), 95);
    else
        stbi_write_png_to_func(append, &file, 16, 32, 4, fromTop.data(), 0);
    return file;
}

using PictureFiles = EngineTest;

TEST_F(PictureFiles, BecomeUprightSpritesWithoutADisplay)
{
    for (const bool asJpeg : {false, true}) {
        const Ref<Sprite> sprite = Await(Sprite::DecodeOnWorker(RedAboveBlue(asJpeg), "avatar"));
        EXPECT_EQ(sprite->Size(), Vector2(16, 32));
        EXPECT_EQ(sprite->OuterUv(), Vector4(0, 0, 1, 1));
        // Picture counts rows from the bottom, so row 0 is blue and row 31 red. The limit of 245
        // leaves room for what JPEG loses.
        const Picture picture = Picture::Decode(sprite->Texture()->Read().ToPng(), "again");
        EXPECT_GT(picture.At(8, 0).b, 245) << asJpeg;
        EXPECT_GT(picture.At(8, 31).r, 245) << asJpeg;
    }
}

TEST_F(PictureFiles, BrokenOnesAreNamedWithTheReason)
{
    std::string huge = RedAboveBlue(false);
    // A PNG keeps its width big-endian in bytes 16 to 19, so 16 becomes 0x7010 = 28688.
    huge[18] = 0x70; // the width's third byte
    const std::pair<std::string, const char*> cases[] = {
        {"", "neither a PNG nor a JPEG"},
        {"<html>Not found</html>", "neither a PNG nor a JPEG"},
        {RedAboveBlue(false).substr(0, 60), "a broken picture"},
        {RedAboveBlue(true).substr(0, 40), "a broken picture"},
        {huge, "no side may be above 8192"},
    };
    for (const auto& [bytes, reason] : cases) {
        WriteContent("pictures/bad.png", bytes);
        EXPECT_THAT([] { Assets::Current().Load<Sprite>("pictures/bad.png"); },
            ThrowsMessage<DataError>(AllOf(StartsWith("pictures/bad.png: "), HasSubstr(reason))));
    }
}

TEST_F(PictureFiles, DamagedAnywhereGiveAPictureOrARefusal)
{
    int refusals = 0;
    for (const bool asJpeg : {false, true}) {
        const std::string whole = RedAboveBlue(asJpeg);
        // Each place gives two damaged files: one that ends just before it and one with two bits
        // of that byte turned. Anything thrown but a DataError fails the test.
        for (std::size_t place = 0; place < whole.size(); place++) {
            std::string flipped = whole;
            flipped[place] ^= 0x05;
            for (const std::string& damaged : {whole.substr(0, place), flipped}) {
                try {
                    EXPECT_FALSE(Picture::Decode(damaged, "download").IsEmpty());
                } catch (const DataError&) {
                    refusals++;
                }
            }
        }
    }
    EXPECT_GT(refusals, 100);
}

TEST_F(PictureFiles, ADescribedSpriteKnowsItsPartOfTheTexture)
{
    WriteContent("pictures/sheet.png", RedAboveBlue(false));
    WriteContent("pictures/frame.json",
        R"({"Picture": "pictures/sheet.png", "Area": [0, 16, 16, 32], "Border": [4, 2, 8, 4], "Pivot": [0, 1], "PixelsPerUnit": 8})");
    const Ref<Sprite> sprite = Assets::Current().Load<Sprite>("pictures/frame.json");
    // The area is two corners in pixels, so its lower edge is at 16 / 32. The border goes left,
    // bottom, right, top: the inner part runs from 4 / 16 and (16 + 2) / 32 to (16 - 8) / 16 and
    // (32 - 4) / 32.
    EXPECT_EQ(sprite->OuterUv(), Vector4(0, 0.5f, 1, 1));
    EXPECT_EQ(sprite->InnerUv(), Vector4(0.25f, 18 / 32.0f, 0.5f, 28 / 32.0f));
    // 16 pixels at 8 to the unit make 2 units, and the pivot at the upper left puts them right of
    // and below the origin.
    EXPECT_EQ(sprite->Bounds(), (Rect{0, -2, 2, 0}));
}

TEST_F(PictureFiles, ASpriteWithoutAnAreaOrAUnitIsNamed)
{
    WriteContent("pictures/sheet.png", RedAboveBlue(false));
    int count = 0;
    for (const std::string member : {R"("Area": [8, 0, 8, 16])", R"("Area": [0, 0, 16, 33])", R"("PixelsPerUnit": 0)"}) {
        const std::string key = "pictures/" + std::to_string(count++) + ".json";
        WriteContent(key, R"({"Picture": "pictures/sheet.png", )" + member + "}");
        EXPECT_FALSE(AssetRef<Sprite>(key).Get()) << member;
        EXPECT_THAT(TakeErrors(), testing::ElementsAre(testing::HasSubstr(key)));
    }
}

} // namespace
} // namespace Orbis
