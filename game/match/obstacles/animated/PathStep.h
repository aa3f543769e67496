#pragma once
#include "game/Valdor.h"

#include <algorithm>
#include <cmath>

namespace Kwex::Valdor {

/// The two points of a list between which a broken index lies.
struct PathStep {
    static PathStep At(double index, std::size_t count)
    {
        const double within = std::clamp(index, 0.0, double(count - 1));
        return {std::size_t(std::floor(within)), std::size_t(std::ceil(within)), float(std::fmod(within, 1))};
    }

    std::size_t From;
    std::size_t To;
    float Share;
};

} // namespace Kwex::Valdor
