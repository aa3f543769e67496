/*
 * Checks how a figure moves: first the curves that drive its parts, then the blending from one
 * move into another, read off the place of an eye, and last how unknown names are turned down.
 */
#include "engine/toys/Figure.h"
#include "tests/support/EngineTest.h"

namespace Orbis {
namespace {

using Figures = EngineTest;

TEST(FigureCurves, MeetTheirValues)
{
    // A loop goes from the last value back to the first, so four values make four spans and 0.5
    // hits the third. Without a loop there are three spans, and 2 / 3 hits it instead.
    const FigureCurve curve{0, Channel::Y, {0, 2, 4, 2}};
    const std::tuple<float, bool, float> cases[]
        = {{0, true, 0}, {0.5f, true, 4}, {1, true, 0}, {1, false, 2}, {2 / 3.0f, false, 4}};
    for (const auto& [share, loops, value] : cases)
        EXPECT_NEAR(curve.At(share, loops), value, 0.001f) << share;
}

TEST_F(Figures, FadeIntoAMoveAndCarryWhatHangsOnTheirParts)
{
    Figure& figure = *Build(R"({"position": [0, 10, 0], "scale": 2, "components": [{"_t": "Figure"}]})").Find<Figure>();
    // Column 3 of the matrix is its translation, so this is where the eye is in the world.
    const auto eye = [&] { return Vector3(figure.PlaceOf("EyeL")[3]); };
    const Vector3 standing = eye();
    EXPECT_LT(glm::distance(standing, Vector3(-0.47f, 12.18f, 0.69f)), 0.01f) << "it faces z, so its left is -x";

    figure.Play("Jump");
    EXPECT_LT(glm::distance(eye(), standing), 0.001f) << "no jerk";
    figure.Play("Jump", 0);
    // The eye stands 2.18 above the feet at height 10. Three quarters of that are 1.64, so about
    // 11.64, reached at once as the fade takes 0 seconds.
    EXPECT_LT(eye().y, 11.7f) << "a jump begins with the body a quarter flatter";

    EXPECT_FALSE(figure.HasMoveEnded());
    StepFor(0.6);
    EXPECT_TRUE(figure.HasMoveEnded());
}

TEST_F(Figures, WrongNamesAreRefusedAndChangeNothing)
{
    // The column is that of the wrong value, counted from 1.
    EXPECT_THAT([] { Build(R"({"components": [{"_t": "Figure", "Look": "Royl"}]})"); },
        testing::ThrowsMessage<DataError>(testing::HasSubstr("test.json:1:42: expected a look")));
    Figure& figure = *Build(R"({"components": [{"_t": "Figure", "Move": "Run"}]})").Find<Figure>();
    EXPECT_THROW(figure.SetLook("Royl"), NotFoundError);
    EXPECT_THROW(figure.Play("Fly"), NotFoundError);
    // The refused calls must leave the move from the file and the look it started with.
    EXPECT_EQ(figure.Move(), "Run");
    EXPECT_EQ(figure.Look(), "Plain");
}

} // namespace
} // namespace Orbis
