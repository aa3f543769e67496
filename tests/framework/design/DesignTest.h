/*
 * Gives design tests a colour matcher and a way to put one element on a new canvas, on top of any
 * engine fixture.
 */
#pragma once
#include "tests/engine/canvas/CanvasTesting.h"

namespace Kwex::Tamber {

using testing::ElementsAre, testing::EndsWith, testing::HasSubstr, testing::IsEmpty, testing::Pair;

MATCHER_P(IsColour, wanted, "is " + Colour(wanted).ToString())
{
    *result_listener << "which is " << arg.ToString();
    // 0.003 is less than one 8-bit step, 1/255 or about 0.0039.
    return glm::distance(arg.ToVector(), wanted.ToVector()) < 0.003f;
}

inline Colour Named(std::string_view name)
{
    return Colour::Parse(name).value();
}

template <class Base>
class WithDesign : public Base {
protected:
    /// The one child of a new canvas.
    static SceneObject& OnCanvas(std::string_view child) { return Base::Build(CanvasText(child)).Child(0); }
};

using DesignTest = WithDesign<EngineTest>;

} // namespace Kwex::Tamber
