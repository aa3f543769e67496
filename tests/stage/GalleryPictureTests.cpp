#include "tests/scenes/Steps.h"
#include "tests/support/PictureTest.h"

namespace Orbis {
namespace {

struct Page {
    std::string Scene;
    std::string Model;
    Vector2Int Size;
};

void PrintTo(const Page& page, std::ostream* out)
{
    *out << page.Model;
}

class GalleryPicture : public PictureTest, public testing::WithParamInterface<Page> {};

TEST_P(GalleryPicture, LooksAsItShouldAfterItsSteps)
{
    Resize(GetParam().Size.x, GetParam().Size.y);
    Scenes::Current().LoadNow("gallery/" + GetParam().Scene);
    Await(Scenes::Current().Find<Steps>()->Finished());
    EXPECT_TRUE(LooksLike(Draw(), GetParam().Model, {.Difference = 24, .ShareOfPixels = 0.002f}));
}

const Page Pages[] = {
    {"Layouts", "CanvasLayouts", {640, 360}},
    {"Masks", "CanvasMasks", {640, 360}},
    {"Images", "CanvasImages", {640, 360}},
    {"Home", "CanvasHome", {640, 360}},
    {"Home", "CanvasHomeUpright", {360, 640}},
};
INSTANTIATE_TEST_SUITE_P(Canvas, GalleryPicture, testing::ValuesIn(Pages), testing::PrintToStringParamName());

} // namespace
} // namespace Orbis
