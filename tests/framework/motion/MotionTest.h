#pragma once
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Rectangle.h"
#include "framework/motion/Kinomator.h"
#include "tests/support/EngineTest.h"

#include <fmt/format.h>

namespace Kwex::Tamber {

class MotionTest : public EngineTest {
protected:
    using enum KinomationPreset;

    /// Exactly so much time, in frames short enough for the clock to take them whole.
    static void Pass(double seconds)
    {
        constexpr double LongestFrame = 0.05;
        for (; seconds > LongestFrame; seconds -= LongestFrame)
            Engine::Current().Step(LongestFrame);
        Engine::Current().Step(seconds);
    }

    /// The object, on a canvas of its own.
    static SceneObject& Show(const std::string& object)
    {
        return Build(R"({"components": [{"_t": "Canvas"}], "children": [)" + object + "]}").Child(0);
    }

    /// An animator that stays as it is until it is played.
    static std::string Animating(std::string_view presets)
    {
        return fmt::format(R"({{"_t": "Kinomator", "SetupInitialStateOnAwake": false, "Presets": {{{}}}}})", presets);
    }

    static KinomatorBase& AnimatorOf(SceneObject& object, std::string_view path = ".")
    {
        return *object.At(path).Find<KinomatorBase>();
    }
    static float AlphaOf(SceneObject& object, std::string_view path = ".")
    {
        return object.At(path).Find<CanvasGroup>()->Alpha();
    }
    static Rectangle& PlaceOf(SceneObject& object, std::string_view path = ".") { return *Rectangle::Of(object.At(path)); }
};

inline auto IsAbout(std::vector<float> numbers)
{
    return testing::Pointwise(testing::FloatNear(2e-3f), std::move(numbers));
}

template <glm::length_t Length>
std::vector<float> Numbers(glm::vec<Length, float> vector)
{
    return {&vector[0], &vector[0] + Length};
}

inline std::vector<float> Numbers(Colour colour)
{
    return Numbers(colour.ToVector());
}

} // namespace Kwex::Tamber
