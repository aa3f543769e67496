#pragma once
#include <algorithm>
#include <cmath>
#include <limits>

namespace Orbis {

/// Without the fraction; what no int can hold stops at the ends, and what is no number is 0.
inline int ToInteger(float value)
{
    using Limits = std::numeric_limits<int>;
    return std::isnan(value) ? 0 : static_cast<int>(std::clamp<double>(value, Limits::min(), Limits::max()));
}

/// A half goes to the even neighbour.
inline int NearestInteger(float value)
{
    return ToInteger(std::nearbyint(value));
}

} // namespace Orbis
