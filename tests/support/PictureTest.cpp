/*
 * Draws without a visible window and judges the result, either whole against a stored model or at
 * a single pixel. The constructor sets the screen's size and then opens the window; Draw steps the
 * engine and takes the picture. LooksLike and HasColour both measure by the largest gap in any one
 * channel, and both give the reason along with a failure.
 */
#include "tests/support/PictureTest.h"

#include "engine/graphics/Renderer.h"
#include "engine/platform/Screen.h"
#include "engine/platform/Window.h"

#include <fmt/format.h>

namespace Orbis {

namespace {

int DifferenceOf(PackedColour one, PackedColour other)
{
    // Widened to int first, as bytes would wrap below zero. Gaps of 5, 0, 12 and 0 count as 12,
    // not as their sum.
    const glm::ivec4 apart = glm::abs(glm::ivec4(one) - glm::ivec4(other));
    return std::max({apart.r, apart.g, apart.b, apart.a});
}

/// Empty if there is nothing to say against it.
std::string Compare(const Picture& picture, const std::filesystem::path& modelFile, PictureTolerance tolerance)
{
    if (!std::filesystem::exists(modelFile))
        return "there is no model yet";
    const Picture model = Picture::Decode(ReadFile(modelFile), modelFile.string());
    // Must come before the loop, which uses the model's index for both pictures.
    if (picture.Width() != model.Width() || picture.Height() != model.Height())
        return fmt::format(
            "it is {} by {}, the model {} by {}", picture.Width(), picture.Height(), model.Width(), model.Height());
    std::size_t others = 0;
    // A gap equal to the tolerance still passes: with 12, only 13 and more count.
    for (std::size_t index = 0; index < model.Pixels().size(); index++)
        others += DifferenceOf(picture.Pixels()[index], model.Pixels()[index]) > tolerance.Difference;
    const float share = float(others) / float(model.Pixels().size());
    // At 320 by 180 there are 57600 pixels, so a share of 0.01 lets 576 differ; 577 fail, and are
    // reported as 1.00 %.
    return share > tolerance.ShareOfPixels ? fmt::format("{:.2f} % of the pixels differ", share * 100) : "";
}

} // namespace

PictureTest::PictureTest()
{
    Resize(320, 180);
    Engine::Get<Window>().OpenUnseen();
}

void PictureTest::Resize(int width, int height)
{
    Engine::Get<Screen>().Resize(width, height);
}

Picture PictureTest::Draw()
{
    Step();
    return Engine::Get<Renderer>().TakePicture();
}

testing::AssertionResult PictureTest::LooksLike(const Picture& picture, const std::string& name, PictureTolerance tolerance)
{
    const std::string complaint = Compare(picture, FindProgramHome() / "tests/pictures" / (name + ".png"), tolerance);
    if (complaint.empty())
        return testing::AssertionSuccess();
    const std::filesystem::path left = FindProgramHome() / "build/pictures" / (name + ".png");
    // The name may hold a folder, as in "menu/start", which has to exist before the file is
    // written.
    MakePrivateFolder(left.parent_path());
    WriteFileWhole(left, picture.ToPng());
    return testing::AssertionFailure() << name << ": " << complaint << "; see " << left.string();
}

testing::AssertionResult PictureTest::HasColour(const Picture& picture, int x, int y, Colour colour, int difference)
{
    const PackedColour found = picture.At(x, y);
    if (DifferenceOf(found, colour.ToBytes()) <= difference)
        return testing::AssertionSuccess();
    // The bytes are scaled to 0 to 1 so that both colours are printed in the same form.
    return testing::AssertionFailure() << fmt::format(
               "({}, {}) is {}, not {}", x, y, Colour::FromVector(Vector4(found) / 255.0f).ToString(), colour.ToString());
}

} // namespace Orbis
