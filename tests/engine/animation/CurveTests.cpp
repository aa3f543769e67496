/*
 * Checks how eases, curves and gradients turn a time into a number or a colour. Eases are reached
 * through their stored numbers, while curves and gradients are read from JSON by Parse, so the
 * short and long ways of writing them are tested along with the arithmetic. The tests share no
 * state and use no engine fixture.
 */
#include "engine/animation/Curve.h"
#include "engine/animation/Ease.h"
#include "engine/animation/Gradient.h"
#include "engine/base/Authored.h"
#include "engine/base/TypeBuilder.h"

#include <gtest/gtest.h>

namespace Orbis {
namespace {

template <class T>
T Parse(std::string_view text)
{
    // T needs a default constructor, because reading fills in a value that already exists.
    T value;
    ReadAuthored(Authored::Parse(text, "test.json"), TypeOf<T>(), &value);
    return value;
}

TEST(EaseTest, StoredNumbersGiveTheStandardFunctions)
{
    // At a quarter of the time, for the numbers 0 to 35.
    const float expected[] = {0.25f, 0.25f, 0.0761f, 0.3827f, 0.1464f, 0.0625f, 0.4375f, 0.125f, 0.0156f, 0.5781f, 0.0625f,
        0.0039f, 0.6836f, 0.0313f, 0.001f, 0.7627f, 0.0156f, 0.0055f, 0.8232f, 0.0156f, 0.0318f, 0.6614f, 0.067f, -0.0055f,
        0.9116f, 0.012f, -0.0641f, 0.8174f, -0.0997f, 0.0273f, 0.4727f, 0.1172f, 0.5f, 0.25f, 0.75f, 0.5f};
    // The position in the table is the stored number, so giving an ease another number fails here.
    // The seventh value, 0.4375, is 1 - 0.75 * 0.75.
    for (int number = 0; number < std::ssize(expected); ++number) {
        const auto ease = static_cast<Ease>(number);
        EXPECT_NEAR(Evaluate(ease, 0.25f), expected[number], 1e-4) << number;
        EXPECT_EQ(Evaluate(ease, 0), 0) << number;
        // Flash and the eases numbered after it come back to where they began, so they end at 0.
        EXPECT_EQ(Evaluate(ease, 1), ease >= Ease::Flash ? 0 : 1) << number;
        // ASSERT stops at the first jump, which would otherwise be followed by up to a thousand
        // more reports.
        for (float time = 0; time < 1; time += 0.001f)
            ASSERT_NEAR(Evaluate(ease, time), Evaluate(ease, time + 0.001f), 0.05) << number << " jumps at " << time;
    }
}

TEST(CurveTest, GoesThroughItsKeysAndBeyondItsEnds)
{
    // Holds the closing brace but not the opening one, so that a case can put its options in
    // front.
    const std::string ramp = R"("Keys": [{"Time": 1, "Value": 0}, {"Time": 3, "Value": 10}]})";
    const struct {
        std::string Text;
        float Time, Value;
    } cases[] = {
        {"[]", 1, 0},
        {"7", -5, 7},
        {"{" + ramp, 1.5f, 1.5625f},
        {R"({"Keys": [{"OutSlope": 2}, {"Time": 2, "Value": 4, "InSlope": 2}]})", 0.5f, 1},
        {R"({"Join": "Steps", )" + ramp, 2.9f, 0},
        {R"({"Join": "Straight", )" + ramp, 9, 10},
        {R"({"Join": "Straight", "After": "Repeat", )" + ramp, 3.5f, 2.5f},
        {R"({"Join": "Straight", "After": "Repeat", )" + ramp, 0.5f, 0},
        {R"({"Join": "Straight", "Before": "Repeat", )" + ramp, 0.5f, 7.5f},
        {R"({"Join": "Straight", "After": "Swing", )" + ramp, 3.5f, 7.5f},
        {R"({"Join": "Straight", "Before": "Swing", )" + ramp, -3.5f, 2.5f},
        {"[[0, 0], [0.5, 1], [1, 1]]", 0.7f, 1}, // a plateau stays flat
        {"[[0, 0], [1, 0], [1, 5], [2, 5]]", 1, 5},
    };
    // Without a join the ramp is smooth and flat at its keys: a quarter of the way gives 3/16 -
    // 2/64 = 0.15625 of 10. Swinging back from -3.5 covers 4.5 before the first key, which is one
    // full swing of 4 and 0.5 more, so it reads time 1.5.
    for (const auto& one : cases)
        EXPECT_NEAR(Parse<Curve>(one.Text).Evaluate(one.Time), one.Value, 1e-5) << one.Text << " at " << one.Time;
    // Keys may share a time, and then the later one counts, but they may not go backwards.
    EXPECT_THROW(Parse<Curve>("[[1, 0], [0, 1]]"), DataError);
}

TEST(GradientTest, ColourAndAlphaFollowKeysOfTheirOwn)
{
    const auto gradient = Parse<Gradient>(R"({"Colours": [{"Time": 0.5, "Colour": "#FF000000"}, {"Time": 1, "Colour": "#0000FF"}],
        "Alphas": [{"Time": 0, "Alpha": 1}, {"Time": 1, "Alpha": 0}]})");
    // The first colour key holds before its time, and the zero alpha written in it is ignored in
    // favour of the alpha keys.
    EXPECT_EQ(gradient.Evaluate(0.25f), (Colour{1, 0, 0, 0.75f}));
    EXPECT_EQ(gradient.Evaluate(0.75f), (Colour{0.5f, 0, 0.5f, 0.25f}));
    EXPECT_EQ(gradient.Evaluate(2), (Colour{0, 0, 1, 0}));
    EXPECT_EQ(Gradient().Evaluate(0.5f), Colour::White());
    // A plain list is spread evenly over 0 to 1 and does use the alpha of its colours: 0.75 lies
    // halfway between opaque and clear black.
    EXPECT_EQ(Parse<Gradient>(R"(["#FFFFFF", "#000000", "#00000000"])").Evaluate(0.75f), (Colour{0, 0, 0, 0.5f}));
}

} // namespace
} // namespace Orbis
