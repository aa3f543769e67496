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
    return std::exp2(10 * (time - 1));
}

float Circ(float time)
{
    return 1 - std::sqrt(1 - time * time);
}

template <int PeriodInHundredths>
float Elastic(float time)
{
    return Expo(time) * std::cos((time - 1) * 2 * Pi * 100 / PeriodInHundredths);
}

float Back(float time, float overshoot)
{
    return time * time * ((overshoot + 1) * time - overshoot);
}

float Back(float time)
{
    return Back(time, 1.70158f); // overshoots by a tenth
}

float BackInHalf(float time)
{
    return Back(time, 1.70158f * 1.525f); // by a tenth of the whole way too
}

float Bounce(float time)
{
    // Four arcs of one parabola, each a quarter as high as the next.
    const float left = (1 - time) * 2.75f;
    const auto arc = [left](float middle, float height) { return height - (left - middle) * (left - middle); };
    return std::max({arc(0, 1), arc(1.5f, 0.25f), arc(2.25f, 0.0625f), arc(2.625f, 0.015625f)});
}

/// A family is given by its In form; Out mirrors it, and InOut joins two halves.
struct Family {
    float (*In)(float);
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
    if (ease < Ease::InSine || ease > Ease::InOutBounce || time == 0 || time == 1)
        return time;

    const auto place = static_cast<std::size_t>(ease) - static_cast<std::size_t>(Ease::InSine);
    const Family& family = Families[place / 3];
    if (place % 3 == 0)
        return family.In(time);
    if (place % 3 == 1)
        return 1 - family.In(1 - time);
    return time < 0.5f ? family.Half(2 * time) / 2 : 1 - family.Half(2 - 2 * time) / 2;
}

void Describe(TypeBuilder<Ease>& type)
{
    type.Name("Orbis.Ease");
    type.Value("Custom", Ease::Custom);
    type.Value("Linear", Ease::Linear);
    type.Value("InSine", Ease::InSine);
    type.Value("OutSine", Ease::OutSine);
    type.Value("InOutSine", Ease::InOutSine);
    type.Value("InQuad", Ease::InQuad);
    type.Value("OutQuad", Ease::OutQuad);
    type.Value("InOutQuad", Ease::InOutQuad);
    type.Value("InCubic", Ease::InCubic);
    type.Value("OutCubic", Ease::OutCubic);
    type.Value("InOutCubic", Ease::InOutCubic);
    type.Value("InQuart", Ease::InQuart);
    type.Value("OutQuart", Ease::OutQuart);
    type.Value("InOutQuart", Ease::InOutQuart);
    type.Value("InQuint", Ease::InQuint);
    type.Value("OutQuint", Ease::OutQuint);
    type.Value("InOutQuint", Ease::InOutQuint);
    type.Value("InExpo", Ease::InExpo);
    type.Value("OutExpo", Ease::OutExpo);
    type.Value("InOutExpo", Ease::InOutExpo);
    type.Value("InCirc", Ease::InCirc);
    type.Value("OutCirc", Ease::OutCirc);
    type.Value("InOutCirc", Ease::InOutCirc);
    type.Value("InElastic", Ease::InElastic);
    type.Value("OutElastic", Ease::OutElastic);
    type.Value("InOutElastic", Ease::InOutElastic);
    type.Value("InBack", Ease::InBack);
    type.Value("OutBack", Ease::OutBack);
    type.Value("InOutBack", Ease::InOutBack);
    type.Value("InBounce", Ease::InBounce);
    type.Value("OutBounce", Ease::OutBounce);
    type.Value("InOutBounce", Ease::InOutBounce);
    type.Value("Flash", Ease::Flash);
    type.Value("InFlash", Ease::InFlash);
    type.Value("OutFlash", Ease::OutFlash);
    type.Value("InOutFlash", Ease::InOutFlash);
}

} // namespace Orbis
