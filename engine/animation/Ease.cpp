/*
 * Computes how far a change has come at a given share of its time. Ten families are written as an
 * In form only, and Evaluate derives Out and InOut from it by the position of the ease in the
 * enum. The order of Families must therefore follow the enum in threes from InSine on. The flashes
 * send a time that rises and falls again through the plain or quadratic eases.
 */
#include "engine/animation/Ease.h"

#include "engine/base/TypeBuilder.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <numbers>

namespace Orbis {

namespace {

constexpr float Pi = std::numbers::pi_v<float>;

template <int Exponent>
float Power(float time)
{
    float result = time;
    for (int factor = 1; factor < Exponent; ++factor)
        result *= time;
    return result;
}

float Sine(float time)
{
    return 1 - std::cos(time * Pi / 2);
}

float Expo(float time)
{
    // Gives 1/1024 at time 0, not 0, so Evaluate answers both ends before it asks a family.
    return std::exp2(10 * (time - 1));
}

float Circ(float time)
{
    return 1 - std::sqrt(1 - time * time);
}

template <int PeriodInHundredths>
float Elastic(float time)
{
    // A cosine that swells with Expo and stands at its crest at time 1. The period is a share of
    // the time in hundredths, as an int because it is a template argument.
    return Expo(time) * std::cos((time - 1) * 2 * Pi * 100 / PeriodInHundredths);
}

float Back(float time, float overshoot)
{
    // Negative while time is below overshoot / (overshoot + 1), which is the swing backwards;
    // exactly 1 at time 1.
    return time * time * ((overshoot + 1) * time - overshoot);
}

float Back(float time)
{
    return Back(time, 1.70158f); // overshoots by a tenth
}

float BackInHalf(float time)
{
    // A half is scaled by 0.5 in Evaluate, so it has to dip by about 0.2 to show 0.1.
    return Back(time, 1.70158f * 1.525f); // by a tenth of the whole way too
}

float Bounce(float time)
{
    // Four arcs of one parabola, each a quarter as high as the next.
    const float left = (1 - time) * 2.75f;
    const auto arc = [left](float middle, float height) { return height - (left - middle) * (left - middle); };
    // The arcs stand side by side over a width of 2.75, and outside its own stretch each is below
    // 0, so the greatest is the right one. Time 0.5 gives left = 1.375, where the second arc
    // yields 0.234375.
    return std::max({arc(0, 1), arc(1.5f, 0.25f), arc(2.25f, 0.0625f), arc(2.625f, 0.015625f)});
}

/// A family is given by its In form; Out mirrors it, and InOut joins two halves.
struct Family {
    float (*In)(float);
    // Used for InOut; differs from In only where a half needs other numbers, as with Elastic and
    // Back.
    float (*Half)(float) = In;
};

constexpr std::array<Family, 10> Families{{{Sine}, {Power<2>}, {Power<3>}, {Power<4>}, {Power<5>}, {Expo}, {Circ},
    {Elastic<30>, Elastic<45>}, {Back, BackInHalf}, {Bounce}}};

float ThereAndBack(float time)
{
    return 1 - std::abs(2 * time - 1);
}

} // namespace

float Evaluate(Ease ease, float time)
{
    // Must come first: beyond 1, Circ would take the root of a negative number.
    time = std::clamp(time, 0.0f, 1.0f);
    switch (ease) {
    case Ease::Flash:
        return ThereAndBack(time);
    case Ease::InFlash:
        return Evaluate(Ease::InQuad, ThereAndBack(time));
    case Ease::OutFlash:
        return Evaluate(Ease::OutQuad, ThereAndBack(time));
    case Ease::InOutFlash:
        return Evaluate(Ease::InOutQuad, ThereAndBack(time));
    default:
        break;
    }
    // Custom and Linear, and numbers outside the enum, come back as linear.
    if (ease < Ease::InSine || ease > Ease::InOutBounce || time == 0 || time == 1)
        return time;

    // OutCubic is 9, so its place is 7: family 2, Power<3>, and remainder 1, the Out form.
    const auto place = static_cast<std::size_t>(ease) - static_cast<std::size_t>(Ease::InSine);
    const Family& family = Families[place / 3];
    if (place % 3 == 0)
        return family.In(time);
    if (place % 3 == 1)
        return 1 - family.In(1 - time);
    // The second half is the first one turned round: InOutQuad at 0.75 is 1 - 0.25 / 2 = 0.875.
    // Both halves meet at 0.5.
    return time < 0.5f ? family.Half(2 * time) / 2 : 1 - family.Half(2 - 2 * time) / 2;
}

void Describe(TypeBuilder<Ease>& type)
{
    type.Name("Orbis.Ease");
    type.Value<Ease::Custom>();
    type.Value<Ease::Linear>();
    type.Value<Ease::InSine>();
    type.Value<Ease::OutSine>();
    type.Value<Ease::InOutSine>();
    type.Value<Ease::InQuad>();
    type.Value<Ease::OutQuad>();
    type.Value<Ease::InOutQuad>();
    type.Value<Ease::InCubic>();
    type.Value<Ease::OutCubic>();
    type.Value<Ease::InOutCubic>();
    type.Value<Ease::InQuart>();
    type.Value<Ease::OutQuart>();
    type.Value<Ease::InOutQuart>();
    type.Value<Ease::InQuint>();
    type.Value<Ease::OutQuint>();
    type.Value<Ease::InOutQuint>();
    type.Value<Ease::InExpo>();
    type.Value<Ease::OutExpo>();
    type.Value<Ease::InOutExpo>();
    type.Value<Ease::InCirc>();
    type.Value<Ease::OutCirc>();
    type.Value<Ease::InOutCirc>();
    type.Value<Ease::InElastic>();
    type.Value<Ease::OutElastic>();
    type.Value<Ease::InOutElastic>();
    type.Value<Ease::InBack>();
    type.Value<Ease::OutBack>();
    type.Value<Ease::InOutBack>();
    type.Value<Ease::InBounce>();
    type.Value<Ease::OutBounce>();
    type.Value<Ease::InOutBounce>();
    type.Value<Ease::Flash>();
    type.Value<Ease::InFlash>();
    type.Value<Ease::OutFlash>();
    type.Value<Ease::InOutFlash>();
}

} // namespace Orbis
