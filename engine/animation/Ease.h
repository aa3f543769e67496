#pragma once

namespace Orbis {

template <class T>
class TypeBuilder;

/// How a change is spread over its time. The numbers are stored in content.
enum class Ease {
    Custom = 0, ///< by a curve; linear without one
    Linear = 1,
    InSine = 2,
    OutSine = 3,
    InOutSine = 4,
    InQuad = 5,
    OutQuad = 6,
    InOutQuad = 7,
    InCubic = 8,
    OutCubic = 9,
    InOutCubic = 10,
    InQuart = 11,
    OutQuart = 12,
    InOutQuart = 13,
    InQuint = 14,
    OutQuint = 15,
    InOutQuint = 16,
    InExpo = 17,
    OutExpo = 18,
    InOutExpo = 19,
    InCirc = 20,
    OutCirc = 21,
    InOutCirc = 22,
    InElastic = 23,
    OutElastic = 24,
    InOutElastic = 25,
    InBack = 26,
    OutBack = 27,
    InOutBack = 28,
    InBounce = 29,
    OutBounce = 30,
    InOutBounce = 31,
    Flash = 32, ///< there and back: the four flashes end where they began
    InFlash = 33,
    OutFlash = 34,
    InOutFlash = 35,
};

void Describe(TypeBuilder<Ease>& type);

/// The share of the way at a share of the time, which is clamped to 0..1. Exact at both ends; Elastic and Back overshoot between.
float Evaluate(Ease ease, float time);

} // namespace Orbis
