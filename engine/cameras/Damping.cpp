/*
 * Damps by exponential decay: Damp eases a sudden change, LagAfter trails a target that moves
 * evenly during the frame.
 */
#include "engine/cameras/Damping.h"

#include <cmath>

namespace Orbis {

static constexpr float Negligible = 0.0001f;
// After one full damping time exp(-4.60517) = 0.01 of the distance is left, which gives the 99 %.
static constexpr float LogOfHundred = 4.60517f;

float Damp(float change, float dampingTime, float seconds)
{
    if (dampingTime < Negligible || std::abs(change) < Negligible)
        return change;
    if (seconds < Negligible)
        return 0;
    return change * (1 - std::exp(-LogOfHundred * seconds / dampingTime));
}

float LagAfter(float lag, float way, float dampingTime, float seconds)
{
    if (dampingTime < Negligible)
        return 0;
    if (seconds < Negligible)
        return lag + way;
    const float decay = LogOfHundred * seconds / dampingTime;
    const float left = std::exp(-decay);
    // The old lag decays while the new way builds up. At 10 units a second and a damping time of 1
    // it settles at 10 / 4.605, about 2.17, for any frame length.
    return lag * left + way * (1 - left) / decay;
}

} // namespace Orbis
